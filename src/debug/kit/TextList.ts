import { Node, type Rect } from '../../engine/2d/Node'
import { ReuseScrollList } from '../../script/extensions/component/ReuseScrollList'
import { scroll_item } from './cells'

export interface TextListOptions<Entry> extends Rect {
  /** Cells beside each other. */
  columns?: number
  text?(entry: Entry): string
  /** Shows an entry in green or red instead of white. */
  isMarked?(entry: Entry, index: number): boolean
  onTap(entry: Entry, index: number): void
}

const ROW = 50

/** A scrolling list with a line of text for each entry. */
export class TextList<Entry> {
  readonly node = new Node()
  readonly cells: scroll_item[] = []
  entries: readonly Entry[] = []
  private readonly list = new ReuseScrollList()

  constructor({ x, y, width, height, columns = 1, text = String, isMarked, onTap }: TextListOptions<Entry>) {
    const { list, node, cells } = this
    Object.assign(list, { eachCount: columns, itemWidth: width / columns, itemHeight: ROW })
    list.onItemCreate = () => {
      cells.push(new scroll_item(list.itemWidth, ROW, (index) => onTap(this.entries[index]!, index)))
      return cells.at(-1)
    }
    list.onItemChange = (cell: scroll_item, index) => {
      const entry = this.entries[index]!
      cell.setData(text(entry), index)
      if (isMarked) cell.label.color = isMarked(entry, index) ? '#00ff00' : '#ff0000'
    }
    node.pos(x, y).size(width, height).addChild(new Node())
    node.graphics.drawRect(0, 0, width, height, '#00000066')
    node.attach(list)
  }

  /** From the top. */
  show(entries: readonly Entry[]): void {
    this.entries = entries
    this.list.updateList(entries.length, 0)
  }

  /** Writes the lines anew where they stand. */
  refresh(): void {
    for (const cell of this.cells) if (cell.enable) this.list.onItemChange!(cell, cell.idx)
  }

  clear(): void {
    this.list.clearAllItems()
  }
}
