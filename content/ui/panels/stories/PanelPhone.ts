/*
 * Shows a phone with a caller at its head and a scrolling list of orders below, and two answers
 * under it. Places on the phone come from `below`, which counts from its upper edge, while the
 * buttons are pinned to the bottom of the screen.
 */
import { backdrop, button, circling, closeButton, group, image, list, panel, photoPrint, words } from '../../compose'
import { below, phone } from './phone'

/** Who calls, and the photo of the last order. */
const caller = group(below(96), [
  circling({ x: -158 }, [image('kit/halo', { width: 150, height: 150 })], 24),
  image('', { name: 'cc_head', x: -158, width: 112, height: 112 }),
  words('over', { name: 'cc_roleName', x: 6, y: 8, width: 196, height: 84, fontSize: 30, stroke: 8 }),
  photoPrint('small', { x: 172, y: -6, rotation: 6, scaleX: 0.56, scaleY: 0.56 }, [
    image('icons/heart', { width: 28, height: 28 }),
  ]),
])

/**
 * Anchored at its upper edge, so it starts 158 below the top of the phone and ends at 736 of 770.
 */
const orders = list(
  'cc_dialogScroll',
  { ...below(158), anchorY: 0, width: 448, height: 578 },
  { vertical: true, horizontal: false, itemWidth: 448, itemHeight: 136, itemAnchorX: 0.5, itemAnchorY: 0.5 },
)

/**
 * The caller is passed after the list and so is drawn over it. On the yes button the ticket price
 * and the advert badge take nearly the same place across its upper edge, so code has to show one
 * or the other.
 */
export default panel([
  backdrop('res/ui/bg/phone_bg.jpg'),
  phone('cc_imageLevelBg', [orders, caller]),
  group({ left: 110, top: 54 }, [
    image('kit/pill', { name: 'cc_topLeftNode', width: 130, height: 42 }, [
      image('icons/ticket', { x: -52, width: 60, height: 60 }),
      words('head', { name: 'cc_weiTuoCount', x: 16, width: 70 }),
    ]),
  ]),
  closeButton({ right: 18, top: 24 }),
  button({ name: 'cc_buttonNo', kind: 'secondary', key: 'panelPhone.1', x: -152, bottom: 36, width: 190 }),
  button({
    name: 'cc_buttonYes',
    key: 'panelPhone.2',
    x: 106,
    bottom: 32,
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
