import { bar, button, dialog, group, image, languageImage, words } from '../../compose'
import { halcyria } from './ballroom'

const teach = { key: 'dancePreDestinationItem.3', y: 306, width: 280 }

export default dialog({ height: 790, y: -10 }, [
  languageImage('pnl_dance_05.png', { y: -388, width: 400, height: 78 }),
  halcyria({ y: -166, scaleX: 0.94, scaleY: 0.94 }),
  words('body', { key: 'panelDancePastRole.1', y: 86, width: 390, height: 76, wordWrap: true }),
  bar('cc_barMask', 'rose', { x: 56, y: 192, width: 270, height: 34 }, [
    words('count', { name: 'cc_labelProgress', y: -1, width: 100, fontSize: 23 }),
  ]),
  group({ x: -136, y: 190 }, [
    image('res/texture/dance/bg_3.webp', { width: 124, height: 124 }),
    image('res/texture/dance/20.webp', { name: 'cc_spriteDanceIcon', width: 130, height: 130 }),
  ]),
  button({ name: 'cc_buttonOk', ...teach }),
  button({ name: 'cc_buttonAdv', kind: 'advert', ...teach }),
])
