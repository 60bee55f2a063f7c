import type { BrushRow } from '../../src/data/tables/dressUp'
import type { ItemRow } from '../../src/data/tables/items'
import type { Keyed } from '../../src/data/tables/index'
import { icon } from './paths'

/** Number of an item's name in the text table `item_db`. */
const text = (entry: number) => `item_db.${entry}`

const good = (id: string, name: string, entry: number, picture: string, initCount = 0): ItemRow => ({
  id,
  type: 1,
  name,
  tlite: text(entry),
  icon: icon(picture),
  initCount,
})

const counted: ItemRow[] = [
  good('1000', 'Diamonds', 1, 'diamond', 30),
  good('1001', 'Coins', 2, 'coin', 1000),
  good('1002', 'Energy', 3, 'flame'),
  // Prices that are not taken from the bag: real money and a rewarded video.
  good('1003', 'Cash', 5, 'bag'),
  good('1004', 'Video', 6, 'film'),
  good('1005', 'Experience', 7, 'star'),
  { ...good('1006', 'Crystals', 8, 'diamond'), icon: 'res/icon/crystal.png' },
  good('1010', 'Assist tickets', 9, 'ticket', 3),
  good('1011', 'Match tickets', 10, 'ticket', 2),
  good('1014', 'Votes', 12, 'heart', 5),
  // The votes refill up to the count of this one.
  good('1015', 'Votes', 12, 'heart', 5),
  good('1020', 'Mood', 13, 'mood'),
  good('1022', 'Energy', 3, 'flame'),
  good('1024', 'Energy', 3, 'flame'),
  good('1025', 'Energy', 3, 'flame'),
  good('1026', 'Gift pack', 24, 'gift'),
  good('cat_exp', 'Cat experience', 14, 'cat'),
  // What a gift code gives by the hundred; it turns into coins at once.
  { ...good('2', 'Gift pack', 24, 'gift'), autoSell: true, sellItemId: '1001', sellPrice: 10 },
]

const others: ItemRow[] = [
  { ...good('1032', 'Ball gift', 15, 'gift'), type: 3, wrapId: '1032' },
  // Lies in every second gift of the ball, and holds its next part.
  { ...good('1033', 'Gift pack', 24, 'gift'), type: 3, wrapId: '22' },
  { ...good('role_level', 'Doll level', 21, 'crown', 1), type: 4, subType: 1, baseUp: 'role_level' },
  { ...good('cat', 'Lucky cat', 22, 'cat', 1), type: 4, subType: 0, baseUp: 'cat' },
]

/** What the doll wears during a skincare visit. The room must not offer it, so it is no outfit part. */
const worn = (id: string, name: string, gid: number, viewList: string[]): ItemRow => ({
  id,
  type: 2,
  subType: 3,
  gid,
  name,
  icon: icon('brush'),
  viewList,
})

/** Part types above 14 stand for places on the face that only skincare uses. */
const skincareParts: ItemRow[] = [
  worn('mianwen_zang', 'Dusty face', 6, ['mianwen', 'mianwen_zang']),
  worn('ty_heitou', 'Nose strip', 15, ['ty_heitou', 'heitou']),
  worn('heitoutie', 'Used nose strip', 16, ['heitoutie']),
  worn('ty_mianmo', 'Face mask', 17, ['ty_mianmo', 'mianmo_empty']),
  worn('mianmo', 'Wet face mask', 18, ['mianmo_fill']),
  worn('hf_taozhuang', 'Robe', 12, ['hf_yifu', 'hf_xiezi']),
  worn('hf_toushi', 'Towel', 9, ['hf_toushi']),
  worn('ty_douyin', 'Spot', 19, ['ty_douyin']),
  worn('ty_shuidi', 'Water drop', 20, ['ty_shuidi']),
]

/** The finger holds a product below its middle, so that it stays in sight; `anchor` is where it does its work. */
const IN_HAND = { holdOffset: [0, -50], anchor: [100, 100] } satisfies Partial<BrushRow>

/** Steps with products, by their number, and what is held for them. Peeling is done with bare fingers. */
const STEPS: Record<number, { name: string; brush: string; held?: Partial<BrushRow> }> = {
  0: { name: 'soap', brush: '11' },
  // The water lands below the shower's head.
  1: { name: 'shower', brush: '12', held: { holdOffset: [-20, -50], anchor: [30, 160] } },
  2: { name: 'towel', brush: '13' },
  3: { name: 'nose strip', brush: '14', held: { resPath: tool('stamp_30') } },
  5: { name: 'face mask', brush: '15', held: { resPath: tool('stamp_72') } },
  7: { name: 'tweezers', brush: '16', held: { holdOffset: [-30, -30], anchor: [34, 34] } },
  8: { name: 'cream', brush: '17', held: { anchor: [100, 60] } },
}

/** Each step offers three: for coins, for diamonds, for a video. A run of them scores from 110 to 180. */
const PRODUCTS = [
  { name: 'Daisy', score: 10, price: 50 },
  { name: 'Honey', score: 20, price: 2 },
  { name: 'Rose', score: 15, price: 0 },
]

const products: ItemRow[] = Object.entries(STEPS).flatMap(([step, { name, brush }]) =>
  PRODUCTS.map((product, order) => ({
    id: `3${step}0${order}`,
    type: 2,
    subType: 0,
    gid: Number(step),
    order,
    name: `${product.name} ${name}`,
    icon: tool(`${name.replace(' ', '_')}_${order}`),
    p1: `${brush}${order}`,
    num0: product.score,
    num1: product.price,
  })),
)

export const GOODS: ItemRow[] = [...counted, ...others, ...skincareParts, ...products]

/** Pictures of things held in the hand, 200 x 200. */
function tool(name: string): string {
  return `res/ui/brush/${name}.png`
}

const MAKEUP_TOOLS = ['brow_pencil', 'mascara', 'shadow_brush', 'blush_brush', 'lipstick']
/** Width of each tool's stamp in the paint mask; a thin one needs patience. */
const TIPS = [30, 30, 44, 24, 30]
/** The colour deepens with each stroke, so that a half of the face takes five to eight. */
const COATS = [11, 8, 8, 4, 6]

/** The finger holds the handle, so that the tip at the upper left stays in sight. */
const HELD = { holdOffset: [-115, -115], anchor: [30, 30] } satisfies Partial<BrushRow>

export const brush_db: Keyed<BrushRow> = {
  ...Object.fromEntries(
    MAKEUP_TOOLS.map((name, i): [string, BrushRow] => [
      String(i + 1),
      {
        icon: tool(name),
        ...HELD,
        resPath: tool(`stamp_${TIPS[i]}`),
        coats: COATS[i],
      },
    ]),
  ),
  '10': { icon: tool('blush_brush'), ...HELD, resPath: tool('stamp_24') },
  ...Object.fromEntries(
    products.map((product): [string, BrushRow] => [
      product.p1!,
      { icon: product.icon, resPath: tool('stamp_20'), ...IN_HAND, ...STEPS[product.gid!]!.held },
    ]),
  ),
}
