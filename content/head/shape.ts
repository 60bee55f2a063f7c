import { bell, clamp, mix, smooth, spline, unit } from './vector'
import type { Point3 } from './vector'

/**
 * The head as a surface, in face millimetres: x to her left, y up, z forward, the origin between her eyes. Pictures of
 * the face use the same x and y, so a point of a painting is a point of the face.
 */
export const HEAD_SCALE = 1.18
/** Height of the origin above the head socket, in metres before scaling. */
const EYE_LINE = 0.061
/** From face millimetres to metres below the head socket. */
export const toSocket = ([x, y, z]: Point3): Point3 => [
  (x / 1000) * HEAD_SCALE,
  (y / 1000 + EYE_LINE) * HEAD_SCALE,
  (z / 1000) * HEAD_SCALE,
]

/** The skull is drawn as a tall egg, which is easy to lay hair on; in the model its top sinks to a ball, mm. */
export const lowered = (y: number) => y - 20 * smooth(80, 190, y)

type Ring = [
  frontY: number,
  frontZ: number,
  sideY: number,
  halfWidth: number,
  sideZ: number,
  backY: number,
  backZ: number,
]
// From the top of the skull to the throat. The last rows decide the face: wider is childish, and the jaw rises with their sides.
const RINGS: Ring[] = [
  [163, -10, 163, 0, -10, 163, -10],
  [154, 28, 152, 38, -12, 154, -50],
  [132, 63, 127, 67, -12, 131, -84],
  [96, 85, 93, 84, -12, 97, -102],
  [55, 92, 55, 88, -12, 60, -107],
  [20, 88.5, 22, 84, -10, 30, -102],
  [-6, 81.5, -2, 79.5, -6, 4, -90],
  [-30, 82, -18, 79, -3, -14, -74],
  [-48.5, 81.5, -31, 75, 0, -22, -60],
  [-64.5, 79, -41, 68.5, 3, -28, -50],
  [-77, 75.5, -49, 61.5, 5, -32, -44],
  [-86.5, 65, -56, 50, 6, -38, -38],
  [-74, 12, -73, 19, -8, -74, -25],
]
/** From here on the head runs into the neck. */
export const JAW_EDGE = (RINGS.length - 2) / (RINGS.length - 1)
/** It meets the neck's surface here, and then dives straight into it: on a flat way in, that line would have teeth. */
const NECK: Ring = [-67, 16.3, -83.8, 20.7, -7, -84.8, -29.1]
const INSIDE: Ring = [-67, 12, -84.3, 17.7, -7, -85.3, -26]
export const MEETING = 0.8
/** Superellipse of a ring in front: flat at the eyes, which turns them forward, and round at the chin. */
const flatness = (t: number) => mix(2.5, 2.05, smooth(0.66, 0.92, t))
/** The same behind: from the corners of the jaw it runs straight to the nape. */
const behind = (t: number) => mix(mix(2.2, 1.5, smooth(0.62, 0.9, t)), 2, smooth(JAW_EDGE, 1, t))

/** First inwards, then down: a hollow, as a neck has under the jaw and the back of the head. */
function intoNeck(place: number): Ring {
  const [edge, share] = [RINGS.at(-2)!, Math.min(1, place / MEETING)]
  const [inwards, down] = [1 - (1 - share) ** 2.2, share ** 1.5]
  // At its sides a shallow one: half turned she would have a hard corner below her ear.
  const [sideInwards, sideDown] = [1 - (1 - share) ** 1.7, share ** 1.25]
  const ways = [share, share, sideDown, sideInwards, sideInwards, down, inwards]
  const within = smooth(MEETING, 1, place)
  return edge.map((value, i) => {
    const onNeck = mix(value, NECK[i]!, ways[i]!)
    return mix(onNeck, INSIDE[i]!, within)
  }) as Ring
}

/**
 * The skin at her nape, most of it under hair: it runs straight up into that. On the skull's own way it would stick out below
 * combed hair, like a thorn.
 */
export function nape([x, y, z]: Point3): Point3 {
  const last = -29.3 - 1.2 * smooth(-62, -40, y) - 0.9 * Math.max(0, y + 40)
  return [x, y, y < -20 ? Math.max(z, last) : z]
}

/**
 * The edge of her jaw rises on its whole way from chin to ear, mm: if it ran level below her ear for a while, the outline of a
 * slightly turned cheek would have a corner there.
 */
const JAW_RISE = 10
const rising = (t: number, c: number) =>
  JAW_RISE * smooth(0.75, JAW_EDGE, t) * smooth(mix(JAW_EDGE, 1, MEETING), JAW_EDGE, t) * c * (1 - Math.abs(c)) ** 2

/** A point of the skull: `t` from the crown to the throat, `angle` round it, 0 in front. */
export function ring(t: number, angle: number): Point3 {
  const [yf, zf, ys, w, zs, yb, zb] = t > JAW_EDGE ? intoNeck((t - JAW_EDGE) / (1 - JAW_EDGE)) : spline(RINGS, t)
  const [s, c] = [Math.sin(angle), Math.cos(angle)]
  const power = 2 / (c > 0 ? flatness(t) : behind(t))
  return [
    w * Math.sign(s) * Math.abs(s) ** power,
    ys + ((c > 0 ? yf : yb) - ys) * c * c - rising(t, c),
    zs + ((c > 0 ? zf : zb) - zs) * Math.abs(c) ** power,
  ]
}

const widths = new Map<number, number>()
/** Half width of the face at a height of the front view. */
export function halfWidth(y: number): number {
  const key = Math.round(y * 100)
  // Rings sink towards the front, so that the jaw is widest before their sides.
  const width = widths.get(key) ?? Math.max(...[1.45, 1.2, 0.95, 0.7, 0.45, 0.2].map((angle) => across(angle, y)))
  widths.set(key, width)
  return width
}

/** How far from the middle a line down the head from the crown is at a height. */
function across(angle: number, y: number): number {
  let [low, high] = [0.02, 0.9]
  for (let i = 0; i < 22; i++) {
    const t = (low + high) / 2
    if (ring(t, angle)[1] > y) low = t
    else high = t
  }
  const [x, reached] = ring(low, angle)
  return Math.abs(reached - y) < 0.1 ? x : 0
}

/**
 * Her profile, from the forehead to below the chin: how far nose, lips and chin stand out before the rings, and how far from
 * the middle that has mostly ended, all in mm.
 */
const PROFILE: [y: number, out: number, width: number][] = [
  [40, 0, 6],
  [20, 1.1, 6],
  [8, 2.4, 6], // between her eyes, or the far one would show from the side
  [-2, 2.9, 6],
  [-9, 3.4, 6],
  [-15, 4.3, 6],
  [-20, 5.9, 5.8],
  [-24, 8.2, 5.5],
  [-27.2, 10.6, 5.4], // tip of the nose, turned up
  [-29.6, 11.2, 5.4],
  [-32, 9.8, 5.6],
  [-34.5, 7, 6.4],
  [-37.5, 4.7, 8.5],
  [-41, 3.5, 11],
  [-45, 3.2, 12],
  [-48, 4.2, 12],
  [-51, 5.9, 11], // upper lip
  [-53, 5.8, 11],
  [-54.5, 5.2, 11],
  [-56, 6.1, 11],
  [-58, 6.8, 10.5], // lower lip
  [-61, 5.6, 11],
  [-65, 3.9, 13],
  [-69, 4, 14],
  [-73, 5.2, 14], // chin
  [-77, 6.2, 14],
  [-82, 6, 14],
  [-90, 4, 14],
]
const PROFILE_STEPS = 800
const profile = Array.from({ length: PROFILE_STEPS + 1 }, (_, i) => spline(PROFILE, i / PROFILE_STEPS))

/** What the features add to z on the front of the face. */
export function features(x: number, y: number): number {
  const side = Math.abs(x)
  let [low, high] = [0, PROFILE_STEPS]
  while (high - low > 1) {
    const middle = (low + high) >> 1
    if (profile[middle]![0] > y) low = middle
    else high = middle
  }
  const [, out, width] = profile[high]!
  const cheek = 2.4 * bell(side, y, 40, -34, 20, 18)
  // Beside her mouth her face draws back, or from the side the far cheek would stand out beyond nose and lips.
  const beside = 6 * bell(side, y, 42, -61, 18, 10.5)
  return out * Math.exp(-((side / width) ** 2)) + cheek - beside
}

export const EYE_X = 37.5
/** The eyeball lies this deep behind the lids, mm: deeper, the outline of a turned face would have a dent at the far eye. */
export const RECESS = 1.2
export const dent = (x: number, y: number) =>
  RECESS * (1 - smooth(0.86, 1.03, Math.hypot((Math.abs(x) - EYE_X) / 33, y / 29.5)))

/**
 * What the skin of the head keeps clear for it. Beside the nose it is shallow, or one would look in over the bridge;
 * elsewhere it ends well under the ring of skin round the eye, which would stand off like a patch.
 */
export const socket = (x: number, y: number) => {
  const side = Math.abs(x)
  const end = mix(1.05, 0.97, Math.max(smooth(14, 24, side), smooth(17, 23, -y)))
  return (
    (RECESS + 2.2) *
    (1 - smooth(end - 0.08, end, Math.hypot((side - EYE_X) / 33, y / 29.5))) *
    mix(0.06, 1, smooth(7.5, 10, side))
  )
}

/** Which line round the head and which down it pass a point of the front view. */
function linesAt(x: number, y: number): [t: number, angle: number] {
  let [low, high] = [0.02, 0.86]
  let angle = 0
  for (let i = 0; i < 26; i++) {
    const t = (low + high) / 2
    angle = Math.asin(clamp((Math.abs(x) / spline(RINGS, t)[3]) ** (flatness(t) / 2)))
    if (ring(t, angle)[1] > y) low = t
    else high = t
  }
  return [low, angle]
}

/** How far round the head from her nose a point of the front view lies. */
export const angleAt = (x: number, y: number) => linesAt(x, y)[1]

const known = new Map<number, number>()
/** z of the face, without the eye sockets, over a point of the front view. */
export function front(x: number, y: number): number {
  const key = Math.round(x * 100) * 100000 + Math.round(y * 100)
  let z = known.get(key)
  if (z === undefined) {
    z = ring(...linesAt(x, y))[2] + features(x, y)
    known.set(key, z)
  }
  return z
}

/** How far the flanks of her nose turn outwards in the light: seen from the front, they stay bright. */
const FLANK = 0.25
/** So far does all skin beside nose and mouth turn outwards, or it would be a dark band from the side. */
const BESIDE = 0.22

/**
 * Normal for shading: a tall ellipsoid in place of the true surface, so that the shadow stays one clean curve. Only her nose
 * has its own form, or it would be a dark, flat piece of paper from the side.
 */
export const calm = ([x, y, z]: Point3): Point3 => {
  const [nx, ny, nz] = unit([x / 88 ** 2, (y - 10) / 190 ** 2, (z + 14) / 100 ** 2])
  // Between her eyes it is so low that an edge of shade would run up her forehead.
  const formed = z > 30 ? smooth(2, -16, y) : 0
  const slope = Math.abs(features(x + 0.5, y) - features(x - 0.5, y)) * formed
  const [own, beside] = [Math.abs(nx) + slope * FLANK, BESIDE * formed * smooth(0, 10, Math.abs(x))]
  // The larger of both, with a soft change from one to the other: a sudden one would be an upright line on her cheek.
  const out = Math.max(own, (own + beside + Math.hypot(own - beside, 0.14 * formed)) / 2)
  return unit([Math.sign(x) * out, ny, nz])
}
