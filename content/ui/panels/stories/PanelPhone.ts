import {
  backdrop,
  button,
  card,
  circling,
  closeButton,
  component,
  group,
  image,
  panel,
  photoPrint,
  styleMedal,
  words,
} from '../../compose'

const call = [
  circling({ y: -228 }, [image('kit/halo', { width: 270, height: 270 })], 24),
  image('', { name: 'cc_head', y: -228, width: 176, height: 176 }),
  words('over', { name: 'cc_roleName', y: -132, width: 320, fontSize: 32, stroke: 8 }),
  card({ y: -10, width: 396, height: 180 }, [
    words('head', { name: 'cc_title', y: -48, width: 356, height: 64, fontSize: 29 }),
    group({ y: 30, scripts: [component('UIHVLayout', { space: 20 })] }, [
      styleMedal('cc_tag1', 80),
      styleMedal('cc_tag2', 80),
    ]),
  ]),
  photoPrint('small', { x: -98, y: 206, rotation: -4 }, [image('icons/heart', { width: 28, height: 28 })]),
  card({ x: 102, y: 206, width: 172, height: 196 }, [
    image('kit/well', { y: -18, width: 144, height: 134 }),
    image('', { name: 'cc_itemIcon', y: -18, width: 124, height: 124 }),
    words('link', { key: 'panelPhone.3', y: 68, width: 150, fontSize: 22 }),
  ]),
]

export default panel([
  backdrop('res/ui/bg/friends_bg.jpg'),
  // In a holder, so that it can drop in.
  group({ y: -22 }, [
    image('pnl_photo/phone', { name: 'cc_imageLevelBg', width: 484, height: 770 }, [
      ...call,
      image('pnl_photo/earpiece', { y: -352, width: 132, height: 28 }),
    ]),
  ]),
  group({ left: 110, top: 54 }, [
    image('kit/pill', { name: 'cc_topLeftNode', width: 130, height: 42 }, [
      image('icons/ticket', { x: -52, width: 60, height: 60 }),
      words('head', { name: 'cc_weiTuoCount', x: 16, width: 70 }),
    ]),
  ]),
  closeButton({ right: 18, top: 24 }),
  button({ name: 'cc_buttonNo', kind: 'secondary', key: 'panelPhone.1', x: -152, y: 436, width: 190 }),
  button({
    name: 'cc_buttonYes',
    key: 'panelPhone.2',
    x: 106,
    y: 434,
    width: 284,
    height: 84,
    children: [
      image('kit/pill', { name: 'cc_costNode', x: 96, y: -46, width: 92, height: 42 }, [
        image('icons/ticket', { x: -18, width: 38, height: 38 }),
        words('head', { text: '-1', x: 20, width: 36, fontSize: 22 }),
      ]),
      image('kit/btn-advert-56', { name: 'cc_advNode', x: 78, y: -50, width: 140, height: 48 }, [
        image('icons/film', { x: -40, y: -2, width: 32, height: 32 }),
        words('over', { key: 'skincareItem.2', x: 18, y: -2, width: 80, strokeColor: '#0A6F61', stroke: 4 }),
      ]),
    ],
  }),
])
