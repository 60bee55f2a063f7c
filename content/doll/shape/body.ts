import { ARM_TURN, ELBOW, SHOULDER, WRIST } from '../skeleton'
import type { Field, Weights } from './mesh'
import { clamp, mix, smooth } from './vector'
import type { Vec3 } from './vector'

/** The body as a distance field: cross-sections swept along trunk, legs and arms, melted together. */

const SIN = Math.sin(ARM_TURN)
const COS = Math.cos(ARM_TURN)

/** The smaller of two distances with a soft corner, `width` wide. */
export const melt = (a: number, b: number, width: number) => {
  const near = Math.max(width - Math.abs(a - b), 0) / width
  return Math.min(a, b) - near * near * width * 0.25
}

/** A smooth curve through rows [place, value, value, ...] that never bulges between them. */
export function curve(rows: number[][]): (place: number) => number[] {
  const last = rows.length - 1
  const slopes = rows.map((row, i) =>
    row.map((value, c) => {
      if (!c || !i || i === last) return 0
      const before = (value - rows[i - 1]![c]!) / (row[0]! - rows[i - 1]![0]!)
      const after = (rows[i + 1]![c]! - value) / (rows[i + 1]![0]! - row[0]!)
      return before * after <= 0 ? 0 : (2 * before * after) / (before + after)
    }),
  )
  return (place) => {
    const s = clamp(place, rows[0]![0], rows[last]![0])
    let i = 0
    while (i < last - 1 && s > rows[i + 1]![0]!) i++
    const [a, b] = [rows[i]!, rows[i + 1]!]
    const width = b[0]! - a[0]!
    const t = (s - a[0]!) / width
    const t2 = t * t
    const t3 = t2 * t
    return a.map((value, c) =>
      c
        ? (2 * t3 - 3 * t2 + 1) * value +
          (t3 - 2 * t2 + t) * width * slopes[i]![c]! +
          (3 * t2 - 2 * t3) * b[c]! +
          (t3 - t2) * width * slopes[i + 1]![c]!
        : s,
    )
  }
}

/** Rows: [place, half-width, depth in front, depth behind, centre x, centre z]. */
export function loft(rows: number[][]): (x: number, place: number, z: number) => number {
  const at = curve(rows)
  const steps = 300
  const start = rows[0]![0]!
  const end = rows.at(-1)![0]!
  const table = Array.from({ length: steps + 2 }, (_, i) => at(start + ((end - start) * Math.min(i, steps)) / steps))
  return (x, place, z) => {
    const row = clamp((place - start) / (end - start)) * steps
    const i = Math.floor(row)
    const t = row - i
    const a = table[i]!
    const b = table[i + 1]!
    const width = mix(a[1]!, b[1]!, t)
    const dx = x - mix(a[4]!, b[4]!, t)
    const dz = z - mix(a[5]!, b[5]!, t)
    const depth = dz > 0 ? mix(a[2]!, b[2]!, t) : mix(a[3]!, b[3]!, t)
    const q = Math.hypot(dx / width, dz / depth)
    const g = Math.hypot(dx / width / width, dz / depth / depth)
    const distance = g < 1e-6 ? -Math.min(width, depth) : (q * (q - 1)) / g
    const beyond = place < start ? start - place : place > end ? place - end : 0
    return beyond ? Math.hypot(Math.max(distance, 0), beyond) : distance
  }
}

/** Distance to a round stick from a to b whose thickness changes. */
export function cone(p: Vec3, a: Vec3, b: Vec3, radiusA: number, radiusB: number): number {
  const [x, y, z] = [b[0] - a[0], b[1] - a[1], b[2] - a[2]]
  const t = clamp(((p[0] - a[0]) * x + (p[1] - a[1]) * y + (p[2] - a[2]) * z) / (x * x + y * y + z * z))
  return Math.hypot(p[0] - a[0] - x * t, p[1] - a[1] - y * t, p[2] - a[2] - z * t) - mix(radiusA, radiusB, t)
}

const TORSO = [
  [0.835, 0.06, 0.04, 0.046, 0, -0.002],
  [0.87, 0.092, 0.054, 0.064, 0, -0.002],
  [0.905, 0.1005, 0.057, 0.068, 0, -0.002],
  [0.95, 0.0925, 0.055, 0.062, 0, 0],
  [0.99, 0.0755, 0.05, 0.05, 0, 0.002],
  [1.03, 0.0625, 0.046, 0.042, 0, 0.004],
  [1.07, 0.0655, 0.048, 0.043, 0, 0.003],
  [1.12, 0.0755, 0.056, 0.048, 0, 0],
  [1.165, 0.083, 0.064, 0.052, 0, -0.002],
  [1.205, 0.086, 0.056, 0.053, 0, -0.004],
  [1.24, 0.082, 0.043, 0.05, 0, -0.007],
  [1.265, 0.062, 0.034, 0.043, 0, -0.01],
  [1.283, 0.038, 0.03, 0.034, 0, -0.012],
  [1.305, 0.0275, 0.026, 0.0285, 0, -0.012],
  [1.328, 0.0235, 0.0245, 0.025, 0, -0.01],
  [1.355, 0.0255, 0.027, 0.026, 0, -0.007],
  [1.4, 0.031, 0.03, 0.02, 0, -0.004],
]
const LEG = [
  [0.03, 0.016, 0.017, 0.02, 0.048, -0.016],
  [0.085, 0.0162, 0.0174, 0.021, 0.048, -0.014],
  [0.13, 0.018, 0.0182, 0.0226, 0.0484, -0.013],
  [0.22, 0.0272, 0.0232, 0.0338, 0.0516, -0.01],
  [0.315, 0.0348, 0.0276, 0.0425, 0.0545, -0.006],
  [0.4, 0.0296, 0.0286, 0.0346, 0.0526, 0],
  [0.46, 0.0304, 0.0338, 0.0312, 0.0512, 0.003],
  [0.52, 0.0334, 0.0354, 0.0344, 0.0526, 0.003],
  [0.62, 0.0406, 0.0418, 0.0412, 0.0548, 0.002],
  [0.75, 0.0468, 0.05, 0.05, 0.057, 0],
  [0.83, 0.0468, 0.052, 0.056, 0.057, -0.002],
  [0.89, 0.043, 0.046, 0.055, 0.055, -0.003],
  [0.935, 0.027, 0.026, 0.036, 0.052, -0.004],
  [0.965, 0.004, 0.004, 0.006, 0.05, -0.004],
]
const ARM = [
  [-0.034, 0.003, 0.003, 0.003, -0.01, 0],
  [-0.028, 0.0115, 0.012, 0.0125, -0.009, 0],
  [-0.012, 0.02, 0.0215, 0.022, -0.006, 0],
  [0.015, 0.024, 0.0255, 0.026, -0.003, 0],
  [0.055, 0.024, 0.0255, 0.0255, 0, 0],
  [0.12, 0.0215, 0.0225, 0.022, 0, 0],
  [0.19, 0.018, 0.0185, 0.0185, 0, 0],
  [0.215, 0.018, 0.0185, 0.019, 0, 0],
  [0.25, 0.019, 0.0195, 0.0195, 0, 0],
  [0.3, 0.017, 0.0175, 0.0175, 0, 0],
  [0.36, 0.0125, 0.014, 0.014, 0, 0],
  [0.395, 0.011, 0.0135, 0.0135, 0, 0],
  [0.42, 0.011, 0.014, 0.014, 0, 0],
]
const torsoLoft = loft(TORSO)
const legLoft = loft(LEG)
const armLoft = loft(ARM)

/** Trunk and neck with collar bones and the bar of the shoulders, without which they hang like a coat on its hanger. */
export const torso: Field = (x, y, z) => {
  const side = Math.abs(x)
  const bar = cone([side, y, z], [0.01, 1.292, -0.014], [0.098, 1.262, -0.007], 0.0195, 0.0215)
  const collarBone = cone([side, y, z], [0.016, 1.268, 0.018], [0.075, 1.274, 0.009], 0.0045, 0.004)
  return melt(melt(torsoLoft(side, y, z), bar, 0.034), collarBone, 0.008)
}

/** The foot stands on a heel of 18 mm, so that one foot fits all shoes. */
const foot = (p: Vec3) => {
  let distance = cone(p, [0.048, 0.036, -0.03], [0.051, 0.02, 0.045], 0.0195, 0.0165)
  distance = melt(distance, cone(p, [0.047, 0.016, 0.045], [0.052, 0.012, 0.084], 0.015, 0.0105), 0.014)
  distance = melt(distance, cone(p, [0.06, 0.014, 0.04], [0.063, 0.011, 0.07], 0.013, 0.009), 0.016)
  return melt(distance, cone(p, [0.048, 0.075, -0.012], [0.05, 0.032, 0.035], 0.0165, 0.016), 0.02)
}

export const leg: Field = (x, y, z) => {
  const side = Math.abs(x)
  const limb = legLoft(side, y, z)
  return y < 0.14 ? melt(limb, foot([side, y, z]), 0.016) : limb
}

/** [metres out from the arm's middle, metres down the arm, metres forward] of a place on either side. */
export const toArm = ([x, y, z]: Vec3): Vec3 => {
  const a = Math.abs(x) - SHOULDER[0]
  const b = y - SHOULDER[1]
  return [a * COS + b * SIN, a * SIN - b * COS, z - SHOULDER[2]]
}

/** Height of her knee's middle. */
const KNEE = 0.46

/**
 * Elbows and knees, which show every corner when they are bent, and wrists, where the hands begin. Cloth that keeps the
 * same points as the skin never lets it through.
 */
export const bends = (at: Vec3) => {
  const down = toArm(at)[1]
  return Math.abs(at[0]) > 0.2 ? Math.abs(down - ELBOW) < 0.03 || down > WRIST - 0.022 : Math.abs(at[1] - KNEE) < 0.056
}

export const arm: Field = (x, y, z) => armLoft(...toArm([x, y, z]))

/** Everything but the arms: what skirts hang on. */
export const trunk: Field = (x, y, z) => melt(torso(x, y, z), leg(x, y, z), 0.022)

export const body: Field = (x, y, z) => melt(trunk(x, y, z), arm(x, y, z), 0.028)

/** Distance from the axis x = 0, z = `centre` to a surface, for belts, collars and skirts. */
export function girth(y: number, angle: number, field: Field = trunk, centre = 0): number {
  let low = 0
  let high = 0.4
  for (let i = 0; i < 22; i++) {
    const middle = (low + high) / 2
    if (field(Math.sin(angle) * middle, y, centre + Math.cos(angle) * middle) < 0) low = middle
    else high = middle
  }
  return low
}

/** Metres from the middle of her elbow to its skin. */
const THICK = 0.0185
/** Metres on either side of an elbow on which its outer side bends: wide cloth is drawn further than skin. */
export const elbowWay = (thick = THICK) => 0.75 * thick + 0.006

/** Metres above and below it on which its front bends. */
const KNEE_WAY = 0.075
/** So far from its middle it has made this share of half its turn: most of it near there, or it would have dents at both ends. */
function kneeTurn(away: number): number {
  const t = clamp(away / KNEE_WAY)
  return t * t * (6 - 8 * t + 3 * t * t)
}

/** Bone weights of any point near the body: cloth asks the same function as the skin and so moves exactly with it. */
export function weightsAt([x, y, z]: Vec3, { armless = false, soft = 0.014 } = {}): Weights {
  const weights: Weights = {}
  const add = (bone: string, share: number) => {
    if (share > 0.004) weights[`Bip001_${bone}`] = (weights[`Bip001_${bone}`] ?? 0) + share
  }
  const side = x >= 0 ? 'L_' : 'R_'
  const beside = Math.abs(x)
  const [out, down, forward] = toArm([x, y, z])
  const noArm = armless || (y < 0.8 && beside < 0.2)
  const ofArm = noArm ? 0 : smooth(-0.045, 0.03, torso(x, y, z) - arm(x, y, z)) * smooth(-0.1, 0.07, down)
  if (ofArm) {
    // Inside the bend both halves stay straight and run into each other, or a hole would open between them. Wide cloth goes
    // more softly from one to the other: it had a torn edge there.
    const thick = Math.max(THICK, Math.hypot(out, forward))
    const fold = mix(elbowWay(thick), 0.0035 + 0.3 * thick, smooth(-0.32, 0.54, forward / thick))
    const upper = smooth(ELBOW - 0.002, ELBOW - fold, down)
    const elbow = smooth(ELBOW + 0.002, ELBOW + fold, down)
    const wrist = smooth(WRIST - 0.015, WRIST + 0.012, down)
    // In a round bow from her trunk over the shoulder's bone to the arm's.
    add(`${side}Shoulder`, 2 * ofArm * (1 - ofArm))
    const beyond = ofArm ** 2
    add(`${side}UpperArm`, beyond * upper)
    add(`${side}Elbow`, beyond * (1 - upper - elbow))
    const twist = smooth(ELBOW + 0.03, WRIST - 0.02, down)
    add(`${side}Forearm`, beyond * elbow * (1 - wrist) * (1 - twist))
    add(`${side}ForeTwist`, beyond * elbow * (1 - wrist) * twist)
    add(`${side}Hand`, beyond * wrist)
  }
  let rest = (1 - ofArm) ** 2
  if (rest <= 0) return weights

  const ofLegs = rest * smooth(0.945, 0.83, y)
  const left = smooth(-soft, soft, x)
  for (const [name, share] of [
    ['L_', left],
    ['R_', 1 - left],
  ] as const) {
    const limb = ofLegs * share
    // In its hollow both halves stay straight and run into each other, or her calf would step out of her leg.
    const hollow = smooth(0.008, -0.02, z)
    const upper = mix(kneeTurn(y - KNEE), smooth(0.462, 0.478, y), hollow)
    const knee = mix(kneeTurn(KNEE - y), smooth(0.458, 0.442, y), hollow)
    const ankle = smooth(0.105, 0.06, y)
    const toe = smooth(0.04, 0.066, z) * smooth(0.06, 0.04, y)
    add(`${name}Thigh`, limb * upper)
    add(`${name}Knee`, limb * (1 - upper - knee))
    add(`${name}Calf`, limb * knee * (1 - ankle))
    add(`${name}Foot`, limb * ankle * (1 - toe))
    add(`${name}Toe`, limb * ankle * toe)
  }
  rest -= ofLegs

  const collar = rest * 0.95 * smooth(0.03, 0.15, beside) * smooth(1.18, 1.25, y)
  add(`${side}Clavicle`, collar)
  rest -= collar
  const waist = smooth(0.955, 1.045, y)
  const chest = smooth(1.07, 1.17, y)
  const neck = smooth(1.268, 1.302, y) * smooth(0.075, 0.035, beside)
  const head = smooth(1.318, 1.352, y)
  add('Pelvis', rest * (1 - waist))
  add('Spine', rest * waist * (1 - chest))
  add('Spine1', rest * chest * (1 - neck))
  add('Neck', rest * neck * (1 - head))
  add('Head', rest * neck * head)
  return weights
}
