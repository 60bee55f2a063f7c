import { expect, test, vi } from 'vitest'
import { startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'

test('the daily presents greet her although the cat has called first, and then leave her in peace', async () => {
  await startGame(new MemoryStore())
  const { mgrAlert } = await import('../../ui/alerts/mgrAlert')
  const { quietTime } = await import('../dialogs/quietTime')
  const { autoOpen } = await import('./autoOpen')
  const open = vi.spyOn(mgrAlert, 'openPanelLoading').mockImplementation(() => {})
  quietTime.begin()
  for (let visit = 0; visit < 2; visit++) autoOpen.onEntry({ arrives: false, sleeps: false })
  expect(open.mock.calls).toEqual([['PanelSign']])
})
