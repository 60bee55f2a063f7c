import { MeshBasicMaterial, type PerspectiveCamera, type Texture } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { mgrRes } from '../../core/loading/mgrRes'
import { mgrSound } from '../../core/mgrSound'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrPart } from '../../data/outfits/mgrPart'
import { stage } from '../../engine/2d/Stage'
import { SunLight } from '../../engine/3d/lighting'
import { makePlane } from '../../engine/3d/makePlane'
import { destroyNode, setAngles } from '../../engine/3d/nodes'
import type { Photo } from '../../engine/3d/Photo'
import { Panel3D } from '../../ui/panels/Panel3D'
import { UIHelper } from '../../ui/toolkit/UIHelper'

/** The piece in the middle of the screen that becomes the doll's photo, in pixels of the stage. */
export const PHOTO = { width: 5 * mgrPart.photoWidth, height: 5 * mgrPart.photoHeight }

/** Height of the canvas for which cameras are set up. */
const DESIGN_HEIGHT = 1024
/** Its size on the stage, and metres from the camera. */
const BACKDROP = { file: 'res/ui/bg/over_bg.jpg', width: 768, height: 1252, distance: 12 }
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
  private paper = new MeshBasicMaterial({ color: '#f3c6ee', depthWrite: false })
  private backdrop = makePlane(BACKDROP.width, BACKDROP.height, this.paper)

  static addPreloadRes(loader: ResLoader): void {
    loader.addTexture2D(BACKDROP.file)
  }

  constructor(camera: PerspectiveCamera) {
    this.camera = camera
    // A taller screen shows more round her instead of showing her larger.
    camera.zoom = DESIGN_HEIGHT / GameGlobal.canvasHeight
    const { x, y, z } = Panel3D.defaultLightEular
    setAngles(this.sun, x, y, z)
    this.hangBackdrop()
    camera.add(this.sun, this.backdrop)
  }

  private hangBackdrop(): void {
    const { backdrop, paper, camera } = this
    const picture = mgrRes.tryLoadRes<Texture>(BACKDROP.file)
    if (picture) {
      paper.map = picture
      paper.color.setScalar(1)
    }
    // On wide windows it goes on to both sides, mirrored.
    const pairs = Math.ceil((GameGlobal.canvasWidth / BACKDROP.width - 1) / 2)
    const sheet = backdrop.clone()
    for (let step = 1; step <= pairs; step++) {
      for (const side of [-1, 1]) {
        const copy = sheet.clone()
        copy.position.x = side * step * BACKDROP.width
        copy.scale.x = step % 2 ? -1 : 1
        backdrop.add(copy)
      }
    }
    backdrop.position.z = -BACKDROP.distance
    backdrop.scale.setScalar((2 * BACKDROP.distance * Math.tan((camera.fov * Math.PI) / 360)) / DESIGN_HEIGHT)
  }

  /** Who takes a shot destroys both of its pictures. */
  shoot(): Shot {
    const density = MathUtil.clamp(stage.clientScaleY, 1, DENSEST)
    const { canvasWidth, canvasHeight } = GameGlobal
    const whole = UIHelper.screenShot(this.camera, canvasWidth * density, canvasHeight * density)
    UIHelper.playPhotoFlash()
    mgrSound.playSound('shutter')
    return { whole, middle: whole.cutMiddle(Math.round(PHOTO.width * density), Math.round(PHOTO.height * density)) }
  }

  /** The camera may be one of a pool. */
  dispose(): void {
    destroyNode(this.sun)
    destroyNode(this.backdrop)
    this.backdrop.geometry.dispose()
    this.paper.dispose()
  }
}
