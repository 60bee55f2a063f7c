import type { Node, Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { cop } from '../../data/config/cop'
import type { AdvRow } from '../../data/tables/items'
import { mgrAdv } from '../../sdk/mgrAdv'
import { SDKBridge } from '../../sdk/SDKBridge'
import { UIView } from '../../ui/views/UIView'

/** The place of an icon advert that the host draws over the game; chance decides whether a screen has one. */
export class SuspensionIconAdv extends UIView {
  override resourceName = 'res/prefab/SuspensionIconAdv.json'
  declare context: { advId: string; parent: Node }
  /** The placement, when chance has chosen it. */
  private row: AdvRow | undefined
  private isOpen = false

  override onCreateComplete(): void {
    this.setParent(this.context.parent)
    const row = mgrAdv.getAdvDb(this.context.advId)
    if (row && MathUtil.random(0, 100) <= (cop.ad_icon_hud_ratio[row.copIndex ?? 0] ?? 0)) this.row = row
    else this.hide()
  }

  refreshGuidState(focused: boolean): void {
    if (!this.row || focused === this.isOpen) return
    this.isOpen = focused
    if (focused) this.open(this.row)
    else mgrAdv.closeAdv(this.row.advName)
  }

  /** Past the manager's checks and counts; the platform spells the width so. */
  private open({ advId, advType }: AdvRow): void {
    const node = this.resNode!
    const layout = { ...shareOfScreen(node.localToGlobal({ x: 0, y: 0 })), whidht: node.width }
    SDKBridge.sendToSdk('/c/openAdv', { advId, type: advType, userData: '', tag: advId, layout, rewardType: 'show' })
  }
}

/** From the lower left corner, 0 to 1. The stage covers the host's whole frame, whatever its shape. */
function shareOfScreen({ x, y }: Point): Point {
  const share = (value: number) => Math.min(Math.max(value, 0), 1)
  return { x: share(x / GameGlobal.canvasWidth), y: share(1 - y / GameGlobal.canvasHeight) }
}
