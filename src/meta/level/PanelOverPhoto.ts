import { AnimatorFixedPlayer } from '../../avatar/models/AnimatorFixedPlayer'
import { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { MathUtil } from '../../core/util/MathUtil'
import { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { makePerspectiveCamera } from '../../engine/3d/cameras'
import { setAngles } from '../../engine/3d/nodes'
import { timer } from '../../engine/frame'
import { PhotoStudio } from '../../room/photo/PhotoStudio'
import { makeCover } from '../../ui/loading/makeCover'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'

const POSES = 3
/** Seconds for her hair to settle, and after which the card comes without a new photo. */
const SETTLING = 0.1
const PATIENCE = 10

const clipsOf = (pose: number) => [`pt_jiesuan-ptjs0${pose}`, `face_pt_jiesuan-face_ptjs0${pose}`] as const

/** Takes one photo of the doll, unseen, on the way from an order's end to its card. */
export class PanelOverPhoto extends Panel3D {
  override resourceName = 'PanelOverPhoto'
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override bResetRootNode = false
  declare context: { pose: number; onFinish?: () => void; byAd: boolean }
  private player = new AnimatorFixedPlayer()
  private avatar: RoleAvatar | undefined
  private studio: PhotoStudio | undefined

  /** `byAd`: it stands in for a photo shoot that cannot be loaded. */
  static openPanel(onFinish?: () => void, byAd = false): void {
    const pose = MathUtil.random(1, POSES)
    const loader = new ResLoader('PanelOverPhoto')
    for (const clip of clipsOf(pose)) loader.addAnimationClip(db.get_animation_db(clip)?.path)
    PhotoStudio.addPreloadRes(loader)
    mgrAlert.openWait(loader, () => mgrPanel.openPanelWithSingleton(PanelOverPhoto, { pose, onFinish, byAd }))
  }

  override create(callback?: (ok: boolean) => void): void {
    callback?.(true)
    this.createFromNode(makeCover())
  }

  override buildUi(): void {
    this.createScene3DBack(0)
    // Far enough for a hat and her hands.
    const camera = (this.camera = makePerspectiveCamera(40))
    camera.position.set(0, 1.56, 1.9)
    setAngles(camera, -3, 0, 0)
    camera.visible = false
    this.studio = new PhotoStudio(camera)
    const avatar = (this.avatar = new RoleAvatar(mgrPart.partsLevel))
    this.scene3DBack!.world.add(camera, avatar)
    this.scheduleOnce(PATIENCE, this.showCard)
    avatar.whenBuilt(() => {
      const [body, face] = clipsOf(this.context.pose)
      this.player.addModelAnim(avatar.baseBody!, body).addModelAnim(avatar.baseFace!, face).simulate(0.5)
      // Frames first: on a slow phone the time alone can pass before her bones have moved.
      timer.frameOnce(2, this, () => this.scheduleOnce(SETTLING, this.shoot))
    })
  }

  private shoot(): void {
    this.camera!.visible = true
    mgrPart.setRolePhoto(this.studio!.shoot().middle)
    this.camera!.visible = false
    this.showCard()
  }

  private showCard(): void {
    this.unscheduleAllCallbacks()
    mgrAlert.openPanelLoading('PanelFriends', this.context.byAd || undefined, (ok) => {
      if (ok) this.close()
      else this.scheduleOnce(PATIENCE, this.showCard)
    })
  }

  override dispose(): void {
    timer.clearAll(this)
    this.player.dispose()
    this.avatar?.destroy()
    this.studio?.dispose()
    super.dispose()
    this.context.onFinish?.()
  }
}
