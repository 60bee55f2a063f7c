import { createCanvas, Path2D } from '../model/picture'
import type { Canvas, SKRSContext2D } from '../model/picture'
import { clamp, curveAt, spline } from './vector'
import type { Point2 } from './vector'

/** A colour, or a gradient along a line or round a point; places in face millimetres. */
export type Fill =
  | string
  | { line: [x0: number, y0: number, x1: number, y1: number]; stops: [at: number, color: string][] }
  | { round: [x: number, y: number, radius: number]; stops: [at: number, color: string][] }

/** One shape of a picture. Its path is SVG path data in face millimetres, y up. */
export interface Shape {
  d: string
  fill: Fill
  /** Softness of the edge in mm. */
  blur?: number
  alpha?: number
  /** Cuts out of what lies below. */
  erase?: boolean
  /** Drawn on both sides of the face. */
  mirror?: boolean
  /** So small that a layer's usual pixels would show as steps along its edge: its picture gets more of them. */
  fine?: boolean
  /** Grown about a point and moved so that the point comes to lie elsewhere. */
  zoom?: { scale: number; about: Point2; to: Point2 }
}

/** Part of the face that a picture covers, in mm: lower left corner, width, height. */
export type Window = [x: number, y: number, width: number, height: number]

const short = (v: number) => +v.toFixed(2)
const at = ([x, y]: Point2) => `${short(x)} ${short(y)}`

/** A smooth line through points. */
export function curve(points: Point2[], closed = false): string {
  const n = points.length
  const point = (i: number) => points[closed ? (i + n) % n : clamp(i, 0, n - 1)]!
  let d = `M${at(points[0]!)}`
  for (let i = 0; i < (closed ? n : n - 1); i++) {
    const [a, b, c, e] = [point(i - 1), point(i), point(i + 1), point(i + 2)]
    const leave: Point2 = [b[0] + (c[0] - a[0]) / 6, b[1] + (c[1] - a[1]) / 6]
    const arrive: Point2 = [c[0] - (e[0] - b[0]) / 6, c[1] - (e[1] - b[1]) / 6]
    d += `C${at(leave)} ${at(arrive)} ${at(c)}`
  }
  return closed ? d + 'Z' : d
}

/** A brush stroke through points, with widths along it; the first and last may be 0. Nearly everything is a brush. */
export function brush(points: Point2[], widths: number[], steps = 14): string {
  const left: Point2[] = []
  const right: Point2[] = []
  for (let i = 0; i <= steps; i++) {
    const t = i / steps
    const [x, y] = spline(points, t)
    const [x0, y0] = spline(points, Math.max(0, t - 0.02))
    const [x1, y1] = spline(points, Math.min(1, t + 0.02))
    const length = Math.hypot(x1 - x0, y1 - y0) || 1
    const half = Math.max(0, curveAt(widths, t)) / 2
    const [nx, ny] = [(-(y1 - y0) / length) * half, ((x1 - x0) / length) * half]
    left.push([x + nx, y + ny])
    right.unshift([x - nx, y - ny])
  }
  return curve(left) + curve(right).replace('M', 'L') + 'Z'
}

/** A closed outline made of smooth pieces that meet in corners. */
export const outlineOf = (...pieces: Point2[][]) =>
  pieces.map((piece, i) => (i ? curve(piece).replace('M', 'L') : curve(piece))).join('') + 'Z'

export function oval(x: number, y: number, rx: number, ry = rx): string {
  const arc = `A${short(rx)} ${short(ry)} 0 1 1 `
  return `M${at([x - rx, y])}${arc}${at([x + rx, y])}${arc}${at([x - rx, y])}Z`
}

export function star(x: number, y: number, r: number, points = 5, inner = 0.45, turn = 0): string {
  const corners = Array.from({ length: points * 2 }, (_, i) => {
    const angle = turn + Math.PI / 2 + (i * Math.PI) / points
    const radius = i % 2 ? r * inner : r
    return at([x + Math.cos(angle) * radius, y + Math.sin(angle) * radius])
  })
  return `M${corners.join('L')}Z`
}

/** Light as it twinkles: four long soft points. */
export const sparkle = (x: number, y: number, r: number) => {
  const q = r * 0.12
  const p = (dx: number, dy: number) => at([x + dx, y + dy])
  return `M${p(0, r)}Q${p(-q, q)} ${p(-r, 0)}Q${p(-q, -q)} ${p(0, -r)}Q${p(q, -q)} ${p(r, 0)}Q${p(q, q)} ${p(0, r)}Z`
}

export function heart(x: number, y: number, r: number, turn = 0): string {
  const [c, s] = [Math.cos(turn), Math.sin(turn)]
  const p = (dx: number, dy: number) => at([x + (dx * c - dy * s) * r, y + (dx * s + dy * c) * r])
  const side = (k: number) => `C${p(-1.6 * k, 0)} ${p(-k, 1.1)} ${p(0, 0.4)}`
  return `M${p(0, -1)}${side(1)}C${p(1, 1.1)} ${p(1.6, 0)} ${p(0, -1)}Z`
}

export const crescent = (x: number, y: number, r: number, open = 0.55) =>
  `M${at([x + r * 0.35, y + r * 0.94])}A${short(r)} ${short(r)} 0 1 1 ${at([x + r * 0.35, y - r * 0.94])}` +
  `A${short(r * (0.75 + open * 0.2))} ${short(r * (0.75 + open * 0.2))} 0 1 0 ${at([x + r * 0.35, y + r * 0.94])}Z`

export const petals = (x: number, y: number, r: number, count = 5, turn = 0.3, fat = 0.62) =>
  Array.from({ length: count }, (_, i) => {
    const angle = turn + (i * Math.PI * 2) / count
    return oval(x + Math.cos(angle) * r * 0.8, y + Math.sin(angle) * r * 0.8, r * fat)
  }).join('')

export const drop = (x: number, y: number, r: number) =>
  `M${at([x, y + r * 1.7])}C${at([x + r * 0.4, y + r * 0.9])} ${at([x + r, y + r * 0.5])} ${at([x + r, y - r * 0.1])}` +
  `A${short(r)} ${short(r)} 0 1 0 ${at([x - r, y - r * 0.1])}C${at([x - r, y + r * 0.5])} ${at([x - r * 0.4, y + r * 0.9])} ${at([x, y + r * 1.7])}Z`

/** Draws shapes into a picture `px` wide that shows a window of the face. */
export function draw(shapes: Shape[], [x, y, width, height]: Window, px: number): Canvas {
  const scale = px / width
  const canvas = createCanvas(px, Math.round(height * scale))
  const context = canvas.getContext('2d')
  for (const shape of shapes) {
    const path = new Path2D(shape.d)
    context.globalCompositeOperation = shape.erase ? 'destination-out' : 'source-over'
    for (const side of shape.mirror ? [1, -1] : [1]) {
      context.setTransform(scale * side, 0, 0, -scale, -x * scale, (y + height) * scale)
      context.globalAlpha = shape.alpha ?? 1
      if (shape.zoom) {
        const { scale: k, about, to } = shape.zoom
        context.transform(k, 0, 0, k, to[0] - about[0] * k, to[1] - about[1] * k)
      }
      // Below a third of a pixel nobody sees a blur.
      const blur = (shape.blur ?? 0) * scale
      context.save()
      if (blur > 0.3) {
        // It would cost the whole canvas, so it is cut to where it reaches.
        const [left, top, right, bottom] = path.getBounds()
        const reach = (3 * blur) / (scale * (shape.zoom?.scale ?? 1)) + 0.5
        const around = new Path2D()
        around.rect(left - reach, top - reach, right - left + 2 * reach, bottom - top + 2 * reach)
        context.clip(around)
        context.filter = `blur(${blur}px)`
      }
      context.fillStyle = styleOf(context, shape.fill)
      context.fill(path)
      context.restore()
    }
  }
  return canvas
}

function styleOf(context: SKRSContext2D, fill: Fill) {
  if (typeof fill === 'string') return fill
  const gradient =
    'line' in fill
      ? context.createLinearGradient(...fill.line)
      : context.createRadialGradient(fill.round[0], fill.round[1], 0, ...fill.round)
  for (const [place, color] of fill.stops) gradient.addColorStop(clamp(place), color)
  return gradient
}
