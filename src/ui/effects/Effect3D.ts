import { Object3D, OrthographicCamera, Vector3 } from 'three'
import type { Node } from '../../engine/2d/Node'
import { getComponentsIn } from '../../engine/3d/Component3D'
import type { ParticleSystem } from '../../engine/3d/effects/ParticleSystem'
import { Trail } from '../../engine/3d/effects/Trail'
import { instantiate } from '../../engine/3d/instantiate'
import { isDestroyed, setWorldPosition, worldPosition } from '../../engine/3d/nodes'
import type { Scene3D } from '../../engine/3d/Scene3D'
import { timer } from '../../engine/frame'
import { ResType } from '../../engine/loader/ResType'
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import { ModelObject } from '../views/ModelObject'
import { lookup } from '../toolkit/lookup'
import { spaces } from '../toolkit/spaces'

const point = { x: 0, y: 0 }
const place = new Vector3()

/** A particle effect of `effect_db`, pooled by its id: plays at a place or follows a node, and ends by itself. */
export class Effect3D extends ModelObject {
  readonly effectId: string
  override resourceType = ResType.PREFAB3D
  private _pss: ParticleSystem[] = []
  private target2D: Node | undefined
  private camera: OrthographicCamera | undefined
  private offsetX = 0
  private offsetY = 0
  private target3D: Object3D | undefined
  private _bScale = false

  constructor(effectId: string) {
    super()
    this.effectId = effectId
    this.resourceName = db.get_effect_db(effectId)?.res ?? ''
  }

  override onResourceLoaded(prefab: Object3D): void {
    this.resNode = instantiate(prefab)
    this._pss = lookup.findAllShurikenParticleSystem(this.resNode)
    for (const particles of this._pss) particles.playOnAwake = false
  }

  /** With a duration in seconds it stops by itself and goes back to the pool `putBackDelay` seconds later. */
  play(position?: Vector3 | null, duration?: number, putBackDelay?: number, parent?: Object3D | Scene3D | null): void {
    if (!this.callable) {
      this.safeCall('play', position, duration, putBackDelay, parent)
      return
    }
    if (parent) this.setParent(parent)
    if (position) this.setPosition(position)
    for (let index = this._pss.length - 1; index >= 0; index--) this._pss[index]!.play()
    if (duration) timer.once(duration * 1000, this, this.stopAndPutback, [putBackDelay])
  }

  stop(): void {
    if (this.callable) for (const particles of this._pss) particles.stop()
    else this.safeCall('stop')
  }

  stopAndPutback(delay?: number): void {
    if (!this.callable) {
      this.safeCall('stopAndPutback', delay)
      return
    }
    this.stop()
    if (delay) timer.once(delay * 1000, this, this.putBack)
    else this.putBack()
  }

  putBack(): void {
    if (!this.isResNodeDestroyed) GameGlobal.poolManager.put(this)
  }

  /** A 2D node is followed through the camera of the scene in which the effect hangs. */
  followTarget(target: Node | Object3D, camera?: OrthographicCamera, offsetX = 0, offsetY = 0): void {
    if (!this.callable) {
      this.safeCall('followTarget', target, camera, offsetX, offsetY)
      return
    }
    if (target instanceof Object3D) {
      this.target3D = target
    } else {
      this.target2D = target
      this.camera = camera
      this.offsetX = offsetX
      this.offsetY = offsetY
    }
    timer.frameLoop(1, this, this.follow)
    this.follow()
  }

  /** Takes over the scale of a followed 3D node, too. */
  followScale(on: boolean): void {
    if (this.callable) this._bScale = on
    else this.safeCall('followScale', on)
  }

  stopFollow(): void {
    this.target2D = undefined
    this.target3D = undefined
    this.camera = undefined
    this._bScale = false
    timer.clearAll(this)
  }

  /** Stands once where a 2D node appears. */
  align(target: Node, camera: OrthographicCamera, offsetX = 0, offsetY = 0): void {
    if (!this.callable) {
      this.safeCall('align', target, camera, offsetX, offsetY)
      return
    }
    if (!target.parent) return
    point.x = target.x + offsetX
    point.y = target.y + offsetY
    setWorldPosition(this.resNode!, spaces.global2camera(target.parent.localToGlobal(point), camera, place))
  }

  private follow(): void {
    const { target2D, target3D, camera } = this
    if (target2D) {
      if (target2D.destroyed || !camera || isDestroyed(camera)) this.stopAndPutback()
      else this.align(target2D, camera, this.offsetX, this.offsetY)
    } else if (target3D) {
      if (isDestroyed(target3D)) {
        this.stopAndPutback()
        return
      }
      setWorldPosition(this.resNode!, worldPosition(target3D, place))
      if (this._bScale) this.resNode!.scale.copy(target3D.scale)
    }
  }

  /** Lets ribbons begin anew where they are, instead of drawing a line from their last place. */
  resetTrail(node: Object3D | undefined = this.resNode): void {
    if (!this.callable || !node) {
      this.safeCall('resetTrail', node)
      return
    }
    for (const trail of getComponentsIn(node, Trail)) trail.restart()
  }

  simulate(time: number, restart = false): void {
    if (this.callable) for (const particles of this._pss) particles.simulate(time, restart)
    else this.safeCall('simulate', time, restart)
  }
  setCurrentTime(time: number): void {
    if (this.callable) for (const particles of this._pss) particles.simulate(time - particles.currentTime, false)
    else this.safeCall('setCurrentTime', time)
  }

  reuse(): void {
    this.tryCreate()
    this.show()
  }
  unuse(): void {
    this.stopFollow()
    // Queued calls belong to the last use.
    this.clearDelayCalls()
    if (!this.callable) return
    this.stop()
    this.removeFromParent()
    this.hide()
  }
  override dispose(): void {
    timer.clearAll(this)
    this._pss = []
    super.dispose()
  }
}
