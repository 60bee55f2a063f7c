import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { ColorEggId, ColorEggStep } from '../../data/activities/ColorEgg'
import { db } from '../../data/config/db'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrRole } from '../../data/role/mgrRole'
import type { RoleTestRow } from '../../data/tables/partnerTest'
import { placeClue } from '../../room/hud/placeClue'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { VideoOrDiamonds } from '../../ui/alerts/VideoOrDiamonds'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { Panel3D } from '../../ui/panels/Panel3D'
import { CatMoment, PanelCatDialog } from '../dialogs/PanelCatDialog'
import { fadingRows } from '../fadingRows'
import { MedicineBottleItem } from './MedicineBottleItem'
import { mgrRoleTest, PICKS } from './mgrRoleTest'
import { PanelRoleTestOver } from './PanelRoleTestOver'
import { Potions } from './Potions'

const RESULT_ADVERT = 'role_test'
const ANSWER_ADVERT = 'role_test_answer'
/** The doll who has a password, and the tests after which it is offered. */
const SECRET = { role: 'r27', tests: 3 }
/** Contracts that only the test unlocks. */
const HIDDEN = [7, 8]
const STAGE = 13004

/** The destiny test: six colours from five bottles tell which doll suits the player. */
export class PanelRoleTest extends withScene(Panel3D, 'res/ui/PanelRoleTest.json', {
  cc_bottles: 'Sprite',
  cc_slots: 'Sprite',
  cc_vessel: 'Sprite',
  cc_barPicks: 'UIBarMask',
  cc_needFill: 'Label',
  cc_buttonOk: 'UIButton',
  cc_buttonAdv: 'UIButton',
  cc_boxNo: 'Sprite',
  cc_barCount: 'UIBarMask',
  cc_labelCount: 'Label',
  cc_boxAdv: 'Sprite',
  cc_buttonAnswer: 'UIButton',
  cc_boxYes: 'Sprite',
  cc_listAnswer: 'ReuseScrollList',
  cc_buttonColorEgg: 'UIButton',
  cc_buttonPreDestination: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  protected override adverts = new InstOrBanner('enter_role_test')
  private potions: Potions | undefined
  private payment = new VideoOrDiamonds<{ roleTestData: RoleTestRow }>({
    advName: RESULT_ADVERT,
    costEvent: 2555,
    onPaid: (_, { roleTestData }) => this.succeed(roleTestData),
  })

  override addPreloadRes(loader: ResLoader): void {
    Potions.addPreloadRes(loader)
  }

  override buildUi(): void {
    this.potions = new Potions(this, { bottles: this.bottles.children, slots: this.slots.children }, () =>
      this.onPicked(),
    )
    this.barPicks.progress = 0
    this.showButtons()
    this.showAnswer()
    placeClue(this.buttonColorEgg, ColorEggId.MIAN_JU, ColorEggStep.THIRD)
    this.registerMsg({ ADV_SHOW_SUC: ({ advName }) => advName === ANSWER_ADVERT && this.onAnswerAdvert() })
    mgrStatistics.statisCommonEvent(9301)
    mgrStatistics.statisOnStageStart(STAGE)
  }

  // ---- the test

  private onPicked(): void {
    const count = this.potions!.picks.length
    this.barPicks.progressTo(count / PICKS)
    UIHelper.playBigSmallOnce(this.vessel, 1, 1.08)
    this.showButtons()
    if (count < PICKS) return
    const sparks = this.getEffect('117')
    sparks.align(this.vessel, this.cameraEffect!)
    sparks.play()
    mgrStatistics.statisCommonEvent(9302)
    mgrAdv.statisVideoShow(RESULT_ADVERT)
  }

  private showButtons(): void {
    const isFull = this.potions!.picks.length === PICKS
    const onSale = isFull && !this.payment.isPaid
    this.needFill.visible = !isFull
    this.buttonOk.owner.visible = onSale && VideoOrDiamonds.offersDiamonds
    this.buttonAdv.owner.visible = onSale && !VideoOrDiamonds.offersDiamonds
  }

  /** Nothing is paid for colours that lead to nobody. */
  private buyResult(way: 'pay' | 'watch'): void {
    const roleTestData = mgrRoleTest.finishTest(this.potions!.picks)
    if (roleTestData) this.payment[way]({ roleTestData })
    else mgrAlert.alertText(mgrI18n.getText('panelRoleTest.11'))
  }

  on_click_buttonOk(): void {
    mgrAlert.openPanelLoading('PanelAdvCostDialog', {
      desc: mgrI18n.getText('panelRoleTest.8'),
      costText: mgrI18n.getText('panelRoleTest.9'),
      advText: mgrI18n.getText('panelRoleTest.10'),
      fOnClickCost: () => this.buyResult('pay'),
      fOnClickAdv: () => this.buyResult('watch'),
    })
  }
  on_click_buttonAdv(): void {
    this.buyResult('watch')
  }

  private succeed(roleTestData: RoleTestRow): void {
    const { contractIdx } = roleTestData
    if (HIDDEN.includes(contractIdx)) mgrRole.contractUnlock(contractIdx)
    mgrRoleTest.markRoleTested(db.get_role_contract_db(contractIdx)!.roleId)
    mgrRoleTest.addRecordTestCount(SECRET.role)
    DataManagerHub.mGoal.commit(GameGoalAction.ROLE_TEST, 1)
    this.showButtons()
    PanelRoleTestOver.openPanel(() => this.close(), { roleTestData })
    PanelCatDialog.tryOpenPanel(CatMoment.DESTINY)
  }

  // ---- the password

  private showAnswer(): void {
    const count = mgrRoleTest.getRecordTestCount(SECRET.role)
    const isKnown = mgrRoleTest.getRecordTestAd(SECRET.role)
    this.boxYes.visible = isKnown
    this.boxAdv.visible = !isKnown && count >= SECRET.tests
    this.boxNo.visible = !isKnown && count < SECRET.tests
    this.barCount.progress = count / SECRET.tests
    this.labelCount.text = `${count} / ${SECRET.tests}`
    if (this.boxAdv.visible) mgrAdv.statisVideoShow(ANSWER_ADVERT)
    if (!isKnown) return
    const answer = db.get_role_test_answer(SECRET.role)?.answer ?? []
    fadingRows(
      this.listAnswer,
      () => new MedicineBottleItem(),
      (item, index) => item.refreshItem(answer[index]!),
    )
    this.listAnswer.updateList(answer.length)
  }

  on_click_buttonAnswer(): void {
    mgrAdv.statisVideoClick(ANSWER_ADVERT)
    mgrAdv.dispatchAdv(ANSWER_ADVERT, {}, true)
  }

  private onAnswerAdvert(): void {
    mgrRoleTest.addRecordAdTest(SECRET.role)
    this.showAnswer()
  }

  // ---- leaving

  on_click_buttonPreDestination(): void {
    mgrAlert.openPanelLoading('PanelRolePreDestination')
  }

  on_click_buttonClose(): void {
    mgrRole.tryEnterMain(() => this.close())
  }

  override dispose(): void {
    this.payment.dispose()
    this.potions?.dispose()
    this.listAnswer?.clearAllItems()
    if (this.potions) mgrStatistics.statisOnStageEnd(STAGE)
    super.dispose()
  }
}
