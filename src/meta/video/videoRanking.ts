import { Logger } from '../../core/Logger'

export interface VideoEntry {
  rank: number
  nickName?: string
  userId?: string
  score?: number
  headUrl?: string
  videoId?: string
  selfFlag?: boolean
}

/** The platform's answer, JSON texts by their rank, from the best on; what cannot be read is left out. */
export function readRanking(list: Record<string, string> | undefined): VideoEntry[] {
  const entries = Object.entries(list ?? {}).flatMap(([rank, text]): VideoEntry[] => {
    try {
      const entry: unknown = JSON.parse(text)
      if (entry && typeof entry === 'object') return [{ ...entry, rank: parseInt(rank) }]
    } catch {
      Logger.warn('video ranking: unreadable entry', rank)
    }
    return []
  })
  return entries.sort((a, b) => a.rank - b.rank)
}

/** Large numbers are counted in ten thousands. */
export const likesText = (score = 0): string =>
  score < 10000 ? String(Math.floor(score)) : `${(score / 10000).toFixed(1)}w`

export function ownRankText(entries: readonly VideoEntry[]): string {
  const rank = entries.find((entry) => entry.selfFlag)?.rank ?? Infinity
  return rank < 100 ? String(rank) : '100+'
}
