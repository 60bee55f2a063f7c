/*
 * Builds a table of body movements by clip id, each a list of keys made of a time in seconds, a
 * pose and sometimes an easing. The helpers hop, hold and spin return short runs of keys that are
 * spread between the hand-written ones, and they take start times counted from the beginning of
 * the clip, so the author of a clip keeps the times rising. The photo poses are shared by several
 * clips. The table is filled while the module loads, so the constants it uses have to stand above
 * it.
 */
import { pose } from '../motion/Pose'
import type { Pose } from '../motion/Pose'
import type { Key, Move } from '../motion/Move'
import { arm, look, stance } from '../motion/gestures'
import { clapping } from './care'

/** Winning, losing, showing off and posing for photographs. */

const hop = (start: number, height: number, hands: Pose): Key[] => [
  [start, pose(stance.crouch, hands, { body: [0, -9, 0] })],
  [
    start + 0.2,
    pose(stance.leap, hands, { body: [0, height, 0], feet: { up: height, heel: 48, z: -6, x: -1 } }),
    'fast',
  ],
  [start + 0.42, pose(stance.crouch, hands, { body: [0, -7, 0] }), 'slow'],
]

/** The photo poses. Each reads at a glance, as a silhouette. */
const photo = {
  starlet: pose(stance.kick, { left: arm.hip, right: arm.victory, head: [-3, 4, 9] }),
  heart: pose(stance.left, {
    arms: {
      reach: { to: [0.8, 126, 20], by: 'tips', fingers: [-0.75, 0.55, 0.1], palm: [0, 0, -1], elbow: [1, -0.5, 0] },
      hand: 'soft',
    },
    head: [0, 0, 9],
    chest: [-3, 0, -4],
  }),
  princess: pose(stance.neat, {
    body: [0, -8, -1],
    chest: [3, 0, 0],
    head: [3, 0, 7],
    arms: arm.skirt,
    leftFoot: { z: 3 },
    rightFoot: { x: 3, z: -12, heel: 40 },
  }),
  diva: pose(stance.right, {
    hips: [0, -12, -8],
    chest: [-4, 14, 8],
    right: arm.hip,
    // Beside her head: an arm above it goes through the locks on her shoulder.
    left: {
      reach: { to: [28, 145, 6], fingers: [0.3, 1, 0], palm: [-0.2, 0.1, 1], elbow: [0.8, -0.8, -0.2] },
      hand: 'dainty',
    },
    head: [-6, 6, -8],
  }),
  sweet: pose(stance.shy, { arms: arm.cheek, head: [0, 0, 10], chest: [-2, 0, -3], hips: [0, 0, 5] }),
  wink: pose(stance.left, { right: arm.mouth, left: arm.behind, head: [-2, -6, 10], chest: [4, -6, -4] }),
}

/**
 * Opening key of the clips that start from her ordinary stance; many of them also end on
 * stance.left, which lets her come back to where she began. The same array is put into every clip
 * that names it, so it must not be changed in place: a new time or pose here would move the start
 * of them all.
 */
const leaving: Key = [0, stance.left]
/** Holds a pose with a little life in it. */
const hold = (p: Pose, start: number, end: number): Key[] => {
  // A pose may leave out its head, which then counts as upright and straight. The small change is
  // added to the pose's own angles, so the second key carries full angles and not a difference:
  // photo.starlet with [-3, 4, 9] ends at [-4, 6, 6], and a pose without a head at [-1, 2, -3].
  const [bow, turn, lean] = p.head ?? [0, 0, 0]
  // Both times are moments of the clip, not a length: hold(photo.starlet, 1.6, 2.9) gives keys at
  // 1.6 s and 2.9 s. The start has to lie after the key before it; in 'jiesuan-shengli' the second
  // hop ends at 0.8 + 0.42 = 1.22 s, which leaves 0.38 s to reach the pose. The run ends on the
  // changed head and does not return to p, so a looping clip needs a later key that brings back
  // its first pose.
  return [
    [start, p],
    [end, pose(p, { head: [bow - 1, turn + 2, lean - 3] })],
  ]
}

/**
 * These ids are what makeClip looks up, and a table spread later into bodyMoves replaces an entry
 * with the same id. Looping clips begin and end on the same pose, so the seam doesn't show.
 * Moments told in a clip's comment must stay inside its keys: with 210 parts in 7 s, 62, 100 and
 * 180 fall at 2.07, 3.33 and 6 s, within the spins from 1.8, 3.05 and 5.65 s. With 180 parts in 6
 * s, 55 and 115 fall at 1.83 and 3.83 s, within the holds of heart and diva.
 */
export const results: Record<string, Move> = {
  'jiesuan-shengli': {
    energy: 1.9,
    keys: [
      leaving,
      ...hop(0.25, 13, { arms: arm.high }),
      ...hop(0.8, 16, { arms: arm.high }),
      ...hold(photo.starlet, 1.6, 2.9),
    ],
  },
  'jiesuan-shibai': {
    keys: [
      leaving,
      [0.6, pose(stance.shy, { head: [14, 0, 5], chest: [8, 0, 0], body: [0, -3, 0] })],
      [1.1, pose(stance.shy, { head: [17, 10, 3], chest: [9, 0, 0], body: [0, -3, 0] })],
      [1.6, pose(stance.shy, { head: [17, -10, 3], chest: [9, 0, 0], body: [0, -3, 0] })],
      [2.4, pose(stance.shy, { head: [10, 0, 7], chest: [6, 0, 0], right: arm.eyes })],
      [3.2, pose(stance.shy, { head: [6, 0, 6], chest: [5, 0, 0], arms: arm.folded })],
    ],
  },

  'pt_jiesuan-ptjs00': {
    energy: 1.7,
    duration: 2.4,
    keys: [
      [0, pose(stance.neat, { whole: [0, -150, 0], arms: arm.skirt })],
      [0.5, pose(stance.tiptoe, { whole: [0, -20, 0], arms: arm.side }), 'even'],
      [0.95, pose(stance.tiptoe, { whole: [0, 130, 0], arms: arm.crown }), 'even'],
      [1.4, pose(stance.tiptoe, { whole: [0, 280, 0], arms: arm.side }), 'even'],
      [1.8, pose(stance.neat, { whole: [0, 360, 0], arms: arm.heart, head: [-3, 0, 4] })],
    ],
  },
  'pt_jiesuan-ptjs01': {
    energy: 1.8,
    keys: [[0, pose(stance.neat, { arms: arm.heart })], ...hold(photo.starlet, 0.45, 2.6)],
  },
  'pt_jiesuan-ptjs02': {
    energy: 1.8,
    keys: [[0, pose(stance.neat, { arms: arm.heart })], ...hold(photo.diva, 0.45, 2.6)],
  },
  'pt_jiesuan-ptjs03': {
    energy: 1.8,
    keys: [[0, pose(stance.neat, { arms: arm.heart })], ...hold(photo.sweet, 0.45, 2.6)],
  },
  'pt_jiesuan-really': {
    energy: 2,
    keys: [
      leaving,
      [0.2, pose(stance.neat, { body: [0, -2, -2], chest: [-6, 0, 0], head: [-6, 0, 0], arms: arm.stop })],
      [0.55, pose(stance.neat, { chest: [-4, 0, 0], head: [2, 0, 4], arms: arm.mouth })],
      [1.5, pose(stance.neat, { chest: [3, 0, 0], head: [4, 0, -5], arms: arm.mouth })],
      [2, pose(stance.neat, { arms: arm.heart, head: [-4, 0, 6] })],
      [2.7, stance.left],
    ],
  },

  /** She grows out of her box and twirls three times, whenever a part of the outfit changes: at 62, 100 and 180 of 210. */
  'gj_jiesuan-gj_jiesuan': {
    duration: 7,
    energy: 1.5,
    keys: [
      [0, pose(stance.neat, { size: 0.15, place: [0, 0.12, 0], arms: arm.heart, head: look.down })],
      [0.9, pose(stance.neat, { size: 0.2, place: [0, 0.15, 0], arms: arm.heart, head: look.down })],
      [
        1.5,
        pose(stance.tiptoe, { size: 0.75, place: [0, 0.34, 0.1], arms: arm.crown, feet: { heel: 50 }, head: look.up }),
      ],
      ...spin(1.8, 0, [0, 0.3, 0.1]),
      ...spin(3.05, 360, [0, 0.14, 0.1]),
      [4.2, pose(stance.neat, { whole: [0, 720, 0], body: [0, -5, 0], arms: arm.skirt })],
      [4.9, pose(stance.left, { whole: [0, 720, 0], arms: arm.heart, head: [8, 0, 5] })],
      ...spin(5.65, 720, [0, 0, 0]),
      [6.6, pose(photo.starlet, { whole: [0, 1080, 0] })],
    ],
  },
  /** Held when the camera clicks: at the start, at 55/180 and at 115/180. */
  'gj_jiesuan-sanlianpai': {
    loop: true,
    energy: 2,
    keys: [
      ...hold(photo.starlet, 0, 0.9),
      ...hold(photo.heart, 1.35, 2.6),
      ...hold(photo.diva, 3.2, 4.9),
      [5.45, photo.starlet],
      [6, photo.starlet],
    ],
  },
  'shengji-shengji': {
    energy: 1.8,
    keys: [
      leaving,
      [0.35, pose(stance.crouch, { arms: arm.fists, head: [6, 0, 0] })],
      [
        0.6,
        pose(stance.leap, { body: [0, 12, 0], feet: { up: 12, heel: 50, z: -6 }, right: arm.high, left: arm.wing }),
        'fast',
      ],
      [0.85, pose(stance.crouch, { body: [0, -6, 0], right: arm.high, left: arm.hip }), 'slow'],
      [1.25, pose(stance.kick, { right: arm.high, left: arm.hip, head: [-9, -6, 6] })],
      [2.1, pose(stance.kick, { right: arm.high, left: arm.hip, head: [-4, 2, 9] })],
      ...clapping(2.6, 3, stance.neat, 0.26),
      [3.9, stance.left],
    ],
  },

  // The fashion show: three loops that pose at once, and how she takes the votes.
  'zbs-xuanze01': {
    loop: true,
    keys: [
      [0, photo.diva],
      [1.6, pose(photo.diva, { head: [-2, -6, -2], hips: [0, -8, -4] })],
      [3.2, photo.diva],
    ],
  },
  'zbs-xuanze02': {
    loop: true,
    keys: [
      [0, photo.starlet],
      [1.6, pose(photo.starlet, { head: [-5, -4, 3], body: [2, -1, 0] })],
      [3.2, photo.starlet],
    ],
  },
  'zbs-xuanze03': {
    loop: true,
    keys: [
      [0, photo.sweet],
      [1.6, pose(photo.sweet, { head: [2, 4, -8], hips: [0, 0, -4] })],
      [3.2, photo.sweet],
    ],
  },
  'zbs-xihuan': {
    energy: 1.8,
    keys: [
      leaving,
      ...hop(0.2, 9, { arms: arm.fists }),
      ...hold(pose(stance.kick, { arms: arm.cheek, head: [-3, 0, 5] }), 1, 1.7),
      [2.4, stance.left],
    ],
  },
  'zbs-buxihuan': {
    energy: 1.6,
    keys: [
      leaving,
      [0.3, pose(stance.neat, { arms: arm.hip, head: [4, 12, 0] })],
      [0.55, pose(stance.neat, { arms: arm.hip, head: [5, -12, 0] })],
      [0.8, pose(stance.neat, { arms: arm.hip, head: [4, 10, 2] })],
      [1.2, stance.left],
    ],
  },

  // Showing a newly worn part, then home again.
  'huanzhuang-yifu': {
    energy: 1.6,
    keys: [
      leaving,
      [0.35, pose(stance.neat, { arms: arm.skirt, whole: [0, -16, 0], body: [0, -3, 0] })],
      ...spin(0.55, 0, [0, 0, 0]),
      [1.7, pose(stance.neat, { arms: arm.skirt, whole: [0, 360, 0], head: [0, 0, 6] })],
      [2.4, pose(stance.left, { whole: [0, 360, 0] })],
    ],
  },
  'huanzhuang-xiezi': {
    keys: [
      leaving,
      [
        0.5,
        pose(stance.left, {
          head: [20, -8, 0],
          chest: [7, 0, 0],
          rightFoot: { x: 4, z: 12, up: 6, yaw: 24, toes: 12 },
        }),
      ],
      [
        1.1,
        pose(stance.left, {
          head: [18, -8, 4],
          chest: [6, 0, 0],
          rightFoot: { x: 5, z: 13, up: 5, yaw: 40, toes: 16 },
        }),
      ],
      [1.8, stance.left],
    ],
  },
  'huanzhuang-toufa': {
    keys: [
      leaving,
      [0.45, pose(stance.right, { left: arm.ear, head: [2, -10, -7] })],
      [1.1, pose(stance.right, { left: { upper: [20, 30, 92], fore: [60, 0, 0], hand: 'open' }, head: [-5, 14, 6] })],
      [1.9, stance.left],
    ],
  },
  'huanzhuang-toushi': {
    keys: [
      leaving,
      [
        0.5,
        pose(stance.left, {
          arms: {
            reach: {
              to: [10, 158, 3],
              by: 'tips',
              fingers: [-0.6, 0.7, 0],
              palm: [-0.8, -0.6, 0],
              elbow: [1, -0.3, 0.2],
            },
            hand: 'soft',
          },
          head: [-2, 0, 6],
        }),
      ],
      [1.3, pose(stance.left, { arms: arm.cheek, head: [-2, 0, -6] })],
      [2, stance.left],
    ],
  },
  'huanzhuang-shoushi': {
    keys: [
      leaving,
      [0.5, pose(stance.left, { right: arm.show, head: [8, -10, 3] })],
      [1.2, pose(stance.left, { right: arm.show, head: [-2, 0, 7] })],
      [1.9, stance.left],
    ],
  },
  'huanzhuang-jingshi': {
    keys: [
      leaving,
      [0.5, pose(stance.left, { right: arm.heart, head: [10, 0, 3] })],
      [1.2, pose(stance.left, { right: arm.heart, head: [-4, 4, 7] })],
      [1.9, stance.left],
    ],
  },
  'huanzhuang-beibu': {
    energy: 1.5,
    keys: [
      leaving,
      [0.6, pose(stance.left, { whole: [0, -135, 0], head: [-2, 40, 0], arms: arm.hip })],
      [1.3, pose(stance.left, { whole: [0, -135, 0], head: [-2, 44, 5], arms: arm.hip })],
      [2, stance.left],
    ],
  },
}

/** A whole turn on tiptoe within 0.9 s, from an angle on. */
function spin(start: number, angle: number, place: [number, number, number]): Key[] {
  // Turns a share of the twirl, 0 to 1, into one key. Time and angle grow by the same share, so
  // she turns at a steady 400 degrees per second: from 1.8 s and angle 0, a share of 0.33 lands at
  // about 2.1 s and 118.8 degrees. A place above the ground lifts her heels to 52 instead of 32.
  // The table above calls spin while the module loads, which works because a function declaration
  // is hoisted; a const in this spot would throw.
  const at = (share: number, hands: Pose): Key => [
    start + share * 0.9,
    pose(stance.tiptoe, hands, {
      whole: [0, angle + share * 360, 0],
      place,
      feet: { heel: place[1] ? 52 : 32, x: -2 },
    }),
    'even',
  ]
  // A start and an end alone would face the same way and not tell how she gets round. The keys
  // between them split the circle into steps of 118.8, 122.4 and 118.8 degrees, each under half a
  // turn, so the shortest way to the next key is also the way of the spin. Her arms rise between
  // the second and third key. The end angle is angle + 360, and later poses carry it on, as with
  // 720 after two twirls; the next key must come more than 0.9 s after the start.
  return [
    at(0, { arms: arm.side }),
    at(0.33, { arms: arm.side }),
    at(0.67, { arms: arm.crown }),
    at(1, { arms: arm.crown }),
  ]
}
