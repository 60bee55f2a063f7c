import { GameGlobal } from '../core/GameGlobal'
import { Logger } from '../core/Logger'
import { Timer } from '../core/Timer'
import type { AdvUserData } from './AdvUserData'
import { gameLink } from './gameLink'

/** Seconds for which a film that has not been answered keeps touches from the game. */
const LONGEST_FILM = 30
/** Seconds that a platform may take to answer when she touches the game again after a longer film. */
const LATE_ANSWER = 3

/** A film that was asked for. */
interface Film {
  content: AdvUserData
  lockedUntil: number
  /** No answer came: it counts as failed, but is still paid for if it has been seen after all. */
  isLost: boolean
}

/** The film that was asked for last: on its way or being watched, or lost. */
export class AwaitedFilm {
  private film: Film | undefined
  private readonly onLost: (content: AdvUserData) => void

  constructor(onLost: (content: AdvUserData) => void) {
    this.onLost = onLost
  }

  get isComing(): boolean {
    return this.film !== undefined && !this.film.isLost && this.film.lockedUntil > Timer.time
  }

  start(content: AdvUserData): void {
    const film = { content, lockedUntil: Timer.time + LONGEST_FILM, isLost: false }
    this.film = film
    gameLink.holdTouches(true)
    Timer.callLater(LONGEST_FILM, () => film === this.film && gameLink.holdTouches(false))
    GameGlobal.sendMsg('SDK_VIDEO_VISIBLE', true)
  }

  /** She touches the game: no film is before her any more. */
  onPlayerBack(): void {
    const { film } = this
    if (!film || film.isLost || this.isComing) return
    Timer.callLater(LATE_ANSWER, () => film === this.film && this.lose())
  }

  lose(): void {
    const { film } = this
    if (!film || film.isLost || this.isComing) return
    Logger.warn('mgrAdv: a film was never answered', film.content.advName)
    film.isLost = true
    this.onLost(film.content)
  }

  /** One request takes one result, and a lost film only that it was seen. */
  takesResult(content: AdvUserData, isSeen: boolean): boolean {
    const { film } = this
    if (!film || wordsOf(film.content) !== wordsOf(content)) return false
    this.film = undefined
    return isSeen || !film.isLost
  }
}

const wordsOf = ({ advName, params = null }: AdvUserData): string => JSON.stringify([advName, params])
