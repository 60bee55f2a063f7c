import { type OrthographicCamera, Vector3 } from 'three'
import type { Point } from '../../engine/2d/Node'
import { makeOrthographicCamera } from '../../engine/3d/cameras'
import { Scene3D } from '../../engine/3d/Scene3D'
import { GameGlobal } from '../../core/GameGlobal'
import { Effect3D } from './Effect3D'
import { mgrPanel } from '../panels/mgrPanel'
import { PanelLayer } from '../panels/PanelLayer'
import { spaces } from '../toolkit/spaces'

/** The 3D scene above all panels, for sparks and trails. */
export const frontEffects = {
  scene: undefined as Scene3D | undefined,
  camera: undefined as OrthographicCamera | undefined,

  create(): void {
    if (frontEffects.scene && !frontEffects.scene.destroyed) return
    const scene = new Scene3D()
    const camera = makeOrthographicCamera(undefined, 0.1, 10)
    camera.position.set(0, 0, 1)
    scene.world.add(camera)
    mgrPanel.getLayerNode(PanelLayer.TOP).addChild(scene)
    frontEffects.scene = GameGlobal.effectScene = scene
    frontEffects.camera = GameGlobal.effectCamera = camera
  },

  /** The place in the scene that appears at a point of the stage. */
  global2camera(point: Readonly<Point>, out = new Vector3()): Vector3 {
    return spaces.global2camera(point, frontEffects.camera!, out)
  },

  /** Plays at a point of the stage for so many seconds; `delay` seconds later the effect goes back to its pool. */
  playParticleEffect(
    effectId: string,
    screenPoint?: Readonly<Point> | null,
    duration?: number,
    delay?: number,
    scale?: number,
  ): Effect3D | undefined {
    const effect = GameGlobal.poolManager.get(Effect3D, effectId)
    if (!effect || !frontEffects.scene) return undefined
    if (scale) effect.setScale(scale, scale, scale)
    const place = screenPoint ? frontEffects.global2camera(screenPoint) : undefined
    effect.play(place, duration, delay, frontEffects.scene)
    return effect
  },
}
