import { afterEach, expect, test, vi } from 'vitest'
import { startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'
import type { Step } from './PanelGuide'

const PHASES: Step[][] = [[() => {}], [() => {}]]

async function startGuide() {
  const game = await startGame(new MemoryStore())
  const { mgrGuide } = await import('./mgrGuide')
  const { mgrPanel } = await import('../../ui/panels/mgrPanel')
  const opened = vi.spyOn(mgrPanel, 'openPanel').mockImplementation(() => undefined)
  for (const steps of PHASES) mgrGuide.AddGuide('ENTER_MAIN', steps)
  mgrGuide.AddGuide('ENTER_ROOM', [])
  mgrGuide.onload()
  /** The phase that starts, or -1. */
  const enterMain = () =>
    mgrGuide.dispatchGuide('ENTER_MAIN') ? PHASES.indexOf((opened.mock.lastCall![1] as { script: Step[] }).script) : -1
  return { ...game, mgrGuide, enterMain }
}

afterEach(() => vi.restoreAllMocks())

test('phases come in their order, one guide at a time, and again unless they were saved', async () => {
  const { mgrGuide, enterMain, GameGlobal } = await startGuide()
  mgrGuide.saveGuideStep('ENTER_MAIN', 1)
  const phases = [false, true, true, true].map((save) => {
    const phase = enterMain()
    if (phase >= 0) expect([mgrGuide.dispatchGuide('ENTER_ROOM'), GameGlobal.isGuiding]).toEqual([false, true])
    mgrGuide.finish(save)
    mgrGuide.onload()
    return phase
  })
  expect(phases).toEqual([0, 0, 1, -1])
  expect([GameGlobal.isGuiding, mgrGuide.dispatchGuide('GOTO_DREAM')]).toEqual([false, false])
  mgrGuide.removeGuide('ENTER_MAIN')
  expect(enterMain()).toBe(1)
})

test('nodes count while they live, and some only during a guide', async () => {
  const { mgrGuide, enterMain } = await startGuide()
  const { Node } = await import('../../engine/2d/Node')
  const node = new Node()
  mgrGuide.registerGuideNode('PanelRoom.brush', node, true)
  expect(mgrGuide.getRegisterNode('PanelRoom.brush')).toBeNull()
  enterMain()
  mgrGuide.registerGuideNode('PanelRoom.brush', node, true)
  expect(mgrGuide.getRegisterNode('PanelRoom.brush')).toBe(node)
  node.destroy()
  expect(mgrGuide.getRegisterNode('PanelRoom.brush')).toBeNull()
})
