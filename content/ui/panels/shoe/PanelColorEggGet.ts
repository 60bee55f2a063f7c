import { button, circling, dialog, image, languageImage, words } from '../../compose'

export default dialog({ height: 580 }, [
  circling({ name: 'cc_spriteLight', y: -70 }, [image('kit/halo', { width: 340, height: 340 })], 6),
  image('pnl_shoe_color_eggs/egg_opened', { y: -80, width: 212, height: 275 }),
  languageImage('pnl_shoe_color_eggs_02.png', { name: 'cc_spriteTitle', y: -282, width: 400, height: 78 }),
  words('head', { name: 'cc_labelTime', y: 100, width: 390, fontSize: 27 }),
  button({ name: 'cc_buttonAdvGet', key: 'shoeColorEgg.1', kind: 'advert', y: 184, width: 300 }),
  button({ name: 'cc_buttonGet', key: 'classColorEgg.2', kind: 'gold', y: 184, width: 240, visible: false }),
])
