import { MsgHandler } from '../core/MsgHandler'
import type { AdvUserData } from './AdvUserData'

interface Ends {
  /** Runs once. The screen that asked may be closed by then. */
  seen(): void
  failed?(): void
}

/** The latest request for each film. */
const awaited = new Map<string, MsgHandler>()

/**
 * Hears how a film ends that was asked for just now. One that has failed may still begin and be seen, when the screen
 * that offered it is long closed: listeners of the screen itself would miss that.
 */
export function awaitFilm(advName: string, params: string | null, { seen, failed }: Ends): void {
  const name = `${advName} ${params}`
  awaited.get(name)?.stopProcMsg()
  const film = new MsgHandler()
  awaited.set(name, film)
  const isMeant = (advert: AdvUserData) => advert.advName === advName && (advert.params ?? null) === params
  film.registerListeners({
    ADV_SHOW_SUC: (advert) => {
      if (!isMeant(advert)) return
      film.stopProcMsg()
      awaited.delete(name)
      seen()
    },
    ADV_SHOW_FAIL: (advert) => isMeant(advert) && failed?.(),
  })
  film.startProcMsg()
}
