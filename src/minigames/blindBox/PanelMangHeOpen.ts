import type { PerspectiveCamera, Vector3 } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { cop } from '../../data/config/cop'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { Image } from '../../engine/2d/Image'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { SoundId } from '../../data/ids/SoundId'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { awaitFilm } from '../../sdk/awaitFilm'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import type { ItemRecord } from '../../ui/alerts/ItemGetContext'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { Panel3D } from '../../ui/panels/Panel3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { tryHideFilmMark } from '../../ui/widgets/tryHideFilmMark'
import { FlyingBox } from './FlyingBox'
import { mgrMangHe } from './mgrMangHe'
import { StarSeal } from './StarSeal'

const { tween, PROP } = TweenUtil
const OPEN_EVENT = 3081
const SHARE_INDEX = 0
/** Place of this panel among the chances that a film's mark is hidden. */
const FLAG_INDEX = 2
const PLAIN_BUTTON = { skin: 'res/ui/kit/btn-primary-84.png', outline: '#A01F5F' }

/** A blind box comes from the shelf, and a line from star to star opens it. */
export class PanelMangHeOpen extends withScene(Panel3D, 'res/ui/PanelMangHeOpen.json', {
  cc_mask: 'Image',
  cc_centerNode: 'Sprite',
  cc_circleNode: 'Image',
  cc_labelHint: 'Label',
  cc_buttonOpenBox: 'UIButton',
  cc_spriteButtonOpenBoxAdFlag: 'Image',
  cc_textButtonOpenBoxText: 'Label',
  cc_buttonAdvThank: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  /** Places in the shelf's scene, and the camera that sees it. */
  declare context: { from: Vector3; to: Vector3; camera: PerspectiveCamera }
  seal: StarSeal | undefined
  protected override adverts = new InstOrBanner('enter_mohe_open', 'banner_mohe_open')
  private box: FlyingBox | undefined
  private isFree = false
  private isStarted = false
  /** In the bag, and yet to be shown. */
  private prize: ItemRecord | undefined

  override buildUi(): void {
    const { from, to, camera } = this.context
    this.createScene3DBack(1, camera.fov)
    camera.getWorldPosition(this.camera!.position)
    camera.getWorldQuaternion(this.camera!.quaternion)
    this.box = new FlyingBox(this.scene3DBack!.world, from)
    this.box.fly(from, to, () => this.onLanded())
    this.mask.alpha = 0
    tween(this.mask).to(0.3, PROP.ALPHA1).start()
    this.isFree = mgrMangHe.count === 0 || GameGlobal.isGuiding
    this.offer()
  }

  private offer(): void {
    const open = this.buttonOpenBox.owner as Image
    const label = this.textButtonOpenBoxText
    this.buttonAdvThank.owner.visible = false
    UIHelper.playScaleOnce(open, 0.5)
    if (this.isFree) {
      this.spriteButtonOpenBoxAdFlag.visible = false
      label.x = open.width / 2
      open.skin = PLAIN_BUTTON.skin
      label.strokeColor = PLAIN_BUTTON.outline
      return
    }
    tryHideFilmMark(FLAG_INDEX, this.spriteButtonOpenBoxAdFlag, label)
    mgrAdv.statisVideoShow(mgrMangHe.ADVERT)
    if (!cop.b_adv_delay) return
    this.buttonClose.owner.visible = false
    this.scheduleOnce(cop.adv_thank_delay_time || 0.1, () => (this.buttonAdvThank.owner.visible = !this.isStarted))
  }

  private onLanded(): void {
    if (this.isStarted) return
    mgrGuide.setHost('blindBoxOpening', this, { point: (index) => this.seal?.pointOf(index) ?? { x: 0, y: 0 } })
    if (mgrGuide.dispatchGuide('ENTER_MANGHE_OPEN')) {
      mgrGuide.registerGuideNode('PanelMangHeOpen.buttonOpenBox', this.buttonOpenBox.owner)
    }
  }

  on_click_buttonOpenBox(): void {
    if (!mgrMangHe.canGetItem()) {
      mgrAlert.alertDialog(mgrI18n.getText('panelMangHe.3'))
    } else if (this.isFree) {
      if (!GameGlobal.isGuiding) mgrStatistics.statisCommonEvent(OPEN_EVENT, 0)
      this.startCircle()
    } else {
      mgrAdv.statisVideoClick(mgrMangHe.ADVERT)
      mgrStatistics.statisCommonEvent(OPEN_EVENT, 1)
      if (mgrAdv.dispatchAdv(mgrMangHe.ADVERT)) awaitFilm(mgrMangHe.ADVERT, null, { seen: () => this.onFilmSeen() })
    }
  }

  /** Whatever comes before the line is drawn, the prize is hers. */
  private onFilmSeen(): void {
    const prize = mgrMangHe.getRandomItem()
    if (prize) this.win(prize)
    if (this.destroyed) this.present()
    else this.startCircle()
  }

  // ---- the seal

  private startCircle(): void {
    if (this.isStarted) return
    this.isStarted = true
    this.buttonOpenBox.interactable = this.buttonClose.interactable = false
    this.buttonAdvThank.owner.visible = false
    tween(this.buttonOpenBox.owner, true).to(0.1, PROP.ALPHA0).hide().start()
    this.circleNode.visible = true
    mgrSound.playSound(SoundId.WAND)
    UIHelper.playStampEffect(this.circleNode, () => this.showStars(), 0.2)
  }

  private showStars(): void {
    tween(this.circleNode)
      .repeatForever(tween().by(15, { rotation: 360 }))
      .start()
    const seal = (this.seal = new StarSeal(this.centerNode, () => this.openBox()))
    const touch = (event: TouchEvent) => seal.touch(event)
    const release = () => seal.release()
    UIHelper.registerTouchEvent(this.resNode!, touch, touch, release, release)
    this.buttonClose.interactable = true
    this.labelHint.visible = true
    UIHelper.playScaleOnce(this.labelHint)
    this.box!.fidget()
    mgrGuide.sendMsgKey('SHOW_FAZHEN')
  }

  private openBox(): void {
    UIHelper.unregisterTouchEvent(this.resNode!)
    tween(this.centerNode).to(0.3, { scaleX: 2, scaleY: 2, alpha: 0 }).start()
    this.labelHint.visible = this.buttonClose.owner.visible = false
    mgrSound.playSound(SoundId.WAND)
    this.box!.open(() => this.showPrize())
  }

  private showPrize(): void {
    const prize = this.prize ?? mgrMangHe.getRandomItem()
    if (!prize) {
      this.giveUp()
      return
    }
    const from = UIHelper.worldToScreen(this.camera!, this.box!.prizePlace, { x: 0, y: 0 })
    const to = { x: GameGlobal.centerX, y: GameGlobal.centerY + 100 }
    UIHelper.playItemJumpFromTo(prize.itemId, from, to, () => {
      if (!this.callable) return
      if (!this.prize) this.win(prize)
      this.stayDark()
      this.close()
    })
  }

  /** The box, the goal and the prize all count in this one frame. */
  private win(prize: ItemRecord): void {
    // Who has left has put her box back.
    GameGlobal.sendMsg(this.destroyed ? 'OPEN_MANG_HE_FINISH' : 'OPEN_MANG_HE_SUC')
    DataManagerHub.mGoal.commit(GameGoalAction.OPEN_BOX, 1)
    mgrSdk.miniGameTrackEvent(`magic_box${DataManagerHub.mGoal.getCurValue('OPEN_BOX')}`)
    DataManagerHub.mItem.addItem(prize.itemId, prize.count)
    this.prize = prize
  }

  private present(): void {
    if (this.prize) mgrAlert.alertSingleItem(this.prize, true, undefined, SHARE_INDEX)
    this.prize = undefined
  }

  // ---- leaving it shut

  on_click_buttonAdvThank(): void {
    const leave = () => this.on_click_buttonClose()
    if (cop.b_adv_thank_prompt !== 1) {
      leave()
      return
    }
    const confirm = () => {
      if (!this.callable) return
      this.buttonAdvThank.owner.visible = false
      this.buttonClose.owner.visible = true
      this.on_click_buttonOpenBox()
    }
    const asked = {
      desc: mgrI18n.getText('panelMangHeOpen.1'),
      confirmText: mgrI18n.getText('panelMangHeOpen.2'),
      confirm,
    }
    if (cop.b_adv_thank_prompt_tag === 1) mgrAlert.alertAdvDialog({ ...asked, cancel: leave })
    else mgrAlert.alertDialog({ ...asked, close: leave })
  }

  on_click_buttonClose(): void {
    if (!GameGlobal.isGuiding) this.giveUp()
  }

  private giveUp(): void {
    GameGlobal.sendMsg('MANG_HE_RESET')
    this.close()
  }

  override dispose(): void {
    this.box?.dispose()
    mgrGuide.unregisterGuideNode('PanelMangHeOpen.buttonOpenBox')
    super.dispose()
    GameGlobal.sendMsg('OPEN_MANG_HE_FINISH')
    this.present()
  }
}
