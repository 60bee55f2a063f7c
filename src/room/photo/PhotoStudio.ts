import type { PerspectiveCamera } from 'three'
import { CameraBackdrop } from '../../avatar/rooms/CameraBackdrop'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrSound } from '../../core/mgrSound'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrPart } from '../../data/outfits/mgrPart'
import { stage } from '../../engine/2d/Stage'
import { SunLight } from '../../engine/3d/lighting'
import { destroyNode, setAngles } from '../../engine/3d/nodes'
import type { Photo } from '../../engine/3d/Photo'
import { SoundId } from '../../data/ids/SoundId'
import { Panel3D } from '../../ui/panels/Panel3D'
import { UIHelper } from '../../ui/toolkit/UIHelper'

/** The piece in the middle of the screen that becomes the doll's photo, in pixels of the stage. */
export const PHOTO = { width: 5 * mgrPart.photoWidth, height: 5 * mgrPart.photoHeight }

const BACKDROP = 'res/ui/bg/over_bg.jpg'
/** Pixels of a shot for one of the stage, at most: sharp on a phone, and three of them fit into its memory. */
const DENSEST = 1.5

export interface Shot {
  whole: Photo
  middle: Photo
}

/** Gives a camera light and a backdrop, and takes its pictures. Their middle shows the same on every screen. */
export class PhotoStudio {
  private camera: PerspectiveCamera
  private sun = new SunLight()
  private backdrop: CameraBackdrop

  static addPreloadRes(loader: ResLoader): void {
    loader.addTexture2D(BACKDROP)
  }

  constructor(camera: PerspectiveCamera) {
    this.camera = camera
    const { x, y, z } = Panel3D.defaultLightEular
    setAngles(this.sun, x, y, z)
    this.backdrop = new CameraBackdrop(camera, BACKDROP)
    camera.add(this.sun)
  }

  /** Who takes a shot destroys both of its pictures. */
  shoot(): Shot {
    const density = MathUtil.clamp(stage.clientScaleY, 1, DENSEST)
    const { canvasWidth, canvasHeight } = GameGlobal
    const whole = UIHelper.screenShot(this.camera, canvasWidth * density, canvasHeight * density)
    UIHelper.playPhotoFlash()
    mgrSound.playSound(SoundId.SHUTTER)
    return { whole, middle: whole.cutMiddle(Math.round(PHOTO.width * density), Math.round(PHOTO.height * density)) }
  }

  /** The camera may be one of a pool. */
  dispose(): void {
    destroyNode(this.sun)
    this.backdrop.dispose()
  }
}
