/*
 * Presents the next rival on a 3D stage, photographs her for the portrait and starts the game. The
 * start button has two paths: with a ticket it opens the dress-up room, without one it asks for an
 * advert, whose success message adds a ticket and runs the same handler again. Changing the rival
 * rebuilds the doll and repeats the introduction, held back by a waiting time that is kept in
 * mgrPvp and so outlasts this panel.
 */
import { DollStage } from '../../avatar/doll/DollStage'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Timer } from '../../core/Timer'
import { Tools } from '../../core/util/Tools'
import { cop } from '../../data/config/cop'
import { RoomType } from '../../data/ids/RoomType'
import { mgrPart } from '../../data/outfits/mgrPart'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import type { Photo } from '../../engine/3d/Photo'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { TICKET, TICKET_ADVERT, mgrPvp, type PvpOpponent } from './mgrPvp'
import { takePortrait } from './portrait'
import { POSES, anyPose } from './poses'
import { PvpOverCapture } from './PvpOverCapture'
import { InstOrBanner } from '../../sdk/InstOrBanner'

/** Seconds for a rival's hair to settle before her portrait is taken; the frame comes later. */
const SETTLING = 0.3
/** Seconds between two changes of the rival. */
const CHANGE_PAUSE = 60

/** Shows the rival of the next game and its theme, and leads into the dress-up room. */
export class PanelPvpSelect extends withScene(Panel3D, 'res/ui/PanelPvpSelect.json', {
  cc_ImageBg: 'Image',
  cc_topNode: 'Sprite',
  cc_topLeftNode: 'Sprite',
  cc_tag1: 'Image',
  cc_tag2: 'Image',
  cc_photoFrame: 'Sprite',
  cc_roleSprite: 'Image',
  cc_namePlate: 'Sprite',
  cc_roleName: 'Label',
  cc_leftTime: 'Label',
  cc_videoMark: 'Sprite',
  cc_startLabel: 'Label',
  cc_buttonChange: 'UIButton',
  cc_buttonStart: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override adverts = new InstOrBanner('enter_pvp_select')
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  private stage: DollStage | undefined
  /**
   * NaN equals no number, so the first update() always writes the label and sets the button.
   */
  private shownWait = NaN
  private portrait: Photo | undefined

  override addPreloadRes(loader: ResLoader): void {
    DollStage.addPreloadRes(loader, mgrPvp.rival.parts, POSES, mgrPvp.rival.face)
  }

  override buildUi(): void {
    const { rival } = mgrPvp
    const view = { fov: 30, at: [0.02, 1.57, 2.38], turn: [-7, 0, 0] } as const
    this.stage = new DollStage(this, { ...view, parts: rival.parts, contract: rival.face })
    // A drawn head fills the frame until the photo is ready.
    this.roleSprite.skin = `res/ui/pnl_contract/role${rival.headIdx}.png`
    this.introduce(rival)
    UIHelper.loadTagIconWithData(mgrPvp.curLevelDb ?? {}, this.tag1, this.tag2)
    for (const tag of [this.tag1, this.tag2]) tag.parent!.visible = !!tag.skin
    this.showPrice()
    // Counts the advert as shown only if the start button really leads to one.
    if (!mgrPvp.curFreeTicket) mgrAdv.statisVideoShow(TICKET_ADVERT)
    if (this.allLeadsToFilm) UIHelper.addClickEvent(this.ImageBg, () => this.on_click_buttonStart())
    // Called by hand, so the waiting time is right from the start and does not wait for the first
    // regular update.
    this.update()
    this.comeIn()
    // Other adverts send this message too, so only the ticket's own name earns a ticket.
    this.registerMsg({ ADV_SHOW_SUC: ({ advName }) => advName === TICKET_ADVERT && this.onTicket() })
  }

  private get allLeadsToFilm(): boolean {
    // Needs both the configuration switch and an empty ticket count. While it holds, the
    // background and the change button act like the start button.
    return !!cop.b_adv_full_screen && mgrPvp.curFreeTicket <= 0
  }

  private introduce({ name }: PvpOpponent): void {
    const { doll } = this.stage!
    doll.playAnimation(anyPose(), true)
    this.roleName.text = name
    // Runs for the first rival and again after each change. The portrait has to wait for the built
    // doll, or it would show one that is incomplete.
    doll.whenBuilt(() => this.scheduleOnce(SETTLING, this.hangPortrait))
  }

  /** No drawn head has just this rival's hair and make-up. */
  private hangPortrait(): void {
    // After a change the previous photo is still held here, and is released before its place is
    // taken.
    this.portrait?.destroy()
    this.portrait = takePortrait(this.stage!)
    this.roleSprite.texture = this.portrait.picture
  }

  private showPrice(): void {
    const hasTicket = mgrPvp.curFreeTicket > 0
    this.videoMark.visible = !hasTicket
    this.startLabel.text = mgrI18n.getText(hasTicket ? 'panelPvpSelect.4' : 'panelPvpSelect.2')
    this.startLabel.strokeColor = hasTicket ? '#A01F5F' : '#0A6F61'
    if (hasTicket) this.startLabel.x = this.buttonStart.owner.width / 2
    else Object.assign(this.buttonStart.owner, { skin: 'res/ui/kit/btn-advert-84.png' })
  }

  private comeIn(): void {
    const { tween, OPTION } = TweenUtil
    UIHelper.playScaleOnce(this.photoFrame, 1)
    this.namePlate.x = 400 + this.namePlate.width
    UIHelper.playMoveIn(this.namePlate, -53, 0.4, 1.3)
    for (const node of [this.buttonChange.owner, this.buttonStart.owner, this.leftTime]) UIHelper.playFadein(node, 1.6)
    this.topNode.y = this.topLeftNode.x = -150
    tween(this.topNode).to(0.3, { y: 0 }, OPTION.BACK_OUT).start()
    UIHelper.playMoveIn(this.topLeftNode)
  }

  override update(): void {
    // Rounded up, so the button stays hidden until the wait is truly over: a next change at 100
    // and a time of 40.2 leave 59.8, shown as 60. Once the time has passed the result stays at 0.
    const wait = Math.max(0, Math.ceil(mgrPvp.nextChangeTime - Timer.time))
    // The text is only rebuilt when the whole second changes, not on every update.
    if (wait === this.shownWait) return
    this.shownWait = wait
    this.leftTime.text = wait ? mgrI18n.getText('panelPvpSelect.3') + Tools.formatTime(wait) : ''
    this.buttonChange.owner.visible = !wait
  }

  private onTicket(): void {
    // The ticket must be added before the start handler runs, as that handler looks at the count
    // to choose the room over another advert.
    DataManagerHub.mItem.addItem(TICKET, 1)
    this.on_click_buttonStart()
  }

  on_click_buttonChange(): void {
    if (this.allLeadsToFilm) return this.on_click_buttonStart()
    // The same limit that hides the button, checked again for a click that still gets through.
    if (mgrPvp.nextChangeTime > Timer.time) return
    mgrPvp.nextChangeTime = Timer.time + CHANGE_PAUSE
    const rival = mgrPvp.randomPlayer()
    const { doll } = this.stage!
    // Waits for the doll to be built before changing her, and introduces the new rival only when
    // the change is complete. Name and portrait therefore switch after the doll has.
    doll.whenBuilt(() => doll.changeInto(rival.parts, rival.face, () => this.introduce(rival)))
  }

  on_click_buttonStart(): void {
    mgrStatistics.statisCommonEventOnce(6004)
    if (mgrPvp.curFreeTicket > 0) {
      // Set before the room opens, so that the game finds its way to the result from the start.
      // This panel closes when the room calls back.
      mgrPvp.showResult = (onFinish) => PvpOverCapture.openPanel({ text: '', onFinish })
      mgrPart.openPanelRoom(RoomType.PVP, undefined, () => this.close())
      return
    }
    mgrAdv.statisVideoClick(TICKET_ADVERT)
    // Nothing else happens here; the game goes on from ADV_SHOW_SUC, and without that message the
    // panel stays as it is.
    mgrAdv.dispatchAdv(TICKET_ADVERT, null, true)
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    this.stage?.dispose()
    super.dispose()
    // Released after the panel, because roleSprite uses its picture as texture. It may be missing
    // if she leaves before the photo was taken.
    this.portrait?.destroy()
  }
}
