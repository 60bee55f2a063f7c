import { heapSize, sideOf } from '../kit/inGame'
import type { Player } from '../kit/Player'
import type * as census from './census'

export const inside = sideOf<typeof census>('tests/journeys/leftovers/census.ts')

export interface Stock {
  /** Megabytes. */
  heap: number
  counts: Record<string, number>
}

/** Objects of a kind that anything still holds, on the stage or not. */
async function alive({ cdp }: Player, kind: string): Promise<number> {
  const objectGroup = 'census'
  const { result } = await cdp.send('Runtime.evaluate', { expression: `kinds.${kind}`, objectGroup })
  const { objects } = await cdp.send('Runtime.queryObjects', { prototypeObjectId: result.objectId!, objectGroup })
  await cdp.send('Runtime.releaseObjectGroup', { objectGroup })
  return Number(/\d+/.exec(objects.description!)![0])
}

export async function takeStock(player: Player): Promise<Stock> {
  const inGame = await inside(player.page, 'count')
  const heap = await heapSize(player.cdp)
  const counts = {
    ...inGame,
    nodes2d: await alive(player, 'nodes2d'),
    nodes3d: (await alive(player, 'nodes3d')) - (await inside(player.page, 'loadedNodes')),
    pageListeners: (await player.cdp.send('Memory.getDOMCounters')).jsEventListeners,
  }
  return { heap, counts }
}

export function growth(early: Stock, late: Stock): string[] {
  const grown = Object.entries(late.counts).filter(([what, number]) => number > early.counts[what]!)
  return grown.map(([what, number]) => `${what}: ${early.counts[what]} to ${number}`)
}
