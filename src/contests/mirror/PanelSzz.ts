import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Timer } from '../../core/Timer'
import { Tools } from '../../core/util/Tools'
import { ColorEggId, ColorEggStep } from '../../data/activities/ColorEgg'
import { cop } from '../../data/config/cop'
import { game_cnf } from '../../data/config/game_cnf'
import { RoomType } from '../../data/ids/RoomType'
import { mgrPart } from '../../data/outfits/mgrPart'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { mgrGuide } from '../../meta/guide/mgrGuide'
import { placeClue } from '../../room/hud/placeClue'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UITip } from '../../ui/alerts/UITip'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { WayHome } from '../../ui/panels/WayHome'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { MagicMirror } from './MagicMirror'
import { mgrSzz, type Contestant } from './mgrSzz'
import { InstOrBanner } from '../../sdk/InstOrBanner'

const VOTES = '1014'
const ADVERT = 'free_like'
const STAGE = 7503
/** Seconds from a vote to its hearts, and to the next contestant. */
const HEARTS = 0.4
const REACTION = 1.5

const { tween, OPTION } = TweenUtil

/** The magic mirror: she votes on one contestant after another, and each vote brings the wheel of prizes nearer. */
export class PanelSzz extends withScene(Panel3D, 'res/ui/PanelSzz.json', {
  cc_bg: 'Sprite',
  cc_topLeftNode: 'Sprite',
  cc_bottomNode: 'Sprite',
  cc_textTips: 'Label',
  cc_roleName: 'Label',
  cc_nodeBtn: 'Sprite',
  cc_buttonYes1: 'UIButton',
  cc_buttonYes2: 'UIButton',
  cc_buttonYes3: 'UIButton',
  cc_adv1: 'Sprite',
  cc_adv2: 'Sprite',
  cc_adv3: 'Sprite',
  cc_likeCount: 'Label',
  cc_likeTime: 'Label',
  cc_barMaskLike: 'UIBarMask',
  cc_likeValue: 'Label',
  cc_buttonRank: 'UIButton',
  cc_buttonJoin: 'UIButton',
  cc_buttonSzzAward: 'UIButton',
  cc_buttonColorEggZolvenna: 'UIButton',
  cc_buttonClose: 'UIButton',
}) {
  protected override adverts = new InstOrBanner('enter_szz')
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  lastSzz: Contestant | undefined
  /** A reaction or a change of contestant runs. */
  isAnimating = false
  private mirror: MagicMirror | undefined
  private wayHome: WayHome | undefined
  private awardTip: UITip | undefined
  private showFreeLike = false
  private rocks = false

  override addPreloadRes(loader: ResLoader): void {
    MagicMirror.addPreloadRes(loader)
    loader.addCall((next) => {
      mgrSzz.setLoadedParts(mgrPart.partsWear)
      mgrSzz.loadFirstParts(() => {
        this.lastSzz ??= mgrSzz.getNextSzz()
        MagicMirror.expect(this.lastSzz, next)
      })
    })
  }

  override buildUi(): void {
    this.wayHome = new WayHome()
    this.textTips.text = mgrI18n.getText('panelSzz.2')
    mgrGuide.dispatchGuide('ENTER_SZZ')
    mgrStatistics.statisOnStageStart(STAGE)
    const first = this.lastSzz!
    this.mirror = new MagicMirror(this, first)
    this.roleName.text = first.name
    this.awardTip = new UITip(this.buttonSzzAward.owner, () => (mgrSzz.canLottery() ? 0 : -1))
    this.refreshLikeCount()
    this.refreshLottery()
    if (cop.b_adv_full_screen) UIHelper.addClickEvent(this.bg!, () => this.onBackground(), '')
    this.registerMsg({
      LOTTERY_SUC: () => this.refreshLottery(),
      ADV_SHOW_SUC: ({ advName, params }) => advName === ADVERT && this.onFreeVote(Number(params)),
    })
    this.schedule(1, this.refreshLikeCount)
    placeClue(this.buttonColorEggZolvenna, ColorEggId.ZOLVENNA, ColorEggStep.FIRST)
    this.comeIn()
    this.scheduleOnce(1, () => {
      mgrGuide.registerGuideNode('PanelSzz.buttonYes', this.buttonYes2.owner, true)
      mgrGuide.registerGuideNode('PanelSzz.buttonAward', this.buttonSzzAward.owner, true)
    })
  }

  private comeIn(): void {
    this.topLeftNode.x = -150
    this.bottomNode.y = 380
    tween(this.topLeftNode).delay(0.5).to(0.4, { x: 0 }, OPTION.SINE_IN).start()
    tween(this.bottomNode).delay(0.5).to(0.4, { y: 0 }, OPTION.SINE_IN).start()
  }

  private get voteButtons() {
    return [this.buttonYes1, this.buttonYes2, this.buttonYes3]
  }

  refreshLikeCount(): void {
    const { mItem, mAutoIncreaseItem: refill } = DataManagerHub
    const [votes, most] = [mItem.getItemCount(VOTES), refill.getMaxCount(VOTES)]
    this.likeCount.text = `${mgrI18n.getText('panelSzz.1')}   ${votes}/${most}`
    this.likeTime.text = votes >= most ? '' : Tools.formatTime(refill.getNextTime(VOTES) - Timer.time)
    // The time has a place of its own, which the words share while there is none.
    const start = this.likeTime.x - this.likeTime.width / 2 - this.likeCount.width / 2
    this.likeCount.x = votes >= most ? start + this.likeTime.width / 2 : start
    const forFilm = !votes && mgrAdv.getActive(ADVERT)
    this.nodeBtn.visible = votes > 0 || forFilm
    this.adv1.visible = this.adv2.visible = this.adv3.visible = forFilm && !mgrSzz.canLottery()
    if (forFilm && !this.showFreeLike) mgrAdv.statisVideoShow(ADVERT)
    this.showFreeLike ||= forFilm
  }

  refreshLottery(animated = false): void {
    const [likes, needed] = [mgrSzz.likeCount, game_cnf.like_lottery_count]
    const prize = this.buttonSzzAward.owner
    this.awardTip!.updateTip()
    if (mgrSzz.canLottery() !== this.rocks) {
      this.rocks = !this.rocks
      TweenUtil.clearTween(prize)
      prize.rotation = 0
      if (this.rocks) UIHelper.playRotCycle(prize)
    }
    if (animated) this.barMaskLike.progressTo(likes / needed)
    else this.barMaskLike.progress = likes / needed
    this.likeValue.text = `${likes}/${needed}`
  }

  // ---- voting

  clickLike(vote: number): void {
    if (this.isAnimating || !this.mirror!.isReady) return
    // A full bar takes no more: the vote would be lost, or a film watched for nothing.
    if (mgrSzz.canLottery()) return this.on_click_buttonSzzAward()
    mgrStatistics.statisCommonEvent(3012)
    if (!DataManagerHub.mItem.subItem(VOTES, 1)) return this.watch(vote)
    mgrSzz.addLike()
    this.refreshLikeCount()
    this.playLike(vote)
    const { bar, progressPosition } = this.barMaskLike
    const from = UIHelper.getSelfGlobalPos(this.voteButtons[vote - 1]!.owner)
    const to = bar.localToGlobal({ x: progressPosition, y: bar.height / 2 })
    for (const seconds of [1, 1.05, 1.1]) {
      UIHelper.playBezierTo(
        'res/icon/star.png',
        from,
        to,
        seconds,
        1,
        () => this.isDisposed || this.refreshLottery(true),
      )
    }
  }

  /** The vote travels with the film; 0 is none. */
  private watch(vote: number): void {
    mgrAdv.statisVideoClick(ADVERT)
    mgrAdv.dispatchAdv(ADVERT, vote)
  }

  private onBackground(): void {
    if (mgrAdv.getActive(ADVERT) && !this.isAnimating && !DataManagerHub.mItem.getItemCount(VOTES)) this.watch(0)
  }

  private onFreeVote(vote: number): void {
    DataManagerHub.mItem.addItem(VOTES, 1)
    if (vote > 0) this.clickLike(vote)
    else this.refreshLikeCount()
  }

  private playLike(vote: number): void {
    const next = mgrSzz.getNextSzz(this.lastSzz!.parts)
    MagicMirror.expect(next)
    this.setAnimating(true)
    this.mirror!.react(vote)
    this.scheduleOnce(HEARTS, () => {
      mgrAlert.playParticleEffect('130', { x: GameGlobal.centerX, y: GameGlobal.centerY + 50 }, 1, 0.5)
    })
    this.scheduleOnce(REACTION, () => {
      this.lastSzz = next
      this.mirror!.changeTo(next, () => {
        mgrSzz.randomLoad()
        this.roleName.text = next.name
        this.setAnimating(false)
      })
    })
  }

  private setAnimating(on: boolean): void {
    this.isAnimating = on
    for (const button of this.voteButtons) button.interactable = !on
    tween(this.nodeBtn, true)
      .to(0.2, { alpha: on ? 0.5 : 1 })
      .start()
  }

  on_click_buttonYes1(): void {
    this.clickLike(1)
  }
  on_click_buttonYes2(): void {
    this.clickLike(2)
  }
  on_click_buttonYes3(): void {
    this.clickLike(3)
  }

  // ---- doors

  on_click_buttonRank(): void {
    mgrAlert.openPanelLoading('PanelRank')
    mgrStatistics.statisCommonEvent(7025)
  }

  on_click_buttonJoin(): void {
    mgrStatistics.statisCommonEventOnce(7021)
    mgrPart.openPanelRoom(RoomType.SZZ, mgrSzz.getMyParts() ?? undefined, () => GameGlobal.sendMsg('JOIN_SZZ'))
  }

  on_click_buttonSzzAward(): void {
    // The press has ended its rocking.
    this.rocks = false
    this.buttonSzzAward.owner.rotation = 0
    this.scheduleOnce(1, this.refreshLottery)
    mgrStatistics.statisCommonEvent(3013)
    mgrAlert.openPanelLoading('PanelLottery')
  }

  on_click_buttonClose(): void {
    this.wayHome!.leave(this)
  }

  override dispose(): void {
    this.awardTip?.dispose()
    this.mirror?.dispose()
    mgrGuide.unregisterGuideNode('PanelSzz.buttonYes')
    mgrGuide.unregisterGuideNode('PanelSzz.buttonAward')
    mgrStatistics.statisOnStageEnd(STAGE)
    super.dispose()
    this.wayHome?.take()
  }
}
