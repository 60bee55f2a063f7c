/*
 * List cells built in code instead of from a layout, one with a centred label and one with a
 * checkbox as well. A list can fill the same cell again and again through `setData`, and taps and
 * toggles report the index that was set last.
 */
import { Node } from '../../engine/2d/Node'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import type { Checkbox } from './Checkbox'
import { DebugUI } from './DebugUI'

const BOX_ROOM = 32

/** A cell of a list with one line in its middle. */
export class scroll_item extends UIView {
  readonly label = DebugUI.create_label(0, 0, undefined, 24)
  idx = 0

  constructor(width: number, height: number, onClick: (index: number, cell: scroll_item) => void) {
    super()
    const node = new Node().size(width, height)
    Object.assign(this.label, { wordWrap: true, align: 'center', valign: 'middle', minScale: 0.5, stroke: 3 })
    node.addChild(this.label).size(width, height)
    // `idx` is read at the tap, so a refilled cell reports its present entry.
    UIHelper.addScrollViewClick(node, () => onClick(this.idx, this))
    this.createFromNode(node)
  }

  setData(text: string, index: number): void {
    this.label.text = text
    this.idx = index
  }
}

/** The same with a checkbox before the line. */
export class scroll_toggle_item extends scroll_item {
  readonly checkbox: Checkbox

  constructor(
    width: number,
    height: number,
    onClick: (index: number, cell: scroll_item) => void,
    onToggle: (index: number, selected: boolean) => void,
  ) {
    super(width, height, onClick)
    this.checkbox = this.node.addChild(DebugUI.create_checkbox((selected) => onToggle(this.idx, selected)))
    this.checkbox.centerY = 0
    // In a cell 200 wide the line starts at 32 and is 168 wide.
    Object.assign(this.label, { x: BOX_ROOM, width: width - BOX_ROOM, align: 'left' })
  }

  /**
   * The default unticks a refilled cell, which would otherwise keep the tick of its former entry.
   */
  override setData(text: string, index: number, selected = false): void {
    super.setData(text, index)
    this.checkbox.selected = selected
  }
}
