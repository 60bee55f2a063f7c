import { button, circling, dialog, image, words } from '../../compose'
import { letteredRibbon } from './letteredRibbon'

export default dialog({ height: 580 }, [
  circling({ name: 'cc_spriteLight', y: -70 }, [image('kit/halo', { width: 340, height: 340 })], 6),
  image('pnl_shoe_color_eggs/egg_opened', { y: -80, width: 212, height: 275 }),
  letteredRibbon('cc_spriteTitle', 'pnl_shoe_color_eggs_02.png', 400, { y: -286 }, 'gold-'),
  words('head', { name: 'cc_labelTime', y: 100, width: 390, fontSize: 27 }),
  button({ name: 'cc_buttonAdvGet', key: 'shoeColorEgg.1', kind: 'advert', y: 184, width: 300 }),
  button({ name: 'cc_buttonGet', key: 'classColorEgg.2', kind: 'gold', y: 184, width: 240, visible: false }),
])
