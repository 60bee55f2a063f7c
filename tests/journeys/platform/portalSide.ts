import { GameGlobal } from '../../../src/core/GameGlobal'
import { mgrSound } from '../../../src/core/mgrSound'
import { db } from '../../../src/data/config/db'
import { channel } from '../../../src/sdk/qx/modules/QXSdkModuleLoader'
import { HoldingPortal, type FilmNews } from '../../channel/HoldingPortal'
import { PortalChannel } from '../../channel/PortalChannel'

const portal = new HoldingPortal()

/** To be called before the game has started its platform layer. */
export function usePortal(): void {
  channel.Module = PortalChannel
  Object.assign(globalThis, { portal })
}

export const filmsAsked = (): number => portal.films.length

/** What the platform tells about the latest film. */
export function tell(...news: FilmNews[]): void {
  for (const what of news) portal.films.at(-1)!(what)
}

/** Changes a price of the shop as a publisher would, for this run; gives what is sold. */
export const sellForMoney = (payId: string): string =>
  Object.assign(db.get_pay_db(payId)!, { costItemId: '1003', costCount: 6, payCode: '1' }).getItemId!

/** What the platform tells about an order, by its number. */
export const tellOrder = (number: number, outcome: 'paid' | 'waiting' | 'failed', words?: string): void =>
  portal.payments[number]!(outcome, words)
export const ordersAsked = (): number => portal.payments.length

export const volumes = (): number[] => [mgrSound.musicVolume, mgrSound.effectVolume]

export const skipTutorial = (): void => GameGlobal.sendMsg('GUIDE_ALL_FINISH')
