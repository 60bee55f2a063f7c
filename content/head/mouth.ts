import type { Expression } from './expressions'
import { clamp, smooth } from './vector'
import type { Point2 } from './vector'

export const MOUTH_Y = -54.5
/** The line between the lips. */
export const mouthLine = (x: number) => MOUTH_Y + 4 * (x / 12.5) ** 2 - 0.4 * Math.exp(-((x / 3) ** 2))

// The lips overlap by 0.9 mm: up to there a mouth stays shut.
interface MouthShape {
  /** Factor of the width. */
  wide?: number
  /** How far the corners rise, mm. */
  corner?: number
  /** How far the lower lip drops, mm. */
  open?: number
  /** How far the upper lip rises, mm. */
  lift?: number
}

const MOUTHS: Partial<Record<Expression, MouthShape>> = {
  smile: { wide: 1.2, corner: 2.8, open: 0.3 },
  laugh: { wide: 1.16, corner: 2.2, open: 9, lift: 1 },
  broad: { wide: 1.26, corner: 1.2 },
  pout: { wide: 0.66, corner: -1.6, lift: 0.2 },
  frown: { wide: 0.92, corner: -8.2, lift: 0.2 },
  mouthA: { wide: 0.95, open: 7.5, lift: 1.2 },
  mouthI: { wide: 1.14, corner: 0.8, open: 3, lift: 0.6 },
  mouthU: { wide: 0.5, corner: -1.2, open: 3, lift: 0.8 },
  mouthE: { wide: 1.06, corner: 0.4, open: 4.6, lift: 0.8 },
  mouthO: { wide: 0.85, corner: 0.4, open: 6, lift: 1.2 },
}

const shapeOf = (name?: Expression): MouthShape => (name && MOUTHS[name]) ?? {}

/** Where a point of the upper or lower lip goes that lies `height` mm above the line between them. */
export function lipPoint(x: number, height: number, upper: boolean, name?: Expression): Point2 {
  const { wide = 1, corner = 0 } = shapeOf(name)
  const y = mouthLine(x) + height + corner * (Math.abs(x) / 12) ** 1.8
  return [x * wide, y + partedBy(x * wide, upper, name)]
}

/** Where an open mouth ends, mm from its middle: within the smallest lips, or its inside would stick out beside them. */
export const MOUTH_END = 9
/** How far a mouth opens at a place, as a share of its middle. */
const opening = (x: number, { wide = 1 }: MouthShape) => clamp(1 - (x / wide / MOUTH_END) ** 2) ** 0.65

/** How far a lip rises there from where it lies in a closed mouth. */
export function partedBy(x: number, upper: boolean, name?: Expression): number {
  const shape = shapeOf(name)
  const { open = 0, lift = 0 } = shape
  return (upper ? lift : -open) * opening(x, shape)
}

/** So far behind them, mm. */
const DEEP = 4
/** The skin under her lips parts with them, or they would stand before it from the side; what joins both lies behind. */
export function partedSkin(x: number, y: number, name?: Expression): [up: number, back: number] {
  if (!isParting(name)) return [0, 0]
  const shape = shapeOf(name)
  const { wide = 1, corner = 0 } = shape
  const height = y - mouthLine(x / wide) - corner * (Math.abs(x / wide) / 12) ** 1.8
  const isUpper = height > -1
  const near = isUpper ? smooth(14, 5, height) : smooth(-26, -5.5, height)
  return [
    partedBy(x, isUpper, name) * near,
    DEEP * smooth(isUpper ? 2 : 3.6, 1.5, Math.abs(height)) * clamp(2 * opening(x, shape)),
  ]
}

/** The chin follows an open mouth a little. */
export const jawDrop = (name?: Expression) => ((name && MOUTHS[name]?.open) ?? 0) * 0.3

/** Lips that part stand before the inside of the mouth. */
export const isParting = (name?: Expression) => jawDrop(name) > 0.5
