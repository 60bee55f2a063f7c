import { ClampToEdgeWrapping } from 'three'
import { createCanvas, textureOf } from '../../model'
import type { Canvas, SKRSContext2D } from '../../model'
import type { Motif, Palette } from '../../themes'
import { alpha, blend, deeper, paler } from './color'
import { crease } from './creases'
import type { Crease } from './creases'
import { MOTIFS, star } from './motifs'
import type { Stamp } from './motifs'
import { rowsOf } from './rows'
import type { Rows } from './rows'

/** What a picture covers, in metres. A skirt is wider at its hem. */
export interface Area {
  wide: (share: number) => number
  long: number
  /** Where it folds by itself. */
  creases?: Crease[]
}

export function random(seed = 1) {
  let state = seed
  return () => {
    state = (state * 1664525 + 1013904223) >>> 0
    return state / 4294967296
  }
}

export interface PrintOptions {
  /** Half its height in metres. */
  size?: number
  /** Rows between two heights, given as shares from the top. */
  rows?: number
  from?: number
  to?: number
  /** Metres between two of a row. */
  gap?: number
  /** Every second row stands in the gaps. */
  offset?: boolean
  turn?: number
  opacity?: number
}

export interface GlitterOptions {
  colors?: string[]
  size?: number
  from?: number
  to?: number
  /** As dense above as at the hem. */
  even?: boolean
  /** Turns the brush so that a light keeps its form on cloth that rises or is drawn out at a place. */
  level?: (g: SKRSContext2D, x: number, y: number) => void
}

/**
 * A picture of cloth, painted in metres. Heights and places across are shares from the top and from the left (on a
 * mirrored trunk from the front). Prints keep their shape however the cloth is stretched round the body.
 */
export class Cloth {
  readonly canvas: Canvas
  readonly g: SKRSContext2D
  readonly area: Area
  readonly #px: number
  /** Its left edge meets its right one; the halves of a mirrored picture meet at edges that have nothing to do with each other. */
  readonly #round: boolean
  #creased = false

  constructor(area: Area, { px = 1100, round = true, most = 1024 } = {}) {
    const even = (x: number) => Math.max(16, Math.min(most, Math.round((x * px) / 8) * 8))
    this.area = area
    this.#round = round
    this.canvas = createCanvas(even(area.wide(0.7)), even(area.long))
    this.#px = this.canvas.height / area.long
    this.g = this.canvas.getContext('2d')
    this.g.lineCap = this.g.lineJoin = 'round'
  }

  /** Folds by itself: below what is painted afterwards, or else at the end. Pale prints in their shade would look dirty. */
  creased(color?: string): this {
    if (this.area.creases && !this.#creased) crease(this.canvas, this.area.creases, color)
    this.#creased = true
    return this
  }

  texture() {
    this.creased()
    const texture = textureOf(this.canvas, { repeat: this.#round })
    // Round her it may repeat, but not downwards: dots of its upper edge would hang in a row below every lace.
    texture.wrapT = ClampToEdgeWrapping
    return texture
  }

  /** Colours from top to bottom. */
  ground(...colors: string[]): this {
    const { width, height } = this.canvas
    const fade = this.g.createLinearGradient(0, 0, 0, height)
    colors.forEach((color, i) => fade.addColorStop(colors.length > 1 ? i / (colors.length - 1) : 0, color))
    this.g.fillStyle = fade
    this.g.fillRect(0, 0, width, height)
    return this
  }

  /** Shade from side to side, as [place, color, strength]. */
  shaded(stops: [at: number, color: string, strength: number][]): this {
    const { width, height } = this.canvas
    const shade = this.g.createLinearGradient(0, 0, width, 0)
    for (const [at, color, strength] of stops) shade.addColorStop(at, alpha(color, strength))
    this.g.fillStyle = shade
    this.g.fillRect(0, 0, width, height)
    return this
  }

  /** Stripes from top to bottom, `count` of them with their gaps. */
  stripes(count: number, color: string, share = 0.5, shift = 0): this {
    const { width, height } = this.canvas
    this.g.fillStyle = color
    for (let i = 0; i < count; i++) this.g.fillRect(((i + shift) * width) / count, 0, (share * width) / count, height)
    return this
  }

  /** Pleats, as many as a repeat holds: a dark fold, then a light ridge. */
  pleats(count: number, dark: string): this {
    this.stripes(count, alpha(dark, 0.55), 0.15)
    return this.stripes(count, alpha('#ffffff', 0.13), 0.2, 0.78)
  }

  /** A ribbed cuff from a height to the end. */
  ribs(from: number, color: string): this {
    const { width } = this.canvas
    this.band(from, 1, color)
    const count = Math.max(4, Math.round(this.area.wide(1) / 0.006))
    this.g.fillStyle = alpha(deeper(color, 0.6), 0.35)
    for (let i = 0; i < count; i++)
      this.g.fillRect((i * width) / count, from * this.canvas.height, (width / count) * 0.4, this.canvas.height)
    return this
  }

  /** A band from one height to another. */
  band(from: number, to: number, color: string): this {
    const { width, height } = this.canvas
    this.g.fillStyle = color
    this.g.fillRect(0, from * height, width, (to - from) * height)
    return this
  }
  /** A line at a height, `thick` metres. */
  line(at: number, thick: number, color: string): this {
    const half = thick / this.area.long / 2
    return this.band(at - half, at + half, color)
  }

  /** Threads that shimmer. */
  weave(color: string, step: number, strength: number): this {
    const { width, height } = this.canvas
    const by = step * this.#px
    this.g.strokeStyle = alpha(color, strength)
    this.g.lineWidth = by * 0.42
    this.g.beginPath()
    for (let x = -height; x < width; x += by) {
      this.g.moveTo(x, 0)
      this.g.lineTo(x + height, height)
    }
    this.g.stroke()
    return this
  }

  /** Covers the upper part of a print, fading out downwards: over the shoulders it would be torn. */
  yoke(color: string, from: number, to: number): this {
    const { width, height } = this.canvas
    const fade = this.g.createLinearGradient(0, 0, 0, height)
    fade.addColorStop(from, alpha(color, 1))
    fade.addColorStop(to, alpha(color, 0))
    this.g.fillStyle = fade
    this.g.fillRect(0, 0, width, height * to)
    return this
  }

  /** Covers a print round the armpit, softly: where sleeves begin it would be cut off, and a lifted arm would smear it. */
  plainArmpits(color: string, y: number, wide: number, high: number): this {
    const { width, height } = this.canvas
    const fade = this.g.createRadialGradient(0, 0, 0.55, 0, 0, 1)
    fade.addColorStop(0, alpha(color, 1))
    fade.addColorStop(1, alpha(color, 0))
    this.g.save()
    this.g.translate(width / 2, y * height)
    this.g.scale(wide * width, high * height)
    this.g.fillStyle = fade
    this.g.fillRect(-1, -1, 2, 2)
    this.g.restore()
    return this
  }

  /** Soft folds that deepen towards the hem. On a trunk they begin below the armpits, where they would be smeared. */
  folds(count: number, color: string, strength = 0.16, from = this.#round ? 0 : 0.35): this {
    const { width, height } = this.canvas
    const top = from * height
    const r = random(count * 7)
    for (let i = 0; i < count; i++) {
      const x = ((i + 0.3 + r() * 0.4) * width) / count
      const half = (width / count) * (0.3 + r() * 0.16)
      for (const [shift, wide, tone] of [
        [0, 1, deeper(color, 0.5)],
        [half * 1.3, 0.7, '#ffffff'],
      ] as const) {
        for (const d of this.#round ? [-width, 0, width] : [0]) {
          // Half an oval, soft all round: a wedge would show its edges.
          const fade = this.g.createRadialGradient(0, 0, 0, 0, 0, 1)
          for (const [at, share] of [
            [0, 1],
            [0.3, 0.75],
            [0.65, 0.25],
            [1, 0],
          ] as const)
            fade.addColorStop(at, alpha(tone, strength * share))
          this.g.save()
          this.g.translate(x + shift + d, height)
          this.g.scale(half * wide, height - top)
          this.g.fillStyle = fade
          this.g.fillRect(-1, -1, 2, 1)
          this.g.restore()
        }
      }
    }
    return this
  }

  /** Two crossing sets of half transparent stripes; `size` in metres. */
  gingham(color: string, size = 0.02, strength = 0.55): this {
    const { width, height } = this.canvas
    this.g.fillStyle = alpha(color, strength)
    const columns = Math.max(1, Math.round((this.area.wide(0.7) / size) * 0.5))
    for (let i = 0; i < columns; i++) this.g.fillRect((i * width) / columns, 0, width / columns / 2, height)
    const rows = Math.round((this.area.long / size) * 0.5)
    for (let i = 0; i < rows; i++) this.g.fillRect(0, (i * height) / rows, width, height / rows / 2)
    return this
  }

  /** A tartan: broad bars with fine lines between them. */
  plaid(bar: string, line: string, second: string, size = 0.05): this {
    const { width, height } = this.canvas
    const columns = Math.max(1, Math.round(this.area.wide(0.7) / size))
    const rows = Math.round(this.area.long / size)
    for (const [at, wide, color] of [
      [0.3, 0.4, alpha(bar, 0.5)],
      [0.47, 0.06, line],
      [0.02, 0.05, alpha(second, 0.9)],
      [0.92, 0.05, alpha(second, 0.9)],
    ] as const) {
      this.g.fillStyle = color
      for (let i = 0; i < columns; i++)
        this.g.fillRect(((i + at) * width) / columns, 0, (wide * width) / columns, height)
      for (let i = 0; i < rows; i++) this.g.fillRect(0, ((i + at) * height) / rows, width, (wide * height) / rows)
    }
    return this
  }

  /** One stamp, `size` metres from its middle to its edge. */
  stamp(x: number, y: number, size: number, draw: Stamp, turn = 0): this {
    const { width, height } = this.canvas
    const down = (size * height) / this.area.long
    const across = (size * width) / this.area.wide(y)
    for (const d of this.#round ? [-1, 0, 1] : [0]) {
      const left = (x + d) * width
      if (left < -across * 1.5 || left > width + across * 1.5) continue
      this.g.save()
      this.g.translate(left, y * height)
      this.g.scale(across / 10, down / 10)
      this.g.rotate(turn)
      draw(this.g)
      this.g.restore()
    }
    return this
  }

  /** A stamp in rows all over the cloth. */
  pattern(draw: Stamp, options: PrintOptions = {}): this {
    const { size = 0.014, rows = 5, from = 0.08, to = 0.9, gap = 0.06, offset = true, turn = 0, opacity = 1 } = options
    this.g.globalAlpha = opacity
    for (let j = 0; j < rows; j++) {
      const y = rows > 1 ? from + ((to - from) * j) / (rows - 1) : (from + to) / 2
      const count = Math.max(1, Math.round(this.area.wide(y) / gap))
      const between = offset && j % 2 === 1
      // Mirrored halves meet in the middle of a stamp, behind her as well as in front: it stands upright there.
      const halved = !this.#round && !between
      for (let i = 0; i < (halved ? count + 1 : count); i++) {
        const upright = halved && i % count === 0
        const turned = upright ? 0 : turn * ((i + j) % 2 ? 1 : -1)
        this.stamp((i + (between ? 0.5 : 0)) / count, y, size, draw, turned)
      }
    }
    this.g.globalAlpha = 1
    return this
  }
  print(motif: Motif, palette: Palette, options: PrintOptions = {}): this {
    return this.pattern((g) => MOTIFS[motif](g, palette), options)
  }
  dots(color: string, options: PrintOptions = {}): this {
    return this.pattern(
      (g) => {
        g.fillStyle = color
        g.beginPath()
        g.arc(0, 0, 10, 0, 7)
        g.fill()
      },
      { size: 0.0045, gap: 0.03, rows: Math.round(this.area.long / 0.026), from: 0.02, to: 0.98, ...options },
    )
  }

  /** Little lights, denser towards the hem; every sixth is a star. */
  glitter(
    count = 300,
    {
      colors = ['#ffffff', '#fff3c4', '#ffe0f2'],
      size = 0.0016,
      from = 0,
      to = 1,
      even = false,
      level,
    }: GlitterOptions = {},
  ): this {
    const r = random(count)
    // Beside the middle of a mirrored trunk they would stand in pairs.
    const [left, wide] = this.#round ? [0, 1] : [0.08, 0.84]
    // A light only shows on what is darker: on white cloth, gold specks would look like dirt.
    this.g.globalCompositeOperation = 'lighten'
    for (let i = 0; i < count; i++) {
      const t = even ? r() : Math.sqrt(r())
      const [x, y, s] = [left + wide * r(), from + (to - from) * t, size * (0.5 + r() * r() * 1.6)]
      const color = colors[i % colors.length]!
      this.stamp(x, y, i % 6 ? s : s * 3, (g) => {
        level?.(g, x, y)
        star(g, color, 4, i % 6 ? 0.7 : 0.2)
      })
    }
    this.g.globalCompositeOperation = 'source-over'
    return this
  }

  /** What is painted so far keeps its lights and shades, but all in one colour: white light on strong cloth looks like dust. */
  dyed(color: string): this {
    this.g.globalCompositeOperation = 'color'
    this.band(0, 1, color)
    this.g.globalCompositeOperation = 'source-over'
    return this
  }

  /** A border above the hem: a ribbon between two lines of metal, with the motif on it. */
  border(at: number, high: number, color: string, line: string, draw?: Stamp, gap = high * 1.5): this {
    const half = high / this.area.long / 2
    this.band(at - half, at + half, color)
    for (const edge of [at - half, at + half]) this.line(edge, Math.max(0.0022, high * 0.1), line)
    if (draw) this.pattern(draw, { size: high * 0.34, rows: 1, from: at, to: at, gap })
    return this
  }

  /** Cuts the hem into scallops, edged with a line. */
  scallops(count: number, high = 0.02, line = '#ffffff', fill?: string): this {
    const { width, height } = this.canvas
    // Whole pixels, or a half transparent line runs all round above them.
    const deep = Math.round((high / this.area.long) * height)
    const step = width / count
    // Half of a line would lie beyond the edge, and the rest break up.
    const thick = Math.max(3.2, deep * 0.16)
    const path = (g: SKRSContext2D) => {
      g.beginPath()
      for (let i = -1; i <= count; i++) {
        g.moveTo(i * step, height - deep)
        g.ellipse((i + 0.5) * step, height - deep, step / 2, deep * 0.96 - thick / 2, 0, Math.PI, 0, true)
      }
    }
    this.g.clearRect(0, height - deep, width, deep + 1)
    this.g.fillStyle = fill ?? line
    path(this.g)
    this.g.fill()
    this.g.strokeStyle = line
    this.g.lineWidth = thick
    path(this.g)
    this.g.stroke()
    return this
  }

  /** Lace with eyelets from a height to the hem. */
  lace(from: number, color = '#ffffff', count = 6, shade = deeper(color, 0.25)): this {
    const { width, height } = this.canvas
    const step = width / count
    const top = from * height
    const long = height - top
    const round = Math.min(step * 0.5, long * 0.5)
    const { g } = this
    g.clearRect(0, top + 1, width, long)
    g.fillStyle = color
    g.fillRect(0, top, width, long - round)
    for (let i = 0; i < count; i++) {
      g.beginPath()
      g.ellipse((i + 0.5) * step, height - round, step / 2, round * 0.98, 0, 0, Math.PI)
      g.fill()
    }
    for (let i = 0; i < count; i++) {
      const x = (i + 0.5) * step
      const size = Math.min(step, long) * 0.3
      g.save()
      g.translate(x, height - round * 1.05)
      g.scale(size / 10, size / 10)
      g.fillStyle = shade
      for (let k = 0; k < 5; k++) {
        const angle = (k / 5) * Math.PI * 2 - Math.PI / 2
        g.beginPath()
        g.ellipse(Math.cos(angle) * 6, Math.sin(angle) * 6, 3.7, 2.2, angle, 0, 7)
        g.fill()
      }
      g.restore()
      g.save()
      g.globalCompositeOperation = 'destination-out'
      for (let k = 0; k <= 4; k++) {
        const angle = (Math.PI * (k + 0.5)) / 5
        g.beginPath()
        g.arc(x + Math.cos(angle) * step * 0.38, height - round + Math.sin(angle) * round * 0.72, step * 0.045, 0, 7)
        g.fill()
      }
      g.restore()
    }
    return this
  }

  /** Thinner towards both sides, for veils that are open in front: their edges would be hard lines. */
  thinSides(share: number): this {
    const { width, height } = this.canvas
    const fade = this.g.createLinearGradient(0, 0, width, 0)
    for (const [at, strength] of [
      [0, 1],
      [share * 0.4, 0.65],
      [share, 0],
    ] as const) {
      fade.addColorStop(at, alpha('#000000', strength))
      fade.addColorStop(1 - at, alpha('#000000', strength))
    }
    this.g.save()
    this.g.globalCompositeOperation = 'destination-out'
    this.g.fillStyle = fade
    this.g.fillRect(0, 0, width, height)
    this.g.restore()
    return this
  }

  /**
   * Light where the cloth bulges, shade at both ends: for puffs and bows. What is sewn to cloth of the same colour is plain
   * up to `from`, beyond the seam.
   */
  sheen(color = '#ffffff', at = 0.4, strength = 0.35, from = 0): this {
    const { width, height } = this.canvas
    const fade = this.g.createLinearGradient(0, 0, 0, height)
    fade.addColorStop(from, alpha(color, 0))
    fade.addColorStop(at, alpha(color, strength))
    fade.addColorStop(1, alpha(color, 0))
    this.g.fillStyle = fade
    this.g.fillRect(0, 0, width, height)
    return this
  }

  /** Another colour below a wavy line. */
  tide(at: number, high: number, count: number, color: string, edge = color, thick = 0.004): this {
    const { width, height } = this.canvas
    const path = (end: boolean) => {
      this.g.beginPath()
      for (let i = -2; i <= 66; i++) {
        const wave = Math.sin((i / 64) * count * Math.PI * 2) + 0.5 * Math.sin((i / 64) * count * Math.PI * 4 + 1)
        this.g.lineTo((i / 64) * width, (at + (high / this.area.long) * wave) * height)
      }
      if (!end) return
      this.g.lineTo(width * 1.1, height)
      this.g.lineTo(-width * 0.1, height)
    }
    path(true)
    this.g.fillStyle = color
    this.g.fill()
    path(false)
    this.g.strokeStyle = edge
    this.g.lineWidth = thick * this.#px
    this.g.stroke()
    return this
  }

  /** Stitches along a line "across down, across down". */
  stitches(points: Rows, color: string, thick = 0.0016): this {
    const { width, height } = this.canvas
    const px = Math.max(1.6, thick * this.#px)
    this.g.strokeStyle = color
    this.g.lineWidth = px
    this.g.setLineDash([px * 3, px * 2.4])
    this.g.beginPath()
    for (const [x, y] of rowsOf(points)) this.g.lineTo(x! * width, y! * height)
    this.g.stroke()
    this.g.setLineDash([])
    return this
  }

  /** On a trunk: a panel down the middle of her back, on which laces cross `count` times. */
  lacedBehind(from: number, to: number, count: number, panel: string, color: string, eyelet: string): this {
    this.shape('.92 -.1, 1.1 -.1, 1.1 1.1, .92 1.1', panel)
    const { width, height } = this.canvas
    const side = 1 - 0.0155 / this.area.wide(0.5)
    const down = (i: number) => from + ((to - from) * i) / count
    this.g.strokeStyle = color
    this.g.lineWidth = 0.0038 * this.#px
    this.g.beginPath()
    for (let i = 0; i <= count; i++) {
      this.g.lineTo(side * width, down(i) * height)
      if (i < count) this.g.lineTo(width, down(i + 0.5) * height)
    }
    this.g.stroke()
    for (let i = 0; i <= count; i++)
      this.stamp(side, down(i), 0.0034, (g) => {
        g.fillStyle = eyelet
        g.beginPath()
        g.arc(0, 0, 10, 0, 7)
        g.fill()
      })
    return this
  }

  /** An area between corners "across down, across down"; `soft` rounds them off. */
  shape(corners: Rows, color: string, { edge = '', thick = 0.003, soft = false } = {}): this {
    const { width, height } = this.canvas
    const points = rowsOf(corners).map(([x, y]) => [x! * width, y! * height] as const)
    this.g.beginPath()
    points.forEach(([x, y], i) => {
      const [a, b] = points[(i + 1) % points.length]!
      if (soft) this.g.quadraticCurveTo(x, y, (x + a) / 2, (y + b) / 2)
      else this.g.lineTo(x, y)
    })
    this.g.closePath()
    this.g.fillStyle = color
    this.g.fill()
    if (edge) {
      this.g.strokeStyle = edge
      this.g.lineWidth = thick * this.#px
      this.g.stroke()
    }
    return this
  }
}

/** Satin in a colour: paler above, deeper below, with soft folds. */
export const satin = (area: Area, color: string, { folds = 4, round = true, px = 1100 } = {}) =>
  new Cloth(area, { round, px })
    .ground(paler(color, 0.28), color, blend(color, deeper(color, 0.22), 0.6))
    .folds(folds, color, 0.13)
