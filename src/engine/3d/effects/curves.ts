import { Color } from 'three'
import type { Curve, Gradient, Range } from '../files/effectFormat'

/** Steps into which curves are cut beforehand, so that a frame only looks them up. */
const STEPS = 32

export function between(range: Range | undefined, fallback: number): number {
  if (range === undefined) return fallback
  return typeof range === 'number' ? range : range[0] + (range[1] - range[0]) * Math.random()
}

function sample(keys: readonly (readonly number[])[], at: number, part: number): number {
  const last = keys.length - 1
  if (at <= keys[0]![0]!) return keys[0]![part]!
  for (let index = 1; index <= last; index++) {
    const [to] = keys[index]!
    if (at > to!) continue
    const [from] = keys[index - 1]!
    const share = to === from ? 1 : (at - from!) / (to! - from!)
    return keys[index - 1]![part]! + (keys[index]![part]! - keys[index - 1]![part]!) * share
  }
  return keys[last]![part]!
}

export function tableOfCurve(curve: Curve | undefined): Float32Array {
  const keys = typeof curve === 'object' && curve.length ? curve : [[0, (curve as number | undefined) ?? 1] as const]
  return Float32Array.from({ length: STEPS + 1 }, (_, step) => sample(keys, step / STEPS, 1))
}

/** Four numbers a step: red, green, blue, opacity. */
export function tableOfGradient(gradient: Gradient | undefined): Float32Array {
  const keys = (gradient?.length ? gradient : ([[0, '#ffffff', 1]] as Gradient)).map(([at, hex, alpha]) => {
    const { r, g, b } = new Color(hex)
    return [at, r, g, b, alpha]
  })
  const table = new Float32Array((STEPS + 1) * 4)
  for (let step = 0; step <= STEPS; step++) {
    for (let part = 0; part < 4; part++) table[step * 4 + part] = sample(keys, step / STEPS, part + 1)
  }
  return table
}

/** Where the share of a life stands in a table; for gradients times four. */
export const stepAt = (share: number): number => (share <= 0 ? 0 : share >= 1 ? STEPS : Math.round(share * STEPS))
