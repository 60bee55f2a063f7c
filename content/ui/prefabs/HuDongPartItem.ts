import { buttonWords, group, image, stars, words } from '../compose'

const CELL = { width: 112, height: 136 }

/** A part's cell: picture and stars in the well, and below them a price or where the part comes from. */
export default group(CELL, [
  image('kit/cell-1', { name: 'cc_cell', ...CELL }),
  image('', { name: 'cc_icon', y: -24, width: 78, height: 78 }),
  ...[1, 2].map((tag) =>
    image('pnl_room/badge', { x: -42, y: -80 + 28 * tag, width: 28, height: 28, visible: false }, [
      image('', { name: `cc_tag${tag}`, width: 22, height: 22 }),
    ]),
  ),
  stars({ y: 25 }, 17),
  image('icons/coin', { name: 'cc_spriteCoin', x: -26, y: 47, width: 26, height: 26, visible: false }),
  words('head', { name: 'cc_tipText', y: 47, width: 98, height: 30, fontSize: 22 }),
  image('icons/lock', { name: 'cc_lockNode', x: 44, y: -58, width: 32, height: 32, visible: false }),
  group({ name: 'cc_select', visible: false }, [
    image('pnl_room/chosen', CELL),
    image('kit/tick', { x: 43, y: -58, width: 34, height: 34 }),
  ]),
  image('kit/film-badge', { name: 'cc_adv', x: 42, y: -61, width: 40, height: 32, visible: false }),
  image('kit/btn-gold-56', { name: 'cc_buttonGet', y: 52, width: 108, height: 46, visible: false }, [
    buttonWords('gold', 21, { key: 'huDongPartItem.3', y: -2, width: 84, height: 32 }),
  ]),
])
