import type { Node } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import type { PanelName } from '../../core/PanelName'
import { mgrPanel } from '../../ui/panels/mgrPanel'
import { getChild } from '../../ui/views/getChild'
import type { GuideTarget } from './GuideTarget'
import { mgrGuide } from './mgrGuide'

/** A reported node, or the key of an open panel and the names of the nodes down to one of its own. */
export type Target = GuideTarget | `${string}/${string}`

export function findUi(target: Target): Node | null {
  const reported = mgrGuide.getRegisterNode(target)
  if (reported) return reported
  const [key, ...names] = target.split('/')
  if (!names.length) return miss('malformed UI name:', target)
  const root = mgrPanel.findViewByName(key as PanelName)?.resNode
  if (!root) return miss('panel not found:', target)
  return getChild(root, names.join('/')) ?? miss('UI not found:', target)
}

function miss(why: string, target: string): null {
  Logger.warn('guide:', why, target)
  return null
}

/** Shown, and with its middle on the screen. */
export function isSeen(node: Node): boolean {
  for (let next: Node | null = node; next; next = next.parent) if (!next.visible || !next.active) return false
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 })
  return x >= 0 && y >= 0 && x <= GameGlobal.canvasWidth && y <= GameGlobal.canvasHeight
}
