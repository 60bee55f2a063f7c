/*
 * Puts a doll on a stage in the chosen parts, lets the finger turn her, and lists the same parts
 * in a strip. The context decides what is shown: a suit's id, which can also bring the award
 * button, or the parts themselves as a list or map. Preloading and building both read the parts
 * from it. SUIT_UPDATE only checks the award again.
 */
import { DollStage } from '../../avatar/doll/DollStage'
import { AnimName } from '../../avatar/models/AnimName'
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import type { PartsMap } from '../../data/outfits/partScore'
import { ItemType } from '../../data/ids/ItemType'
import { RoleRotateOpt } from '../../room/dressUp/RoleRotateOpt'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { HuDongPartItem } from '../../ui/widgets/HuDongPartItem'
import { Panel3D } from '../../ui/panels/Panel3D'
import { isAwardOpen } from './suitProgress'

/** The doll in a suit, or in any outfit, before a mirror; its parts lie below her. */
export class PanelSuitDetail extends withScene(Panel3D, 'res/ui/PanelSuitDetail.json', {
  cc_touchNode: 'Sprite',
  cc_bottomNode: 'Sprite',
  cc_reuseScrollParts: 'ReuseScrollList',
  cc_buttonAward: 'UIButton',
  cc_awardCount: 'Label',
  cc_awardTip: 'Image',
  cc_buttonClose: 'UIButton',
}) {
  declare context: { suitIdOrParts: string | readonly string[] | PartsMap; bPvpAward?: boolean }
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override adverts = new InstOrBanner('enter_suit_detail')
  private stage: DollStage | undefined
  private turner: RoleRotateOpt | undefined

  private get suitId(): string | undefined {
    const { suitIdOrParts } = this.context
    // Undefined for a free outfit, which therefore never shows an award.
    return typeof suitIdOrParts === 'string' ? suitIdOrParts : undefined
  }

  private get parts(): string[] {
    const { suitIdOrParts } = this.context
    if (typeof suitIdOrParts === 'string') return db.get_suit_db(suitIdOrParts)?.parts ?? []
    // Object.values reads a list and a map alike. Empty places and items that are not parts are
    // dropped, since neither the doll nor the strip should get them.
    return Object.values(suitIdOrParts).filter((id): id is string => !!id && db.get_item_db(id)?.type === ItemType.PART)
  }

  override addPreloadRes(loader: ResLoader): void {
    DollStage.addPreloadRes(loader, this.parts, [AnimName.ZJZ, AnimName.FACE_ZJZ, AnimName.MAIN_IDLE])
    loader.addModel(db.get_model_db(db.MODEL_DB_ID.jingzi)?.resPath)
    loader.addPrefab2D('res/prefab/HuDongPartItem.json')
  }

  override buildUi(): void {
    const { parts, bottomNode } = this
    this.showAward()
    UIHelper.playTipRot(this.awardTip)
    this.showDoll(parts)
    const strip = this.reuseScrollParts
    // A short strip is only as wide as its parts, a long one as the canvas. With items of 150 on a
    // canvas of 750, three parts give 450, and eight give 750 instead of 1200.
    strip.width = Math.min(GameGlobal.canvasWidth, parts.length * strip.itemWidth)
    // Both callbacks are set before updateList, which needs them to make and fill its cells.
    strip.onItemCreate = () => new HuDongPartItem()
    strip.onItemChange = (cell: HuDongPartItem, index) =>
      this.context.bPvpAward ? cell.setPvpAwardPart(parts[index]!) : cell.setHuDongPart(parts[index]!)
    strip.updateList(parts.length)
    Object.assign(bottomNode, { y: 400, alpha: 0 })
    TweenUtil.tween(bottomNode).to(0.5, { y: 0, alpha: 1 }, TweenUtil.OPTION.SINE_IN).start()
    this.registerMsg({ SUIT_UPDATE: () => this.showAward() })
  }

  private showDoll(parts: string[]): void {
    const { doll } = (this.stage = new DollStage(this, { fov: 25, at: [0, 1.25, 5.68], turn: [-6, 0, 0], parts }))
    this.turner = new RoleRotateOpt(this.touchNode, doll)
    doll.whenBuilt(() => {
      // The show ends in her idling, and begins anew after one pass of that.
      doll.on('Exit', this, (clip: string) => {
        // The clips before the idle one end here too, and must not start the show again.
        if (clip !== AnimName.MAIN_IDLE) return
        doll.stopAnimation()
        doll.playJingZi()
      })
      doll.playJingZi()
    })
  }

  private showAward(): void {
    const { suitId } = this
    this.buttonAward.owner.visible = suitId !== undefined && isAwardOpen(suitId)
    if (suitId) this.awardCount.text = String(db.get_suit_db(suitId)?.diamondCount)
  }

  on_click_buttonAward(): void {
    // The id is there: showAward lets this button be seen only with a suit.
    mgrAlert.openPanelLoading('PanelSuitAward', this.suitId!)
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    // The fields may still be empty when the panel goes before it was built. The turner works on
    // the stage's doll, so it is let go before the stage.
    this.reuseScrollParts?.clearAllItems()
    this.turner?.dispose()
    this.stage?.dispose()
    super.dispose()
  }
}
