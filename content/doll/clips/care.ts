import { pose } from '../motion/Pose'
import type { Arm, Pose } from '../motion/Pose'
import type { Key, Move } from '../motion/Move'
import { arm, stance } from '../motion/gestures'

/** Skincare, makeup and nails. The camera is close to her face, so the head hardly moves and hands come up to it. */

const still: Pose = pose(stance.neat, { arms: arm.folded })
/** High enough for the near view. */
const praying: Arm = { ...arm.pray, reach: { ...arm.pray.reach, to: [0.25, 129, 17] } }
const winning: Arm = { ...arm.victory, reach: { ...arm.victory.reach, to: [9.5, 129, 16] } }
const from: Key = [0, still]
const back = (time: number): Key => [time, still]

/** She flinches away from a pulled hair: `side` is 1 when it was on her left. */
const flinch = (side: number): Move => ({
  energy: 2,
  keys: [
    from,
    [
      0.12,
      pose(still, { head: [-6, side * 6, side * 9], chest: [-3, 0, side * 3], body: [-side * 1.2, 0, -1] }),
      'fast',
    ],
    [0.35, pose(still, { head: [-3, side * 3, side * 6], arms: arm.fists })],
    [0.7, pose(still, { head: [2, -side * 2, side * 2], [side > 0 ? 'left' : 'right']: arm.ear })],
    back(1.3),
  ],
})

/** She turns her face a little to the brush: `side` is 1 when it is on her left, the right of the screen. */
/** Only a little, or what is being painted would run away from the brush. */
const toBrush = (side: number): Move => ({
  keys: [
    from,
    [0.5, pose(still, { head: [-3, side * 5, -side * 1] })],
    [2.2, pose(still, { head: [-4, side * 4.5, 0] })],
  ],
})

const nails = (wiggle: number): Pose =>
  pose(stance.right, {
    chest: [-3, 0, -2],
    head: [4, wiggle * 6, 5 * wiggle],
    left: shown(wiggle),
    right: shown(-wiggle),
  })
function shown(wiggle: number): Arm {
  return {
    reach: {
      to: [8, 122 + wiggle * 1.2, 21],
      fingers: [-0.25 + wiggle * 0.12, 0.95, 0.05],
      palm: [0.1, 0.1, -1],
      elbow: [0.7, -0.9, -0.1],
    },
    hand: wiggle > 0 ? 'fan' : 'open',
  }
}
const ownNails = (near: number): Pose =>
  pose(stance.left, {
    head: [13 + near * 3, -10, -4],
    right: {
      reach: {
        to: [7, 121 + near, 20 - near * 2],
        fingers: [-0.2, 0.9, 0.4],
        palm: [0.2, -0.1, 1],
        elbow: [0.7, -0.9, -0.1],
      },
      hand: 'fan',
    },
    left: {
      reach: {
        to: [3, 110, 13],
        by: 'palm',
        fingers: [-0.9, 0.3, 0.1],
        palm: [0, 0.6, -0.8],
        elbow: [0.8, -0.8, -0.1],
      },
    },
  })

export const care: Record<string, Move> = {
  'hufu-hufu_idle': {
    breaths: 2,
    life: 0.5,
    keys: [
      [0, still],
      [2.6, pose(still, { head: [-0.6, 1, 0.6] })],
      [5.6, still],
    ],
  },
  'hufu-kaishi': {
    keys: [
      from,
      [0.5, pose(still, { head: [-7, 0, 0], arms: arm.heart, chest: [-4, 0, 0] })],
      [1.2, pose(still, { head: [-3, 0, 2], arms: arm.heart })],
      back(2),
    ],
  },
  'hufu-wancheng': {
    energy: 1.4,
    keys: [
      from,
      [0.4, pose(still, { arms: arm.cheek, head: [3, 0, 0], body: [0, -2, 0] })],
      [0.9, pose(still, { arms: arm.cheek, head: [-4, 0, 5], body: [0, 1, 0] })],
      [1.4, pose(still, { arms: arm.cheek, head: [-4, 0, -5] })],
      [1.9, pose(still, { arms: arm.cheek, head: [-4, 0, 4] })],
      back(2.7),
    ],
  },
  // Three ways of liking it: a nod over praying hands, a little clapping, a wink with two fingers.
  'hufu-zantong01': {
    energy: 1.3,
    keys: [
      from,
      [0.4, pose(still, { arms: praying, head: [-3, 0, 5] })],
      [0.7, pose(still, { arms: praying, head: [7, 0, 3] })],
      [0.95, pose(still, { arms: praying, head: [-3, 0, 4] })],
      [1.2, pose(still, { arms: praying, head: [6, 0, 3] })],
      [1.5, pose(still, { arms: praying, head: [-3, 0, 5] })],
      back(2.3),
    ],
  },
  'hufu-zantong02': { energy: 2, keys: [from, ...clapping(0.4, 5, still, 0.3, 130), back(2.4)] },
  'hufu-zantong03': {
    energy: 1.5,
    keys: [
      from,
      [
        0.45,
        pose(still, {
          right: winning,
          head: [-2, 5, 8],
        }),
      ],
      [
        1.7,
        pose(still, {
          right: winning,
          head: [-3, 3, 5],
        }),
      ],
      back(2.4),
    ],
  },
  'hufu-zamao_you': flinch(-1),
  'hufu-zamao_zuo': flinch(1),
  'huazhuang-zuo': toBrush(-1),
  'huazhuang-you': toBrush(1),

  'meijia-show01': {
    loop: true,
    energy: 1.2,
    keys: [
      [0, nails(0)],
      [0.7, nails(1)],
      [1.4, nails(-1)],
      [2.1, nails(1)],
      [2.8, nails(-0.4)],
      [3.6, nails(0)],
    ],
  },
  'meijia-show02': {
    keys: [
      [0, stance.left],
      [0.7, ownNails(0)],
      [1.5, ownNails(1)],
      [2.2, pose(ownNails(0.3), { head: [-2, -4, 6] })],
      [3, pose(ownNails(0), { head: [-3, 2, -6] })],
      [3.8, stance.left],
    ],
  },
  'meijia-zhanshi': {
    keys: [
      [0, stance.left],
      [0.6, pose(stance.neat, { arms: arm.heart })],
      [1.3, nails(0)],
      [1.9, nails(1)],
      [2.5, nails(0)],
    ],
  },
  'meijia-zhanshi_idle': {
    loop: true,
    keys: [
      [0, nails(0)],
      [1.6, nails(0.5)],
      [3.2, nails(-0.5)],
      [4.8, nails(0)],
    ],
  },
}

/** Hands meet in front of her `times` times, so many centimetres above the floor. */
export function clapping(start: number, times: number, base: Pose, beat = 0.3, height = 122): Key[] {
  const hands = (apart: number): Arm => ({
    reach: {
      to: [apart - 0.2, height, 17],
      by: 'palm',
      fingers: [apart * 0.03, 0.85, 0.45],
      palm: [-1, 0, 0],
      elbow: [0.8, -0.8, 0],
    },
    hand: 'straight',
  })
  return Array.from({ length: times }, (_, i): Key[] => [
    [start + i * beat, pose(base, { arms: hands(0), head: [2, 0, i % 2 ? 5 : -3] })],
    [start + (i + 0.5) * beat, pose(base, { arms: hands(8), head: [-1, 0, i % 2 ? 3 : -1] })],
  ]).flat()
}
