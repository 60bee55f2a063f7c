import { ResType } from '../../engine/loader/ResType'
import { AnimName } from '../../avatar/models/AnimName'
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrRole } from '../../data/role/mgrRole'
import { SoundId } from '../../data/ids/SoundId'
import { CatMoment, PanelCatDialog } from '../../meta/dialogs/PanelCatDialog'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { VideoOrDiamonds } from '../../ui/alerts/VideoOrDiamonds'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { CpTestControls } from './CpTestControls'
import { mgrNpc } from './mgrNpc'
import { coupleReveal, drawCouple, drawPartner, TestMode, type Reveal } from './partnerRules'
import { PartnerStage } from './PartnerStage'
import { Panel3D } from '../../ui/panels/Panel3D'
import { withScene } from '../../ui/views/withScene'

const ADVERT = 'cp_test_show'
const PICKS = 3
const EFFECT = { petals: '192', flask: '173', drop: '104', brimming: '172', burst: '160' }
const STATISTIC = {
  visit: 13005,
  pick: 2302,
  firstCouplePick: 2542,
  animation: 2303,
  summon: 2304,
  partnerDiamonds: 2557,
  coupleDiamonds: 2558,
}
/** Seconds from the start of the reveal. */
const RECORDING_ENDS = 6
const REVEAL_ENDS = 8
const SHARE_PLACE = 10

/** The partner test: three things go into a flask, which summons a partner for the doll, or a couple. */
export class PanelCpTest extends withScene(Panel3D, 'res/ui/PanelCpTest.json', {
  cc_nodeBar: 'Sprite',
  cc_barMask: 'UIBarMask',
  cc_nodeSelectBox: 'Sprite',
  cc_labelTips: 'Label',
  cc_nodeItem0: 'Sprite',
  cc_nodeItem1: 'Sprite',
  cc_nodeItem2: 'Sprite',
  cc_buttonCost: 'UIButton',
  cc_buttonOk: 'UIButton',
  cc_labelDebugInputNpcId: 'TextInput',
  cc_labelDebugInputAnimIdx: 'TextInput',
  cc_buttonDebugCp: 'UIButton',
  cc_topLeftNode: 'Sprite',
  cc_buttonClose: 'UIButton',
}) {
  readonly controls = new CpTestControls(this)
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  declare context: { index: TestMode } | undefined
  readonly itemIdArr: number[] = []
  stage: PartnerStage | undefined
  /** Drawn once, at the first tap on a way to pay. */
  resultData: Reveal | undefined
  bShowed = false
  protected override adverts = new InstOrBanner('enter_cp_test', 'banner_cp_test')
  private payment = new VideoOrDiamonds({
    advName: ADVERT,
    costEvent: this.isRandom ? STATISTIC.partnerDiamonds : STATISTIC.coupleDiamonds,
    onPaid: (by) => this.onPaid(by),
  })
  /** A picked thing is in the air. */
  private bAction = false
  private bLoaded = false
  private bShowSuc = false
  /** The first seconds of the reveal, which cannot be left. */
  private bRevealing = false

  private get isRandom(): boolean {
    return this.context?.index === TestMode.RANDOM
  }

  override addPreloadRes(loader: ResLoader): void {
    PartnerStage.addPreloadRes(loader)
    for (const id of Object.values(EFFECT)) loader.addModel(db.get_effect_db(id)?.res)
  }

  override buildUi(): void {
    const stage = (this.stage = new PartnerStage(this))
    const glow = this.addEffect(EFFECT.flask)
    glow.followTarget(this.nodeBar, this.cameraEffect, 0, 30)
    glow.play()
    this.controls.hideWidgets()
    this.controls.wireItems((item) => this.pick(item))
    this.scheduleOnce(1, () => this.controls.playEntry(() => this.offerThings()))
    mgrGuide.dispatchGuide('ENTER_CP_TEST')
    this.registerMsg({ SYS_KEY_DOWN: ({ keyCode }) => stage.rig.onKey(keyCode) })
    mgrSdk.startRecordVideo()
    mgrStatistics.statisOnStageStart(STATISTIC.visit)
    this.addEffect(EFFECT.petals).play()
  }

  // ---- picking

  private offerThings(): void {
    this.controls.showGroup(0)
    mgrGuide.registerGuideNode('PanelCpTest.buttonGuide', this.controls.itemButtons[0]!)
  }

  private pick(item: number): void {
    const made = this.itemIdArr.length
    if (this.bAction || made >= PICKS) return
    if (this.context?.index === TestMode.FIXED) mgrStatistics.statisCommonEvent(STATISTIC.firstCouplePick + made)
    mgrStatistics.statisCommonEvent(STATISTIC.pick, item)
    mgrGuide.sendMsgKey('CP_CLICK_ITEM')
    this.bAction = true
    this.controls.dismissGroup(made)
    this.stage!.react(AnimName.MAIN_HUDONG3)
    const icon = db.get_cp_items(item)?.iconUrl
    if (icon) mgrAlert.openResWait(icon, ResType.IMAGE, () => this.callable && this.flyToFlask(item, icon))
    else this.recordPick(item)
  }

  private flyToFlask(item: number, icon: string): void {
    const from = UIHelper.getSelfGlobalPos(this.controls.itemButtons[item]!)
    const to = UIHelper.getSelfGlobalPos(this.nodeBar)
    UIHelper.playImageScaleAndJump(icon, from, to, undefined, () => {
      if (!this.callable) return
      mgrAlert.playParticleEffect(EFFECT.drop, to, 1, 0.5)
      mgrSound.playSound(SoundId.STEP_DONE)
      this.recordPick(item)
    })
  }

  private recordPick(item: number): void {
    const made = this.itemIdArr.push(item)
    this.barMask.progressTo(made / PICKS)
    this.controls.showGroup(made)
    this.bAction = false
    if (made < PICKS) return
    this.adverts.onFocus(false)
    mgrGuide.sendMsgKey('CP_SHOW_ANIM_BTN')
    this.controls.showPayment()
    mgrAdv.statisVideoShow(ADVERT)
  }

  // ---- paying

  on_click_buttonOk(): void {
    this.summon()
    this.controls.wiggleVideoButton()
    this.payment.watch()
  }
  on_click_buttonCost(): void {
    this.payment.pay()
  }

  private summon(): void {
    mgrStatistics.statisCommonEvent(STATISTIC.animation, 0)
    mgrStatistics.statisCommonEvent(STATISTIC.summon)
    mgrGuide.sendMsgKey('CP_CLICK_ANIM')
    this.stage!.react(AnimName.MAIN_HUDONG2)
    if (this.resultData) return
    this.startLoad(this.isRandom ? drawPartner(this.itemIdArr, mgrRole.contractIndex) : drawCouple(this.itemIdArr))
  }

  private startLoad(result: Reveal | undefined): void {
    this.resultData = result
    if (!result) return
    PartnerStage.load(result, () => {
      this.bLoaded = true
      if (this.callable) this.showAnim()
    })
  }

  private onPaid(by: 'video' | 'diamonds'): void {
    if (by === 'diamonds') this.summon()
    this.enterResult()
  }

  /** The test counts in the frame of its payment; all that follows is show. */
  private enterResult(): void {
    const { resultData } = this
    DataManagerHub.mGoal.commit(GameGoalAction.CP_TEST, 1)
    mgrNpc.addTestCount()
    if (resultData?.doll) mgrNpc.unlockNpc(resultData.npcId)
    else if (resultData) mgrNpc.unlockCp(resultData.npcId)
    this.controls.clearForReveal(() => {
      mgrAlert.playParticleEffect(EFFECT.brimming, UIHelper.getSelfGlobalPos(this.nodeBar), 1, 0.5)
      this.scheduleOnce(0.3, this.burst)
    })
  }

  private burst(): void {
    this.stage!.doll.visible = this.nodeBar.visible = false
    this.removeEffect(EFFECT.flask)
    mgrAlert.playParticleEffect(EFFECT.burst, { x: GameGlobal.centerX, y: GameGlobal.centerY }, 1, 0.5)
    mgrSound.playSound(SoundId.WAND)
    this.scheduleOnce(1, () => {
      this.bShowSuc = true
      if (this.resultData) this.showAnim()
      else mgrAlert.alertText(mgrI18n.getText('panelCpTest.8'))
    })
  }

  // ---- the reveal

  /** When both the burst and the loading are over. */
  private showAnim(): void {
    if (!this.bShowSuc || !this.bLoaded || this.bShowed) return
    this.bShowed = this.bRevealing = true
    this.stage!.reveal(this.resultData!)
    mgrSound.playSound(SoundId.HIGH_SCORE)
    this.scheduleOnce(RECORDING_ENDS, () => mgrSdk.stopRecordVideo())
    this.scheduleOnce(REVEAL_ENDS, this.congratulate)
  }

  private congratulate(): void {
    this.bRevealing = false
    if (!mgrSdk.isVideoShareable) {
      mgrAlert.alertDialog(mgrI18n.getText('panelCpTest.4'))
      return
    }
    const [desc, descWithoutShare] = [mgrI18n.getText('panelCpTest.6'), mgrI18n.getText('panelCpTest.7')]
    mgrAlert.openPanelLoading('PanelShare', { shareIdx: SHARE_PLACE, desc, descWithoutShare })
  }

  on_click_buttonDebugCp(): void {
    const { labelDebugInputNpcId: couple, labelDebugInputAnimIdx: scene } = this
    const result = coupleReveal(couple.text, Number(scene.text))
    if (!result) return
    couple.visible = scene.visible = this.buttonDebugCp.owner.visible = false
    this.startLoad(result)
    this.enterResult()
  }

  on_click_buttonClose(): void {
    if (this.bRevealing) mgrAlert.alertText(mgrI18n.getText('panelCpTest.5'))
    else this.close()
  }

  override dispose(): void {
    this.stopProcMsg()
    this.payment.dispose()
    if (this.stage) {
      mgrGuide.unregisterGuideNode('PanelCpTest.buttonGuide')
      GameGlobal.sendMsg('GUIDE_FORCE_CLOSE')
      this.stage.dispose()
      mgrStatistics.statisOnStageEnd(STATISTIC.visit)
    }
    super.dispose()
    // Not before she has seen him: the invitation would cover the reveal.
    if (this.bShowed) PanelCatDialog.tryOpenPanel(CatMoment.PARTNER)
  }
}
