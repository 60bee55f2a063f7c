import { group, image, languageImage, stars } from '../compose'

/** A cell of the dress-up room: the well tells the quality and belongs to the picture; all marks keep to the rim. */
export default group({ width: 112, height: 136 }, [
  image('kit/cell-1', { name: 'cc_cell', width: 112, height: 136 }),
  image('pnl_room/chosen', { name: 'cc_rim', width: 112, height: 136 }),
  image('', { name: 'cc_icon', y: -14, width: 98, height: 98 }),
  ...[1, 2].map((tag) =>
    image('pnl_room/badge', { x: tag === 1 ? -43 : 43, y: 24, width: 26, height: 26 }, [
      image('', { name: `cc_tag${tag}`, width: 20, height: 20 }),
    ]),
  ),
  stars({ y: 46 }, 17),
  image('icons/lock', { name: 'cc_lock', x: 44, y: -60, width: 32, height: 32 }),
  image('kit/tick', { name: 'cc_used', x: 43, y: -60, width: 34, height: 34 }),
  group({ name: 'cc_adv', y: 71 }, [
    languageImage('pnl_room_02.png', { name: 'cc_spritetest', width: 100, height: 28 }),
    image('icons/film', { x: -33, y: -1, width: 28, height: 28 }),
  ]),
  languageImage('pnl_room_03.png', { name: 'cc_tuijian', x: -20, y: -67, width: 72, height: 27 }),
])
