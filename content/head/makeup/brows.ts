import { brush, heart, oval, sparkle, star } from '../paint'
import type { Shape } from '../paint'
import { scatter, spline } from '../vector'
import type { Point2 } from '../vector'
import { stuckOn } from './stuckOn'

export interface Brow {
  color: string
  /** Colour at the temple, when it changes. */
  end?: string
  thick: number
  /** How high its middle stands, mm. */
  arch: number
  /** How much the outer end rises, mm. */
  tilt: number
  length: number
  /** `hairs` draws single strokes, `round` a short soft spot. */
  kind?: 'smooth' | 'hairs' | 'round' | 'jewelled'
  trim?: 'pearls' | 'star' | 'heart' | 'spark'
  trimColor?: string
}

const deeper = (color: string) =>
  `rgb(${[0.7, 0.48, 0.56].map((share, i) => Math.round(parseInt(color.slice(1 + 2 * i, 3 + 2 * i), 16) * share)).join(' ')})`

export function brow(record: Brow): Shape[] {
  const { color, end = color, thick, arch, tilt, length, kind = 'smooth', trim, trimColor = '#ffffff' } = record
  const last = 21 + 36 * length
  const line: Point2[] = [
    [20, 29.5],
    [31, 31.5 + arch * 0.7],
    [Math.min(45, last - 7), 31 + arch + tilt * 0.4],
    // A short one ends before it comes down so far, or it would be a tick.
    [last, 26.5 + tilt + 18 * Math.max(0, 0.92 - length)],
  ]
  const fill = {
    line: [18, 0, last, 0] as [number, number, number, number],
    stops: [
      [0, color + '80'],
      [0.28, color],
      [1, end],
    ] as [number, string][],
  }
  const shapes: Shape[] = []
  if (kind === 'round') {
    // Plump, but drawn as a brow is: a soft spot would be a smudge on her forehead.
    const plump = [20.5, 25, 31.5, 38, 43].map((x, i): Point2 => [x, [28.2, 31, 32.8, 32, 28.8][i]! + arch])
    const widths = [0, 0.9, 1.12, 0.75, 0].map((share) => thick * share)
    shapes.push({ d: brush(plump, widths, 24), fill: color, blur: 0.25 })
  } else if (kind === 'hairs') {
    shapes.push({ d: brush(line, [thick * 0.4, thick, thick * 0.8, 0]), fill, alpha: 0.85, blur: 0.4 })
    let hairs = ''
    for (let i = 0; i < 20; i++) {
      const t = i / 21
      const [[x, y], [x1, y1]] = [spline(line, t), spline(line, Math.min(1, t + 0.13))]
      const [down, up] = [thick * 0.34 * (1 - t), thick * (0.62 - 0.56 * t)]
      hairs += brush(
        [
          [x, y - down],
          [(x + x1) / 2, (y + y1) / 2 + (up - down) * 0.6],
          [x1 + scatter(i), y1 + up],
        ],
        [0, 0.85, 0],
        5,
      )
    }
    // Darker and redder than the brow: in one brown for all, bright ones would look scratched.
    shapes.push({ d: hairs, fill: deeper(color), alpha: 0.5 })
  } else {
    shapes.push({ d: brush(line, [thick * 0.3, thick * 1.15, thick * 0.9, 0]), fill, blur: 0.22 })
    if (kind === 'jewelled') {
      const [x, y] = spline(line, 0.7)
      shapes.push({ d: heart(x, y, 2.5), fill: '#fff0f6' })
    }
  }
  if (trim === 'pearls') {
    // Set into the brow: in a row below it they look like a rash.
    const pearls = [0.26, 0.42, 0.58].map((t) => spline(line, t))
    shapes.push({
      d: pearls.map(([x, y]) => oval(x, y, 0.36 * thick)).join(''),
      fill: trimColor,
    })
  } else if (trim) {
    // On the brow itself: beside it a lock would hide half, and what is left of a red heart looks like blood.
    const [x, y] = spline(line, 0.66)
    const draw = { star: star(0, 0, 3), heart: heart(0, 0, 2.6), spark: sparkle(0, 0, 4.2) }[trim]
    const rim = { star: star(0, 0, 4.4), heart: heart(0, 0, 3.5), spark: sparkle(0, 0, 6) }[trim]
    shapes.push({ d: stuckOn(rim, x, y), fill: '#ffffff' }, { d: stuckOn(draw, x, y), fill: trimColor })
  }
  return shapes.map((shape) => ({ ...shape, mirror: true }))
}
