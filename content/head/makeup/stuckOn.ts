import { front } from '../shape'

const STEPS = 8
/** 1 keeps its form seen from the side, but it would be a sliver from the front; 0 the other way round. */
const ROUND_HER = 0.7

/**
 * Outline of a jewel drawn about (0, 0), stuck on her face at a place. It lies round her temple as paper would: pressed on
 * straight from the front, its outer half would be drawn far back.
 */
export function stuckOn(outline: string, x: number, y: number): string {
  return outline.replace(/(-?[\d.]+) (-?[\d.]+)/g, (_, across: string, up: string) => {
    const high = y + +up
    let wide = x
    for (let i = 0; i < STEPS; i++) {
      const slope = front(wide + 0.5, high) - front(wide - 0.5, high)
      wide += +across / STEPS / Math.hypot(1, slope) ** ROUND_HER
    }
    return `${wide.toFixed(2)} ${high.toFixed(2)}`
  })
}
