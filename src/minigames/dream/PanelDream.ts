/*
 * Runs the panel with two lists, roles on one side and the suits of the chosen role on the other.
 * buildUi wires the lists, chooses the first role and slides everything in, after which the guide
 * may start. A click on a head comes back as a message and leads to choose, which changes the
 * portrait and the suit list. Changes of items refill the cells while the panel has focus, and
 * gaining focus makes up for those missed.
 */
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { ColorEggId, ColorEggStep } from '../../data/activities/ColorEgg'
import { db } from '../../data/config/db'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { placeClue } from '../../room/hud/placeClue'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { WayHome } from '../../ui/panels/WayHome'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { DreamSuitItem } from './DreamSuitItem'
import { HeadItem } from './HeadItem'
import { mgrDream } from './mgrDream'

const { tween, OPTION } = TweenUtil
const STATISTIC = { visit: 7506, unguided: 7101 }

/** The hall of dreams: the player picks somebody, and the suit whose pieces she wants to fish for. */
export class PanelDream extends withScene(PanelBase, 'res/ui/PanelDream.json', {
  cc_topNode: 'Sprite',
  cc_headNode: 'Sprite',
  cc_suitNode: 'Sprite',
  cc_roleNode: 'Sprite',
  cc_roleSprite: 'Image',
  cc_roleName: 'Label',
  cc_headList: 'ReuseScrollList',
  cc_suitList: 'ReuseScrollList',
  cc_buttonColorEgg: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  firstSuit: DreamSuitItem | undefined
  protected override adverts = new InstOrBanner('enter_dream')
  private wayHome: WayHome | undefined
  /**
   * Sorted by the order column of the role table, so each id must have a row there. The list's
   * indices refer to this array.
   */
  private roleIds = mgrDream.getAllRole().sort((a, b) => db.get_role_db(a)!.order - db.get_role_db(b)!.order)
  private roleId = ''

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D(DreamSuitItem.FILE)
    // Only the first role's picture is loaded ahead, since that is the one buildUi chooses.
    loader.addImage(db.get_role_db(this.roleIds[0]!)?.image)
  }

  override buildUi(): void {
    const { headList, suitList } = this
    this.wayHome = new WayHome()
    mgrStatistics.statisOnStageStart(STATISTIC.visit)
    headList.onItemCreate = () => new HeadItem()
    headList.onItemChange = (item: HeadItem, index) =>
      item.setData(this.roleIds[index]!, this.roleIds[index] === this.roleId)
    // Wide screens show more of it; no wider than the longest row, so that this stands in the middle.
    const mostSuits = Math.max(...this.roleIds.map((id) => mgrDream.suitsOf(id).length))
    // With cells 200 wide and at most 5 suits, the row needs 1000: a canvas of 800 limits it to
    // 800, one of 1200 leaves it at 1000.
    suitList.width = Math.min(GameGlobal.canvasFitWidth, mostSuits * suitList.itemWidth)
    suitList.onItemCreate = () => new DreamSuitItem()
    // Looks up the suits of whichever role is chosen at that moment, so choose need not set the
    // callback again.
    suitList.onItemChange = (item: DreamSuitItem, index) => item.setData(mgrDream.suitsOf(this.roleId)[index]!)
    headList.updateList(this.roleIds.length, 0)
    // Comes after both lists have their callbacks, because choose fills the suit list and
    // refreshes the heads to move the focus frame.
    this.choose(this.roleIds[0]!)
    placeClue(this.buttonColorEgg, ColorEggId.ZOLVENNA, ColorEggStep.SECOND)
    this.slideIn()
    this.registerMsg({
      UI_CLICK_HEAD_ITEM: (roleId) => this.choose(roleId),
      ITEM_CHANGE: () => this.isFocus && this.refresh(),
    })
  }

  private slideIn(): void {
    this.topNode.y = -200
    this.headNode.x = -150
    this.suitNode.x = -650
    tween(this.topNode).to(0.4, { y: 0 }, OPTION.BACK_OUT).start()
    tween(this.headNode).delay(0.2).to(0.3, { x: 0 }, OPTION.SINE_IN).start()
    // The suits arrive last, after 0.8 seconds. Only then does the guide get its node, at its
    // final place; the statistic is sent only if no guide started.
    tween(this.suitNode)
      .delay(0.4)
      .to(0.4, { x: 0 }, OPTION.SINE_OUT)
      .call(() => this.guide() || mgrStatistics.statisCommonEvent(STATISTIC.unguided))
      .start()
  }

  private guide(): boolean {
    // Stays undefined until the slide-in is over, which is how onFocus knows whether the guide may
    // be tried again.
    this.firstSuit = this.suitList.getItem<DreamSuitItem>(0) ?? undefined
    mgrGuide.saveGuideStep('GOTO_DREAM', 0)
    const cell = this.firstSuit?.resNode
    if (cell) mgrGuide.registerGuideNode('PanelDream.suitItem0', cell)
    // The order matters: no guide is dispatched without a cell to point at, or while another panel
    // has the focus.
    return !!cell && this.isFocus && mgrGuide.dispatchGuide('ENTER_DREAM')
  }

  private choose(roleId: string): void {
    const row = db.get_role_db(roleId)
    // Choosing the same role again does nothing, so the suit list keeps its scroll position and
    // the portrait does not bounce.
    if (!row || roleId === this.roleId) return
    this.roleId = roleId
    this.roleName.text = mgrI18n.getText(row.tlite)
    this.roleSprite.skin = row.image
    UIHelper.playBigSmallOnce(this.roleNode, 1, 1.04)
    this.suitList.updateList(row.suits.length, 0)
    this.refresh()
  }

  /** Fills the cells again, wherever the lists are scrolled to. */
  private refresh(): void {
    this.headList.foreachItems((item?: HeadItem) => item?.setData(item.roleId, item.roleId === this.roleId))
    this.suitList.foreachItemsByOrder((item: DreamSuitItem) => item.setData(item.suitId))
  }

  on_click_buttonClose(): void {
    this.wayHome!.leave(this)
  }

  override onFocus(focused: boolean): void {
    super.onFocus(focused)
    if (!focused || !this.roleId) return
    this.refresh()
    // Who went into a pond before the finger came is shown the way now.
    if (this.firstSuit) this.guide()
  }

  override dispose(): void {
    mgrGuide.unregisterGuideNode('PanelDream.suitItem0')
    // wayHome is set at the start of buildUi. Without it the lists were never filled and no stage
    // start was reported, so there is no end to report either.
    if (this.wayHome) {
      this.headList.clearAllItems()
      this.suitList.clearAllItems()
      mgrStatistics.statisOnStageEnd(STATISTIC.visit)
    }
    super.dispose()
    this.wayHome?.take()
  }
}
