/*
 * Draws a hand in the colours of a given skin as one SVG picture. The finger tables give spots
 * along each finger, outline joins them with the wrist into a closed path, and skin fills that
 * path and lays blurred lights and shades over it. The same path serves as shadow, rim, fill and
 * clip, so a change of shape reaches them all. Fingers point down: a smaller y lies nearer the
 * wrist.
 */
import { blend, deeper } from '../../clothes/kit/color'
import { SKINS, depthOf, type SkinName } from '../../head/skin'
import { FINGERS, HAND, onFinger, turnOf, type Finger, type Spot } from '../../tables/nailHand'
import { boundsOf, clip, define, ellipse, group, line, path, place } from '../draw/svg'
import type { Single } from '../pictures/Single'

function tonesOf(name: SkinName) {
  const { base, warm, deep } = SKINS[name]
  // Depth both warms the colour of the light and weakens it, from a share of 0.4 at depth 0 to
  // 0.32 at depth 1.
  const depth = depthOf(SKINS[name])
  // On dark skin white light would lie like chalk.
  const light = blend(base, blend('#FFF6EC', '#F2A676', depth), 0.4 - 0.08 * depth)
  const [shade, rim] = [blend(warm, deep, 0.2), deeper(deep, 0.2)]
  return { light, main: base, shade, deep, blush: blend(warm, '#FF8FA4', 0.4), rim }
}
/**
 * Derived from the function, so a tone added there is known to skin at once.
 */
type Tones = ReturnType<typeof tonesOf>

/** Half the width of the middle finger along its length: full at the joints, slimmer between them. */
const PROFILE = [
  [0.1, 38.5],
  [0.27, 37],
  [0.43, 37],
  [0.6, 33.5],
  [0.74, 32.5],
  [0.88, 30],
] as const

/**
 * One decimal keeps the path short: [12.34, -5] becomes "12.3 -5.0".
 */
const write = ([x, y]: Spot) => `${x.toFixed(1)} ${y.toFixed(1)}`

/** A smooth line through all spots; its handles keep to the length of each piece, so that tight turns make no loops. */
function through(spots: Spot[]): string {
  // A negative length gives the handle that points back along the line.
  const handle = (i: number, length: number): Spot => {
    // An end has no neighbour on one side and stands in for it.
    const [before, at, after] = [spots[i - 1] ?? spots[i]!, spots[i]!, spots[i + 1] ?? spots[i]!]
    // At an end that distance is 0; the 1 avoids 0 / 0, and the direction then comes from the one
    // real neighbour.
    const [back, ahead] = [distance(before, at) || 1, distance(at, after) || 1]
    // Each direction is weighted with the length of the other piece, so the shorter piece decides
    // more and the curve does not swing out there.
    const way = ([0, 1] as const).map(
      (axis) => ((at[axis] - before[axis]) / back) * ahead + ((after[axis] - at[axis]) / ahead) * back,
    ) as Spot
    const scale = length / Math.hypot(...way)
    return [at[0] + way[0] * scale, at[1] + way[1] * scale]
  }
  const pieces = spots.slice(1).map((to, i) => {
    // Slightly more than a third of the piece: 100 gives handles of 34.5.
    const third = distance(spots[i]!, to) / 2.9
    return `C${write(handle(i, third))} ${write(handle(i + 1, -third))} ${write(to)}`
  })
  return `M${write(spots[0]!)}${pieces.join('')}`
}
/**
 * A const, though through uses it further up: that works because nothing calls through while the
 * module loads.
 */
const distance = (a: Spot, b: Spot) => Math.hypot(a[0] - b[0], a[1] - b[1])

/** Down the left side of a finger, round its tip, and up again; each side begins at a share of its own. */
function round(finger: Finger, leftFrom = 0, rightFrom = 0): Spot[] {
  // Shares below the start are left out: the thumb's right side, from 0.5, begins at 0.6, and the
  // little finger's sides, from 0.2, begin at 0.27.
  const side = (sign: number, from: number) =>
    PROFILE.filter(([share]) => share >= from).map(([share, half]) =>
      onFinger(finger, share, sign * half * finger.size),
    )
  const tip = (across: number, back: number) => onFinger(finger, 1, across * finger.size, back * finger.size)
  // The right side is reversed, as the path comes back from the tip to the root.
  return [...side(-1, leftFrom), tip(-21, -9), tip(0, 0), tip(21, -9), ...side(1, rightFrom).reverse()]
}

/** The skin between two fingers. */
function web(left: Finger, right: Finger): Spot {
  // These are the first spots of PROFILE, 0.1 and 38.5, so both places must change together.
  const [a, b] = [onFinger(left, 0.1, 38.5 * left.size), onFinger(right, 0.1, -38.5 * right.size)]
  // Halfway across, and 8 nearer the wrist than the higher root, so the line dips in between the
  // fingers.
  return [(a[0] + b[0]) / 2, Math.min(a[1], b[1]) - 8]
}

function outline(): string {
  // The path runs down the left of the wrist, round the fingers from thumb to little finger, and
  // up the right; FINGERS must keep that order or the outline would cross itself.
  const [thumb, index, middle, ring, little] = FINGERS as [Finger, Finger, Finger, Finger, Finger]
  // prettier-ignore
  return through([
    [-68, -620], [-56, -450], [-52, -366], [-74, -306], [-122, -250], ...round(thumb, 0.1, 0.5),
    [-140, -86], [-121, -88], [-117, -56], ...round(index), web(index, middle), ...round(middle), web(middle, ring),
    ...round(ring), [126, -28], ...round(little, 0.2, 0.2), [184, -104], [170, -186], [142, -284], [125, -360],
    [131, -450], [148, -620],
  ]) + 'Z'
}

/** A blur that reaches as far as it must, however thin the line is that it softens; it costs what it covers. */
const soft = (deviation: number, opacity: number, ...body: string[]) => {
  const lines = 'stroke-linecap="round" stroke-linejoin="round"'
  // Measured with the same line caps and joins as it is drawn, so that the strokes count too.
  const { x, y, width, height } = boundsOf(group(lines, ...body))
  // A Gaussian blur has all but faded at three deviations; a deviation of 30 gets 91 on each side.
  const room = 3 * deviation + 1
  // In the units of the drawing, because a share of the shape's own box would ignore the stroke
  // and fail for a straight line, whose box has no width or height.
  const area = `filterUnits="userSpaceOnUse" x="${x - room}" y="${y - room}" width="${width + 2 * room}" height="${height + 2 * room}"`
  const filter = define(
    `hand${deviation}${area}`,
    (id) =>
      `<filter id="${id}" ${area} color-interpolation-filters="sRGB"><feGaussianBlur stdDeviation="${deviation}"/></filter>`,
  )
  return group(`filter="${filter}" opacity="${opacity}" ${lines}`, ...body)
}

const each = (draw: (finger: Finger, index: number) => string) => FINGERS.map(draw).join('')
/**
 * The spot in the middle lets the line follow the bend of the finger.
 */
const along = (finger: Finger, from: number, to: number, side: number) =>
  through([from, (from + to) / 2, to].map((share) => onFinger(finger, share, side * finger.size)))
/**
 * Measures are those for a finger of size 1; place moves, scales and turns the patch to fit.
 */
const patch = (finger: Finger, share: number, across: number, length: number, color: string) =>
  place(...onFinger(finger, share), ellipse(0, 0, across, length, color), finger.size, turnOf(finger, share))
/**
 * The second crease is shorter and bends the other way: a half of 13 gives lines from -13 to 13
 * and from -9.75 to 9.75.
 */
const creases = (finger: Finger, share: number, half: number, color: string) =>
  place(
    ...onFinger(finger, share),
    line(`M${-half} -3Q0 -8 ${half} -3M${-half * 0.75} 5Q0 9 ${half * 0.75} 5`, color, 1.8),
    finger.size,
    turnOf(finger, share),
  )

/** The light comes from the upper left. */
function skin(whole: string, tones: Tones): string {
  // The thumb comes first in FINGERS and has its joint further along.
  const joint = (index: number) => (index ? 0.43 : 0.5)
  const knuckles = FINGERS.slice(1).map((finger) => onFinger(finger, 0, 0, -46))
  // Starting at the middle finger and pairing each with the one before it leaves out the gap
  // beside the thumb.
  const valleys = FINGERS.slice(2).map((finger, i) => web(FINGERS[i + 1]!, finger))
  // With the even-odd rule this fills everything around the hand. Shifted up and left by 13 and 5,
  // it reaches into the hand only along the lower right edges, away from the light.
  const farSide = `${whole}M-400 -800V400H400V-800Z`
  // The clip cuts off what the blurs spill over the edge. The layers build on one another: flat
  // colour, broad light and shade, blush, small lights, creases, and last the band across the
  // wrist.
  return group(
    `clip-path="${clip(path(whole, '#000'))}"`,
    path(whole, tones.main),
    soft(30, 0.85, ellipse(14, -220, 66, 120, tones.light), line('M20 -340L16 -520', tones.light, 60)),
    soft(26, 0.5, line('M176 -110Q156 -250 124 -360V-520', tones.shade, 64)),
    soft(15, 0.42, line('M-122 -94Q-96 -150 -74 -226', tones.shade, 22)),
    soft(9, 0.62, line(whole, tones.shade, 13)),
    soft(8, 0.62, place(-13, -5, path(farSide, tones.shade, 'fill-rule="evenodd"'))),
    soft(8, 0.5, ...valleys.map(([x, y]) => line(`M${x} ${y}L${x * 0.92 + 2} ${y - 46}`, tones.shade, 10))),
    soft(
      13,
      0.42,
      each((finger, i) => patch(finger, 0.92, 34, 50, tones.blush) + patch(finger, joint(i), 20, 15, tones.blush)),
    ),
    soft(14, 0.3, ...knuckles.map(([x, y]) => ellipse(x, y + 8, 22, 17, tones.blush))),
    soft(6, 0.75, ...knuckles.map(([x, y]) => ellipse(x - 6, y - 6, 9, 11, tones.light))),
    soft(
      5.5,
      0.85,
      each((finger, i) => line(along(finger, 0.1, joint(i) - 0.09, -10), tones.light, 13 * finger.size)),
      each((finger, i) => (i ? line(along(finger, 0.52, 0.7, -9), tones.light, 10 * finger.size) : '')),
    ),
    soft(
      0.7,
      0.42,
      each((finger, i) => creases(finger, joint(i), 13, tones.deep)),
    ),
    soft(9, 0.7, line('M-70 -428Q36 -386 146 -428', tones.deep, 30)),
  )
}

/** The customer's hand without its nails and its sleeve, with its shadow on the table. */
export function hand(name: SkinName): Single {
  const tones = tonesOf(name)
  const whole = outline()
  // The order matters: shadow, rim, skin. The skin covers the inner half of the rim's 5, so 2.5
  // stays visible around the hand.
  const body =
    place(9, 9, path(whole, '#6A2F8A', 'opacity=".16"')) +
    line(whole, tones.rim, 5, 'stroke-linejoin="round"') +
    skin(whole, tones)
  // The hand is drawn in the coordinates of the finger tables; the shift brings the corner at
  // HAND.left and HAND.top to 0, 0.
  return {
    width: HAND.width,
    height: HAND.height,
    scale: HAND.scale,
    quality: 94,
    body: place(-HAND.left, -HAND.top, body),
  }
}
