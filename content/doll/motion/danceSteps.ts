/*
 * A table of dance steps for the legs, trunk and head, each a pair of poses written in centimetres
 * and degrees. Most beats join a hip swing with their own body and feet through `pose`, where a
 * part named later replaces the whole earlier part. No step names an arm, so arms can be joined on
 * without a clash. Some steps only make sense in sequence: `out`, `close`, `back` and `home` carry
 * her hips from 9 to 16, 6 and -3, while the left foot stays planted at 16 until `home` lifts it.
 */
import { pose } from './Pose'
import type { Pose } from './Pose'
import { stance } from './gestures'

/** One beat of a dance below the arms: the way there, half a beat early, and where she is on the beat. */
export interface Step {
  /**
   * Where a foot changes place, it is usually in the air here, or it would slide along the floor:
   * in `out` the left foot is 8 up at x 8, halfway to its landing at 16.
   */
  way: Pose
  /**
   * A full pose, not a difference from `way`: `postureOf` gives a part left out here its default.
   * So `land`, on its way at 300 degrees, ends its turn by naming no `whole`, since 360 faces the
   * same way as 0.
   */
  beat: Pose
  /** Goes on without slowing down, as a turn does. */
  flows?: boolean
}

/** The hips swing to one side, the shoulders against them. */
const swung = (by: number): Pose => ({
  hips: [2, by * 6, by * 10],
  waist: [-2, -by * 4, -by * 8],
  chest: [-4, -by * 4, -by * 6],
  head: [-2, by * 6, by * 8],
})
/**
 * Her hips go 3 to the right, over the standing leg, before the left foot is free to move.
 */
const lifted: Pose = { body: [-3, 0, 0], leftFoot: { x: 3, z: 2, up: 8, heel: 30 } }
/**
 * Lifted heels turn the feet about their balls and raise the ankles, so the hips rise too and the
 * knees need not take up all of it.
 */
const risen: Pose = { body: [0, 1.5, 0], chest: [-4, 0, 0], feet: { heel: 18 } }
/**
 * `body` must come after the spread to replace the crouch's -11 with -9. With no `whole`, this
 * landing also brings `about` round from 270 to the front.
 */
const sunk: Pose = { ...stance.crouch, body: [0, -9, -1] }
/**
 * `turn` is the absolute facing, not a step from the last one: 75, 190, 300, then the front again.
 * Gaps stay below 180, beyond which the shorter way between two quaternions runs backwards. The
 * hips move 3 to her right and the right foot 3 inwards, which keeps the standing foot near the
 * axis of the turn; farther out it would travel in a circle.
 */
const onOneLeg = (turn: number): Pose => ({
  whole: [0, turn, 0],
  body: [-3, 3, 0],
  chest: [-6, 0, 0],
  head: [-6, 18, 0],
  rightFoot: { x: -3, heel: 34 },
  leftFoot: { x: -3, z: -5, up: 17, heel: 62, yaw: 30 },
})

/** All are written for her left foot; mirrored, they are for the right one. */
export const steps = {
  // To the side and home again, in four beats.
  out: {
    way: { body: [3, 0, 0], leftFoot: { x: 8, up: 8, heel: 20 } },
    beat: pose(swung(0.6), { body: [9, -8, 0], leftFoot: { x: 16, yaw: 14 }, rightFoot: { heel: 22 } }),
  },
  close: {
    way: { body: [13, 0, 0], leftFoot: { x: 16, yaw: 14 }, rightFoot: { x: -8, up: 8, heel: 30 } },
    beat: pose(swung(1), { body: [16, -6, 0], leftFoot: { x: 16, yaw: 14 }, rightFoot: { x: -20, z: -12, heel: 50 } }),
  },
  back: {
    way: { body: [11, 0, 0], leftFoot: { x: 16, yaw: 14 }, rightFoot: { x: -8, up: 8, heel: 20 } },
    beat: pose(swung(-0.6), { body: [6, -8, 0], leftFoot: { x: 16, yaw: 14, heel: 22 } }),
  },
  home: {
    way: { body: [1, 0, 0], leftFoot: { x: 7, up: 8, heel: 30 } },
    beat: pose(swung(-1), { body: [-3, -5, 0], leftFoot: { x: -4, z: -12, heel: 50 } }),
  },
  // Towards the player and away, in two.
  forth: {
    way: { body: [0, 0, 5], leftFoot: { z: 12, up: 9, heel: 16 } },
    beat: pose(swung(0.8), { body: [2, -7, 15], leftFoot: { x: -3, z: 24 }, rightFoot: { heel: 40 } }),
  },
  retire: {
    way: { body: [-1, 0, 4], leftFoot: { z: 8, up: 9, heel: 24 } },
    beat: pose(swung(-0.8), { body: [-3, -6, -3], leftFoot: { z: -14, heel: 40 } }),
  },

  point: { way: lifted, beat: pose(swung(-1), { body: [-4, -8, 0], leftFoot: { x: 26, z: 4, heel: 48, yaw: 40 } }) },
  heel: { way: lifted, beat: pose(swung(-0.7), { body: [-3, -9, -2], leftFoot: { x: 12, z: 20, toes: 28, yaw: 24 } }) },
  cross: {
    way: lifted,
    beat: pose(swung(-0.6), { body: [-3, -7, 2], hips: [2, -20, -6], leftFoot: { x: -13, z: 14, heel: 36 } }),
  },
  kick: {
    way: { body: [-3, -7, 0], leftFoot: { z: -6, up: 5, heel: 40 } },
    beat: pose(swung(-0.6), {
      body: [-4, 0, -1],
      leftFoot: { x: 14, z: 24, up: 8, heel: 20 },
      rightFoot: { heel: 12 },
    }),
  },
  knee: {
    way: { body: [0, -8, 0] },
    beat: pose(swung(-0.8), { body: [-4, 1, 0], leftFoot: { x: -2, z: 2, up: 18, heel: 56 }, rightFoot: { heel: 16 } }),
  },
  flick: {
    way: { body: [0, -8, 0] },
    beat: pose(swung(-0.8), {
      body: [-4, 0, 2],
      leftFoot: { x: 12, z: -24, up: 27, heel: 80 },
      rightFoot: { heel: 10 },
    }),
  },
  sway: {
    way: { body: [0, 0, 0], feet: { x: 4 } },
    beat: pose(swung(1.3), { body: [8, -7, 0], leftFoot: { x: 4 }, rightFoot: { x: 4, heel: 34, yaw: 24 } }),
  },
  twist: {
    way: { body: [0, -3, 0], feet: { heel: 16 } },
    beat: {
      body: [0, -9, 0],
      hips: [6, 34, 0],
      waist: [0, -18, 0],
      chest: [-2, -20, 0],
      head: [-3, -8, 6],
      leftFoot: { yaw: 40, heel: 20 },
      rightFoot: { yaw: -26, heel: 20 },
    },
  },
  curtsy: {
    way: lifted,
    beat: {
      body: [-3, -12, -4],
      hips: [10, 0, 0],
      waist: [6, 0, 0],
      head: [6, 0, 8],
      leftFoot: { x: -10, z: -20, heel: 52 },
    },
  },

  // A jump begins from the dip or from the landing of another.
  dip: { way: risen, beat: sunk },
  hop: { way: { ...stance.leap, body: [0, 17, 0], feet: { up: 24, z: -10, heel: 56, x: -1 } }, beat: sunk },
  star: {
    way: { body: [0, 18, 0], chest: [-7, 0, 0], head: [-8, 0, 6], feet: { x: 20, up: 24, heel: 44, yaw: 30 } },
    beat: sunk,
  },
  leap: {
    way: pose(swung(0.6), {
      whole: [0, 28, 0],
      body: [0, 16, 0],
      leftFoot: { z: 22, up: 16, heel: 40 },
      rightFoot: { z: -32, up: 36, heel: 84 },
    }),
    beat: sunk,
  },
  astride: {
    way: { body: [0, 10, 0], feet: { x: 6, up: 11, heel: 36 } },
    beat: { body: [0, -11, 0], hips: [6, 0, 0], feet: { x: 13, yaw: 26 }, knees: 10 },
  },

  // A whole turn in two beats: on one leg, or in two jumps.
  turn: { way: onOneLeg(75), beat: onOneLeg(190), flows: true },
  land: {
    way: onOneLeg(300),
    beat: pose(swung(-0.8), { body: [-3, -7, 0], leftFoot: { x: 16, heel: 44 } }),
    flows: true,
  },
  whirl: { way: { ...stance.leap, whole: [0, 90, 0] }, beat: { ...sunk, whole: [0, 180, 0] } },
  about: { way: { ...stance.leap, whole: [0, 270, 0] }, beat: sunk },

  // Small and proud, for a narrow gown.
  preen: {
    way: risen,
    beat: {
      body: [5, -12, 0],
      hips: [3, -12, 10],
      waist: [-4, 8, -13],
      chest: [-8, 10, -9],
      head: [-6, 14, 8],
      leftFoot: { x: 1, yaw: 30 },
      rightFoot: { x: 8, z: 3, heel: 42, yaw: 40 },
    },
  },
  glide: { way: { ...stance.tiptoe, whole: [0, 55, 0] }, beat: { ...risen, whole: [0, 120, 0] }, flows: true },
  round: { way: { ...stance.tiptoe, whole: [0, 185, 0] }, beat: { ...risen, whole: [0, 250, 0] }, flows: true },
  face: { way: { ...stance.tiptoe, whole: [0, 315, 0] }, beat: { ...sunk, body: [0, -10, 0] }, flows: true },
} satisfies Record<string, Step>
