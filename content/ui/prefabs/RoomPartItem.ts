import { group, image, languageImage, stars } from '../compose'

/** A cell of the dress-up room: the well and its rim tell the quality; no two marks share a corner. */
export default group({ width: 112, height: 136 }, [
  image('kit/cell-1', { name: 'cc_cell', width: 112, height: 136 }),
  image('', { name: 'cc_icon', x: -4, y: -16, width: 90, height: 90 }),
  ...[1, 2].map((tag) =>
    image('pnl_room/badge', { x: 43, y: -48 + tag * 30, width: 28, height: 28 }, [
      image('', { name: `cc_tag${tag}`, width: 22, height: 22 }),
    ]),
  ),
  stars({ y: 47 }, 18),
  image('icons/lock', { name: 'cc_lock', x: -42, y: -10, width: 30, height: 30 }),
  image('kit/tick', { name: 'cc_used', x: 42, y: -56, width: 34, height: 34 }),
  group({ name: 'cc_adv' }, [
    image('kit/film-badge', { x: 36, y: -56, width: 46, height: 36 }),
    languageImage('pnl_room_02.png', { name: 'cc_spritetest', y: 22, width: 80, height: 30 }),
  ]),
  languageImage('pnl_room_03.png', { name: 'cc_tuijian', x: -18, y: -60, width: 80, height: 30 }),
])
