import type {
  CpAnimationRow,
  CpItemRow,
  CpNpcFixedRow,
  CpNpcRow,
  CpTestNpcRow,
  CpTestRow,
  RoleTestAnswerRow,
  RoleTestColorRow,
  RoleTestRow,
  SceneClips,
} from '../../src/data/tables/partnerTest'
import type { Keyed } from '../../src/data/tables/index'
import { head, icon } from './paths'

/** Guests: number of the figure's models, number of the name, and the doll whom each belongs with. */
const GUESTS: [figure: string, name: number, contract: number][] = [
  ['01', 8, 0],
  ['02', 10, 1],
  ['03', 11, 2],
  ['05', 12, 3],
  ['06', 13, 4],
  ['08', 14, 5],
  ['09', 15, 6],
  ['10', 16, 7],
]
const COUPLES = [
  [0, 1],
  [2, 3],
  [4, 5],
  [6, 7],
] as const

/** Ten scenes: how each of the two comes in, and how they stand afterwards. */
const scenes = (side: 'zuo' | 'you'): SceneClips => [
  Array.from({ length: 10 }, (_, i) => `paidang-kaichang${i}_${side}`),
  Array.from({ length: 10 }, (_, i) => `paidang-idle${i}_${side}`),
]
const faces: SceneClips = [
  Array.from({ length: 10 }, (_, i) => `face_paidang-kaichang${i}`),
  Array.from({ length: 10 }, (_, i) => `face_paidang-idle${i}`),
]

export const cp_npc: Keyed<CpNpcRow> = Object.fromEntries(
  GUESTS.map(([figure, name, matchContractIndex], i) => [
    i,
    {
      bookIcon: head(name),
      tlite: `role_db.${name}`,
      matchContractIndex,
      bodyModelId: `body_npc${figure}`,
      faceModelId: `face_npc${figure}`,
      hairModelId: `toufa_npc${figure}`,
      effectId: '175',
      npcBodyAnimationIds: scenes('you'),
      npcFaceAnimationIds: faces,
      roleBodyAnimationIds: scenes('zuo'),
      roleFaceAnimationIds: faces,
      manicureBodyAnimIds: ['guke-idle', 'guke-show', 'guke-kaishi'],
      manicureFaceAnimIds: ['face_guke-idle', 'face_guke-show', 'face_guke-kaishi'],
    },
  ]),
)

export const cp_npc_fixed: Keyed<CpNpcFixedRow> = Object.fromEntries(
  COUPLES.map(([one, other], i) => {
    const [nan, nanName] = GUESTS[one]!
    const [nv, nvName] = GUESTS[other]!
    return [
      i,
      {
        bookIcon: `res/texture/couple/${i}.webp`,
        tlite1: `role_db.${nanName}`,
        tlite2: `role_db.${nvName}`,
        nanBodyModelId: `body_npc${nan}`,
        nanFaceModelId: `face_npc${nan}`,
        nanHairModelId: `toufa_npc${nan}`,
        nvBodyModelId: `body_npc${nv}`,
        nvFaceModelId: `face_npc${nv}`,
        nvHairModelId: `toufa_npc${nv}`,
        effectId: '175',
        nanBodyAnimationIds: scenes('zuo'),
        nanFaceAnimationIds: faces,
        nvBodyAnimationIds: scenes('you'),
        nvFaceAnimationIds: faces,
      },
    ]
  }),
)

/** Three groups of three things, one of each to be chosen, with the guest whom each belongs to. */
export const KEEPSAKES = [
  ['crown', 0],
  ['wreath', 3],
  ['hat', 7],
  ['harp', 1],
  ['book', 2],
  ['fan', 5],
  ['globe', 4],
  ['violin', 6],
  ['letter', 1],
] as const
export type Keepsake = (typeof KEEPSAKES)[number][0]
export const cp_items: Keyed<CpItemRow> = Object.fromEntries(
  KEEPSAKES.map(([name], i) => [i, { iconUrl: `res/ui/pnl_cp/${name}.png` }]),
)
export const cp_animations: Keyed<CpAnimationRow> = Object.fromEntries(
  ['heart', 'music', 'star', 'moon', 'ball'].map((name, i) => [i, { iconUrl: icon(name) }]),
)

const choices = Array.from({ length: 27 }, (_, i) => [Math.floor(i / 9), 3 + (Math.floor(i / 3) % 3), 6 + (i % 3)])

const owners = (items: number[]) => items.map((item) => KEEPSAKES[item]![1])
const distinct = (numbers: number[]) => [...new Set(numbers)].map(String)
const coupleOf = (guest: number) => COUPLES.findIndex((couple) => couple.some((one) => one === guest))

/** One of the things' owners comes; they are at least two, so one is left whoever the player's doll is. */
export const cp_test: Keyed<CpTestRow> = Object.fromEntries(
  choices.map((selectedItemIds, i) => [i + 1, { selectedItemIds, npcIds: distinct(owners(selectedItemIds)) }]),
)
export const cp_test_npc: Keyed<CpTestNpcRow> = Object.fromEntries(
  choices.map((selectedItemIds, i) => [
    i + 1,
    { selectedItemIds, fixedNpcIds: distinct(owners(selectedItemIds).map(coupleOf)) },
  ]),
)

/** Personalities of the fate test: brave, gentle, cheerful, clever, dreamy. */
const COLORS = ['#f0405e', '#ff86bd', '#ff9a2e', '#3f9cf0', '#9a6cf0']
export const role_test_color: Keyed<RoleTestColorRow> = Object.fromEntries(
  COLORS.map((color, i) => [
    i,
    { tlite: `role_test_color.${i + 1}`, color, icon: `res/ui/pnl_role_test/bottle_${i}.png` },
  ]),
)

/** Every set of colours that can come out on top of six choices: one, two or three of them. */
function winners(): number[][] {
  const sets: number[][] = []
  for (let mask = 1; mask < 1 << COLORS.length; mask++) {
    const set = COLORS.map((_, i) => i).filter((i) => mask & (1 << i))
    if (set.length <= 3) sets.push(set)
  }
  return sets.sort((a, b) => a.length - b.length)
}

/** Dolls of the sets, in their order: two of the hidden ones are found here only, each by one way;
 * a dreamer meets the first of them easily, the second needs her password. */
// prettier-ignore
const FOUND = [2, 0, 4, 5, 7, 6, 1, 0, 3, 2, 3, 4, 5, 6, 1, 0, 2, 3, 8, 4, 5, 6, 1, 0, 2]
export const role_test: Keyed<RoleTestRow> = Object.fromEntries(
  winners().map((set, i) => [
    i + 1,
    { contractIdx: FOUND[i]!, colorMaxRatio: [2, 3, 4, 5, 6], maxColorIds: set.map(String) },
  ]),
)

/** Colours that lead to a hidden doll, two of each, so that these three come out on top. */
const password = (contract: number) => {
  const { maxColorIds } = Object.values(role_test).find(({ contractIdx }) => contractIdx === contract)!
  return Array.from({ length: 6 }, (_, i) => maxColorIds[i % maxColorIds.length]!)
}
export const role_test_answer: Keyed<RoleTestAnswerRow> = { r27: { answer: password(8) } }
