/*
 * Shows the items of one type with their counts and changes the selected one. A tab refills the
 * list, a tap stores the id, and the buttons read that id when pressed, so they do nothing until
 * an item is selected. Count changes go to mItem, level-ups to mUp.
 */
import { Tools } from '../../core/util/Tools'
import { db } from '../../data/config/db'
import { UpAttr } from '../../data/ids/UpAttr'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { DebugBase } from '../kit/DebugBase'
import { DebugUI } from '../kit/DebugUI'
import { showTip } from '../kit/showTip'
import type { TextList } from '../kit/TextList'

/** By item type, from 1. */
const TYPES = ['货币', '物品', '掉落', '养成', '特殊']
/** The reason that the bag is told. */
const BY_DEVELOPER = 2

const titleOf = (id: string) => `[${id}]${db.get_item_db(id)?.name}`

/** Adds, takes and levels up any item. */
export class DebugItem extends DebugBase {
  override resourceName = 'DebugItem'
  items!: TextList<string>
  readonly types = DebugUI.create_tab(80, this, this.showType, TYPES).pos(100, 40)
  readonly count = DebugUI.create_input('1', 10, 820)
  private itemId: string | undefined

  override buildUi(): void {
    const text = (id: string) => `${titleOf(id)}    ${DataManagerHub.mItem.getItemCount(id)}`
    this.items = this.addList({ x: 10, y: 100, width: 400, height: 700, text, onTap: (id) => this.select(id) })
    this.add(this.types)
    this.add(this.count)
    this.addButtons(100, 820, { 添加物品: () => this.changeCount(), 升级: () => this.levelUp() })
  }

  private showType(index: number): void {
    const rows = Object.entries(db.get_item_db_map() ?? {})
    // Tabs count from 0 and types from 1, so the second tab, index 1, lists the rows of type 2.
    this.items.show(rows.flatMap(([id, { type }]) => (type === index + 1 ? [id] : [])))
  }

  private select(id: string): void {
    this.itemId = id
    this.items.refresh()
    showTip(`选中[${id}]`)
  }

  private changeCount(): void {
    // 0 is also the fallback of the parse, and it changes nothing. The sign picks the call: 3 adds
    // three, -3 becomes subItem with 3.
    const count = Tools.safeParseInt(this.count.text, 0)
    if (!this.itemId || !count) return
    if (count > 0) DataManagerHub.mItem.addItem(this.itemId, count, BY_DEVELOPER)
    else DataManagerHub.mItem.subItem(this.itemId, -count, BY_DEVELOPER)
    showTip(`改变[${this.itemId}]数量${count}`)
    // The rows print the counts, so they are drawn again after a change.
    this.items.refresh()
  }

  private levelUp(): void {
    if (!this.itemId) return
    DataManagerHub.mUp.lvupAttr(this.itemId, UpAttr.Base, true)
    showTip(`升级${titleOf(this.itemId)}`)
  }
}
