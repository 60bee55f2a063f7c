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
import { GUESTS } from '../doll/guests/cast'
import { BACK_OF_HAND, FINGERS, HAND as HAND_BOX, NAIL, onFinger, turnOf, WRIST, type Spot } from './nailHand'

/** A thumb bends at its end: from its tip backwards its nail would hang over one edge. */
const THUMB_ASIDE = 5

/** Parts by type, in the order of their ids. The first shape and the first varnish, a clear one, are the bare nail. */
// prettier-ignore
export const SHAPES = [
  'short', 'round', 'oval', 'square', 'squoval', 'coffin', 'stiletto', 'almond', 'petal', 'heart',
] as const
/** Colours at the root and at the tip. */
export const VARNISHES = {
  clear: ['#FFFFFF00', '#FFFFFF00'],
  rose: ['#FF9CC4', '#FF4F93'],
  sky: ['#7FD0FF', '#2F86F0'],
  midnight: ['#7A4FE0', '#241C6A'],
  sunny: ['#FFDC3F', '#FF8A2E'],
  cherry: ['#FF4F6E', '#D0123E'],
  violet: ['#C79CFF', '#8446EA'],
  lagoon: ['#4FE0B8', '#14A0C8'],
  candy: ['#FF7FC8', '#9A7CFF'],
} as const
export const PATTERNS = ['tips', 'stripes', 'dots', 'scales', 'check', 'glitter', 'lace'] as const
export const FIGURES = ['heart', 'star', 'flower', 'cherry', 'moon', 'shell'] as const
export const GEMS = ['bow', 'pearl', 'ruby', 'heart', 'star', 'flower', 'crown', 'butterfly'] as const
export const RINGS = ['diamond', 'heart', 'flower', 'moon', 'crown'] as const
export const BRACELETS = ['pearls', 'charms', 'ribbon', 'blossoms'] as const
export const TATTOOS = ['mandala', 'stars'] as const

export type Shape = (typeof SHAPES)[number]
export type Varnish = keyof typeof VARNISHES
export type Pattern = (typeof PATTERNS)[number]
export type Figure = (typeof FIGURES)[number]
export type Gem = (typeof GEMS)[number]
export type Ring = (typeof RINGS)[number]
export type Bracelet = (typeof BRACELETS)[number]
export type Tattoo = (typeof TATTOOS)[number]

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

/** The type of each kind of part, the id of its first one, and their names; a design is put on in this order. */
const KINDS = {
  shape: [SHAPE, 1001, SHAPES],
  varnish: [VARNISH, 2001, Object.keys(VARNISHES) as Varnish[]],
  pattern: [PATTERN, 3001, PATTERNS],
  figure: [FIGURE, 3101, FIGURES],
  gem: [GEM, 4001, GEMS],
  tattoo: [TATTOO, 6001, TATTOOS],
  ring: [RING, 5001, RINGS],
  bracelet: [BRACELET, 7001, BRACELETS],
} as const
export type Kind = keyof typeof KINDS
export type NameOf<K extends Kind> = (typeof KINDS)[K][2][number]
export type Design = { [K in Kind]?: NameOf<K> } & { shape: Shape; varnish: Varnish }

export const namesOf = <K extends Kind>(kind: K) => KINDS[kind][2] as readonly NameOf<K>[]
const idOf = (kind: Kind, name: string) => KINDS[kind][1] + (KINDS[kind][2] as readonly string[]).indexOf(name)
const idsOf = (kind: Kind) => namesOf(kind).map((name) => idOf(kind, name))
/** Some parts have further pictures: "_icon", "_brush", "_shine". */
export const pictureOf = (kind: Kind, name: string, suffix = '') =>
  `res/mpart/${KINDS[kind][0]}/${idOf(kind, name)}${suffix}.png`
export const handPicture = (skin: string) => `res/mpart/99/hand_${skin}.webp`
export const sleevePicture = (guest: string) => `res/mpart/99/sleeve_${guest}.webp`
/** Each customer's hand is a part, in the order of the guests. */
const FIRST_HAND = 9901
/** The bow has a picture of its own outside the numbering. */
export const BOW_PICTURE = 'res/mpart/40/13001.png'

function part(kind: Kind, name: string): ManicurePartRow {
  const brushed = kind === 'varnish' || kind === 'pattern'
  return {
    id: idOf(kind, name),
    type: KINDS[kind][0],
    name: `${name} ${kind}`,
    icon: pictureOf(kind, name, brushed || kind === 'shape' ? '_icon' : ''),
    brushIcon: brushed ? (kind === 'varnish' ? pictureOf(kind, name, '_brush') : PATTERN_BRUSH) : '',
    resources: [[1, pictureOf(kind, name)]],
    effectResources: [],
  }
}
export const PATTERN_BRUSH = 'res/mpart/30/brush.png'

const kinds = Object.keys(KINDS) as Kind[]
const PARTS: ManicurePartRow[] = [
  ...kinds.flatMap((kind) => namesOf(kind).map((name) => part(kind, name))),
  ...GUESTS.map(({ id, skin }, i): ManicurePartRow => ({
    id: FIRST_HAND + i,
    type: HAND,
    name: 'hand',
    icon: handPicture(skin),
    resources: [
      [1, handPicture(skin)],
      [1, sleevePicture(id)],
    ],
    effectResources: [],
  })),
]
export const manicure_part_db: Keyed<ManicurePartRow> = Object.fromEntries(PARTS.map((part) => [part.id, part]))

/** The picture's middle on the middle of the nail. */
const ON_NAIL = { apx: 0.5, apy: 0.5, parentApx: 0.5, parentApy: 0.5 }
/** Stickers and gems are drawn large, as they lie on the tray. Pixels below the middle of the nail, and their scale there. */
export const PLACES = { figure: { y: 12, scale: 0.42 }, gem: { y: -27, scale: 0.39 } }
const small = ({ y, scale }: { y: number; scale: number }) => ({
  ...ON_NAIL,
  parentApy: 0.5 - y / NAIL.height,
  scaleX: scale,
  scaleY: scale,
})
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
      bUseContainerNormalizeScale: true,
    }),
    // The second number is the height of the brush's own layer.
    type(VARNISH, 'Varnish', 12, { ...onNail, orders: [12, 13], defaultId: 2001, bUseClipperParent: true }),
    type(PATTERN, 'Pattern', 14, { ...onNail, removeOrder: 3, bUseClipperParent: true }),
    type(FIGURE, 'Sticker', 16, {
      ...onNail,
      defaultLayout: small(PLACES.figure),
      removeOrder: 4,
      bUseClipperParent: true,
    }),
    type(GEM, 'Gem', 20, { ...onNail, defaultLayout: small(PLACES.gem), removeOrder: 5, bMoveAction: true }),
    type(RING, 'Ring', 22, {
      slotCount: 5,
      hitTestDistance: 90,
      removeOrder: 6,
      shopDisplaySlotIndexes: [4],
      bMoveAction: true,
    }),
    type(TATTOO, 'Tattoo', 5, { hitTestDistance: 1, removeOrder: 1, bMoveAction: true }),
    type(BRACELET, 'Bracelet', 6, { hitTestDistance: 1, removeOrder: 2, bMoveAction: true }),
    type(BACKGROUND, 'Table', -10, { hitTestDistance: 1 }),
    type(PET, 'Friend', 30, { hitTestDistance: 1, removeOrder: 7, bMoveAction: true }),
    type(HAND, 'Hand', 0, { orders: [0, 1], defaultId: FIRST_HAND }),
  ].map((row) => [row.id, row]),
)

const shapeIds = idsOf('shape')

export const manicure_part_container_db: Keyed<ManicurePartContainerRow> = Object.fromEntries(
  [0, ...shapeIds].map((id) => [id, { id }]),
)

/** The nail, and its shine above all that is painted on it. */
const NAIL_LAYERS = ['', '_shine']
export const manicure_shape_db: Grouped<ManicureShapeRow> = Object.fromEntries(
  SHAPES.map((name) => [
    idOf('shape', name),
    FINGERS.map(() => ({ resources: NAIL_LAYERS.map((layer) => [1, pictureOf('shape', name, layer)]) })),
  ]),
)

export const manicure_nail_decoration_db: Keyed<ManicureNailDecorationRow> = Object.fromEntries(
  idsOf('gem').map((id) => [id, { id }]),
)

/** The ten nails of the doll in the room. */
const NAILS = ['l', 'r'].flatMap((side) => [1, 2, 3, 4, 5].map((finger) => `zj_${side}0${finger}`))
export const manicure_model_db: Keyed<ManicureModelRow> = Object.fromEntries(
  NAILS.map((modelId, i) => [i + 1, { modelId }]),
)

/** What the customers wish for. */
// prettier-ignore
export const WISHES: Design[] = [
  { shape: 'square', varnish: 'sky', pattern: 'tips', gem: 'crown', ring: 'crown', bracelet: 'charms' },
  { shape: 'almond', varnish: 'violet', pattern: 'lace', gem: 'butterfly', tattoo: 'mandala', ring: 'diamond' },
  { shape: 'round', varnish: 'rose', pattern: 'dots', figure: 'heart', gem: 'bow', ring: 'heart', bracelet: 'ribbon' },
  { shape: 'oval', varnish: 'sunny', figure: 'flower', gem: 'ruby', tattoo: 'mandala', ring: 'flower', bracelet: 'blossoms' },
  { shape: 'stiletto', varnish: 'midnight', pattern: 'glitter', figure: 'moon', tattoo: 'stars', ring: 'moon', bracelet: 'charms' },
  { shape: 'petal', varnish: 'lagoon', pattern: 'scales', figure: 'shell', gem: 'pearl', ring: 'diamond', bracelet: 'pearls' },
  { shape: 'coffin', varnish: 'cherry', pattern: 'check', figure: 'cherry', gem: 'flower', ring: 'flower', bracelet: 'ribbon' },
  { shape: 'heart', varnish: 'candy', pattern: 'stripes', figure: 'star', gem: 'heart', ring: 'heart', bracelet: 'pearls' },
]
export const manicure_stage_db: Keyed<ManicureStageRow> = Object.fromEntries(
  WISHES.map((design, id) => [
    id,
    {
      id,
      npcId: String(id),
      handId: FIRST_HAND + id,
      partIds: kinds.flatMap((kind) => (design[kind] ? [idOf(kind, design[kind])] : [])),
      modelMaps: Object.fromEntries(NAILS.map((nail) => [nail, `res/mpart/nail/${id}.webp`])),
    },
  ]),
)

type Layout = Record<string, number>

/** In the files y goes up. */
const at = ([x, y]: Spot, turn: number) => ({ rotate: Math.round(turn), x: Math.round(x), y: -Math.round(y) })

/** Places of the five nail containers, for each shape; the one of no shape is a plain square. */
const containers: Record<string, Record<string, Layout>> = {
  '0': { '1': { apx: 0, apy: 0, width: 100, height: 100, normalizeScale: 1, rotate: 0, x: 0, y: 0 } },
  ...Object.fromEntries(
    shapeIds.map((id) => [
      id,
      Object.fromEntries(
        FINGERS.map((finger, i) => {
          const { size } = finger
          const place = at(onFinger(finger, 1, i ? 0 : THUMB_ASIDE, -NAIL.overTip * size), turnOf(finger, 1))
          const box = { width: Math.round(NAIL.width * size), height: Math.round(NAIL.height * size) }
          return [i + 1, { ...FREE, ...box, normalizeScale: size, ...place }]
        }),
      ),
    ]),
  ),
}

function layout(spot: Spot, turn = 0, scale = 1): Layout {
  return { ...FREE, parentApx: 0, parentApy: 0, ...at(spot, turn), scaleX: scale, scaleY: scale, order: 0 }
}
const ringPlaces = Object.fromEntries(
  FINGERS.map((finger, i) => {
    const share = i ? 0.22 : 0.56
    return [i + 1, layout(onFinger(finger, share), turnOf(finger, share), finger.size)]
  }),
)
const allOf = (kind: Kind, places: Record<string, Layout>) => Object.fromEntries(idsOf(kind).map((id) => [id, places]))

/** A picture file counts two pixels to one. */
const handPlace = { ...layout([HAND_BOX.left, HAND_BOX.top], 0, 2 / HAND_BOX.scale), apx: 0, apy: 1 }

const layouts: Record<string, Record<string, Layout>> = {
  ...allOf('ring', ringPlaces),
  // No part to wear: it tells where the rings sit, and its y is read as the screen's.
  '10000001': Object.fromEntries(Object.entries(ringPlaces).map(([slot, place]) => [slot, { ...place, y: -place.y! }])),
  ...allOf('tattoo', { 1: layout(BACK_OF_HAND, 0, 1.25) }),
  ...allOf('bracelet', { 1: layout(WRIST) }),
  ...Object.fromEntries(GUESTS.map((_, i) => [FIRST_HAND + i, { 1: handPlace }])),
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
  part_special_resources: { '4001': { '1': { '1': 1, '2': BOW_PICTURE } } },
}
