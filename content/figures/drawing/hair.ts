/*
 * Builds the pieces of a hairstyle as SVG text. The exported functions get their colours from
 * `shadeOf` and pass an outline, a gradient and inner lines to `piece`; no state is kept between
 * them. Fringe, back and locks share the skull's coordinates and fit together as they are, while
 * tails and buns are drawn around their own origin and have to be put in place by the caller.
 */
import { curve, dot, dots, fade, fill, locks, mix, piece, put, stroke, tones, type Tones } from './pen'
import type { Hair } from '../Character'

/**
 * Hair in pieces, around the middle of the skull: a fringe over the face, the back behind the body, locks and tails
 * that swing.
 */

// From the right ear over the top to the left one.
const CAP = dots('52,4 56,-16 47,-43 24,-60 -6,-63 -37,-52 -56,-25 -58,4')

// The lower edge from left to right: tip, valley, tip, valley.
const FRINGES = {
  full: dots('-55,20 -44,-12 -36,4 -25,-15 -14,0 -5,-18 8,-1 16,-18 27,0 34,-14 49,15'),
  swept: dots('-55,24 -44,-10 -40,6 -26,-22 13,-4 8,-20 31,0 28,-18 50,18'),
  parted: dots('-55,26 -44,-4 -38,8 -12,-26 9,-43 20,-26 42,4 44,-6 51,18'),
  curled: dots('-56,18 -44,-14 -33,2 -21,-17 -4,0 4,-20 19,-2 25,-18 37,0 41,-10 50,13'),
}
/**
 * The keys of the table are the permitted fringes. A new one must keep the order of tip, valley,
 * tip, beginning and ending with a tip, since `fringe` finds the valleys by their odd index.
 */
export type Fringe = keyof typeof FRINGES

type Shades = Tones & { tip: string }
/**
 * Without a tip colour the ends take 0.12 of a purple, so that the gradient does not end in the
 * plain hair colour.
 */
const shadeOf = (h: Hair): Shades => {
  const t = tones(h.color)
  return { ...t, tip: h.tip ?? mix(h.color, '#8A3A9A', 0.12) }
}

export function fringe(h: Hair): string {
  const t = shadeOf(h)
  const edge = FRINGES[h.fringe]
  // The cap runs from right to left over the top and the edge from left to right below, so
  // together they close one loop. An edge in the other direction would make the outline cross
  // itself.
  const d = curve([...CAP, ...locks(edge)])
  // Shifts the upper ends of the strands by 0.34 of this: about 2 to the right for a parting, 1.4
  // to the left otherwise.
  const crown = h.fringe === 'parted' ? 6 : -4
  const valleys = edge.filter((_, i) => i % 2)
  // A strand rises from each valley and leans towards the crown. In `full`, the valley at -44, -12
  // bends by way of about -47.6, -28 and ends near -30.4, -37.8: x shrinks to about two thirds, so
  // the strands draw together.
  const strands = valleys
    .map(([x, y]) =>
      stroke(
        `M${x} ${y}Q${x * 1.06 - 1} ${y * 0.5 - 22} ${x * 0.66 + crown * 0.34} ${-44 + Math.abs(x) * 0.14}`,
        t.deep,
        1.8,
        0.55,
      ),
    )
    .join('')
  // The gloss is a ring of uneven streaks that follows the skull.
  const gloss = [5, 8, 11, 7, 12, 14, 9, 13, 15, 10, 13, 8, 11, 7, 5]
    .map((l, i, all) => {
      // Fifteen streaks spread over the upper arc from 198 to 342 degrees. The eighth stands at
      // 270, which with y down is the top of the skull, at -1, -41. Adding 90 to the angle sets it
      // upright there and lets the others fan out.
      const a = 198 + (i * 144) / (all.length - 1)
      const r = (a * Math.PI) / 180
      return put(
        -1 + Math.cos(r) * 46,
        -6 + Math.sin(r) * 35,
        fill(
          `M0 ${-l * 0.6}C3 ${-l * 0.3} 6.4 ${-l * 0.2} 5.6 0C5 ${l * 0.3} 1.4 ${l * 0.5} 0 ${l * 0.95}C-1.4 ${l * 0.5} -5 ${l * 0.3} -5.6 0C-6.4 ${-l * 0.2} -3 ${-l * 0.3} 0 ${-l * 0.6}Z`,
          t.glow,
        ),
        a + 90,
      )
    })
    .join('')
  // Shadows lie lowest, then strands, then the gloss, so that the ring of light runs across the
  // strands instead of being cut by them.
  return piece(
    d,
    fade(t.light, t.tip, 0, 0, 0, 1, t.base),
    [
      fill(curve('-66,-40 -50,-40 -47,-10 -44,12 -66,40'), t.dark, 0.55),
      fill(curve('66,-50 44,-36 47,-14 44,20 66,40'), t.dark, 0.5),
      strands,
      `<g opacity=".85">${gloss}</g>`,
      fill(curve('-34,-47 -16,-56 4,-57.5 -12,-51'), '#fff', 0.45),
    ].join(''),
  )
}

/** A hanging lock: points down the left side, a tip, and up the right side. */
const hanging = (t: Shades, d: string, lines: string[], shine?: string) =>
  piece(
    d,
    fade(t.base, t.tip),
    lines.map((l) => stroke(l, t.deep, 1.8, 0.55)).join('') + (shine ? stroke(shine, t.glow, 3.4, 0.75) : ''),
  )
/**
 * `length` is the y of the tip, not a distance from the root. The upper points are fixed and the
 * others are shares of it: at 60 the lock keeps its width down to y 36 and then narrows. 0.6 of
 * the length must stay above 8, the lowest fixed point, or the outline folds back.
 */
export const sideLock = (h: Hair, length: number) =>
  hanging(
    shadeOf(h),
    curve(`-55,-26! -59,4 -59,${length * 0.6} -50,${length}! -40,${length * 0.6} -37,8 -36,-24!`),
    [`M-49 -5Q-47 ${length * 0.4} -50 ${length * 0.8}`],
    `M-53 ${length * 0.2 + 8}V${length * 0.42 + 6}`,
  )
/**
 * About half as wide as `sideLock`, without strands or shine, so it stays quiet on the far side of
 * the turned head.
 */
export const farLock = (h: Hair, length: number) =>
  hanging(shadeOf(h), curve(`45,-24! 43,4 44,${length * 0.6} 50,${length}! 53,${length * 0.55} 54,0 53,-22!`), [])

/** Outline and long strands of the hair behind. */
const back: Record<'bob' | 'fluffy' | 'long' | 'wavy' | 'up', [outline: string, strands: string[]]> = {
  bob: [
    curve([
      [-40, -46],
      [-60, -20],
      [-67, 18],
      [-62, 46],
      ...locks(dots('-52,60 -44,48 -34,58 -20,48 0,56 20,48 38,56 44,46 54,54')),
      [60, 30],
      [57, -10],
      [40, -46],
    ]),
    [],
  ],
  fluffy: [
    curve([
      [-40, -46],
      [-60, -20],
      [-66, 10],
      ...locks(dots('-76,34 -64,34 -70,54 -52,46 -50,62 -30,50 0,56 30,50 50,60 50,46 66,50 58,32 68,28')),
      [57, -10],
      [40, -46],
    ]),
    [],
  ],
  long: [
    curve([
      [-40, -46],
      [-61, -20],
      [-66, 30],
      [-69, 90],
      ...locks(dots('-73,146 -60,132 -52,150 -38,134 -22,148 -6,134 12,146 24,132 38,142 44,128 54,134')),
      [55, 80],
      [56, 20],
      [40, -46],
    ]),
    ['M-52 20Q-56 80 -58 128', 'M-36 50Q-38 100 -38 128', 'M42 50Q44 90 43 124'],
  ],
  wavy: [
    curve([
      [-40, -46],
      [-62, -18],
      [-72, 20],
      [-64, 48],
      [-78, 82],
      [-70, 112],
      ...locks(dots('-84,142 -64,134 -56,152 -40,134 -22,148 -4,132 14,146 28,130 48,144 52,126 68,130')),
      [58, 100],
      [66, 74],
      [54, 46],
      [62, 14],
      [40, -46],
    ]),
    ['M-56 10Q-48 46 -60 80T-60 128', 'M-38 50Q-48 90 -38 126', 'M44 50Q54 84 44 120'],
  ],
  up: [
    curve([
      [-40, -46],
      [-58, -20],
      [-57, 10],
      ...locks(dots('-50,34 -40,32 -34,42 -24,34 10,40 44,30')),
      [52, 0],
      [40, -46],
    ]),
    [],
  ],
}
export type BackHair = keyof typeof back

/**
 * Begins with the dark tone, where the fringe begins with the light one, so the back recedes
 * behind the head.
 */
export function backHair(h: Hair): string {
  const t = shadeOf(h)
  const [d, lines] = back[h.back]
  // The light streak reaches down to y 86, past the ends of the short cuts. For those its opacity
  // is 0, while `long` and `wavy` show it.
  return piece(
    d,
    fade(t.dark, t.tip, 0, 0.2, 0, 1, mix(t.dark, t.base, 0.5)),
    fill(curve('-46,-30 46,-30 44,62 30,70 -26,72 -42,56'), t.deep, 0.6) +
      lines.map((l) => stroke(l, t.deep, 2, 0.6)).join('') +
      stroke('M-62 20Q-66 60 -65 86', t.light, 3, h.back === 'long' || h.back === 'wavy' ? 0.8 : 0),
  )
}

/** Tails that hang from a knot at 0, 0 and swing as a chain; length about 120. */
export function tail(h: Hair, kind?: 'far' | 'braid'): string {
  // Returns one of two drawings: a braid of separate lobes, or a loose tail that `far` mirrors.
  const t = shadeOf(h)
  if (kind === 'braid') {
    let s = ''
    // Counts from the lowest lobe up, so that each lobe overlaps the one below it.
    for (let i = 5; i >= 0; i--) {
      // Lobes shrink downwards: half width 13 at y 8 for the first, 7.5 at 85.5 for the last. They
      // stand 15.5 apart but are about 24 high, which leaves no gaps when the braid bends.
      const w = 13 - i * 1.1
      const y = 8 + i * 15.5
      s += piece(
        curve(`${-w},${y - 7} 0,${y - 11} ${w},${y - 7} ${w * 0.8},${y + 7} 0,${y + 13} ${-w * 0.8},${y + 7}`),
        fade(t.light, t.base),
        stroke(`M${-w} ${y - 4}Q0 ${y - 2} 1 ${y + 11}`, t.deep, 1.8, 0.7) + dot(-w * 0.4, y - 4, 2.6, t.glow, 0.85),
        { w: 2.6 },
      )
    }
    // The loose end starts at y 95 beneath the lobes, and the lowest lobe reaches 98.5. The tie at
    // 98 is painted last and hides the join; without a colour of its own it is pink.
    return (
      piece(curve('-5,95! 5,95! 10,110 3,128! 0,116! -5,126! -9,108'), fade(t.base, t.tip)) +
      s +
      put(0, 98, piece(curve('-7,-4 7,-4 7,4 -7,4'), h.tie ?? '#F9669D', '', { w: 2.2 }))
    )
  }
  // The outline sweeps to the left, so a negative x scale gives the tail for the other side.
  const s = kind === 'far' ? -1 : 1
  const d = curve(
    '2,-9 -18,-14 -36,4 -40,36 -34,70 -40,96 -46,122! -26,106 -24,118! -12,92 -8,98! -6,70 -8,40 -4,18 4,8',
  )
  return put(
    0,
    0,
    piece(
      d,
      fade(t.light, t.tip, 0, 0, 0, 1, t.base),
      [
        fill(curve('-4,10 -16,24 -20,60 -14,120 10,110 10,10'), t.dark, 0.6),
        stroke('M-6 -2Q-28 6 -29 40T-34 106', t.deep, 1.9, 0.6),
        stroke('M-3 3Q-18 14 -19 44T-20 96', t.deep, 1.9, 0.6),
        fill(curve('-39,22! -33,26! -30,18! -24,26! -18,18! -16,34! -22,32! -26,42! -32,34! -40,40!'), t.glow, 0.85),
      ].join(''),
    ),
    0,
    s,
    1,
  )
}
/**
 * Measured in shares of `r` around its own middle: with 20 the top lies at -21 and the lower edge
 * at 17, so a bun reaches a little higher than it hangs.
 */
export const bun = (h: Hair, r: number) => {
  const t = shadeOf(h)
  return piece(
    curve(
      `${-r},2 ${-r * 0.7},${-r * 0.8} 0,${-r * 1.05} ${r * 0.75},${-r * 0.75} ${r},3 ${r * 0.6},${r * 0.85} ${-r * 0.6},${r * 0.85}`,
    ),
    fade(t.light, t.base),
    stroke(
      `M${-r * 0.5} ${r * 0.5}Q${-r * 0.9} ${-r * 0.4} 0 ${-r * 0.5}Q${r * 0.6} ${-r * 0.4} ${r * 0.3} ${r * 0.2}`,
      t.deep,
      2,
      0.6,
    ) +
      fill(
        curve(`${-r * 0.7},${-r * 0.25} ${-r * 0.3},${-r * 0.75} ${r * 0.3},${-r * 0.8} ${-r * 0.2},${-r * 0.5}`),
        t.glow,
        0.9,
      ),
  )
}
