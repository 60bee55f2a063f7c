import type { TagTypeRow } from '../../src/data/tables/dressUp'
import { icon } from './paths'

/** Styles that outfits are judged by; their place in the list, from 1, is the tag's number. */
export const STYLES = ['sweet', 'cool', 'elegant', 'lively', 'dreamy', 'bright'] as const
export type Style = (typeof STYLES)[number]

const pictures: Record<Style, string> = {
  sweet: 'heart',
  cool: 'flame',
  elegant: 'crown',
  lively: 'music',
  dreamy: 'moon',
  bright: 'star',
}

export const tag = (style: Style) => STYLES.indexOf(style) + 1

export const tag_type_db: TagTypeRow[] = STYLES.map((style) => ({ icon: icon(pictures[style]) }))

/**
 * What a part counts for each style. Better parts count more for their first style alone: fine clothes that were not
 * chosen for a wish are worth little, so that choosing pays.
 */
export function tagWeights(first: Style, second: Style, quality: number): number[] {
  return STYLES.map((style) => {
    if (style === first) return 5 + 2 * quality
    return style === second ? 4 : 1
  })
}

/** The two styles that a colour speaks of. */
export function stylesOfColor(color: string): [Style, Style] {
  const [red, green, blue] = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16) / 255) as [
    number,
    number,
    number,
  ]
  const most = Math.max(red, green, blue)
  const range = most - Math.min(red, green, blue)
  if (range < 0.14) return most > 0.7 ? ['elegant', 'bright'] : ['cool', 'elegant']
  const sixth =
    most === red
      ? ((green - blue) / range + 6) % 6
      : most === green
        ? (blue - red) / range + 2
        : (red - green) / range + 4
  const hue = sixth * 60
  if (hue < 12 || hue >= 345) return ['elegant', 'lively']
  if (hue < 42) return ['lively', 'bright']
  if (hue < 75) return ['bright', 'lively']
  if (hue < 170) return ['bright', 'cool']
  if (hue < 250) return ['cool', 'dreamy']
  if (hue < 300) return ['dreamy', 'elegant']
  return ['sweet', 'dreamy']
}
