/** What has become of a game of the series; games not yet reached have no entry. */
export const GameState = { NEXT: 1, WON: 2, LOST: 3 } as const
export type GameState = (typeof GameState)[keyof typeof GameState]

export const GAMES_OF_SERIES = 9
export const TOP_TIER = 4
const STARS_OF_TIER = 5
const WINS_TO_RISE = 5

export interface Standing {
  /** All stars, from 1. */
  star: number
  levelStates: GameState[]
}

/** Goes on counting beyond the top tier. */
export const realTier = (stars: number): number => Math.floor((stars - 1) / STARS_OF_TIER)
/** The tier whose games are played. */
export const gameTier = (stars: number): number => Math.min(realTier(stars), TOP_TIER)
export const starsInTier = (stars: number): number => stars % STARS_OF_TIER || STARS_OF_TIER

/** How often she has won since she came into a tier, at the least: five times for each rise, and in this series. */
export function winsSince(tier: number, { star, levelStates }: Standing): number {
  if (tier > gameTier(star)) return 0
  // The win that led into the tier counts there.
  const inSeries = levelStates.filter((state) => state === GameState.WON).length + (tier > 0 ? 1 : 0)
  return WINS_TO_RISE * (realTier(star) - tier) + inSeries
}

/** A series ends with a promotion at its fifth win, else after its ninth game. */
export function afterGame({ star, levelStates }: Standing, won: boolean): Standing {
  const played = [...levelStates.filter((state) => state !== GameState.NEXT), won ? GameState.WON : GameState.LOST]
  const wins = played.filter((state) => state === GameState.WON).length
  if (wins >= WINS_TO_RISE) return { star: star + STARS_OF_TIER, levelStates: [GameState.NEXT] }
  return { star, levelStates: played.length >= GAMES_OF_SERIES ? [GameState.NEXT] : [...played, GameState.NEXT] }
}
