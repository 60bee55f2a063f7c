import type { Node } from '../../../engine/2d/Node'
import { UIScrollView } from './UIScrollView'

/** Whether the finger that is down drags a list around the node: letting go of it then is no click. */
export function isBeingScrolled(node: Node): boolean {
  for (let parent = node.parent; parent; parent = parent.parent) {
    if (parent.getComponent(UIScrollView)?.isDragged) return true
  }
  return false
}
