/*
 * Turns each `UI_SHOW_TIP` message into a toast and stacks the toasts around the middle of the
 * screen. At most four toast nodes are created; they stay in the list when they have faded and are
 * used again from its end. The panel needs no layout file, since it builds its root in code.
 */
import { Node } from '../../engine/2d/Node'
import { ResType } from '../../engine/loader/ResType'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrRes } from '../../core/loading/mgrRes'
import { PanelBase } from '../panels/PanelBase'
import { PanelLayer } from '../panels/PanelLayer'
import { PanelStyle } from '../panels/PanelStyle'
import { TIP_PLATE, TipItem } from './TipItem'

const MOST = 4
const NEWEST_Y = -150
const STEP = -70

/** Shows the toasts of the whole game, above everything. */
export class PanelTip extends PanelBase {
  override resourceName = 'PanelTip'
  override panelLayer: PanelLayer = PanelLayer.TOP
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override bResetRootNode = false
  private center = new Node()
  /** The newest first. */
  private tips: TipItem[] = []

  override create(callback?: (ok: boolean) => void): void {
    // There is no layout to wait for, so success is reported at once, even before the root exists.
    callback?.(true)
    const root = new Node().size(GameGlobal.canvasWidth, GameGlobal.canvasHeight)
    root.name = 'PanelTip'
    // Taps go through to the panels beneath.
    root.mouseEnabled = false
    root.addChild(this.center).pos(GameGlobal.centerX, GameGlobal.centerY)
    this.createFromNode(root)
  }

  override buildUi(): void {
    // So that the first toast has its plate at once.
    mgrRes.loadRes(TIP_PLATE, ResType.IMAGE)
    this.registerMsg({ UI_SHOW_TIP: (text) => this.showTip(String(text)) })
  }

  private showTip(text: string): void {
    const same = this.tips.find((tip) => !tip.isDone && tip.equals(text))
    if (same) {
      same.keepAnim()
      return
    }
    // With four in the list the oldest is taken over, even if it still shows.
    const tip = this.tips.length < MOST ? this.center.addChild(new TipItem()) : this.tips.pop()!
    this.tips.unshift(tip)
    tip.setText(text)
    tip.play()
    for (const [index, shown] of this.tips.entries()) {
      if (shown.isDone) break
      // The newest stands at -150 and the next ones at -220, -290 and -360, so a new toast moves
      // the older ones up a step.
      shown.y = NEWEST_Y + STEP * index
    }
  }
}
