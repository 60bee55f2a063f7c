import type { Portal } from './PortalChannel'

type TellFilm = Parameters<Portal['showFilm']>[0]
type TellPayment = Parameters<Portal['pay']>[1]
export type FilmNews = Parameters<TellFilm>[0]

/**
 * A platform that answers when a test says so: late, twice, with a failure, or never. Whoever writes a channel module
 * can put it in place of the real platform.
 */
export class HoldingPortal implements Portal {
  /** Ways to answer what was asked for, oldest first; each may be used as often as a bad platform would. */
  readonly films: TellFilm[] = []
  readonly payments: TellPayment[] = []

  showFilm(tell: TellFilm): void {
    this.films.push(tell)
  }

  pay(_payPoint: string, tell: TellPayment): void {
    this.payments.push(tell)
  }
}
