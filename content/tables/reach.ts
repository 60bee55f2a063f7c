import type { StyleTarget } from '../../src/data/tables/contests'
import type { ItemRow } from '../../src/data/tables/items'
import { PART, PARTS, STARTER } from './parts'

type Theme = Omit<StyleTarget, 'score'>

function worth({ it }: ItemRow, { tag1, tag2, tag1Weight, tag2Weight }: Theme): number {
  const first = it![tag1 - 1]! * tag1Weight
  return tag2 ? (first + it![tag2 - 1]! * tag2Weight) / 2 : first
}

/** Points of the best outfit for a theme that can be put together from the given parts. */
function best(theme: Theme, parts: ItemRow[]): number {
  const byType = new Map<number, number>()
  for (const part of parts) byType.set(part.gid!, Math.max(byType.get(part.gid!) ?? 0, worth(part, theme)))
  return [...byType.values()].reduce((sum, value) => sum + value, 0)
}

const starter = PARTS.filter(({ id }) => STARTER.has(id))

/**
 * A target that is met with some care: at the beginning with what everybody owns, at the end (progress 1) with about
 * half of the best wardrobe there is.
 */
export function target(theme: Theme, progress: number): number {
  const low = best(theme, starter)
  // The first wishes are met by three or four good choices.
  const care = 0.5 + 0.2 * Math.min(1, 5 * progress)
  return Math.round(care * (low + 0.75 * progress * (best(theme, PARTS) - low)))
}

/** The dress and shoes of everybody's that suit a theme least: an order begins in them, so that there is much to change. */
export function everydayClothes(theme: Theme): string[] {
  return [PART.dress, PART.shoes].map((type) => {
    const parts = starter.filter(({ gid }) => gid === type)
    return parts.reduce((least, part) => (worth(part, theme) < worth(least, theme) ? part : least)).id
  })
}
