import { sideOf } from '../kit/inGame'
import type { Player } from '../kit/Player'
import type * as mainSide from './mainSide'

export const atHome = sideOf<typeof mainSide>('tests/journeys/main/mainSide.ts')
export const COINS = '1001'
export const DIAMONDS = '1000'
/** A small screen draws quickly. */
export const SMALL = { width: 288, height: 512 }

/** The open panels but for the toasts', which is always there. */
export const screens = async (player: Player) => (await player.ask('panels')).filter((key) => key !== 'PanelTip')
