/*
 * Translates a doll into the `Character` record from which a figure is drawn. The doll's set is
 * resolved to a theme; hair style, fringe, headwear, silhouette and mood then pick entries from
 * the tables here, while the palette supplies the clothes' colours. Tables typed `Partial` have
 * their fallback at the lookup in `asStudent`, so a name they lack still yields a hat, fringe or
 * dress. The result is a new object and the doll is left unchanged.
 */
import type { Person } from '../dolls'
import { HAIR_COLORS } from '../head/hair/colors'
import { hairOf } from '../head/hair/cuts'
import { IRISES } from '../head/makeup/tables'
import { SKINS } from '../head/skin'
import { theme } from '../themes'
import type { HairStyle, Headwear, Palette, Silhouette } from '../themes'
import type { Character, Hair, Wear } from './Character'
import type { Hat } from './drawing/hats'

/**
 * The full `Record` makes the compiler demand an entry for a new style, which is why the lookup
 * has no fallback. Several styles share one drawing: `twins`, `lowtwins` and `pigtails` come out
 * alike.
 */
const HAIR: Record<HairStyle, Pick<Hair, 'back' | 'tails' | 'lock'>> = {
  waves: { back: 'wavy', lock: 62 },
  loose: { back: 'long', lock: 60 },
  straight: { back: 'long', lock: 70 },
  curls: { back: 'wavy', lock: 50 },
  drills: { back: 'wavy', lock: 66 },
  halfup: { back: 'long', lock: 66 },
  loops: { back: 'long', tails: 'buns', lock: 60 },
  flicks: { back: 'bob', lock: 44 },
  bob: { back: 'bob', lock: 36 },
  pixie: { back: 'up', lock: 26 },
  short: { back: 'up', lock: 26 },
  prince: { back: 'up', lock: 30 },
  tousled: { back: 'fluffy', lock: 30 },
  pony: { back: 'up', tails: 'pony', lock: 28 },
  sidepony: { back: 'up', tails: 'pony', lock: 28 },
  twins: { back: 'up', tails: 'twin', lock: 30 },
  lowtwins: { back: 'up', tails: 'twin', lock: 30 },
  pigtails: { back: 'up', tails: 'twin', lock: 30 },
  buns: { back: 'up', tails: 'buns', lock: 40 },
  topbun: { back: 'up', tails: 'knot', lock: 44 },
  braid: { back: 'up', tails: 'braid', lock: 0 },
}

const FRINGES: Partial<Record<string, Hair['fringe']>> = { curtain: 'parted', sweep: 'swept', wisps: 'curled' }

/** What has no drawing of its own becomes a flower pin. */
const HATS: Partial<Record<Headwear, Hat>> = {
  berry: 'berry',
  planets: 'planet',
  crown: 'tiara',
  tiara: 'tiara',
  lotus: 'blossom',
  foxears: 'ears',
  catears: 'ears',
  butterfly: 'butterfly',
  tophat: 'tophat',
  rainbow: 'horn',
  veil: 'daisies',
  bow: 'bow',
  maidcap: 'frill',
  crescent: 'moon',
}

/**
 * A function, since the colours depend on the palette. `cut`, `neck` and `sleeve` are required
 * because `asStudent` has no defaults for them; other fields replace its defaults.
 */
type Dress = (palette: Palette) => Pick<Wear, 'cut' | 'neck' | 'sleeve'> & Partial<Wear>
const party: Dress = ({ pale }) => ({ cut: 'tutu', neck: 'strap', sleeve: 'puff', socks: pale, sockTop: 'ankle' })
const wrapped: Dress = ({ second }) => ({ cut: 'long', neck: 'sailor', sleeve: 'long', skirt: second, belt: second })
const DRESSES: Partial<Record<Silhouette, Dress>> = {
  ballgown: () => ({ cut: 'gown', neck: 'strap', sleeve: 'puff' }),
  gown: ({ pale, second }) => ({ cut: 'gown', neck: 'strap', sleeve: 'petal', sleeveColor: second, gloves: pale }),
  tutu: ({ accent }) => ({ cut: 'tutu', neck: 'strap', sleeve: 'none', bangle: accent, dots: accent, knot: 'star' }),
  petals: () => ({ cut: 'petal', neck: 'strap', sleeve: 'petal', knot: 'flower' }),
  bubble: ({ second }) => ({ cut: 'tutu', neck: 'hood', sleeve: 'long', skirt: second, boots: true, knot: 'star' }),
  // `skirt` has to follow the spread, otherwise the second colour set by `wrapped` would win over
  // the main one.
  robe: (palette) => ({ ...wrapped(palette), skirt: palette.main }),
  kimono: wrapped,
  pinafore: ({ pale }) => ({ cut: 'pleat', neck: 'sailor', sleeve: 'puff', socks: pale, sockTop: 'calf' }),
  maid: ({ pale }) => ({ cut: 'tutu', neck: 'sailor', sleeve: 'puff', socks: pale, sockTop: 'knee', knot: 'heart' }),
}

/**
 * Other moods give undefined, for which `mouths` has its default `soft`.
 */
const SMILES: Partial<Record<Person['mood'], Character['smile']>> = { wink: 'open', laugh: 'open' }

/** A doll as she goes to class: her own skin, eyes, hair and dress, in the drawn figures' manner. */
export function asStudent({ set, skin, makeup, mood, hairColor }: Person): Character {
  const look = theme(set)
  const { palette } = look
  // A hair colour of the doll's own goes before the theme's, and it is put in before `hairOf`
  // resolves the cut and the dye.
  const { style, color, fringe, dye } = hairOf({ ...look, hairColor: hairColor ?? look.hairColor })
  // The first matching makeup id decides. Its number counts from 1, so `ty_tongkong3` reads
  // `IRISES[2]`; without a match the first entry is taken. The number must lie within the table,
  // as `!` checks nothing at run time.
  const iris = IRISES[Number(makeup.map((id) => /^ty_tongkong(\d+)$/.exec(id)?.[1]).find(Boolean) ?? 1) - 1]!
  // Order matters inside `wear`: the dress is spread last, so `bubble` turns the skirt from the
  // main to the second colour but keeps the default trim. The fox motif goes before the mood: a
  // laughing fox still gets the `cat` mouth.
  return {
    skin: SKINS[skin].base,
    eyes: iris.colors[2],
    pupil: iris.pupil === 'heart' || iris.pupil === 'star' ? iris.pupil : undefined,
    smile: look.motif === 'fox' ? 'cat' : SMILES[mood],
    wings: look.pieces.includes('beibu') || look.motif === 'butterfly' ? palette.second : undefined,
    tail: look.motif === 'fox',
    hat: HATS[look.headwear] ?? 'pin',
    hair: {
      ...HAIR[style],
      color: HAIR_COLORS[color][1],
      tip: dye,
      fringe: FRINGES[fringe ?? ''] ?? 'full',
      tie: palette.accent,
    },
    wear: {
      top: palette.main,
      skirt: palette.main,
      under: palette.second,
      trim: palette.second,
      bow: palette.accent,
      belt: palette.second,
      buckle: palette.accent,
      shoes: palette.accent,
      ...(DRESSES[look.silhouette] ?? party)(palette),
    },
  }
}
