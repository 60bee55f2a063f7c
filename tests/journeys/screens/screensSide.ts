import { PanelName } from '../../../src/core/PanelName'
import { activities, openSample, samples } from '../../../src/debug/samples/openSample'
import { preparePlayer } from '../../../src/debug/samples/preparePlayer'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { PanelLayer } from '../../../src/ui/panels/PanelLayer'
import { pass, until } from '../kit/stepping'

/** Walks through the samples inside the served game. */

export const activityNames = () => Object.keys(activities)
export const keysOf = (activity: string) => Object.keys(activities[activity]!) as PanelName[]
export const bestAfter = (key: PanelName) => samples[key]?.bestAfter
export const keysWithoutSample = () => Object.values(PanelName).filter((key) => !samples[key])

/** What stays for the whole run stands on the layers above. */
export function closeAllBut(key?: PanelName): void {
  const kept = key && mgrPanel.findViewByName(key)
  for (const panel of mgrPanel.view_stack.flat().reverse()) {
    const isScreen = panel.panelLayer <= PanelLayer.DIALOG || panel.resourceName.startsWith('res/')
    if (isScreen && panel !== kept && !panel.isDisposed) panel.close(true)
  }
}

/** Closing a screen may open another: the way home, a reward. */
export async function goHome(seconds = 4): Promise<void> {
  for (let round = 0; round < 2; round++) {
    closeAllBut('PanelMain')
    await pass(seconds)
  }
  if (!mgrPanel.findViewByName('PanelMain')) await show('PanelMain', 1)
}

export async function show(key: PanelName, seconds: number): Promise<void> {
  const { player } = samples[key]!
  if (player) preparePlayer(player)
  let failure: unknown
  openSample(key).catch((error) => (failure = error))
  await until(key, () => failure ?? mgrPanel.findViewByName(key))
  if (failure) throw failure
  await pass(seconds)
}
