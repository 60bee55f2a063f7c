import { Player } from '../../tests/journeys/kit/Player'
import { drawNothing } from '../../tests/journeys/kit/published'
import { SITE } from '../publish/publish'
import { serveSite } from '../publish/serveSite'
import { add } from './figures'
import { slowLine } from './slowLine'
import { middle, watchTasks } from './tasks'

const ROUNDS = 3
/** So many times slower than this machine is her phone. */
const SLOWER = 4
/** The log's words for a sound that starts: the first one is that of the button that answers. */
const SOUND = 'a sound starts'
/** Here lies a language, and below it a doll. */
const PLACE = { x: 195, y: 411 }
/** Turns after which she gives up. */
const MOST_TURNS = 1000

/**
 * Somebody with an empty cache taps from the start on, until the game answers. What the page has waited for a processor
 * that others had does not count.
 */
async function touchFirst(): Promise<{ seconds: number; ofBytes: number }> {
  const line = slowLine()
  const host = await serveSite(SITE, undefined, line.send)
  const player = await Player.open()
  const { page, cdp } = player
  await drawNothing(page)
  await page.addInitScript((words) => {
    const { start } = AudioBufferSourceNode.prototype
    AudioBufferSourceNode.prototype.start = function (...when) {
      console.log(words)
      start.apply(this, when)
    }
  }, SOUND)
  let isAnswered = false
  page.on('console', (message) => (isAnswered ||= message.text() === SOUND))
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  const endWatch = await watchTasks(page, cdp)
  const begin = performance.now()
  await page.goto(host.address, { waitUntil: 'commit' })
  for (let turn = 0; !isAnswered; turn++) {
    if (turn === MOST_TURNS) throw new Error('no touch is answered')
    await page.touchscreen.tap(PLACE.x, PLACE.y)
    await page.waitForTimeout(100)
  }
  const time = performance.now() - begin
  const ofBytes = line.secondsOfBytes()
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  const { waited } = await endWatch()
  await player.close()
  host.close()
  line.close()
  return { seconds: (time - waited) / 1000, ofBytes }
}

export async function measureFirstTouch(): Promise<void> {
  const touches = []
  for (let round = 0; round < ROUNDS; round++) touches.push(await touchFirst())
  const where = 'new player, slow phone, 1.6 Mbit/s'
  add(`${where}: until a touch is answered`, middle(touches.map(({ seconds }) => seconds)), 's', 6.5)
  add(`${where}: what the bytes alone take of it`, middle(touches.map(({ ofBytes }) => ofBytes)), 's')
}
