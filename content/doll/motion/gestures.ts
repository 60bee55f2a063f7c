import { mirrored } from './Pose'
import type { Arm, Pose } from './Pose'

/**
 * The vocabulary of the doll's movements. Stances say how she stands, arms what one arm does; a pose is a stance with
 * arms and a look: `pose(stance.left, { right: arm.wave, head: look.up })`.
 */

/** High on the waist, where no skirt is wide yet. */
const onHip: Arm = {
  reach: { to: [10.1, 107, 2.2], fingers: [-0.82, -0.14, 0.5], palm: [-0.48, 0.12, -0.88], elbow: [1, 0.05, -0.7] },
  hand: 'resting',
}
/** The elbow near the waist, the finger tips on the skirt. */
const onSkirt: Arm = {
  reach: { to: [24, 97, 10.5], fingers: [0.68, -0.42, 0.58], palm: [-0.3, -1, 0.1], elbow: [-0.3, -0.4, -1] },
  hand: 'graceful',
}

/** Weight on her left leg: its hip rises, the shoulders lean against it, the free knee turns in before the other. */
const onLeft = {
  body: [3.8, -0.8, 0],
  hips: [2, 8, 9],
  waist: [-3, -4, -9],
  chest: [-3, -6, -5],
  head: [2, 2, 7],
  left: onHip,
  right: onSkirt,
  leftFoot: { x: -3, yaw: 10 },
  rightFoot: { x: 4.5, z: -6, yaw: -14, heel: 42 },
  knees: -10,
} satisfies Pose

export const stance = {
  left: onLeft,
  right: mirrored(onLeft),
  /** Feet together, as a well-bred girl waits; closer, the heels of thick soles would run into each other. */
  neat: {
    body: [0, -0.3, 0],
    chest: [-2, 0, 0],
    arms: onSkirt,
    feet: { x: -0.6, yaw: 6 },
  },
  /** Toes in, knees together. */
  shy: {
    body: [0, -1.6, 0],
    hips: [3, 0, 2],
    chest: [2, 4, -2],
    head: [6, -8, 6],
    // Beside the widest skirt.
    arms: { upper: [4, 6, 25], fore: [26, 0, 0], wrist: [0, 0, 22], hand: 'soft' },
    feet: { x: 0.5, yaw: -12 },
    knees: -8,
  },
  wide: { body: [0, -2, 0], chest: [-3, 0, 0], feet: { x: 5, yaw: 14 } },
  /** Ready to jump. */
  crouch: {
    body: [0, -11, -1],
    hips: [12, 0, 0],
    waist: [8, 0, 0],
    chest: [2, 0, 0],
    head: [-2, 0, 0],
    feet: { x: 1, yaw: 8 },
  },
  /** In the air, legs tucked. */
  leap: { body: [0, 13, 0], chest: [-6, 0, 0], head: [-7, 0, 0], feet: { up: 13, z: -7, heel: 48, x: -1 } },
  tiptoe: { body: [0, 3, 0], chest: [-5, 0, 0], head: [-5, 0, 0], feet: { x: -1, heel: 32, yaw: 4 } },
  /** One leg kicked up behind. */
  kick: {
    body: [2.8, 0, 0.5],
    hips: [4, 0, 4],
    waist: [-2, 0, -5],
    chest: [-3, 0, -4],
    head: [-2, 0, 7],
    leftFoot: { x: -2 },
    rightFoot: { x: -1, z: -24, up: 21, heel: 80 },
  },
} satisfies Record<string, Pose>

/** What one arm can do; x is its own side, so every entry fits both. */
export const arm = {
  hang: { upper: [0, 0, 14], fore: [28, 0, 0], wrist: [0, 0, 12], hand: 'graceful' },
  hip: onHip,
  behind: { reach: { to: [3, 97, -13], fingers: [-0.85, -0.4, 0.05], palm: [0, 0, -1], elbow: [1, 0, -0.3] } },
  folded: {
    reach: { to: [9.5, 104, 15], fingers: [-0.85, -0.45, 0.2], palm: [-0.1, 0.1, -1], elbow: [1, -0.4, -0.4] },
  },
  heart: {
    reach: { to: [5.4, 121, 9.5], by: 'palm', fingers: [-0.8, 0.6, 0.05], palm: [0, 0, -1], elbow: [0.7, -0.8, 0] },
  },
  pray: {
    reach: { to: [0.25, 121, 16], by: 'palm', fingers: [0, 0.95, 0.3], palm: [-1, 0, 0], elbow: [0.8, -0.7, 0] },
    hand: 'straight',
  },
  /** The jaw lies in the hollow of the hand, whose back and fingers show. */
  cheek: {
    reach: {
      to: [7.6, 134.6, 9.6],
      by: 'palm',
      fingers: [0.36, 0.93, 0],
      palm: [-0.64, 0.2, -0.74],
      elbow: [0.35, -1, 0.3],
      onHead: true,
    },
    hand: 'flat',
  },
  mouth: {
    reach: { to: [1.5, 138.5, 15], by: 'tips', fingers: [-0.8, 0.55, -0.1], palm: [0, 0, -1], elbow: [0.7, -0.8, 0.1] },
    hand: 'flat',
  },
  chin: {
    reach: { to: [3, 134, 12.5], by: 'tips', fingers: [-0.3, 0.9, -0.2], palm: [-0.6, 0, -0.8], elbow: [0.3, -1, 0.1] },
    hand: 'point',
  },
  fists: {
    reach: { to: [8.5, 122, 14.5], fingers: [-0.15, 0.7, 0.7], palm: [-0.8, 0.2, -0.5], elbow: [0.5, -1, -0.1] },
    hand: 'fist',
  },
  wave: {
    reach: { to: [27, 143, 9], fingers: [0.15, 1, 0.1], palm: [0, 0, 1], elbow: [0.8, -0.8, -0.2] },
    hand: 'open',
  },
  victory: {
    reach: { to: [16, 137, 7.5], fingers: [0.15, 1, 0], palm: [-0.1, 0, 1], elbow: [0.7, -0.9, 0] },
    hand: 'victory',
  },
  finger: {
    reach: { to: [17, 135, 16], fingers: [0, 1, 0.1], palm: [-0.5, 0, 0.85], elbow: [0.5, -1, 0] },
    hand: 'point',
  },
  offer: {
    reach: { to: [30, 112, 20], fingers: [0.75, 0.2, 0.6], palm: [-0.2, 1, 0.2], elbow: [0.3, -1, -0.3] },
    hand: 'open',
  },
  towards: {
    reach: { to: [14, 119, 32], fingers: [0.05, 0.1, 1], palm: [0, 1, -0.1], elbow: [0.4, -1, -0.1] },
    hand: 'open',
  },
  high: { upper: [18, 66, 138], fore: [42, 0, 0], wrist: [4, 0, -6], hand: 'open' },
  crown: { upper: [18, 66, 138], fore: [56, 0, 0], wrist: [4, 0, -8], hand: 'dainty' },
  /** Out for a turn: the elbow hangs low, the hand floats. */
  side: {
    reach: { to: [37, 117, 11], fingers: [1, 0.05, 0.2], palm: [0.1, -1, 0.35], elbow: [0.2, -1, -0.4] },
    hand: 'graceful',
  },
  round: { upper: [44, -24, 30], fore: [66, 0, 0], wrist: [6, 0, 0], hand: 'dainty' },
  skirt: { upper: [4, 35, 25], fore: [42, 0, 0], wrist: [0, 0, 20], hand: 'graceful' },
  back: { upper: [-18, 0, 24], fore: [26, 0, 0], hand: 'open' },
  /** Palms down, wrists bent up: a penguin's wings. */
  wing: { upper: [-4, 0, 26], fore: [26, 0, 0], wrist: [0, 0, 32], hand: 'graceful' },
  eyes: {
    reach: {
      to: [5.5, 144, 13.5],
      by: 'tips',
      fingers: [-0.35, 0.9, -0.1],
      palm: [-0.3, 0, -1],
      elbow: [0.9, -0.6, 0.1],
    },
    hand: 'fist',
  },
  show: {
    reach: { to: [9, 121, 25], fingers: [-0.25, 0.95, 0.1], palm: [0.1, 0.1, -1], elbow: [0.7, -0.9, -0.1] },
    hand: 'fan',
  },
  own: {
    reach: { to: [10, 122, 22], fingers: [-0.15, 0.9, 0.35], palm: [0.1, -0.2, 1], elbow: [0.7, -0.9, -0.1] },
    hand: 'fan',
  },
  /** Tidies her hair: the finger tips touch it beside her crown, where all hair is about as thick. */
  ear: {
    reach: {
      to: [15.8, 150.8, 0],
      by: 'tips',
      fingers: [-0.7, 0.65, -0.2],
      palm: [-0.6, -0.8, 0],
      elbow: [1, -0.3, 0.1],
      onHead: true,
    },
    hand: 'flat',
  },
  stop: { reach: { to: [13, 124, 28], fingers: [0.1, 1, 0.15], palm: [0, 0, 1], elbow: [0.6, -1, 0] }, hand: 'open' },
} satisfies Record<string, Arm>

/** Where she looks. */
export const look = {
  ahead: [0, 0, 0],
  up: [-12, 0, 0],
  down: [14, 0, 0],
  left: [0, 22, 0],
  right: [0, -22, 0],
} satisfies Record<string, [number, number, number]>
