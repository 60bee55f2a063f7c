import { button, card, image, languageImage, stars } from '../../compose'

const action = { y: 116, width: 216, height: 56 } as const

export default card({ width: 260, height: 322 }, [
  image('', { name: 'cc_imageGround', y: -48, width: 200, height: 200 }),
  image('', { name: 'cc_imageBg', y: -50, width: 206, height: 206 }),
  languageImage('pnl_dance_01.png', { name: 'cc_spriteNeverTest', x: -72, y: 18, scaleX: 0.72, scaleY: 0.72 }),
  stars({ y: 68 }, 30),
  button({ name: 'cc_buttonShow', kind: 'secondary', key: 'dancePreDestinationItem.2', ...action }),
  button({ name: 'cc_buttonAdvShow', kind: 'advert', key: 'dancePreDestinationItem.3', ...action }),
])
