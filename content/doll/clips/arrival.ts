import { pose } from '../motion/Pose'
import type { Key, Move } from '../motion/Move'
import { arm, look, stance } from '../motion/gestures'

/** How a new doll comes out of her box and how the old one goes back into hers. The box stands at the origin. */

/** She waits for the tap on her stone. */
const hoping = pose(stance.left, { arms: arm.folded })
const folded = pose(stance.shy, { size: 0.1, place: [0, 0.1, 0], arms: arm.heart, head: look.down })

export const arrival: Record<string, Move> = {
  /** The box bursts open 1.2 s after the tap: she rises, grows, turns once and steps onto the floor. */
  'come-come': {
    duration: 4.6,
    energy: 1.5,
    keys: [
      [0, folded],
      [1.25, folded],
      [
        1.8,
        pose(stance.tiptoe, { size: 0.5, place: [0, 0.55, 0], whole: [0, 90, 0], arms: arm.heart, feet: { heel: 52 } }),
        'fast',
      ],
      [
        2.2,
        pose(stance.tiptoe, {
          size: 0.85,
          place: [0, 0.4, 0.05],
          whole: [0, 230, 0],
          arms: arm.side,
          feet: { heel: 52 },
        }),
        'even',
      ],
      [
        2.6,
        pose(stance.tiptoe, {
          place: [0, 0.22, 0.05],
          whole: [0, 360, 0],
          arms: arm.crown,
          feet: { heel: 52 },
          head: look.up,
        }),
        'even',
      ],
      [3.2, pose(stance.neat, { body: [0, -6, 0], whole: [0, 360, 0], arms: arm.wing, head: [4, 0, 0] })],
      [3.7, pose(stance.neat, { whole: [0, 360, 0], arms: arm.skirt, head: [-2, 0, 5] })],
      [4.3, pose(hoping, { whole: [0, 360, 0] })],
    ],
  },
  'come-idle': {
    loop: true,
    breaths: 2,
    keys: [
      [0, hoping],
      [1.7, pose(hoping, { body: [3.2, -0.7, 0], head: [-1, 6, 10] })],
      [3.5, pose(hoping, { hips: [2, 14, 7], head: [-1, -4, -6] })],
      [5.2, hoping],
    ],
  },
  /** She takes her stone to her heart at 2 s, twirls in its light and greets her new friend. */
  'come-zhanshi': {
    duration: 6,
    energy: 1.4,
    keys: [
      [0, hoping],
      [0.8, pose(stance.left, { arms: arm.towards, head: [6, 0, 0] })],
      [1.6, pose(stance.tiptoe, { arms: arm.heart, head: [6, 0, 0] })],
      [2.2, pose(stance.tiptoe, { arms: arm.heart, head: look.up })],
      ...twirl(2.5, 0),
      [
        3.9,
        pose(stance.neat, {
          body: [0, -9, -1],
          whole: [0, 360, 0],
          arms: arm.skirt,
          head: [6, 0, 5],
          leftFoot: { z: 4 },
          rightFoot: { x: 2, z: -12, heel: 40 },
        }),
      ],
      [4.8, pose(stance.right, { whole: [0, 360, 0], right: arm.wave, head: [-2, 2, 8] })],
      [5.6, pose(stance.left, { whole: [0, 360, 0] })],
    ],
  },
  'come_tomberil-zhanshi_tomberil': {
    duration: 6,
    energy: 1.7,
    keys: [
      [0, hoping],
      [0.7, pose(stance.left, { left: arm.hip, right: arm.towards })],
      [1.5, pose(stance.kick, { left: arm.hip, right: arm.high, head: [-8, -8, 6] })],
      [2.2, pose(stance.crouch, { arms: arm.fists })],
      [2.5, pose(stance.leap, { arms: arm.high }), 'fast'],
      [2.8, pose(stance.crouch, { body: [0, -6, 0], arms: arm.high }), 'slow'],
      ...twirl(3.1, 0),
      [4.4, pose(stance.right, { whole: [0, 360, 0], left: arm.hip, right: arm.victory, head: [-3, 4, 9] })],
      [5, pose(stance.right, { whole: [0, 360, 0], left: arm.hip, right: arm.victory, head: [-3, 2, 7] })],
      [5.7, pose(stance.left, { whole: [0, 360, 0] })],
    ],
  },
  /** Goodbye: a wave, a hand on her heart; the box appears at 3.667 s and takes her in. */
  'shenti_jiechu-jiechu': {
    // As long as the clips of box and camera, which would else stretch it.
    duration: 6.4,
    energy: 1.4,
    keys: [
      [0, stance.left],
      [0.5, pose(stance.right, { right: arm.wave, head: [-2, 2, 8] })],
      [
        0.85,
        pose(stance.right, {
          right: { ...arm.wave, reach: { ...arm.wave.reach, to: [31, 141, 9] } },
          head: [-2, 2, 4],
        }),
      ],
      [1.2, pose(stance.right, { right: arm.wave, head: [-2, 2, 8] })],
      [1.8, pose(stance.neat, { arms: arm.heart, head: [12, 0, 4], chest: [5, 0, 0] })],
      [2.4, pose(stance.neat, { arms: arm.heart, head: [-3, 0, 6] })],
      [3, pose(stance.tiptoe, { place: [0, 0.15, 0], arms: arm.side, head: look.up, feet: { heel: 52 } })],
      [
        3.6,
        pose(stance.tiptoe, {
          place: [0, 0.7, 0],
          size: 0.6,
          whole: [0, 170, 0],
          arms: arm.heart,
          feet: { heel: 52 },
        }),
        'even',
      ],
      [
        4.1,
        pose(stance.tiptoe, {
          place: [0, 0.62, 0],
          size: 0.32,
          whole: [0, 340, 0],
          arms: arm.heart,
          feet: { heel: 52 },
        }),
        'even',
      ],
      [4.5, pose(folded, { whole: [0, 360, 0], size: 0.02 })],
    ],
  },
}

function twirl(start: number, angle: number): Key[] {
  return [0, 1, 2, 3].map((third) => [
    start + third * 0.3,
    pose(stance.tiptoe, { whole: [0, angle + third * 120, 0], arms: third < 2 ? arm.side : arm.crown }),
    'even',
  ])
}
