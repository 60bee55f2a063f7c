import type { TextStore } from '../../src/engine/host/storage'
import { startGame } from '../startGame'

/** Every start has modules of its own. */
async function upperManagers() {
  return {
    mgrAdv: (await import('../../src/sdk/mgrAdv')).mgrAdv,
    mgrClassRoom: (await import('../../src/contests/classRoom/mgrClassRoom')).mgrClassRoom,
    mgrDream: (await import('../../src/minigames/dream/mgrDream')).mgrDream,
    mgrEgg: (await import('../../src/minigames/egg/mgrEgg')).mgrEgg,
    mgrGift: (await import('../../src/minigames/egg/mgrGift')).mgrGift,
    mgrMangHe: (await import('../../src/minigames/blindBox/mgrMangHe')).mgrMangHe,
    mgrPvp: (await import('../../src/contests/pvp/mgrPvp')).mgrPvp,
    mgrRoleTest: (await import('../../src/meta/destiny/mgrRoleTest')).mgrRoleTest,
    mgrShoe: (await import('../../src/contests/shoe/mgrShoe')).mgrShoe,
    mgrSkincare: (await import('../../src/room/skincare/mgrSkincare')).mgrSkincare,
    mgrSzz: (await import('../../src/contests/mirror/mgrSzz')).mgrSzz,
  }
}

/** Starts the game as a plain browser has it, with the managers and rules of every activity that gives something. */
export async function wakeGame(store: TextStore, tables: Uint8Array) {
  const game = await startGame(store, tables, true)
  const managers = await upperManagers()
  managers.mgrAdv.hotfixCop()
  return {
    ...game,
    ...game.DataManagerHub,
    ...managers,
    db: (await import('../../src/data/config/db')).db,
    screens: (await import('../../src/data/screens')).screens,
    MsgHandler: (await import('../../src/core/MsgHandler')).MsgHandler,
    danceRules: await import('../../src/minigames/dance/danceRules'),
  }
}

export type Game = Awaited<ReturnType<typeof wakeGame>>
