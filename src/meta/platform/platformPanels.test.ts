import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import bannerScene from '../../../content/ui/panels/platform/PanelNativeBanner'
import followScene from '../../../content/ui/panels/platform/PanelFollow'
import gamesScene from '../../../content/ui/panels/platform/PanelMoreGame'
import interstitialScene from '../../../content/ui/panels/platform/PanelNativeAdv'
import widgetScene from '../../../content/ui/prefabs/WidgetNativeAdv'
import { GameGlobal } from '../../core/GameGlobal'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import { Node } from '../../engine/2d/Node'
import { Prefab } from '../../engine/2d/Prefab'
import { Stage } from '../../engine/2d/Stage'
import { registerClass } from '../../engine/classes'
import { frame, timer } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { I18nComponent } from '../../script/common/I18nComponent'
import { ReuseScrollList } from '../../script/extensions/component/ReuseScrollList'
import { UIButton } from '../../script/extensions/component/UIButton'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { SDKBridge } from '../../sdk/SDKBridge'
import { layerRoot } from '../../ui/panels/layerRoot'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { PanelFollow } from './PanelFollow'
import { PanelMoreGame } from './PanelMoreGame'
import { PanelNativeAdv } from './PanelNativeAdv'
import { PanelNativeBanner } from './PanelNativeBanner'
import { WidgetNativeAdv } from './WidgetNativeAdv'

registerClass('script/extensions/component/UIButton', UIButton)
registerClass('script/extensions/component/ReuseScrollList', ReuseScrollList)
registerClass('script/common/I18nComponent', I18nComponent)

const row = (advName: string, advType: string, advId: string) => ({
  [advName]: { advName, advType, advId, defaultRate: 100 },
})
const advert = (advName: string, title: string) => ({
  nativeData: { title, desc: 'about it', url: '', targetTitle: 'go' },
  userData: { advName },
})
let sent: [string, any][]

beforeEach(() => {
  for (const output of ['log', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {})
  // Pictures are not needed here.
  const load = loader.load.bind(loader) as (...args: any[]) => void
  vi.spyOn(loader, 'load').mockImplementation((what: unknown, kind: ResType, done?: (result: any) => void) => {
    if (kind === ResType.IMAGE) done?.(null)
    else load(what, kind, done)
  })
  sent = []
  vi.spyOn(SDKBridge, 'sendToSdk').mockImplementation((command, data) => void sent.push([command, data]))
  const owner = new Stage().addChild(new Node())
  const layers = Array.from({ length: 6 }, () => owner.addChild(new Node()))
  layerRoot.instance = { owner, createLayerNode: () => {}, getLayerNode: (index) => layers[index] }
  for (const [name, scene] of Object.entries({
    PanelNativeAdv: interstitialScene,
    PanelNativeBanner: bannerScene,
    PanelFollow: followScene,
    PanelMoreGame: gamesScene,
  })) {
    const url = `res/ui/${name}.json`
    loader.cacheRes(url, ResType.PREFAB2D, new Prefab(url, scene))
  }
  db.setAllDbs({
    adv_db: {
      ...row('enter_a', 'interstitial', '1'),
      ...row('banner_a', 'banner', '2'),
      ...row('emb_a', 'embedded', '3'),
    },
    follow_rewards_db: { 1000: { id: '1000', count: 20, icon: '' } },
  } as never)
  mgrPanel.onload()
})
afterEach(() => {
  mgrPanel.disposeAllPanel()
  mgrPanel.onDestory()
  vi.restoreAllMocks()
})

test('an interstitial takes taps once it has content, and a second advert fills the open panel again', () => {
  mgrPanel.openPanelWithSingleton(PanelNativeAdv, { ...advert('enter_a', 'first'), nativeData: undefined as never })
  const panel = mgrPanel.findPanel(PanelNativeAdv)!
  panel.on_click_buttonClick()
  expect(sent).toEqual([])
  mgrPanel.openPanelWithSingleton(PanelNativeAdv, advert('enter_a', 'second'))
  expect([panel.title.text, panel.textBtn.text]).toEqual(['second', 'go'])
  GameGlobal.sendMsg('NATIVE_ADV_LOADED', advert('emb_a', 'of another place'))
  expect(panel.title.text).toBe('second')
  panel.on_click_buttonClick()
  expect(sent).toEqual([
    ['/c/clickNativeAdv', { advId: '1', userData: '{"advName":"enter_a","bClick":true}', tag: '' }],
  ])
  GameGlobal.sendMsg('ADV_CLICK_SUC', { advName: 'enter_a' })
  panel.close(true)
  expect(sent.at(-1)![0]).toBe('/c/closeAdv')
})

test('a banner shows with its content, and tells who has closed it', () => {
  const open = () => {
    mgrPanel.openPanelWithSingleton(PanelNativeBanner, { userData: { advName: 'banner_a' } })
    return mgrPanel.findPanel(PanelNativeBanner)!
  }
  const first = open()
  expect(first.buttonBg.owner.visible).toBe(false)
  GameGlobal.sendMsg('NATIVE_ADV_LOADED', advert('banner_a', 'new'))
  expect([first.buttonBg.owner.visible, first.title.text]).toEqual([true, 'new'])
  first.on_click_buttonClose()
  expect(sent.map(([command, data]) => [command, data.closeType])).toEqual([
    ['/c/closeAdv', undefined],
    ['/c/closeNativeAdv', 1],
  ])
  sent = []
  open()
  mgrAdv.closeAdv('banner_a')
  expect(mgrPanel.findPanel(PanelNativeBanner)).toBeUndefined()
  expect(sent.map(([command, data]) => [command, data.closeType])).toEqual([
    ['/c/closeNativeAdv', 0],
    ['/c/closeAdv', undefined],
  ])
})

test('an embedded advert asks for itself and makes room once', () => {
  const onLoaded = vi.fn()
  const node = new Prefab('widget', widgetScene).create()
  const widget = new WidgetNativeAdv('emb_a', node, onLoaded)
  expect([sent[0]![0], node.visible]).toEqual(['/c/openAdv', false])
  GameGlobal.sendMsg('NATIVE_ADV_LOADED', advert('emb_a', 'one'))
  GameGlobal.sendMsg('NATIVE_ADV_LOADED', advert('emb_a', 'two'))
  expect([widget.getChildText('title')!.text, onLoaded.mock.calls.length, node.visible]).toEqual(['two', 1, true])
  widget.dispose()
  expect(sent.at(-1)![0]).toBe('/c/closeAdv')
})

test('a list without other games makes way', () => {
  mgrPanel.openPanel(PanelMoreGame)
  mgrSdk.onOpenJumpResult({ code: 1, type: 'list', jumpInfo: [] })
  for (let step = 0; step < 3; step++) frame.run(300)
  expect(mgrPanel.findPanel(PanelMoreGame)).toBeUndefined()
})

test('following rewards once', () => {
  const bag: Record<string, number> = {}
  const mItem = {
    isOwned: (id: string) => id in bag,
    addItem: (id: string, count: number) => (bag[id] = (bag[id] ?? 0) + count),
  }
  vi.spyOn(DataManagerHub, 'mItem', 'get').mockReturnValue(mItem as never)
  vi.spyOn(mgrAlert, 'alertItems').mockImplementation(() => {})
  for (let times = 0; times < 2; times++) {
    mgrPanel.openPanel(PanelFollow)
    mgrSdk.onFollowOfficialAccountResult({ code: 1 })
    timer.update(1000)
  }
  expect(bag).toEqual({ 1000: 20, 1026: 1 })
})
