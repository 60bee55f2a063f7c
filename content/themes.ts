import { readdirSync } from 'node:fs'
import type { Style } from './tables/styles'
import { checkUse } from './workshop/uses'

/** An outfit set: hair, headwear, jewels and clothes are all drawn from this record, which its file in `clothes/sets` begins with. */
export interface Theme {
  /** Beginning of the set's model ids: "zqk_008" has "zqk_008_toufa", "zqk_008_yifu" ... */
  id: string
  name: string
  chinese: string
  /** What a player should feel and recognise at a glance. */
  mood: string
  /** How players own its pieces; absent when they cannot. */
  parts?: {
    /**
     * Ends the ids of its parts ("15026" is hair 26) and is the suit's own id. Players' records name parts by these ids:
     * it stays for good, and no other set ever gets it.
     */
    number: number
    /** Of its back piece, where that is another. */
    backNumber?: number
    /** 1 to 5 stars. */
    quality: number
    styles: [Style, Style]
  }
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

const FOLDER = 'content/clothes/sets'

/** The file that holds a set's theme and sews its clothes. */
const fileOf = new Map<Theme, string>()
for (const file of readdirSync(FOLDER)) {
  // Loaded by name, so that a new set changes only what is made from its theme.
  const { theme } = (await import(`./clothes/sets/${file.replace('.ts', '')}.ts`)) as { theme: Theme }
  fileOf.set(theme, `${FOLDER}/${file}`)
}
export const sourceOf = (set: Theme): string => fileOf.get(set)!

/** In the order of their parts' numbers; last what nobody can own. */
export const THEMES: Theme[] = [...fileOf.keys()].sort(
  (a, b) => (a.parts?.number ?? Infinity) - (b.parts?.number ?? Infinity),
)

const ownerOf = new Map<number, Theme>()
for (const set of THEMES) {
  if (!set.parts) continue
  const { number } = set.parts
  const owner = ownerOf.get(number)
  if (owner) throw new Error(`parts.number ${number} is taken twice: by ${sourceOf(owner)} and ${sourceOf(set)}`)
  ownerOf.set(number, set)
}

export function theme(id: string): Theme {
  const found = THEMES.find((one) => one.id === id)
  if (!found) throw new Error(`No outfit set "${id}" among the ${THEMES.length} themes`)
  checkUse(id, found)
  return found
}

/** For the `uses` of a job that draws these sets. */
export const themesOf = (...ids: string[]): Record<string, Theme> =>
  Object.fromEntries(ids.map((id) => [id, theme(id)]))

/** Model ids of one kind of piece, for example all hair: [["zqk_008_toufa", theme], ...]. */
export function modelsOf(piece: Piece): [string, Theme][] {
  return THEMES.filter((one) => one.pieces.includes(piece)).map((one) => [`${one.id}_${piece}`, one])
}
