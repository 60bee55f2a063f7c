/*
 * Draws a shoe from part ids sorted into layers and moves the foot that tries it on. Parts come in
 * through the setters, which end in setParts: it clears the layer, adds the views that the tables
 * list for each part and remembers the ids. The fitting and the failing try share one drop, which
 * moves the foot and skirt views, so setFoot has to come first.
 */
import { Image } from '../../engine/2d/Image'
import { Node } from '../../engine/2d/Node'
import { db } from '../../data/config/db'
import { SpineNode } from '../../ui/effects/SpineNode'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

export const ShoeLayer = { FOOT: 0, SOLE: 1, VAMP: 2, DECORATION: 3, SKIRT: 4 } as const
export type ShoeLayer = (typeof ShoeLayer)[keyof typeof ShoeLayer]

/** By layer: the foot stands on the sole and under everything else. */
const Z_ORDERS = [20, 10, 30, 40, 50]
const LEG = '100001'
/** How far above the shoe the foot starts, and where it stops when the shoe is not hers. */
const DROP = { from: 1000, stuck: 250, seconds: 1.5 }

/** A shoe built of parts in layers, and the foot that tries it on. */
export class ShoeAvatar extends Node {
  /** Where the middle of the shoe lies in this node. */
  static readonly MIDDLE = { x: -100, y: 650 }

  readonly curWearParts: Partial<Record<ShoeLayer, readonly string[]>> = {}
  private partViews: Partial<Record<ShoeLayer, Node[]>> = {}

  setFoot(nailParts: readonly string[], skirtParts: readonly string[]): void {
    this.setParts(ShoeLayer.FOOT, [LEG, ...nailParts])
    this.setParts(ShoeLayer.SKIRT, skirtParts)
  }
  setSole(parts: readonly string[]): void {
    this.setParts(ShoeLayer.SOLE, parts)
  }
  setVamp(parts: readonly string[]): void {
    this.setParts(ShoeLayer.VAMP, parts)
  }
  setDecoration(parts: readonly string[]): void {
    this.setParts(ShoeLayer.DECORATION, parts)
  }

  setParts(layer: ShoeLayer, parts: readonly string[]): void {
    this.clearType(layer)
    for (const partId of parts) this.addPart(layer, partId)
    this.curWearParts[layer] = parts
  }

  clearType(layer: ShoeLayer): void {
    for (const view of this.partViews[layer] ?? []) view.destroy()
    delete this.partViews[layer]
    delete this.curWearParts[layer]
  }

  private addPart(layer: ShoeLayer, partId: string): void {
    const row = db.get_shoe_part_db(partId)
    const layouts = db.get_shoe_config_data(partId)?.layoutList
    // viewList, layoutList and zOrderList belong together by index. A view without a name or a
    // layout is skipped, and a part without a row adds nothing.
    row?.viewList.forEach((view, index) => {
      const layout = layouts?.[index]
      if (!view || !layout) return
      const node = this.addChild(view.endsWith('.png') ? new Image().loadImage(view).anchor(0.5) : new SpineNode(view))
      node.pos(layout.pos.x, layout.pos.y).scale(layout.scl).rotation = layout.rot
      // A missing or zero order falls back to the layer's own, such as 10 for the sole and 20 for
      // the foot.
      node.zOrder = row.zOrderList[index] || Z_ORDERS[layer]!
      ;(this.partViews[layer] ??= []).push(node)
    })
  }

  playTrySucAnim(onDone: () => void): void {
    this.dropFoot(0, onDone)
  }
  playTryFailAnim(onDone: () => void): void {
    this.dropFoot(DROP.stuck, onDone)
  }

  /**
   * A view resting at y 600 starts at -400 and comes down to 600 when the gap is 0, or stops at
   * 350 when the gap is 250.
   */
  private dropFoot(gap: number, onDone: () => void): void {
    const views = [ShoeLayer.FOOT, ShoeLayer.SKIRT].flatMap((layer) => this.partViews[layer] ?? [])
    // Without any views no tween would report the end, and the caller would wait for ever. With
    // several, only the first one reports, so onDone runs once.
    if (!views.length) onDone()
    views.forEach((view, index) => {
      const y = view.y - gap
      view.y -= DROP.from
      TweenUtil.tween(view)
        .to(DROP.seconds, { y }, TweenUtil.OPTION.SINE_IN_OUT)
        .call(index === 0 ? onDone : undefined)
        .start()
    })
  }
}
