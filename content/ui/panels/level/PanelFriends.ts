import {
  COMMON,
  backdrop,
  button,
  card,
  group,
  image,
  languageImage,
  panel,
  photoPrint,
  ribbon,
  words,
} from '../../compose'

export default panel([
  backdrop('res/ui/bg/friends_bg.jpg'),
  group({ name: 'cc_topNode', y: -412 }, [
    ribbon({ name: 'cc_titleLabel' }, {}, 520),
    image('kit/crest', { name: 'cc_spriteJoy', y: -56, width: 136, height: 58 }),
  ]),
  photoPrint('large', { y: -96, rotation: -3 }, [
    image('', { name: 'cc_tag1', x: -172, width: 42, height: 42 }),
    image('', { name: 'cc_tag2', x: -130, width: 42, height: 42 }),
    words('head', { name: 'cc_wishLabel', x: -10, width: 192, height: 64, fontSize: 23 }),
    languageImage('pnl_over_01.png', { name: 'cc_spriteFail', x: -84, y: -100, scaleX: 1.3, scaleY: 1.3 }),
  ]),
  image('kit/seal', { name: 'cc_scoreNode', x: 192, y: 102, width: 155, height: 193 }, [
    words('over', {
      name: 'cc_scoreLabel',
      y: -28,
      width: 104,
      height: 56,
      fontSize: 52,
      font: 'res/font/num_over.fnt',
    }),
    words('count', { key: 'panelOverCommon.2', y: 12, width: 84, fontSize: 18 }),
  ]),
  group({ name: 'cc_bottomNode', y: 282 }, [
    card({ x: 50, width: 436, height: 136 }, [
      words('link', { name: 'cc_roleName', x: 14, y: -40, width: 364, fontSize: 24, align: 'left' }),
      words('body', { name: 'cc_roleWords', x: 14, y: 12, width: 364, height: 70, align: 'left', wordWrap: true }),
    ]),
    image('', { name: 'cc_roleNode', x: -208, width: 132, height: 132 }),
  ]),
  button({ name: 'cc_buttonOk', key: COMMON.ok, y: 432, width: 280, height: 84 }),
])
