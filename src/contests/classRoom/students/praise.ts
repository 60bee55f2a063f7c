import { TOP_LEVEL } from '../mgrClassRoom'

export interface Praise {
  /** The level whose badge is shown: the next one, when she has the flowers for it. */
  badge: number
  canRise: boolean
  /** The first rise is free, the others cost a film. */
  offer: 'free' | 'film' | 'none'
}

/** What the record of a student offers. */
export function praiseFor(level: number, flowers: number, hasFilm: boolean): Praise {
  const canRise = flowers > level && level < TOP_LEVEL
  const price = level === 0 ? 'free' : hasFilm ? 'film' : 'none'
  return { badge: canRise ? level + 1 : level, canRise, offer: canRise ? price : 'none' }
}
