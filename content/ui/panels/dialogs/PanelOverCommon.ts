import { button, circling, dialog, image, languageImage, strip, words } from '../../compose'

export default dialog({ height: 600, y: 10 }, [
  languageImage('pnl_skincare_01.png', { name: 'cc_spriteScore', y: -314, width: 400, height: 124 }),
  circling({ x: -88, y: -128 }, [image('kit/halo', { width: 250, height: 250 })], 24),
  image('', { name: 'cc_spriteRole', x: -88, y: -128, width: 170, height: 170 }),
  image('icons/star', { x: 104, y: -170, width: 72, height: 72 }),
  words('over', { name: 'cc_myScore', x: 104, y: -96, width: 170, fontSize: 68, font: 'res/font/num_over.fnt' }),
  words('head', { name: 'cc_titleLabel', y: 12, width: 384, height: 76, fontSize: 28, wordWrap: true }),
  strip({ y: 104, width: 388, height: 92 }, [
    image('icons/mood', { x: -148, width: 68, height: 68 }),
    words('body', { name: 'cc_descLabel', x: 38, width: 284, height: 84, fontSize: 21, wordWrap: true }),
  ]),
  button({ name: 'cc_buttonOk', key: 'panelItemGet.1', y: 206, width: 220 }),
])
