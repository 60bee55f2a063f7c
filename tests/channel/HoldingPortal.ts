import type { Portal } from './PortalChannel'

type TellFilm = Parameters<Portal['showFilm']>[0]
type TellMeanwhile = Parameters<Portal['decidedMeanwhile']>[0]
export type FilmNews = Parameters<TellFilm>[0]

/**
 * A platform that answers when a test says so: late, twice, with a failure, or never. Whoever writes a channel module
 * can put it in place of the real platform.
 */
export class HoldingPortal implements Portal {
  /** Ways to answer what was asked for, oldest first; each may be used as often as a bad platform would. */
  readonly films: TellFilm[] = []
  readonly payments: Parameters<Portal['pay']>[2][] = []
  /** What came with each order. */
  readonly notes: string[] = []
  readonly codes: Parameters<Portal['redeem']>[1][] = []
  /** Tells the running game of an order that was decided while no game ran. */
  tellMeanwhile: TellMeanwhile = () => {}

  showFilm(tell: TellFilm): void {
    this.films.push(tell)
  }

  pay(...[, note, tell]: Parameters<Portal['pay']>): void {
    this.notes.push(note)
    this.payments.push(tell)
  }

  redeem(_code: string, tell: (diamonds: number) => void): void {
    this.codes.push(tell)
  }

  decidedMeanwhile(tell: TellMeanwhile): void {
    this.tellMeanwhile = tell
  }
}
