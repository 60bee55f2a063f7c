import { GameGlobal } from '../../core/GameGlobal'
import type { Node } from '../../engine/2d/Node'
import { Spine } from '../../ui/effects/Spine'

/** Kavendor, who holds the ball, with her feet at the node's place; who takes her puts her back into the pool. */
export function takeHostess(parent: Node, clip: string): Spine {
  const hostess = GameGlobal.poolManager.get(Spine, 'role_kavendor')!
  hostess.setParent(parent)
  hostess.setPosition(0, 0)
  hostess.play(clip)
  return hostess
}
