import type { StyleTarget } from '../../src/data/tables/contests'
import type { ItemRow } from '../../src/data/tables/items'
import { PART, PARTS, STARTER } from './parts'

type Theme = Omit<StyleTarget, 'score'>

function worth({ it }: ItemRow, { tag1, tag2, tag1Weight, tag2Weight }: Theme): number {
  const first = it![tag1 - 1]! * tag1Weight
  return tag2 ? (first + it![tag2 - 1]! * tag2Weight) / 2 : first
}

/** Points that an outfit brings on average which takes any of the given parts in every tab. */
function blind(theme: Theme, parts: ItemRow[]): number {
  const tabs = Object.values(PART).map((type) => parts.filter(({ gid }) => gid === type))
  const average = (tab: ItemRow[]) => tab.reduce((sum, part) => sum + worth(part, theme), 0) / tab.length
  return tabs.reduce((sum, tab) => sum + average(tab), 0)
}

const starter = PARTS.filter(({ id }) => STARTER.has(id))

/**
 * A target that who dresses as she likes meets two times in three, and who cares for the theme with a few good choices:
 * at the beginning with what everybody owns, at the end (progress 1) with most of what there is.
 */
export function target(theme: Theme, progress: number): number {
  const low = blind(theme, starter)
  return Math.round(0.86 * (low + 0.6 * progress * (blind(theme, PARTS) - low)))
}

/** Of everybody's clothes those that suit a theme least: an order begins in them, so that there is much to change. */
export function everydayClothes(theme: Theme): string[] {
  return [PART.dress, PART.shoes, PART.hair].map((type) => {
    const parts = starter.filter(({ gid }) => gid === type)
    return parts.reduce((least, part) => (worth(part, theme) < worth(least, theme) ? part : least)).id
  })
}
