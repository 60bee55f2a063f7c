import { cop } from '../../../src/data/config/cop'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import { ItemId } from '../../../src/data/ids/ItemId'
import type { Label } from '../../../src/engine/2d/Label'
import { stage } from '../../../src/engine/2d/Stage'
import { Text } from '../../../src/engine/2d/Text'
import { frame } from '../../../src/engine/frame'
import { loader } from '../../../src/engine/loader/Loader'
import { ResType } from '../../../src/engine/loader/ResType'
import type { Node } from '../../../src/engine/2d/Node'
import type { Prefab } from '../../../src/engine/2d/Prefab'
import { WidgetNativeAdv } from '../../../src/meta/platform/WidgetNativeAdv'
import { mgrAdv } from '../../../src/sdk/mgrAdv'
import { QXModuleQxsdkDemo } from '../../../src/sdk/qx/demo/QXModuleQxsdkDemo'
import { channel } from '../../../src/sdk/qx/modules/QXSdkModuleLoader'
import { QXSdkConfig } from '../../../src/sdk/qx/settings/QXSdkConfig'
import { FlyItem } from '../../../src/ui/effects/FlyItem'
import { mgrAlert } from '../../../src/ui/alerts/mgrAlert'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { PanelBase } from '../../../src/ui/panels/PanelBase'
import { PanelLayer } from '../../../src/ui/panels/PanelLayer'
import type { PanelStyle } from '../../../src/ui/panels/PanelStyle'
import { Spine } from '../../../src/ui/effects/Spine'
import { until } from './stepping'

/** What journeys do inside the served game, among its own modules. */

/** Journeys rely on what it answers, whatever platform the game is published on. Before the first frame. */
export const useBuiltInChannel = (): void => void (channel.Module = QXModuleQxsdkDemo)

// ---- rewards and adverts

export const bag = (): Record<string, number> => ({ ...DataManagerHub.mItem.getAllItemInBag() })
export const coins = (): number => DataManagerHub.mItem.getItemCount(ItemId.COIN)

/** The player has got coins; the dialog that says so offers more for a film. */
export function giveCoins(count: number): void {
  mgrAlert.addAndAlert({ itemId: ItemId.COIN, count })
}

/** Lets coins fly from the middle of the screen; tells how far from their counter each was seen last. */
export function flyCoins(): number[] {
  mgrAlert.playItemToCurrency(ItemId.COIN, { x: 288, y: 500 }, 5)
  const { x, y } = mgrAlert.uiCoinPos!
  const distances = new Map<FlyItem, number>()
  for (let time = 0; time < 1500; time += 25) {
    frame.run(25)
    for (const icon of mgrPanel.getLayerNode(PanelLayer.DIALOG).children) {
      if (icon instanceof FlyItem) distances.set(icon, Math.hypot(icon.x - x, icon.y - y))
    }
  }
  return [...distances.values()]
}

/** Opens the placements that only the remote configuration opens. */
export function openAllAdverts(): void {
  for (const name of ['ad_interstitial_ratios', 'ad_banner_ratios', 'ad_embedded_ratios'] as const) {
    cop[name] = Array<number>(40).fill(100)
  }
  mgrAdv.hotfixCop()
}

/** Values of the remote configuration last until the page is loaded again. */
export const setCop = (values: Partial<typeof cop>): void => void Object.assign(cop, values)

export const showAdvert = (name: string): boolean => mgrAdv.dispatchAdv(name)
export const viewsLeft = (name: string): number => mgrAdv.getLeftCount(name)

/** An advert inside another screen. */
export async function embedAdvert(name: string): Promise<void> {
  const prefab = await loader.loadAsync<Prefab>('res/prefab/WidgetNativeAdv.json', ResType.PREFAB2D)
  const node = mgrPanel.getLayerNode(PanelLayer.UI).addChild(prefab!.create())
  new WidgetNativeAdv(name, node.pos(288, 300))
}

export function setSecret(name: string, value: string): void {
  QXSdkConfig.getConfig()[name] = value
}

/** Where a text stands on the page. */
export function placeOf(words: string): [x: number, y: number] {
  const find = (node: Node): Node | undefined => {
    if (node instanceof Text && node.text === words) return node
    for (const child of node.children) {
      const found = find(child)
      if (found) return found
    }
    return undefined
  }
  const text = find(stage)
  if (!text) throw new Error(`"${words}" is nowhere on the stage`)
  const { x, y } = text.localToGlobal({ x: text.width / 2, y: text.height / 2 })
  return [(x / stage.width) * window.innerWidth, (y / stage.height) * window.innerHeight]
}

// ---- panels

/** A dialog whose words are its name. */
class PanelTest extends PanelBase {
  override resourceName = 'res/ui/PanelShare.json'
  protected override _exportNodeInfo = { cc_mask: 'Sprite', cc_descLabel: 'Label', cc_buttonOk: 'UIButton' }
  declare context: string
  declare descLabel: Label

  override buildUi(): void {
    this.descLabel.text = this.context
  }
  on_click_buttonOk(): void {
    this.close()
  }
}

export const closeScreens = (): void => mgrPanel.closeLayer(PanelLayer.UI)

export function openPanel(name: string, panelLayer: PanelLayer, panelStyle: PanelStyle): Promise<void> {
  class Styled extends PanelTest {
    override panelLayer = panelLayer
    override panelStyle = panelStyle
  }
  return new Promise((done) => mgrPanel.openPanel(Styled, name, false, () => done()))
}

/** Names of the test panels that have the focus of their layer. */
export function focused(): string[] {
  const panels = mgrPanel.view_stack.flat().filter((panel) => panel instanceof PanelTest && panel.isFocus)
  return panels.map((panel) => String(panel.context))
}

// ---- figures

/** Plays two passes of one animation and one of another, and tells what it heard and saw. */
export async function playFigure(id: string, looped: string, once: string): Promise<string[]> {
  const heard: string[] = []
  const figure = new Spine(id)
  let all: string[] | undefined
  const done = (list: string[]) => void (all = list)

  figure.create((ok) => {
    if (!ok) return done(['not loaded'])
    figure.setParent(mgrPanel.getLayerNode(PanelLayer.TOP))
    figure.setPosition(288, 500)
    figure.setCompleteListener(
      null,
      () => {
        heard.push(`pass of ${figure.curAnimName}`)
        if (heard.length === 2) figure.play(once, false)
      },
      false,
    )
    figure.play(looped)
    figure.setStopListener(null, () => {
      figure.dispose()
      done([...heard, 'over'])
    })
  })
  return until('the end of the figure', () => all)
}
