import { button, circling, dialog, image, languageImage, words } from '../../compose'

export default dialog({ height: 500 }, [
  languageImage('pnl_ssz_05.png', { name: 'cc_spriteEnd', y: -264, width: 400, height: 124 }),
  circling({ y: -76 }, [image('kit/halo', { width: 280, height: 280 })], 24),
  image('pnl_ssz/entered', { y: -76, width: 190, height: 220 }),
  words('head', { name: 'cc_desc', key: 'panelJoinSuc.1', y: 74, width: 390, height: 66, fontSize: 24 }),
  button({ name: 'cc_buttonOk', key: 'panelItemGet.1', y: 156, width: 220 }),
])
