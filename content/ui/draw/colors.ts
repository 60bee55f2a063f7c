/** Six steps from light to dark; the last one is the rim of a piece in that hue. */
type Ramp = readonly [string, string, string, string, string, string]

/** Each hue has one job: rose is pressed, lilac is furniture, mint plays a film, honey rewards, sky is diamonds. */
export const rose: Ramp = ['#FFF1F6', '#FFD6E6', '#FFA3C6', '#F9669D', '#DB3B7C', '#9C1D5B']
export const lilac: Ramp = ['#F6F0FF', '#E6DAFF', '#CDB6FF', '#A684F2', '#7E57D1', '#53318F']
export const mint: Ramp = ['#EBFFF8', '#C3F8E6', '#7FEBCB', '#33CBA2', '#14A184', '#0B665C']
export const honey: Ramp = ['#FFF9E0', '#FFEFA6', '#FFD75A', '#FFB52E', '#EE8A17', '#9A4B0A']
export const sky: Ramp = ['#EFFAFF', '#D0F0FF', '#96DAFF', '#4FB4F5', '#2B86D6', '#1A5596']
export const grey: Ramp = ['#F3EEF4', '#E2D9E4', '#CBBFCE', '#AFA1B4', '#8D7E93', '#6B5C72']

/** Outline of icons and of labels that stand over the room. */
export const ink = '#6B2357'
/** Words on paper, never black. */
export const text = '#5B2A55'
/** Second words on paper, from 18 px up. */
export const softText = '#94688C'
/** Words that invite a tap. */
export const linkText = rose[4]
/** Rim of lilac cards, bars and pills. */
export const lilacRim = '#6C4AAE'
export const roseRim = '#8A1A54'
export const mintRim = '#08564F'

/** The candy face that all buttons share, in the hue of each kind. */
export interface Candy {
  top: string
  middle: string
  bottom: string
  lip: string
  rim: string
  label: string
  /** Outline of the label; lilac words on white need none. */
  outline?: string
}

export type ButtonKind = 'primary' | 'secondary' | 'advert' | 'gold' | 'lilac' | 'disabled'

const face = (top: string, middle: string, bottom: string, lip: string, rim: string, outline?: string): Candy => ({
  top,
  middle,
  bottom,
  lip,
  rim,
  label: outline ? '#FFFFFF' : '#6440A6',
  outline,
})

export const candies: Record<ButtonKind, Candy> = {
  primary: face('#FFA6C7', '#FB6FA1', '#EF4A88', '#C22A69', '#8A1A54', '#A01F5F'),
  secondary: face('#FFFFFF', '#F7F0FF', '#E4D6FF', '#B79BEA', '#6C4AAE'),
  advert: face('#9BF5DA', '#45D6AE', '#1DB892', '#0C8A73', '#08564F', '#0A6F61'),
  gold: face('#FFF0A8', '#FFD150', '#FFAE2B', '#DB7C12', '#8A430A', '#A5590C'),
  lilac: face('#E3D4FF', '#B897F7', '#9A72EA', '#6F49C0', '#472B86', '#5B38A6'),
  disabled: face('#F1ECF3', '#DCD3DF', '#C8BCCC', '#A294A8', '#766880', '#8B7C93'),
}

/** Well and rim of an item's cell by its quality, 1 to 5. */
export const qualities = [
  { light: '#F4F0F8', well: '#DDD2EA', rim: '#A995C4' },
  { light: '#E8FFF6', well: '#B4F0DA', rim: '#3FB795' },
  { light: '#E8F6FF', well: '#AEDDFB', rim: '#4C9FDD' },
  { light: '#F6EBFF', well: '#D5B5FF', rim: '#9263DA' },
  { light: '#FFF8DC', well: '#FFD98A', rim: '#E8942A' },
] as const
