import type { Object3D, PerspectiveCamera } from 'three'
import { placeLike } from '../../engine/3d/nodes'
import type { Scene3D } from '../../engine/3d/Scene3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { glideTo } from './glideTo'
import { type Dimmed, RoomSceneBase } from './RoomSceneBase'
import { toMapMaterials } from '../materials/toMapMaterials'

const NIGHT = 0.2
/** Seconds. */
const DUSK = 0.5
const TO_LETTER = 1.5
const TO_HOME = 0.6

const TEMPLATE_CAMERAS = ['MainCamera', 'LetterCamera', 'MeijiaCamera', 'MeijiaNpcCamera']

/** The playroom: its main view, the view of the letter, and the two views of the nail shop. */
export class InsideRoomScene extends RoomSceneBase {
  static readonly FILE = 'res/_unity/Conventional/map_03.ls'

  resourceName = InsideRoomScene.FILE
  /** The view that was chosen first. */
  private home: Object3D | undefined

  protected prepareMaterials(scene: Scene3D): Dimmed[] {
    return toMapMaterials(scene.world, 'map_03_05')
  }

  get letterNode(): Object3D {
    return this.child('LetterNode')
  }

  // ---- views

  changeToMain(): void {
    this.setUp('MainCamera', 'MainNode')
  }

  changeToManicureNpc(): void {
    this.setUp('MeijiaNpcCamera', 'MeijiaNpcNode')
  }

  private setUp(cameraName: string, rootName: string): void {
    if (this.camera) return
    this.home = this.child(cameraName)
    this.createCamera(this.home)
    this.createRoot(this.child(rootName))
    for (const name of TEMPLATE_CAMERAS) this.child(name).visible = false
  }

  /** At once: close to the hands of who stands at the root. */
  moveToManicure(): void {
    const camera = this.camera!
    const template = this.child('MeijiaCamera') as PerspectiveCamera
    TweenUtil.clearTween(camera)
    placeLike(camera, template)
    camera.fov = template.fov
    placeLike(this.root!, this.child('MeijiaNode'))
  }

  moveToXinFeng(done?: () => void): void {
    glideTo(this.camera!, this.child('LetterCamera'), TO_LETTER, done)
  }

  moveToMain(): void {
    glideTo(this.camera!, this.home!, TO_HOME)
  }

  // ---- day and night

  switchToNight(): void {
    this.dim(NIGHT, false)
  }
  switchToDay(immediate = false): void {
    this.dim(1, immediate)
  }

  private dim(goal: number, immediate: boolean): void {
    for (const material of this.allMaterial) {
      const onUpdate = (_: unknown, share: number) => {
        material.albedoIntensity += (goal - material.albedoIntensity) * share
      }
      TweenUtil.clearTween(material)
      if (immediate) material.albedoIntensity = goal
      else TweenUtil.tween(material).to(DUSK, {}, { onUpdate }).start()
    }
  }

  override dispose(): void {
    if (this.ownsScene) this.switchToDay(true)
    this.home = undefined
    super.dispose()
  }
}
