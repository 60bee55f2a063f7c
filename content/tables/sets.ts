import { THEMES } from '../themes'
import type { Piece, Theme } from '../themes'
import type { Style } from './styles'

/** An outfit set as the tables know it. */
export interface OutfitSet {
  /** Number in the ids of its parts: 26 in "15026". */
  number: number
  theme: Theme
  quality: number
  styles: [Style, Style]
}

// prettier-ignore
const TASTE: Record<string, [quality: number, Style, Style]> = {
  zqk_008: [5, 'elegant', 'sweet'], zqk_009: [2, 'bright', 'cool'], zqk_010: [4, 'dreamy', 'elegant'],
  zqk_011: [3, 'sweet', 'lively'], zqk_013: [3, 'bright', 'dreamy'], zqk_015: [2, 'lively', 'cool'],
  zqk_016: [3, 'dreamy', 'lively'], zqk_018: [4, 'elegant', 'dreamy'], zqk_020: [5, 'bright', 'lively'],
  zqk_021: [4, 'elegant', 'bright'], zqk_022: [5, 'dreamy', 'bright'], zqk_023: [2, 'sweet', 'lively'],
  zqk_024: [1, 'bright', 'lively'], zqk_026: [1, 'bright', 'elegant'], zqk_028: [1, 'lively', 'sweet'],
  zqk_030: [3, 'cool', 'lively'],
  vmr_001: [5, 'dreamy', 'cool'], vmr_002: [4, 'sweet', 'elegant'], vmr_003: [3, 'cool', 'lively'],
  vmr_004: [4, 'elegant', 'bright'], vmr_005: [4, 'lively', 'sweet'], vmr_006: [3, 'dreamy', 'sweet'],
  vmr_008: [3, 'cool', 'dreamy'], vmr_098: [5, 'bright', 'dreamy'], vmr_099: [4, 'sweet', 'dreamy'],
  vmr_ip001: [4, 'elegant', 'cool'], vmr_ip002: [2, 'lively', 'bright'], vmr_ip003: [2, 'sweet', 'bright'],
  vmr_ip004: [4, 'elegant', 'cool'], vmr_ip005: [3, 'lively', 'sweet'], vmr_ip006: [3, 'elegant', 'dreamy'],
  vmr_ip007: [3, 'cool', 'elegant'], vmr_ip008: [2, 'dreamy', 'bright'], vmr_ip009: [3, 'elegant', 'sweet'],
  vmr_ip010: [4, 'lively', 'cool'], vmr_ip011: [5, 'sweet', 'dreamy'], vmr_ip012: [5, 'elegant', 'sweet'],
  vmr_ip013: [5, 'elegant', 'lively'], vmr_ip014: [4, 'cool', 'sweet'], vmr_ip016: [4, 'cool', 'elegant'],
}

/** Sets with hair are numbered from 1 in the order of the themes; what has none follows behind them. */
export const SETS: OutfitSet[] = THEMES.filter(({ id }) => id in TASTE)
  .sort((a, b) => Number(b.pieces.includes('toufa')) - Number(a.pieces.includes('toufa')))
  .map((theme, i) => {
    const [quality, ...styles] = TASTE[theme.id]!
    return { number: i + 1, theme, quality, styles }
  })

/** Model ids of a set, for those of the pieces that it has. */
export const models = ({ theme }: OutfitSet, ...pieces: Piece[]) =>
  pieces.filter((piece) => theme.pieces.includes(piece)).map((piece) => `${theme.id}_${piece}`)
