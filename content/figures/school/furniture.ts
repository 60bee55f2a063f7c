/*
 * Builds the scenery of the school as strings of vector markup. Outlines, written out or made by
 * `slab`, go through `piece`, `fill` or `stroke`; `put` then moves, turns or mirrors the result,
 * and `+` joins the parts. Later parts lie over earlier ones, so the order of a sum is the order
 * of depth. Heights above the foot are negative, since y runs downwards. Some things are fixed
 * strings made once on loading, others functions of a size, a colour or a state.
 */
import { INK, dot, fade, fill, flower, heart, mix, piece, put, star, stroke } from '../drawing/pen'

/** What stands and hangs in the school, each thing drawn from the middle of its foot. */

export const EDGE = '#9A78C4'
const FRILL = { w: 2.8, ink: '#B03A76' }
/**
 * Users pick with `i % 4`, so the list must keep at least four colours: a missing one would be
 * undefined, which the `!` hides from the compiler.
 */
export const CANDY = ['#FF8DB8', '#FFD75A', '#7FEBCB', '#B897F7']

export const times = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')
/**
 * Runs clockwise from the upper left, with a curve of size `r` at each corner. `r` may be at most
 * half the shorter side, or the straight runs turn back on themselves. At exactly half they
 * vanish: 68 by 68 with 34 gives the round clock.
 */
export const slab = (x: number, y: number, width: number, height: number, r = 0) =>
  `M${x + r} ${y}h${width - 2 * r}q${r} 0 ${r} ${r}v${height - 2 * r}q0 ${r} ${-r} ${r}h${2 * r - width}q${-r} 0 ${-r} ${-r}v${2 * r - height}q0 ${-r} ${r} ${-r}Z`
const painted = (d: string, inside = '') => piece(d, fade('#FFFFFF', '#E6D8FA'), inside, { w: 2.6, ink: EDGE })

export function archedWindow(): string {
  const arch = 'M-62 0V-120Q-62 -186 0 -186T62 -120V0Z'
  const cloud = fill('M-20 8C-34 8 -32 -7 -17 -6Q-12 -20 3 -15Q19 -19 20 -5C34 -6 34 8 22 8Z', '#fff', 0.95)
  // From back to front: sun, clouds, far hill, near hill, blossoms. The hills run to 70 on both
  // sides, past the 62 of the arch, so that they leave no gap at the frame.
  const view =
    dot(30, -128, 17, '#FFF6C9') +
    put(-28, -114, cloud) +
    put(24, -70, cloud, 0, 0.8) +
    fill('M-70 -26Q-30 -52 6 -28T70 -34V10H-70Z', '#A6E3B4') +
    fill('M-70 -10Q-20 -30 20 -12T70 -16V10H-70Z', '#7FD09A') +
    dot(-34, -36, 11, '#FFB3D1') +
    dot(42, -38, 9, '#FFC7DC')
  const folds = stroke('M-74 -190Q-70 -120 -80 -80M-58 -192Q-60 -120 -76 -78M-78 -68L-76 4', '#DB5C94', 2, 0.5)
  const curtain =
    piece('M-84 -196Q-52 -190 -40 -196Q-46 -110 -74 -74Q-62 -40 -66 6H-86Z', fade('#FFD0E3', '#FF9DC2'), folds, FRILL) +
    put(-76, -74, star(7, '#FFD75A', 1.8))
  // The curtain is drawn for the left side only; a horizontal scale of -1 mirrors it to the right.
  // The pelmet comes last to cover both upper ends. Its six scallops of 31 make 186, just the way
  // back from 93 to -93, so the outline closes without a step.
  return (
    piece(arch, fade('#8FD6FF', '#FFF1D6', 0, 0, 0, 1, '#D3F0FF'), view, { w: 9, ink: '#FFFFFF' }) +
    stroke(arch, EDGE, 2.4) +
    stroke('M0 -184V0M-60 -92H60', '#FFFFFF', 6) +
    painted(slab(-76, -4, 152, 14)) +
    curtain +
    put(0, 0, curtain, 0, -1, 1) +
    piece(`M93 -192V-206H-93V-192${'q15.5 12 31 0'.repeat(6)}Z`, fade('#FFB3D1', '#F9669D'), '', FRILL)
  )
}

/** Open, it shows the light of the room behind it. */
export function door(open = false): string {
  const leaf = 'M-62 0V-240Q-62 -300 0 -300T62 -240V0Z'
  const closed =
    piece(slab(-44, -120, 88, 96, 14), '#A4EBD8', '', { w: 2.4, ink: '#3FA890' }) +
    put(
      0,
      -222,
      piece('M0 36C-62 -4 -32 -46 0 -16C32 -46 62 -4 0 36Z', fade('#D3F0FF', '#FFF6E0'), '', { w: 6, ink: '#FFFFFF' }),
    ) +
    // Above the button that leads to the corridor.
    put(46, -190, piece(slab(-8, -8, 16, 16, 8), '#FFD75A', '', { w: 2.4 }))
  // The last piece is the leaf itself, swung away from the viewer: 302 high at the hinge but only
  // 264 at its free edge, which makes it look turned.
  const room =
    fill(slab(-70, -90, 140, 90), '#FFD9B8') +
    put(10, -190, piece(slab(-50, -40, 110, 70, 4), '#3F8F86', '', { w: 6, ink: '#D9B585' })) +
    put(0, -190, heart(12, '#FFA3C6', 0)) +
    piece('M-64 2V-300L-34 -280V-16Z', fade('#C3F8E6', '#7FDCC4'), '', { w: 2.4, ink: '#3FA890' })
  return (
    painted('M-76 0V-240Q-76 -314 0 -314T76 -240V0Z') +
    piece(leaf, open ? fade('#FFF9E0', '#FFE9F2') : fade('#C3F8E6', '#7FDCC4'), open ? room : closed, {
      w: 2.6,
      ink: EDGE,
    })
  )
}

/** Around its middle; its upper line is left free for the name of the class. */
export function blackboard(): string {
  const chalk = (d: string, color = '#FFFFFF', width = 3) => stroke(d, color, width, 0.92)
  // Drawn round its own middle and put 26 lower on the board, so its top comes to about -28. That
  // leaves the strip from there up to -96 for the name.
  const face =
    chalk('M-34 -20Q-36 34 0 46Q36 34 34 -20M-34 -20Q-30 -52 0 -54T34 -20M-34 -18Q-12 -22 -4 -42Q10 -20 34 -18') +
    chalk('M-23 -2Q-15 -10 -7 -2M7 -2Q15 -10 23 -2') +
    chalk('M-8 23Q0 16 8 23Q0 32 -8 23ZM-27 12l-3 5M-21 13l-3 5M24 12l-3 5M30 13l-3 5', '#FFA3C6')
  const sheen = fill('M-140 96L-40 -96H10L-90 96ZM0 96L100 -96H116L16 96Z', '#fff', 0.06)
  return (
    piece(slab(-150, -108, 300, 216, 10), fade('#E9D3B0', '#C99B6B'), '', { w: 3.4 }) +
    piece(slab(-138, -96, 276, 192, 4), fade('#3F8F86', '#2F6F72'), sheen, { w: 2.6 }) +
    put(0, 26, face) +
    put(-96, 22, chalk('M-9 2H9V28H-9ZM-6 2V-10H6V2M-5 -10V-22L5 -28V-10')) +
    put(96, 22, chalk('M0 14C-24 -2 -12 -20 0 -8C12 -20 24 -2 0 14Z', '#FFA3C6')) +
    chalk('M-66 24H-50M-56 18L-50 24L-56 30M50 24H66M60 18L66 24L60 30', '#FFE38A', 2.6) +
    chalk('M76 62H118M82 74H112M-118 68H-78M-112 78H-84', '#BFEDE2', 2.6) +
    piece(slab(-128, 104, 256, 10), '#E9C79A', '', { w: 2.6 }) +
    fill(slab(-80, 98, 24, 5), '#fff') +
    fill(slab(-46, 98, 16, 5), '#FFA3C6')
  )
}

/** Flags on a string that hangs in three bows across the picture. */
export function bunting(width: number): string {
  const span = width / 3
  const flag = (i: number) => {
    // How far along its own bow the flag hangs, six to a bow: 1/12, 3/12 and so on to 11/12.
    const u = ((i % 6) + 0.5) / 6
    const cloth = piece('M-14 0H14L0 28Z', CANDY[i % 4]!, dot(0, 8, 3.4, '#fff', 0.9), { w: 2.4 })
    // The string is a quadratic curve with its control point 60 down, so its depth at `u` is 2u(1
    // - u) * 60, and the flags sit right on it. The first flag hangs 9.2 down and turns by 20.8
    // degrees; past the middle of a bow the turn changes sign.
    return put(((i + 0.5) * span) / 6, 120 * u * (1 - u), cloth, (0.5 - u) * 50)
  }
  return stroke(`M0 0${`q${span / 2} 60 ${span} 0`.repeat(3)}`, FRILL.ink, 2.6) + times(18, flag)
}

/**
 * A pile from the bottom up, each book 8 higher, the middle one pushed 4 to the right. It is made
 * on loading, so the helpers it calls must stay above it.
 */
export const books = times(3, (i) => piece(slab(-19 + (i % 2) * 4, -8 - i * 8, 36, 8, 2), CANDY[i]!, '', { w: 2.2 }))
export const vase =
  piece('M-9 -22H9Q14 -6 8 0H-8Q-14 -6 -9 -22Z', fade('#E6F6FF', '#96DAFF'), '', { w: 2.4 }) +
  put(-8, -31, flower(9, '#FFA3C6')) +
  put(8, -33, flower(9, '#FFFFFF')) +
  put(0, -42, flower(9, '#CDB6FF'))
const HANDLES = 'M-6 -20L-12 -40M0 -20V-46M6 -20L13 -38'
/**
 * The same lines twice, 6 wide in ink and then 3 wide in yellow, leave a rim of 1.5 on each side.
 * The cup comes last and hides the lower ends.
 */
export const brushes =
  stroke(HANDLES, INK, 6) +
  stroke(HANDLES, '#FFD75A', 3) +
  dot(-13, -44, 6, '#F9669D') +
  dot(0, -50, 6, '#A684F2') +
  dot(15, -43, 6, '#FF9A6B') +
  piece('M-12 -22H12L9 0H-9Z', fade('#FFE3EE', '#FF9DC2'), '', { w: 2.4 })

/**
 * The table is drawn round a point 62 above the floor, so its legs end at 0. `things` must be
 * drawn from their foot, which comes to stand at -65, on the table top.
 */
export const desk = (color: string, things: string) =>
  dot(0, 0, 74, '#8A4A7A', 0.14, 9) +
  put(
    0,
    -62,
    painted('M-58 10H-46L-50 62H-58ZM58 10H46L50 62H58Z') +
      piece('M-64 2H64V26Q0 34 -64 26Z', fade(mix(color, '#FFFFFF', 0.4), color), put(0, 17, heart(6, '#FFFFFF', 0))) +
      piece('M-70 -10H70Q78 6 66 6H-66Q-78 6 -70 -10Z', fade('#FFFFFF', '#FFE9D2')) +
      put(0, -3, things),
  )

export const lockers = (count: number) =>
  times(count, (i) => {
    const color = CANDY[i % 4]!
    const front =
      stroke('M20 -178H46M20 -168H46', mix(color, INK, 0.4), 3) +
      dot(54, -100, 4.4, mix(color, INK, 0.5)) +
      put(33, -134, i % 2 ? star(12, '#FFFFFF', 0) : heart(11, '#FFFFFF', 0))
    // Centres the row: four lockers start at -136, -68, 0 and 68. Each is 66 wide in a step of 68,
    // which leaves a gap of 2.
    return put(
      (i - count / 2) * 68,
      0,
      piece(slab(0, -200, 66, 200, 10), fade(mix(color, '#FFFFFF', 0.6), mix(color, '#FFFFFF', 0.2)), front, {
        w: 2.6,
        ink: EDGE,
      }),
    )
  })

/**
 * Every hour mark is the same dot at the top, turned about the middle in steps of 30 degrees. The
 * hands show four o'clock.
 */
export const clock =
  piece(slab(-34, -34, 68, 68, 34), '#FFA3C6', '', FRILL) +
  dot(0, 0, 26, '#FFFFFF') +
  times(12, (i) => put(0, 0, dot(0, -21, 1.6, EDGE), i * 30)) +
  stroke('M0 -16V0L11 6', INK, 3)

/** Striped paper over white panels, down to where the floor begins. */
export const wall = (width: number, floor: number, top: string, bottom: string) =>
  fill(slab(0, 0, width, floor), fade(top, bottom)) +
  times(16, (i) => fill(slab(i * 48 + 12, 0, 24, floor), '#fff', 0.28)) +
  times(112, (i) =>
    put(
      (i % 16) * 48 + (Math.floor(i / 16) % 2) * 24 + 12,
      30 + Math.floor(i / 16) * 84,
      fill('M0 4C-8 -1 -4 -7 0 -3C4 -7 8 -1 0 4Z', '#fff', 0.6),
    ),
  ) +
  painted(
    slab(-10, floor - 132, width + 20, 126),
    times(10, (i) =>
      piece(slab((i * width) / 10 + 9, floor - 108, 58, 80, 12), '#F6EEFF', '', { w: 2.4, ink: '#DCC9F7' }),
    ),
  ) +
  painted(slab(-10, floor - 140, width + 20, 14)) +
  painted(slab(-10, floor - 16, width + 20, 16))
