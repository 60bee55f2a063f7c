import { frame } from '../engine/frame'
import { watchRejections } from '../engine/host/page'
import { CrashReporter } from '../core/CrashReporter'
import { Logger } from '../core/Logger'

/** Whatever throws, in a touch, a frame, a timer, a load or a promise, ends in a crash report. */
export function hearFaults(): void {
  // It listens to the page's own errors from its first moment.
  CrashReporter.getInstance()
  frame.onError = (error) => Logger.catchError('frame', error)
  watchRejections((reason) => Logger.catchError('promise', reason))
}
