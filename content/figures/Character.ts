import type { PupilShape, SmileKind } from './drawing/face'
import type { BackHair, Fringe } from './drawing/hair'
import type { Hat } from './drawing/hats'
import type { SkirtCut } from './drawing/skirts'

/** All that a new figure needs; colours as "#rrggbb". */
export interface Character {
  skin: string
  /** Colour of the irises. */
  eyes: string
  pupil?: PupilShape
  /** Degrees by which the outer corners of the eyes are raised. */
  tilt?: number
  smile?: SmileKind
  freckles?: boolean
  glasses?: string
  wings?: string
  hat: Hat
  hair: Hair
  wear: Wear
  /** Has a cat's tail. */
  tail?: boolean
}

export interface Hair {
  color: string
  tip?: string
  fringe: Fringe
  back: BackHair
  tails?: 'twin' | 'pony' | 'braid' | 'buns' | 'knot'
  /** Length of the locks before the ears. */
  lock: number
  /** Colour of what holds a tail. */
  tie?: string
}

export interface Wear {
  top: string
  skirt: string
  under?: string
  trim: string
  cut: SkirtCut
  neck: 'strap' | 'sailor' | 'fur' | 'hood' | 'jacket'
  sleeve: 'none' | 'puff' | 'petal' | 'long'
  sleeveColor?: string
  /** Line down a long sleeve. */
  stripe?: string
  jacket?: string
  gloves?: string
  bangle?: string
  bow?: string
  badge?: 'heart' | 'star' | 'flower'
  belt?: string
  buckle?: string
  knot?: 'bow' | 'heart' | 'star' | 'flower' | 'none'
  /** Stars on the skirt. */
  dots?: string
  plaid?: string
  shoes: string
  sole?: string
  /** false: shoes without a strap. */
  strap?: boolean
  boots?: boolean
  socks?: string
  sockTop?: 'knee' | 'calf' | 'ankle' | 'tights'
  sockTrim?: string
}
