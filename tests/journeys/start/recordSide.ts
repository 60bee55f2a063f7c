import { BaseOpt } from '../../../src/avatar/models/BaseOpt'
import { steppedClock } from '../../../src/debug/steppedClock'
import { graphics } from '../../../src/engine/2d/graphics'
import { mgrAlert } from '../../../src/ui/alerts/mgrAlert'
import { PanelFilmWait } from '../../../src/ui/loading/PanelFilmWait'

/** How often the last reward has told of its end. */
let ends = 0
export function reward(items: { itemId: string; count: number }[]): void {
  mgrAlert.addAndAlertItems(items, undefined, () => ends++)
}
export const rewardEnds = (): number => ends

/** A film is before the game, or has ended. */
export const watchFilm = (on: boolean): void => PanelFilmWait.hold(on)

/** The phone lies aside for so long. */
export function putAway(seconds: number): void {
  const look = (hidden: boolean) => {
    Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }
  look(true)
  steppedClock.skip(seconds)
  // A new start takes the time from the address.
  const clock = new URLSearchParams(location.search)
  for (const wish of ['open', 'player']) clock.delete(wish)
  clock.set('stepped', String(Date.now()))
  history.replaceState(null, '', `?${clock}`)
  look(false)
}

export const painted = (): number => BaseOpt.renderMask!.fillPercent

let breaker: WEBGL_lose_context
const raised = (event: string) =>
  new Promise<void>((resolve) => graphics.canvas.addEventListener(event, () => resolve(), { once: true }))

/** As a phone does that needs the memory. */
export function loseContext(): Promise<void> {
  breaker = graphics.three.getContext().getExtension('WEBGL_lose_context')!
  breaker.loseContext()
  return raised('webglcontextlost')
}
export function restoreContext(): Promise<void> {
  breaker.restoreContext()
  return raised('webglcontextrestored')
}
