import type { DanceAnimRow, DanceBoxRow, DanceDrawColorRow } from '../../src/data/tables/minigames'
import type { Keyed } from '../../src/data/tables/index'
import { dances } from '../doll/clips/dances'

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
