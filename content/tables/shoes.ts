import type { ShoeConfigRow, ShoePartRow, ShoeSuitRow } from '../../src/data/tables/dressUp'
import type { Keyed } from '../../src/data/tables/index'
import type { Gem } from './nailArt'

/** Light, full and deep tone of a crystal. */
export type Crystal = readonly [light: string, full: string, deep: string]

export interface Princess {
  contract: number
  /** Of her shoe, and of the tiara and the medal on which she is shown: that is how a player tells her shoe. */
  crystal: Crystal
  /** On her shoe and in her hair. */
  gem: Gem
}

export const PRINCESSES: Princess[] = [
  { contract: 0, crystal: ['#FFE3F1', '#FF8AC6', '#C2347F'], gem: 'flower' },
  { contract: 1, crystal: ['#EBDDFF', '#A46CF7', '#5A2BB0'], gem: 'star' },
  { contract: 2, crystal: ['#FFC9CC', '#F03648', '#961028'], gem: 'crown' },
  { contract: 3, crystal: ['#DDFFE0', '#45D173', '#167A45'], gem: 'heart' },
  { contract: 4, crystal: ['#FFE2C4', '#FF8A2E', '#B5480A'], gem: 'butterfly' },
  { contract: 5, crystal: ['#FFFCD6', '#FFE23F', '#B0850A'], gem: 'bow' },
  { contract: 6, crystal: ['#D2DEFF', '#3F68F2', '#1B2F9A'], gem: 'pearl' },
  { contract: 11, crystal: ['#F2FFFF', '#86EAF5', '#238CAE'], gem: 'ruby' },
]

const LAYERS = ['foot', 'skirt', 'sole', 'vamp', 'decoration'] as const
type Layer = (typeof LAYERS)[number]
const picture = (princess: number, layer: Layer) => `res/texture/shoe/${layer}_${princess}.png`
export const princessHead = (princess: number) => `res/texture/shoe/head_${princess}.webp`

/** Pixels of a picture, and of the screen, for one unit of the drawings. */
export const SHOE_SCALE = { drawn: 0.9, shown: 1.3 }
/** Where the middle of the shoe lies in the node that carries the parts. */
const MIDDLE = { x: -100, y: 650 }

type Box = [left: number, top: number, width: number, height: number]
/** Part of the shoe's space that each drawing shows; the shoe's middle is at 0, 0 and it points to the left. */
export const SHOE_BOXES: Record<'leg' | Layer, Box> = {
  leg: [-140, -230, 270, 320],
  foot: [40, -130, 90, 70],
  // Up beyond the edge of the tallest screen.
  skirt: [-150, -600, 460, 470],
  sole: [-150, -24, 280, 120],
  vamp: [-150, -100, 300, 190],
  decoration: [-126, -26, 90, 90],
}

function laid([left, top, width, height]: Box): ShoeConfigRow {
  const { drawn, shown } = SHOE_SCALE
  const pos = { x: MIDDLE.x + (left + width / 2) * shown, y: MIDDLE.y + (top + height / 2) * shown }
  return { layoutList: [{ pos, scl: shown / drawn, rot: 0 }] }
}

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
  PRINCESSES.map((_, i) => {
    const princess = i + 1
    return [
      princess,
      {
        head: princessHead(princess),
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
