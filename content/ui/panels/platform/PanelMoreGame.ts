/*
 * Lays out a drawer at the left edge with a scrolling list of games. The list starts with an empty
 * content group, and the hidden cc_item beside it is the cell to copy.
 */
import { component, group, image, mask, node, panel } from '../../compose'

/**
 * The frame is 40 px wider and shifted by 20, so it spans -165 to 125: its left border lies off
 * the screen and its right one meets the drawer's edge.
 */
const WIDTH = 250
/**
 * The list is 44 px shorter, 596 px, and its content starts at the list's upper left corner, at y
 * -298.
 */
const HEIGHT = 640

/** Slides in from the left edge; the game fills the list with copies of its template cell. */
export default panel([
  mask(),
  group({ name: 'cc_leftNode', left: 0, centerY: 0, anchorX: 0, anchorY: 0.5, width: WIDTH, height: HEIGHT }, [
    image('kit/frame', { x: -20, width: WIDTH + 40, height: HEIGHT, mouseEnabled: true }),
    image('kit/arrow-left', { name: 'cc_buttonClose', x: WIDTH / 2 + 14, width: 64, height: 64 }),
    node(
      'Sprite',
      {
        name: 'cc_scroll',
        x: -8,
        y: -4,
        width: 190,
        height: HEIGHT - 44,
        clip: 14,
        scripts: [
          component('ReuseScrollList', {
            vertical: true,
            itemWidth: 190,
            itemHeight: 182,
            itemAnchorX: 0.5,
            itemAnchorY: 0.5,
          }),
        ],
      },
      [group({ x: -95, y: 22 - HEIGHT / 2, anchorX: 0, anchorY: 0, width: 190, height: HEIGHT - 44 })],
    ),
    group({ name: 'cc_item', visible: false, width: 180, height: 176 }, [
      image('kit/card', { width: 172, height: 168 }),
      image('', { name: 'icon', y: -3, width: 148, height: 148 }),
    ]),
  ]),
])
