import type { SceneNode } from '../../src/engine/2d/sceneFormat'

/** What a view says that it binds: its scene file and the kind of each node. */
interface Binding {
  scene: string
  nodes: Map<string, string>
}

/** Kinds of nodes that may stand in for the one that the view asks for. */
const FITTING: Record<string, readonly string[]> = {
  Label: ['Label'],
  Text: ['Text', 'Label'],
  Image: ['Image', 'Button'],
  Box: ['Box', 'View'],
  TextInput: ['TextInput'],
  UIBarMask: ['Image'],
}

/** Reads the export table from the source of a view; nothing when it has no scene or table of its own. */
export function readBinding(source: string): Binding | undefined {
  const scene = /resourceName = '(res\/[\w/]+\.json)'/.exec(source)?.[1]
  const table = /_exportNodeInfo(?::[^=]+)? = \{([\s\S]*?)\n  \}/.exec(source)?.[1]
  if (!scene || !table) return undefined
  // Numbered nodes are written as a pattern: one of them is looked for.
  const nodes = [...table.matchAll(/(cc_\w+)(?:\$\{\w+\})?[`']?(?:: |, )'(\w+)'/g)].map(
    ([all, name, kind]): [string, string] => [all.includes('${') ? `${name}0` : name!, kind!],
  )
  return { scene, nodes: new Map(nodes) }
}

/** Names each node that a view binds and that its scene lacks, or has as another kind. */
export function checkBinding({ scene, nodes }: Binding, root: SceneNode): string[] {
  const kinds = new Map<string, string>()
  const walk = (node: SceneNode) => {
    if (node.name) kinds.set(node.name, node.type ?? 'Sprite')
    for (const child of node.children ?? []) walk(child)
  }
  walk(root)
  return [...nodes].flatMap(([name, wanted]) => {
    const kind = kinds.get(name)
    if (!kind) return [`${scene} has no node ${name}, which its view binds as ${wanted}`]
    const fitting = FITTING[wanted]
    return fitting && !fitting.includes(kind) ? [`${scene}: ${name} is a ${kind}, its view wants a ${wanted}`] : []
  })
}
