import type { Object3D } from 'three'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { RoomSceneBase } from './RoomSceneBase'

const NIGHT = 0.2
/** Seconds. */
const DUSK = 0.5

/** The room of a play area: one camera that glides between the views of the room's file, by day and by night. */
export abstract class PlayRoomScene extends RoomSceneBase {
  /** The cameras of the file, which only mark views. */
  protected abstract templateCameras: readonly string[]
  /** The view that was chosen first. */
  protected home: Object3D | undefined

  changeToMain(): void {
    this.setUp('MainCamera', 'MainNode')
  }

  protected setUp(cameraName: string, rootName: string): void {
    if (this.camera) return
    this.home = this.child(cameraName)
    this.createCamera(this.home)
    this.createRoot(this.child(rootName))
    for (const name of this.templateCameras) this.child(name).visible = false
  }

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
