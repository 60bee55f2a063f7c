import { card, group, image, words } from '../compose'

const SIZE = { width: 160, height: 172 }
const PLATE = { y: 60, width: 132, height: 42 }

/** A product on the shelf: its picture, what it scores, and below them one of three ways to have it. */
const face = card({ name: 'cc_card', ...SIZE }, [
  image('kit/card-on', { name: 'cc_chosen', ...SIZE, visible: false }),
  image('', { name: 'cc_icon', y: -34, width: 112, height: 112 }),
  words('link', { name: 'cc_score', y: 25, width: 140, fontSize: 21 }),
  image('pnl_skincare/owned', { name: 'cc_normalNode', ...PLATE }, [
    words('head', { name: 'cc_itemCount', y: -2, width: 100, fontSize: 23 }),
  ]),
  image('pnl_skincare/price', { name: 'cc_priceNode', ...PLATE }, [
    image('', { name: 'cc_costIcon', x: -30, y: -2, width: 34, height: 34 }),
    words('over', { name: 'cc_costCount', x: 18, y: -2, width: 64, fontSize: 24, stroke: 5, strokeColor: '#5B38A6' }),
  ]),
  image('pnl_skincare/advert', { name: 'cc_advNode', ...PLATE }, [
    image('icons/film', { x: -41, y: -2, width: 30, height: 30 }),
    words('over', { key: 'skincareItem.2', x: 16, y: -2, width: 82, fontSize: 21, stroke: 5, strokeColor: '#0A6F61' }),
  ]),
])

export default group(SIZE, [face])
