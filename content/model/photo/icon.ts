import type { Object3D } from 'three'
import sharp from 'sharp'
import type { Rgb } from '../surface'
import { develop, photograph } from './photograph'
import type { CameraPlace, Photo } from './photograph'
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
  const photo = photograph(object, place, { width: size, samples, inside, soft })
  if (tile) cutToTile(photo, rim + edge + 5)
  if (lines) {
    const step = options.depth ?? (place.size ?? 1) * 0.014
    drawLines(photo, step, (lines * size) / 256, strength)
  }
  return finish(photo, { rim, edge, ...options })
}

/** An icon's bytes as WebP, at another size if asked. */
export function savePicture({ data, size }: Picture, { quality = 85, to = size } = {}): Promise<Buffer> {
  let image = sharp(data, { raw: { width: size, height: size, channels: 4 } })
  if (to !== size) image = image.resize(to)
  return image.webp({ quality, alphaQuality: 71, effort: 4 }).toBuffer()
}

function cutToTile({ columns, rows, samples, color, depth }: Photo, air: number) {
  const half = columns / 2
  const radius = half - air * samples
  for (let y = 0, i = 0; y < rows; y++) {
    for (let x = 0; x < columns; x++, i++) {
      if (((x + 0.5 - half) / radius) ** 4 + ((y + 0.5 - half) / radius) ** 4 <= 1) continue
      color.fill(0, i * 4, i * 4 + 4)
      depth[i] = 0
    }
  }
}

const INK: Rgb = [0.62, 0.32, 0.52]

/** Where a nearer surface ends in front of a farther one, the farther one darkens, as if each part were inked. */
function drawLines({ columns, rows, samples, color, depth }: Photo, step: number, width: number, strength: number) {
  const reach = Math.round(width * samples)
  const around = Array.from({ length: 20 }, (_, i) => {
    const angle = ((i % 10) + (i < 10 ? 0 : 0.5)) * ((2 * Math.PI) / 10)
    const radius = i < 10 ? reach : reach * 0.5
    return Math.round(Math.sin(angle) * radius) * columns + Math.round(Math.cos(angle) * radius)
  })
  for (let y = reach; y < rows - reach; y++) {
    for (let x = reach, i = y * columns + reach; x < columns - reach; x++, i++) {
      const own = depth[i]!
      if (!own) continue
      let nearest = own
      for (let k = 0; k < around.length; k++) nearest = Math.max(nearest, depth[i + around[k]!]!)
      const gap = 1 / own - 1 / nearest
      if (gap <= step) continue
      const amount = strength * Math.min(1, (gap - step) / step)
      for (let k = 0; k < 3; k++) color[i * 4 + k]! *= 1 - amount + amount * INK[k]!
    }
  }
}

function finish(photo: Photo, options: IconOptions & { rim: number; edge: number }): Picture {
  const { rim, edge, rimColor = '#6B2357', shadow = 0.3, vivid = 1.35, gloss = 0.5 } = options
  const { pixels, cover } = develop(photo)
  const size = photo.width
  const count = size * size
  const dark = [1, 3, 5].map((i) => parseInt(rimColor.slice(i, i + 2), 16) / 255)
  const white = [1, 1, 1]
  // Behind glass and wings lies milk, not the dark rim.
  const milk = [1, 0.97, 1]
  const full = rim + edge
  const drop = Math.round(size / 64)
  const outside = smoothed(distances(cover, size, full + size / 100), size)
  const inside = smoothed(
    distances(
      cover.map((a) => 1 - a),
      size,
      GLOSS_DEPTH,
    ),
    size,
  )
  const data = Buffer.alloc(count * 4)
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
    const o = i * 4
    alpha = pixels[o + 3]!
    for (let k = 0; k < 3; k++) rgb[k] = pixels[o + k]!
    if (alpha > 0) {
      const grey = rgb[0]! * 0.3 + rgb[1]! * 0.59 + rgb[2]! * 0.11
      for (let k = 0; k < 3; k++) rgb[k] = alpha * clamp((grey + (rgb[k]! - grey) * vivid) / alpha)
      if (gloss && inside[i]! < GLOSS_DEPTH) {
        // A light line inside the upper left of every outline.
        const up = (inside[Math.min(count - 1, i + size)]! - inside[Math.max(0, i - size)]!) * 0.8
        const across = (inside[Math.min(count - 1, i + 1)]! - inside[Math.max(0, i - 1)]!) * 0.5
        const amount = gloss * clamp(up + across) * clamp(1 - Math.abs(inside[i]! - 3) / 2) * alpha
        for (let k = 0; k < 3; k++) rgb[k]! += (alpha - rgb[k]!) * amount
      }
    }
    const solid = clamp(inside[i]! - 0.5)
    behind(cover[i]! * solid * 0.72, milk)
    if (rim) behind(clamp(rim + 0.5 - outside[i]!) * (1 - solid), dark)
    if (edge) behind(clamp(full + 0.5 - outside[i]!) * (1 - solid), white)
    if (shadow && i >= drop * size) {
      behind(shadow * clamp(0.5 + ((full - outside[i - drop * size]!) * 50) / size) * (1 - solid), dark)
    }
    for (let k = 0; k < 3; k++) data[o + k] = alpha ? clamp(rgb[k]! / alpha) * 255 + 0.5 : 0
    data[o + 3] = alpha * 255 + 0.5
  }
  return { data, size }
}

/** Pixels from the outline in which it may gleam. */
const GLOSS_DEPTH = 6
/** Pixels by which smoothing reaches further than what is asked for. */
const SMOOTHED = 6

/**
 * Distance to the shape in pixels, from its soft coverage: the lower edge of one parabola a pixel, along columns and
 * rows. Beyond `reach` it is only known to be farther.
 */
function distances(cover: Float32Array, size: number, reach: number): Float32Array {
  const FAR = 1e12
  const most = (reach + SMOOTHED) ** 2
  const grid = cover.map((a) => (a >= 0.5 ? 0 : a < 0.02 ? FAR : Math.max(0, 0.5 - a) ** 2))
  const heights = new Float64Array(size)
  const owner = new Int32Array(size)
  const border = new Float64Array(size + 1)
  const pass = (start: number, stride: number) => {
    for (let q = 0; q < size; q++) heights[q] = grid[start + q * stride]!
    let k = -1
    for (let q = 0; q < size; q++) {
      // Too far to count, or in the midst of the shape, where others are always nearer to what lies outside.
      if (heights[q]! > most || (!heights[q] && !heights[q - 1] && !heights[q + 1])) continue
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
    for (let q = 0, j = 0; q < size; q++) {
      if (!heights[q]) continue
      while (border[j + 1]! < q) j++
      grid[start + q * stride] = heights[owner[j]!]! + (q - owner[j]!) ** 2
    }
  }
  for (let x = 0; x < size; x++) pass(x, size)
  for (let y = 0; y < size; y++) pass(y * size, 1)
  return grid.map(Math.sqrt)
}

function smoothed(grid: Float32Array, size: number): Float32Array {
  const rows = new Float32Array(grid.length)
  for (let round = 0; round < 3; round++) {
    for (let y = 0, i = 0; y < size; y++) {
      for (let x = 0; x < size; x++, i++) {
        rows[i] = (grid[x ? i - 1 : i]! + 2 * grid[i]! + grid[x < size - 1 ? i + 1 : i]!) / 4
      }
    }
    for (let i = 0; i < rows.length; i++) {
      grid[i] = (rows[i >= size ? i - size : i]! + 2 * rows[i]! + rows[i < rows.length - size ? i + size : i]!) / 4
    }
  }
  return grid
}
