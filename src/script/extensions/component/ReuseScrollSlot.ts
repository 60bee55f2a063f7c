import type { Node, Point } from '../../../engine/2d/Node'
import type { ListItem, ReuseScrollList } from './ReuseScrollList'

/** One cell of a list's ring: holds an item, or what is asked of it until it is made. */
export class ReuseScrollSlot {
  item: ListItem | null | undefined
  /** The entry that the item shows; -1 before the first. */
  index = -1
  private readonly list: ReuseScrollList
  /** Passes to wait before the item is made. */
  private delay: number
  private disposed = false
  private parent: Node | undefined
  private readonly position: Point = { x: 0, y: 0 }
  private visible = true

  constructor(list: ReuseScrollList, delay: number) {
    this.list = list
    this.delay = delay
  }

  get isLoaded(): boolean {
    return !!this.item && this.item.isLoaded !== false
  }

  tryCreate(): void {
    if (this.disposed || this.item) return
    if (this.delay > 0) {
      this.delay--
      return
    }
    const item = this.list.onItemCreate?.()
    if (!item) return
    this.item = item
    if (this.parent) item.setParent(this.parent)
    item.setPosition(this.position.x, this.position.y)
    item.enable = this.visible
    if (this.index >= 0) this.list.onItemChange?.(item, this.index)
  }

  /** Fills the item for an entry; without `force` only when it shows another one. */
  tryChange(index: number, force: boolean): void {
    if (index === this.index && !force) return
    this.index = index
    if (this.item) this.list.onItemChange?.(this.item, index)
  }

  tryClear(): void {
    this.disposed = true
    if (this.item) this.list.onItemClear?.(this.item)
    this.item = undefined
  }

  setParent(parent: Node): void {
    this.parent = parent
    this.item?.setParent(parent)
  }
  setPosition(position: Readonly<Point>): void {
    this.position.x = position.x
    this.position.y = position.y
    this.item?.setPosition(position.x, position.y)
  }
  show(): void {
    this.setVisible(true)
  }
  hide(): void {
    this.setVisible(false)
  }
  private setVisible(visible: boolean): void {
    this.visible = visible
    if (this.item && this.item.enable !== visible) this.item.enable = visible
  }
}
