import type { Object3D } from 'three'
import sharp from 'sharp'
import type { Rgb } from '../surface'
import { develop, photograph } from './photograph'
import type { Area, CameraPlace, Photo } from './photograph'
import { pointsOf } from './still'

export interface FrameOptions {
  /** Degrees round the object (0 from the front, 90 from her left) and from above. */
  yaw?: number
  pitch?: number
  fov?: number
  /** Share of the square that the object fills. */
  fill?: number
  /** What is higher than this many widths is flattened, or it would stay a thin stick; 0 leaves it. */
  most?: number
  /** The most it is flattened. */
  least?: number
}

export interface IconOptions extends FrameOptions {
  /** Width and height in pixels. */
  size?: number
  samples?: number
  /** Widths in pixels of the dark outline and of a white sticker edge round it. */
  rim?: number
  edge?: number
  rimColor?: string
  /** What is nowhere so many rims from the shape is a chink, and no way through. */
  wide?: number
  /** Width of the lines between parts at 256 pixels, and their strength. */
  lines?: number
  strength?: number
  /** Metres by which one part must stand before another to get a line. */
  depth?: number
  /** Cuts the photograph to a rounded square, for pieces of a face. */
  tile?: boolean
  shadow?: number
  vivid?: number
  gloss?: number
  soft?: number
  inside?: Rgb | null
  /** A camera of one's own instead of yaw and pitch. */
  camera?: CameraPlace & { size?: number }
  /** Only these pixels are wanted: what lies farther from them may stay empty. */
  window?: Area
}

export interface Picture {
  size: number
  /** Straight RGBA. */
  data: Buffer
}

const clamp = (x: number, low = 0, high = 1) => Math.min(high, Math.max(low, x))

/** The camera that looks at an object from a direction so that it fills the square. */
export function frame(object: Object3D, options: FrameOptions = {}): CameraPlace & { size: number } {
  const { yaw = 0, pitch = 8, fov = 14, fill = 0.86, most = 0, least = 0.6 } = options
  const points = pointsOf(object)
  const y = (yaw * Math.PI) / 180
  const p = (pitch * Math.PI) / 180
  const axes: Rgb[] = [
    [Math.cos(y), 0, -Math.sin(y)],
    [-Math.sin(y) * Math.sin(p), Math.cos(p), -Math.cos(y) * Math.sin(p)],
    [Math.sin(y) * Math.cos(p), Math.sin(p), Math.cos(y) * Math.cos(p)],
  ]
  const spans = axes.map(([a, b, c]) => {
    let low = Infinity
    let high = -Infinity
    for (let i = 0; i < points.length; i += 3) {
      const d = a * points[i]! + b * points[i + 1]! + c * points[i + 2]!
      low = Math.min(low, d)
      high = Math.max(high, d)
    }
    return { middle: (low + high) / 2, half: (high - low) / 2 }
  })
  const [width, height, deep] = spans as [(typeof spans)[0], (typeof spans)[0], (typeof spans)[0]]
  const squash = most ? clamp((most * width.half) / height.half, least, 1) : 1
  const half = Math.max(width.half / squash, height.half) / fill
  const far = half / Math.tan((fov * Math.PI) / 360) + deep.half * 0.5
  const look = [0, 1, 2].map((k) => axes.reduce((sum, axis, i) => sum + axis[k]! * spans[i]!.middle, 0)) as Rgb
  return { look, at: look.map((v, k) => v + axes[2]![k]! * far) as Rgb, fov, squash, size: half * 2 }
}

/** Photographs an object as an icon that stands beside the drawn ones: lines between parts, dark outline, soft shadow. */
export function icon(object: Object3D, options: IconOptions = {}): Picture {
  const { size = 256, samples = size < 200 ? 3 : 2, rim = size * 0.042, edge = 0, most = 1.3, soft = 1 } = options
  const { lines = 3.2, strength = 0.8, inside = [0.74, 0.5, 0.66], tile = false } = options
  const place = options.camera ?? frame(object, { fill: 1 - (2 * (rim + edge + 5)) / size, ...options, most })
  const reach = Math.round((lines * size) / 256) + Math.ceil(farthest(size, rim + edge))
  const window = options.window && widened(options.window, reach, size)
  const photo = photograph(object, place, { width: size, samples, inside, soft, window })
  if (tile) cutToTile(photo, rim + edge + 5)
  if (lines) {
    const step = options.depth ?? (place.size ?? 1) * 0.014
    drawLines(photo, step, (lines * size) / 256, strength)
  }
  return finish(photo, { rim, edge, ...options })
}

/** Pixels from the shape at which there may still be something of its rims and its shadow. */
const farthest = (size: number, rims: number) => rims + size / 100 + size / 64 + SMOOTHED + 2

const widened = ({ left, top, right, bottom }: Area, by: number, size: number): Area => ({
  left: Math.max(0, left - by),
  top: Math.max(0, top - by),
  right: Math.min(size, right + by),
  bottom: Math.min(size, bottom + by),
})

/** An icon's bytes as WebP, at another size if asked. */
export function savePicture(
  { data, size }: Picture,
  { quality = 85, alphaQuality = 71, to = size } = {},
): Promise<Buffer> {
  let image = sharp(data, { raw: { width: size, height: size, channels: 4 } })
  if (to !== size) image = image.resize(to)
  return image.webp({ quality, alphaQuality }).toBuffer()
}

function cutToTile({ columns, samples, color, depth, area }: Photo, air: number) {
  const half = columns / 2
  const radius = half - air * samples
  for (let y = area.top * samples; y < area.bottom * samples; y++) {
    const down = ((y + 0.5 - half) / radius) ** 2
    for (let x = area.left * samples, i = y * columns + x; x < area.right * samples; x++, i++) {
      const across = (x + 0.5 - half) / radius
      if (across * across * across * across + down * down <= 1) continue
      for (let k = 0; k < 4; k++) color[i * 4 + k] = 0
      depth[i] = 0
    }
  }
}

const INK: Rgb = [0.62, 0.32, 0.52]

/** Where a nearer surface ends in front of a farther one, the farther one darkens, as if each part were inked. */
function drawLines(photo: Photo, step: number, width: number, strength: number) {
  const { columns, rows, samples, color, depth, area } = photo
  const reach = Math.round(width * samples)
  const around = Int32Array.from({ length: 20 }, (_, i) => {
    const angle = ((i % 10) + (i < 10 ? 0 : 0.5)) * ((2 * Math.PI) / 10)
    const radius = i < 10 ? reach : reach * 0.5
    return Math.round(Math.sin(angle) * radius) * columns + Math.round(Math.cos(angle) * radius)
  })
  const left = Math.max(reach, area.left * samples)
  const right = Math.min(columns - reach, area.right * samples)
  const bottom = Math.min(rows - reach, area.bottom * samples)
  for (let y = Math.max(reach, area.top * samples); y < bottom; y++) {
    for (let x = left, i = y * columns + left; x < right; x++, i++) {
      const own = depth[i]!
      if (!own) continue
      let nearest = own
      for (let k = 0; k < 20; k++) {
        const other = depth[i + around[k]!]!
        if (other > nearest) nearest = other
      }
      if (nearest === own) continue
      const gap = 1 / own - 1 / nearest
      if (gap <= step) continue
      const amount = strength * Math.min(1, (gap - step) / step)
      for (let k = 0; k < 3; k++) color[i * 4 + k]! *= 1 - amount + amount * INK[k]!
    }
  }
}

function finish(photo: Photo, options: IconOptions & { rim: number; edge: number }): Picture {
  const { rim, edge, rimColor = '#6B2357', shadow = 0.3, vivid = 1.35, gloss = 0.5 } = options
  const size = photo.width
  const full = rim + edge
  // Beyond is nothing.
  const area = widened(photo.area, Math.ceil(farthest(size, full)), size)
  const { pixels, cover } = develop(photo, area)
  const width = area.right - area.left
  const count = cover.length
  const dark = [1, 3, 5].map((i) => parseInt(rimColor.slice(i, i + 2), 16) / 255)
  const white = [1, 1, 1]
  // Behind glass and wings lies milk, not the dark rim.
  const milk = [1, 0.97, 1]
  const drop = Math.round(size / 64)
  const outside = smoothed(distances(cover, width, full + size / 100), width)
  const isOpen = edge ? openGround(outside, width, rim - 0.5) : undefined
  const wide = (options.wide ?? 2.4) * rim
  const toOpen = isOpen && distances(Float32Array.from(openGround(outside, width, 1.6 * rim, wide)), width, 4 * rim)
  const around = isOpen && background(photo, pixels, area, Math.ceil(wide))
  if (edge > WIDE_EDGE) smoothed(outside, width, BENDS)
  const ink = [0, 0, 0]
  const uncovered = cover.map((a) => 1 - a)
  const inside = smoothed(distances(uncovered, width, GLOSS_DEPTH), width)
  const data = Buffer.alloc(size * size * 4)
  // One array for all pixels, and no function made for each: this loop sees hundreds of millions.
  const rgb = [0, 0, 0]
  let alpha = 0
  const behind = (amount: number, under: number[]) => {
    if (amount <= 0) return
    const free = (1 - alpha) * amount
    for (let k = 0; k < 3; k++) rgb[k]! += under[k]! * free
    alpha += free
  }
  for (let i = 0; i < count; i++) {
    alpha = pixels[i * 4 + 3]!
    for (let k = 0; k < 3; k++) rgb[k] = pixels[i * 4 + k]!
    if (alpha > 0) {
      const grey = rgb[0]! * 0.3 + rgb[1]! * 0.59 + rgb[2]! * 0.11
      for (let k = 0; k < 3; k++) rgb[k] = alpha * clamp((grey + (rgb[k]! - grey) * vivid) / alpha)
      if (gloss && inside[i]! < GLOSS_DEPTH) {
        // A light line inside the upper left of every outline.
        const up = (inside[Math.min(count - 1, i + width)]! - inside[Math.max(0, i - width)]!) * 0.8
        const across = (inside[Math.min(count - 1, i + 1)]! - inside[Math.max(0, i - 1)]!) * 0.5
        const amount = gloss * clamp(up + across) * clamp(1 - Math.abs(inside[i]! - 3) / 2) * alpha
        for (let k = 0; k < 3; k++) rgb[k]! += (alpha - rgb[k]!) * amount
      }
    }
    if (alpha < 1) {
      const solid = clamp(inside[i]! - 0.5)
      behind(cover[i]! * solid * 0.72, milk)
      // Between her arm and her side one looks through: white there would seem a scrap of paper, and so would a tiny hole.
      // In a large figure's narrow notch it would be a spike.
      const isGap = isOpen && (!isOpen[i] || (edge > WIDE_EDGE && !!options.wide && toOpen![i]! > rim))
      if (rim) {
        // In a chink the dark rim would seem a hole: it is a crease in what lies around it.
        const chink = toOpen ? clamp(4 * (toOpen[i]! / rim - 2)) : 0
        for (let k = 0; k < 3; k++) ink[k] = dark[k]! + (chink && chink * (deeper(around![i * 3 + k]!) - dark[k]!))
        // Light would fall through its middle.
        behind(clamp((isGap ? 1.6 * rim + chink * wide : rim) + 0.5 - outside[i]!) * (1 - solid), ink)
      }
      if (edge && !isGap) behind(clamp(full + 0.5 - outside[i]!) * (1 - solid), white)
      if (shadow && !isGap && i >= drop * width) {
        // It runs out before the picture ends, which would cut it off straight.
        const below = clamp((size - 1 - area.top - Math.floor(i / width)) / (drop + 1))
        behind(shadow * below * clamp(0.5 + ((full - outside[i - drop * width]!) * 50) / size) * (1 - solid), dark)
      }
    }
    if (!alpha) continue
    const o = ((area.top + Math.floor(i / width)) * size + area.left + (i % width)) * 4
    for (let k = 0; k < 3; k++) data[o + k] = clamp(rgb[k]! / alpha) * 255 + 0.5
    data[o + 3] = alpha * 255 + 0.5
  }
  return { data, size }
}

/** Round a large figure every corner of the rims would show, as between neck and shoulder: there they run in bends. */
const WIDE_EDGE = 10
const BENDS = [2, 4]
/** A crease has a deeper tone of the colour behind it: never grey, and never black. */
const deeper = (channel: number) => channel * (0.6 + 0.38 * channel)
/** Metres by which one thing must lie behind another to give a crease its colour. */
const BEHIND = 0.03
/** Pixels from the outline in which it may gleam. */
const GLOSS_DEPTH = 6
/** Pixels by which smoothing reaches further than what is asked for. */
const SMOOTHED = 6

/**
 * Distance to the shape in pixels, from its soft coverage: the lower edge of one parabola a pixel, along columns and
 * rows. Beyond `reach` it is only known to be farther.
 */
function distances(cover: Float32Array, width: number, reach: number): Float32Array {
  const FAR = 1e12
  const most = (reach + SMOOTHED) ** 2
  const height = cover.length / width
  const grid = new Float32Array(cover.length)
  for (let i = 0; i < grid.length; i++) {
    const a = cover[i]!
    grid[i] = a >= 0.5 ? 0 : a < 0.02 ? FAR : (0.5 - a) * (0.5 - a)
  }
  const longest = Math.max(width, height)
  const heights = new Float64Array(longest)
  const owner = new Int32Array(longest)
  const border = new Float64Array(longest + 1)
  const pass = (start: number, stride: number, length: number) => {
    for (let q = 0; q < length; q++) heights[q] = grid[start + q * stride]!
    let k = -1
    for (let q = 0; q < length; q++) {
      // Too far to count, or in the midst of the shape, where others are always nearer to what lies outside.
      if (heights[q]! > most) continue
      if (!heights[q] && (!q || !heights[q - 1]) && (q === length - 1 || !heights[q + 1])) continue
      let meet = -FAR
      while (k >= 0) {
        const r = owner[k]!
        meet = (heights[q]! - heights[r]! + q * q - r * r) / (q - r) / 2
        if (meet > border[k]!) break
        k--
      }
      owner[++k] = q
      border[k] = k ? meet : -FAR
      border[k + 1] = FAR
    }
    if (k < 0) return
    for (let q = 0, j = 0; q < length; q++) {
      if (!heights[q]) continue
      while (border[j + 1]! < q) j++
      const r = owner[j]!
      grid[start + q * stride] = heights[r]! + (q - r) * (q - r)
    }
  }
  for (let x = 0; x < width; x++) pass(x, width, height)
  for (let y = 0; y < height; y++) pass(y * width, 1, width)
  for (let i = 0; i < grid.length; i++) grid[i] = Math.sqrt(grid[i]!)
  return grid
}

/** What lies farther than `from` from the shape and is joined to the edge of the picture, or to what lies beyond `far`. */
function openGround(outside: Float32Array, width: number, from: number, far = Infinity): Uint8Array {
  const open = new Uint8Array(outside.length)
  const found = new Int32Array(outside.length)
  let count = 0
  const visit = (i: number) => {
    if (open[i] || outside[i]! <= from) return
    open[i] = 1
    found[count++] = i
  }
  const last = outside.length - width
  for (let x = 0; x < width; x++) [x, last + x].forEach(visit)
  for (let i = 0; i <= last; i += width) [i, i + width - 1].forEach(visit)
  if (far < Infinity) for (let i = 0; i < open.length; i++) if (outside[i]! > far) visit(i)
  for (let next = 0; next < count; next++) {
    const i = found[next]!
    const x = i % width
    if (x) visit(i - 1)
    if (x < width - 1) visit(i + 1)
    if (i >= width) visit(i - width)
    if (i < last) visit(i + width)
  }
  return open
}

/** The colour of what lies farthest behind, within some pixels of every place. */
function background({ columns, samples, depth }: Photo, pixels: Float32Array, area: Area, reach: number): Float32Array {
  const width = area.right - area.left
  const count = pixels.length / 4
  const weighed = new Float64Array(pixels)
  const nearest = 1 / depth.reduce((most, one) => Math.max(most, one), 0)
  for (let i = 0; i < count; i++) {
    const row = area.top + Math.floor(i / width)
    const own = depth[row * samples * columns + (area.left + (i % width)) * samples]!
    const weight = own && Math.exp(Math.min(0.6, 1 / own - nearest) / BEHIND)
    for (let k = 0; k < 4; k++) weighed[i * 4 + k]! *= weight
  }
  const height = count / width
  let from = weighed
  const across = [1, width, height, width] as const
  const down = [width, height, width, 1] as const
  // Twice, or single things behind would leave squares.
  for (const [stride, length, lines, step] of [across, down, across, down]) {
    const sums = new Float64Array(pixels.length)
    for (let line = 0; line < lines; line++) {
      for (let k = 0; k < 4; k++) {
        const at = (place: number) => (line * step + place * stride) * 4 + k
        let sum = 0
        for (let place = -reach; place < length; place++) {
          if (place + reach < length) sum += from[at(place + reach)]!
          if (place > reach) sum -= from[at(place - reach - 1)]!
          if (place >= 0) sums[at(place)] = sum
        }
      }
    }
    from = sums
  }
  const colors = new Float32Array(count * 3)
  for (let i = 0; i < count; i++) {
    const weight = from[i * 4 + 3]!
    if (weight > 0.5) for (let k = 0; k < 3; k++) colors[i * 3 + k] = from[i * 4 + k]! / weight
  }
  return colors
}

/** Joins each pixel with those that are so many pixels away, once for each of the steps. */
function smoothed(grid: Float32Array, width: number, steps = [1, 1, 1]): Float32Array {
  const rows = new Float32Array(grid.length)
  for (const step of steps) {
    const down = step * width
    const last = grid.length - down
    for (let start = 0; start < rows.length; start += width) {
      const end = start + width
      for (let i = start; i < end; i++) {
        rows[i] = (grid[i - step < start ? i : i - step]! + 2 * grid[i]! + grid[i + step < end ? i + step : i]!) / 4
      }
    }
    for (let i = 0; i < rows.length; i++) {
      grid[i] = (rows[i >= down ? i - down : i]! + 2 * rows[i]! + rows[i < last ? i + down : i]!) / 4
    }
  }
  return grid
}
