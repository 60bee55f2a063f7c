import type {
  ManicureModelRow,
  ManicureNailDecorationRow,
  ManicurePartContainerRow,
  ManicurePartRow,
  ManicurePartTypeRow,
  ManicureShapeRow,
  ManicureStageRow,
} from '../../src/data/tables/manicure'
import type { Grouped, Keyed } from '../../src/data/tables/index'

/**
 * The hand of the nail shop, seen from above with its wrist at 0, 0 and y going up: where each nail lies, from the thumb
 * to the little finger, how the finger is turned, and where a ring sits on it. The drawing of the hand follows this.
 */
export const FINGERS = [
  { nail: [-142, 232], ring: [-112, 186], turn: -36 },
  { nail: [-74, 384], ring: [-60, 294], turn: -8 },
  { nail: [-8, 414], ring: [-6, 312], turn: 0 },
  { nail: [58, 388], ring: [48, 296], turn: 7 },
  { nail: [122, 316], ring: [98, 246], turn: 16 },
] as const
export const NAIL = { width: 40, height: 56 }

/** Parts by type; each has a picture "res/mpart/<type>/<id>.png". The first colour is what a bare nail looks like. */
export const SHAPES = ['almond', 'round', 'oval', 'square', 'squoval', 'coffin', 'stiletto', 'short', 'petal', 'heart']
// prettier-ignore
export const VARNISHES = [
  '#ffd9cf', '#ff5f95', '#f0405e', '#ff9a3c', '#ffd23f', '#4fc8a0', '#4a9cf5', '#9a6cf0', '#ffffff', '#3a2d50',
  '#ffb8d0', '#b8e8ff',
]
export const PATTERNS = ['tips', 'stripes', 'dots', 'waves', 'check', 'glitter']
export const FIGURES = ['heart', 'star', 'flower', 'cherry', 'moon', 'paw']
export const GEMS = ['bow', 'pearl', 'ruby', 'heart', 'star', 'flower', 'crown', 'butterfly']
export const RINGS = ['gold', 'ruby', 'flower', 'moon']
export const BRACELETS = ['pearls', 'charms', 'ribbon', 'leaves']
export const TATTOOS = ['mandala', 'vine', 'stars']
export const BACKGROUNDS = ['rose', 'sky', 'mint', 'night']
export const PETS = ['kitten', 'bird']

const SHAPE = 10
const VARNISH = 20
const PATTERN = 30
const FIGURE = 31
const GEM = 40
const RING = 50
const TATTOO = 60
const BRACELET = 70
const BACKGROUND = 80
const PET = 90
const HAND = 99

const picture = (type: number, id: number | string) => `res/mpart/${type}/${id}.png`

function kind(type: number, first: number, names: string[], label: string, brush = false): ManicurePartRow[] {
  return names.map((name, i) => {
    const id = first + i
    return {
      id,
      type,
      name: name.startsWith('#') ? `${label} ${i}` : `${name} ${label}`,
      icon: picture(type, id),
      brushIcon: brush ? 'res/mpart/brush.png' : '',
      resources: [[1, picture(type, id)]],
      effectResources: [],
    }
  })
}

const PARTS = [
  ...kind(SHAPE, 1001, SHAPES, 'nails').map((part) => ({ ...part, icon: picture(SHAPE, `${part.id}_icon`) })),
  ...kind(VARNISH, 2001, VARNISHES, 'Varnish', true),
  ...kind(PATTERN, 3001, PATTERNS, 'pattern', true),
  ...kind(FIGURE, 3101, FIGURES, 'sticker'),
  ...kind(GEM, 4001, GEMS, 'gem'),
  ...kind(RING, 5001, RINGS, 'ring'),
  ...kind(TATTOO, 6001, TATTOOS, 'tattoo'),
  ...kind(BRACELET, 7001, BRACELETS, 'bracelet'),
  ...kind(BACKGROUND, 8001, BACKGROUNDS, 'table'),
  ...kind(PET, 9001, PETS, 'friend'),
  ...kind(HAND, 9901, ['bare'], 'hand'),
]
export const manicure_part_db: Keyed<ManicurePartRow> = Object.fromEntries(PARTS.map((part) => [part.id, part]))

/** The picture's middle on the middle of the nail. */
const ON_NAIL = { apx: 0.5, apy: 0.5, parentApx: 0.5, parentApy: 0.5 }
const FREE = { apx: 0.5, apy: 0.5 }
const everyNail = [1, 2, 3, 4, 5]

const type = (id: number, name: string, order: number, more: Partial<ManicurePartTypeRow>): ManicurePartTypeRow => ({
  id,
  name,
  slotCount: 1,
  defaultId: 0,
  subTypes: [],
  banSlotIndexes: [],
  removeOrder: 0,
  defaultLayout: FREE,
  orders: [order],
  hitTestDistance: 0,
  shopDisplaySlotIndexes: [1],
  bMoveAction: false,
  bUseShapeContainer: false,
  bUseShapeResources: false,
  bUseClipperParent: false,
  bUseFirstLayout: false,
  bUseResourceIndexWithLayoutIndex: false,
  bUseContainerNormalizeScale: false,
  ...more,
})

const onNail = {
  slotCount: 5,
  defaultLayout: ON_NAIL,
  hitTestDistance: 70,
  shopDisplaySlotIndexes: everyNail,
  bUseShapeContainer: true,
  bUseContainerNormalizeScale: true,
}

export const manicure_part_type_db: Keyed<ManicurePartTypeRow> = Object.fromEntries(
  [
    type(SHAPE, 'Shape', 10, {
      orders: [10, 18],
      defaultId: 1001,
      defaultLayout: ON_NAIL,
      bUseShapeContainer: true,
      bUseShapeResources: true,
      bUseFirstLayout: true,
    }),
    // The second number is the height of the brush's own layer.
    type(VARNISH, 'Varnish', 12, { ...onNail, orders: [12, 13], defaultId: 2001, bUseClipperParent: true }),
    type(PATTERN, 'Pattern', 14, { ...onNail, removeOrder: 3, bUseClipperParent: true }),
    type(FIGURE, 'Sticker', 16, { ...onNail, removeOrder: 4, bUseClipperParent: true }),
    type(GEM, 'Gem', 20, { ...onNail, removeOrder: 5, bMoveAction: true }),
    type(RING, 'Ring', 22, {
      slotCount: 5,
      hitTestDistance: 90,
      removeOrder: 6,
      shopDisplaySlotIndexes: [4],
      bMoveAction: true,
    }),
    type(TATTOO, 'Tattoo', 5, { hitTestDistance: 1, removeOrder: 1 }),
    type(BRACELET, 'Bracelet', 6, { hitTestDistance: 1, removeOrder: 2, bMoveAction: true }),
    type(BACKGROUND, 'Table', -10, { hitTestDistance: 1 }),
    type(PET, 'Friend', 30, { hitTestDistance: 1, removeOrder: 7, bMoveAction: true }),
    type(HAND, 'Hand', 0, { defaultId: 9901 }),
  ].map((row) => [row.id, row]),
)

const shapeIds = SHAPES.map((_, i) => 1001 + i)

export const manicure_part_container_db: Keyed<ManicurePartContainerRow> = Object.fromEntries(
  [0, ...shapeIds].map((id) => [id, { id }]),
)

/** The nail, and its shine above all that is painted on it. */
const NAIL_LAYERS = ['', '_shine']
export const manicure_shape_db: Grouped<ManicureShapeRow> = Object.fromEntries(
  shapeIds.map((id) => [
    id,
    FINGERS.map(() => ({ resources: NAIL_LAYERS.map((layer) => [1, picture(SHAPE, `${id}${layer}`)]) })),
  ]),
)

export const manicure_nail_decoration_db: Keyed<ManicureNailDecorationRow> = Object.fromEntries(
  GEMS.map((_, i) => [4001 + i, { id: 4001 + i }]),
)

/** The ten nails of the doll in the room. */
const NAILS = ['l', 'r'].flatMap((side) => [1, 2, 3, 4, 5].map((finger) => `zj_${side}0${finger}`))
export const manicure_model_db: Keyed<ManicureModelRow> = Object.fromEntries(
  NAILS.map((modelId, i) => [i + 1, { modelId }]),
)

/** What the customers wish for, in the order in which it is put on. */
export const WISHES = [
  [1002, 2002, 3101, 4004, 5001],
  [1004, 2007, 3003, 3102, 4002, 7001],
  [1006, 2010, 3006, 4005, 5004],
  [1001, 2005, 3103, 4006, 7004],
  [1003, 2003, 3002, 4001, 5002],
  [1009, 2008, 3004, 3105, 4008, 7002],
  [1005, 2006, 3106, 4003, 5003],
  [1010, 2011, 3001, 3104, 4007, 7003],
]
export const manicure_stage_db: Keyed<ManicureStageRow> = Object.fromEntries(
  WISHES.map((partIds, id) => [
    id,
    {
      id,
      npcId: String(id),
      partIds,
      modelMaps: Object.fromEntries(NAILS.map((nail) => [nail, `res/mpart/nail/${id}.webp`])),
    },
  ]),
)

type Layout = Record<string, number>

/** Places of the five nail containers, for each shape; the one of no shape is a plain square. */
const containers: Record<string, Record<string, Layout>> = {
  '0': { '1': { apx: 0, apy: 0, width: 100, height: 100, normalizeScale: 1, rotate: 0, x: 0, y: 0 } },
  ...Object.fromEntries(
    shapeIds.map((id) => [
      id,
      Object.fromEntries(
        FINGERS.map(({ nail: [x, y], turn }, i) => {
          const { width, height } = NAIL
          return [i + 1, { apx: 0.5, apy: 0.5, width, height, normalizeScale: i === 4 ? 0.85 : 1, rotate: turn, x, y }]
        }),
      ),
    ]),
  ),
}

const layout = (x: number, y: number, rotate = 0): Layout => {
  return { apx: 0.5, apy: 0.5, parentApx: 0, parentApy: 0, rotate, scaleX: 1, scaleY: 1, x, y, order: 0 }
}
const ringPlaces = Object.fromEntries(
  FINGERS.map(({ ring: [x, y], turn }, i) => [i + 1, layout(x, y, turn)] as [number, Layout]),
)
const at = (first: number, names: string[], place: Layout) =>
  Object.fromEntries(names.map((_, i) => [first + i, { '1': place }]))

const layouts: Record<string, Record<string, Layout>> = {
  ...Object.fromEntries(RINGS.map((_, i) => [5001 + i, ringPlaces])),
  // No part to wear: it tells where the rings sit.
  '10000001': ringPlaces,
  ...at(6001, TATTOOS, layout(-4, 150)),
  ...at(7001, BRACELETS, { ...layout(0, 34), scaleX: 0.72, scaleY: 0.72 }),
  ...at(8001, BACKGROUNDS, { ...layout(0, 230), scaleX: 2, scaleY: 2 }),
  ...at(9001, PETS, layout(300, 300)),
  ...at(9901, ['hand'], layout(0, 225)),
}

/** Which cells of a nail are covered, row by row: x and y of the first cell, cells in a row, and the cells. */
function grid(): string {
  const cells = Array.from({ length: 48 }, (_, i) => {
    const [x, y] = [((i % 6) - 2.5) / 3, (Math.floor(i / 6) - 3.5) / 4]
    return x * x + y * y < 1 ? '1' : '0'
  })
  return `0|0|6|${cells.join('')}`
}

/** Files beside the database that the nail shop reads. */
export const nailFiles = {
  container_layout: containers,
  part_layout: layouts,
  part_grid: Object.fromEntries(
    shapeIds.map((id) => [id, Object.fromEntries(everyNail.map((nail) => [nail, grid()]))]),
  ),
  part_special_resources: { '4001': { '1': { '1': 1, '2': 'res/mpart/40/13001.png' } } },
}
