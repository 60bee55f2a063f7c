import { GameGlobal } from '../../../src/core/GameGlobal'
import { mgrSound } from '../../../src/core/mgrSound'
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

export const volumes = (): number[] => [mgrSound.musicVolume, mgrSound.effectVolume]

export const skipTutorial = (): void => GameGlobal.sendMsg('GUIDE_ALL_FINISH')
