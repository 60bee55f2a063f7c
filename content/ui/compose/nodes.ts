import type { NodeKind, NodeProps, SceneNode, SceneScript } from '../../../src/engine/2d/sceneFormat'

/**
 * The smallest words of the composer. One rule for places everywhere: x and y lead from the middle of the parent to the
 * middle of the node. Nodes that must keep to an edge of the screen say `top`, `left` and so on instead.
 */
export interface Spec extends NodeProps {
  /** Nodes called "cc_" + field become that field of the panel. */
  name?: string
  scripts?: SceneScript[]
}

export function node(type: NodeKind, spec: Spec, children: SceneNode[] = []): SceneNode {
  const { name, scripts, ...props } = spec
  const { width = 0, height = 0 } = props
  return {
    type,
    ...(name && { name }),
    props: { anchorX: 0.5, anchorY: 0.5, ...props },
    ...(scripts?.length && { scripts }),
    ...(children.length && { children: children.map((child) => fromCorner(child, width, height)) }),
  }
}

/** The engine counts from the parent's corner. */
function fromCorner(child: SceneNode, width: number, height: number): SceneNode {
  const { x = 0, y = 0, ...props } = child.props ?? {}
  return { ...child, props: { x: x + width / 2, y: y + height / 2, ...props } }
}

export const component = (name: string, properties: Record<string, unknown> = {}): SceneScript => ({
  type: `script/extensions/component/${name}.ts`,
  ...properties,
})

/** Words by their key in the string tables, or a picture by its name in the language folders. */
export const translated = (key: string): SceneScript => ({ type: 'script/common/I18nComponent.ts', key })

/** Holds others; without a size it is just a place. */
export const group = (spec: Spec, children: SceneNode[] = []) => node('Sprite', spec, children)

/** A picture: "kit/close" is res/ui/kit/close.png. */
export const image = (skin: string, spec: Spec = {}, children: SceneNode[] = []) =>
  node('Image', { ...spec, skin: skinPath(skin) }, children)

export const skinPath = (skin: string) => (skin.startsWith('res/') || !skin ? skin : `res/ui/${skin}.png`)

/** A picture with lettering, one for each language; it needs a size of its own when something is placed in it. */
export const languageImage = (name: string, spec: Spec = {}, children: SceneNode[] = []) =>
  node('Image', { ...spec, scripts: [translated(name), ...(spec.scripts ?? [])] }, children)
