import { ANIM_IDX_TO_DATA, type CameraPreset } from '../../../src/contests/partner/cameraPresets'
import { mirrored, pose } from '../motion/Pose'
import type { Pose } from '../motion/Pose'
import type { Key, Move } from '../motion/Move'
import { arm, stance } from '../motion/gestures'
import { clapping } from './care'

/**
 * Two figures side by side. Everything is told for the one on the left of the screen; the other does the same in a
 * mirror unless told otherwise. Both stand at the origin of the scene, so the clips carry them to their places.
 */
interface Duet {
  /** Metres from the middle. */
  apart: number
  /** Metres behind the origin: as few as let both of them into their camera's picture. */
  back?: number
  intro: Key[]
  idle: Key[]
  /** The other one's keys where they differ. */
  other?: { intro?: Key[]; idle?: Key[] }
}

const inner = { head: [0, 14, 0] } satisfies Pose
const standing = pose(stance.left, inner)
const hold = (p: Pose, seconds = 3.6): Key[] => [
  [0, p],
  [
    seconds / 2,
    pose(p, {
      head: [(p.head?.[0] ?? 0) - 2, (p.head?.[1] ?? 0) - 6, (p.head?.[2] ?? 0) + 5],
      body: [(p.body?.[0] ?? 0) + 1.2, (p.body?.[1] ?? 0) - 1, 0],
    }),
  ],
  [seconds, p],
]
/** Arrives in a pose from the calm stance. */
const into = (p: Pose, by: Key[] = []): Key[] => [[0, standing], ...by, [1.7, p], [2.5, p]]

/** Her inner arm, on the side of the other one. */
const halfHeart = pose(stance.left, {
  left: {
    reach: { to: [24, 141, 9], by: 'tips', fingers: [0.6, 0.75, 0], palm: [-0.4, 0, 1], elbow: [0.6, -1, 0] },
    hand: 'soft',
  },
  right: arm.hip,
  head: [-3, 8, -7],
})
const highFive = pose(stance.left, {
  left: {
    reach: { to: [24, 136, 8], fingers: [0.1, 1, 0.1], palm: [1, 0, 0.1], elbow: [0.3, -1, -0.1] },
    hand: 'open',
  },
  right: arm.hip,
  head: [-4, 26, -5],
})
const hands = pose(stance.neat, {
  whole: [0, 62, 0],
  left: { reach: { to: [9, 108, 24], fingers: [0, 0, 1], palm: [0, 1, 0], elbow: [0.6, -0.8, -0.2] } },
  right: { reach: { to: [9, 108, 24], fingers: [0, 0, 1], palm: [0, 1, 0], elbow: [0.6, -0.8, -0.2] } },
  head: [-2, -16, 5],
})
const backToBack = pose(stance.left, {
  whole: [0, -58, 0],
  hips: [0, 0, 5],
  left: arm.hip,
  right: arm.victory,
  head: [-2, 34, -5],
})
const linked = pose(stance.left, {
  left: { upper: [-8, 0, 30], fore: [62, 0, 0], wrist: [0, 0, 10] },
  right: arm.wave,
  head: [-2, 6, -9],
})
const bow = pose(stance.neat, {
  body: [0, -9, -1],
  hips: [6, 0, 0],
  chest: [8, 0, 0],
  head: [8, 10, 0],
  arms: arm.skirt,
  leftFoot: { z: 3 },
  rightFoot: { x: 2, z: -12, heel: 40 },
})
const cheer = pose(stance.kick, { left: arm.hip, right: arm.high, head: [-6, 8, -4] })
const dreamy = pose(stance.shy, { arms: arm.cheek, head: [0, 10, -10] })
const headsTogether = pose(stance.neat, {
  whole: [0, 16, 0],
  left: arm.hang,
  right: arm.heart,
  head: [0, -8, -8],
})
const waltz = (turn: number): Pose =>
  pose(stance.tiptoe, { whole: [0, 70 + turn, 0], left: arm.side, right: arm.round, head: [-3, 0, 4], body: [0, 1, 0] })
const jump: Key[] = [
  [0.5, pose(stance.crouch, { arms: arm.fists })],
  [0.75, pose(stance.leap, { arms: arm.high }), 'fast'],
  [1, pose(stance.crouch, { body: [0, -6, 0], arms: arm.high }), 'slow'],
]

/** By the numbers of the camera presets: 5 to 8 are a guest beside the player's doll, the others are couples. */
const DUETS: Record<number, Duet> = {
  0: {
    apart: 0.3,
    intro: into(waltz(0), [[0.8, bow]]),
    idle: [
      [0, waltz(0)],
      [1.2, waltz(24)],
      [2.4, waltz(-14)],
      [3.6, waltz(0)],
    ],
  },
  1: { apart: 0.27, back: 0.4, intro: into(halfHeart, [[0.7, pose(stance.neat, inner)]]), idle: hold(halfHeart) },
  2: { apart: 0.25, back: 0.85, intro: into(hands), idle: hold(hands) },
  3: { apart: 0.21, back: 0.65, intro: into(backToBack, jump), idle: hold(backToBack) },
  4: { apart: 0.23, back: 0.5, intro: into(linked), idle: hold(linked) },
  5: { apart: 0.27, back: 0.15, intro: into(halfHeart, jump), idle: hold(halfHeart) },
  6: {
    apart: 0.27,
    back: 0.7,
    intro: into(highFive, [[0.6, pose(stance.neat, { arms: arm.fists, head: [0, 24, 0] })]]),
    idle: hold(highFive),
  },
  7: {
    apart: 0.28,
    intro: into(cheer, jump),
    idle: hold(cheer),
    other: { idle: [[0, cheer], ...clapping(0.4, 9, pose(stance.neat, inner), 0.32), [3.6, cheer]] },
  },
  8: {
    apart: 0.24,
    back: 0.2,
    intro: into(dreamy),
    idle: hold(dreamy),
    other: { intro: into(linked), idle: hold(linked) },
  },
  9: {
    apart: 0.19,
    back: 0.5,
    intro: into(headsTogether, [
      [0.7, bow],
      [1.1, bow],
    ]),
    idle: hold(headsTogether, 4),
  },
}

/** The two stand across their camera's line of sight, and face it. */
function placed(keys: Key[], { apart, back = 0 }: Duet, camera: CameraPreset, mirror: boolean): Key[] {
  const yaw = camera.cameraNodeEulerY
  const [sin, cos] = [Math.sin((yaw * Math.PI) / 180), Math.cos((yaw * Math.PI) / 180)]
  const across = camera.cameraX + (mirror ? apart : -apart)
  return keys.map(([time, told, easing]) => {
    const own = mirror ? mirrored(told) : told
    const [pitch, turn, roll] = own.whole ?? [0, 0, 0]
    const at = pose(own, {
      place: [across * cos - back * sin, 0, -across * sin - back * cos],
      whole: [pitch, turn + yaw, roll],
    })
    return easing ? [time, at, easing] : [time, at]
  })
}

export const partners: Record<string, Move> = {}
for (const [number, duet] of Object.entries(DUETS)) {
  const { intro, idle, other = {} } = duet
  const keys = (own: Key[], mirror: boolean) => placed(own, duet, ANIM_IDX_TO_DATA[Number(number)]!, mirror)
  partners[`paidang-kaichang${number}_zuo`] = { energy: 1.6, keys: keys(intro, false) }
  partners[`paidang-kaichang${number}_you`] = { energy: 1.6, keys: keys(other.intro ?? intro, true) }
  partners[`paidang-idle${number}_zuo`] = { loop: true, keys: keys(idle, false) }
  partners[`paidang-idle${number}_you`] = { loop: true, keys: keys(other.idle ?? idle, true) }
}

/** Customers of the nail salon: waiting, showing off, and ready to begin. */
const waiting = pose(stance.wide, {
  body: [-2.4, -1.2, 0],
  hips: [0, -4, -4],
  waist: [0, 2, 4],
  chest: [-4, 4, 2],
  head: [0, 0, -4],
  left: arm.hang,
  right: arm.hip,
  leftFoot: { x: 5, z: 5, yaw: 24, heel: 8 },
  rightFoot: { x: 1, yaw: 10 },
})
partners['guke-idle'] = {
  loop: true,
  keys: [
    [0, waiting],
    [1.6, pose(waiting, { head: [0, 10, 6] })],
    [3.2, pose(waiting, { head: [0, -10, -3], left: arm.show })],
    [4.8, waiting],
  ],
}
partners['guke-show'] = {
  energy: 1.4,
  keys: [
    [0, waiting],
    [0.6, pose(stance.right, { arms: arm.show, head: [-2, 0, 8] })],
    [1.1, pose(stance.left, { arms: arm.show, head: [-2, 0, -6] })],
    [1.6, pose(stance.right, { arms: arm.show, head: [-2, 0, 8] })],
    [2.3, waiting],
  ],
}
partners['guke-kaishi'] = {
  energy: 1.5,
  keys: [
    [0, waiting],
    ...clapping(0.4, 3, stance.neat),
    [1.7, pose(stance.neat, { arms: arm.towards, head: [4, 0, 4] })],
    [2.2, pose(stance.neat, { arms: arm.towards, head: [4, 0, 4] })],
  ],
}
