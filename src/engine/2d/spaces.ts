import type { Node, Point } from './Node'

const DEGREES = Math.PI / 180
const local: Point = { x: 0, y: 0 }

/** A point of the parent's space in that of the node. The result is shared: read it before the next call. */
export function toNodeSpace(node: Node, x: number, y: number): Point {
  let dx = x - node.x
  let dy = y - node.y
  if (node.rotation) {
    const cos = Math.cos(node.rotation * DEGREES)
    const sin = Math.sin(node.rotation * DEGREES)
    const turned = dx * cos + dy * sin
    dy = dy * cos - dx * sin
    dx = turned
  }
  local.x = dx / (node.scaleX || 1e-9) + node.pivotX
  local.y = dy / (node.scaleY || 1e-9) + node.pivotY
  const shift = node.scrollRect
  if (shift) {
    local.x += shift.x
    local.y += shift.y
  }
  return local
}

/** Changes a point of the node's space into one of its parent's. */
export function fromNodeSpace(node: Node, point: Point): void {
  const shift = node.scrollRect
  let x = (point.x - node.pivotX - (shift?.x ?? 0)) * node.scaleX
  let y = (point.y - node.pivotY - (shift?.y ?? 0)) * node.scaleY
  if (node.rotation) {
    const cos = Math.cos(node.rotation * DEGREES)
    const sin = Math.sin(node.rotation * DEGREES)
    const turned = x * cos - y * sin
    y = x * sin + y * cos
    x = turned
  }
  point.x = x + node.x
  point.y = y + node.y
}
