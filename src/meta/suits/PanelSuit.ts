/*
 * Shows the suits as a book whose pages turn in a ring. Two SuitGroupPage objects serve all
 * groups: one is shown, the other is filled with the next group, turned in, and then takes over
 * the role. Changes to outfits or suits redraw the shown page.
 */
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { db } from '../../data/config/db'
import { mgrSuit } from '../../data/outfits/mgrSuit'
import { SoundId } from '../../data/ids/SoundId'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { withScene } from '../../ui/views/withScene'
import { Panel3D } from '../../ui/panels/Panel3D'
import { pagePicture, SuitGroupPage } from './SuitGroupPage'
import { isAwardOpen, isOutfitChange } from './suitProgress'

const GROUPS = 5
const TURN = 0.45
/**
 * Has the same four properties as the lifted pose, so that a turn can tween between them from any
 * point on the way.
 */
const FLAT = { x: 0, scaleX: 1, scaleY: 1, rotation: 0 }
/** A page that is lifted off the book to one side, and seen nearly from its edge. */
const lifted = (side: number) => ({ x: 600 * side, scaleX: 0.25, scaleY: 1.12, rotation: 14 * side })

const { tween, OPTION } = TweenUtil

/** Or the first, when there is none. */
function pageWithGift(): number {
  const suitId = mgrSuit.getAllSuits().find(isAwardOpen)
  return suitId === undefined ? 0 : db.get_suit_db(suitId)!.gid
}

/** The book of all suits, a page for each group. */
export class PanelSuit extends withScene(Panel3D, 'res/ui/PanelSuit.json', {
  cc_centerNode: 'Sprite',
  cc_buttonLeft: 'UIButton',
  cc_buttonRight: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override adverts = new InstOrBanner('enter_suit')
  /**
   * Chosen when the panel is made, so that addPreloadRes already knows whose icons to load.
   */
  curGid = pageWithGift()
  private shown!: SuitGroupPage
  private spare!: SuitGroupPage

  override addPreloadRes(loader: ResLoader): void {
    // The background pictures of all groups are loaded beforehand, but suit icons only for the
    // group that opens first.
    loader.addImage(Array.from({ length: GROUPS }, (_, group) => pagePicture(group)))
    loader.addImage(mgrSuit.getAllSuits(this.curGid).map((id) => db.get_suit_db(id)!.icon))
  }

  override buildUi(): void {
    const { centerNode } = this
    mgrStatistics.statisCommonEvent(7401)
    this.shown = centerNode.addChild(new SuitGroupPage())
    this.spare = centerNode.addChild(new SuitGroupPage())
    this.shown.setSuits(this.curGid)
    this.spare.visible = false
    centerNode.y = -1100
    tween(centerNode).to(0.5, { y: 0 }, OPTION.BACK_OUT).start()
    this.buttonLeft.clickDelta = this.buttonRight.clickDelta = 0.15
    this.registerMsg({
      ITEM_CHANGE: (change) => isOutfitChange(change) && this.shown.refresh(),
      SUIT_UPDATE: () => this.shown.refresh(),
    })
    mgrStatistics.statisCommonEventOnce(7051)
  }

  /** The shown page leaves to this side. */
  private turn(side: 1 | -1): void {
    const { shown, spare } = this
    // GROUPS is added because % keeps the sign in JavaScript: from group 0 with side -1 this gives
    // 4, not -1.
    this.curGid = (this.curGid + side + GROUPS) % GROUPS
    spare.setSuits(this.curGid)
    // A spare that is already visible is still in the middle of a turn. It takes the new group and
    // goes on from where it is instead of jumping back to the edge.
    if (!spare.visible) Object.assign(spare, lifted(-side), { visible: true })
    tween(shown, true).to(TURN, lifted(side), OPTION.SINE_IN_OUT).hide().start()
    tween(spare, true)
      .to(TURN, FLAT, OPTION.SINE_IN_OUT)
      .call(() => Object.assign(this, { shown: spare, spare: shown }))
      .start()
    mgrSound.playSound(SoundId.PEEL)
    mgrStatistics.statisCommonEvent(7052)
  }

  on_click_buttonLeft(): void {
    this.turn(1)
  }
  on_click_buttonRight(): void {
    this.turn(-1)
  }
  on_click_buttonClose(): void {
    this.close()
  }
}
