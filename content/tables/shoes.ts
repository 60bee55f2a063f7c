import type { ShoeConfigRow, ShoePartRow, ShoeSuitRow } from '../../src/data/tables/dressUp'
import type { Keyed } from '../../src/data/tables/index'
import { head } from './paths'
import { DOLLS } from './roles'

/** Princesses of the ball, by contract, with the colours of skirt, shoe and trim. */
export const PRINCESSES: [contract: number, skirt: string, shoe: string, trim: string][] = [
  [0, '#5fb56a', '#d8f2a0', '#ff9ac4'],
  [1, '#7a5cff', '#c8d4ff', '#ff6fae'],
  [2, '#c81e3e', '#ffcf5a', '#ffffff'],
  [3, '#9fe0c4', '#f7a8c6', '#f0d070'],
  [4, '#fffaf4', '#e2432e', '#ffb54a'],
  [5, '#4a6b52', '#e9d9b8', '#b0503a'],
  [6, '#a8744a', '#3f9c9a', '#e0a850'],
  [11, '#5fd8e8', '#eaf8ff', '#9fd0ff'],
]

const LAYERS = ['foot', 'skirt', 'sole', 'vamp', 'decoration'] as const
type Layer = (typeof LAYERS)[number]
const picture = (princess: number, layer: Layer) => `res/texture/shoe/${layer}_${princess}.png`

/** The drawings are this much smaller than they are shown. */
export const SHOE_SCALE = 0.7
type Box = [left: number, top: number, width: number, height: number]
/** Part of the shoe's space that each drawing shows; the shoe's middle is at 0, 0 and it points to the left. */
export const SHOE_BOXES: Record<'leg' | Layer, Box> = {
  leg: [-144, -300, 272, 386],
  foot: [40, -130, 100, 50],
  skirt: [-110, -330, 380, 170],
  sole: [-146, -22, 286, 112],
  vamp: [-146, -46, 286, 130],
  decoration: [-140, -16, 90, 90],
}

const laid = ([left, top, width, height]: Box): ShoeConfigRow => ({
  layoutList: [{ pos: { x: left + width / 2, y: top + height / 2 }, scl: 1 / SHOE_SCALE, rot: 0 }],
})

const FOOT = '100001'

const view = (id: string, name: string, path: string): ShoePartRow => ({
  id,
  type: 2,
  subType: 2,
  name,
  icon: path,
  viewList: [path],
  zOrderList: [],
})

/** 1101 is the foot of the first princess, 1205 the decoration of the second one's shoe. */
const idOf = (princess: number, layer: Layer) => String(1001 + 100 * princess + LAYERS.indexOf(layer))

export const shoe_part_db: Keyed<ShoePartRow> = {
  [FOOT]: view(FOOT, 'Foot', 'res/texture/shoe/foot.png'),
  ...Object.fromEntries(
    PRINCESSES.flatMap((_, i) =>
      LAYERS.map((layer) => [idOf(i + 1, layer), view(idOf(i + 1, layer), `Shoe ${layer}`, picture(i + 1, layer))]),
    ),
  ),
}
export const shoe_config_data: Keyed<ShoeConfigRow> = {
  [FOOT]: laid(SHOE_BOXES.leg),
  ...Object.fromEntries(
    PRINCESSES.flatMap((_, i) => LAYERS.map((layer) => [idOf(i + 1, layer), laid(SHOE_BOXES[layer])])),
  ),
}

export const shoe_suit_db: Keyed<ShoeSuitRow> = Object.fromEntries(
  PRINCESSES.map(([contract], i) => {
    const princess = i + 1
    return [
      princess,
      {
        head: head(DOLLS[contract]!),
        soleIcon: picture(princess, 'sole'),
        vampIcon: picture(princess, 'vamp'),
        decorationIcon: picture(princess, 'decoration'),
        nailParts: [idOf(princess, 'foot')],
        skirtParts: [idOf(princess, 'skirt')],
        soleParts: [idOf(princess, 'sole')],
        vampParts: [idOf(princess, 'vamp')],
        decorationParts: [idOf(princess, 'decoration')],
      },
    ]
  }),
)
