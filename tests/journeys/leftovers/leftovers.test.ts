import { afterEach, expect, test } from 'vitest'
import type * as census from './census'
import { heapSize, sideOf } from '../kit/inGame'
import { Player } from '../kit/Player'

const SCREENS = ['main', 'contract', 'order', 'photo', 'room', 'result', 'skincare', 'nails'] as const
export type Screen = (typeof SCREENS)[number]

/** Megabytes: machine code and the drawing library's tables still grow after five visits. */
const HEAP_NOISE = 2.5

const inside = sideOf<typeof census>('tests/journeys/leftovers/census.ts')
let player: Player
afterEach(() => player.close())

/** Objects of a kind that anything still holds, on the stage or not. */
async function alive(kind: string): Promise<number> {
  const { cdp } = player
  const objectGroup = 'census'
  const { result } = await cdp.send('Runtime.evaluate', { expression: `kinds.${kind}`, objectGroup })
  const { objects } = await cdp.send('Runtime.queryObjects', { prototypeObjectId: result.objectId!, objectGroup })
  await cdp.send('Runtime.releaseObjectGroup', { objectGroup })
  return Number(/\d+/.exec(objects.description!)![0])
}

async function takeStock(): Promise<{ heap: number; counts: Record<string, number> }> {
  const inGame = await inside(player.page, 'count')
  const heap = await heapSize(player.cdp)
  const counts = {
    ...inGame,
    nodes2d: await alive('nodes2d'),
    nodes3d: await alive('nodes3d'),
    pageListeners: (await player.cdp.send('Memory.getDOMCounters')).jsEventListeners,
  }
  return { heap, counts }
}

test.each(SCREENS)('after 50 visits of the %s screen no more is left than after 5', async (screen) => {
  player = await Player.open({ width: 144, height: 256 })
  await player.start()
  await player.sees('PanelContract')
  await inside(player.page, 'begin')
  await inside(player.page, 'visit', screen, 0, 5)
  const early = await takeStock()
  await inside(player.page, 'visit', screen, 5, 50)
  const late = await takeStock()

  const grown = Object.entries(late.counts).filter(([what, number]) => number > early.counts[what]!)
  if (process.env.TELL) console.log(screen, early, late)
  expect(grown.map(([what, number]) => `${what}: ${early.counts[what]} to ${number}`)).toEqual([])
  expect(late.heap - early.heap).toBeLessThan(HEAP_NOISE)
  expect(await player.ask('errors')).toEqual([])
})
