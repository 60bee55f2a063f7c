import { MathUtil } from '../../core/util/MathUtil'

/** Cards of the ring; an offset of 1 turns it by one of them. */
export const CARDS = 4
const TOP_SPEED = 4000

const roundAway = (value: number) => Math.sign(value) * Math.floor(Math.abs(value) + 0.5) || 0
const wrap = (value: number, count: number) => ((value % count) + count) % count

/** Where a card stands at an offset of the ring, and which of so many suits it shows there. */
export function placeCard(card: number, offset: number, suitCount: number) {
  const angle = ((card + offset) * Math.PI) / 2
  const slot = wrap(roundAway(card + offset), CARDS)
  return {
    x: 194 * Math.sin(angle),
    y: -30 * Math.cos(angle) - 100,
    scale: 0.6 + 0.2 * (1 - Math.cos(angle)),
    suit: wrap(slot - roundAway(offset), suitCount),
  }
}

/** Where the ring comes to rest when it is let go at so many pixels a second, and after how long. */
export function fling(offset: number, velocity: number): { offset: number; seconds: number } {
  const speed = MathUtil.clamp(velocity, -TOP_SPEED, TOP_SPEED)
  const seconds = 0.1 + 0.9 * MathUtil.clamp01((Math.abs(speed) - 1000) / 3000)
  return { offset: roundAway(offset - (0.5 * speed * seconds ** 2) / 800), seconds }
}
