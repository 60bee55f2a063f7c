import { blossom } from '../kit/marks'
import { circle, heartPath, line, path, place } from './svg'

/** Outline of a heart that points to 0, 0 and ends `radius` above it; one beside the other they make a flower. */
export function heartPetal(radius: number, narrow = 1): string {
  const at = (x: number, y: number) => `${(x * narrow * radius).toFixed(1)} ${(-y * radius).toFixed(1)}`
  const half = (side: number) =>
    `M${at(0, 0.2)}C${at(0.16 * side, 0.4)} ${at(0.4 * side, 0.64)} ${at(0.35 * side, 0.84)}` +
    `C${at(0.3 * side, 1.02)} ${at(0.06 * side, 1.04)} ${at(0, 0.86)}`
  return half(1) + half(-1)
}

/** Rings round 0, 0 with a flower of eight hearts that reaches to `radius`, the first one upwards. */
export function magicCircle(radius: number, color: string, width = 3): string {
  const ring = (r: number) => circle(0, 0, r, 'none', `stroke="${color}" stroke-width="${width}"`)
  const around = (count: number, draw: (i: number) => string) =>
    Array.from({ length: count }, (_, i) => place(0, 0, draw(i), 1, (i * 360) / count)).join('')
  const size = radius * 0.12
  return (
    ring(radius * 1.3) +
    ring(radius * 1.04) +
    blossom(0, 0, radius / 110, color) +
    around(8, () => line(heartPetal(radius, 0.84), color, width * 0.8)) +
    // Each beyond a petal, where no line of a grid of nine touches it.
    around(8, (i) =>
      i % 2 ? path(heartPath(0, -radius * 1.17, size), color) : blossom(0, -radius * 1.17, size / 14, color),
    )
  )
}
