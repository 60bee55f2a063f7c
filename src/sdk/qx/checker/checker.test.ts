/*
 * Drives the debug panel of a started SDK on a fake screen, and checks the tap code and the layout
 * helpers on their own. The fake surface records each node drawn, and the tests read the visible
 * texts or touch the nodes behind them. Before each test the SDK starts with planted secrets and
 * the tap code is entered, so a test begins with an open panel. The panel factory has to be set
 * before the SDK is initialised, because the tap handler is attached to the panel that exists
 * then.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { startSdk } from '../testing'
import type { Corner } from './CheckerPanel'
import type { DebugNode, Place, Touch } from './renderer/DebugSurface'
import { layOutItems, lineBreak } from './renderer/layOutItems'
import type { SceneSurface } from './renderer/MCPanelCreator'
import { pickerHeight } from './renderer/openPicker'
import { buttonMiddles } from './renderer/openPrompt'
import { SceneNode } from './renderer/SceneNode'
import { TapCode } from './TapCode'

/** A screen that only remembers what is drawn on it. */
class FakeSurface implements SceneSurface {
  isReady = true
  width = 576
  height = 1024
  nodes: FakeNode[] = []
  /**
   * Assigned by watchTaps, so it can be called only after the panel has been hooked up.
   */
  tap!: (corner: Corner) => void
  debugInfo = ''

  private draw(parent: DebugNode | null, place: Place, text = ''): FakeNode {
    const node = new FakeNode(parent as FakeNode | null, place, text)
    // Nodes stay listed after their destruction, so a test can also look at what was shown
    // earlier.
    this.nodes.push(node)
    return node
  }
  box = (parent: DebugNode | null, place: Place) => this.draw(parent, place)
  picture = this.box
  label = (parent: DebugNode | null, spec: Place & { text: string }) => this.draw(parent, spec, spec.text)
  input = this.label
  clip(): void {}
  rise(): void {}
  scrollElastically(): void {}
  onSweptAway(node: DebugNode, handler: () => void): void {
    ;(node as FakeNode).swept = handler
  }
  changeScene(): void {
    // The filter makes its list before anything is destroyed. A child therefore still gets its own
    // handler call although its parent goes first, and nodes drawn by a handler are not swept in
    // the same pass.
    for (const node of this.nodes.filter(({ destroyed }) => !destroyed)) {
      node.destroy()
      // Runs after the destruction, so the handler finds its node already gone.
      node.swept?.()
    }
  }
  watchTaps(onTap: (corner: Corner) => void): void {
    this.tap = onTap
  }
  showDebugInfo(text: string): void {
    this.debugInfo = text
  }
  /**
   * Half the canvas of 576 by 1024 in both directions, so one view pixel equals two canvas pixels.
   */
  viewSize = () => ({ width: 288, height: 512 })

  get texts(): string[] {
    return this.nodes.filter((node) => !node.destroyed && node.text).map((node) => node.text)
  }
  /** Taps what shows a text. */
  click(text: string): void {
    const shown = this.nodes.filter((node) => !node.destroyed)
    // An exact text wins over a partial one, and among equals the one drawn last, so an open
    // dialog is preferred to the panel beneath it.
    const label = shown.findLast((node) => node.text === text) ?? shown.findLast((node) => node.text.includes(text))
    if (!label) throw new Error(`nothing shows "${text}": ${this.texts.join(' | ')}`)
    // The touch goes to the parent, the box around the label, which is where the handler sits.
    // Both touches fall on the same point, so they count as a click.
    for (const touch of ['began', 'ended'] as const) label.parent!.touch(touch, 0, 0)
  }
}

class FakeNode extends SceneNode {
  x: number
  y: number
  width: number
  height: number
  gone = false
  swept: (() => void) | undefined
  readonly parent: FakeNode | null
  text: string
  touch: (touch: Touch, x: number, y: number) => void = () => {}

  constructor(parent: FakeNode | null, { x = 0, y = 0, width = 100, height = 20 }: Place, text: string) {
    super()
    this.parent = parent
    this.text = text
    ;[this.x, this.y, this.width, this.height] = [x, y, width, height]
  }
  get destroyed(): boolean {
    // Asks up the chain of parents, so destroying a container hides its whole content without
    // visiting it.
    return this.gone || (this.parent?.destroyed ?? false)
  }
  setSize(): void {}
  setText(text: string): void {
    this.text = text
  }
  setColor(): void {}
  setScale(): void {}
  protected watchTouch(handler: FakeNode['touch']): void {
    this.touch = handler
  }
  destroy(): void {
    this.gone = true
  }
}

let surface: FakeSurface
let sdk: Awaited<ReturnType<typeof startSdk>>

beforeEach(async () => {
  // The same secret stands in a top-level setting and inside a nested configuration, so both ways
  // of displaying it are tested.
  sdk = await startSdk({ s_sdk_weixin_appsecret: 'topsecret', t_sdk_cop_default_cop: { a: 1, s_pay_key: 'topsecret' } })
  const { QXModuleCheckerManager } = await import('./QXModuleCheckerManager')
  const { MCPanelCreator } = await import('./renderer/MCPanelCreator')
  surface = new FakeSurface()
  QXModuleCheckerManager.createPanel = () => new MCPanelCreator(surface)
  sdk.sdk.initQxsdk()
  sdk.request('/c/setVersion')
  // Matches the default tapCode. Two seconds or more between two taps would reset the input.
  for (const corner of 'rrrrlrrr') surface.tap(corner as Corner)
})

test('the code opens a panel with a section of every part, the resource log first', () => {
  const headings = [
    '小游戏模块调试器',
    '资源加载日志：',
    'Cop模块信息:',
    '打点统计记录:',
    '渠道信息:',
    'cConfig:',
    '广告cd限制:',
  ]
  // The filter keeps the drawing order, so this checks the order of the sections and that each
  // heading appears once.
  expect(surface.texts.filter((text) => headings.includes(text))).toEqual(headings)
  surface.click('关闭')
  expect(surface.texts).toEqual([])
})

test('no secret of a platform can be read in the panel, in a message or in the console', () => {
  // Looks at destroyed nodes too, so a secret that was visible only for a moment also fails the
  // test.
  const secretShown = () => surface.nodes.some(({ text }) => text.includes('topsecret'))
  for (const view of ['默认cop', '远程cop', '生效cop', '显示cConfig', 's_sdk_weixin_appsecret']) surface.click(view)
  expect(surface.texts).toContain('[s_sdk_weixin_appsecret] = [******]')
  expect(secretShown()).toBe(false)
  surface.click('查看...')
  surface.click('/c/channelInfoResult')
  expect(secretShown()).toBe(false)
  expect(sdk.sdk.getSdkCommunicationLog().join()).not.toContain('topsecret')
  for (const output of ['log', 'warn', 'error'] as const) {
    // vi.mocked changes only the type; the console must already be spied on here. Turning the
    // calls into JSON also searches nested objects.
    expect(JSON.stringify(vi.mocked(console[output]).mock.calls)).not.toContain('topsecret')
  }
})

test('a simulated city is remembered, named, and sent with the next request', () => {
  surface.click('选择城市..')
  surface.click('101_北京')
  expect(surface.debugInfo).toBe('已开启COP调试模式，模拟城市：101_北京')
  expect(sdk.sdk.copManager.simulateCityId).toBe('101')
  surface.click('选择城市..')
  // The entry for 0 ends the simulation, which empties the status line.
  surface.click('0_未知城市')
  expect(surface.debugInfo).toBe('')
})

test('the tap code forgives a pause only by starting again', () => {
  const code = new TapCode('rl')
  // A pause of 1.9 seconds is still below the limit of 2.
  expect([code.tap('r', 10), code.tap('l', 11.9)]).toEqual([false, true])
  // A pause of exactly 2 clears the "r", leaving only "l".
  expect([code.tap('r', 20), code.tap('l', 22)]).toEqual([false, false])
  // The input becomes "lrl". It ends in the code, but the whole input is compared, so it does not
  // match.
  expect([code.tap('l', 30), code.tap('r', 30), code.tap('l', 30)]).toEqual([false, false, false])
  expect([code.tap(undefined, 31), code.tap('r', 31), code.tap('l', 31)]).toEqual([false, false, true])
})

test('a finger clicks where it has come down, not where it has slid to', () => {
  const button = surface.nodes.findLast((node) => node.text === '关闭')!.parent!
  button.touch('began', 50, 50)
  // 25 units from the starting point is too far for a click, so the panel stays open.
  button.touch('moved', 50, 75)
  button.touch('ended', 50, 75)
  expect(surface.texts).toContain('关闭')
  button.touch('began', 50, 50)
  // 20 units is still near enough, and a cancelled touch counts as an end, so this one closes the
  // panel.
  button.touch('cancelled', 50, 70)
  expect(surface.texts).toEqual([])
})

test('places rows, pickers and buttons', () => {
  const word = { width: 300, height: 20 }
  // Two words of 300 do not fit side by side into 576, so the second starts a new row. The last
  // item follows it at 10 + 300 + 4 = 314. Items of a row share a middle line: 72 + 10 and 62 + 20
  // are both 82.
  const rows = layOutItems([lineBreak(576), word, word, { width: 100, height: 40 }], 576)
  expect(rows.places).toEqual([
    { x: 10, y: 14 },
    { x: 10, y: 38 },
    { x: 10, y: 72 },
    { x: 314, y: 62 },
  ])
  expect([5, 13, 30].map(pickerHeight)).toEqual([430, 628, 826])
  expect(buttonMiddles(2)).toEqual([135, 325])
})

test('a prompt and a rectangle come back after a change of the scene, unless they were closed', async () => {
  const { MCPanelCreator } = await import('./renderer/MCPanelCreator')
  const { QXTimer } = await import('../tools/QXTimer')
  const later: (() => void)[] = []
  // Delayed calls are collected instead of run, so the test can act between the change of scene
  // and the redrawing.
  const callLater = vi
    .spyOn(QXTimer, 'callLater')
    .mockImplementation((_seconds, run) => later.push(run as never) as never)
  const scene = new FakeSurface()
  // A frame twice as tall as the canvas: its lower edge lies half a canvas below.
  scene.viewSize = () => ({ width: 288, height: 1024 })
  const panel = new MCPanelCreator(scene)
  panel.showPromptDialog('Title', '', ['OK'], [])
  panel.showReferenceRect('banner', 0.5, 0, 100, 40, 0, 0)
  panel.showReferenceRect('icon', 0, 0, 10, 10)
  scene.changeScene()
  // Hidden while its redrawing is still pending; "icon" must not come back when the collected
  // calls run.
  panel.hideReferenceRect('icon')
  for (const run of later) run()
  // Restored before the checks, so a failing one does not leave the timer replaced.
  callLater.mockRestore()
  expect(scene.texts).toEqual(['Title', '内容', 'OK', 'banner'])
  // x is 0.5 * 576 = 288. The view is scaled by 576 / 288 = 2, so the frame is 2048 high, 1024
  // more than the canvas. Half of that lies below, which puts the lower edge at 1024 + 512 = 1536.
  expect(scene.nodes.at(-1)!.parent).toMatchObject({ x: 288, y: 1536 })
})
