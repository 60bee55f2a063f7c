import { THEMES } from '../themes'
import type { Piece, Theme } from '../themes'

/** An outfit set as the tables know it. */
export type OutfitSet = { theme: Theme } & NonNullable<Theme['parts']>

export const SETS: OutfitSet[] = THEMES.flatMap((theme) => (theme.parts ? [{ theme, ...theme.parts }] : []))

/** Model ids of a set, for those of the pieces that it has. */
export const models = ({ theme }: OutfitSet, ...pieces: Piece[]) =>
  pieces.filter((piece) => theme.pieces.includes(piece)).map((piece) => `${theme.id}_${piece}`)
