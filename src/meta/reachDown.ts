import { GameGlobal } from '../core/GameGlobal'
import type { Node } from '../engine/2d/Node'
import type { ReuseScrollList } from '../script/extensions/component/ReuseScrollList'

const USUAL_HEIGHT = 1024
const EDGE = 30

/** On a tall screen the list and its frame reach further down, and what stands below them moves along. */
export function reachDown(list: ReuseScrollList, frame: Node, ...below: Node[]): void {
  const more = Math.max(0, (GameGlobal.canvasFitHeight - USUAL_HEIGHT) / 2 - EDGE)
  frame.height += more
  frame.y += more / 2
  list.height += more
  list.owner.y += more / 2
  for (const node of below) node.y += more
}
