/*
 * Takes a picture of what the camera sees, puts it on a plane that fills the view, and dissolves
 * it while the real doll is hidden. Half a second after the dissolve has ended the plane goes and
 * the doll returns. Plane and doll are switched together in `showPlane`, and a new run first
 * cancels what is left of the last one.
 */
import { MathUtils, type Mesh } from 'three'
import { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { PaintMaterial } from '../../avatar/materials/PaintMaterial'
import { GameGlobal } from '../../core/GameGlobal'
import { makePlane } from '../../engine/3d/makePlane'
import type { Photo } from '../../engine/3d/Photo'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { DebugBase, SCENE_INDEX } from '../kit/DebugBase'

const FIELD_OF_VIEW = 30
/** From the camera to the plane. */
const DISTANCE = 3

/** A photo of the doll takes her place and dissolves from its middle. */
export class DebugFSC extends DebugBase {
  override resourceName = 'DebugFSC'
  private readonly material = new PaintMaterial()
  private plane!: Mesh
  private avatar!: RoleAvatar
  private photo: Photo | undefined

  override buildUi(): void {
    this.createScene3DBack(SCENE_INDEX, FIELD_OF_VIEW)
    const camera = this.camera!
    camera.position.z = 5
    // On a tall phone the camera sees more than its field of view.
    const height = (2 * DISTANCE * Math.tan(MathUtils.degToRad(FIELD_OF_VIEW / 2))) / camera.zoom
    this.plane = makePlane((height * GameGlobal.canvasWidth) / GameGlobal.canvasHeight, height, this.material, 2, 2)
    this.plane.position.z = -DISTANCE
    this.plane.visible = false
    this.material.renderMode = PaintMaterial.RENDERMODE_TRANSPARENT
    // As a child of the camera the plane keeps its distance and fills the view wherever the camera
    // goes.
    camera.add(this.plane)
    this.avatar = new RoleAvatar()
    this.scene3DBack!.world.add(this.avatar)
    this.addButtons(10, 100, { 展示角色: () => (this.avatar.visible = true) })
    this.addButtons(10, 155, { 隐藏角色: () => (this.avatar.visible = false) })
    this.addButtons(10, 210, { 展示面板: () => this.dissolve() })
  }

  private dissolve(): void {
    const { material } = this
    // The picture must be taken before `showPlane` hides the doll, or she would be missing from
    // it. The old photo is destroyed only afterwards, since the plane may still be showing it
    // during the shot.
    const photo = UIHelper.screenShot(this.camera!, GameGlobal.canvasWidth, GameGlobal.canvasHeight)
    this.photo?.destroy()
    this.photo = photo
    this.showPlane(true)
    // A return still waiting from the previous run would take the plane away in the midst of this
    // one.
    this.unschedule(this.showPlane)
    material.albedoTexture = photo.texture
    material.clearTween()
    material.playDissolveOutFromCenter(2, 0, () => this.scheduleOnce(0.5, this.showPlane))
  }

  /**
   * The default makes the method fit as a delayed callback: called with nothing, it brings the
   * doll back.
   */
  private showPlane(on = false): void {
    this.plane.visible = on
    this.avatar.visible = !on
  }

  override dispose(): void {
    this.material.clearTween()
    this.material.dispose()
    // The plane and the doll exist only once the UI has been built, hence the question marks.
    this.plane?.geometry.dispose()
    this.photo?.destroy()
    this.avatar?.destroy()
    super.dispose()
  }
}
