import type { IconName } from '../../ui/icons'

/** The students, from role 1 on: her figure, and the doll that she is, by contract. */
export const STUDENTS: [figure: string, contract: number][] = [
  ['q_ilvaris', 0],
  ['q_quelvorn', 1],
  ['q_odrisca', 2],
  ['q_zolvenna', 3],
  ['q_orvaldin', 4],
  ['q_nimbrel', 5],
  ['q_parvenne', 6],
  ['q_corvanthe86', 7],
  ['q_ebrithebs', 8],
  ['q_tomberil', 10],
  ['q_kavendor', 9],
]

/** The dolls of the matching lesson, no two of whom dress alike, each with the sign of her magic. */
export const PAIRS: [contract: number, sign: IconName][] = [
  [0, 'heart'],
  [1, 'star'],
  [2, 'crown'],
  [3, 'moon'],
  [4, 'flame'],
  [5, 'diamond'],
  [6, 'music'],
  [10, 'lipstick'],
]
export const matchingCard = (kind: 'doll' | 'master' | 'magic' | 'holder', pair: number) =>
  `res/class/${kind}_${pair + 1}.webp`

/** The photos to put together: an outfit set, and the role who lends her face. */
export const PHOTOS: { set: string; role: number }[] = [
  { set: 'zqk_009', role: 1 },
  { set: 'zqk_013', role: 17 },
  { set: 'zqk_015', role: 23 },
  { set: 'zqk_023', role: 6 },
  { set: 'zqk_026', role: 24 },
  { set: 'zqk_028', role: 20 },
  { set: 'vmr_003', role: 19 },
  { set: 'vmr_006', role: 25 },
]
export const photoPiece = (set: string, piece: 'yifu' | 'toufa' | 'toushi') => `res/class/${set}_${piece}.webp`
