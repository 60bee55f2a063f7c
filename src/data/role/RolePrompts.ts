import { getNativeShell } from '../../engine/host/nativeShell'
import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MathUtil } from '../../core/util/MathUtil'
import { Timer } from '../../core/Timer'
import { Tools } from '../../core/util/Tools'
import { mgrSdk } from '../../sdk/mgrSdk'
import { db } from '../config/db'
import { RoleRewards } from './RoleRewards'
import { screens } from '../screens'
import { mgrI18n } from '../../core/texts/mgrI18n'

const REVIEW_KEY = 'KEY_PREVIEW_DATA'
const FOLLOW_KEY = 'showPanelFollow'
const SUBSCRIBE_SHOWN_KEY = 'SUBSCRIBE_LAST_SHOW_TIME'
const NOT_FOLLOWING = 2

/** Panels that promote an activity, by their number in the remote configuration. */
const PROMOTIONS = [
  'PanelActiveClass',
  'PanelActiveTest',
  'PanelActiveDance',
  'PanelActiveCp',
  'PanelActiveCpTestPreview',
  'PanelActiveDanceNew',
] as const

interface ReviewData {
  /** Until the player has agreed. */
  enabled: boolean
  /** Not shown yet today. */
  today: boolean
}

/** Panels that the main screen shows now and then without being asked. */
export class RolePrompts extends RoleRewards {
  private static promotionTimes = new Map<number, number>()

  protected static resetPrompts(): void {
    const review = FileRecord.getData<ReviewData>(REVIEW_KEY)
    FileRecord.setData(REVIEW_KEY, { enabled: review?.enabled ?? true, today: true })
    FileRecord.setData('notice_opened', false)
    FileRecord.setData('findme_opened', false)
    FileRecord.setData('RANK_TIP_SHOW_LAST_TIME', 0)
  }

  static isSupportSubscribe(): boolean {
    return false
  }
  static tryOpenPanelRankVideoTips(): boolean {
    return false
  }

  /** True when the offer may show again, which then counts as shown. */
  static isSubScrbeCd(): boolean {
    const last = FileRecord.getData<number>(SUBSCRIBE_SHOWN_KEY) ?? 0
    if (Timer.time <= last + db.cop.subscribe_cd) return false
    FileRecord.setData(SUBSCRIBE_SHOWN_KEY, Timer.time)
    return true
  }

  /** Once a day, to players who do not follow the channel's account yet. */
  static tryShowPanelFollow(): void {
    const { isSupportFollowOfficialAccount, b_open_follow } = db.cop
    if (!isSupportFollowOfficialAccount || b_open_follow !== 1 || mgrSdk.followState !== NOT_FOLLOWING) return
    if (Tools.isOneDay(FileRecord.getData<number>(FOLLOW_KEY) ?? 0, Timer.time)) return
    mgrSdk.getFollowOfficialAccountState()
    FileRecord.setData(FOLLOW_KEY, Timer.time)
    screens.openPanelLoading('PanelFollow')
  }

  static tryOpenAdvertisingTips(): boolean {
    const { alert_hud_prompt_list_v2, alert_hud_prompt_cds_v2, alert_hud_prompt_ratios_v2 } = db.cop
    if (GameGlobal.isGuiding || !alert_hud_prompt_list_v2?.length) return false
    for (const entry of alert_hud_prompt_list_v2) {
      const panel = PROMOTIONS[entry]
      if (!panel) continue
      const wait = alert_hud_prompt_cds_v2[entry] ?? 0
      const ratio = alert_hud_prompt_ratios_v2[entry] ?? 0
      Logger.log('宣传图数据', panel, wait, ratio)
      const last = this.promotionTimes.get(entry) ?? 0
      if (last + wait >= Timer.time || !MathUtil.randomEnable(ratio)) continue
      Logger.log('弹出宣传图数据', panel)
      this.promotionTimes.set(entry, Timer.time)
      screens.openPanelLoading(panel)
      return true
    }
    Logger.log('没有宣传图可以弹出')
    return false
  }

  /** Asks for a review in the store, once a day until the player has agreed. */
  static tryOpenReview(): boolean {
    const review = FileRecord.getData<ReviewData>(REVIEW_KEY)
    if (getNativeShell()?.os !== 'ios' || !db.cop.pop_review_ratio || !review?.enabled || !review.today) return false
    FileRecord.setData(REVIEW_KEY, { enabled: true, today: false })
    screens.alertDialog({
      desc: mgrI18n.getText('prompts.5'),
      title: mgrI18n.getText('prompts.6'),
      confirmText: mgrI18n.getText('prompts.7'),
      cancelText: mgrI18n.getText('prompts.8'),
      confirm: () => {
        FileRecord.setData(REVIEW_KEY, { enabled: false, today: false })
        mgrSdk.openReview()
      },
      cancel: GameGlobal.EMPTY_FUN,
    })
    return true
  }
}
