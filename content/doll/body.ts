import type { Texture } from 'three'
import { toon } from '../model'
import { pointElbow } from './shape/bentElbow'
import { arm, bends, body, melt, toArm, torso, weightsAt } from './shape/body'
import { handSurface } from './shape/hands'
import { both, cut, gradient, map, polygonise } from './shape/mesh'
import type { Field, Surface } from './shape/mesh'
import { onSeam, SEAM, seamAngle, seamNormal } from './shape/neckSeam'
import { ringArms, ringKnees } from './shape/rings'
import { roundOff } from './shape/roundOff'
import { simplify, tidy } from './shape/simplify'
import { softShading } from './shape/softShading'
import { turnEdges } from './shape/turnEdges'
import { add3, length3, lerp3, mix, smooth, unit } from './shape/vector'
import type { Vec3 } from './shape/vector'
import { FINGERS, inHand, WRIST } from './skeleton'
import { paintUnderwear, withHems } from './underwear'

export const SKIN: Vec3 = [1, 0.8745, 0.8118]

export const skinMaterial = (color: Vec3 = SKIN, map?: Texture) =>
  toon({
    name: 'skin',
    map,
    albedoColor: color,
    shadowColor: [0.95, 0.79, 0.82],
    shadowRange: 0.3,
    shadowBoundary: 0.22,
    shadowIntensity: 0.85,
    specularIntensity: 0.03,
  })

/**
 * Knees, elbows, toes and heels are a little rosier: it keeps the skin alive. Not her shoulders: their points lie so close
 * that a faint colour would have an edge, as of a doll's joint. An elbow is so below its tip: from behind, a forearm that
 * points away would begin there with a pale line.
 */
const ROSY: [at: Vec3, radius: number, amount: number][] = [
  [[0.051, 0.458, 0.036], 0.024, 0.9],
  [[0.276, 1.078, -0.024], 0.025, 1.2],
  [[0.05, 0.01, 0.09], 0.025, 0.8],
  [[0.048, 0.03, -0.05], 0.02, 0.6],
]
function blush([x, y, z]: Vec3): Vec3 {
  let amount = 0
  for (const [[a, b, c], radius, k] of ROSY) {
    amount += k * Math.exp(-((Math.abs(x) - a) ** 2 + (y - b) ** 2 + (z - c) ** 2) / radius / radius)
  }
  return [1, 1 - 0.055 * amount, 1 - 0.05 * amount]
}

const joint: Field = (x, y, z) => melt(torso(x, y, z), arm(x, y, z), 0.1)
const aboveArmpit = ([, y]: Vec3) => smooth(1.1, 1.18, y)
/** Trunk and arm shade as one soft form: with a fold or an edge between them her arm would look plugged in. */
export function softShoulder(at: Vec3, normal: Vec3): Vec3 {
  const near = smooth(0.09, 0.05, Math.abs(torso(...at) - arm(...at))) * aboveArmpit(at)
  return near ? unit(lerp3(normal, gradient(joint, at, 0.014), near)) : normal
}
/** Beside the arm her trunk leans outwards, or it would be a dark arch round the arm when she is seen from the side. */
function joined(at: Vec3, normal: Vec3): Vec3 {
  const beyond = torso(...at) - arm(...at)
  const high = aboveArmpit(at)
  const [x, y, z] = softShoulder(at, normal)
  const side = Math.sign(at[0])
  // Behind, her shoulder itself doesn't lean: turned away from the player, it would be a dark patch above her arm.
  const ahead = smooth(-0.02, 0.01, at[2])
  const onTrunk = Math.max(smooth(0.015, -0.025, beyond), smooth(1.25, 1.275, at[1]) * ahead)
  const trunk = onTrunk * smooth(0.022, 0.05, Math.abs(at[0])) * high
  return unit([mix(x, side * Math.max(x * side, 0.3), trunk), y, z])
}

/** The end of her arm dives into the hand, or it would stand off from a bent wrist. */
const intoHand = (at: Vec3, normal: Vec3): Vec3 =>
  Math.abs(at[0]) > 0.24 ? add3(at, normal, -0.0014 * smooth(WRIST - 0.001, WRIST + 0.003, toArm(at)[1])) : at

/** Her neck runs up inside the head; as wide as there, its corners would come through. */
const intoHead = (at: Vec3, normal: Vec3): Vec3 =>
  Math.abs(at[0]) < 0.06 ? add3(at, normal, -0.0025 * smooth(1.345, 1.352, at[1])) : at

/** The row of points from which her throat goes on moves with her head, as that does. */
const fitHead = (skin: Surface) =>
  map(skin, ({ at }) =>
    Math.abs(at[1] - SEAM) < 0.0013 && Math.abs(at[0]) < 0.05 && seamAngle(at) > 73
      ? { at: onSeam(at), normal: seamNormal(at), weights: { Bip001_Head: 1 } }
      : {},
  )

let dense: Surface | undefined
/** The skin without hands, dense enough to cut clothes from. */
export function skinSurface(): Surface {
  if (!dense) {
    const all = polygonise(body, [-0.3915, -0.02, -0.099], [0.392, 1.4, 0.122], [0.009, 0.0115, 0.009], weightsAt)
    const armless = cut(ringKnees(all, body), (at) => Math.max(WRIST + 0.004 - toArm(at)[1], 0.24 - Math.abs(at[0])))
    dense = cut(armless, (at) => 1.385 - at[1])
  }
  return dense
}

/** Where something is drawn on the skin: over fewer points it would have corners. */
const drawnOn = ([x, y, z]: Vec3) => (y > 1.25 && y < 1.34 && Math.abs(x) < 0.04) || (y < 0.035 && z > 0.05)

/** Her shoulders are often bare and seen from near, and their outline would have corners. */
const onShoulder = ([x, y]: Vec3) => y > 1.28 - Math.max(0, Math.abs(x) - 0.1)

/** One looks through between arm and trunk: over few points her armpit would be a ragged notch. */
const inArmpit = (at: Vec3) => {
  const [out, down, forward] = toArm(at)
  return at[1] > 1.165 && out < 0 && down > 0 && down < 0.085 && Math.abs(forward) < 0.022 && Math.abs(at[0]) > 0.06
}

/** From near one sees her neck before the sky: with its few points it would have corners under her jaw. */
const besideNeck = ([x, y, z]: Vec3) =>
  y > 1.313 && y < 1.3405 && Math.abs(x) > 0.015 && Math.abs(x) < 0.036 && Math.abs(z + 0.01) < 0.016
/** How far off its form edges may be there, metres. */
const NECK_OFF = 0.0002

/** From the side one sees her shoulder's back before the sky: it would end in a straight cut with corners. */
const behindShoulder = ([x, y, z]: Vec3) =>
  Math.abs(x) > 0.08 && Math.abs(x) < 0.15 && y > 1.215 && y < 1.295 && z < -0.025
/** How far off its form edges may be there, metres. */
const SHOULDER_OFF = 0.0003

/** Where neck, chest and the parts of her shoulder meet: the edge of their shade would look like a plaster. */
const bareShoulder = ([, y]: Vec3) => smooth(1.14, 1.2, y) * smooth(1.325, 1.3, y)

let worn: Surface | undefined
/** The skin as the game has it; `hiddenSkin` counts its triangles. */
export function bareSurface(): Surface {
  if (!worn) {
    const light = simplify(withHems(skinSurface()), 0.35, (at) => bends(at) || drawnOn(at) || onShoulder(at))
    // Not across the rings of her knees: bent, they would have notches.
    const round = ringArms(
      turnEdges(light, body, (at) => !bends(at)),
      body,
    )
    const shaded = map(round, ({ at, normal }) => ({
      at: intoHead(intoHand(pointElbow(at, normal), normal), normal),
      color: blush(at),
      normal: joined(at, normal),
    }))
    const rounded = roundOff(softShading(shaded, 16, bareShoulder), body, inArmpit)
    const neck = roundOff(rounded, body, besideNeck, 1, NECK_OFF)
    const whole = roundOff(neck, body, behindShoulder, 1, SHOULDER_OFF)
    worn = tidy(paintUnderwear(fitHead(whole)))
  }
  return worn
}

const KNUCKLES = FINGERS.flatMap(({ points }) => [inHand(points[1]), inHand(points[3])])

/** Both hands, rosy at knuckles and finger tips. */
export function bareHands(grow = 0): Surface {
  return both(
    map(handSurface({ grow }), ({ at }) => {
      const rosy = smooth(0.016, 0.003, Math.min(...KNUCKLES.map((place) => length3(add3(at, place, -1)))))
      return { color: [1, 1 - 0.09 * rosy, 1 - 0.075 * rosy] }
    }),
  )
}
