import { createHash } from 'node:crypto'
import { Resvg } from '@resvg/resvg-js'
import sharp, { type Sharp } from 'sharp'

/**
 * Writes SVG fragments. Gradients, filters and clips are named by their own content: a drawing asks for one and gets
 * its "url(#id)", and `svgDocument` gathers the definitions that its body uses, so fragments can be put together freely.
 */
const definitions = new Map<string, string>()

export function define(content: string, write: (id: string) => string): string {
  const id = 'k' + createHash('md5').update(content).digest('hex').slice(0, 9)
  if (!definitions.has(id)) definitions.set(id, write(id))
  return `url(#${id})`
}

/** Offset from 0 to 1, colour, and opacity when it is not solid. */
export type Stop = readonly [offset: number, color: string, opacity?: number]

const writeStops = (stops: readonly Stop[]) =>
  stops
    .map(([offset, color, opacity]) => {
      const alpha = opacity === undefined ? '' : ` stop-opacity="${opacity}"`
      return `<stop offset="${offset}" stop-color="${color}"${alpha}/>`
    })
    .join('')

const directions = { down: 'x1="0" y1="0" x2="0" y2="1"', right: 'x1="0" y1="0" x2="1" y2="0"' }

export function gradient(stops: readonly Stop[], direction: keyof typeof directions = 'down'): string {
  const body = writeStops(stops)
  return define(
    direction + body,
    (id) => `<linearGradient id="${id}" ${directions[direction]}>${body}</linearGradient>`,
  )
}

/** From the first colour at the top to the second at the bottom. */
export const fade = (top: string, bottom: string) =>
  gradient([
    [0, top],
    [1, bottom],
  ])

export function radial(stops: readonly Stop[], cx = 0.5, cy = 0.5, r = 0.5): string {
  const body = writeStops(stops)
  const place = `cx="${cx}" cy="${cy}" r="${r}"`
  return define(place + body, (id) => `<radialGradient id="${id}" ${place}>${body}</radialGradient>`)
}

export const blur = (deviation: number) =>
  define(
    `blur${deviation}`,
    (id) =>
      `<filter id="${id}" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="${deviation}"/></filter>`,
  )

/** White edge round a whole group, as on a cut-out sticker, and a soft shadow below it. */
export function sticker(edge = 3, drop = 3, shadow = 0.35): string {
  // A dilate filter would leave square corners: the edge is a blur with a steep ramp of its alpha.
  return define(
    `sticker${edge},${drop},${shadow}`,
    (id) => `<filter id="${id}" x="-30%" y="-30%" width="160%" height="170%" color-interpolation-filters="sRGB">
<feGaussianBlur in="SourceAlpha" stdDeviation="${edge * 0.8}" result="soft"/>
<feComponentTransfer in="soft" result="shape"><feFuncA type="linear" slope="14" intercept="-1.6"/></feComponentTransfer>
<feFlood flood-color="#fff"/><feComposite in2="shape" operator="in" result="white"/>
<feGaussianBlur in="shape" stdDeviation="2"/><feOffset dy="${drop}" result="below"/>
<feFlood flood-color="#5A2350" flood-opacity="${shadow}"/><feComposite in2="below" operator="in" result="shadow"/>
<feMerge><feMergeNode in="shadow"/><feMergeNode in="white"/><feMergeNode in="SourceGraphic"/></feMerge></filter>`,
  )
}

export const clip = (shape: string) => define(`clip${shape}`, (id) => `<clipPath id="${id}">${shape}</clipPath>`)

export const group = (attributes: string, ...body: string[]) => `<g ${attributes}>${body.join('')}</g>`

/** Puts a fragment, drawn around or from 0,0, at a place. */
export function place(x: number, y: number, body: string, scale = 1, rotation = 0): string {
  const size = scale === 1 ? '' : ` scale(${scale})`
  const turn = rotation === 0 ? '' : ` rotate(${rotation})`
  return `<g transform="translate(${x} ${y})${size}${turn}">${body}</g>`
}

/** A rectangle with round corners; a radius beyond half of a side makes a pill. */
export function box(
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
  fill: string,
  more = '',
): string {
  const round = Math.max(0, Math.min(radius, width / 2, height / 2))
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}" fill="${fill}" ${more}/>`
}

export const path = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`
export const line = (d: string, color: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" ${more}/>`
export const circle = (x: number, y: number, r: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`
export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`

/** Dashes that go round an ellipse in whole steps, or two would meet where it closes. */
export function dashesRound(rx: number, ry: number, dash: number, gap: number): string {
  const flatness = ((rx - ry) / (rx + ry)) ** 2
  const length = Math.PI * (rx + ry) * (1 + (3 * flatness) / (10 + Math.sqrt(4 - 3 * flatness)))
  const step = length / Math.round(length / (dash + gap))
  return `stroke-dasharray="${dash} ${(step - dash).toFixed(3)}"`
}

export const heartPath = (x: number, y: number, s: number) =>
  `M${x} ${y + s * 0.85}C${x - s * 1.5} ${y - s * 0.15} ${x - s * 0.95} ${y - s * 1.05} ${x} ${y - s * 0.35}` +
  `C${x + s * 0.95} ${y - s * 1.05} ${x + s * 1.5} ${y - s * 0.15} ${x} ${y + s * 0.85}Z`

/** Five points; `waist` is the inner radius as a part of the outer one. */
export function starPath(x: number, y: number, radius: number, waist = 0.5): string {
  const points = Array.from({ length: 10 }, (_, i) => {
    const angle = ((i * 36 - 90) * Math.PI) / 180
    const r = i % 2 ? radius * waist : radius
    return `${(x + r * Math.cos(angle)).toFixed(1)} ${(y + r * Math.sin(angle)).toFixed(1)}`
  })
  return `M${points.join('L')}Z`
}

/** A whole document; `left` and `top` tell where the body's 0,0 lies in it. */
export function svgDocument(width: number, height: number, body: string, left = 0, top = 0): string {
  const used = new Map<string, string>()
  const gather = (fragment: string) => {
    for (const [, id] of fragment.matchAll(/#(k[0-9a-f]{9})/g)) {
      const content = definitions.get(id!)
      if (!content || used.has(id!)) continue
      used.set(id!, content)
      gather(content)
    }
  }
  gather(body)
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ` +
    `viewBox="${-left} ${-top} ${width} ${height}"><defs>${[...used.values()].join('')}</defs>${body}</svg>`
  )
}

export interface Raster {
  width: number
  height: number
  /** Straight RGBA. */
  data: Buffer
}

export function rasterize(svg: string, scale = 1): Raster {
  const image = new Resvg(svg, { fitTo: { mode: 'zoom', value: scale }, font: { loadSystemFonts: false } }).render()
  // Each of these asks the renderer anew: they are read once.
  const { width, height, pixels: data } = image
  // The renderer multiplies colours by alpha.
  for (let i = 0; i < data.length; i += 4) {
    const alpha = data[i + 3]!
    if (!alpha || alpha === 255) continue
    for (let k = 0; k < 3; k++) data[i + k] = data[i + k]! / (alpha / 255) + 0.5
  }
  return { width, height, data }
}

/** The box round all that a fragment shows. */
export function boundsOf(body: string) {
  // What lies outside the document does not count.
  const bounds = new Resvg(svgDocument(9999, 9999, body, 5000, 5000), { font: { loadSystemFonts: false } }).getBBox()
  if (!bounds) throw new Error('a drawing is empty')
  return bounds
}

/** A drawing, ready to be saved in any form. */
export function drawn(svg: string, scale = 1): Sharp {
  const { width, height, data } = rasterize(svg, scale)
  return sharp(data, { raw: { width, height, channels: 4 } })
}
