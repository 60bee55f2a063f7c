import type { SkinName } from '../../head/skin'
import type { HairColor, HairStyle, Headwear, Palette } from '../../themes'

export type GuestSet = 'zqk_008' | 'zqk_009' | 'zqk_013' | 'zqk_021'

export interface Suit {
  cut: 'parade' | 'waistcoat' | 'frockCoat' | 'hoodie'
  sleeve: string
  cuff: string
}

/** The eight guests who pose beside the doll or come to have their nails done. */
export interface Guest {
  /** Number in their models' names: "01" has "body_npc01", "face_npc01" and "toufa_npc01". */
  id: string
  name: string
  skin: SkinName
  hair: HairStyle
  hairColor: HairColor
  headwear: Headwear
  /** Ids of makeup pictures. */
  face: string[]
  palette: Palette
  /** Where her headwear has other colours than her clothes. */
  hat?: Partial<Palette>
  /** A girl wears an outfit set in her own colours, a prince a suit of his own. */
  wears: { set: GuestSet } | Suit
}

const palette = (colors: string): Palette => {
  const [main, second, accent, pale, deep, metal] = colors.split(' ').map((color) => '#' + color) as string[]
  return { main, second, accent, pale, deep, metal } as Palette
}
/** Only brows and eyes of his own choice: everything else as nature made it. */
const boy = (brow: string, iris: string): Guest['face'] => [brow, iris, `${iris}_gg`]

export const GUESTS: Guest[] = [
  {
    id: '01', name: 'Prince Lorin', skin: 'fair', hair: 'prince', hairColor: 'honey', headwear: 'crown',
    face: boy('ty_meimao07', 'ty_tongkong02'),
    palette: palette('3454b8 f4f1ff d8365f eef2ff 22306e ffd060'), wears: { cut: 'parade', sleeve: '#3454b8', cuff: '#d8365f' },
  },
  {
    id: '02', name: 'Mirabel', skin: 'rose', hair: 'curls', hairColor: 'lilac', headwear: 'tiara',
    face: ['ty_meimao01', 'ty_jiemao03', 'ty_yanying04', 'ty_tongkong05', 'ty_tongkong05_gg', 'ty_saihong02', 'ty_chuncai04'],
    palette: palette('a98bf0 ece4ff ff7fb4 faf6ff 5f3fb0 ffe29a'), wears: { set: 'zqk_008' },
  },
  {
    id: '03', name: 'Prince Cedric', skin: 'honey', hair: 'short', hairColor: 'chestnut', headwear: 'none',
    face: boy('ty_meimao11', 'ty_tongkong04'),
    palette: palette('2f8a66 fff4dc e8a83a f2fff6 17503c ffd060'), wears: { cut: 'waistcoat', sleeve: '#fff4dc', cuff: '#2f8a66' },
  },
  {
    id: '05', name: 'Suri', skin: 'cocoa', hair: 'braid', hairColor: 'ink', headwear: 'wreath',
    face: ['ty_meimao11', 'ty_jiemao05', 'ty_yanying07', 'ty_tongkong03', 'ty_tongkong03_gg', 'ty_saihong01', 'ty_chuncai06'],
    palette: palette('ff9a3c ffd98a f0407f fff6df c04f18 ffd45a'), wears: { set: 'zqk_013' },
  },
  {
    id: '06', name: 'Prince Aven', skin: 'rose', hair: 'short', hairColor: 'silver', headwear: 'none',
    face: boy('ty_meimao20', 'ty_tongkong06'),
    palette: palette('8fb4f0 f4f6ff 5a58c8 ffffff 343c7c e4ecff'), wears: { cut: 'frockCoat', sleeve: '#8fb4f0', cuff: '#343c7c' },
  },
  {
    id: '08', name: 'Talia', skin: 'fair', hair: 'halfup', hairColor: 'sea', headwear: 'kanzashi',
    face: ['ty_meimao16', 'ty_jiemao08', 'ty_yanying10', 'ty_tongkong04', 'ty_tongkong04_gg', 'ty_saihong03', 'ty_chuncai02'],
    // Petals as green as her hair would be grey in its shade.
    palette: palette('8fe0d0 2f8f9a ffb0c8 f2fffb 1a5f6a ffe09a'), hat: { main: '#ffc4d8', second: '#ffd35c', accent: '#ffd35c' }, wears: { set: 'zqk_021' },
  },
  {
    id: '09', name: 'Prince Finn', skin: 'fair', hair: 'prince', hairColor: 'copper', headwear: 'none',
    face: boy('ty_meimao08', 'ty_tongkong07'),
    palette: palette('a83250 fff0dc f0b040 fff2f4 641a30 ffd060'), wears: { cut: 'hoodie', sleeve: '#fff0dc', cuff: '#a83250' },
  },
  {
    id: '10', name: 'Noemi', skin: 'honey', hair: 'bob', hairColor: 'lemon', headwear: 'sailorhat',
    face: ['ty_meimao03', 'ty_jiemao02', 'ty_yanying02', 'ty_tongkong10', 'ty_tongkong10_gg', 'ty_saihong01', 'ty_chuncai02'],
    palette: palette('58c8a8 ffffff ff8f6a effff8 2a7a68 ffd060'), wears: { set: 'zqk_009' },
  },
] // prettier-ignore
