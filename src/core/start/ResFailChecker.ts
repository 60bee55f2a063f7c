import { timer } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { mgrNative } from '../../sdk/mgrNative'
import { mgrPanel } from '../../ui/panels/mgrPanel'

/** A file that failed so often is not coming without help. */
const MANY_FAILURES = 10

/** Lets the loader try again for a long time, and asks the player to look at the network when the game's files fail. */
export class ResFailChecker {
  private showTipDeltaTime: number
  private bTipShowing = false

  constructor(seconds = 2) {
    this.showTipDeltaTime = seconds
    loader.retryCount = 1000000
    loader.retryDelay = 50
    if (mgrNative.isHtml5Platform()) this.startChecking()
  }

  private startChecking(): void {
    timer.loop(this.showTipDeltaTime * 1000, this, this.check)
  }

  private check(): void {
    if (this.bTipShowing) return
    for (const [url, count] of loader.failures) {
      if (count > MANY_FAILURES && !url.startsWith('http')) return this.showTip()
    }
  }

  private showTip(): void {
    this.bTipShowing = true
    const clickCallback = () => {
      this.bTipShowing = false
      // The next look comes a full period after the answer.
      this.startChecking()
    }
    mgrPanel.openPanel('PanelReconnectDialog', { clickCallback })
  }
}
