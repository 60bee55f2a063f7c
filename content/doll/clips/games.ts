/*
 * Holds the body moves of the little games, made of poses that are layered on a common stance and
 * set at times in seconds. Small functions of one number give the positions between two extremes,
 * so that neighbouring keys differ only in how far she leans, sways or lifts. Claps are written
 * for the right hand and mirrored for the left. The face clips look up several of these moves by
 * name and take their length from them, so a change of name or timing here reaches the faces too.
 */
import { mirrored, pose } from '../motion/Pose'
import type { Arm, Pose } from '../motion/Pose'
import type { Key, Move } from '../motion/Move'
import { arm, look, stance } from '../motion/gestures'
import { clapping } from './care'

/** The little games: clapping hands, sorting waste, waving the wand, packing presents, fishing. */

const palms: Arm = {
  reach: { to: [14, 124, 17], fingers: [0.05, 1, 0.1], palm: [0, 0, 1], elbow: [0.7, -0.9, -0.1] },
  hand: 'open',
}
/**
 * The common ground of the clapping game: each clap begins here and is back at 1.4, and the idle
 * move does the same, so they can follow one another in any order without a jump.
 */
const ready = pose(stance.neat, { arms: palms, body: [0, -1, 0] })

/** The right hand goes out to the player, and back; her body gives its weight to it in a way of its own. */
function clap(body: Pose, to: [number, number, number], fingers: [number, number, number] = [0.2, 1, 0.15]): Move {
  // One object serves both keys of the meeting, so the hand stands still from 0.66 to 1.18. It is
  // laid on after the body's own pose, because that pose may bring arms with it, as the one on
  // tiptoe can. The palm faces forward in every clap; only the place and the direction of the
  // fingers differ.
  const forward: Arm = { reach: { to, fingers, palm: [0, 0, 1], elbow: [0.6, -1, -0.2] }, hand: 'fan' }
  // Before going out, the hand draws back: in the clap to the side its depth goes from 17 to 9 and
  // then to 22. Duration divided by speed gives 0.5, the length of the clapping faces, so these
  // numbers should be changed together.
  return {
    // Played slowly by the game: made at a third of its speed.
    duration: 1.5,
    speed: 3,
    life: 0.2,
    energy: 2.6,
    keys: [
      [0, ready],
      [
        0.25,
        pose(ready, {
          chest: [-3, -6, 0],
          right: {
            reach: { to: [16, 126, 9], fingers: [0.1, 1, 0], palm: [0, 0, 1], elbow: [0.8, -0.8, -0.3] },
            hand: 'open',
          },
        }),
      ],
      [0.66, pose(ready, body, { right: forward })],
      // A late finger still finds it where it was met.
      [1.18, pose(ready, body, { right: forward })],
      [1.4, ready],
    ],
  }
}
/**
 * Keeps the times, easings and all other settings, and swaps only the sides of each pose. The keys
 * go into a new list, since the same clap is also used unmirrored: claps.low serves as 06 while
 * its mirror image serves as 02.
 */
const otherHand = (move: Move): Move => ({
  ...move,
  keys: move.keys.map(([time, p, easing]): Key => [time, mirrored(p), easing]),
})

/** Each clap has a place of its own on the screen, well away from the others and from her face. */
const claps = {
  side: clap({ body: [-5, -2, 0], head: [0, -8, -6], left: arm.hip }, [33, 131, 22]),
  high: clap(pose(stance.tiptoe, { body: [-3, 3, 0], head: [-9, -10, -7] }), [28, 165, 13]),
  low: clap({ body: [-5, -7, 0], head: [6, -10, 4], left: arm.wing }, [31, 110, 19], [1, 0.1, 0.2]),
  middle: clap({ body: [0, -3, 2], head: [3, 0, 6], left: arm.hip }, [4.5, 108, 27], [-0.6, 0.8, 0.15]),
  down: clap(
    { body: [-2, -25, -4], hips: [8, 0, 0], head: [-2, -6, -5], feet: { x: 1, yaw: 8 }, left: arm.wing },
    [18, 108, 24],
    [0.8, -0.4, 0.2],
  ),
}

/** A piece of waste stands over her raised right hand. */
const holding = (sway: number): Pose =>
  pose(stance.left, {
    head: [-6, -12, 3 + sway * 3],
    right: {
      reach: {
        to: [36 + sway, 122 + sway, 13],
        fingers: [0.9, 0.2, 0.4],
        palm: [-0.1, 1, 0.2],
        elbow: [0.5, -1, -0.1],
      },
      hand: 'open',
    },
    left: arm.hip,
  })
/** 39 frames; the piece leaves her hand at the fifteenth. */
const throwing = (swing: Pose, release: Pose): Move => ({
  duration: 1.3,
  energy: 3,
  life: 0.3,
  keys: [
    [0, holding(0)],
    [0.27, swing],
    [0.46, release, 'fast'],
    [0.7, release],
    [1.15, stance.left],
  ],
})

/**
 * Only the height depends on the lift: 122 at 0, 130 at 0.5 and 138 at 1. The wand thus rises
 * steadily while she turns through 95 to 180 degrees, and the hand keeps its distance from her
 * body.
 */
const wand = (lift: number): Arm => ({
  reach: { to: [17, 122 + lift * 16, 22], fingers: [-0.5, 0.3, 0.8], palm: [-0.8, 0, -0.5], elbow: [0.6, -1, -0.1] },
  hand: 'hold',
})

/**
 * From 0, nearly upright, to 1, bent deep over the box: the body sinks from -2 to -11, the hips
 * bend from 4 to 18 and the waist from 4 to 14. The arms are left to the caller, who adds them on
 * top.
 */
const overBox = (low: number): Pose =>
  pose(stance.neat, {
    body: [0, -2 - low * 9, -2],
    hips: [4 + low * 14, 0, 0],
    waist: [4 + low * 10, 0, 0],
    chest: [3, 0, 0],
    head: [8 + low * 6, 0, 3],
  })
/**
 * Given to both arms at once. Pressing from 0 to 1 brings the hands from 15, 108, 26 to 12, 104,
 * 28: closer together, lower and further forward. It has a number apart from the body's so that
 * the hands can stay on the lid while she moves: in closing, she already rises to 0.8 while they
 * still press at 1.
 */
const lid = (low: number): Arm => ({
  reach: {
    to: [15 - low * 3, 108 - low * 4, 26 + low * 2],
    fingers: [-0.2, -0.2, 1],
    palm: [-0.3, -1, 0],
    elbow: [0.9, -0.5, -0.2],
  },
  hand: 'flat',
})

/**
 * Leaning from 0 to 1 bends the hips from 8 to 18 and the waist from 6 to 14, while the body sinks
 * from -2 to -7. Her head stays bowed at 17 unless a key turns it to look about. The hands on the
 * net have fixed targets that don't depend on the lean, so they hold the same place however far
 * she bends.
 */
const pond = (lean: number): Pose =>
  pose(stance.neat, {
    body: [0, -2 - lean * 5, -2 - lean * 2],
    hips: [8 + lean * 10, 0, 0],
    waist: [6 + lean * 8, 0, 0],
    chest: [2, 0, 0],
    head: [17, 0, 4],
  })
/** Both hands round the handle of a net. */
const net: Pose = {
  right: {
    reach: { to: [4, 106, 21], fingers: [-0.7, -0.2, 0.6], palm: [0.1, 0.1, -1], elbow: [0.9, -0.5, -0.2] },
    hand: 'hold',
  },
  left: {
    reach: { to: [9, 100, 16], fingers: [-0.6, -0.5, 0.6], palm: [0.1, 0.1, -1], elbow: [0.9, -0.5, -0.2] },
    hand: 'hold',
  },
}

/**
 * Nine claps come from five: side, low, high and down appear once as written and once mirrored,
 * while the middle one, close to the centre line, appears only as 07. The waste idle lasts 2.4
 * seconds, as its face does, and ends in the pose it starts with so that it can loop. Not every
 * move returns to its start: the one with the wand ends with her back turned at 180 degrees, so
 * what follows must begin from there.
 */
export const games: Record<string, Move> = {
  'paishou-paishou_idle': {
    duration: 1.5,
    speed: 3,
    life: 0,
    keys: [
      [0, ready],
      [0.7, pose(ready, { body: [0, -3, 0], head: [2, 0, 3] })],
      [1.4, ready],
    ],
  },
  'paishou-paishou01': claps.side,
  'paishou-paishou02': otherHand(claps.low),
  'paishou-paishou03': otherHand(claps.high),
  'paishou-paishou04': otherHand(claps.down),
  'paishou-paishou05': claps.high,
  'paishou-paishou06': claps.low,
  'paishou-paishou07': claps.middle,
  'paishou-paishou08': otherHand(claps.side),
  'paishou-paishou09': claps.down,

  'ljxyx-laji_idle': {
    loop: true,
    keys: [
      [0, holding(0)],
      [1.2, holding(1)],
      [2.4, holding(0)],
    ],
  },
  'ljxyx-laji_diu01': throwing(
    pose(stance.right, {
      chest: [-2, -22, 0],
      head: [0, -10, 0],
      left: arm.side,
      right: { upper: [-16, 40, 70], fore: [76, 0, 0], hand: 'hold' },
    }),
    pose(stance.left, {
      chest: [3, 24, 0],
      head: [2, 6, -4],
      left: arm.back,
      right: { upper: [66, 20, 26], fore: [32, 0, 0], hand: 'open' },
    }),
  ),
  'ljxyx-laji_diu02': throwing(
    pose(stance.crouch, {
      body: [0, -8, 0],
      arms: arm.back,
      right: { upper: [-20, 0, 22], fore: [30, 0, 0], hand: 'hold' },
      head: [-4, 0, 0],
    }),
    pose(stance.tiptoe, { left: arm.wing, right: arm.high, head: [-13, -8, 0] }),
  ),
  'ljxyx-laji_cuo': {
    energy: 1.7,
    keys: [
      [0, stance.left],
      [0.25, pose(stance.neat, { arms: arm.mouth, head: [-3, 0, 0] })],
      [0.6, pose(stance.shy, { right: arm.finger, left: arm.hip, head: [2, 12, 0] })],
      [0.8, pose(stance.shy, { right: arm.finger, left: arm.hip, head: [3, -12, 0] })],
      [1, pose(stance.shy, { right: arm.finger, left: arm.hip, head: [2, 8, 4] })],
      [1.4, stance.left],
    ],
  },
  'ljxyx-laji_wancheng': {
    energy: 1.7,
    keys: [
      [0, stance.left],
      ...clapping(0.35, 3, stance.neat, 0.28),
      [1.35, pose(stance.crouch, { arms: arm.fists })],
      [1.6, pose(stance.leap, { arms: arm.high }), 'fast'],
      [1.85, pose(stance.crouch, { body: [0, -6, 0], arms: arm.high }), 'slow'],
      [2.3, pose(stance.left, { arms: arm.hip, head: [-3, 0, 7] })],
      [2.9, stance.left],
    ],
  },

  /** Turns her back to the player and raises the wand; the camera goes round with her. */
  'lgxyx-zhuanshen': {
    duration: 2.833,
    keys: [
      [0, stance.left],
      [0.6, pose(stance.neat, { right: wand(0), head: [8, -10, 0] })],
      [1.5, pose(stance.tiptoe, { whole: [0, 95, 0], right: wand(0.5), left: arm.side, head: [-2, 20, 0] })],
      [2.3, pose(stance.neat, { whole: [0, 180, 0], right: wand(1), left: arm.wing, head: look.up })],
    ],
  },

  'lihe-idle': {
    loop: true,
    keys: [
      [0, pose(overBox(0), { arms: lid(0) })],
      [1.8, pose(overBox(0.15), { arms: lid(0), head: [4, 8, 6] })],
      [3.6, pose(overBox(0), { arms: lid(0) })],
    ],
  },
  'lihe-close': {
    duration: 2.1,
    energy: 1.6,
    keys: [
      [0, pose(overBox(0), { arms: lid(0) })],
      [0.4, pose(overBox(0), { arms: arm.towards, head: [6, 0, 0] })],
      [0.85, pose(overBox(1), { arms: lid(1) })],
      [1.15, pose(overBox(0.8), { arms: lid(1) })],
      [1.6, pose(stance.neat, { arms: arm.heart, head: [-3, 0, 7] })],
    ],
  },

  'laoyu-idle': {
    breaths: 2,
    keys: [
      [0, pose(pond(0), net)],
      [1.8, pose(pond(0.25), net, { head: [18, 12, 2] })],
      [3.4, pose(pond(0.1), net, { head: [18, -12, 5] })],
      [4.8, pose(pond(0), net)],
    ],
  },
  'laoyu-look': {
    energy: 1.5,
    keys: [
      [0, pose(pond(0), net)],
      [0.35, pose(pond(1), net, { head: [20, 8, 0] })],
      [0.9, pose(pond(1), net, { head: [18, -10, 4] })],
      [1.5, pose(pond(0), net)],
    ],
  },
}
