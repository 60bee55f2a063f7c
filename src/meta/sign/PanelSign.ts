/*
 * Runs the daily sign-in screen: the opening animation, the five presents, and the buttons that
 * take them. The state of the day lives in mgrSign; refresh reads it anew, gives each cell its
 * look and places the buttons as signButtons decides. It runs after an award, when a cell's wait
 * ends (SIGN_REFRESH_ITEM) and when the countdown is through. Only the first refresh, from
 * buildUi, counts as the first showing, on which the delayed mode depends.
 */
import type { ResLoader } from '../../core/loading/ResLoader'
import { format } from '../../core/texts/format'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Timer } from '../../core/Timer'
import { mgrSign } from '../../data/activities/mgrSign'
import { cop } from '../../data/config/cop'
import { db } from '../../data/config/db'
import { mgrRole } from '../../data/role/mgrRole'
import type { Node } from '../../engine/2d/Node'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { awaitFilm } from '../../sdk/awaitFilm'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { Panel3D } from '../../ui/panels/Panel3D'
import { LAST, SIGN_FILM, signButtons } from './signButtons'
import { SignItem } from './SignItem'

const Effect = { OPENED: '118', LANDED: '145' } as const
/** Seconds from the opening: the presents begin to drop, each after a delay of its own, and the buttons come. */
const DROP = 0.8
/**
 * In the order of the nodes and added to DROP: the fifth present starts first, at 0.8 s, the
 * fourth last, at 1.4 s. A drop takes at most 0.5 s, so all have landed by 1.9 s, before OPENED at
 * 2.0 s.
 */
const DELAYS = [0.4, 0.5, 0.2, 0.6, 0]
const OPENED = DROP + 1.2
/**
 * The first step comes after delay + 1 seconds: 3 stands for three seconds, 2 and 1 for one second
 * each, and the plain button comes after five in all, unless a film holds the count.
 */
const COUNTDOWN = { from: 3, delay: 2 }

const { tween, PROP, OPTION } = TweenUtil

/** Five presents a day hang over the player's doll; each is taken after a wait, or all at once for a film. */
export class PanelSign extends withScene(Panel3D, 'res/ui/PanelSign.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_roleSprite: 'Image',
  cc_bgPnl: 'Sprite',
  cc_lines: 'Sprite',
  cc_items: 'Sprite',
  cc_buttons: 'Sprite',
  cc_spriteGetParent: 'Sprite',
  cc_buttonGrayGet: 'UIButton',
  cc_buttonGet: 'UIButton',
  cc_btnGetText: 'Label',
  cc_buttonAdv: 'UIButton',
  cc_advText: 'Label',
  cc_countDown: 'Label',
  cc_buttonClose: 'UIButton',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override openAndCloseAnimEnabled = true
  protected override adverts = new InstOrBanner('enter_sign', 'banner_sign')
  private cells: SignItem[] = []
  private readonly smode = cop.b_sign_delay_mode !== 0
  private isShowAdv = false
  private secondsLeft = 0

  private get figure(): string | undefined {
    return db.get_role_db(db.get_role_contract_db(mgrRole.contractIndex ?? 0)!.roleId)?.figure
  }

  override addPreloadRes(loader: ResLoader): void {
    loader.addImage(this.figure)
  }

  override buildUi(): void {
    this.roleSprite.skin = this.figure
    // Presents and cells are paired by the order of the child nodes; a present without a cell is
    // passed over.
    this.cells = this.items.children.map((node) => new SignItem(node))
    mgrSign.getDailyItems().forEach(([itemId, count], index) => this.cells[index]?.fill(itemId, count))
    this.refresh(true)
    this.registerMsg({ SIGN_REFRESH_ITEM: () => this.refresh() })
    mgrStatistics.statisCommonEvent(7301)
  }

  // ---- opening

  protected override playOpen(): void {
    const slideIn = (node: Node, from: number, delay: number, option: typeof OPTION.BACK_OUT) => {
      // The target is the x that the scene gives the node, so it has to be read before the next
      // line moves the node away.
      tween(node).delay(delay).to(0.4, { x: node.x }, option).start()
      node.x = from
    }
    this.mask.alpha = 0
    tween(this.mask).to(0.3, PROP.ALPHA1).start()
    slideIn(this.roleSprite, -800, 0.4, OPTION.BACK_OUT)
    slideIn(this.bgPnl, -1050, 0, OPTION.SINE_OUT)
    DELAYS.forEach((delay, index) => this.drop(this.lines.children[index]!, this.items.children[index]!, DROP + delay))
    UIHelper.playScaleOnce(this.buttons, OPENED, 0.3)
    this.scheduleOnce(OPENED, this.onOpenComplete)
  }

  private drop(line: Node, present: Node, delay: number): void {
    // A longer line takes longer: a height of 100 gives 0.35 s, and from 200 on the time stays at
    // 0.5 s.
    const time = Math.min(0.5, 0.2 + (0.3 * line.height) / 200)
    tween(line).delay(delay).to(time, { height: line.height }, OPTION.BACK_OUT).start()
    const swing = tween().to(1.2, { rotation: 5 }, OPTION.SINE_IN_OUT).to(1.2, { rotation: -5 }, OPTION.SINE_IN_OUT)
    tween(present)
      .delay(delay)
      .to(time, { ...PROP.SCALE1, y: present.y }, OPTION.BACK_OUT)
      .call(() => {
        mgrAlert.playParticleEffect(Effect.LANDED, present.localToGlobal({ x: 0, y: 60 }), 0.5, 1)
        tween(present).repeatForever(swing).start()
      })
      .start()
    // Only now are line and present folded up. The tweens above have already taken the full height
    // and the final y as their targets; done earlier, this would leave them nothing to open to.
    line.height = present.y = 0
    present.scale(0)
  }

  override onOpenComplete(): void {
    super.onOpenComplete()
    if (cop.b_adv_full_screen) {
      // With this setting a tap beside the window counts as a tap on the film button, but only
      // while that button shows.
      UIHelper.addClickEvent(this.mask, () => this.buttonAdv.owner.visible && this.on_click_buttonAdv())
    }
    const sparks = this.getEffect(Effect.OPENED)
    sparks.align(this.bg, this.cameraEffect!)
    sparks.play()
  }

  // ---- what can be taken

  private refresh(isFirst = false): void {
    // The number of presents taken is also the index of the next one. With 2 taken, cells 0 and 1
    // are got, cell 2 is claimable or counts down, and cells 3 and 4 are empty. With 5 taken no
    // index matches and all are got.
    const { index: taken, nextTime } = mgrSign.signData
    const isDue = mgrSign.canGetAward()
    this.cells.forEach((cell, index) => {
      if (index !== taken) cell.showAs(index < taken ? 'got' : 'empty')
      else if (isDue) cell.showAs('claimable')
      else cell.showCountdown(nextTime - Timer.time)
    })

    const shown = signButtons({ taken, isDue, hasFilm: mgrAdv.getActive(SIGN_FILM), delayMode: this.smode, isFirst })
    // A button without a place is hidden. The test is for undefined because 0 is a real place, the
    // middle.
    const put = ({ owner }: UIButton, x: number | undefined) =>
      Object.assign(owner, { visible: x !== undefined, x: x ?? 0 })
    put(this.buttonGet, shown.get)
    put(this.buttonGrayGet, shown.wait)
    put(this.buttonAdv, shown.film)
    if (shown.filmText) {
      mgrI18n.trySetI18nText(this.advText, shown.filmText)
      mgrAdv.statisVideoShow(SIGN_FILM)
    }
    const { isTodayFinish } = mgrSign
    this.buttonGet.gray = isTodayFinish
    if (isTodayFinish) mgrI18n.trySetI18nText(this.btnGetText, 'panelSign.2')
    this.spriteGetParent.scale(this.smode || isTodayFinish ? 1 : 0.8)
    UIHelper.removeBreathe(this.buttonGet.owner)
    if (this.smode && isDue) UIHelper.playBreathe(this.buttonGet.owner)

    // A refresh can come while a countdown is pending; without this the old steps would run on
    // beside the new ones or after the film button has gone.
    this.unschedule(this.countStep)
    this.countDown.text = ''
    if (!shown.countsDown) return
    this.secondsLeft = COUNTDOWN.from
    this.showSecondsLeft()
    this.scheduleOnce(COUNTDOWN.delay + 1, this.countStep)
  }

  private showSecondsLeft(): void {
    this.countDown.text = format(mgrI18n.getText('panelSign.5'), this.secondsLeft)!
  }

  /** Holds while a film plays. */
  private countStep(): void {
    // The order matters: while a film plays the number is not lowered, yet the step still
    // schedules the next one, so the count goes on when the film fails.
    if (!this.isShowAdv && --this.secondsLeft <= 0) {
      // This refresh is no longer the first, so in delayed mode signButtons now gives the plain
      // button for a due present.
      this.refresh()
      return
    }
    this.showSecondsLeft()
    this.scheduleOnce(1, this.countStep)
  }

  on_click_buttonGet(): void {
    if (mgrSign.isTodayFinish) mgrAlert.alertDialog(mgrI18n.getText('panelSign.6'))
    else if (!mgrSign.canGetAward()) mgrAlert.alertDialog(mgrI18n.getText('panelSign.7'))
    else {
      mgrSign.getAward(false)
      this.refresh()
    }
  }

  on_click_buttonAdv(): void {
    mgrAdv.statisVideoClick(SIGN_FILM)
    mgrSdk.miniGameTrackEvent('check_in_ad')
    if (!mgrAdv.dispatchAdv(SIGN_FILM)) return mgrAlert.alertText(mgrI18n.getText('panelSign.8'))
    // Set only after the film was accepted; a refused one has returned above and must not stop the
    // countdown.
    this.isShowAdv = true
    awaitFilm(SIGN_FILM, null, { seen: () => this.onAdvert(), failed: () => (this.isShowAdv = false) })
  }

  private onAdvert(): void {
    this.isShowAdv = false
    // The flag is true for the presents at 0 to 3 and false for the fifth, after which there is
    // nothing more to take.
    mgrSign.getAward(mgrSign.signData.index !== LAST)
    // The panel may be closed before the film is over. The award is given even so; only the
    // drawing is left out.
    if (!this.destroyed) this.refresh()
  }

  on_click_buttonClose(): void {
    const { index, nextTime } = mgrSign.signData
    // Logs only those closings at which the wait had already run out, with the index of the
    // present left behind.
    if (nextTime <= Timer.time) mgrStatistics.statisCommonEvent(2508, index)
    this.close()
  }

  override dispose(): void {
    for (const cell of this.cells) cell.dispose()
    super.dispose()
    mgrRole.tryOpenReview()
  }
}
