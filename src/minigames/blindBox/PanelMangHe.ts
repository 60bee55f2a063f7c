/*
 * Shows the shelf of boxes and lets the player take out one at a time. buildUi starts loading the
 * shelf, and taps, rocking and the guide begin only once it is there. A tap leads through onTap to
 * takeOut, which marks the slot as selected and opens PanelMangHeOpen. That slot stays locked in
 * until a message ends the round: onOpened records it as opened, putBack returns the box to the
 * shelf.
 */
import { AnimName } from '../../avatar/models/AnimName'
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { ColorEggId, ColorEggStep } from '../../data/activities/ColorEgg'
import { db } from '../../data/config/db'
import { game_cnf } from '../../data/config/game_cnf'
import { mgrPart } from '../../data/outfits/mgrPart'
import type { Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { placeClue } from '../../room/hud/placeClue'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { WayHome } from '../../ui/panels/WayHome'
import { withScene } from '../../ui/views/withScene'
import { BoxShelf } from './BoxShelf'
import { mgrMangHe } from './mgrMangHe'

const STATISTIC = { visit: 7501, unguided: 3080, firstSuit: 3076 }
const BOX_CLIPS = [AnimName.MH_IDLE1, AnimName.MH_IDLE2, AnimName.MH_OPEN]
/** Seconds between two boxes that rock. */
const ROCK_PAUSE = 1.6

/** The shelf of the blind boxes, with the two suits whose pieces are in them. */
export class PanelMangHe extends withScene(PanelBase, 'res/ui/PanelMangHe.json', {
  cc_touchNode: 'Sprite',
  cc_leftSprite: 'Image',
  cc_rightSprite: 'Image',
  cc_buttonLeftSee: 'UIButton',
  cc_buttonRightSee: 'UIButton',
  cc_buttonClose: 'UIButton',
  cc_buttonColorEggClock: 'UIButton',
  cc_labelReward: 'Sprite',
  cc_labelRewardTip: 'Label',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override adverts = new InstOrBanner('enter_mohe')
  private wayHome: WayHome | undefined
  private shelf = new BoxShelf()
  /** The slot whose box is out to be opened. */
  private selected: number | undefined

  override addPreloadRes(loader: ResLoader): void {
    // The view, model and clips for the opening are loaded along with the shelf, although they are
    // needed only after a tap.
    loader.addModel([BoxShelf.FILE, db.get_model_db('manghe')!.resPath])
    loader.addPrefab2D('res/ui/PanelMangHeOpen.json')
    for (const clip of BOX_CLIPS) loader.addAnimationClip(db.get_animation_db(clip)?.path)
  }

  override buildUi(): void {
    this.wayHome = new WayHome()
    const [left, right] = game_cnf.mang_he_show_suits.map((id) => db.get_suit_db(id)?.icon)
    this.leftSprite.skin = left
    this.rightSprite.skin = right
    this.showLeftCount()
    placeClue(this.buttonColorEggClock, ColorEggId.HUAI_BIAO, ColorEggStep.SECOND)
    this.shelf.load(() => this.onShelfLoaded())
    mgrStatistics.statisOnStageStart(STATISTIC.visit)
    this.registerMsg({
      // After a success the slot is recorded at once, while a reset brings the box back; the
      // finish only renews the count.
      OPEN_MANG_HE_SUC: () => this.onOpened(),
      MANG_HE_RESET: () => this.putBack(),
      OPEN_MANG_HE_FINISH: () => this.showLeftCount(),
    })
  }

  private onShelfLoaded(): void {
    const { shelf, labelReward } = this
    this.resNode!.addChildAt(shelf.scene!, 1)
    // setUp creates the camera that pointOf projects through, so it has to come before the sign is
    // placed.
    shelf.setUp((slot) => mgrMangHe.isClosed(slot))
    const sign = this.resNode!.globalToLocal(shelf.pointOf('label'))
    // Centring would otherwise compete with the position set next.
    labelReward.centerX = labelReward.centerY = undefined
    labelReward.pos(sign.x, sign.y + 5)
    // Taps are connected only now, because finding a slot needs the loaded shelf and its camera.
    this.touchNode.on(NodeEvent.CLICK, this, ({ stageX, stageY }: TouchEvent) => this.onTap({ x: stageX, y: stageY }))
    this.schedule(ROCK_PAUSE, () => shelf.rock())
    mgrGuide.setHost('blindBoxShelf', this, { firstBox: () => shelf.pointOf('manghe1') })
    // The order counts: the guide is dispatched only if no box was opened yet and there is
    // something to get. If any of the three fails, the visit is counted as unguided.
    const isGuided = mgrMangHe.count === 0 && mgrMangHe.canGetItem() && mgrGuide.dispatchGuide('ENTER_MANGHE')
    if (!isGuided) mgrStatistics.statisCommonEvent(STATISTIC.unguided)
  }

  private showLeftCount(): void {
    this.labelRewardTip.text = format(
      mgrI18n.getText('panelMangHe.1'),
      `${mgrMangHe.leftCount}/${mgrMangHe.showMaxCount}`,
    )!
  }

  private onTap(point: Point): void {
    const slot = this.shelf.slotAt(point)
    // There is no slot above the shelf, and while one box is out every further tap is dropped.
    if (slot === undefined || this.selected !== undefined) return
    const isEmpty = !mgrMangHe.canGetItem()
    // With nothing left to get, a tap on any slot brings the message, even where the box is gone.
    // Otherwise an opened slot stays silent, without a click sound.
    if (!isEmpty && !mgrMangHe.isClosed(slot)) return
    PanelMangHe.playButtonClickSound()
    if (isEmpty) mgrAlert.alertDialog(mgrI18n.getText('panelMangHe.3'))
    else if (mgrMangHe.count >= mgrMangHe.maxCount) mgrAlert.alertDialog(mgrI18n.getText('panelMangHe.4'))
    else this.takeOut(slot)
  }

  private takeOut(slot: number): void {
    const { shelf } = this
    // The slot is taken before the panel loads, so a second tap during loading cannot take out
    // another box.
    this.selected = slot
    mgrGuide.sendMsgKey('CLICK_MANG_HE')
    // Both places are in world coordinates and go with the shelf's own camera, so the flying box
    // starts exactly where the one on the shelf is seen.
    const context = { from: shelf.placeOf(`manghe${slot}`), to: shelf.placeOf('destPos'), camera: shelf.camera! }
    // The box stays until the one that flies can take its place.
    mgrAlert.openPanelLoading('PanelMangHeOpen', context, (ok) => {
      // This panel may have been closed while the other one loaded, and then the shelf must not be
      // touched. If the opening fails, the box stays visible and the slot is released for the next
      // tap.
      if (ok && this.callable) shelf.box(slot).visible = false
      else this.selected = undefined
    })
    mgrSdk.tryStartRecord()
  }

  private onOpened(): void {
    // openIndex needs the slot, so it runs before the selection is cleared. The box on the shelf
    // stays hidden.
    if (this.selected !== undefined) mgrMangHe.openIndex(this.selected)
    this.selected = undefined
    this.showLeftCount()
  }

  private putBack(): void {
    // takeOut had hidden this box; it shows again and can be tapped anew.
    if (this.selected !== undefined) this.shelf.box(this.selected).visible = true
    this.selected = undefined
    this.showLeftCount()
  }

  private showSuit(index: 0 | 1): void {
    mgrPart.openPanelSuitDetal(game_cnf.mang_he_show_suits[index]!)
    // The left suit counts as 3076, the right one as 3077.
    mgrStatistics.statisCommonEvent(STATISTIC.firstSuit + index)
  }
  on_click_buttonLeftSee(): void {
    this.showSuit(0)
  }
  on_click_buttonRightSee(): void {
    this.showSuit(1)
  }
  on_click_buttonClose(): void {
    this.wayHome!.leave(this)
  }

  override dispose(): void {
    // Messages stop first, because putBack would otherwise reach for boxes of a shelf that is
    // already disposed.
    this.stopProcMsg()
    this.shelf.dispose()
    mgrSdk.resetRecordState()
    // The guide points at a box of this shelf and cannot go on without it.
    if (mgrGuide.isRunning('ENTER_MANGHE')) GameGlobal.sendMsg('GUIDE_FORCE_CLOSE')
    // wayHome is set in buildUi, where the visit starts, so a panel that was never built neither
    // ends a visit nor calls take.
    if (this.wayHome) mgrStatistics.statisOnStageEnd(STATISTIC.visit)
    super.dispose()
    this.wayHome?.take()
  }
}
