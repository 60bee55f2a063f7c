/*
 * Collects the samples of this folder into one table and opens panels from it. A panel's
 * background is opened first, by its own sample, so a chain of screens builds up from the bottom.
 */
import type { PanelName } from '../../core/PanelName'
import { fetchAllPanels } from '../../core/requireModule'
import { timer } from '../../engine/frame'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import type { Sample, Samples } from './Sample'
import { PanelLayer } from '../../ui/panels/PanelLayer'

/**
 * Eager loading fills the tables below as the module loads; there './dance.ts' becomes 'dance'.
 */
const files = import.meta.glob<{ default?: Samples }>(
  ['./*.ts', '!./{installSamples,openSample,preparePlayer,Sample}.ts'],
  {
    eager: true,
  },
)

/** The samples of each activity, by the name of its file. */
export const activities: Record<string, Samples> = Object.fromEntries(
  Object.entries(files).flatMap(([file, { default: list }]) => (list ? [[file.slice(2, -3), list]] : [])),
)
export const samples: Partial<Record<PanelName, Sample>> = Object.assign({}, ...Object.values(activities))

/** Opens a panel as its sample says, over the screen that it needs. */
export async function openSample(key: PanelName): Promise<void> {
  const sample = samples[key]
  if (!sample) throw new Error(`src/debug/samples has no entry for "${key}"`)
  await fetchAllPanels()
  const over = sample.over ?? 'PanelMain'
  if (sample.alone) mgrPanel.closeLayer(PanelLayer.UI)
  else if (over !== key && !mgrPanel.findViewByName(over)) {
    // The recursion ends at PanelMain, whose background would be itself.
    await openSample(over)
    while (!mgrPanel.findViewByName(over)) await new Promise<void>((done) => timer.once(50, {}, () => done()))
  }
  // Runs after the background is up and before the context is built, since contexts may read what
  // it sets.
  await sample.prepare?.()
  if (sample.open) await sample.open()
  else mgrPanel.openPanelWithSingleton(key as 'Temp', sample.context?.())
}
