import {
  button,
  circling,
  component,
  dialog,
  group,
  image,
  languageImage,
  stars,
  textButton,
  words,
} from '../../compose'

export default dialog({ height: 620, close: {} }, [
  circling({ y: -142 }, [image('kit/halo', { width: 330, height: 330 })], 24),
  languageImage('pnl_item_get_01.png', { name: 'cc_spriteTitle', y: -324, width: 400, height: 124 }),
  image('', { name: 'cc_itemIcon', y: -142, width: 168, height: 168 }),
  image('', { name: 'cc_tag1', x: 150, y: -180, width: 44, height: 44 }),
  image('', { name: 'cc_tag2', x: 150, y: -130, width: 44, height: 44 }),
  stars({ y: 4 }, 38),
  words('head', { name: 'cc_itemName', y: 2, width: 380, fontSize: 32 }),
  image('kit/btn-advert-72', { name: 'cc_buttonAdv', y: 152, width: 224, height: 72 }, [
    image('kit/strip', { y: -72, width: 224, height: 58 }, [
      words('note', { key: 'panelItemGet.3', x: -62, width: 84, height: 50, leading: -4, wordWrap: true }),
      image('icons/coin', { x: 6, width: 38, height: 38 }),
      words('head', { name: 'cc_moreCount', x: 70, width: 84, text: '45K' }),
    ]),
    image('icons/film', { name: 'cc_spriteButtonAdvAdFlag', x: -78, y: -3, width: 38, height: 38 }),
    words('over', {
      name: 'cc_textButtonAdvText',
      key: 'panelItemGet.2',
      x: 22,
      y: -3,
      width: 134,
      height: 58,
      fontSize: 28,
      strokeColor: '#0A6F61',
    }),
  ]),
  group({ name: 'cc_spriteOkParent', y: 152, width: 200, height: 72 }, [
    button({ name: 'cc_buttonOk', key: 'panelItemGet.1', width: 200 }),
  ]),
  textButton('cc_buttonAdvThank', { key: 'panelItemGet.4', y: 224 }),
  group({ name: 'cc_spriteRewardLayout', y: 224 }, [
    image('kit/check-off', { name: 'cc_buttonRewardBox', x: -112, width: 56, height: 56 }, [
      image('kit/tick', { name: 'cc_spriteRewardConfirm', width: 38, height: 38 }),
    ]),
    words('note', { name: 'cc_labelRewardHint', x: 50, width: 250, height: 40, fontSize: 20, align: 'left' }),
  ]),
  group({ name: 'cc_shareLayout', y: 224, scripts: [component('UIHVLayout', { space: 16 })] }, [
    textButton('cc_buttonNoTks', { key: 'panelItemGet.4' }),
  ]),
  group({ name: 'cc_buttonFullScreenShare', width: 492, height: 620, visible: false }),
])
