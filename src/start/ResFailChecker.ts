import { timer } from '../engine/frame'
import { isRemote, loader } from '../engine/loader/Loader'
import { VERSIONS_META } from '../engine/loader/versions'
import { mgrNative } from '../sdk/mgrNative'
import { mgrPanel } from '../ui/panels/mgrPanel'
import { tell } from './notices'
import { getMeta, getReloadReason, reloadPage, showNotice } from '../engine/host/page'

/** A file that failed so often is not coming without help. */
const MANY_FAILURES = 10

/** Without a sound the game goes on. */
const isNeeded = (url: string) => !isRemote(url) && !url.startsWith('res/audio/')

/** A file of the game has failed more often than that since it last came. */
export const isLineDown = (failures = MANY_FAILURES): boolean =>
  [...loader.failures].some(([url, count]) => count > failures && isNeeded(url))

/** Lets the loader try again for a long time, and asks the player to look at the network when the game's files fail. */
export class ResFailChecker {
  private showTipDeltaTime: number
  private bTipShowing = false

  /** From the first file on; until the dialog can be shown, the page says what the game waits for. */
  static watchStart(): void {
    loader.retryCount = 1000000
    loader.retryDelay = 50
    let isTold = false
    timer.loop(1000, ResFailChecker, () => {
      if (isTold === isLineDown()) return
      isTold = !isTold
      if (isTold) tell('noLine')
      else showNotice()
    })
  }

  constructor(seconds = 2) {
    this.showTipDeltaTime = seconds
    timer.clearAll(ResFailChecker)
    showNotice()
    if (mgrNative.isHtml5Platform()) this.startChecking()
  }

  private startChecking(): void {
    timer.loop(this.showTipDeltaTime * 1000, this, this.check)
  }

  private check(): void {
    if (this.bTipShowing) return
    // A new start brings the host's present version. When it has brought the same again, a file is missing for good.
    const version = `version ${getMeta(VERSIONS_META)} is gone`
    if (loader.isOutdated && getReloadReason() !== version) this.showTip(() => reloadPage(version))
    else if (isLineDown()) this.showTip()
  }

  private showTip(then?: () => void): void {
    this.bTipShowing = true
    const clickCallback = () => {
      this.bTipShowing = false
      // The next look comes a full period after the answer.
      this.startChecking()
      // She expects a new try now; and if the line comes back before that look, it must not find files still resting.
      loader.retryNow()
      timer.once(this.showTipDeltaTime * 750, loader, loader.retryNow)
      then?.()
    }
    mgrPanel.openPanel('PanelReconnectDialog', { clickCallback })
  }
}
