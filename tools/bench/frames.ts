import { heapSize, sideOf } from '../../tests/journeys/kit/inGame'
import { Player } from '../../tests/journeys/kit/Player'
import { add } from './figures'
import type * as inGame from './inGame'
import { screens } from './memory'

const play = sideOf<typeof inGame>('tools/bench/inGame.ts')

/** Short turns, so that the game and the bare libraries draw the same pictures while effects come and go. */
const TURNS = 40
const FRAMES = 40
const STROKES = 9
const STROKE_POINTS = 300
const MINI_GAMES = ['PanelInside', 'PanelOutside', 'PanelFishGame'] as const

/** Milliseconds for which the page's main thread has worked; waiting for a busy machine does not count. */
async function workTime({ cdp }: Player): Promise<number> {
  const { metrics } = await cdp.send('Performance.getMetrics')
  return metrics.find(({ name }) => name === 'ThreadTime')!.value * 1000
}

const middle = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!

/** Milliseconds of work that each way usually takes; in turn, so that all meet the same machine. */
async function compare<Way extends string>(player: Player, turns: number, ways: Record<Way, () => Promise<unknown>>) {
  const times = {} as Record<Way, number[]>
  for (let turn = 0; turn < turns; turn++) {
    await player.pass(0)
    let start = await workTime(player)
    for (const name in ways) {
      await ways[name]()
      const end = await workTime(player)
      ;(times[name] ??= []).push(end - start)
      start = end
    }
  }
  return Object.fromEntries(Object.entries<number[]>(times).map(([name, all]) => [name, middle(all)])) as Record<
    Way,
    number
  >
}

/** The game's whole frame against the libraries' alone, on the screen that is open. */
async function timeFrame(player: Player, key: string) {
  const { page } = player
  const ways = {
    whole: () => play(page, 'runFrames', FRAMES),
    bare: () => play(page, 'runBare', FRAMES),
    steps: () => play(page, 'runUndrawn', FRAMES),
    call: () => play(page, 'runFrames', 0),
  }
  // In the first round machine code is still made, for a second or two.
  await compare(player, TURNS, ways)
  const { whole, bare, steps, call } = await compare(player, TURNS, ways)
  if (!(await player.ask('panels')).includes(key)) throw new Error(`${key} has closed while it was measured`)
  return { key, whole: (whole - call) / FRAMES, bare: (bare - call) / FRAMES, steps: (steps - call) / FRAMES }
}

function addFrame(screen: string, { whole, bare, steps }: Record<'whole' | 'bare' | 'steps', number>): void {
  add(`${screen}: script time per frame`, whole, 'ms')
  add(`${screen}: of that, rules and movement`, steps, 'ms')
  add(`${screen}: the same picture, still, by the bare libraries`, bare, 'ms')
  add(`${screen}: ratio`, whole / bare, '', 1.3)
}

async function measureMain(player: Player): Promise<void> {
  const { page, cdp } = player
  await player.pass(5)
  await play(page, 'runFrames', 2)
  const { drawCalls, triangles } = await player.ask('stats')
  add('main screen: draw calls', drawCalls, '', 120)
  add('main screen: triangles', triangles, '', 120_000)
  await play(page, 'stopDrawing')
  await play(page, 'runFrames', 1000)
  addFrame('main screen', await timeFrame(player, 'PanelMain'))

  await play(page, 'runFrames', 5000)
  const before = await heapSize(cdp)
  await play(page, 'runFrames', 10_000)
  add('heap growth in 1000 idle frames', Math.max(0, (await heapSize(cdp)) - before) / 10, 'MB', 0.1)

  const outfits = await play(page, 'changeOutfits', 50)
  add('geometries left behind by 50 changes of clothes', outfits.geometries, '', 0)
  add('textures left behind by 50 changes of clothes', outfits.textures, '', 0)
}

async function measureMakeupRoom(player: Player): Promise<void> {
  const { page } = player
  // The camera goes to her face.
  await screens(page, 'show', 'PanelRoom', 6)
  addFrame('makeup room', await timeFrame(player, 'PanelRoom'))
  await play(page, 'takeBrush')
  const ways = { resting: () => play(page, 'stroke', 0), painting: () => play(page, 'stroke', STROKE_POINTS) }
  const { resting, painting } = await compare(player, STROKES, ways)
  if (!((await ways.painting()) > 0.1)) throw new Error('the brush leaves too little colour')
  await play(page, 'dropBrush')
  // A phone that is four times as slow still keeps up.
  add('a stroke of 300 points in one second: script time', painting, 'ms', 250)
  add('of that, added by the painting', painting - resting, 'ms', 80)
  await screens(page, 'goHome')
}

async function measureMiniGames(player: Player): Promise<void> {
  const games = []
  for (const key of MINI_GAMES) {
    await screens(player.page, 'show', key, 4)
    games.push(await timeFrame(player, key))
    await screens(player.page, 'goHome')
  }
  for (const { key, whole, bare } of games) console.log(`${key}: ${whole.toFixed(2)} ms, bare ${bare.toFixed(2)} ms`)
  addFrame('busiest mini-game', games.sort((a, b) => b.whole - a.whole)[0]!)
}

async function measureOpenings({ page, cdp }: Player): Promise<void> {
  // Until then machine code is still made, and the drawing library's cache of a thousand measured texts fills up.
  await play(page, 'openAndClose', 300)
  const growths: number[] = []
  for (let round = 0, before = await heapSize(cdp); round < 3; round++) {
    await play(page, 'openAndClose', 50)
    const after = await heapSize(cdp)
    growths.push(Math.max(0, after - before))
    before = after
  }
  // What is left behind grows in every round; machine code comes in a jump now and then.
  add('heap growth in 50 more openings of a screen', middle(growths), 'MB', 0.5)
}

/** What frames cost, and what they leave behind. */
export async function measureFrames(): Promise<void> {
  const player = await Player.returning({ width: 576, height: 1024 })
  await player.cdp.send('Performance.enable')
  for (const measure of [measureMain, measureMakeupRoom, measureMiniGames, measureOpenings]) await measure(player)
  await player.close()
}
