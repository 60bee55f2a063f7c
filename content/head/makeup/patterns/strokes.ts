import type { Shape } from '../../paint'

/** Paints one pattern in its colours. Shapes are mirrored unless they stand `alone`. */
export type Painter = (colors: string[]) => (Shape & { alone?: boolean })[]

/** Shapes in a ring, the first of them at an angle. */
export const ring = (
  x: number,
  y: number,
  r: number,
  count: number,
  shape: (x: number, y: number, i: number) => string,
  first = 0.3,
) =>
  Array.from({ length: count }, (_, i) => {
    const angle = (i / count) * Math.PI * 2 + first
    return shape(x + Math.cos(angle) * r, y + Math.sin(angle) * r, i)
  }).join('')
export const fill = (d: string, color: string, more: Partial<Shape> = {}): Shape => ({ d, fill: color, ...more })
export const row = (count: number, at: (i: number) => string) => Array.from({ length: count }, (_, i) => at(i)).join('')

/** A leaf from its stem, turned by an angle. */
export function leafAt(x: number, y: number, length: number, turn: number): string {
  const [c, s] = [Math.cos(turn), Math.sin(turn)]
  const at = (along: number, across: number) =>
    `${(x + (along * c - across * s) * length).toFixed(2)} ${(y + (along * s + across * c) * length).toFixed(2)}`
  return `M${at(0, 0)}C${at(0.2, 0.36)} ${at(0.66, 0.3)} ${at(1, 0)}C${at(0.66, -0.3)} ${at(0.2, -0.36)} ${at(0, 0)}Z`
}
