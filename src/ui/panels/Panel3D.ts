import type { OrthographicCamera, PerspectiveCamera, Vector3 } from 'three'
import type { Node, Point } from '../../engine/2d/Node'
import { DEFAULT_VERTICAL_SIZE, makeOrthographicCamera, makePerspectiveCamera } from '../../engine/3d/cameras'
import { SunLight } from '../../engine/3d/lighting'
import { setAngles } from '../../engine/3d/nodes'
import { Scene3D } from '../../engine/3d/Scene3D'
import { GameGlobal } from '../../core/GameGlobal'
import { DebugKeyTuner } from '../toolkit/DebugKeyTuner'
import { Effect3D } from '../effects/Effect3D'
import { PanelBase } from './PanelBase'
import { spaces } from '../toolkit/spaces'

const DESIGN_HEIGHT = 1024

/** A panel with a 3D scene behind its content, for a doll or a room, and one in front of it, for particle effects. */
export abstract class Panel3D extends PanelBase {
  static readonly defaultLightEular = { x: -5, y: -11, z: 0 }

  scene3DBack: Scene3D | undefined
  camera: PerspectiveCamera | undefined
  lightBack: SunLight | undefined
  scene3DEffect: Scene3D | undefined
  cameraEffect: OrthographicCamera | undefined
  panelEffects: Effect3D[] | undefined

  /** The panels' light stays as it is, whatever the 3D configuration says. */
  static setDefaultLightEular(_x: number, _y: number, _z: number): void {}

  /** With a field of view in degrees the scene gets a camera and a light of its own. */
  createScene3DBack(childIndex = 0, fieldOfView?: number): void {
    if (this.scene3DBack) return
    this.scene3DBack = this.resNode!.addChildAt(new Scene3D(), childIndex)
    if (!fieldOfView) return
    this.camera = makePerspectiveCamera(fieldOfView, 0.01, 100)
    this.scene3DBack.world.add(this.camera)
    DebugKeyTuner.create(this).trasform(this.camera)
    this.lightBack = new SunLight()
    const { x, y, z } = Panel3D.defaultLightEular
    setAngles(this.lightBack, x, y, z)
    this.camera.add(this.lightBack)
  }

  createScene3DEffect(): void {
    if (this.scene3DEffect) return
    this.scene3DEffect = this.resNode!.addChild(new Scene3D())
    const verticalSize = (DEFAULT_VERTICAL_SIZE * GameGlobal.canvasHeight) / DESIGN_HEIGHT
    this.cameraEffect = makeOrthographicCamera(verticalSize, 0.1, 100)
    this.cameraEffect.position.z = 1
    this.scene3DEffect.world.add(this.cameraEffect)
  }

  addEffect(effectId: string): Effect3D {
    if (!this.panelEffects) {
      this.createScene3DEffect()
      this.panelEffects = []
    }
    const effect = GameGlobal.poolManager.get(Effect3D, effectId)!
    effect.setParent(this.scene3DEffect!)
    this.panelEffects.push(effect)
    return effect
  }

  /** The effect that the panel holds already, else a new one. */
  getEffect(effectId: string): Effect3D
  getEffect(effectId: string, create: boolean): Effect3D | undefined
  getEffect(effectId: string, create = true): Effect3D | undefined {
    const held = this.panelEffects?.find((effect) => effect.effectId === effectId)
    return held ?? (create ? this.addEffect(effectId) : undefined)
  }

  removeEffect(effectId: string): void {
    const index = this.panelEffects?.findIndex((effect) => effect.effectId === effectId) ?? -1
    if (index >= 0) this.panelEffects!.splice(index, 1)[0]!.putBack()
  }

  /** The place in the effect scene that appears at a point of the stage. */
  global2camer(screenPoint: Readonly<Point>, out?: Vector3): Vector3 {
    return spaces.global2camera(screenPoint, this.cameraEffect!, out)
  }
  node2Camera(node: Node, out?: Vector3): Vector3 {
    return spaces.node2camera(node, this.cameraEffect!, out)
  }

  override dispose(): void {
    for (const effect of this.panelEffects ?? []) effect.putBack()
    this.panelEffects = undefined
    DebugKeyTuner.remove(this)
    this.scene3DBack?.destroy()
    this.scene3DEffect?.destroy()
    super.dispose()
  }
}
