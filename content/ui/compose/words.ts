import { candies, ink, linkText, softText, text, type ButtonKind } from '../draw/colors'
import type { NodeProps, SceneNode } from '../../../src/engine/2d/sceneFormat'
import { node, translated, type Spec } from './nodes'

export { COMMON } from '../../../src/core/texts/common'

/** What the words are there for decides how they look. */
const roles = {
  /** On a ribbon. */
  title: { font: 'Display', fontSize: 38, color: '#FFFFFF', stroke: 9, strokeColor: '#7F174D', drop: 2.5 },
  /** Names of things, heads of sections. */
  head: { font: 'Display', fontSize: 25, color: text },
  /** Sentences on paper. */
  body: { font: 'Body', fontSize: 22, color: text },
  /** Second line, from 18 px up. */
  note: { font: 'Body', fontSize: 18, color: softText },
  link: { font: 'Display', fontSize: 20, color: linkText },
  /** Over the room or a picture: never without its outline. */
  over: { font: 'Display', fontSize: 20, color: '#FFFFFF', stroke: 6.5, strokeColor: ink },
  /** On bars. */
  count: { font: 'Display', fontSize: 19, color: '#FFFFFF', stroke: 5, strokeColor: '#7A2350' },
  /** On the dark mask. */
  light: { font: 'Body', fontSize: 22, color: '#FFFFFF' },
} satisfies Record<string, NodeProps>
export type Role = keyof typeof roles

export interface WordsSpec extends Spec {
  /** The text; `key` takes it from the string tables instead. */
  text?: string
  key?: string
}

/**
 * Words in their place. With a width they stand in its middle and shrink to four fifths before they break into lines,
 * since other languages run up to twice as long as Chinese; `wordWrap` is for texts that are long by nature.
 */
export function words(role: Role, { key, scripts = [], ...spec }: WordsSpec): SceneNode {
  const fit = spec.width ? { align: 'center' as const, valign: 'middle' as const, minScale: 0.8 } : {}
  const height = spec.width && !spec.height ? { height: Math.ceil((spec.fontSize ?? roles[role].fontSize) * 1.5) } : {}
  return node('Label', {
    ...roles[role],
    ...fit,
    ...height,
    ...spec,
    mouseEnabled: false,
    scripts: key ? [translated(key), ...scripts] : scripts,
  })
}

/** Words on a button's face, in the outline of its kind. */
export function buttonWords(kind: ButtonKind, size: number, spec: WordsSpec): SceneNode {
  const { label, outline } = candies[kind]
  const edge = outline ? { stroke: size * 0.2, strokeColor: outline, drop: 1.5 } : { stroke: 0 }
  return words('over', { fontSize: size, color: label, ...edge, ...spec })
}
