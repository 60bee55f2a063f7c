import { afterEach, beforeEach, expect, test, vi } from 'vitest'

/** The seconds in which the bytes of a file come, when it is asked for in a second; none: the connection is dead. */
type Host = (file: string, sentAt: number) => number[]

const now = () => performance.now() / 1000

beforeEach(() => {
  vi.resetModules()
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

function connect(host: Host): void {
  vi.stubGlobal('fetch', async (file: string, { signal }: { signal: AbortSignal }) => {
    const times = host(file, now())
    const start = (body: ReadableStreamDefaultController) => {
      const at = (time: number, act: () => void) => setTimeout(() => signal.aborted || act(), (time - now()) * 1000)
      signal.addEventListener('abort', () => body.error(new Error('broken off')))
      for (const time of times) at(time, () => body.enqueue(new Uint8Array(1)))
      if (times.length) at(times.at(-1)! + 0.01, () => body.close())
    }
    return new Response(new ReadableStream({ start }))
  })
}

/** Asks as the loader does, until all have come; gives the second of the last and the tries of the worst. */
async function bring(files: string[]): Promise<{ end: number; tries: number }> {
  const { download } = await import('./download')
  const start = now()
  const bringOne = async (file: string) => {
    for (let tries = 1; ; tries++) {
      try {
        await download(file)
        return tries
      } catch {
        await new Promise((rested) => setTimeout(rested, 50))
      }
    }
  }
  const all = Promise.all(files.map(bringOne)).then((tries) => ({ end: now() - start, tries: Math.max(...tries) }))
  await vi.advanceTimersByTimeAsync(200_000)
  return all
}

const row = (count: number) => Array.from({ length: count }, (_, index) => String(index))
const everySecond = (from: number, to: number) => row(to - from).map((index) => from + Number(index))

test.each<[string, string[], Host, { end: number; tries: number }]>([
  ['a host that takes half a minute is waited for', ['slow'], (_, sentAt) => [sentAt + 30], { end: 30.1, tries: 4 }],
  [
    'a file that always comes late does so beside quick ones, too',
    ['slow', 'quick'],
    (file, sentAt) => [sentAt + (file === 'slow' ? 12 : 1)],
    { end: 12.1, tries: 2 },
  ],
  [
    'a line that is dead for 40 s and has then forgotten its old connections goes on within seconds',
    row(30),
    (_, sentAt) => (sentAt < 40 ? [] : [sentAt + 1]),
    { end: 49, tries: 6 },
  ],
  [
    'who waits for a turn while six others are heard is not given up',
    row(60),
    (file) => [5 * Math.ceil((Number(file) + 1) / 6)],
    { end: 50.1, tries: 1 },
  ],
  [
    'one whom a later one overtakes has its time from then on',
    ['long', 'slow', 'quick'],
    (file) => (file === 'long' ? everySecond(1, 12) : file === 'slow' ? [15] : [10]),
    { end: 15.1, tries: 1 },
  ],
  [
    'a connection that has died is noticed while another file comes',
    ['dead', 'long'],
    (file, sentAt) => (file === 'long' ? everySecond(1, 60) : sentAt < 1 ? [] : [sentAt + 1]),
    { end: 59.1, tries: 2 },
  ],
])('%s', async (_, files, host, most) => {
  const zero = now()
  connect((file, sentAt) => host(file, sentAt - zero).map((time) => time + zero))
  const { end, tries } = await bring(files)
  expect(end).toBeLessThanOrEqual(most.end)
  expect(tries).toBeLessThanOrEqual(most.tries)
})

test('a phone that has slept for a minute has not taken that for a dead line', async () => {
  let slept = 0
  const awake = performance.now.bind(performance)
  vi.spyOn(performance, 'now').mockImplementation(() => awake() + slept)
  connect(() => [10])
  setTimeout(() => (slept = 60_000), 3000)
  expect((await bring(['file'])).tries).toBe(1)
})
