import { pose } from '../motion/Pose'
import type { Arm, Pose } from '../motion/Pose'
import type { Key, Move } from '../motion/Move'
import { arm, look, stance } from '../motion/gestures'

/** At home on the main screen: waiting, answering taps, growing tired, sleeping and waking. */

const calm = stance.left
/** Most reactions start and end where the idle does. */
const from: Key = [0, calm]
const back = (time: number): Key => [time, calm]

/** Still on the same leg, she turns a little, tilts her head the other way and lays a hand on her collar. */
const musing = (further: number) =>
  pose(calm, {
    body: [3.2 - further * 0.6, -0.7, 0],
    hips: [2, 13 + further * 2, 7],
    chest: [-4, -3, -3],
    head: [1 - further * 3, -5 + further * 3, -6 - further * 2],
    right: {
      reach: {
        to: [10.5 - further, 117 + further, 15],
        fingers: [-0.75, 0.62, -0.1],
        palm: [-0.1, -0.2, -1],
        elbow: [0.5, -1, -0.1],
      },
      // With one finger stretched further than the others, a gloved hand would seem to say something rude.
      hand: 'flat',
    },
    rightFoot: { ...calm.rightFoot, yaw: -4 - further * 16, heel: 45 },
  })

/** On the way there and back her hand passes before her waist: straight up, her forearm would point at the player, a stump. */
const passing = pose(calm, {
  head: [1, 0, 0],
  right: {
    reach: { to: [15.5, 110, 18], fingers: [-0.75, -0.35, 0.3], palm: [-0.2, -0.3, -1], elbow: [1, 0.1, -0.1] },
    hand: 'flat',
  },
})

const waving = (swing: number) =>
  pose(stance.right, {
    chest: [-2, 4, -3],
    head: [-2, 2, 8 + swing * 2],
    right: {
      reach: {
        to: [27 + swing * 5, 143 - Math.abs(swing), 9],
        fingers: [0.15 + swing * 0.45, 1, 0.1],
        palm: [0, 0, 1],
        elbow: [0.8, -0.8, -0.2],
      },
      hand: 'open',
    },
  })

/** Far aside and below her chin: beside her face, a finger would look like a second nose from aslant. */
const perch: Arm = { ...arm.finger, reach: { ...arm.finger.reach, to: [26, 121, 15] } }

const nodding = (at: number, deep = 12): Key[] => [
  [at, pose(stance.neat, { head: [deep, 0, 0] })],
  [at + 0.25, pose(stance.neat, { head: [-4, 0, 0] })],
]

export const home: Record<string, Move> = {
  'zjm-idle_01': {
    loop: true,
    breaths: 2,
    keys: [
      [0, calm],
      [0.9, pose(calm, { head: [0, 4, 9] })],
      [1.6, passing],
      [2.3, musing(0)],
      [4, musing(1)],
      [4.7, passing],
      [5.4, pose(calm, { head: [3, 0, 5] })],
      [6, calm],
    ],
  },
  'idle-idle01': {
    keys: [
      from,
      [1.2, pose(calm, { right: arm.hip, head: [-2, 6, 6] })],
      [3.4, pose(calm, { right: arm.hip, head: [0, -8, -4] })],
      back(4.6),
    ],
  },
  'idle-idle02': {
    keys: [
      [0, pose(stance.neat, { arms: arm.folded })],
      [1.5, pose(stance.neat, { arms: arm.folded, head: [2, 10, 5], body: [1.6, -0.6, 0] })],
      [3.2, pose(stance.neat, { arms: arm.folded, head: [0, -9, -5], body: [-1.6, -0.6, 0] })],
      [4.6, pose(stance.neat, { arms: arm.folded })],
    ],
  },
  'idle-transiting01': { keys: [from, [0.9, pose(stance.neat, { arms: arm.folded })]] },
  'idle-transiting02': { keys: [[0, pose(stance.neat, { arms: arm.folded })], back(0.9)] },

  // Three answers to a tap: a wave, hands to the cheeks with a hop, a turn on the spot.
  'zjm-dianji01': {
    energy: 1.4,
    keys: [
      from,
      [0.45, waving(0)],
      [0.7, waving(1)],
      [0.95, waving(-1)],
      [1.2, waving(1)],
      [1.45, waving(-1)],
      [1.8, waving(0.3)],
      back(2.6),
    ],
  },
  'zjm-dianji02': {
    energy: 1.7,
    keys: [
      from,
      [0.3, pose(stance.crouch, { body: [0, -5, 0], arms: arm.fists, head: [4, 0, 0] })],
      [0.55, pose(stance.leap, { body: [0, 7, 0], feet: { up: 7, heel: 45, z: -4 }, arms: arm.cheek })],
      [0.8, pose(stance.crouch, { body: [0, -5, 0], arms: arm.cheek, head: [0, 0, 4] })],
      [1.2, pose(stance.kick, { arms: arm.cheek, head: [-3, 4, 9] })],
      [2.1, pose(stance.kick, { arms: arm.cheek, head: [-3, -4, 5] })],
      back(2.9),
    ],
  },
  'zjm-dianji03': {
    energy: 1.6,
    keys: [
      from,
      [0.35, pose(stance.neat, { whole: [0, -22, 0], arms: arm.skirt, body: [0, -4, 0] })],
      [0.75, pose(stance.tiptoe, { whole: [0, 110, 0], arms: arm.side, head: [-3, 20, 0] }), 'even'],
      [1.1, pose(stance.tiptoe, { whole: [0, 240, 0], arms: arm.side, head: [-3, 20, 0] }), 'even'],
      [1.5, pose(stance.neat, { whole: [0, 360, 0], arms: arm.skirt, body: [0, -3, 0] })],
      [2, pose(stance.right, { whole: [0, 360, 0], right: arm.victory, left: arm.hip, head: [-2, 4, 9] })],
      [2.8, pose(stance.right, { whole: [0, 360, 0], right: arm.victory, left: arm.hip, head: [-1, -2, 7] })],
      [3.5, pose(calm, { whole: [0, 360, 0] })],
    ],
  },

  // Tired: she yawns, rubs her eyes, and nearly falls asleep standing.
  'pijuan-pijuan01': {
    keys: [
      from,
      [0.7, pose(stance.neat, { right: arm.mouth, head: [-10, 0, 0], chest: [-6, 0, 0] })],
      [1.9, pose(stance.neat, { right: arm.mouth, head: [-13, 0, 4], chest: [-8, 0, 0] })],
      [2.5, pose(stance.neat, { head: [8, 0, 2], chest: [4, 0, 0], body: [0, -1.5, 0] })],
      back(3.4),
    ],
  },
  'pijuan-pijuan02': {
    keys: [
      from,
      [0.9, pose(stance.neat, { arms: arm.high, chest: [-8, 0, 0], head: [-10, 0, 0] })],
      [1.9, pose(stance.tiptoe, { arms: arm.crown, chest: [-9, 0, 5], head: [-12, 0, 8] })],
      [2.7, pose(stance.neat, { chest: [6, 0, 0], head: [12, 0, 0], body: [0, -2, 0] })],
      back(3.5),
    ],
  },
  'pijuan-pijuan03': {
    energy: 1.2,
    keys: [
      from,
      ...[0.7, 1.3, 1.9].flatMap((time, i): Key[] => [
        [time, pose(stance.shy, { right: arm.eyes, head: [8, i * 2, 7] })],
        [
          time + 0.3,
          pose(stance.shy, {
            right: { ...arm.eyes, reach: { ...arm.eyes.reach, to: [7.5, 143, 13.5] } },
            head: [9, i * 2, 3],
          }),
        ],
      ]),
      back(3.2),
    ],
  },
  'pijuan-pijuan_idle': {
    breaths: 2,
    keys: [
      [0, pose(stance.neat, { head: [6, 0, 3], chest: [4, 0, 0] })],
      [2, pose(stance.neat, { head: [20, 4, 6], chest: [8, 0, 0], body: [0, -2, 0] }), 'slow'],
      [2.35, pose(stance.neat, { head: [-6, 0, 0], chest: [-2, 0, 0] }), 'fast'],
      [4.2, pose(stance.neat, { head: [6, 0, 3], chest: [4, 0, 0] })],
    ],
  },

  /** Cheek on her hands, rocking: asleep on her feet as fairies sleep. */
  'zjm_chenshui-chenshui': {
    loop: true,
    breaths: 2,
    life: 1.8,
    keys: [
      [0, pose(stance.shy, sleeping(0))],
      [3, pose(stance.shy, sleeping(1))],
      [6, pose(stance.shy, sleeping(0))],
    ],
  },
  /** She flies out of her stone on its pillar in a widening spiral, lands as day breaks, and greets the morning. */
  'zjm_chenshui-xinglai': {
    duration: 4,
    energy: 1.3,
    keys: [
      [
        0,
        pose(stance.tiptoe, {
          size: 0.02,
          place: [0.47, 0.6, -0.6],
          whole: [0, -200, 0],
          arms: arm.heart,
          feet: { heel: 55 },
        }),
      ],
      [
        0.5,
        pose(stance.tiptoe, {
          size: 0.2,
          place: [-0.2, 1.2, 0.1],
          whole: [0, -60, 0],
          arms: arm.heart,
          feet: { heel: 55 },
        }),
        'even',
      ],
      [
        1,
        pose(stance.tiptoe, {
          size: 0.45,
          place: [0.22, 0.85, 0.3],
          whole: [0, 90, 0],
          arms: arm.side,
          feet: { heel: 55 },
        }),
        'even',
      ],
      [
        1.5,
        pose(stance.tiptoe, {
          size: 0.75,
          place: [0.12, 0.5, -0.1],
          whole: [0, 220, 0],
          arms: arm.side,
          feet: { heel: 55 },
        }),
        'even',
      ],
      [2, pose(stance.tiptoe, { place: [0, 0.2, 0], whole: [0, 330, 0], arms: arm.crown, feet: { heel: 50 } }), 'even'],
      [2.5, pose(stance.crouch, { body: [0, -6, 0], whole: [0, 360, 0], arms: arm.wing }), 'fast'],
      [3.1, pose(stance.tiptoe, { whole: [0, 360, 0], arms: arm.high, head: [-8, 0, 5] })],
      [3.8, pose(calm, { whole: [0, 360, 0] })],
    ],
  },

  /** Looks into her hand mirror, which is in her hand from 8/150 to 143/150. */
  'zjm_zjz-zjm_zjz': {
    duration: 5,
    keys: [
      [0, calm],
      [0.35, pose(calm, { right: mirror(0) })],
      [1.2, pose(calm, { right: mirror(1), left: arm.ear, head: [2, -16, 2] })],
      [2.3, pose(stance.right, { right: mirror(1), left: arm.ear, head: [-2, -20, -8] })],
      [3.2, pose(stance.right, { right: mirror(1), left: arm.cheek, head: [3, -14, 6] })],
      [4.1, pose(calm, { right: mirror(0), head: [-3, 2, 7] })],
      [4.75, calm],
    ],
  },
  /** Points at the band round her upper left arm. */
  'zsdh-zsdh': {
    energy: 1.3,
    keys: [
      from,
      [0.7, band(0)],
      [1.1, band(1)],
      [1.4, band(0)],
      [1.8, band(1)],
      [2.3, pose(band(0), { head: [-2, 4, -8] })],
      back(3.2),
    ],
  },
  /** The butterfly circles her: she follows it with her eyes and offers a finger. */
  'show-show01': {
    duration: 6,
    keys: [
      from,
      [0.8, pose(stance.right, { head: [-10, 26, 0], left: arm.heart })],
      [1.8, pose(stance.tiptoe, { head: [-14, 2, 4], arms: arm.heart })],
      [2.8, pose(calm, { head: [-10, -28, 0], right: arm.offer })],
      [3.6, pose(calm, { head: [3, -16, 4], right: perch })],
      [4.8, pose(calm, { head: [1, -14, 7], right: perch, left: arm.cheek })],
      [5.7, calm],
    ],
  },
  'show-show02': {
    keys: [
      from,
      [0.7, pose(stance.neat, { arms: arm.skirt, head: [-2, 0, 0] })],
      [
        1.4,
        pose(stance.neat, {
          body: [0, -11, -1],
          hips: [6, 0, 0],
          chest: [6, 0, 0],
          head: [10, 0, 4],
          arms: arm.skirt,
          leftFoot: { z: 4 },
          rightFoot: { x: 2, z: -13, heel: 40 },
        }),
      ],
      [
        2.1,
        pose(stance.neat, {
          body: [0, -11, -1],
          hips: [6, 0, 0],
          chest: [5, 0, 0],
          head: [4, 0, 6],
          arms: arm.skirt,
          leftFoot: { z: 4 },
          rightFoot: { x: 2, z: -13, heel: 40 },
        }),
      ],
      [2.8, pose(stance.neat, { arms: arm.skirt })],
      back(3.5),
    ],
  },
  /** Opens the big shell: a push, then surprise. */
  beike_open: {
    keys: [
      from,
      [0.6, pose(stance.crouch, { arms: arm.towards })],
      [1.3, pose(stance.neat, { arms: arm.high, head: look.up })],
      ...nodding(1.9, 8),
      back(2.8),
    ],
  },
}

function sleeping(sway: number): Pose {
  const arms: Arm = {
    reach: {
      to: [1 + sway, 133.5, 13],
      by: 'palm',
      fingers: [0.75, 0.5, -0.2],
      palm: [0, 1, -0.3],
      elbow: [0.8, -0.8, 0.2],
    },
    hand: 'flat',
  }
  return { arms, head: [9 + sway * 2, 0, 15 + sway * 3], chest: [3, 0, 2 + sway * 2] }
}

function mirror(near: number): Arm {
  return {
    reach: {
      to: [17 + near * 3, 123 + near * 5, 17 + near * 3],
      fingers: [-0.75, 0.2, 0.6],
      palm: [-0.6, 0, -0.8],
      elbow: [0.6, -1, 0],
    },
    hand: 'hold',
  }
}

function band(near: number) {
  return pose(stance.right, {
    head: [12, 20, -5],
    chest: [0, 10, 2],
    left: { upper: [8, -20, 24], fore: [30, 0, 0] },
    right: {
      reach: {
        to: [-16 + near * 2.5, 119.5, 8 + near * 2],
        by: 'tips',
        fingers: [-0.9, 0.1, -0.35],
        palm: [-0.3, 0, -1],
        elbow: [0.5, -0.9, 0.3],
      },
      hand: 'point',
    },
  })
}
