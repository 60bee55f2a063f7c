import { seamNormal } from '../doll/shape/neckSeam'
import { add3 } from '../doll/shape/vector'
import { HEAD_SOCKET } from '../doll/skeleton'
import { neckColor } from './neckColor'
import type { Tint } from './FaceBuilder'
import { brush, curve } from './paint'
import type { Shape } from './paint'
import { halfWidth, toSocket } from './shape'
import type { SkinTone } from './skin'
import { blend, clamp, mix, pairs, smooth, spline, unit } from './vector'
import type { Point2, Point3 } from './vector'

/**
 * Her ears: a shallow dish whose folds are painted. Places on an ear are mm forwards and up from its middle; in the picture
 * of her skin it lies on its side below the chin.
 */
const PICTURE = { middle: [0, -101] as Point2, along: 1.9, across: 0.64 }
const onPicture = ([forwards, up]: Point2): Point2 => [
  PICTURE.middle[0] + (up - 3.5) * PICTURE.along,
  PICTURE.middle[1] + forwards * PICTURE.across,
]

/**
 * From the middle of an ear to its edge, how far it stands out there, mm, and how much of the way it goes along where its
 * rim stands off her head: the hollow, the fold, the rolled rim and its back. The hollow is shallow, so that from behind one
 * sees all of it: half hidden by the rim, it would be a slit in her cheek.
 */
const RINGS = [
  [0, 3, 0.5],
  [0.74, 4, 0.7],
  [0.9, 5.4, 1],
  [0.99, 4.2, 1],
  [1, 0, 0],
] as const
const RIM = 2
/** Its root in the picture, as a share of its outline. */
const ROOT = [1.25, 1.1] as const
export const EAR_RINGS = RINGS.length - 1

/** How much larger than drawn it is; its lobe stays where earrings hang. */
const SIZE = 1.2
const LOBE = -15.8

/** Its outline, from its front over its top down to the lobe; closest where it bends most, or it would have corners. */
const OUTLINE = pairs([
  8.8, 0.5, 7.7, 8.4, 5, 15.4, 1, 19.8, -4.2, 21.9, -8, 18.7, -10.5, 13, -11.2, 5.2, -10.3, -4, -7.4, -11.4, -2, -16,
  5.2, -14.8, 8.8, -7.8,
])

/** A place on the ear: `u` goes round it. */
const placeOnEar = (u: number, ring: number): Point2 => {
  const [forwards, up] = spline(OUTLINE, u, true)
  // Behind, it grows out of her head further ahead than its rim reaches: straight down from there it would be a board.
  // Not at its tip, where one would see dark skin between it and her hair.
  const share = RINGS[ring]![0] - (ring === EAR_RINGS ? 0.3 * smooth(3, -6, forwards) * smooth(20, 8, up) : 0)
  return [forwards * share, up * share]
}

/**
 * From in front its edge is one round bow, from its tip down to the lobe. That lies flat on her cheek: standing off as the
 * rim does, it would be a thorn for who looks from behind.
 */
const bow = (up: number) => clamp(1 - (up > 0 ? (up / 24) ** 4 : (up / 16.5) ** 2))

/** A point in face millimetres. */
export function earPoint(side: number, u: number, ring: number): Point3 {
  const [forwards, up] = placeOnEar(u, ring)
  // In front it stays close to her cheek, and behind it stands off: hair runs under it there. It leans in towards its
  // tip, or it would end like a box beside her face.
  const tip = smooth(17, 24, up)
  const behind = Math.max(smooth(6, -9, forwards), smooth(5, 18, up))
  const rim = RINGS[ring]![1] * mix(1, 0.5, smooth(-12, -16.5, up)) * mix(0.8, 1, behind) * mix(1, 0.2, tip)
  // Above, it lies over hair with its whole width, which would come through its hollow, and behind its top through its rim.
  const off =
    5 * Math.max(RINGS[ring]![2], ring < RIM ? smooth(4, 12, up) : 0) * behind * bow(up) +
    (ring === EAR_RINGS ? 0 : 4.6 * smooth(3.5, 18.5, up) * smooth(0, -6, forwards))
  // The lobe's underside turns up into her cheek: ending beside it, it would have a corner.
  const under = ring === EAR_RINGS ? smooth(-2, -13, up) : 0
  const [ahead, high] = [forwards * SIZE, LOBE + (up + 3 * under - LOBE) * SIZE]
  // The edge of the lobe's front lies down on her cheek, so that it is round from in front as well.
  const down = ring < RIM || ring === EAR_RINGS ? 0 : 2.2 * smooth(0, 6, forwards) * smooth(-3, -12, up)
  const away = 78.4 + rim + off - down - 4 * under - ahead * 0.2 - high * 0.06
  // Her head grows wider towards her ear's tip, and would come through it.
  const least = ring === EAR_RINGS ? 0 : halfWidth(high - 10) + 1.1 + 0.25 * RINGS[ring]![1] - down
  return [side * Math.max(away, least), high - 10, -9 + ahead]
}
/** How far a place belongs to its back, which is seen from behind. */
export const earBack = (u: number, ring: number) => (ring > RIM ? smooth(5, -5, placeOnEar(u, ring)[0]) : 0)

/** How far it is shaded as a thing of its own. In front and at the lobe that is like her cheek, or it would lie on it like a disc. */
const freeAt = (u: number, ring: number) => {
  const [forwards, up] = placeOnEar(u, ring)
  return Math.max(smooth(8, 0, forwards) * smooth(-17, -12, up), smooth(0, 16, up)) * (ring === EAR_RINGS ? 0.5 : 1)
}
/** How far it takes the light as a face does, and not as the skin before and behind it, which goes over into her neck. */
export const earLight = (u: number, ring: number) => mix(freeAt(u, ring), ring === EAR_RINGS ? 0 : 1, earBack(u, ring))

/** Its back lies in a soft shade up to the rim, out of which it stands for who looks from behind. */
export const earTint = (u: number, ring: number): Tint => {
  const up = placeOnEar(u, ring)[1]
  const shade = earBack(u, ring) * (ring === EAR_RINGS ? smooth(-13, 0, up) : 0.45 * smooth(-17, -11, up))
  return [1 - 0.07 * shade, 1 - 0.16 * shade, 1 - 0.15 * shade, earLight(u, ring)]
}

export const earNormal = (side: number, u: number, ring: number): Point3 => {
  const place = earPoint(side, u, ring)
  const skin = seamNormal(add3(toSocket(place), HEAD_SOCKET))
  const back = earBack(u, ring)
  if (back) {
    // Round: from its rim, which looks aside, into the skin of her head.
    return unit(blend(skin, ring === EAR_RINGS ? skin : [side * 0.9, 0.3, -0.3], back))
  }
  const up = placeOnEar(u, ring)[1]
  return unit(blend(skin, [side * 0.86, 0.25 + 0.02 * up, 0.43], freeAt(u, ring)))
}
export const earOnSkin = (u: number, ring: number): Point2 => {
  if (ring < EAR_RINGS) return onPicture(placeOnEar(u, ring))
  // Its back goes over into the skin of her head, whose colour lies round it in the picture.
  const [forwards, up] = spline(OUTLINE, u, true)
  return onPicture([forwards * ROOT[0], up * ROOT[1]])
}

/** Lays an outline drawn on the ear into the picture. */
const laid = (d: string) =>
  d.replace(/(-?[\d.]+) (-?[\d.]+)/g, (_, x: string, y: string) =>
    onPicture([Number(x), Number(y)])
      .map((v) => v.toFixed(2))
      .join(' '),
  )

/** The folds of an ear in the picture of her skin; `depth` is 0 for the lightest skin. */
export function earShapes({ base, warm, deep }: SkinTone, depth: number): Shape[] {
  const groove = pairs([5.6, 1, 5.1, 7.4, 2.9, 13.4, -1, 17.2, -5.2, 16.6, -7.4, 11, -7.5, 3.6, -6, -3.8, -3, -9])
  const rim = [...OUTLINE, OUTLINE[0]!].map(([x, y]): Point2 => [x * 0.95, y * 0.95])
  const root = OUTLINE.slice(4, 10).map(([x, y]): Point2 => [x * ROOT[0], y * ROOT[1]])
  const hollow = pairs([
    2.6, 4.6, -0.6, 4.4, -3, 1.4, -3.2, -3.4, -1, -7.2, 1.8, -8.4, 3.2, -6.2, 3.4, -3.4, 5, -0.4, 4.6, 3,
  ])
  return [
    // Soft at its edge, for the skin under her jaw is taken from here as well.
    { d: 'M-54 -91H54V-120H-54Z', fill: neckColor(base), blur: 2 },
    // Its edge, or from the side it would be a drawing on her cheek. Its lobe grows out of that in front: a line there would
    // meet the rim in a point for who looks from behind.
    {
      d: laid(brush(rim, [0.3, 0.2, 0.2, 0.4, 0.7, 0.8, 0.8, 0.8, 0.8, 0.7, 0.5, 0.3, 0.3], 26)),
      fill: deep,
      alpha: 0.4,
      blur: 0.4,
    },
    // In the shade of its back, or from behind it would be one with her cheek.
    { d: laid(brush(root, [1, 3, 4, 4, 2, 0])), fill: deep, alpha: 0.1, blur: 0.45 },
    { d: laid(brush(groove, [0, 0.6, 1.6, 3, 3, 2.6, 2, 0], 20)), fill: warm, alpha: 0.65, blur: 0.8 },
    { d: laid(brush(groove, [0, 0.2, 0.6, 1.2, 1.3, 1.1, 0.6, 0], 20)), fill: deep, alpha: 0.45, blur: 0.4 },
    // Redder in darker skin, it would look like a wound from behind.
    { d: laid(curve(hollow, true)), fill: warm, alpha: 0.85 - 0.45 * depth, blur: 0.8 },
    {
      d: laid(brush(pairs([3.6, 2.8, 3.6, -1, 2.2, -4, 1.6, -7]), [0, 2.2, 2.2, 0])),
      fill: deep,
      alpha: 0.55 - 0.2 * depth,
      blur: 0.7,
    },
    // The fold between the two, and the rim, catch the light.
    {
      d: laid(brush(pairs([1.4, 8.6, -2.8, 7, -4.9, 2, -4.8, -4, -2.6, -9.4]), [0, 1.3, 1.5, 1.3, 0])),
      fill: '#ffffff',
      alpha: clamp(0.5 - 0.35 * depth),
      blur: 0.5,
    },
  ]
}
