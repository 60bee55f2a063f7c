export interface SignState {
  /** Rewards taken today, 0 to 5. */
  taken: number
  /** The wait for the next one is over. */
  isDue: boolean
  hasFilm: boolean
  /** The remote configuration lets the film stand alone for the first seconds. */
  delayMode: boolean
  isFirst: boolean
}

/** The buttons that show, each with its place across. */
export interface SignButtons {
  get?: number
  wait?: number
  film?: number
  /** Text key of the film's button. */
  filmText?: string
  /** The film gives way to the plain button after a countdown. */
  countsDown?: boolean
}

/** The film of the sign-in, for which alone the last present is given while it can be shown. */
export const SIGN_FILM = 'sign_adv'
export const LAST = 4
const FREE = 'panelSign.3'
const ALL = 'panelSign.4'
const [LEFT, RIGHT] = [-170, 130]

export function signButtons({ taken, isDue, hasFilm, delayMode, isFirst }: SignState): SignButtons {
  if (taken > LAST) return { get: 0 }
  if (hasFilm && taken === LAST) return { film: 0, filmText: FREE }
  if (delayMode) {
    if (!hasFilm || (isDue && !isFirst)) return { get: 0 }
    return { film: 0, filmText: ALL, ...(isDue && { countsDown: true }) }
  }
  const plain = isDue ? 'get' : 'wait'
  return hasFilm ? { [plain]: LEFT, film: RIGHT, filmText: FREE } : { [plain]: 0 }
}
