import { FAMILIES } from '../head/makeup'
import type { FamilyName } from '../head/makeup'
import { expandIds } from '../../src/data/config/expandIds'
import type { ItemRow } from '../../src/data/tables/items'
import { photo } from './paths'
import { models, SETS } from './sets'
import type { OutfitSet } from './sets'
import { STYLES, stylesOfColor, tag, tagWeights } from './styles'
import type { Style } from './styles'

/** Part types: the room's tabs in their order. Ids of parts begin with the number given behind. */
export const PART = {
  brows: 0, // 18
  lashes: 1, // 21
  shadow: 2, // 19
  pupils: 3, // 20
  blush: 4, // 22
  lips: 5, // 23
  pattern: 6, // 24
  ornament: 7, // 25
  hair: 8, // 15
  headwear: 9, // 13
  jewels: 10, // 14
  shoes: 11, // 12
  dress: 12, // 11
  back: 13, // 16
  aura: 14, // 17
} as const

/** Parts that a new player owns: a choice in every tab from the first minute, no two of them alike. */
// prettier-ignore
export const STARTER = new Set([
  '18000', '18007', '18013', '18019', '18024',
  '21000', '21007', '21011', '21018',
  '19000', '19002', '19003', '19005', '19011',
  '20000', '20002', '20003', '20004', '20005',
  '22000', '22002', '22006', '22012',
  '23000', '23002', '23003', '23005', '23010',
  '24000', '24001', '24004', '24005', '24010',
  '25001', '25003', '25005',
  '15013', '15014', '15015',
  '13014', '13015', '13026',
  '14002', '14013', '14026',
  '12013', '12014', '12015',
  '11013', '11014', '11015',
  '16005', '16022',
  '17001', '17003', '17004',
])

/** The first parts that a new player paints with; the simplest ones stand first in their menus. */
const TAUGHT = new Set(['18024', '19011', '23003'])

interface Part {
  id: string
  gid: number
  name: string
  quality: number
  styles: [Style, Style]
  viewList: string[]
  order: number
  brush?: string
  /** Share of each half that must be painted; absent on the right: the part is done as one. */
  cover?: [left: number, right?: number]
}

/**
 * Prices of the first parts of a type that a new player owns, as lowest price and spread: a dear, a cheap and a middling
 * one make up every budget of the promotion with those of any other type, yet seldom by chance.
 */
const FIRST_PRICES = [[83, 3], [8, 5], [44, 4], [66, 7], [22, 7]] as const // prettier-ignore

function promotionPrice(id: string, quality: number): number {
  const scatter = Number(id.slice(0, 2)) + 7 * Number(id.slice(2))
  const rank = [...STARTER].filter((other) => other.startsWith(id.slice(0, 2))).indexOf(id)
  const [lowest, spread] = FIRST_PRICES[rank] ?? [20 * quality - 15, 19]
  return lowest + (scatter % spread)
}

function part({ id, gid, name, styles, viewList, order, brush, cover, ...earned }: Part): ItemRow {
  const quality = STARTER.has(id) ? Math.min(earned.quality, 2) : earned.quality
  return {
    id,
    type: 2,
    subType: 1,
    gid,
    quality,
    order,
    icon: photo(viewList[0]!),
    name,
    viewList,
    num0: tag(styles[0]),
    num1: tag(styles[1]),
    num2: promotionPrice(id, quality),
    it: tagWeights(...styles, quality),
    ...(STARTER.has(id) && { initCount: 1 }),
    ...(brush && { p1: brush }),
    ...(cover && { checkLeft: cover[0], checkRight: cover[1] ?? 0 }),
  }
}

const idOf = (prefix: number, number: number) => `${prefix}${String(number).padStart(3, '0')}`

/** Without this layer the dirt of a skincare visit would stay on a face that is used again. */
const CLEAN = 'mianwen_clean'
/** An unpainted face has no style, and suits no wish better than another. */
const PLAIN = { num0: 0, num1: 0, it: STYLES.map(() => 1) }

interface MakeupKind {
  prefix: number
  gid: number
  name: string
  /** The unpainted look, worn when nothing else is. */
  bare: string[]
  views?: (id: string) => string[]
  brush?: string
  cover?: Part['cover']
}

const MAKEUP: Record<FamilyName, MakeupKind> = {
  ty_meimao: { prefix: 18, gid: PART.brows, name: 'Brows', bare: ['meimao'], brush: '1', cover: [0.5, 0.5] },
  ty_jiemao: { prefix: 21, gid: PART.lashes, name: 'Lashes', bare: ['jiemao'], brush: '2', cover: [0.5, 0.5] },
  ty_yanying: { prefix: 19, gid: PART.shadow, name: 'Eye shadow', bare: ['yanying'], brush: '3', cover: [0.5, 0.5] },
  ty_tongkong: {
    prefix: 20,
    gid: PART.pupils,
    name: 'Eyes',
    bare: ['meitong', 'meitong_gg'],
    views: (id) => [id, `${id}_gg`],
  },
  ty_saihong: { prefix: 22, gid: PART.blush, name: 'Blush', bare: ['saihong'], brush: '4', cover: [0.65, 0.65] },
  ty_chuncai: { prefix: 23, gid: PART.lips, name: 'Lips', bare: ['chuncai'], brush: '5', cover: [0.6, 0.6] },
  ty_mianwen: {
    prefix: 24,
    gid: PART.pattern,
    name: 'Face painting',
    bare: ['mianwen', CLEAN],
    views: (id) => [id, CLEAN],
  },
}

/** How many pictures of a family share out the stars, if not 38. Later ones have five, and take none from the others. */
const RANKED: Partial<Record<FamilyName, number>> = { ty_saihong: 26, ty_mianwen: 36 }

function makeup(family: FamilyName): ItemRow[] {
  const { prefix, gid, name, bare, views = (id: string) => [id], brush, cover } = MAKEUP[family]
  const { records } = FAMILIES[family]
  const parts = records.map((record, i) => {
    // There is no face painting 36.
    const number = gid === PART.pattern && i >= 35 ? i + 2 : i + 1
    const id = idOf(prefix, number)
    const [color] = /[0-9a-f]{6}/.exec(JSON.stringify(record)) ?? ['f0a0c0']
    const rank = Math.min(1, (i + 1) / (RANKED[family] ?? 38))
    const quality = TAUGHT.has(id) ? 1 : Math.max(2, Math.ceil(5 * rank))
    return part({
      id,
      gid,
      name: `${name} ${number}`,
      quality,
      styles: stylesOfColor(`#${color}`),
      viewList: views(`${family}${String(number).padStart(2, '0')}`),
      order: TAUGHT.has(id) ? 0 : number,
      brush,
      cover,
    })
  })
  const plain = {
    ...part({
      id: idOf(prefix, 0),
      gid,
      name: `Plain ${name.toLowerCase()}`,
      quality: 1,
      styles: ['elegant', 'bright'],
      viewList: bare,
      order: 0.5,
      brush,
      cover,
    }),
    ...PLAIN,
  }
  return [plain, ...parts]
}

function wardrobe(
  prefix: number,
  gid: number,
  name: string,
  viewsOf: (set: OutfitSet) => string[],
  numberOf = ({ number }: OutfitSet) => number,
): ItemRow[] {
  return SETS.filter((set) => viewsOf(set).length > 0).map((set) =>
    part({
      id: idOf(prefix, numberOf(set)),
      gid,
      name: `${set.theme.name} ${name}`,
      quality: set.quality,
      styles: set.styles,
      viewList: viewsOf(set),
      order: set.number,
    }),
  )
}

// prettier-ignore
const EXTRA_STYLES: [Style, Style][] = [
  ['elegant', 'sweet'], ['elegant', 'dreamy'], ['lively', 'sweet'], ['dreamy', 'sweet'], ['elegant', 'dreamy'],
  ['elegant', 'lively'], ['dreamy', 'elegant'], ['elegant', 'bright'], ['dreamy', 'cool'], ['elegant', 'cool'],
  ['dreamy', 'bright'], ['cool', 'elegant'], ['bright', 'dreamy'], ['sweet', 'lively'], ['cool', 'lively'],
  ['sweet', 'bright'], ['lively', 'cool'], ['sweet', 'dreamy'], ['dreamy', 'lively'], ['bright', 'elegant'],
  ['lively', 'sweet'], ['lively', 'sweet'], ['elegant', 'sweet'],
]

/** Small things in front of and around her, by model; their number is that of the model. */
function extras(prefix: number, gid: number, name: string, ids: string[]): ItemRow[] {
  return ids.map((id, i) => {
    const number = Number(/(\d+)(_mianshi)?$/.exec(id)![1])
    const ownSet = SETS.find(({ theme }) => id.startsWith(`${theme.id}_`))
    const styles = ownSet?.styles ?? EXTRA_STYLES[i % EXTRA_STYLES.length]!
    const quality = 2 + ((i * 3) % 4)
    return part({
      id: idOf(prefix, number),
      gid,
      name: `${name} ${number}`,
      quality,
      styles,
      viewList: [id],
      order: number,
    })
  })
}

/** Every part that the doll can wear, by part type. */
export const PARTS: ItemRow[] = [
  ...(Object.keys(MAKEUP) as FamilyName[]).flatMap(makeup),
  ...extras(25, PART.ornament, 'Face gems', [...expandIds('ty_mianshi{01-06,08-10}'), 'vmr_ip011_mianshi']),
  ...wardrobe(15, PART.hair, 'hair', (set) => models(set, 'toufa')),
  ...wardrobe(13, PART.headwear, 'headwear', (set) => models(set, 'toushi')),
  ...wardrobe(14, PART.jewels, 'jewels', (set) => models(set, 'jingshi', 'ershi', 'shoushi')),
  ...wardrobe(12, PART.shoes, 'shoes', (set) => models(set, 'xiezi', 'wazi')),
  ...wardrobe(11, PART.dress, 'dress', (set) => models(set, 'yifu')),
  ...wardrobe(
    16,
    PART.back,
    'back piece',
    (set) => models(set, 'beibu'),
    ({ number, backNumber }) => backNumber ?? number,
  ),
  ...extras(17, PART.aura, 'Magic air', expandIds('e_vmr_fenwei{001-021,037,041}')),
]

/** The parts of a set that make it complete, in the order in which they are shown. */
export function partsOfSet(set: OutfitSet): string[] {
  const pieces = new Set(models(set, 'toufa', 'toushi', 'jingshi', 'ershi', 'shoushi', 'yifu', 'xiezi', 'beibu'))
  return PARTS.filter(({ viewList }) => viewList!.some((id) => pieces.has(id)))
    .sort((a, b) => ORDER.indexOf(a.gid!) - ORDER.indexOf(b.gid!))
    .map(({ id }) => id)
}
const ORDER: number[] = [PART.dress, PART.hair, PART.shoes, PART.headwear, PART.jewels, PART.back]
