import { Image } from '../../../engine/2d/Image'
import type { Node, Point } from '../../../engine/2d/Node'
import { Logger } from '../../../core/Logger'
import { MathUtil } from '../../../core/util/MathUtil'
import { ReuseScrollSlot } from './ReuseScrollSlot'
import { UIScrollView } from './UIScrollView'

/** A row of the list: a prefab view, or anything else that can be placed and hidden. */
export interface ListItem {
  setParent(parent: Node): void
  setPosition(x: number, y: number): void
  enable: boolean
  /** Absent: loaded from the start. */
  isLoaded?: boolean
  dispose?(): void
}

const place: Point = { x: 0, y: 0 }

/**
 * A scrolling list of any length with a fixed ring of items: entry i always stands in slot i mod their number, and the
 * row that leaves one end is filled anew at the other. The owner makes and fills items in the callbacks, calls
 * `updateList`, and `clearAllItems` before it goes.
 */
export class ReuseScrollList extends UIScrollView {
  /** Items beside each other in a row, or below each other in a column of a sideways list. */
  eachCount = 1
  itemWidth = 100
  itemHeight = 100
  /** Where in its cell an item has its position. */
  itemAnchorX = 0
  itemAnchorY = 0
  /** 0 makes all items at once; else each waits so many passes for its turn. */
  itemCreateDeltaFrame = 0
  itemCreatePerCount = 1

  /** A picture that repeats behind the rows. */
  sectionRes = ''
  sectionSize = 0
  sectionSpace = 100
  sectionOffsetX = 0
  sectionOffsetY = 0

  onItemCreate: (() => any) | null = null
  onItemChange: ((item: any, index: number) => void) | null = null
  onItemClear: ((item: any) => void) | null = (item: ListItem) => item.dispose?.()
  onItemScroll: (() => void) | null = null
  onItemCreateComplete: (() => void) | null = null

  private m_bInit = false
  private _bCreating = false
  private m_items: ReuseScrollSlot[] = []
  private m_totalCount = 0
  private m_topIndex = 0
  private m_sections: Image[] = []
  private m_sectionTotalCount = 0
  private m_sectionTopIndex = 0

  private get m_itemCount(): number {
    return this.m_items.length
  }
  private slotOf(index: number): ReuseScrollSlot {
    return this.m_items[index % this.m_items.length]!
  }

  override onAwake(): void {
    this.setVerticle(this.vertical)
    super.onAwake()
  }

  override onDestroy(): void {
    this.onItemCreate = this.onItemChange = this.onItemClear = this.onItemScroll = this.onItemCreateComplete = null
    super.onDestroy()
    if (this.m_items.length) Logger.error('ReuseScrollList.onDestroy: 必须主动清理items!')
  }

  setVerticle(vertical: boolean): void {
    this.vertical = vertical
    this.horizontal = !vertical
  }

  // ---- geometry

  getItemPositionByIndex(index: number, out: Point = { x: 0, y: 0 }): Point {
    const across = index % this.eachCount
    const along = Math.floor(index / this.eachCount)
    out.x = ((this.vertical ? across : along) + this.itemAnchorX) * this.itemWidth
    out.y = ((this.vertical ? along : across) + this.itemAnchorY) * this.itemHeight
    return out
  }

  getSectionPositionByIndex(index: number, out: Point = { x: 0, y: 0 }): Point {
    out.x = this.sectionOffsetX
    out.y = this.sectionOffsetY + index * this.sectionSpace
    return out
  }

  /** Sizes along the direction of the list. */
  private get viewLength(): number {
    return this.vertical ? this.height : this.width
  }
  private get itemLength(): number {
    return this.vertical ? this.itemHeight : this.itemWidth
  }
  private get contentLength(): number {
    return Math.ceil(this.m_totalCount / this.eachCount) * this.itemLength
  }
  /** How far the list is scrolled. */
  private get offset(): number {
    return -(this.vertical ? this.content.y : this.content.x)
  }

  /** The part of the whole scrolling way at which an entry's row stands at the view's edge. */
  getPercent(index: number): number {
    const range = this.contentLength - this.viewLength
    return range <= 0 ? 0 : MathUtil.clamp01((Math.floor(index / this.eachCount) * this.itemLength) / range)
  }

  // ---- filling

  /** What is left out stays as it is; `time` scrolls there in so many seconds. */
  updateList(total = this.m_totalCount, topIndex = this.m_topIndex, time?: number, forceChange = true): void {
    if (!this.m_bInit) this.init()
    this.stopAutoScroll()
    this.m_totalCount = total
    const top = MathUtil.clamp(topIndex, 0, Math.max(0, total - 1))
    this.sizeContent()
    this.scrollToIndex(top, time)
    for (let index = this.m_topIndex; index < this.m_topIndex + this.m_itemCount; index++) {
      this.fill(this.slotOf(index), index, forceChange)
    }
  }

  /** Scrolls so that the entry stands in the middle of the view. */
  centerTo(index: number, time?: number): void {
    if (this._bCreating) Logger.warn('如果有异步创建动画，这个方法可能会造成动画异常.')
    const visibleCount = this.viewLength / this.itemLength
    this.scrollToIndex(index - (visibleCount - 1) / 2, time)
  }

  private scrollToIndex(index: number, time?: number): void {
    const percent = this.getPercent(index)
    if (this.vertical) this.scrollToPercentVertical(percent, time)
    else this.scrollToPercentHorizontal(percent, time)
    if (!time) this._onScrolling()
  }

  private sizeContent(): void {
    const across = this.eachCount * (this.vertical ? this.itemWidth : this.itemHeight)
    if (this.vertical) this.content.size(across, this.contentLength)
    else this.content.size(this.contentLength, across)
    if (this.m_sections.length) this.m_sectionTotalCount = Math.ceil(this.content.height / this.sectionSpace)
  }

  /** Gives a slot to an entry; past the end it is hidden. */
  private fill(slot: ReuseScrollSlot, index: number, force: boolean): void {
    if (index >= this.m_totalCount) {
      slot.hide()
      return
    }
    slot.setPosition(this.getItemPositionByIndex(index, place))
    slot.show()
    slot.tryChange(index, force)
  }

  private init(): void {
    this.m_bInit = true
    if (this.vertical && this.horizontal) {
      console.error('ReuseScrollList不支持同时在垂直和水平方向移动')
      this.horizontal = false
    }
    if (this.vertical && this.sectionRes) this.makeSections()
    const count = (Math.ceil(this.viewLength / this.itemLength) + 1) * this.eachCount
    for (let index = 0; index < count; index++) {
      const slot = new ReuseScrollSlot(this, this.itemCreateDeltaFrame)
      this.m_items.push(slot)
      if (this.itemCreateDeltaFrame === 0) slot.tryCreate()
      slot.setParent(this.content)
      slot.setPosition(this.getItemPositionByIndex(index, place))
    }
    if (this.itemCreateDeltaFrame) this.itemCreatePerCount = Math.max(1, this.itemCreatePerCount)
    this._bCreating = true
  }

  private makeSections(): void {
    if (this.sectionSpace === 0) {
      Logger.error("ReuseScrollList init: [sectionSpace] can't be 0.")
      return
    }
    const count = Math.ceil(this.height / this.sectionSpace) + 1
    for (let index = 0; index < count; index++) {
      const section = this.content.addChild(new Image())
      section.skin = this.sectionRes
      if (this.sectionSize) section.width = this.sectionSize
      const { x, y } = this.getSectionPositionByIndex(index, place)
      this.m_sections.push(section.pos(x, y))
    }
  }

  // ---- each frame

  override onUpdate(): void {
    super.onUpdate()
    if (this._bCreating) this.createItems()
  }

  /** Items come group by group: a group waits until all before it are loaded. */
  private createItems(): void {
    const group = this.itemCreateDeltaFrame ? this.itemCreatePerCount : this.m_itemCount
    let waiting = false
    for (let start = 0; start < this.m_itemCount && !waiting; start += group) {
      for (const slot of this.m_items.slice(start, start + group)) {
        if (slot.isLoaded) continue
        slot.tryCreate()
        waiting = true
      }
    }
    this._onScrolling()
    if (waiting) return
    this._bCreating = false
    this.onItemCreateComplete?.()
  }

  /** Moves rows that have left one end to the other. */
  protected override _onScrolling(): void {
    if (!this.m_bInit || !this.m_itemCount) return
    const { offset, itemLength } = this
    const rowTop = Math.floor(this.m_topIndex / this.eachCount) * itemLength
    if (offset < rowTop) this.moveToHead(Math.ceil((rowTop - offset) / itemLength) * this.eachCount)
    else if (offset > rowTop + itemLength) {
      this.moveToTail(Math.ceil((offset - rowTop - itemLength) / itemLength) * this.eachCount)
    }
    if (this.m_sections.length) this.moveSections(offset)
    this.onItemScroll?.()
  }

  private moveToHead(count: number): void {
    for (let moved = 0; moved < count && this.m_topIndex > 0; moved++) {
      this.m_topIndex--
      this.fill(this.slotOf(this.m_topIndex), this.m_topIndex, true)
    }
  }
  private moveToTail(count: number): void {
    for (let moved = 0; moved < count; moved++) {
      const index = this.m_topIndex + this.m_itemCount
      this.m_topIndex++
      this.fill(this.slotOf(index), index, true)
    }
  }

  private moveSections(offset: number): void {
    const count = this.m_sections.length
    const space = this.sectionSpace
    const top = this.m_sectionTopIndex * space + this.sectionOffsetY
    if (offset < top) {
      for (let moved = Math.ceil((top - offset) / space); moved > 0 && this.m_sectionTopIndex > 0; moved--) {
        this.placeSection(--this.m_sectionTopIndex)
      }
    } else {
      for (let moved = Math.ceil((offset - top - space) / space); moved > 0; moved--) {
        this.placeSection(this.m_sectionTopIndex++ + count)
      }
    }
  }
  private placeSection(index: number): void {
    const section = this.m_sections[index % this.m_sections.length]!
    section.visible = index < this.m_sectionTotalCount
    const { x, y } = this.getSectionPositionByIndex(index, place)
    section.pos(x, y)
  }

  // ---- items

  /** The item that shows an entry, while the entry is near the view. */
  getItem<Item = any>(index: number): Item | null {
    const inWindow = index >= this.m_topIndex && index < this.m_topIndex + this.m_itemCount
    return inWindow && index < this.m_totalCount ? ((this.slotOf(index).item ?? null) as Item | null) : null
  }

  /** In the order of the slots, until the visitor returns true. */
  foreachItems(visitor: (item: any) => boolean | void): void {
    this.m_items.some((slot) => visitor(slot.item))
  }

  /** In the order of the entries, until the visitor returns true or an entry has no item. */
  foreachItemsByOrder(visitor: (item: any) => boolean | void): void {
    for (let index = this.m_topIndex; ; index++) {
      const item = this.getItem(index)
      if (!item || visitor(item)) return
    }
  }

  clearAllItems(): void {
    for (const slot of this.m_items) slot.tryClear()
    this.m_items = []
  }
}
