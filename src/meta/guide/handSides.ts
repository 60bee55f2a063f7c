import { GameGlobal } from '../../core/GameGlobal'
import type { Point } from '../../engine/2d/Node'

/** Pixels that the hand needs beside and below its fingertip; there it must not cover a menu's words either. */
const ROOM = { x: 110, y: 150 }

/** Factors of the tapping hand's scale over a point of the stage: near an edge it comes from the other side. */
export const handSides = ({ x, y }: Readonly<Point>): Readonly<Point> => ({
  x: x > GameGlobal.canvasWidth - ROOM.x ? -1 : 1,
  y: y > GameGlobal.canvasHeight - ROOM.y ? -1 : 1,
})
