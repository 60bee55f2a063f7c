/** Every outfit set as a theme: hair, headwear, jewels and clothes of a set are all drawn from its record. */
export interface Theme {
  /** Beginning of the set's model ids: "zqk_008" has "zqk_008_toufa", "zqk_008_yifu" ... */
  id: string
  name: string
  chinese: string
  /** What a player should feel and recognise at a glance. */
  mood: string
  palette: Palette
  motif: Motif
  silhouette: Silhouette
  length: 'short' | 'knee' | 'long'
  hair: HairStyle
  /** A name of `HAIR_COLORS`. */
  hairColor: HairColor
  headwear: Headwear
  pieces: Piece[]
}

/** Colours as "#rrggbb": `main` covers most, `accent` is for bows and small things, `deep` for lines and folds. */
export interface Palette {
  main: string
  second: string
  accent: string
  pale: string
  deep: string
  metal: string
}

// prettier-ignore
export type Motif =
  | 'rose' | 'anchor' | 'moon' | 'candy' | 'leaf' | 'bolt' | 'pumpkin' | 'feather' | 'snowflake' | 'blossom' | 'shell'
  | 'cat' | 'sunflower' | 'strawberry' | 'bunny' | 'note' | 'star' | 'cake' | 'heart' | 'cloud' | 'peacock' | 'lavender'
  | 'planet' | 'sheep' | 'butterfly' | 'bee' | 'clover' | 'gem' | 'wave' | 'lotus' | 'fox' | 'book' | 'gear' | 'flame'
  | 'rainbow' | 'tulip' | 'cherry' | 'crown' | 'lemon' | 'drop'

// prettier-ignore
export type Silhouette =
  | 'ballgown' | 'princess' | 'tutu' | 'tiers' | 'petals' | 'mermaid' | 'sailor' | 'school' | 'maid' | 'robe' | 'kimono'
  | 'gown' | 'cape' | 'overall' | 'hoodie' | 'jacket' | 'trousers' | 'pinafore' | 'bubble' | 'pyjamas'

// prettier-ignore
export type HairStyle =
  | 'waves' | 'loose' | 'straight' | 'curls' | 'drills' | 'bob' | 'pixie' | 'pony' | 'sidepony' | 'twins' | 'lowtwins'
  | 'buns' | 'topbun' | 'braid' | 'pigtails' | 'halfup' | 'short' | 'tousled' | 'prince' | 'loops' | 'flicks'

// prettier-ignore
export type HairColor =
  | 'honey' | 'chestnut' | 'ink' | 'rose' | 'lilac' | 'mint' | 'copper' | 'silver' | 'sky' | 'lemon' | 'cherry' | 'cocoa'
  | 'violet' | 'peach' | 'snow' | 'sea'

// prettier-ignore
export type Headwear =
  | 'tiara' | 'wreath' | 'bow' | 'sailorhat' | 'crescent' | 'candybow' | 'cap' | 'witchhat' | 'icecrown' | 'kanzashi'
  | 'shellcrown' | 'catears' | 'strawhat' | 'bunnyears' | 'headphones' | 'starpins' | 'berry' | 'tricorn' | 'halo'
  | 'plume' | 'planets' | 'sleepmask' | 'butterfly' | 'antennae' | 'beret' | 'crown' | 'corals' | 'lotus' | 'foxears'
  | 'graduate' | 'tophat' | 'horns' | 'rainbow' | 'veil' | 'maidcap' | 'band' | 'towel' | 'none'

export const PIECES = {
  toufa: 'hair',
  toushi: 'headwear',
  ershi: 'earrings',
  jingshi: 'necklace',
  yifu: 'dress',
  xiezi: 'shoes',
  wazi: 'socks',
  shoushi: 'hand piece',
  beibu: 'back piece',
} as const
export type Piece = keyof typeof PIECES

// prettier-ignore
const LETTERS = { T: 'toufa', S: 'toushi', E: 'ershi', J: 'jingshi', Y: 'yifu', X: 'xiezi', W: 'wazi', H: 'shoushi', B: 'beibu' } as const

// Colours: main second accent pale deep metal. Last column: the pieces that exist, by the letters of `LETTERS`.
// prettier-ignore
export const THEMES: Theme[] = [
  set('zqk_008', 'Rose Princess', '玫瑰公主', 'the dream gown of a garden full of roses', 'ff8fb8 ffe3ee d8325f fff7fa a8376a ffd98a', 'rose', 'ballgown', 'long', 'waves honey tiara', 'TSEJYXWHB'),
  set('zqk_009', 'Sailor Cadet', '水手学员', 'fresh wind, first day on the school ship', '3d63c9 ffffff f0405a e8f2ff 233a86 ffd060', 'anchor', 'sailor', 'short', 'lowtwins chestnut sailorhat', 'TSEJYXWHB'),
  set('zqk_010', 'Moon Priestess', '月之祭司', 'still night, silver light on deep blue silk', '4a4a9e 8f8fe0 ffe9a0 e6e6ff 26265e dfe6ff', 'moon', 'gown', 'long', 'straight silver crescent', 'TSEJYXHB'),
  set('zqk_011', 'Candy Shop', '糖果屋', 'sprinkles, lollipops and a giggle', '7fe3d0 ffb3d9 ff5fa0 fff4c9 2f9c94 ffc84a', 'candy', 'bubble', 'short', 'twins rose candybow', 'TSEJYXWHB'),
  set('zqk_013', 'Forest Fairy', '森林仙子', 'leaves, dew and dragonfly wings', '7cc96a d6f2a0 ff9ec4 f4ffe0 3d7d45 e8cf6a', 'leaf', 'petals', 'short', 'braid copper wreath', 'TSEJYXWB'),
  set('zqk_015', 'Skate Star', '滑板明星', 'loud colours, quick wheels, big hoodie', 'ffd23f 8e5cf0 ff4f8b fffbe2 5a2fb0 d8dcf0', 'bolt', 'hoodie', 'short', 'buns lilac cap', 'TSEYXWHB'),
  set('zqk_016', 'Little Witch', '小魔女', 'pumpkin lights and a friendly spell', '5b3a8f ff9a3c 9be35a e9d8ff 2d1b52 ffb84a', 'pumpkin', 'tiers', 'short', 'curls violet witchhat', 'TSEYXWHB'),
  set('zqk_018', 'Swan Ballet', '天鹅芭蕾', 'white feathers on tiptoe', 'ffffff e3ecff b9c8f5 ffffff 8c9cd0 e6ecff', 'feather', 'tutu', 'short', 'topbun snow none', 'TEJYXWHB'),
  set('zqk_020', 'Lemon Soda', '柠檬汽水', 'ice cubes, straws and a beach at noon', 'fff06a 5fd8e8 ff9f4a fffde0 c0a010 fff0b0', 'lemon', 'overall', 'short', 'sidepony lemon band', 'TSJYXWHB'),
  set('zqk_021', 'Cherry Blossom', '樱花和风', 'petals drift over a quiet temple path', 'ffc2d6 b83a5e ffe08a fff6f8 7a2444 ffcf6a', 'blossom', 'kimono', 'long', 'halfup ink kanzashi', 'TSJYXHB'),
  set('zqk_022', 'Mermaid Song', '人鱼之歌', 'pearls, corals and a scale tail that shimmers', '37c6c0 8f7df0 ff9a8a e0fff8 14777f ffe6c8', 'shell', 'mermaid', 'long', 'waves sea shellcrown', 'TSEYXWHB'),
  set('zqk_023', 'Cat Café', '猫咪咖啡', 'cocoa, cream and a purr under the table', '8a5a44 fff1dc ff8fa0 fff9f0 4f2f28 ffcf80', 'cat', 'maid', 'knee', 'bob cocoa catears', 'TSEYXB'),
  set('zqk_024', 'Sunflower Picnic', '向日葵野餐', 'a checked blanket in the tall yellow field', 'ffd84a 5aa0e8 7cc25a fffbe0 b8761c ffe08a', 'sunflower', 'pinafore', 'knee', 'pony honey none', 'TEJYXW'),
  set('zqk_026', 'Lucky Clover', '幸运草', 'plaid and a pocket full of luck', '3fa860 f7e6b8 d9603c f4ffe9 1f6038 f0c860', 'clover', 'school', 'short', 'pigtails copper beret', 'TSYXW'),
  set('zqk_028', 'Bunny Hop', '蹦蹦兔', 'fluffy ears and a carrot in the pocket', 'e9d4ff ffffff ff9d4a fff8ff 9a6fd0 ffe0b0', 'bunny', 'overall', 'short', 'pixie peach bunnyears', 'TSYXW'),
  set('zqk_030', 'Idol Live', '偶像舞台', 'spotlights, glitter, the crowd sings along', 'ff3f8e 2b2140 46e0e8 ffe0f0 7a1450 e8ecff', 'note', 'jacket', 'short', 'sidepony cherry none', 'TEJYXW'),

  set('vmr_001', 'Starry Night', '星夜', 'a night sky to wear, with a comet for a sash', '28356f 6f7cf0 ffe27a dfe4ff 141b45 ffe27a', 'star', 'ballgown', 'long', 'loose ink starpins', 'TSJYXWHB'),
  set('vmr_002', 'Birthday Cake', '生日蛋糕', 'layers of cream, candles and one cherry on top', 'fff0d2 ff9fc0 e8354f ffffff c9785a ffd27a', 'cake', 'tiers', 'knee', 'drills lemon tophat', 'TSEJYXWHB'),
  set('vmr_003', 'Pirate Captain', '海盗船长', 'a bold hat, a map and the wind behind her', 'b3283c 2c2a3a ffc84a fff2df 5e1422 ffc84a', 'wave', 'jacket', 'short', 'braid chestnut tricorn', 'TSEJYXH'),
  set('vmr_004', 'Little Angel', '小天使', 'cloud soft, feather light, a ring of gold', 'ffffff ffe9b8 9fd6ff fffdf4 c9a860 ffdf7e', 'cloud', 'gown', 'long', 'curls lemon halo', 'TSEYXB'),
  set('vmr_005', 'Cherry Pop', '樱桃波普', 'dots, gum bubbles and a shiny diner counter', 'e82f4a ffffff 3fb8a8 fff0f0 8e1028 e8ecf4', 'cherry', 'pinafore', 'short', 'pony ink bow', 'TSJYXHB'),
  set('vmr_006', 'Lavender Tea', '薰衣草茶会', 'a purple field, a warm cup, an old fashioned bow', 'b79cec f1e8ff 7fae7a fbf8ff 6a4fb0 e8cf9a', 'lavender', 'princess', 'knee', 'lowtwins lilac strawhat', 'TSEJYXH'),
  set('vmr_008', 'Galaxy Pilot', '银河领航员', 'rings of planets and boots for the moon', 'f4f6ff 7a5cff ff6fae ffffff 3a2f7e c8d4ff', 'planet', 'bubble', 'short', 'bob violet planets', 'TSEJYXWHB'),
  set('vmr_098', 'Rainbow Wings', '彩虹之翼', 'wings in all colours after the rain', 'ff9ab8 ffe27a 7ad8ff ffffff a070e0 ffe9a0', 'rainbow', 'petals', 'short', 'loose peach none', 'B'),
  set('vmr_099', 'Sleepy Sheep', '瞌睡小羊', 'counting sheep in woolly pyjamas', 'cfe6ff fffaf0 ffc96a ffffff 7d9fce ffe6b0', 'sheep', 'pyjamas', 'long', 'tousled snow sleepmask', 'SYX'),

  set('vmr_ip001', 'Library Scholar', '图书馆学者', 'an inkwell, a cloak and a thousand stories', '4a6b52 e9d9b8 b0503a faf4e4 28402f d8b060', 'book', 'cape', 'knee', 'braid cocoa graduate', 'TSEJYXH'),
  set('vmr_ip002', 'Honey Bee', '蜜糖蜂', 'stripes, honey drops and busy little wings', 'ffc52e 3f2d2a ff8a3c fff6d0 8a5210 ffd45a', 'bee', 'bubble', 'short', 'buns honey antennae', 'TSEJYXHB'),
  set('vmr_ip003', 'Strawberry Milk', '草莓牛奶', 'the sweet first dress: soft pink, ribbons, berries', 'ffb0c8 ffffff f0486a fff4f6 c2456c ffd98a', 'strawberry', 'princess', 'short', 'halfup honey berry', 'TSEYX'),
  set('vmr_ip004', 'Ruby Queen', '红宝石女王', 'a court in red velvet bows to her', 'c81e3e 2d1526 ffcf5a ffe0e0 6e0a22 ffcf5a', 'gem', 'ballgown', 'long', 'drills ink crown', 'TSEYXH'),
  set('vmr_ip005', 'Coral Reef', '珊瑚礁', 'warm shallow water, striped fish all around', 'ff7f66 42c8e0 ffe08a fff0ea c03f3a ffe2b0', 'drop', 'tiers', 'knee', 'sidepony sea corals', 'TSJYXH'),
  set('vmr_ip006', 'Lotus Maiden', '荷花仙', 'ink painted lotus over a green pond', '9fe0c4 f7a8c6 f0d070 f6fffa 3f8f78 f0d88a', 'lotus', 'robe', 'long', 'loops ink lotus', 'TSEJYXH'),
  set('vmr_ip007', 'Fox Shrine', '狐狸神社', 'red gates, white sleeves, a clever smile', 'fffaf4 e2432e ffb54a ffffff 8c1f1a ffcf6a', 'fox', 'kimono', 'long', 'straight copper foxears', 'TSJYX'),
  set('vmr_ip008', 'Butterfly Garden', '蝶舞花园', 'blue wings rest on a skirt of petals', '5fa8ff c8b0ff ffd75a eef4ff 2f5fb8 ffe29a', 'butterfly', 'petals', 'knee', 'flicks sky butterfly', 'TSEJYX'),
  set('vmr_ip009', 'Clockwork Doll', '发条人偶', 'brass cogs tick under brown lace', 'a8744a f6e2c0 3f9c9a fff6e4 5a3824 e0a850', 'gear', 'princess', 'knee', 'pigtails chestnut tophat', 'TSEJYXH'),
  set('vmr_ip010', 'Little Dragon', '小火龙', 'tiny horns, warm scales, a spark when she laughs', 'ff6a3a 7a2f8f ffd24a fff0dc a02818 ffc84a', 'flame', 'jacket', 'short', 'twins cherry horns', 'TSEJYX'),
  set('vmr_ip011', 'Rainbow Unicorn', '彩虹独角兽', 'pastel mane, one bright horn, sugar clouds', 'ffffff ffb8e0 8fd8ff fff6ff b080e0 ffe08a', 'rainbow', 'tutu', 'short', 'pony lilac rainbow', 'TSEYXHB'),
  set('vmr_ip012', 'Spring Bride', '春日新娘', 'lace, tulips and bells on a bright morning', 'fffdfa ffd6e2 b6e0a0 ffffff c8a0a8 ffe6b0', 'tulip', 'gown', 'long', 'curls rose veil', 'TSEJYXB'),
  set('vmr_ip013', 'Peacock Dance', '孔雀舞', 'emerald eyes open in a fan of feathers', '1fa58c 2a5fc0 ffc23c d8fff0 0c5a5c ffcf5a', 'peacock', 'mermaid', 'long', 'topbun ink plume', 'TSEJYXB'),
  set('vmr_ip014', 'Sweetheart Maid', '甜心女仆', 'a striped awning, a slice of cake, one red heart', '7f9df2 ffffff ff4f7a f1f5ff 4459b0 ffd98a', 'heart', 'maid', 'short', 'twins silver maidcap', 'TSEJYXB'),
  set('vmr_ip016', 'Snow Queen', '冰雪女王', 'a palace of ice that glitters at noon', '8fd8ff e8faff 4a9df0 ffffff 2f6fb8 e4f4ff', 'snowflake', 'cape', 'long', 'loose snow icecrown', 'TSEJYX'),

  set('hf', 'Spa Day', '护肤时光', 'a soft robe, warm towels, time for her skin', 'ffd7e4 ffffff 9fdccb fffafb d88aa6 ffe6b0', 'drop', 'robe', 'knee', 'loose honey towel', 'SYX'),
]

export function theme(id: string): Theme {
  const found = THEMES.find((one) => one.id === id)
  if (!found) throw new Error(`No outfit set "${id}" among the ${THEMES.length} themes`)
  return found
}

/** Model ids of one kind of piece, for example all hair: [["zqk_008_toufa", theme], ...]. */
export function modelsOf(piece: Piece): [string, Theme][] {
  return THEMES.filter((one) => one.pieces.includes(piece)).map((one) => [`${one.id}_${piece}`, one])
}

function set(
  id: string,
  name: string,
  chinese: string,
  mood: string,
  colors: string,
  motif: Motif,
  silhouette: Silhouette,
  length: Theme['length'],
  head: string,
  letters: string,
): Theme {
  const [main, second, accent, pale, deep, metal] = colors.split(' ').map((color) => '#' + color) as string[]
  const [hair, hairColor, headwear] = head.split(' ')
  return {
    id,
    name,
    chinese,
    mood,
    palette: { main, second, accent, pale, deep, metal } as Palette,
    motif,
    silhouette,
    length,
    hair: hair as HairStyle,
    hairColor: hairColor as HairColor,
    headwear: headwear as Headwear,
    pieces: [...letters].map((letter) => LETTERS[letter as keyof typeof LETTERS]),
  }
}
