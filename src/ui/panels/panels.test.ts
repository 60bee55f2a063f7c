import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Component } from '../../engine/2d/Component'
import { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { Prefab } from '../../engine/2d/Prefab'
import { Stage } from '../../engine/2d/Stage'
import { registerClass } from '../../engine/classes'
import { frame } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MsgHandler } from '../../core/MsgHandler'
import { Language } from '../../core/texts/Language'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { I18nComponent } from '../../script/common/I18nComponent'
import { layerRoot } from './layerRoot'
import { mgrPanel, type PanelClass } from './mgrPanel'
import { PanelBase } from './PanelBase'
import { PanelLayer } from './PanelLayer'
import type { PanelStyle } from './PanelStyle'
import type { PanelName } from '../../core/PanelName'

class UIButton extends Component {}
registerClass('script/extensions/component/UIButton', UIButton)
registerClass('script/common/I18nComponent', I18nComponent)

const SCENE = 'res/ui/PanelTest.json'
const node = (name: string, type: 'Image' | 'Sprite' = 'Sprite') => ({ name, type })
const scene = new Prefab(SCENE, {
  props: { mouseThrough: true },
  children: [node('cc_mask'), node('cc_bg'), node('cc_buttonOk', 'Image')],
})

let log: string[]
let stage: Stage

class PanelTest extends PanelBase {
  override resourceName = SCENE
  protected override _exportNodeInfo = { cc_mask: 'Sprite', cc_bg: 'Sprite', cc_buttonOk: 'UIButton' }
  declare buttonOk: UIButton

  override buildUi(): void {
    log.push('build')
  }
  override onOpenComplete(): void {
    log.push('opened')
  }
  on_click_buttonOk(): void {
    log.push('clicked')
  }
}

/** Panels of one class each, so that they can be told apart in the stacks. */
function open(panelStyle: PanelStyle, panelLayer: PanelLayer = PanelLayer.UI): PanelBase {
  class Styled extends PanelTest {
    override panelStyle = panelStyle
    override panelLayer = panelLayer
  }
  return mgrPanel.openPanel(Styled)!
}
function tap(): void {
  stage.pointer.down(50, 50)
  stage.pointer.up(50, 50)
}
const state = (...panels: PanelBase[]) =>
  panels.map((panel) => (panel.enable ? 'shown' : 'hidden') + (panel.isFocus ? '*' : '')).join(' ')

beforeEach(() => {
  log = []
  stage = new Stage()
  const owner = stage.addChild(new Node())
  const layers: Node[] = []
  layerRoot.instance = {
    owner,
    createLayerNode: (count) => {
      while (layers.length < count) layers.push(owner.addChild(new Node()))
    },
    getLayerNode: (index) => layers[index],
  }
  loader.cacheRes(SCENE, ResType.PREFAB2D, scene)
  mgrPanel.onload()
})
afterEach(() => {
  mgrPanel.disposeAllPanel()
  mgrPanel.onDestory()
  loader.clearRes(SCENE)
  vi.restoreAllMocks()
})

test('a panel hides the one below by their styles, and gives back sight and focus when it closes', () => {
  const screen = open(1)
  const dialog = open(2)
  expect(state(screen, dialog)).toBe('shown shown*')
  const overlay = open(0)
  expect(state(screen, dialog, overlay)).toBe('shown shown shown*')
  overlay.close()
  const nextScreen = open(1)
  expect(state(screen, dialog, nextScreen)).toBe('shown hidden shown*')
  const second = open(2, PanelLayer.DIALOG)
  const third = open(2, PanelLayer.DIALOG)
  expect(state(nextScreen, second, third)).toBe('shown* hidden shown*')
  third.close()
  nextScreen.close()
  expect(state(screen, dialog, second)).toBe('shown shown* shown*')
  mgrPanel.closeTop()
  expect(second.isDisposed).toBe(true)
  mgrPanel.closeLayer(PanelLayer.UI)
  expect(mgrPanel.view_stack.flat()).toEqual([])
})

test('closing a panel in the middle leaves the focus where it is', () => {
  const [low, middle, top] = [open(2), open(0), open(0)]
  middle.close()
  expect(state(low, top)).toBe('shown shown*')
})

test('binds nodes and clicks, and tells the opener before it is built', () => {
  const panel = mgrPanel.openPanel(PanelTest, undefined, false, () => log.push('callback')) as PanelTest
  expect(panel.buttonOk).toBeInstanceOf(UIButton)
  panel.buttonOk.owner.event('uibutton_click', panel.buttonOk)
  expect(log).toEqual(['callback', 'build', 'opened', 'clicked'])
})

test('a panel shows when its pictures are there, also those with lettering in the present language', () => {
  const translated = (key: string) => [{ type: 'script/common/I18nComponent.ts', key }]
  const children = [
    { type: 'Image' as const, props: { skin: 'plain.png' } },
    { type: 'Image' as const, scripts: translated('title.png') },
    { type: 'Label' as const, scripts: translated('panelTest.1') },
  ]
  loader.cacheRes(SCENE, ResType.PREFAB2D, new Prefab(SCENE, { children }))
  mgrI18n.bonLoad = true
  mgrI18n.curLanguage = Language.vi
  const load = vi.spyOn(loader, 'load').mockImplementation(() => {})
  mgrPanel.openPanel(PanelTest)
  const [wanted, , arrive] = load.mock.lastCall!
  expect(wanted).toEqual(['plain.png', 'res/i18n/vi/title.png'])
  expect(log).toEqual([])
  load.mockRestore()
  arrive!(true as never)
  expect(log).toEqual(['build', 'opened'])
})

test('an animated dialog closed at once shrinks away, closes once and says so', () => {
  class Animated extends PanelTest {
    protected override openAndCloseAnimEnabled = true
    override buildUi(): void {
      this.close()
    }
  }
  const closed = vi.fn()
  const messages = new MsgHandler()
  messages.registerListeners({ UI_PANEL_CLOSED: closed })
  messages.startProcMsg()
  const panel = mgrPanel.openPanel(Animated, undefined, true)!
  frame.run(150)
  expect(panel.isDisposed).toBe(false)
  panel.close()
  frame.run(60)
  frame.run(1000)
  messages.stopProcMsg()
  expect(panel.isDisposed).toBe(true)
  expect(closed.mock.calls).toEqual([[panel]])
  expect(log).toEqual([])
})

test('a dialog that shrinks away takes no more touches, and lets none through', () => {
  class Animated extends PanelTest {
    protected override openAndCloseAnimEnabled = true
  }
  for (const name of ['below', 'above']) {
    const { buttonOk } = mgrPanel.openPanel(Animated) as PanelTest
    buttonOk.owner.size(100, 100).on(NodeEvent.CLICK, null, () => log.push(name))
  }
  tap()
  const above = mgrPanel.peekStack(PanelLayer.UI)!
  above.close()
  tap()
  frame.run(250)
  tap()
  expect([above.isDisposed, log.filter((entry) => entry !== 'build')]).toEqual([true, ['above', 'below']])
})

test('the screen stays evenly dark until the next dialog has come, but not for one that never does', () => {
  class Followed extends PanelTest {
    protected override openAndCloseAnimEnabled = true
    override close(): void {
      super.close()
      this.stayDark()
    }
  }
  const darkness = (at: Node = stage): number =>
    at.children.reduce((sum, child) => sum + darkness(child), at.name === 'cc_mask' ? at.alpha : 0)
  const first = mgrPanel.openPanel(Followed)!
  frame.run(1000)
  first.close()
  frame.run(50)
  const second = mgrPanel.openPanel(Followed)!
  for (let time = 0; time < 1000; time += 50) {
    expect(darkness(), `after ${time} ms`).toBe(1)
    frame.run(50)
  }
  second.close()
  for (let time = 0; time < 1000; time += 50) frame.run(50)
  expect([darkness(), mgrPanel.getLayerNode(PanelLayer.UI).numChildren]).toEqual([0, 0])
})

test('what still shows below a dialog cannot be touched through the screen above that', () => {
  const { buttonOk } = open(1) as PanelTest
  const touched = vi.fn()
  buttonOk.owner.size(100, 100).on(NodeEvent.CLICK, null, touched)
  open(2)
  tap()
  expect(touched).toHaveBeenCalledTimes(1)
  const above = open(1)
  tap()
  expect(touched).toHaveBeenCalledTimes(1)
  above.close()
  tap()
  expect(touched).toHaveBeenCalledTimes(2)
})

test('a singleton opens once, also while it loads, and comes to the top with its new context', () => {
  loader.clearRes(SCENE)
  const wait = vi.spyOn(loader, 'load').mockImplementation(() => {})
  mgrPanel.openPanelWithSingleton(PanelTest, 'first')
  mgrPanel.openPanelWithSingleton(PanelTest, 'second')
  expect(wait).toHaveBeenCalledTimes(1)
  const deliver = wait.mock.calls[0]![2] as unknown as (prefab: Prefab) => void
  wait.mockRestore()
  deliver(scene)
  loader.cacheRes(SCENE, ResType.PREFAB2D, scene)
  const panel = mgrPanel.findPanel(PanelTest)!
  const above = open(2)
  mgrPanel.openPanelWithSingleton(PanelTest, 'third')
  expect([panel.context, state(panel, above), log]).toEqual([
    'third',
    'shown shown*',
    ['build', 'opened', 'build', 'opened'],
  ])
  expect(mgrPanel.peekStack(PanelLayer.UI)).toBe(panel)
  above.close()
  expect(state(panel)).toBe('shown*')
})

test('queued panels open by priority, each after the one before has closed', () => {
  const make = (name: string): PanelClass => {
    class Queued extends PanelTest {
      override buildUi(): void {
        log.push(name)
      }
      override onOpenComplete(): void {}
    }
    return Queued
  }
  for (const [name, priority] of [
    ['low', 1],
    ['A', 5],
    ['B', 5],
  ] as const) {
    mgrPanel.openPanelWithPriority(make(name), undefined, priority)
  }
  for (let count = 0; count < 3; count++) {
    frame.run(16)
    frame.run(16)
    mgrPanel.closeTop()
  }
  frame.run(16)
  expect(log).toEqual(['B', 'A', 'low'])
})

test('a panel that is closed while it preloads never shows', () => {
  let finish = () => {}
  class Slow extends PanelTest {
    override addPreloadRes(resLoader: Parameters<PanelBase['addPreloadRes']>[0]): void {
      resLoader.addCall((next) => (finish = next))
    }
  }
  const opened = vi.fn()
  const panel = mgrPanel.openPanel(Slow, undefined, false, opened)!
  expect(opened).not.toHaveBeenCalled()
  panel.close()
  finish()
  frame.run(16)
  expect(opened.mock.calls).toEqual([[true]])
  expect([log, mgrPanel.view_stack.flat()]).toEqual([[], []])
})

test('an unknown key opens nothing, and is named', () => {
  const error = vi.spyOn(Logger, 'error')
  expect(mgrPanel.openPanel('PanelNowhere' as PanelName)).toBeUndefined()
  expect(GameGlobal.requireModule('PanelNowhere')).toBeUndefined()
  expect(error).toHaveBeenLastCalledWith('requireModule 找不到面板:', 'PanelNowhere')
})
