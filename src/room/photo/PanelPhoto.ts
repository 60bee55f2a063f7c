import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { ResLoader } from '../../core/loading/ResLoader'
import { mgrPart } from '../../data/outfits/mgrPart'
import { Image } from '../../engine/2d/Image'
import { Node } from '../../engine/2d/Node'
import type { UIToggle } from '../../script/extensions/component/UIToggle'
import { UIToggleGroup } from '../../script/extensions/component/UIToggleGroup'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { PhotoSession, SHOTS } from './PhotoSession'
import { PHOTO, type Shot } from './PhotoStudio'
import { withScene } from '../../ui/views/withScene'

/** A print is this much larger than its holder, and stands so many pixels above the holder's middle. */
const PRINT = { zoom: 1.5, raise: 20, border: 24 }
/** Where the frames stand when one can be chosen. */
const ROW_Y = 228

/** The photo shoot after an order: three pictures of the doll in her new look, of which the player keeps one. */
export class PanelPhoto extends withScene(Panel3D, 'res/ui/PanelPhoto.json', {
  cc_bg: 'Image',
  cc_buttonOk: 'UIButton',
  cc_tip: 'Label',
  cc_photoList: 'UIHVLayout',
  cc_photo0: 'UIToggle',
  cc_photo1: 'UIToggle',
  cc_photo2: 'UIToggle',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN

  selectIndex: number | undefined
  private shots: Shot[] = []
  private session: PhotoSession | undefined

  /** The callback hears whether it opens: the show needs all of its files. */
  static openPanel(callback?: (ok: boolean) => void): void {
    const loader = new ResLoader('PanelPhoto')
    PhotoSession.addPreloadRes(loader)
    loader.addPrefab2D('res/ui/PanelPhoto.json')
    mgrAlert.openWait(loader, (ok) => {
      if (ok) mgrPanel.openPanelWithSingleton(PanelPhoto, undefined, callback)
      else callback?.(false)
    })
  }

  private get frames(): UIToggle[] {
    return [this.photo0, this.photo1, this.photo2]
  }

  override buildUi(): void {
    this.createScene3DBack(0)
    this.bg.size(GameGlobal.canvasWidth, GameGlobal.canvasHeight)
    this.buttonOk.owner.visible = this.tip.visible = false
    this.frames.forEach((frame, index) => {
      frame.enabled = false
      UIHelper.addUIButtonClick(frame.owner, () => this.pick(index))
    })
    this.session = new PhotoSession(this.scene3DBack!.world, (shot) => this.onShot(shot))
  }

  private onShot(shot: Shot): void {
    const frame = this.frames[this.shots.length]!.owner
    this.shots.push(shot)
    frame.visible = true
    this.photoList.updateLayout(0.2, true)
    this.scheduleOnce(0.15, () => this.flyInto(frame, shot))
    if (this.shots.length === SHOTS.length) this.offerChoice()
  }

  /** The picture comes off the screen and shrinks into its frame. */
  private flyInto(frame: Node, { middle }: Shot): void {
    const { width, height } = PHOTO
    const holder = new Node().size(width, height).anchor(0.5)
    const add = (picture: Image['texture'], border: number) => {
      const image = holder.addChild(new Image())
      image.texture = picture
      image.size(width * PRINT.zoom + 2 * border, height * PRINT.zoom + 2 * border)
      image.anchor(0.5).pos(width / 2, height / 2 - PRINT.raise)
    }
    add(UIHelper.WHITE_TEXTURE, PRINT.border)
    add(middle.picture, 0)
    const { x, y } = frame.globalToLocal({ x: GameGlobal.centerX, y: GameGlobal.centerY - PRINT.raise })
    frame.addChildAt(holder.pos(x, y), 0)
    UIHelper.playMoveTo(holder, { x: frame.pivotX, y: frame.pivotY }, mgrPart.photoWidth / width)
  }

  private offerChoice(): void {
    const { tween, PROP, OPTION } = TweenUtil
    for (const frame of this.frames) frame.enabled = true
    this.tip.visible = true
    tween(this.tip).repeatForever(tween().to(0.5, PROP.SCALE1).delay(0.3).to(1, PROP.SCALE1_2)).start()
    tween(this.photoList.owner).to(0.2, { y: ROW_Y }, OPTION.SINE_IN_OUT).start()
  }

  private pick(index: number): void {
    if (this.shots.length < SHOTS.length) return
    if (this.selectIndex === undefined) {
      this.photoList.owner.getComponent(UIToggleGroup)!.allowSwitchOff = false
      this.scene3DBack!.visible = false
      this.buttonOk.owner.visible = true
      UIHelper.playScaleOnce(this.buttonOk.owner, 0.2)
      TweenUtil.clearTween(this.tip)
      this.tip.visible = false
    }
    this.selectIndex = index
    this.bg.texture = this.shots[index]!.whole.picture
  }

  on_click_buttonOk(): void {
    const shot = this.shots[this.selectIndex ?? -1]
    if (!shot) {
      mgrAlert.alertText(mgrI18n.getText('panelPhoto.1'))
      return
    }
    // A copy, since the panel's own pictures end with it.
    mgrPart.setRolePhoto(shot.whole.cutMiddle(shot.middle.width, shot.middle.height))
    mgrAlert.openPanelLoading('PanelFriends', true, (ok) => ok && this.close())
  }

  override dispose(): void {
    this.session?.dispose()
    super.dispose()
    for (const { whole, middle } of this.shots.splice(0)) {
      whole.destroy()
      middle.destroy()
    }
  }
}
