import type {
  CaizhuangRow,
  LajiLevelRow,
  LajiRow,
  LingganRow,
  MinigameRow,
  PaishouRow,
} from '../../src/data/tables/minigames'
import { type Style, STYLES, tag } from './styles'

/** The doll's levels in four stages; the last one never ends. */
const STAGES: MinigameRow['levelLimit'][] = [
  [0, 4],
  [5, 11],
  [12, 24],
  [25, 9999],
]

/** One row or several for each stage. The award boxes grow with the stages. */
function stages<Row extends object>(rowsOf: (stage: number) => Row | Row[]): (MinigameRow & Row)[] {
  return STAGES.flatMap((levelLimit, stage) => {
    const items: MinigameRow['items'] = [
      ['1001', 200 + 200 * stage],
      ['1000', 3 + stage],
      ['1001', 500 + 500 * stage],
    ]
    return ([rowsOf(stage)].flat() as Row[]).map((row) => ({ levelLimit, items, ...row }))
  })
}

/** Three boxes take five hearts in nearly every order. The parts that a new player owns can meet each of the budgets. */
export const caizhuang_db: CaizhuangRow[] = stages((stage) =>
  (stage === 0 ? [100] : [55, 100, 130]).map((money) => ({
    partsCount: stage < 2 ? [0, 2, 1] : [0, 1, 2],
    partsScore: [50, 54, 58],
    money,
  })),
)

/** Seconds for which she holds out her hand: the golden moment gets shorter with each stage. */
const HOLDS = [0.6, 0.3, 0.22, 0.16]
export const paishou_db: PaishouRow[] = stages((stage) => ({
  score: 15,
  animSpeed: 0.66 + 0.12 * stage,
  waitTime: HOLDS[stage]!,
  paiShouCount: 12,
}))

type Inspiration = [first: Style, second: Style | undefined, target: number]

/** The suits that a new player has to spare are bright: her first cards fall short, and swaps bring her near the target. */
const FIRST_INSPIRATIONS: Inspiration[] = [
  ['bright', undefined, 900],
  ['dreamy', 'bright', 560],
  ['elegant', 'bright', 620],
  ['lively', 'bright', 720],
]
/** Who has just come to a stage reaches three boxes with every butterfly and the best of her suits. */
const TARGETS = [600, 900, 1800]
const inspirations = (stage: number): Inspiration[] =>
  stage === 0
    ? FIRST_INSPIRATIONS
    : STYLES.map((style, index) => [style, STYLES[(index + stage) % STYLES.length], TARGETS[stage - 1]!])

export const linggan_db: LingganRow[] = stages((stage) =>
  inspirations(stage).map(([first, second, score]) => ({
    butterflyScore: 12 - stage,
    butterflyCount: 10 + stage + Math.floor(stage / 3),
    butterflyDeltaTime: 1.6 - 0.2 * stage,
    butterflyLifeTime: 6 - 0.6 * stage,
    score,
    lingGanScore: 45,
    lingGanIcon: `res/texture/inspiration/${first}.webp`,
    tag1: tag(first),
    tag1Weight: 10,
    tag2: second ? tag(second) : 0,
    tag2Weight: 10,
  })),
)

/** One mistake is forgiven on the way to three boxes. */
export const laji_level_db: LajiLevelRow[] = stages((stage) => ({
  lajiCount: 10 + stage,
  speLajiCount: 2,
  eachTime: 8 - stage,
  lajiScore: 16 - stage,
  speLajiScore: 24,
}))

/** Pictures by bin: harmful, other, recyclable, kitchen. The first two of each are harder, and worth more. */
const WASTE = [
  'nail_polish thermometer battery bulb medicine spray paint pills',
  'teddy cup tissue brush plaster toothbrush sponge balloon',
  'jar tin book bottle can newspaper carton envelope',
  'eggshell leaf cake apple fishbone banana melon carrot',
]

/** The text table of the same name tells, in this order, why each belongs where it does. */
export const laji_db: LajiRow[] = WASTE.flatMap((pictures, type) =>
  pictures.split(' ').map((picture, place) => ({ bSpe: place < 2, icon: `res/texture/laji/${picture}.png`, type })),
).map((row, index) => ({ ...row, tlite: `laji_db.${index + 1}` }))
