import type { SceneFile, SceneNode } from '../../../src/engine/2d/sceneFormat'
import { closeButton } from './buttons'
import { component, group, image, node, type Spec } from './nodes'
import { words, type WordsSpec } from './words'

export const CANVAS = { width: 576, height: 1024 }

/**
 * The root of a screen. The canvas is larger than 576 x 1024 on many phones, so its children hold to the middle unless
 * they name an edge.
 */
export function panel(children: SceneNode[], spec: Spec = {}): SceneFile {
  const held = children.map((child) => {
    const { x = 0, y = 0, ...props } = child.props ?? {}
    const { left, right, centerX, top, bottom, centerY } = props
    const across = left ?? right ?? centerX
    const down = top ?? bottom ?? centerY
    return {
      ...child,
      props: { ...props, ...(across === undefined && { centerX: x }), ...(down === undefined && { centerY: y }) },
    }
  })
  return { ...node('Box', { ...CANVAS, anchorX: 0, anchorY: 0, mouseThrough: true, ...spec }), children: held }
}

/** A picture behind a whole screen. On wide windows it goes on to both sides, mirrored, so that no seam shows. */
export const backdrop = (skin: string, children: SceneNode[] = []) => {
  const size = { width: 768, height: 1252 }
  const sides = [-1, 1].map((side) => image(skin, { ...size, x: side * size.width, scaleX: -1 }))
  return image(skin, { name: 'cc_bg', ...size }, [...sides, ...children])
}

/** Darkens what lies below and keeps touches from it; code stretches it over the whole canvas. */
export const mask = (spec: Spec = {}, children: SceneNode[] = []) =>
  image(
    'kit/mask',
    { name: 'cc_mask', ...CANVAS, anchorX: 0, anchorY: 0, left: 0, top: 0, mouseEnabled: true, ...spec },
    children,
  )

/** So dark that nothing behind a picture without a window seems to belong to it. */
export const night = () => mask({}, [image('kit/mask', { left: 0, right: 0, top: 0, bottom: 0 })])

export interface DialogSpec {
  width?: number
  height: number
  /** The ribbon's words; "cc_titleLabel" unless named. */
  title?: WordsSpec
  /** The crest stands only where the player gains something. */
  crest?: boolean
  close?: Spec | false
  /** The window's picture. */
  skin?: string
  /** Middle of the window, from the middle of the screen. */
  y?: number
}

/** A window of petal paper with a ribbon; its children count from its middle. */
export function dialog(
  { width = 492, height, title, crest, close = {}, skin = 'kit/frame-petal', y = -20 }: DialogSpec,
  children: SceneNode[],
): SceneFile {
  const top = -height / 2
  return panel([
    mask(),
    image(skin, { name: 'cc_bg', width, height, y, mouseEnabled: true }, [
      ...children,
      ...(title ? [ribbon({ name: 'cc_titleLabel', ...title }, { y: top + 4 })] : []),
      ...(crest ? [image('kit/crest', { y: top - 49, width: 136, height: 58 })] : []),
      ...(close ? [closeButton({ x: width / 2 - 12, y: top + 2, ...close })] : []),
    ]),
  ])
}

/** Title ribbon in one of its three widths. */
export const ribbon = (title: WordsSpec, spec: Spec = {}, width: 320 | 400 | 520 = 400, hue: '' | 'gold-' = '') =>
  image(`kit/ribbon-${hue}${width}`, { ...spec, width, height: 70 }, [
    words('title', { width: width - 120, height: 60, y: -2, ...(hue && { strokeColor: '#7F3E08' }), ...title }),
  ])

/** The longest phones show so much below the area in which screens are laid out. */
export const BELOW = 50

/** What slides in from below comes so much too high before it rests. */
export const BOUNCE = 40

/** Lilac counter with a lace edge, wider than any screen; its origin is the middle of its upper edge. */
export const tray = (height: number, spec: Spec = {}) =>
  group(spec, [
    image('kit/tray', { y: (height + BELOW + BOUNCE) / 2, width: 2304, height: height + BELOW + BOUNCE }),
    ...[-864, -288, 288, 864].map((x) => image('kit/lace', { x, y: -9, width: 576, height: 22 })),
  ])

/** White card of a list or a hint. */
export const card = (spec: Spec, children: SceneNode[] = [], selected = false) =>
  image(selected ? 'kit/card-on' : 'kit/card', spec, children)

/** Soft strip behind a detail on paper. */
export const strip = (spec: Spec, children: SceneNode[] = []) => image('kit/strip', { height: 58, ...spec }, children)

/** Five stars in a row; code lights as many as the quality says. */
export const stars = (spec: Spec = {}, size = 34) =>
  group(
    { name: 'cc_stars', scripts: [component('UIHVLayout', { space: Math.round(-size * 0.02) })], ...spec },
    Array.from({ length: 5 }, () => image('kit/star-on', { width: size, height: size })),
  )

/** Track with the full bar over it; `name` is the full one, which a mask reveals. */
export function bar(
  name: string,
  hue: 'rose' | 'honey' | 'mint' | 'lilac',
  spec: Spec,
  children: SceneNode[] = [],
): SceneNode {
  const { width = 200, height = 26, ...rest } = spec
  return image(`kit/bar-${height}`, { ...rest, width, height }, [
    image(`kit/bar-${height}-${hue}`, { name, width, height, scripts: [component('UIBarMask')] }),
    ...children,
  ])
}

/** Rows or cells that scroll; the first child carries them. */
export const list = (name: string, spec: Spec & { width: number; height: number }, cells: Record<string, unknown>) =>
  node('Sprite', { name, clip: true, ...spec, scripts: [component('ReuseScrollList', cells)] }, [
    group({ x: -spec.width / 2, y: -spec.height / 2, anchorX: 0, anchorY: 0, width: spec.width, height: spec.height }),
  ])

/** Turns its content for ever, one round in so many seconds. */
export const circling = (spec: Spec, children: SceneNode[], seconds: number) => {
  const turn = { style: 'Loop', duration: seconds, propName1: 'rotation', propValue1: 360 }
  return group({ ...spec, scripts: [{ type: 'script/extensions/tweener/UITweener.ts', ...turn }] }, children)
}
