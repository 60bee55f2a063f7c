import type { Object3D, PerspectiveCamera } from 'three'
import { placeLike } from '../../engine/3d/nodes'
import type { Scene3D } from '../../engine/3d/Scene3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { glideTo } from './glideTo'
import { PlayRoomScene } from './PlayRoomScene'
import type { Dimmed } from './RoomSceneBase'
import { toMapMaterials } from '../materials/toMapMaterials'

/** Seconds. */
const TO_LETTER = 1.5
const TO_HOME = 0.6

/** The playroom: its main view, those of the claps and of the letter, and the two views of the nail shop. */
export class InsideRoomScene extends PlayRoomScene {
  static readonly FILE = 'res/_unity/Conventional/map_03.ls'

  resourceName = InsideRoomScene.FILE
  protected templateCameras = ['MainCamera', 'ClapCamera', 'LetterCamera', 'MeijiaCamera', 'MeijiaNpcCamera']

  protected prepareMaterials(scene: Scene3D): Dimmed[] {
    return toMapMaterials(scene.world, 'map_03_05')
  }

  get letterNode(): Object3D {
    return this.child('LetterNode')
  }

  // ---- views

  changeToManicureNpc(): void {
    this.setUp('MeijiaNpcCamera', 'MeijiaNpcNode')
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

  /** So near that her hands reach all over the screen. */
  moveToClaps(): void {
    glideTo(this.camera!, this.child('ClapCamera'), TO_HOME)
  }

  moveToXinFeng(done?: () => void): void {
    glideTo(this.camera!, this.child('LetterCamera'), TO_LETTER, done)
  }

  moveToMain(): void {
    glideTo(this.camera!, this.home!, TO_HOME)
  }
}
