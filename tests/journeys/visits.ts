import { GameGlobal } from '../../src/core/GameGlobal'
import type { PanelName } from '../../src/core/PanelName'
import { mgrPart } from '../../src/data/mgrPart'
import { RoomType } from '../../src/data/RoomType'
import { mgrPanel } from '../../src/ui/mgrPanel'
import { careUntil, emptyPools, makeHerTired } from './skincareVisit'
import { findDoll, pass, until } from './stepping'
import type { Screen } from './leftovers.test'

/** Opens a panel and waits until it is built. */
export async function open<T = any>(key: PanelName, context?: unknown): Promise<T> {
  mgrPanel.openPanel(key, context)
  return (await until(key, () => mgrPanel.findViewByName(key))) as T
}

/**
 * What is done on each screen between opening and closing it. `round` counts from 0: a visit that ends at another
 * moment in each round must have seen all of them after five.
 */
export const visits: Record<Screen, (round: number) => Promise<void>> = {
  async main() {
    await open('PanelMain')
    await until('the doll', findDoll)
    await pass(2)
  },

  async room(round) {
    const room = await open('PanelRoom', {
      type: round % 2 ? RoomType.LEVEL : RoomType.NORMAL,
      parts: mgrPart.partsWear,
    })
    await until('the doll', findDoll)
    await pass(2.5)
    GameGlobal.sendMsg('SET_BRUSH', { partId: room.wearParts[round % 3] })
    await pass(0.5)
  },

  /** Left in each of the nine steps, and before the result shows. */
  async skincare(round) {
    for (const lastStep of [round % 5, 9 - (round % 5)]) {
      makeHerTired()
      await careUntil(await open('PanelSkincare'), lastStep)
    }
    if (round % 5 === 4) await emptyPools()
  },

  async result() {
    await open('PanelOverCommon', { score: 120, xinQing: 30 })
    await pass(0.6)
  },
}
