import type { DebugNode } from './DebugSurface'

/** Lets a finger push a node upwards and back down to where it began; `lowest` is where pushing ends. */
export function scrollByDrag(node: DebugNode, lowest = () => -Infinity): void {
  let [nodeY, touchY] = [0, 0]
  node.onTouch((touch, _x, y) => {
    if (touch === 'began') [nodeY, touchY] = [node.y, y]
    if (touch === 'moved') node.y = Math.min(0, Math.max(lowest(), nodeY + y - touchY))
  })
}
