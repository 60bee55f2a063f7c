import type { Node } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { Effect3D } from './Effect3D'

const TRAIL = '131'
/** Layer of the front scene in which trails are drawn. */
const LAYER = 1

/** The trail of a flying picture: one effect for its whole life, parked while the picture rests in its pool. */
export class FlyTrail {
  private readonly node: Node
  private readonly effect: Effect3D | undefined

  constructor(node: Node) {
    this.node = node
    this.effect = GameGlobal.poolManager.get(Effect3D, TRAIL)
  }

  start(): void {
    const { effect } = this
    if (!effect || !GameGlobal.effectScene) return
    effect.show()
    effect.setParent(GameGlobal.effectScene)
    effect.setLayer(LAYER)
    effect.followTarget(this.node, GameGlobal.effectCamera)
    effect.resetTrail()
    effect.play()
  }

  stop(): void {
    const { effect } = this
    if (!effect) return
    effect.clearDelayCalls()
    effect.stopFollow()
    effect.setScale(1, 1, 1)
    effect.stop()
    effect.removeFromParent()
    effect.hide()
  }

  dispose(): void {
    this.effect?.putBack()
  }
}
