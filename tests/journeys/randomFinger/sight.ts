import { RoleAvatar } from '../../../src/avatar/doll/RoleAvatar'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import type { Node, Point } from '../../../src/engine/2d/Node'
import { NodeEvent } from '../../../src/engine/2d/NodeEvent'
import { stage } from '../../../src/engine/2d/Stage'
import { Scene3D } from '../../../src/engine/3d/Scene3D'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { PanelLayer } from '../../../src/ui/panels/PanelLayer'

/** What the random finger sees of the game: where it can touch, and what is wrong. */

export interface Target extends Point {
  /** "PanelMain.buttonPlay" */
  name: string
}

const TOUCHES = [NodeEvent.MOUSE_DOWN, NodeEvent.MOUSE_UP, NodeEvent.CLICK]
const DEVELOPERS = /debug/i
/** Each of these is one message; a second may come before the first is read. */
const STACKABLE = ['PanelItemGet', 'PanelPanelLoading', 'PanelTip']
/** These lie on a screen that stays in use. */
const CARDS = ['PanelGuide', 'PanelOrder', 'PanelOrderList', 'PanelOverRemedy', 'PanelNativeBanner']

export const openPanels = (): string[] => window.probe!.panels().filter((key) => key !== 'PanelTip')

function walk(node: Node, visit: (node: Node) => void): void {
  if (!node.visible || !node.active) return
  visit(node)
  for (const child of node.children) walk(child, visit)
}

/** The middles of all nodes that listen to touches and that nothing covers. */
export function targets(): Target[] {
  const found: Target[] = []
  const keys = window.probe!.panels()
  for (const [index, { resNode }] of mgrPanel.view_stack.flat().entries()) {
    if (!resNode) continue
    walk(resNode, (node) => {
      if (!TOUCHES.some((type) => node['listeners']?.has(type)) || DEVELOPERS.test(node.name)) return
      const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 })
      if (stage.containsPoint(x, y) && node.contains(stage.hitTest(x, y)))
        found.push({ x, y, name: `${keys[index]}.${node.name.replace('cc_', '')}` })
    })
  }
  return found
}

function dollsInOneSpot(): boolean {
  let crowded = false
  walk(stage, (node) => {
    if (!(node instanceof Scene3D)) return
    const spots: string[] = []
    node.world.traverseVisible((object) => {
      if (object instanceof RoleAvatar && object.isInit) spots.push(object.matrixWorld.elements.slice(12).join())
    })
    crowded ||= new Set(spots).size < spots.length
  })
  return crowded
}

/** Nothing is to be touched through a screen or a dialog. */
export function touchedThrough(): string[] {
  const keys = window.probe!.panels()
  const top = mgrPanel.view_stack
    .flat()
    .findLastIndex((panel, index) => panel.panelLayer <= PanelLayer.DIALOG && !CARDS.includes(keys[index]!))
  const below = targets().find(({ name }) => keys.lastIndexOf(name.split('.')[0]!) < top)
  return below ? [`${below.name.split('.')[0]} can be touched through ${keys[top]}`] : []
}

/** What code writes when a value or a text is missing. */
const BROKEN_WORDS = /undefined|null|NaN|Infinity|\[object|^[a-z]{3}\w+\.\d+$/

/** What must never last longer than a moment. */
export function oddities(): string[] {
  const panels = openPanels()
  const twice = panels.filter((key, index) => panels.indexOf(key) < index && !STACKABLE.includes(key))
  const counts = Object.entries(DataManagerHub.mItem.getAllItemInBag())
  return [
    ...twice.map((key) => `${key} is open twice`),
    ...counts.filter(([, count]) => !(Number.isFinite(count) && count >= 0)).map(([id, n]) => `${n} of item ${id}`),
    ...(panels.indexOf('PanelMain') > 0 ? [`${panels[0]} is left under the main screen`] : []),
    ...(panels.length ? [] : ['no screen']),
    ...window.probe!.texts().flatMap((text) => (BROKEN_WORDS.test(text) ? [`the words "${text}"`] : [])),
    ...touchedThrough(),
    ...(dollsInOneSpot() ? ['two dolls in one spot'] : []),
  ]
}
