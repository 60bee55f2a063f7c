import { AnimName } from '../../avatar/models/AnimName'
import { Guest, type Act } from '../../avatar/doll/Guest'
import { InsideRoomScene } from '../../avatar/rooms/InsideRoomScene'
import { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { ResLoader } from '../../core/loading/ResLoader'
import { db } from '../../data/config/db'
import { mgrRole } from '../../data/role/mgrRole'
import type { AdvUserData } from '../../sdk/AdvUserData'
import type { ManicureStageRow } from '../../data/tables/manicure'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { customerActs } from './customers'
import { addHandRes, bareHand, maskByOwnImage, showHand, wishedHand } from './designs'
import { PreviewControls } from './PreviewControls'
import { drawOtherStage } from './manicureRules'
import type { ManicureContext } from './PanelManicure'
import type { vAvatar } from './vAvatar'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { withScene } from '../../ui/views/withScene'

const ADVERT = 'change_manicure_stage'
const PETALS = '192'
/** Seconds between two refreshes of the wished hand. */
const REFRESH = 0.5
const STATISTIC = { opened: 2581, visit: 13006, firstStage: 2582, done: 2591 }
/** What happens to a stage, as the statistics count it. */
const StageEvent = { CHANGED: 0, STARTED: 1, SHOWN: 2, LEFT: 3 } as const

/** The nail shop: a customer shows the design that is wanted, and afterwards the player's doll wears it. */
export class PanelManicurePreview extends withScene(Panel3D, 'res/ui/PanelManicurePreview.json', {
  cc_topNode: 'Sprite',
  cc_topLeftNode: 'Sprite',
  cc_bottomNode: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_nodeButtons: 'Sprite',
  cc_buttonChange: 'UIButton',
  cc_buttonStart: 'UIButton',
  cc_nodePreview: 'Sprite',
  cc_spritePreviewMask: 'Image',
  cc_nodePreviewAvatar: 'Sprite',
  cc_nodeTips: 'Sprite',
  cc_buttonOk: 'UIButton',
  cc_nodeBubble: 'Image',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  readonly controls = new PreviewControls(this)
  declare context: { fOnOpend?: () => void } | undefined
  stageData = mgrRole.manicureStage
  customer: Guest | undefined
  avatar: RoleAvatar | undefined
  private room = new InsideRoomScene()
  private readyAct: Act | undefined
  private wish: vAvatar | undefined
  /** Drawn for an advert that has not been seen to its end yet. */
  private nextStage: ManicureStageRow | undefined
  private bLoading = false
  /** From the start button on, until the work is given up. */
  private bStarted = false

  override addPreloadRes(loader: ResLoader): void {
    loader.addModel(InsideRoomScene.FILE)
    addStageRes(loader, this.stageData)
  }

  override buildUi(): void {
    mgrI18n.trySetI18nImage(this.buttonChange.owner, 'pnl_manicure_05.png')
    mgrI18n.trySetI18nImage(this.buttonStart.owner, 'pnl_manicure_06.png')
    maskByOwnImage(this.spritePreviewMask)
    this.wish = showHand(this.nodePreviewAvatar, bareHand(this.stageData))
    this.schedule(REFRESH, () => this.nodePreview.visible && this.wish?.refreshAll())
    this.buttonChange.owner.visible = mgrAdv.getActive(ADVERT)
    if (this.buttonChange.owner.visible) mgrAdv.statisVideoShow(ADVERT)
    this.controls.hideControls()
    this.controls.moveIn()
    this.addEffect(PETALS).play()
    this.room.load(() => {
      this.resNode!.addChildAt(this.room.scene!, 0)
      this.room.changeToManicureNpc()
      this.showCustomer()
    })
    this.registerMsg({
      MANICURE_STAGE_FINISH: () => this.onFinish(),
      ADV_SHOW_SUC: ({ advName }: AdvUserData) => advName === ADVERT && this.onAdvertSeen(),
    })
    mgrSdk.tryStartRecord()
    mgrStatistics.statisCommonEvent(STATISTIC.opened)
    mgrStatistics.statisOnStageStart(STATISTIC.visit)
    this.context?.fOnOpend?.()
  }

  private count(event: number): void {
    if (this.stageData) mgrStatistics.statisCommonEvent(STATISTIC.firstStage + this.stageData.id, event)
  }

  // ---- customers

  /** The customer of the stage on offer, unless one is there already or must still wait. */
  private showCustomer(): void {
    const { stageData, room } = this
    if (this.customer || this.bLoading || this.bStarted || !room.root) return
    const row = stageData && db.get_cp_npc(stageData.npcId)
    if (row) {
      this.count(StageEvent.SHOWN)
      const { idle, showOff, ready } = customerActs(row)
      this.readyAct = ready
      this.customer = new Guest(row, room.root)
      this.customer.wait(idle, showOff)
    }
    this.controls.showButtons(true)
    this.wish!.context.structAvatar.fillByDesign(wishedHand(stageData))
    this.wish!.refreshAll()
  }

  private clearCustomer(): void {
    this.controls.showBubble(false, true)
    this.customer?.dispose()
    this.customer = undefined
  }

  on_click_buttonChange(): void {
    mgrAdv.statisVideoClick(ADVERT)
    mgrAdv.dispatchAdv(ADVERT, {}, true)
    if (this.nextStage) return
    this.nextStage = drawOtherStage(Object.values(db.get_manicure_stage_db_map() ?? {}), this.stageData)
    if (!this.nextStage) return
    const files = new ResLoader('PanelManicurePreview')
    addStageRes(files, this.nextStage)
    this.bLoading = true
    mgrAlert.openWait(files, () => {
      this.bLoading = false
      if (this.callable) this.showCustomer()
    })
  }

  private onAdvertSeen(): void {
    this.count(StageEvent.CHANGED)
    if (this.nextStage) mgrRole.manicureStage = this.stageData = this.nextStage
    this.nextStage = undefined
    // Work that has begun meanwhile goes on; the new customer comes after it.
    if (this.bStarted) return
    this.controls.showButtons(false)
    this.clearCustomer()
    this.showCustomer()
  }

  // ---- the work

  on_click_buttonStart(): void {
    if (!this.customer) return
    const context: ManicureContext = { stageData: this.stageData, fOnCancel: () => this.onCancel() }
    this.bStarted = true
    this.controls.enableButtons(false)
    this.nodePreview.visible = false
    this.controls.moveOut()
    this.customer.play(this.readyAct!, () => {
      this.count(StageEvent.STARTED)
      // No panel hides this one by its style, and the room would be drawn for nothing.
      mgrAlert.openPanelLoading('PanelManicure', context, (ok) => (ok ? this.hide() : this.onCancel()))
    })
  }

  private onCancel(): void {
    if (!this.callable) return
    this.bStarted = false
    this.show()
    this.clearCustomer()
    this.showCustomer()
    this.controls.moveIn(() => this.controls.enableButtons(true))
    this.nodePreview.visible = true
  }

  private onFinish(): void {
    this.bStarted = true
    this.show()
    this.controls.showButtons(false)
    this.buttonClose.owner.visible = this.nodePreview.visible = false
    this.nodeTips.visible = true
    this.clearCustomer()
    if (!this.room.root || this.avatar) return
    this.room.moveToManicure()
    this.avatar = new RoleAvatar()
    this.room.root.add(this.avatar)
    this.avatar.playAnimation(AnimName.MAIN_MEIJIA_SHOW1, true)
  }

  // ---- end

  on_click_buttonOk(): void {
    mgrStatistics.statisCommonEvent(STATISTIC.done)
    this.buttonOk.interactable = false
    this.close()
  }

  on_click_buttonClose(): void {
    mgrSdk.stopRecordVideo()
    this.count(StageEvent.LEFT)
    this.close()
  }

  override dispose(): void {
    if (this.wish) mgrStatistics.statisOnStageEnd(STATISTIC.visit)
    this.customer?.dispose()
    this.avatar?.destroy()
    this.wish?.dispose()
    this.room.dispose()
    super.dispose()
  }
}

function addStageRes(loader: ResLoader, stage: ManicureStageRow | undefined): void {
  const guest = stage && db.get_cp_npc(stage.npcId)
  if (guest) Guest.addRes(loader, guest, Object.values(customerActs(guest)))
  addHandRes(loader, stage)
}
