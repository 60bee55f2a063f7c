/*
 * Sets up, while the module loads, the table of what her face does during each named clip. Most
 * entries borrow their length and looping from a body move in the sibling tables, so their keys
 * are written as shares from 0 to 1; the rest have no body move here and count in seconds. The
 * large literal comes first, and the statements after it add the claps, the pairs and the last
 * three clips to the same object. Body moves are looked up by name during loading, so renaming one
 * without its face makes the import fail.
 */
import { MOODS } from '../../head/expressions'
import type { Weights } from '../../head/expressions'
import { durationOf } from '../motion/Move'
import type { Move } from '../motion/Move'
import type { FaceKey, FaceMove } from '../motion/faceClip'
import { arrival } from './arrival'
import { dances } from './dances'
import { games } from './games'
import { home } from './home'
import { partners } from './partners'
import { results } from './results'

/** What the face does while the body moves; clips that play together are equally long. */

const { rest, happy, laugh, surprise, sad, sleepy, asleep, wink, shy } = MOODS as Record<keyof typeof MOODS, Weights>
/**
 * Shared by many clips, and put into their keys without being copied: to vary it, spread it into a
 * new object as is done with happy below, since changing it in place would change every clip that
 * uses it.
 */
const open: Weights = { smile: 0.8, laugh: 0.6, browsUp: 0.4 }
/**
 * Her eyes are fully shut for as long as the mouth is fully round. It is held between two equal
 * keys, from 0.2 to 0.55 of the clip, because a single key would let the yawn fade as soon as it
 * was reached.
 */
const yawn: Weights = { blink: 1, mouthO: 1, browsUp: 0.6 }

/** A face that goes with a body clip: keys in shares of its length. */
const beside = (move: Move, keys: FaceKey[]): FaceMove => {
  // Asked of the helper and not read from the move's own field, because many body moves, such as
  // the yawning one, give keys but no duration. When such a body clip is retimed, its face follows
  // by itself.
  const duration = durationOf(move)
  // Turns shares into seconds: in a clip of 3.2 seconds, the share 0.45 becomes 1.44. Shares
  // should rise from 0 to 1, or the face will not fill the clip. Only length and looping come from
  // the body move; blinks are left unset, so a caller who wants its own spreads this result and
  // adds them, in seconds and not in shares.
  return { duration, loop: move.loop ?? false, keys: keys.map(([share, face]) => [share * duration, face]) }
}
/** One look from the first moment to the last, with a little life in it. */
const wearing = (face: Weights, duration: number, loop = true): FaceMove => ({
  duration,
  loop,
  keys: [
    [0, face],
    [duration / 2, { ...face, browsUp: (face.browsUp ?? 0) + 0.15, smile: (face.smile ?? 0) * 0.9 }],
    [duration, face],
  ],
})

/** Her eyes rest on one thing after another, and come back to the player with a smile. */
const wandering = (...sights: Weights[]): FaceMove => {
  // The moment at which her eyes are back on the player. Each sight takes a slot of 0.8 seconds
  // after the first 0.4, so two sights give 2.0. Inside this function the name hides the imported
  // table of body moves.
  const home = 0.4 + sights.length * 0.8
  // With two sights: the first is held from 0.4 to 1.05, the second from 1.2 to 1.85, she is back
  // at rest at 2.0, smiles from 2.4 to 3.1 and rests again at 3.6. The 0.15 seconds between slots
  // are the time her eyes have to travel. Each sight is laid over the resting face, so that
  // weights it does not name stay as they are at rest. The blink at 1.8 falls just as her eyes are
  // about to turn back.
  return {
    keys: [
      [0, rest],
      [0.25, rest],
      ...sights.flatMap((sight, i): FaceKey[] => [0.4, 1.05].map((at) => [at + i * 0.8, { ...rest, ...sight }])),
      [home, rest],
      [home + 0.4, { smile: 0.95, squint: 0.3, browsUp: 0.3 }],
      [home + 1.1, { smile: 0.85, squint: 0.25, browsUp: 0.2 }],
      [home + 1.6, rest],
    ],
    blinks: [home - 0.2],
  }
}

/**
 * One dance lends its length to all three faces, which works because every dance is built with the
 * same 3.2 seconds. The first look is then held from 0.48 to 1.44 and the second from 1.92 to
 * 2.56. Beginning and ending happy lets the face start over along with the dance.
 */
const dancing = (first: Weights, second: Weights) =>
  beside(dances['kongquewu-kongquewu']!, [
    [0, happy],
    [0.15, first],
    [0.45, first],
    [0.6, second],
    [0.8, second],
    [1, happy],
  ])

/**
 * Entries made by beside count in shares, plain ones in seconds, so keys can't be moved from one
 * kind to the other unchanged. A plain entry that loops ends on the very look it began with;
 * otherwise her face would jump at the seam. The object is still being filled further down, where
 * a name used again would silently replace the entry written here.
 */
export const faces: Record<string, FaceMove> = {
  'face_dance-merry': dancing(open, laugh),
  'face_dance-cheeky': dancing(open, wink),
  'face_dance-proud': dancing({ smile: 0.7, browsUp: 0.5, squint: 0.4 }, happy),
  'face_laoyu-idle': beside(games['laoyu-idle']!, [
    [0, happy],
    [0.4, { smile: 0.6, lookLeft: 0.4 }],
    [0.7, { smile: 0.6, lookRight: 0.3 }],
    [1, happy],
  ]),
  'face_laoyu-look': beside(games['laoyu-look']!, [
    [0, happy],
    [0.2, surprise],
    [0.55, surprise],
    [0.75, open],
    [1, happy],
  ]),
  // A pulled hair surprises her, but her brows keep still: the other stray hairs lie on them.
  'face_hufu-face_zamao': {
    keys: [
      [0, rest],
      [0.12, { wide: 0.7, mouthO: 0.6 }],
      [0.5, { wide: 0.7, mouthO: 0.6 }],
      [0.8, { smile: 0.8, squint: 0.3 }],
      [1.3, rest],
    ],
    blinks: [],
  },
  'face_hufu-face_zhayan': {
    duration: 0.35,
    keys: [
      [0, rest],
      [0.35, rest],
    ],
    blinks: [0.03],
  },
  'face_hufu-face_idle01': {
    duration: 4,
    keys: [
      [0, rest],
      [1.8, { smile: 0.55, lookLeft: 0.15 }],
      [2.4, { smile: 0.5, lookLeft: 0.15 }],
      [4, rest],
    ],
    blinks: [3.1],
  },
  'face_hufu-face_idle02': {
    duration: 3,
    keys: [
      [0, rest],
      [0.8, { smile: 0.5, lookRight: 0.35, browsUp: 0.2 }],
      [1.8, { smile: 0.5, lookRight: 0.35, browsUp: 0.2 }],
      [2.3, rest],
      [3, rest],
    ],
    blinks: [2.1],
  },
  'face_hufu-face_biyan_01': {
    duration: 2,
    keys: [
      [0, asleep],
      [1, { blink: 1, smile: 0.5 }],
      [2, asleep],
    ],
    loop: true,
    blinks: [],
  },
  'face_hufu-face_biyan_02': {
    duration: 2,
    keys: [
      [0, { joy: 1, smile: 0.7 }],
      [1, { joy: 1, smile: 0.9 }],
      [2, { joy: 1, smile: 0.7 }],
    ],
    loop: true,
    blinks: [],
  },
  'face_huazhuang-zuo': {
    duration: 3,
    loop: true,
    keys: [
      [0, { smile: 0.4, lookLeft: 0.5, sleepy: 0.2 }],
      [3, { smile: 0.4, lookLeft: 0.5, sleepy: 0.2 }],
    ],
  },
  'face_huazhuang-you': {
    duration: 3,
    loop: true,
    keys: [
      [0, { smile: 0.4, lookRight: 0.5, sleepy: 0.2 }],
      [3, { smile: 0.4, lookRight: 0.5, sleepy: 0.2 }],
    ],
  },

  'face_zjm-aside': wandering({ lookLeft: 0.8 }, { lookLeft: 0.5, lookUp: 0.6, browsUp: 0.4 }),
  'face_zjm-down': wandering({ lookRight: 0.8 }, { lookRight: 0.4, lookDown: 0.6, sleepy: 0.2 }),
  'face_zjm-face_dianji01': beside(home['zjm-dianji01']!, [
    [0, rest],
    [0.2, laugh],
    [0.4, open],
    [0.75, happy],
    [1, rest],
  ]),
  'face_zjm-face_dianji02': beside(home['zjm-dianji02']!, [
    [0, rest],
    [0.15, surprise],
    [0.3, laugh],
    [0.75, happy],
    [1, rest],
  ]),
  'face_zjm-face_dianji03': beside(home['zjm-dianji03']!, [
    [0, happy],
    [0.3, open],
    [0.55, wink],
    [0.8, wink],
    [0.9, happy],
    [1, happy],
  ]),
  'face_zjm_zjz-face_zjm_zjz': beside(home['zjm_zjz-zjm_zjz']!, [
    [0, rest],
    [0.2, { smile: 0.5, lookRight: 0.6 }],
    [0.4, { ...happy, lookRight: 0.5 }],
    [0.55, { pout: 0.8, lookRight: 0.6, browsUp: 0.4 }],
    [0.72, { ...happy, lookRight: 0.3 }],
    [0.85, laugh],
    [1, rest],
  ]),
  'face_pijuan-pijuan01': beside(home['pijuan-pijuan01']!, [
    [0, sleepy],
    [0.2, yawn],
    [0.55, yawn],
    [0.75, { sleepy: 1 }],
    [1, sleepy],
  ]),
  'face_pijuan-pijuan03': beside(home['pijuan-pijuan03']!, [
    [0, sleepy],
    [0.2, { blink: 1, frown: 0.2 }],
    [0.75, { blink: 1, frown: 0.2 }],
    [1, sleepy],
  ]),
  'face_pijuan-pijuan_idle': {
    ...beside(home['pijuan-pijuan_idle']!, [
      [0, sleepy],
      [0.42, { blink: 1, smile: 0.2 }],
      [0.5, { wide: 0.5, browsUp: 0.7 }],
      [0.65, sleepy],
      [1, sleepy],
    ]),
    blinks: [0.5, 2.5, 3.4],
  },
  'face_zjm_chenshui-xinglai': beside(home['zjm_chenshui-xinglai']!, [
    [0, asleep],
    [0.45, asleep],
    [0.62, { smile: 0.6, wide: 0.3 }],
    [0.8, laugh],
    [1, rest],
  ]),

  'face_come-face_come': beside(arrival['come-come']!, [
    [0, asleep],
    [0.45, asleep],
    [0.58, surprise],
    [0.75, open],
    [1, rest],
  ]),
  'face_come-face_idle': wearing({ smile: 0.6 }, 5.2),
  'face_come-face_zhanshi': beside(arrival['come-zhanshi']!, [
    [0, rest],
    [0.13, { smile: 0.7, lookDown: 0.4 }],
    [0.3, { blink: 1, smile: 0.7 }],
    [0.42, open],
    [0.65, { squint: 0.6, smile: 0.8 }],
    [0.8, laugh],
    [1, rest],
  ]),
  'face_come_tomberil-face_zhanshi_tomberil': beside(arrival['come_tomberil-zhanshi_tomberil']!, [
    [0, rest],
    [0.25, wink],
    [0.45, laugh],
    [0.6, open],
    [0.75, wink],
    [0.9, happy],
    [1, rest],
  ]),
  'face_jiechu-jiechu': beside(arrival['shenti_jiechu-jiechu']!, [
    [0, rest],
    [0.15, happy],
    [0.32, { sad: 0.6, smile: 0.5 }],
    [0.5, { blink: 1, smile: 0.5 }],
    [0.62, { smile: 0.9, sad: 0.3 }],
    [0.8, asleep],
    [1, asleep],
  ]),

  'face_gj_jiesuan-face_gj_jiesuan': beside(results['gj_jiesuan-gj_jiesuan']!, [
    [0, asleep],
    [0.18, asleep],
    [0.28, open],
    [0.45, happy],
    [0.62, surprise],
    [0.7, { ...happy, lookDown: 0.4 }],
    [0.85, open],
    [1, wink],
  ]),
  'face_gj_jiesuan-face_sanlianpai': {
    duration: 6,
    loop: true,
    keys: [
      [0, wink],
      [1, wink],
      [1.35, laugh],
      [2.7, laugh],
      [3.3, { smile: 0.7, sleepy: 0.2, browsUp: 0.3 }],
      [5, { smile: 0.7, sleepy: 0.2, browsUp: 0.3 }],
      [5.5, wink],
      [6, wink],
    ],
    blinks: [],
  },
  'face_pt_jiesuan-face_ptjs00': beside(results['pt_jiesuan-ptjs00']!, [
    [0, rest],
    [0.5, open],
    [1, happy],
  ]),
  'face_pt_jiesuan-face_ptjs01': {
    ...beside(results['pt_jiesuan-ptjs01']!, [
      [0, happy],
      [0.2, wink],
      [1, wink],
    ]),
    blinks: [],
  },
  'face_pt_jiesuan-face_ptjs02': {
    ...beside(results['pt_jiesuan-ptjs02']!, [
      [0, happy],
      [0.2, { smile: 0.8, browsUp: 0.4 }],
      [1, { smile: 0.8, browsUp: 0.4 }],
    ]),
    blinks: [],
  },
  'face_pt_jiesuan-face_ptjs03': {
    ...beside(results['pt_jiesuan-ptjs03']!, [
      [0, happy],
      [0.2, open],
      [1, open],
    ]),
    blinks: [],
  },
  'face_pt_jiesuan-face_really': beside(results['pt_jiesuan-really']!, [
    [0, rest],
    [0.1, surprise],
    [0.55, surprise],
    [0.72, laugh],
    [1, rest],
  ]),
  'face_shengji-face_shengji': beside(results['shengji-shengji']!, [
    [0, rest],
    [0.1, { ...happy, lookDown: 0.3 }],
    [0.18, laugh],
    [0.55, open],
    [0.7, laugh],
    [1, rest],
  ]),
  'face_jiesuan-shibai': beside(results['jiesuan-shibai']!, [
    [0, rest],
    [0.2, sad],
    [0.6, { ...sad, sleepy: 0.8 }],
    [1, { sad: 0.5, smile: 0.3 }],
  ]),

  'face_ljxyx-laji_idle': wearing({ smile: 0.5, lookUp: 0.3, lookRight: 0.3 }, 2.4),
  'face_ljxyx-face_laji_diu01': beside(games['ljxyx-laji_diu01']!, [
    [0, { pout: 0.5, browsDown: 0.4 }],
    [0.35, open],
    [1, happy],
  ]),
  'face_ljxyx-face_laji_diu02': beside(games['ljxyx-laji_diu02']!, [
    [0, { pout: 0.5, browsDown: 0.4 }],
    [0.35, open],
    [1, happy],
  ]),
  'face_ljxyx-face_laji_cuo': beside(games['ljxyx-laji_cuo']!, [
    [0, rest],
    [0.12, surprise],
    [0.4, { sad: 0.5, mouthU: 0.4 }],
    [0.75, { sad: 0.3, smile: 0.2 }],
    [1, rest],
  ]),
  'face_ljxyx-face_laji_wancheng': beside(games['ljxyx-laji_wancheng']!, [
    [0, rest],
    [0.15, laugh],
    [0.7, open],
    [1, happy],
  ]),
  'face_paishou-face_paishou_idle': {
    duration: 0.5,
    keys: [
      [0, { smile: 0.7 }],
      [0.25, { smile: 0.9, browsUp: 0.3 }],
      [0.5, { smile: 0.7 }],
    ],
  },
}

// Four ways of enjoying a clap; they are shown page by page, like the hands.
for (const [i, joy] of [laugh, open, wink, { ...surprise, smile: 0.5 }].entries()) {
  // The index counts from 0 and the names from 01, so the first look, laugh, goes to
  // face_paishou01. The look is reached at 0.2 and held until 0.32, around the time the hands
  // meet, and both ends wear the same smile as the idle face of this game, so the two can follow
  // each other without a jump.
  faces[`face_paishou-face_paishou0${i + 1}`] = {
    duration: 0.5,
    keys: [
      [0, { smile: 0.7 }],
      [0.2, joy],
      [0.32, joy],
      [0.5, { smile: 0.7 }],
    ],
  }
}

/** Faces of the two who pose together, by the number of their pose; both sides share them. */
const together: Weights[] = [
  { smile: 0.8, sleepy: 0.2 },
  wink,
  happy,
  { smile: 0.8, browsUp: 0.4 },
  open,
  wink,
  laugh,
  open,
  { joy: 1, smile: 1 },
  { squint: 0.7, smile: 0.8, browsUp: 0.2 },
]
// The place in the list is the number of the pose, from 0 to 9: moving a look gives it to another
// pose, and adding one needs two more body clips with the next number, or loading stops here.
together.forEach((face, i) => {
  // The look of the pose is reached at 0.7 and kept to the end, because the idle face below begins
  // with the same one. The length is read from the _zuo clip alone, so the other side must last
  // just as long.
  faces[`face_paidang-kaichang${i}`] = beside(partners[`paidang-kaichang${i}_zuo`]!, [
    [0, rest],
    [0.35, open],
    [0.7, face],
    [1, face],
  ])
  // Relaxes to a plain smile halfway and returns to the look of the pose, so that it joins both
  // the opening before it and its own next round.
  faces[`face_paidang-idle${i}`] = beside(partners[`paidang-idle${i}_zuo`]!, [
    [0, face],
    [0.5, { smile: 0.7 }],
    [1, face],
  ])
})
// Glances aside, then down, each with a slight smile. Resting at both ends lets it repeat, or give
// way to either of the two clips below, which also begin at rest.
faces['face_guke-idle'] = beside(partners['guke-idle']!, [
  [0, rest],
  [0.4, { smile: 0.5, lookLeft: 0.4 }],
  [0.7, { smile: 0.6, lookDown: 0.4 }],
  [1, rest],
])
// Builds up from an open smile at a quarter to a full laugh at 0.7, then settles at rest, where
// the idle face can take over.
faces['face_guke-show'] = beside(partners['guke-show']!, [
  [0, rest],
  [0.25, open],
  [0.7, laugh],
  [1, rest],
])
// Unlike the two before it, this one doesn't come back to rest: it ends happy, so whatever is
// played next has to start from there.
faces['face_guke-kaishi'] = beside(partners['guke-kaishi']!, [
  [0, rest],
  [0.3, laugh],
  [0.8, shy],
  [1, happy],
])
