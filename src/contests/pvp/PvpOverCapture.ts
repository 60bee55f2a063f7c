import { DollStage } from '../../avatar/doll/DollStage'
import { CameraBackdrop } from '../../avatar/rooms/CameraBackdrop'
import { GameGlobal } from '../../core/GameGlobal'
import { ResLoader } from '../../core/loading/ResLoader'
import { Image } from '../../engine/2d/Image'
import type { Photo } from '../../engine/3d/Photo'
import { timer } from '../../engine/frame'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { makeCover } from '../../ui/loading/makeCover'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { mgrPvp } from './mgrPvp'
import { POSES, anyPose } from './poses'

const OWN_WALL = 'res/ui/bg/pvp_over2.jpg'
const RIVAL_WALL = 'res/ui/bg/pvp_over1.jpg'
/** What the player sees meanwhile: the stage of the result. */
const CURTAIN = 'res/ui/bg/pvp_versus.jpg'
/** Seconds for hair to settle, and after which the result comes without the missing photos. */
const SETTLING = 0.1
const PATIENCE = 10

interface CaptureContext {
  /** Her watchword. */
  text: string
  onFinish?: () => void
}

/** Photographs the player's doll and then her rival, unseen, on the way from the dress-up room to the result. */
export class PvpOverCapture extends Panel3D {
  override resourceName = 'PvpOverCapture'
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override bResetRootNode = false
  declare context: CaptureContext
  private stage: DollStage | undefined
  private wall: CameraBackdrop | undefined
  private photos: Photo[] = []

  static openPanel(context: CaptureContext): void {
    const loader = new ResLoader('PvpOverCapture')
    loader.addTexture2D([RIVAL_WALL, OWN_WALL])
    loader.addImage(CURTAIN)
    DollStage.addPreloadRes(loader, mgrPvp.rival.parts, POSES, mgrPvp.rival.face)
    mgrAlert.openWait(loader, () => mgrPanel.openPanelWithSingleton(PvpOverCapture, context))
  }

  override create(callback?: (ok: boolean) => void): void {
    callback?.(true)
    this.createFromNode(makeCover())
  }

  override buildUi(): void {
    const view = { fov: 60, at: [0, 1.45, 0.75], turn: [-3, 0, 0] } as const
    const { camera, doll } = (this.stage = new DollStage(this, { ...view, parts: mgrPvp.myParts, childIndex: 0 }))
    camera.visible = false
    this.wall = new CameraBackdrop(camera, OWN_WALL)
    const curtain = this.resNode!.addChild(new Image())
    curtain.size(768, 1252).anchor(0.5).pos(GameGlobal.centerX, GameGlobal.centerY).skin = CURTAIN
    this.scheduleOnce(PATIENCE, this.showResult)
    doll.whenBuilt(() => this.shoot(() => this.callRival()))
  }

  private callRival(): void {
    const { parts, face } = mgrPvp.rival
    this.wall!.show(RIVAL_WALL)
    this.stage!.doll.changeInto(parts, face, (ok) => (ok ? this.shoot(() => this.showResult()) : this.showResult()))
  }

  private shoot(then: () => void): void {
    const { camera, doll } = this.stage!
    const take = () => {
      camera.visible = true
      this.photos.push(UIHelper.screenShot(camera, GameGlobal.canvasWidth, GameGlobal.canvasHeight))
      camera.visible = false
      then()
    }
    doll.playAnimation(anyPose(), true, undefined, 0)
    // Frames first: on a slow phone the time alone can pass before her bones have moved.
    timer.frameOnce(2, this, () => this.scheduleOnce(SETTLING, take))
  }

  private showResult(): void {
    this.unscheduleAllCallbacks()
    timer.clearAll(this)
    this.stage!.dispose()
    const [selfTex, otherTex] = this.photos
    mgrAlert.openPanelLoading('PanelPvpOver', { text: this.context.text, selfTex, otherTex }, (ok) => {
      if (ok) this.photos = []
      else mgrPvp.endUnseen()
      this.close()
    })
  }

  override dispose(): void {
    timer.clearAll(this)
    for (const photo of this.photos) photo.destroy()
    this.stage?.dispose()
    this.wall?.dispose()
    super.dispose()
    this.context.onFinish?.()
  }
}
