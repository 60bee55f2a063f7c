import { GameGlobal } from '../core/GameGlobal'
import { Timer } from '../core/Timer'

/** A share whose result never comes counts as done when the player was away for longer than this many seconds. */
const SECONDS_AWAY = 4

/** The share that is under way. */
export class ShareWatch {
  private lastShareData: { userData: unknown; time: number } | undefined

  /** Gives the text that travels with the request. */
  begin(userData: unknown): string {
    this.lastShareData = { userData, time: Timer.time }
    return JSON.stringify(this.lastShareData)
  }

  tryGetShareAward(force: boolean): boolean {
    const share = this.lastShareData
    if (!share || (!force && Timer.time - share.time <= SECONDS_AWAY)) return false
    this.lastShareData = undefined
    GameGlobal.sendMsg('SDK_SHARE_SUC', share.userData)
    return true
  }

  fail(): void {
    const share = this.lastShareData
    if (!share) return
    this.lastShareData = undefined
    GameGlobal.sendMsg('SDK_SHARE_FAIL', share.userData)
  }
}
