/*
 * Moves a pooled box model from the shelf to the player, plays its clips and adds the effects
 * around it. The constructor sets it at its start, fly carries it over, and open plays the last
 * clip; the last two report their end through done. Every effect is collected, and dispose gives
 * effects and model back to their pools, after which the object must not be used.
 */
import { type Object3D, Vector3 } from 'three'
import { AnimName } from '../../avatar/models/AnimName'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { GameGlobal } from '../../core/GameGlobal'
import { worldPosition } from '../../engine/3d/nodes'
import { Effect3D } from '../../ui/effects/Effect3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

const FLIGHT = { delay: 0.1, time: 0.5, height: 0.1, tilt: 15 }
const CIRCLE = '133'
const LIGHT = '134'

/** The box that has left the shelf: flies to the player, waits on a magic circle, and opens. */
export class FlyingBox {
  private world: Object3D
  private model = GameGlobal.poolManager.get(CartoonModel, 'manghe')!
  private effects: Effect3D[] = []

  constructor(world: Object3D, from: Vector3) {
    this.world = world
    this.model.initPart()
    this.model.initAnimator()
    this.model.setParent(world)
    this.model.setPosition(from)
    this.model.playAnim(AnimName.MH_IDLE1, 0, true)
  }

  fly(from: Vector3, to: Vector3, done: () => void): void {
    const place = new Vector3()
    const onUpdate = (_box: unknown, ratio: number) => {
      // The added arc is zero at both ends and highest halfway: at ratio 0.5 it is 4 * 0.1 * 0.5 *
      // 0.5 = 0.1.
      place.lerpVectors(from, to, ratio).y += 4 * FLIGHT.height * ratio * (1 - ratio)
      this.model.setPosition(place)
      this.model.setRotation(FLIGHT.tilt * ratio, 0, 0)
    }
    const land = () => {
      this.playEffect(CIRCLE, place.set(to.x, to.y - 0.02, to.z - 0.07))?.setRotation(10, 0, 0)
      done()
    }
    // The tween serves as a clock and changes no property here. Its target is this object, so that
    // clearTween in dispose stops the flight and keeps done from being called.
    TweenUtil.tween(this).delay(FLIGHT.delay).to(FLIGHT.time, TweenUtil.PROP.EMPTY, { onUpdate }).call(land).start()
  }

  /** It can hardly wait. */
  fidget(): void {
    this.model.playAnim(AnimName.MH_IDLE2, 0.1, true)
  }

  open(done: () => void): void {
    // Exit reports other clips as well, such as the idle one that gives way to the opening.
    const onExit = (clip: string) => clip === AnimName.MH_OPEN && done()
    this.model.on('Exit', this, onExit)
    // The model outlives this object in the pool, so a listener left on it would hear the clips of
    // its next user.
    this.stopListening = () => this.model.off('Exit', this, onExit)
    this.model.playAnim(AnimName.MH_OPEN, 0, false)
    this.playEffect(LIGHT, this.prizePlace)
  }
  private stopListening: (() => void) | undefined

  get prizePlace(): Vector3 {
    const node = this.model.callable && this.model.findChild('itemNode')
    // Without the node the prize place falls back to the origin of the world.
    return node ? worldPosition(node, new Vector3()) : new Vector3()
  }

  private playEffect(id: string, place: Vector3): Effect3D | undefined {
    const effect = GameGlobal.poolManager.get(Effect3D, id)
    // land passes a vector that the flight also writes to, so the effect gets a copy of its own.
    effect?.play(place.clone(), undefined, undefined, this.world)
    if (effect) this.effects.push(effect)
    return effect
  }

  dispose(): void {
    TweenUtil.clearTween(this)
    this.stopListening?.()
    for (const effect of this.effects) effect.putBack()
    // The flight leaves the model tilted, and the next user of the pool would get it that way.
    this.model.setRotation(0, 0, 0)
    GameGlobal.poolManager.put(this.model)
  }
}
