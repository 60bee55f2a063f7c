import type { Node } from '../../engine/2d/Node'

/** Follows direct children along "a/b/c"; "/" is the node itself. Null as soon as one is missing. */
export function getChild(node: Node, path: string): Node | null {
  if (path === '/') return node
  let next: Node | null = path ? node : null
  for (const name of path.split('/')) next = next && next.getChildByName(name)
  return next
}
