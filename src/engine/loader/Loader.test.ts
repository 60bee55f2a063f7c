import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { frame } from '../frame'
import { Loader } from './Loader'
import { MissingFile } from './download'
import { ResType } from './ResType'

const text = (value: string) => new TextEncoder().encode(value)
/** Lets finished reads reach their receivers. */
const settle = () => new Promise((resolve) => setTimeout(resolve, 0))

let loader: Loader
let reads: string[]
let files: Record<string, string | Error>
/** What the host has where the browser keeps something else. */
let sources: typeof files

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  reads = []
  files = {}
  sources = {}
  loader = new Loader()
  loader.register(ResType.TEXT, (_url, bytes) => new TextDecoder().decode(bytes))
  loader.register(ResType.JSON, (_url, bytes) => JSON.parse(new TextDecoder().decode(bytes)))
  loader.fetchBytes = async (address, cache) => {
    reads.push(address)
    const file = (cache === 'reload' && sources[address]) || (files[address] ?? new MissingFile('no such file'))
    if (file instanceof Error) throw file
    return text(file)
  }
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

test('loads 300 files of which 30 fail: ends once, progress reaches 1 step by step', async () => {
  const urls = Array.from({ length: 300 }, (_, index) => `file${index}`)
  for (const [index, url] of urls.entries()) if (index % 10) files[url] = 'text'
  const done = vi.fn()
  const fractions: number[] = []
  loader.load(urls, ResType.TEXT, done, (fraction) => fractions.push(fraction))
  await settle()
  expect(done.mock.calls).toEqual([[false]])
  expect(fractions).toEqual(urls.map((_, index) => (index + 1) / 300))
  expect(urls.filter((url) => loader.getRes(url) === undefined)).toHaveLength(30)
  expect(loader.getRes('file1')).toBe('text')
  expect(loader.getRes('file10')).toBeUndefined()
})

test('shares one load among all who ask, and answers from the cache inside the call', async () => {
  files['base/a'] = '{"x":1}'
  loader.basePath = 'base/'
  const got: unknown[] = []
  loader.load('a', ResType.JSON, (value) => got.push(value))
  loader.load('a', ResType.JSON, (value) => got.push(value))
  await settle()
  loader.load('a', ResType.JSON, (value) => got.push(value))
  expect(got).toEqual([{ x: 1 }, { x: 1 }, { x: 1 }])
  expect(got[0]).toBe(got[2])
  expect(reads).toEqual(['base/a'])
})

test('asks again after a lost connection, but not for a missing file, and twice for a damaged one', async () => {
  loader.retryCount = 5
  loader.retryDelay = 50
  files = { lost: new Error('offline'), damaged: '<html>' }
  const done = vi.fn()
  loader.load(['lost', 'damaged', 'missing'], ResType.JSON, done)
  await settle()
  expect(Object.fromEntries(loader.failures)).toEqual({ lost: 1 })
  frame.run(30)
  frame.run(30)
  await settle()
  expect(loader.failures.get('lost')).toBe(2)
  expect(done).not.toHaveBeenCalled()

  files['lost'] = '{}'
  frame.run(30)
  frame.run(30)
  await settle()
  expect(done.mock.calls).toEqual([[false]])
  expect(loader.failures.has('lost')).toBe(false)
  expect(reads.filter((address) => address !== 'lost')).toEqual(['damaged', 'missing', 'damaged', 'damaged'])
  expect(vi.mocked(console.error)).toHaveBeenCalledTimes(3)
})

test('a host that refuses is asked ten times quickly, then ever more seldom, and soon after it is back', async () => {
  loader.retryCount = 1000
  loader.retryDelay = 50
  files = { refused: new Error('the server answered 503') }
  const done = vi.fn()
  loader.load('refused', ResType.TEXT, done)
  /** Gives how often it is asked meanwhile. */
  const pass = async (seconds: number) => {
    const before = reads.length
    for (let time = 0; time < seconds * 1000; time += 50) {
      await settle()
      frame.run(50)
    }
    await settle()
    return reads.length - before
  }
  expect(await pass(0.45)).toBe(9)
  expect(await pass(3.1)).toBe(5)
  expect(await pass(20)).toBe(10)
  files['refused'] = 'text'
  await pass(2)
  expect(done).toHaveBeenCalledWith('text')
})

test.each(['bytes', 'address'] as const)('a file of which half is kept is had whole by its %s', async (from) => {
  const read = (bytes: Uint8Array) => JSON.parse(new TextDecoder().decode(bytes))
  if (from === 'bytes') loader.register(ResType.IMAGE, (_url, bytes) => read(bytes))
  else
    loader.register(
      ResType.IMAGE,
      async (_url, address, cache) => {
        const bytes = await loader.fetchBytes(address, cache)
        if (bytes.length < 6) throw new DOMException('no picture')
        return read(bytes)
      },
      'address',
    )
  files = { cut: '{"x"', empty: '' }
  sources = { cut: '{"x":1}', empty: 'words' }
  expect(await loader.loadAsync('cut', ResType.IMAGE)).toEqual({ x: 1 })
  expect(await loader.loadAsync('empty', ResType.TEXT)).toBe('words')
})

test('a file of another host that may not be read is given up soon', async () => {
  loader.retryCount = 1000
  loader.retryDelay = 50
  const address = 'https://pictures.test/icon.png'
  files = { [address]: new TypeError('Failed to fetch') }
  const done = vi.fn()
  loader.load(address, ResType.JSON, done)
  for (let frames = 0; frames < 20; frames++) {
    await settle()
    frame.run(60)
  }
  expect([reads.length, done.mock.calls]).toEqual([4, [[null]]])
})

test.each<[string, () => Response, file: string | undefined, isOutdated: boolean]>([
  ['the file is taken over', () => new Response('for the page'), 'for the page', false],
  ['after 500 the game asks by itself', () => new Response('sorry', { status: 500 }), 'for the game', false],
  ['after 429 the game asks by itself', () => new Response('sorry', { status: 429 }), 'for the game', false],
  ['after 404 the file is gone', () => new Response('sorry', { status: 404 }), undefined, true],
  [
    "the game's own page says that the file is gone",
    () => new Response('<html>', { headers: { 'Content-Type': 'text/html' } }),
    undefined,
    true,
  ],
])('what the page has asked for ahead: %s', async (_, answer, file, isOutdated) => {
  loader = new Loader()
  loader.retryCount = 5
  loader.versions = { '': { 'tables.txt': 'x1' } }
  loader.register(ResType.TEXT, (_url, bytes) => new TextDecoder().decode(bytes))
  loader.takeOver(new Map([['tables.x1.txt', { answer: Promise.resolve(answer()), control: new AbortController() }]]))
  vi.stubGlobal('fetch', async () => new Response('for the game'))
  loader.load('tables.txt', ResType.TEXT)
  for (let frames = 0; frames < 10; frames++) {
    await settle()
    frame.run(60)
  }
  expect([loader.getRes('tables.txt'), loader.isOutdated]).toEqual([file, isOutdated])
})

test('what the page has asked for on connections that died makes way for new questions, all at once', async () => {
  const now = performance.now()
  vi.useFakeTimers()
  // What the line has said in earlier tests must not lie ahead.
  vi.advanceTimersByTime(now)
  loader = new Loader()
  loader.retryCount = 5
  loader.register(ResType.TEXT, (_url, bytes) => new TextDecoder().decode(bytes))
  const urls = Array.from({ length: 6 }, (_, index) => `${index}.txt`)
  /** The host grants no more. */
  let connections = urls.length
  const ask = (url: string) => {
    const control = new AbortController()
    control.signal.addEventListener('abort', () => connections--)
    return [url, { answer: new Promise<Response>(() => {}), control }] as const
  }
  vi.stubGlobal('fetch', async () => {
    while (connections === urls.length) await new Promise((rested) => setTimeout(rested, 100))
    return new Response('text')
  })
  loader.takeOver(new Map(urls.map(ask)))
  const loadInTurn = async () => {
    for (const url of urls) await loader.loadAsync(url, ResType.TEXT)
  }
  void loadInTurn()
  for (let milliseconds = 0; milliseconds < 12_000; milliseconds += 100) {
    await vi.advanceTimersByTimeAsync(100)
    frame.run(100)
  }
  expect(urls.filter((url) => !loader.getRes(url))).toEqual([])
})
