/*
 * Compares the node table of each view class with the scene file it names. The classes are
 * gathered by importing the modules, each scene is flattened to a map from node name to kind, and
 * `faultsOf` turns every mismatch into a sentence, so that one run reports them all.
 */
import { existsSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import type { SceneNode } from '../../engine/2d/sceneFormat'
import type { Binding } from './withScene'

/** Kinds of nodes that may stand in for the one that a view asks for. */
const FITTING: Record<string, readonly string[]> = {
  Label: ['Label'],
  Text: ['Text', 'Label'],
  Image: ['Image', 'Button'],
  Box: ['Box', 'View'],
  TextInput: ['TextInput'],
  UIBarMask: ['Image'],
}
const HANDLER = 'on_click_'

type View = { name: string; binding: Binding; prototype: object }

const modules = import.meta.glob<Record<string, unknown>>(['../../**/[A-Z]*.ts', '!**/*.test.ts'], { eager: true })
/**
 * `in` also sees inherited statics, so a subclass of a class made by `withScene` is found through
 * the `binding` of its base.
 */
const views = Object.values(modules)
  .flatMap(Object.values)
  .filter((value): value is View => typeof value === 'function' && 'binding' in value)

/**
 * Unnamed nodes are skipped but their children are still visited; of two nodes with one name, the
 * later visited wins.
 */
function kindsOf(node: SceneNode, kinds = new Map<string, string>()): Map<string, string> {
  if (node.name) kinds.set(node.name, node.type ?? 'Sprite')
  for (const child of node.children ?? []) kindsOf(child, kinds)
  return kinds
}

/** Those of a base that serves several scenes may find no button in some. */
function ownHandlers(view: View): string[] {
  const own = Object.getOwnPropertyNames(view.prototype).filter((name) => name.startsWith(HANDLER))
  // Climbs from the view up to and including the class that holds `binding` itself, and leaves out
  // the handlers above it.
  return Object.hasOwn(view, 'binding') ? own : [...own, ...ownHandlers(Object.getPrototypeOf(view))]
}

function faultsOf(view: View): string[] {
  const { file, nodes } = view.binding
  if (!existsSync(`public/${file}`)) return [`${file} does not exist`]
  const kinds = kindsOf(JSON.parse(readFileSync(`public/${file}`, 'utf8')))
  const ofNodes = Object.entries(nodes).flatMap(([name, wanted]) => {
    const kind = kinds.get(name)
    if (!kind) return [`${file} has no node ${name}`]
    // A wanted kind without an entry in `FITTING`, such as "UIButton", gives undefined here and
    // accepts any node. "Text" accepts a Label, but "Label" rejects a Text.
    return FITTING[wanted]?.includes(kind) === false ? [`${name} is a ${kind}, not a ${wanted}`] : []
  })
  // "on_click_buttonOk" looks up "cc_buttonOk" in the table; the closing `$` keeps "UIToggleGroup"
  // from passing as a toggle.
  const isClicked = (handler: string) => /^UI(Button|Toggle)$/.test(nodes[handler.replace(HANDLER, 'cc_')] ?? '')
  const deaf = ownHandlers(view).filter((handler) => !isClicked(handler))
  return [...ofNodes, ...deaf.map((handler) => `no button calls ${handler}`)]
}

test('every view finds the nodes of its table in its scene, and every click handler has its button', () => {
  // Without a known name in the list, an import pattern that matches nothing would let the next
  // check pass on no views.
  expect(views.map(({ name }) => name)).toContain('Temp')
  expect(views.flatMap((view) => faultsOf(view).map((fault) => `${view.name}: ${fault}`))).toEqual([])
})
