import { ink as INK } from '../../ui/draw/colors'
import { clip, define } from '../../ui/draw/svg'

/** The pen of the moving figures: smooth curves through points, families of tones, and pieces with an outline. */
export { INK }

/** A third value 1 makes a sharp corner. */
export type Dot = readonly [x: number, y: number, corner?: number]

const rgb = (color: string) => [1, 3, 5].map((i) => parseInt(color.slice(i, i + 2), 16))
const hex = (channels: number[]) =>
  '#' + channels.map((value) => Math.min(255, Math.round(value)).toString(16).padStart(2, '0')).join('')

export const mix = (a: string, b: string, share: number) => {
  const other = rgb(b)
  return hex(rgb(a).map((value, i) => value + (other[i]! - value) * share))
}
/** Lighter but still colourful: white gloss on dark hair would look grey. */
export const shine = (color: string) => hex(rgb(color).map((value) => value * 1.45 + 45))
const isDark = (color: string) => rgb(color).reduce((sum, value) => sum + value) < 400

/** One colour gives its family: shadows lean to violet, lights to warm white; never grey or black. */
export const tones = (color: string) => ({
  glow: isDark(color) ? shine(color) : mix(color, '#FFFFFF', 0.62),
  light: mix(color, '#FFFFFF', 0.3),
  base: color,
  dark: mix(color, '#8A3A9A', 0.27),
  deep: mix(color, '#6A2070', 0.5),
  ink: mix(color, INK, 0.62),
})
export type Tones = ReturnType<typeof tones>

/** Points in short: '-10,4 0,8! 10,4' with a mark behind corners. */
export const dots = (text: string): Dot[] =>
  text.split(' ').map((point) => {
    const [x, y] = point.replace('!', '').split(',').map(Number)
    return point.endsWith('!') ? [x!, y!, 1] : [x!, y!]
  })

/** A smooth path through points; handles lie along the line from the previous to the next one. */
export function curve(shape: string | readonly Dot[], closed = true): string {
  const points = typeof shape === 'string' ? dots(shape) : shape
  const count = points.length
  const at = (i: number): Dot => points[closed ? (i + count) % count : Math.max(0, Math.min(count - 1, i))]!
  const handle = (i: number, direction: 1 | -1): readonly [number, number] | undefined => {
    const [x, y, corner] = at(i)
    if (corner) return undefined
    const next = at(i + direction)
    const dx = at(i + 1)[0] - at(i - 1)[0]
    const dy = at(i + 1)[1] - at(i - 1)[1]
    const length = Math.hypot(dx, dy) || 1
    const reach = Math.hypot(next[0] - x, next[1] - y) * 0.36 * direction
    return [x + (dx / length) * reach, y + (dy / length) * reach]
  }
  // A corner has no handle of its own: its curve leaves towards the other end's.
  const towards = (from: Dot, to: readonly [number, number] | undefined) =>
    to ? ([from[0] + (to[0] - from[0]) * 0.45, from[1] + (to[1] - from[1]) * 0.45] as const) : from
  const write = (...values: number[]) => values.map((value) => value.toFixed(1)).join(' ')
  let path = `M${write(points[0]![0], points[0]![1])}`
  for (let i = 0; i < (closed ? count : count - 1); i++) {
    const from = at(i)
    const to = at(i + 1)
    const arriving = handle(i + 1, -1)
    const first = handle(i, 1) ?? towards(from, arriving)
    const second = arriving ?? towards(to, [first[0], first[1]])
    path += `C${write(first[0], first[1], second[0], second[1], to[0], to[1])}`
  }
  return path + (closed ? 'Z' : '')
}

/**
 * A row of pointed locks from valley to tip to valley: each has a full left side and a flatter right one, so that the
 * row seems combed.
 */
export function locks(corners: readonly Dot[], full = 0.2, flat = 0.06): Dot[] {
  return corners.flatMap(([x, y], i): Dot[] => {
    const next = corners[i + 1]
    if (!next) return [[x, y, 1]]
    const bend = (next[1] - y) * (next[1] > y ? full : flat)
    return [
      [x, y, 1],
      [(x + next[0]) / 2 - bend, (y + next[1]) / 2 + Math.abs(next[0] - x) * 0.12],
    ]
  })
}

/** From one colour to another, downwards unless told otherwise. */
export function fade(from: string, to: string, x1 = 0, y1 = 0, x2 = 0, y2 = 1, middle = ''): string {
  const stops =
    `<stop offset="0" stop-color="${from}"/>` +
    (middle && `<stop offset=".5" stop-color="${middle}"/>`) +
    `<stop offset="1" stop-color="${to}"/>`
  const way = `x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}"`
  return define(way + stops, (id) => `<linearGradient id="${id}" ${way}>${stops}</linearGradient>`)
}

export function glowSpot(x: number, y: number, rx: number, ry: number, color: string, opacity: number): string {
  const stop = (offset: number, alpha: number) =>
    `<stop offset="${offset}" stop-color="${color}" stop-opacity="${alpha}"/>`
  const stops = stop(0, 1) + stop(0.45, 0.75) + stop(1, 0)
  const light = define(`spot${stops}`, (id) => `<radialGradient id="${id}">${stops}</radialGradient>`)
  return `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${light}" opacity="${opacity}"/>`
}

/** A shape with its fill, shading that keeps inside, and an outline drawn after both. */
export function piece(
  d: string,
  fillColor: string,
  inside = '',
  { w = 3, ink = INK }: { w?: number; ink?: string } = {},
) {
  const shading = inside && `<g clip-path="${clip(`<path d="${d}"/>`)}">${inside}</g>`
  return `<path d="${d}" fill="${fillColor}"/>${shading}${w ? stroke(d, ink, w) : ''}`
}
export const fill = (d: string, color: string, opacity = 1) => `<path d="${d}" fill="${color}" opacity="${opacity}"/>`
export const stroke = (d: string, color: string, width = 2, opacity = 1) =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" opacity="${opacity}" stroke-linecap="round" stroke-linejoin="round"/>`
export const dot = (x: number, y: number, r: number, color: string, opacity = 1, ry = r) =>
  `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${ry}" fill="${color}" opacity="${opacity}"/>`
export const put = (x: number, y: number, inside: string, turn = 0, sx = 1, sy = sx) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${sx} ${sy})">${inside}</g>`

/** Points that jump between two radii: stars, fur. */
export const ring = (points: number, outer: number, inner: number): Dot[] =>
  Array.from({ length: points * 2 }, (_, i) => {
    const angle = ((i * 180) / points - 90) * (Math.PI / 180)
    const r = i % 2 ? inner : outer
    return [Math.cos(angle) * r, Math.sin(angle) * r]
  })

export const star = (r: number, color = '#FFD75A', w = 2) =>
  piece(
    curve(ring(5, r, r * 0.52).map(([x, y], i) => [x, y, i % 2] as const)),
    fade(mix(color, '#FFFFFF', 0.45), color),
    '',
    { w },
  )

export function flower(r: number, color: string, middle = '#FFD75A', petals = 5, w = 2): string {
  const petal = curve([
    [0, 0, 1],
    [-r * 0.5, -r * 0.55],
    [0, -r],
    [r * 0.5, -r * 0.55],
  ])
  const round = (body: string) =>
    Array.from({ length: petals }, (_, i) => `<g transform="rotate(${(i * 360) / petals})">${body}</g>`).join('')
  // All outlines first, or each petal would cut its neighbour.
  return (
    round(stroke(petal, INK, w * 2)) +
    round(fill(petal, fade(mix(color, '#FFFFFF', 0.25), color))) +
    `<circle r="${r * 0.3}" fill="${middle}" stroke="${INK}" stroke-width="${w * 0.7}"/>`
  )
}

export function bow(r: number, color: string, w = 2.2): string {
  const t = tones(color)
  const loop = curve([
    [0, 0, 1],
    [-r * 0.6, -r * 0.6],
    [-r * 1.1, -r * 0.45],
    [-r * 1.1, r * 0.45],
    [-r * 0.6, r * 0.5],
  ])
  const half = piece(
    loop,
    fade(t.light, t.base),
    stroke(`M${-r * 0.2} 0L${-r * 0.75} ${-r * 0.05}`, t.deep, 1.6, 0.7),
    { w },
  )
  const k = r * 0.27
  const knot = curve([
    [-k, -k],
    [k, -k],
    [k, k],
    [-k, k],
  ])
  return half + `<g transform="scale(-1 1)">${half}</g>` + piece(knot, t.light, '', { w })
}

export const heart = (r: number, color = '#F9669D', w = 2) =>
  piece(
    `M0 ${r}C${-r * 1.7} ${-r * 0.1} ${-r * 0.9} ${-r * 1.25} 0 ${-r * 0.45}C${r * 0.9} ${-r * 1.25} ${r * 1.7} ${-r * 0.1} 0 ${r}Z`,
    fade(mix(color, '#FFFFFF', 0.35), color),
    dot(-r * 0.45, -r * 0.35, r * 0.2, '#fff', 0.9),
    { w },
  )
