import { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { GameGlobal } from '../../core/GameGlobal'

const swallow = (event: TouchEvent): void => event.stopPropagation()

/** A node over the whole canvas that lets no touch through. */
export function makeCover(): Node {
  const cover = new Node().size(GameGlobal.canvasWidth, GameGlobal.canvasHeight)
  for (const type of [NodeEvent.MOUSE_DOWN, NodeEvent.MOUSE_MOVE, NodeEvent.MOUSE_UP]) cover.on(type, null, swallow)
  return cover
}
