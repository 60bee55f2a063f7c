import type { Mood } from './head/expressions'
import type { SkinName } from './head/skin'
import type { HairColor } from './themes'

/** Somebody with a name: how she looks on her portrait. */
export interface Person {
  /** Number of her name in the text table `role_db`; her pictures carry it too. */
  role: number
  name: string
  /** The outfit set that she wears, hair included. */
  set: string
  skin: SkinName
  /** Ids of makeup pictures; what is not named stays her own. */
  makeup: string[]
  mood: Mood
  /** A face ornament, such as glasses. */
  ornament?: string
  /** Another colour than the set's hair. */
  hairColor?: HairColor
  /** Leaves the set's headwear away. */
  bareHead?: boolean
}

export interface Doll extends Person {
  /** Contract index, 0 to 11. */
  contract: number
  /** Of the hair that she comes with: her own brows and lashes match it, whatever she wears. */
  browColor: HairColor
}

/** Numbers of makeup items: eyes, lashes, shadow, blush, lips, brows, and a face painting if there is one. */
function face(eyes: number, lashes: number, shadow: number, blush: number, lips: number, brows: number, pattern = 0) {
  const two = (n: number) => String(n).padStart(2, '0')
  return [
    `ty_tongkong${two(eyes)}`,
    `ty_tongkong${two(eyes)}_gg`,
    `ty_jiemao${two(lashes)}`,
    `ty_yanying${two(shadow)}`,
    `ty_saihong${two(blush)}`,
    `ty_chuncai${two(lips)}`,
    `ty_meimao${two(brows)}`,
    ...(pattern ? [`ty_mianwen${two(pattern)}`] : []),
  ]
}

/**
 * The twelve fairy dolls. Their sets are the outfits in which the game hands them over, and their eyes those of their
 * dance. The shapes of their faces are in `head/looks`.
 */
export const DOLLS: Doll[] = [
  { contract: 0, role: 1, name: 'Ilvaris', set: 'vmr_ip003', browColor: 'honey', skin: 'fair', makeup: face(9, 2, 2, 2, 2, 1), mood: 'happy' },
  { contract: 1, role: 2, name: 'Quelvorn', set: 'vmr_008', browColor: 'violet', skin: 'amber', makeup: face(2, 5, 20, 4, 5, 14, 31), mood: 'wink' },
  { contract: 2, role: 7, name: 'Odrisca', set: 'vmr_ip004', browColor: 'ink', skin: 'rose', makeup: face(17, 11, 13, 10, 3, 11), mood: 'rest' },
  { contract: 3, role: 24, name: 'Zolvenna', set: 'vmr_ip006', browColor: 'ink', skin: 'honey', makeup: face(22, 8, 24, 3, 7, 5, 23), mood: 'shy' },
  { contract: 4, role: 9, name: 'Orvaldin', set: 'vmr_ip007', browColor: 'copper', skin: 'fair', makeup: face(14, 30, 7, 3, 4, 8, 22), mood: 'happy' },
  { contract: 5, role: 25, name: 'Nimbrel', set: 'vmr_ip008', browColor: 'sky', skin: 'cocoa', makeup: face(31, 4, 10, 2, 6, 15, 4), mood: 'happy' },
  { contract: 6, role: 26, name: 'Parvenne', set: 'vmr_ip009', browColor: 'chestnut', skin: 'honey', makeup: face(32, 16, 16, 7, 8, 2), mood: 'rest' },
  { contract: 7, role: 3, name: 'Ophrine', set: 'vmr_ip011', browColor: 'lilac', skin: 'amber', makeup: face(34, 22, 30, 18, 27, 36, 10), mood: 'happy' },
  { contract: 8, role: 27, name: 'Ivorda', set: 'vmr_ip012', browColor: 'rose', skin: 'umber', makeup: face(35, 3, 17, 1, 13, 1), mood: 'shy' },
  { contract: 9, role: 28, name: 'Halcyria', set: 'vmr_ip013', browColor: 'ink', skin: 'cocoa', makeup: face(36, 2, 33, 10, 11, 18, 14), mood: 'wink' },
  { contract: 10, role: 29, name: 'Tomberil', set: 'vmr_ip014', browColor: 'silver', skin: 'rose', makeup: face(37, 21, 9, 9, 17, 20), mood: 'happy' },
  { contract: 11, role: 30, name: 'Bonded Avelune', set: 'vmr_ip016', browColor: 'snow', skin: 'rose', makeup: face(38, 24, 5, 5, 23, 31, 8), mood: 'rest' },
] // prettier-ignore

/** Everybody else who has a name and a picture: classmates, shop keepers and the player herself. */
export const PEOPLE: Person[] = [
  { role: 0, name: 'A stranger', set: 'zqk_018', skin: 'fair', makeup: face(7, 1, 1, 1, 1, 1), mood: 'rest' },
  { role: 4, name: 'Corvanthe', set: 'vmr_001', skin: 'fair', makeup: face(15, 9, 22, 4, 5, 12), mood: 'rest' },
  { role: 5, name: 'Ebrithe', set: 'vmr_ip010', skin: 'fair', makeup: face(8, 30, 11, 3, 10, 8), mood: 'laugh' },
  { role: 6, name: 'Kavendor', set: 'zqk_010', skin: 'honey', makeup: face(3, 9, 14, 7, 9, 6, 32), mood: 'happy' },
  { role: 17, name: 'Bella the Baker', set: 'vmr_002', skin: 'rose', makeup: face(24, 3, 1, 2, 4, 1), mood: 'laugh' },
  { role: 18, name: 'Granny Pearl', set: 'vmr_006', skin: 'fair', makeup: face(7, 1, 1, 1, 13, 20), mood: 'happy', ornament: 'ty_mianshi01', hairColor: 'silver' },
  { role: 19, name: 'Captain Coco', set: 'vmr_003', skin: 'cocoa', makeup: face(6, 9, 6, 7, 8, 11), mood: 'wink', hairColor: 'ink' },
  { role: 20, name: 'Luna the Singer', set: 'zqk_030', skin: 'honey', makeup: face(13, 24, 18, 11, 12, 18, 18), mood: 'laugh' },
  { role: 21, name: 'Miss Poppy', set: 'vmr_ip001', skin: 'fair', makeup: face(24, 2, 6, 3, 3, 2), mood: 'rest', ornament: 'ty_mianshi01', bareHead: true },
  { role: 22, name: 'Doctor Mint', set: 'zqk_009', skin: 'rose', makeup: face(18, 6, 1, 1, 1, 3), mood: 'happy', bareHead: true, hairColor: 'mint' },
  { role: 23, name: 'Sky the Pilot', set: 'zqk_015', skin: 'cocoa', makeup: face(21, 5, 4, 7, 4, 12), mood: 'wink' },
  { role: 31, name: 'You', set: 'zqk_024', skin: 'fair', makeup: face(1, 4, 1, 7, 1, 1), mood: 'happy' },
] // prettier-ignore
