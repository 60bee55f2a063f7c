import type {
  CaizhuangRow,
  DanceAnimRow,
  DanceBoxRow,
  DanceDrawColorRow,
  LajiLevelRow,
  LajiRow,
  LingganRow,
  MinigameRow,
  PaishouRow,
} from '../../src/data/tables/minigames'
import type { Keyed } from '../../src/data/tables/index'
import { dances } from '../doll/clips/dances'
import { icon } from './paths'
import { tag } from './styles'

/** Stages by the doll's level; the last one never ends. The award boxes grow with them. */
const STAGES: Pick<MinigameRow, 'levelLimit' | 'items'>[] = (
  [
    [0, 4],
    [5, 11],
    [12, 24],
    [25, 9999],
  ] as [number, number][]
).map((levelLimit, stage) => ({
  levelLimit,
  items: [
    ['1001', 200 + 100 * stage],
    ['1000', 3 + stage],
    ['1033', 1],
  ],
}))
const stages = <Row extends object>(row: (stage: number) => Row) => STAGES.map((stage, i) => ({ ...stage, ...row(i) }))

export const caizhuang_db: CaizhuangRow[] = stages((stage) => ({
  partsCount: [
    [2, 1],
    [2, 1],
    [1, 2],
    [1, 1, 1],
  ][stage]!,
  partsScore: [90, 95, 100],
  // What the parts cost that a player of this level owns.
  money: [40, 60, 80, 100][stage]!,
}))

export const paishou_db: PaishouRow[] = stages((stage) => ({
  score: 15,
  animSpeed: 0.6 + 0.1 * stage,
  waitTime: 0.5 - 0.08 * stage,
  paiShouCount: 12,
}))

export const linggan_db: LingganRow[] = stages((stage) => ({
  butterflyScore: 15,
  butterflyCount: 7 + stage,
  butterflyDeltaTime: 2 - 0.2 * stage,
  butterflyLifeTime: 6 - 0.5 * stage,
  score: 80 + 40 * stage,
  lingGanScore: 60,
  lingGanIcon: icon((['heart', 'music', 'moon', 'crown'] as const)[stage]!),
  tag1: tag((['sweet', 'lively', 'dreamy', 'elegant'] as const)[stage]!),
  tag1Weight: 1,
  tag2: 0,
  tag2Weight: 0,
}))

export const laji_level_db: LajiLevelRow[] = stages((stage) => ({
  lajiCount: 10 + stage,
  speLajiCount: 2,
  eachTime: 6 - 0.5 * stage,
  lajiScore: 14,
  speLajiScore: 22,
}))

const HARMFUL = 0
const OTHER = 1
const RECYCLE = 2
const KITCHEN = 3
/** Name of the picture, its bin, and why it goes there. The first of each bin is worth more. */
const WASTE: [picture: string, bin: number, reason: string][] = [
  ['battery', HARMFUL, 'Batteries can poison the ground.'],
  ['bulb', HARMFUL, 'There is poison in old light tubes.'],
  ['medicine', HARMFUL, 'Old medicine must not get into the water.'],
  ['nail_polish', HARMFUL, 'Nail polish can burn and is bad to breathe.'],
  ['teddy', OTHER, 'This old toy is made of too many things to be sorted.'],
  ['tissue', OTHER, 'Used tissues are dirty and cannot become paper again.'],
  ['brush', OTHER, 'An old makeup brush cannot be taken apart.'],
  ['cup', OTHER, 'Broken cups cannot be melted with other glass.'],
  ['book', RECYCLE, 'Paper can become new paper.'],
  ['bottle', RECYCLE, 'Plastic bottles can become new bottles.'],
  ['can', RECYCLE, 'Metal can be melted again and again.'],
  ['jar', RECYCLE, 'Glass can become new glass.'],
  ['cake', KITCHEN, 'Leftover food becomes good earth.'],
  ['apple', KITCHEN, 'Apple cores become good earth.'],
  ['fishbone', KITCHEN, 'Bones of a fish rot quickly.'],
  ['leaf', KITCHEN, 'Wilted leaves become good earth.'],
]
export const laji_db: LajiRow[] = WASTE.map(([picture, type, tlite], i) => ({
  bSpe: i % 4 === 0,
  icon: `res/texture/laji/${picture}.png`,
  type,
  tlite,
}))

const PEACOCK = 'kongquewu-kongquewu'
/** Twenty dances; the hint texts have the same order and go round the nine cells of the drawing grid. */
const DANCES = Object.keys(dances)
const CELLS = 9

export const dance_anim_db: Keyed<DanceAnimRow> = Object.fromEntries(
  DANCES.map((id, i) => [
    id,
    {
      iconTexture: `res/texture/dance/${i + 1}.webp`,
      bgTexture: `res/texture/dance/bg_${i % 4}.webp`,
      faceAnimId: id === PEACOCK ? 'face_dance-proud' : `face_dance-${i % 2 ? 'cheeky' : 'merry'}`,
      tlite: `dance_anim_db.${i + 1}`,
      tipPos: (i % CELLS) + 1,
      star: id === PEACOCK ? 5 : 1 + Math.floor(i / 5),
    },
  ]),
)

/** The peacock stands twice in its cell: who follows the hint draws it every second time. */
const dancesOf = (cell: number) =>
  DANCES.filter((_, i) => i % CELLS === cell).flatMap((id) => (id === PEACOCK ? [id, id] : [id]))

export const dance_box_animation: Keyed<DanceBoxRow> = Object.fromEntries(
  Array.from({ length: CELLS }, (_, cell) => [cell, { animationIds: dancesOf(cell) }]),
)

/** Colours of the magic circle and the dolls that each can call. */
const INKS: [color: string, dolls: number[]][] = [
  ['#ff4a5e', [2, 9]],
  ['#4fc878', [0, 3]],
  ['#a06cf0', [1, 7]],
  ['#4a9cf5', [5, 11]],
  ['#ff86bd', [8, 10]],
  ['#ff9a3c', [4]],
  ['#ffd23f', [6]],
]
export const dance_draw_color: Keyed<DanceDrawColorRow> = Object.fromEntries(
  INKS.map(([color, contractIndexs], i) => [i, { color, contractIndexs }]),
)
