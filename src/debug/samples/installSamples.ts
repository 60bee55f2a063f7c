/*
 * Hooks into the boot to open one panel from the query. The player is prepared between the
 * managers' onload and its callback; a frame handler then waits for the first screen and opens the
 * sample. Without a key, only keepMainScreenQuiet is hooked in.
 */
import type { PanelName } from '../../core/PanelName'
import { MgrLoader } from '../../data/MgrLoader'
import { frame, timer } from '../../engine/frame'
import { getQuery } from '../../engine/host/page'
import { MemoryStore, storage } from '../../engine/host/storage'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { openSample, samples } from './openSample'
import { keepMainScreenQuiet, type PlayerWishes, preparePlayer } from './preparePlayer'

/** `?open=<key>` goes straight to that panel; `&player=<JSON>` says who plays. */
export function installSamples(): void {
  const key = getQuery('open') as PanelName | null
  if (!key) return afterBoot(keepMainScreenQuiet)
  // A developer's own progress stays as it is; a journey wants to reload.
  if (getQuery('stepped') === null) storage.useStore(new MemoryStore())
  // The query wins key by key, not deeply: its items replace all of the sample's items.
  const wishes: PlayerWishes = { ...samples[key]?.player, ...JSON.parse(getQuery('player') ?? '{}') }
  afterBoot(() => preparePlayer(wishes))
  if (key === 'PanelMain') return
  // Removes itself before the sample opens, so this happens once.
  const stop = frame.add('end', () => {
    if (!mgrPanel.isLoaded || !mgrPanel.peekStack(PanelLayer.UI) || mgrPanel.findViewByName('PanelLoading')) return
    stop()
    timer.frameOnce(2, {}, () => void openSample(key))
  })
}

function afterBoot(run: () => void): void {
  // Taken before the replacement, which would otherwise call itself.
  const { onload } = MgrLoader
  MgrLoader.onload = (done) =>
    onload.call(MgrLoader, (ok) => {
      run()
      done(ok)
    })
}
