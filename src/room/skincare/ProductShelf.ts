import type { Image } from '../../engine/2d/Image'
import type { Node, Point } from '../../engine/2d/Node'
import { db } from '../../data/config/db'
import { ItemDbFields } from '../../data/config/ItemDbFields'
import type { BrushRow } from '../../data/tables/dressUp'
import { UIDrag } from '../../script/extensions/component/UIDrag'
import type { UIHVLayout } from '../../script/extensions/component/UIHVLayout'
import type { EffectSprite } from '../../ui/effects/EffectSprite'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { above, type Carried } from '../above'
import { isGuidedRun } from './isGuidedRun'
import { mgrSkincare } from './mgrSkincare'
import { type ProductChoice, SkincareItem } from './SkincareItem'
import type { FaceStep } from './SkincareStep'

/** The nodes of the panel on which the products stand. */
export interface ShelfNodes {
  trayNode: Node
  skincareLayout: UIHVLayout
  optItemNode: Node
  itemIcon: Image
}

const PRODUCTS = 3
/** An empty tray sinks out of sight. */
const LOWERED = 230
const GUIDE_TARGET = 'PanelSkincare.item0'

const { tween, PROP, OPTION } = TweenUtil

/** The three products of a step, and the holder from which the chosen one is taken into the hand. */
export class ProductShelf {
  skincareItems: SkincareItem[] = []
  /** The step is done with a product. */
  bNeedItem = false
  curSelectItemId: string | undefined
  brushDb: BrushRow | undefined
  private nodes: ShelfNodes
  private flying: EffectSprite | undefined
  private rest: Point

  constructor(nodes: ShelfNodes) {
    this.nodes = nodes
    this.rest = { x: nodes.itemIcon.x, y: nodes.itemIcon.y }
    // A quick finger takes the product before it has landed.
    this.drag.onTouchStartCallback = () => this.land()
  }

  get drag(): UIDrag {
    return this.nodes.itemIcon.getComponent(UIDrag)!
  }

  /** The middle of the holder on the stage, wherever the product is. */
  get restingPlace(): Point {
    return this.nodes.optItemNode.localToGlobal({ ...this.rest })
  }

  /** Where the finger belongs for the chosen product to work at a point. */
  fingerFor({ x, y }: Point): Point {
    const { pivotX, pivotY, scaleX } = this.nodes.itemIcon
    const [holdX = 0, holdY = 0] = this.brushDb?.holdOffset ?? []
    const [tipX = pivotX, tipY = pivotY] = this.brushDb?.anchor ?? []
    return { x: x - holdX - (tipX - pivotX) * scaleX, y: y - holdY - (tipY - pivotY) * scaleX }
  }

  get carried(): Carried | undefined {
    if (!this.brushDb) return undefined
    const { pivotX, pivotY, scaleX, width } = this.nodes.itemIcon
    const [holdX = 0, holdY = 0] = this.brushDb.holdOffset ?? []
    return { skin: this.brushDb.icon, x: holdX - pivotX * scaleX, y: holdY - pivotY * scaleX, size: width * scaleX }
  }

  offer(step: FaceStep): void {
    const { trayNode, skincareLayout, optItemNode } = this.nodes
    const row = skincareLayout.owner
    const products = mgrSkincare.getProducts(step)
    this.empty()
    this.bNeedItem = optItemNode.visible = products.length === PRODUCTS
    tween(trayNode, true)
      .to(0.3, { y: this.bNeedItem ? 0 : LOWERED }, OPTION.SINE_OUT)
      .start()
    if (!this.bNeedItem) {
      tween(row, true).to(0.2, PROP.ALPHA0).hide().start()
      return
    }
    for (const [index, product] of products.entries()) {
      const item = (this.skincareItems[index] ??= this.makeItem())
      item
        .setItem(product.id)
        .setOptType(step)
        .popIn(0.2 * index)
    }
    if (isGuidedRun()) above.guide.registerGuideNode(GUIDE_TARGET, this.skincareItems[0]!.node, true)
    row.mouseEnabled = undefined
    tween(row, true).show().to(0.2, PROP.ALPHA1).start()
  }

  private makeItem(): SkincareItem {
    const item = new SkincareItem()
    item.callIfLoaded(() => this.nodes.skincareLayout.addChild(item.node))
    return item
  }

  /** The product leaps from its button into the holder. */
  choose({ itemDb, item }: ProductChoice): void {
    const { itemIcon } = this.nodes
    this.stopFlight()
    this.curSelectItemId = itemDb.id
    for (const other of this.skincareItems) other.setChosen(other === item)
    const brush = (this.brushDb = db.get_brush_db(ItemDbFields.getBrushId(itemDb) ?? ''))
    if (brush?.holdOffset?.length === 2) this.drag.setOffset(...brush.holdOffset)
    itemIcon.mouseEnabled = true
    if (!brush) return
    const goal = UIHelper.getSelfGlobalPos(itemIcon)
    this.flying = UIHelper.playImageScaleAndJump(brush.icon, item.getIconPos(), goal, undefined, () => {
      this.flying = undefined
      this.land()
    })
  }

  private land(): void {
    this.stopFlight()
    this.nodes.itemIcon.skin = this.brushDb?.icon
  }

  private stopFlight(): void {
    if (!this.flying) return
    TweenUtil.clearTween(this.flying)
    this.flying.putBack()
    this.flying = undefined
  }

  /** The step is over: nothing is held, and nothing more can be bought for it. */
  empty(): void {
    const { itemIcon, skincareLayout } = this.nodes
    this.stopFlight()
    this.drag.cancelDrag()
    this.curSelectItemId = this.brushDb = undefined
    itemIcon.skin = ''
    itemIcon.mouseEnabled = skincareLayout.owner.mouseEnabled = false
    for (const item of this.skincareItems) item.setChosen(false)
  }

  dispose(): void {
    this.stopFlight()
    for (const item of this.skincareItems.splice(0)) item.dispose()
    above.guide.unregisterGuideNode(GUIDE_TARGET)
  }
}
