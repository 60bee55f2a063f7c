import { mirrored, pose } from '../motion/Pose'
import type { Arm, Pose } from '../motion/Pose'
import type { Key, Move } from '../motion/Move'
import { arm, stance } from '../motion/gestures'

/**
 * Dances of six beats, half a second each. The feet and hips keep a groove, the arms tell one dance from the other. Each
 * starts and ends in the same easy stance, so that they follow one another in any order.
 */
const BEAT = 0.5

/** What hips and feet do on one beat; `side` is 1 when the weight goes to her left. */
type Groove = (side: number, beat: number) => Pose

const sway: Groove = (side) => ({
  body: [side * 5, -2.5, 0],
  hips: [2, side * 6, side * 11],
  waist: [-2, -side * 4, -side * 9],
  chest: [-3, -side * 4, -side * 5],
  leftFoot: side > 0 ? { x: 2 } : { x: 2, heel: 26, yaw: 20 },
  rightFoot: side > 0 ? { x: 2, heel: 26, yaw: 20 } : { x: 2 },
})
const step: Groove = (side) => ({
  body: [side * 9, -3, 0],
  hips: [0, side * 4, side * 6],
  waist: [0, 0, -side * 6],
  chest: [-3, -side * 6, -side * 4],
  leftFoot: side > 0 ? { x: 9, yaw: 12 } : { x: -8, z: 1, heel: 30 },
  rightFoot: side > 0 ? { x: -8, z: 1, heel: 30 } : { x: 9, yaw: 12 },
})
const bounce: Groove = (side, beat) => ({
  body: [side * 1.5, beat % 2 ? -8 : 1, 0],
  hips: [beat % 2 ? 8 : 0, 0, side * 4],
  waist: [beat % 2 ? 4 : 0, 0, -side * 4],
  chest: [-3, 0, 0],
  feet: beat % 2 ? { x: 3, yaw: 16 } : { x: 3, yaw: 16, heel: 22 },
})
const twist: Groove = (side) => ({
  body: [0, -6, 0],
  hips: [4, side * 26, 0],
  waist: [0, -side * 14, 0],
  chest: [-2, -side * 16, 0],
  leftFoot: { yaw: side > 0 ? 30 : -16, heel: 14 },
  rightFoot: { yaw: side > 0 ? -16 : 30, heel: 14 },
})
const kicks: Groove = (side) => ({
  body: [-side * 4, -1, 0],
  hips: [-3, 0, -side * 6],
  waist: [0, 0, side * 7],
  chest: [-3, side * 6, side * 4],
  leftFoot: side > 0 ? { x: 8, z: 16, up: 15, heel: 12 } : { x: -2 },
  rightFoot: side > 0 ? { x: -2 } : { x: 8, z: 16, up: 15, heel: 12 },
})

const easy = pose(stance.wide, { arms: { upper: [14, 0, 24], fore: [60, 0, 0], wrist: [0, 0, 12] }, head: [-2, 0, 0] })

/** One pair of arms a beat: [left, right], or one for both. */
type Beat = Arm | [Arm, Arm]

function dance(groove: Groove, beats: Beat[], more: (beat: number) => Pose = () => ({})): Move {
  const keys = beats.map((arms, i): Key => {
    const side = i % 2 ? -1 : 1
    const hands = Array.isArray(arms) ? { left: arms[0], right: arms[1] } : { arms }
    return [(i + 0.9) * BEAT, pose(easy, { head: [-2, side * 5, side * 7] }, groove(side, i), hands, more(i))]
  })
  return { duration: 6 * BEAT, energy: 2, life: 0.4, keys: [[0, easy], ...keys.slice(0, 5), [6 * BEAT - 0.12, easy]] }
}

/** Arms of the modern dances. */
const up: Arm = { upper: [24, 62, 142], fore: [18, 0, 0], hand: 'open' }
const disco: Arm = { upper: [20, 50, 128], fore: [6, 0, 0], hand: 'point' }
const low: Arm = { upper: [20, -30, 26], fore: [12, 0, 0], hand: 'point' }
const punch: Arm = {
  reach: { to: [10, 121, 32], fingers: [0, 0.1, 1], palm: [-0.2, -1, 0], elbow: [0.7, -0.7, 0] },
  hand: 'fist',
}
const guard: Arm = arm.fists
const elbowOut: Arm = {
  reach: { to: [8, 122, 14], fingers: [-1, 0, 0.1], palm: [0, -1, 0.1], elbow: [1, 0.35, -0.1] },
  hand: 'flat',
}
const wide: Arm = { upper: [8, 20, 84], fore: [4, 0, 0], hand: 'open' }
const halo: Arm = arm.crown
const roll = (turn: number): Arm => ({
  reach: {
    to: [2, 119 + (turn % 2 ? 6 : -3), 19 + (turn % 2 ? -3 : 3)],
    fingers: [-1, 0, 0],
    palm: [0, 0, -1],
    elbow: [0.9, -0.5, 0],
  },
  hand: 'fist',
})
const hair: Arm = {
  reach: { to: [11, 158, -2], by: 'tips', fingers: [-0.6, 0.6, -0.5], palm: [-0.8, -0.4, 0.2], elbow: [1, 0.2, 0.2] },
  hand: 'soft',
}
const beak: Arm = { upper: [30, 40, 150], fore: [46, 0, 0], wrist: [0, 0, -50], hand: 'pinch' }
const tail: Arm = { upper: [-34, 0, 40], fore: [6, 0, 0], wrist: [0, 0, 40], hand: 'fan' }

const both = (a: Arm, b: Arm): [Arm, Arm] => [a, b]

export const dances: Record<string, Move> = {
  'dance_xiandai-dance_xiandai01': dance(sway, [arm.hip, both(up, arm.hip), arm.hip, both(arm.hip, up), up, up]),
  'dance_xiandai-dance_xiandai02': dance(step, [
    both(low, disco),
    both(disco, low),
    both(low, disco),
    both(disco, low),
    both(low, disco),
    disco,
  ]),
  'dance_xiandai-dance_xiandai03': dance(bounce, [guard, up, guard, up, guard, up]),
  'dance_xiandai-dance_xiandai04': dance(twist, [
    both(roll(0), roll(1)),
    both(roll(1), roll(0)),
    both(roll(0), roll(1)),
    both(roll(1), roll(0)),
    wide,
    wide,
  ]),
  'dance_xiandai-dance_xiandai05': dance(kicks, [wide, elbowOut, wide, elbowOut, wide, elbowOut]),
  'dance_xiandai-dance_xiandai06': dance(sway, [
    arm.wave,
    both(arm.wave, arm.hip),
    arm.wave,
    both(arm.hip, arm.wave),
    arm.heart,
    arm.heart,
  ]),
  'dance_xiandai-dance_xiandai07': dance(step, [
    both(punch, guard),
    both(guard, punch),
    both(punch, guard),
    both(guard, punch),
    punch,
    guard,
  ]),
  'dance_xiandai-dance_xiandai08': dance(sway, [hair, hair, both(hair, wide), both(wide, hair), arm.hip, arm.hip]),
  'dance_xiandai-dance_xiandai09': dance(bounce, [arm.cheek, arm.wing, arm.cheek, arm.wing, arm.cheek, arm.wing]),
  'dance_xiandai-dance_xiandai10': dance(step, [wide, halo, wide, halo, wide, halo], (beat) => ({
    whole: [0, beat * 72, 0],
  })),
  'dance_xiandai-dance_xiandai11': dance(twist, [
    both(arm.offer, arm.hip),
    both(arm.hip, arm.offer),
    both(arm.offer, arm.hip),
    both(arm.hip, arm.offer),
    arm.offer,
    arm.heart,
  ]),
  'dance_xiandai-dance_xiandai12': dance(kicks, [
    arm.hip,
    both(arm.victory, arm.hip),
    arm.hip,
    both(arm.hip, arm.victory),
    arm.victory,
    arm.victory,
  ]),
  'dance_xiandai-dance_xiandai13': dance(sway, [
    elbowOut,
    both(elbowOut, wide),
    elbowOut,
    both(wide, elbowOut),
    wide,
    elbowOut,
  ]),
  'dance_xiandai-dance_xiandai14': dance(bounce, [arm.back, up, arm.back, up, arm.pray, up]),
  'dance_xiandai-dance_xiandai15': dance(step, [
    both(up, low),
    both(low, up),
    both(up, low),
    both(low, up),
    halo,
    halo,
  ]),
  'dance_xiandai-dance_xiandai16': dance(twist, [
    arm.mouth,
    arm.towards,
    arm.mouth,
    arm.towards,
    arm.heart,
    arm.towards,
  ]),

  /** The peacock: one hand is its head, the other arm spreads the tail. */
  'kongquewu-kongquewu': {
    duration: 3,
    energy: 1.3,
    keys: [
      [0, pose(stance.neat, { left: beak, right: tail, head: [-4, 12, 6] })],
      [0.7, peacock(1)],
      [1.3, pose(stance.tiptoe, { arms: halo, whole: [0, 120, 0], head: [-6, 20, 0] }), 'even'],
      [1.75, pose(stance.tiptoe, { arms: wide, whole: [0, 290, 0], head: [-6, 20, 0] }), 'even'],
      [2.2, pose(mirrored(peacock(1)), { whole: [0, 360, 0] })],
      [2.85, pose(stance.neat, { left: beak, right: tail, whole: [0, 360, 0], head: [-4, 12, 6] })],
    ],
  },
}

function peacock(low: number): Pose {
  return {
    body: [4, -9 * low, 0],
    hips: [3, -12, 9],
    waist: [-4, 8, -12],
    chest: [-7, 10, -8],
    head: [-6, 10, 8],
    left: beak,
    right: tail,
    leftFoot: { x: 1, yaw: 30 },
    rightFoot: { x: 17, z: 3, heel: 42, yaw: 40 },
  }
}
