import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Node } from '../../engine/2d/Node'
import { Prefab } from '../../engine/2d/Prefab'
import { Stage } from '../../engine/2d/Stage'
import { frame } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { KeptPicture } from '../../engine/loader/KeptPicture'
import { ResType } from '../../engine/loader/ResType'
import { GameGlobal } from '../../core/GameGlobal'
import { ResLoader } from '../../core/loading/ResLoader'
import { announcePanels, registerPanels } from '../../core/requireModule'
import { Timer } from '../../core/Timer'
import { JumpTarget } from '../../data/ids/JumpTarget'
import { layerRoot } from '../panels/layerRoot'
import { LoadingPanelBase } from './LoadingPanelBase'
import { mgrAlert } from '../alerts/mgrAlert'
import { mgrJumpPanel } from '../panels/mgrJumpPanel'
import { mgrPanel } from '../panels/mgrPanel'
import { PanelBase } from '../panels/PanelBase'
import { PanelFadeIn } from './PanelFadeIn'
import { PanelLayer } from '../panels/PanelLayer'
import { TweenSystem } from '../toolkit/TweenSystem'

const SCENE = 'res/ui/PanelTest.json'
const WAY = 'res/ui/PanelGameLoading1.json'

class Screen extends PanelBase {
  override resourceName = SCENE
  override buildUi(): void {}
}

function wayScene(skin = ''): Prefab {
  const nodes = ['cc_bg', 'cc_roleSprite', 'cc_animNode', 'cc_followTarget', 'cc_kouHong', 'cc_button']
  return new Prefab(WAY, { children: nodes.map((name) => ({ name, type: 'Image', props: { skin } })) })
}

/** Frames of 20 ms, with the answers of the loader in between. */
async function run(seconds: number): Promise<void> {
  for (let time = 0; time < seconds - 0.001; time += 0.02) {
    vi.advanceTimersByTime(20)
    Timer.updateTime()
    frame.run(20)
    await Promise.resolve()
  }
}

/** No tap reaches the screens. */
const isCovered = () => mgrPanel.view_stack[PanelLayer.FUNCTION]!.some((panel) => panel.node.mouseEnabled !== false)

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn(console, 'log').mockImplementation(() => {})
  Timer.initTime()
  TweenSystem.create()
  const owner = new Stage().addChild(new Node())
  const layers = Array.from({ length: 6 }, () => owner.addChild(new Node()))
  layerRoot.instance = { owner, createLayerNode: () => {}, getLayerNode: (index) => layers[index] }
  loader.cacheRes(SCENE, ResType.PREFAB2D, new Prefab(SCENE, {}))
  mgrPanel.onload()
})
afterEach(() => {
  mgrPanel.disposeAllPanel()
  mgrPanel.onDestory()
  vi.restoreAllMocks()
  vi.useRealTimers()
})

test('a loading bar follows the reported progress, jumps near its end, and closes its screen', () => {
  const shown: number[] = []
  class Bar extends LoadingPanelBase {
    override resourceName = SCENE
    protected override onLoadProgress(fraction: number): void {
      shown.push(Math.round(fraction * 100))
    }
  }
  mgrPanel.openPanel(Bar)
  const completed = vi.spyOn(GameGlobal, 'sendMsg')
  for (const progress of [0.05, 0.03]) GameGlobal.sendMsg('RES_LOAD_PROGRESS', progress)
  for (let count = 0; count < 4; count++) frame.run(20)
  GameGlobal.sendMsg('RES_LOAD_END')
  for (let count = 0; count < 3; count++) frame.run(20)
  expect(shown).toEqual([0, 2, 4, 5, 5, 97, 99, 100])
  expect(mgrPanel.view_stack.flat()).toHaveLength(1)
  frame.run(20)
  expect(completed).toHaveBeenLastCalledWith('LOADING_COMPLETED')
  expect(mgrPanel.view_stack.flat()).toEqual([])
})

test('a fade-in stays clear for quick panels and darkens for slow ones', async () => {
  let finish = () => {}
  class Slow extends Screen {
    override addPreloadRes(files: Parameters<PanelBase['addPreloadRes']>[0]): void {
      files.addCall((next) => (finish = next))
    }
  }
  mgrPanel.openPanelWithFadeIn(Slow)
  const overlay = mgrPanel.findPanel(PanelFadeIn)!
  await run(0.9)
  expect(overlay.mask.alpha).toBe(0)
  await run(0.5)
  expect([overlay.mask.alpha, PanelFadeIn.isWorking]).toEqual([1, true])
  finish()
  await run(0.3)
  expect([overlay.isDisposed, PanelFadeIn.isWorking, !!mgrPanel.findPanel(Slow)]).toEqual([true, false, true])
})

test('while the code of an activity is on its way nothing else can be tapped', async () => {
  let arrive = (_panels: object) => {}
  announcePanels(() => new Promise((done) => (arrive = done)))
  mgrAlert.openGameLoading('PanelDream')
  await run(3)
  expect(isCovered()).toBe(true)
  arrive({})
  await run(0.5)
  expect(isCovered()).toBe(false)
})

test('the spinner stays from the first file that a panel needs until it shows', async () => {
  const ends: (() => void)[] = []
  const wait = (files: ResLoader) => files.addCall((next) => ends.push(next))
  class Slow extends Screen {
    override addPreloadRes(files: ResLoader): void {
      wait(files)
    }
  }
  const files = new ResLoader('test')
  wait(files)
  mgrAlert.openPanelLoading(Slow, undefined, undefined, files)
  for (const step of [0, 1]) {
    await run(1)
    expect([isCovered(), !!mgrPanel.findPanel(Slow), ends.length]).toEqual([true, false, step + 1])
    ends[step]!()
  }
  await run(0.5)
  expect([isCovered(), !!mgrPanel.findPanel(Slow)]).toEqual([false, true])
})

test('the spinner that is just leaving stays when somebody waits again', async () => {
  const wait = () => {
    const files = new ResLoader('test')
    let end = () => {}
    files.addCall((next) => (end = next))
    mgrAlert.openWait(files)
    return end
  }
  const first = wait()
  await run(1)
  first()
  await run(0.1)
  const second = wait()
  await run(1)
  expect(isCovered()).toBe(true)
  second()
  await run(0.3)
  expect(mgrPanel.view_stack[PanelLayer.FUNCTION]).toEqual([])
})

test('the way into another part of the game lies over the old screen at once, pictures or not', () => {
  loader.fetchBytes = () => new Promise(() => {})
  loader.cacheRes(WAY, ResType.PREFAB2D, wayScene('res/ui/late.png'))
  mgrPanel.openPanel(Screen)
  mgrAlert.openGameLoading(Screen)
  expect(mgrPanel.view_stack[PanelLayer.FUNCTION]).toHaveLength(1)
})

test('the pictures of the new screen come while the way there covers the old one, and leave memory with it', async () => {
  const asked: string[] = []
  loader.fetchBytes = (address) => {
    asked.push(address)
    return new Promise(() => {})
  }
  loader.cacheRes(WAY, ResType.PREFAB2D, wayScene())
  class Target extends Screen {
    override resourceName = 'res/ui/PanelTarget.json'
  }
  const scene = new Prefab('', { type: 'Image', props: { skin: 'res/ui/target.png' } })
  loader.cacheRes('res/ui/PanelTarget.json', ResType.PREFAB2D, scene)
  mgrPanel.openPanel(Screen)
  mgrAlert.openGameLoading(Target)
  await run(1)
  expect(asked.filter((address) => address.includes('target'))).toHaveLength(1)
  expect(KeptPicture.asker()).toBeInstanceOf(Target)
})

test.each([
  ['replaces the screens', Screen, [false, true, 1]],
  ['leaves them when the activity cannot be loaded', undefined, [true, false, 0]],
])('a jump %s', async (_name, target, expected) => {
  class Home extends Screen {}
  class Activity extends Screen {
    override resourceName = target ? SCENE : 'res/ui/PanelMissing.json'
  }
  loader.fetchBytes = async () => {
    throw new Error('offline')
  }
  registerPanels({ PanelClassRoom: Activity })
  mgrPanel.openPanel(Home)
  const before = vi.fn()
  mgrJumpPanel.jumpTo(JumpTarget.CLASS_ROOM, before)
  await run(1.5)
  expect([!!mgrPanel.findPanel(Home), !!mgrPanel.findPanel(Activity), before.mock.calls.length]).toEqual(expected)
  expect(mgrPanel.view_stack[PanelLayer.FUNCTION]).toEqual([])
})
