import { beforeEach, expect, test, vi } from 'vitest'
import playBar from '../../../content/ui/prefabs/PlayBottomNode'
import scoreBar from '../../../content/ui/prefabs/ScoreBar'
import { startGame } from '../../../tests/startGame'
import { MemoryStore } from '../../engine/host/storage'
import type { Effect3D } from '../../ui/effects/Effect3D'

beforeEach(() => {
  for (const output of ['log', 'info', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
})

async function start() {
  const game = await startGame(new MemoryStore())
  const { loader } = await import('../../engine/loader/Loader')
  const { ResType } = await import('../../engine/loader/ResType')
  const { Prefab } = await import('../../engine/2d/Prefab')
  const { stage } = await import('../../engine/2d/Stage')
  const { registerClass } = await import('../../engine/classes')
  const { frame } = await import('../../engine/frame')
  const { UIBarMask } = await import('../../script/extensions/component/UIBarMask')
  const { UIButton } = await import('../../script/extensions/component/UIButton')
  const { mgrAlert } = await import('../../ui/alerts/mgrAlert')
  const { UIHelper } = await import('../../ui/toolkit/UIHelper')
  registerClass('script/extensions/component/UIBarMask', UIBarMask)
  registerClass('UIButton', UIButton)
  for (const [name, scene] of Object.entries({ ScoreBar: scoreBar, PlayBottomNode: playBar })) {
    const path = `res/prefab/${name}.json`
    loader.cacheRes(path, ResType.PREFAB2D, new Prefab(path, scene))
  }
  const pass = (seconds: number) => {
    for (let time = 0; time < seconds; time += 0.02) frame.run(20)
  }
  return { ...game, stage, pass, mgrAlert, UIHelper, UIBarMask }
}

test('the gauge fills when its stars have come, and opens each box once a game', async () => {
  const { stage, pass, mgrAlert, UIHelper } = await start()
  const stars = vi.spyOn(UIHelper, 'playBezierTo').mockImplementation(() => {})
  const burst = { stop() {}, putBack: vi.fn() }
  const sparks = vi
    .spyOn(mgrAlert, 'playParticleEffect')
    .mockImplementation(() => ({ ...burst }) as unknown as Effect3D)
  const bar = new (await import('./ScoreBar')).ScoreBar()
  bar.setParent(stage)
  const closed = () => [bar.box0, bar.box1, bar.box2].map(({ alpha }) => alpha)

  bar.setValue(120, 0, { x: 288, y: 512 })
  pass(0.6)
  expect([stars.mock.calls.length, bar.getProgress()]).toEqual([6, 0])
  pass(1)
  expect([bar.getProgress(), closed()]).toEqual([0.6, [0, 0, 1]])

  // The later score takes the place of one that still waits.
  bar.setValue(130, 1, { x: 288, y: 512 })
  bar.setValue(150)
  pass(3)
  expect([stars.mock.calls.length, bar.getProgress(), closed()]).toEqual([6, 0.75, [0, 0, 0]])
  expect(sparks).toHaveBeenCalledTimes(3)

  bar.moveIn()
  bar.setValue(0)
  expect([bar.getProgress(), closed()]).toEqual([0, [1, 1, 1]])
  bar.setValue(50)
  pass(1)
  expect(closed()).toEqual([0, 1, 1])

  // Three have played to their end; the fourth goes with the bar, and no other comes.
  expect([sparks.mock.calls.length, burst.putBack.mock.calls.length]).toEqual([4, 3])
  bar.setValue(150)
  bar.moveOut()
  expect(burst.putBack).toHaveBeenCalledTimes(4)
  pass(4)
  expect([closed(), sparks.mock.calls.length, burst.putBack.mock.calls.length]).toEqual([[0, 0, 0], 4, 4])
})

test('the bar of play areas shows her mood, and leads to other areas while it is in sight', async () => {
  const { stage, pass, mgrAlert, DataManagerHub, mgrRole, UIBarMask } = await start()
  const { registerPanels } = await import('../../core/requireModule')
  const { NodeEvent } = await import('../../engine/2d/NodeEvent')
  const opened = vi.spyOn(mgrAlert, 'openGameLoading').mockImplementation(() => {})
  registerPanels({ PanelSkincare: Object, PanelInside: Object, PanelOutside: Object })
  const onOpenCallback = () => {}
  const bar = new (await import('./PlayBottomNode')).PlayBottomNode({ curIndex: 0, onOpenCallback })
  bar.setParent(stage)

  DataManagerHub.mItem.subItem('1020', DataManagerHub.mItem.getItemCount('1020'))
  DataManagerHub.mItem.addItem('1020', mgrRole.curRoleUpDb!.xinQingMax / 2)
  expect(bar.skincareNode.getChildByName('off')!.getComponent(UIBarMask)!.progress).toBe(0.5)

  bar.skincareNode.event(NodeEvent.CLICK)
  bar.fadeOut()
  bar.insideNode.event(NodeEvent.CLICK)
  bar.fadeIn()
  pass(1)
  bar.outsideNode.event(NodeEvent.CLICK)
  expect(opened.mock.calls).toEqual([['PanelOutside', undefined, onOpenCallback]])
})
