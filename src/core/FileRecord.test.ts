import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { MemoryStore } from '../engine/host/storage'
import { build } from './build'

const KEY = 'record_game_varen' + build.GAME_ID
let store: MemoryStore

/** The game starts again: fresh modules, the same storage. */
async function start() {
  vi.resetModules()
  const host = await import('../engine/host/storage')
  host.storage.useStore(store)
  const { frame } = await import('../engine/frame')
  const { FileRecord } = await import('./FileRecord')
  FileRecord.init()
  return { FileRecord, tick: () => frame.run(5000) }
}
const stored = () => JSON.parse(store.getItem(KEY) ?? 'null')

beforeEach(() => {
  store = new MemoryStore()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.spyOn(console, 'log').mockImplementation(() => {})
})
afterEach(() => vi.restoreAllMocks())

test('progress survives a reload, written once every 5 s', async () => {
  const first = await start()
  expect(stored()).toBeNull()
  first.tick()
  expect(stored()).toEqual({ __age__: 0, __version__: 16, __files__: {} })

  const write = vi.spyOn(store, 'setItem')
  first.FileRecord.setData('coins', 1)
  first.FileRecord.setData('coins', 2)
  first.FileRecord.setDataToFile('FILE_RANK', { names: ['Mia'] })
  expect(write).toHaveBeenCalledTimes(1)
  first.tick()
  first.tick()
  expect(write).toHaveBeenCalledTimes(2)
  expect(stored()).toMatchObject({ __age__: 3, coins: 2 })

  const { FileRecord } = await start()
  expect(FileRecord.getData('coins')).toBe(2)
  expect(FileRecord.getData('toString')).toBeUndefined()
  expect(FileRecord.getDataFromFile('FILE_RANK')).toEqual({ names: ['Mia'] })
  expect(FileRecord.getDataFromFile('FILE_RANK', false)).toBe('{"names":["Mia"]}')
  expect(FileRecord.getDataFromFile('never')).toBeNull()
})

test.each([
  ['is as this run left it', () => {}, 2],
  ['holds the progress of another tab', () => store.setItem(KEY, '{"__version__":16,"coins":7}'), 7],
  ['has been cleared', () => store.removeItem(KEY), undefined],
])('a game that goes to the background saves at once only when the storage %s', async (_name, change, coins) => {
  const { FileRecord, tick } = await start()
  FileRecord.setData('coins', 1)
  tick()
  FileRecord.setData('coins', 2)
  change()
  FileRecord.save()
  expect(stored()?.coins).toBe(coins)
})

test('a new start is safe until the stored record has been cleared', async () => {
  const { FileRecord, tick } = await start()
  const { storage } = await import('../engine/host/storage')
  const { getItem, setItem, removeItem } = store
  storage.useStore({ getItem: getItem.bind(store), setItem: setItem.bind(store), removeItem: removeItem.bind(store) })
  FileRecord.setData('coins', 1)
  expect(FileRecord.save()).toBe(true)
  store.removeItem(KEY)
  expect(FileRecord.save()).toBe(false)
  FileRecord.setData('coins', 2)
  tick()
  expect(FileRecord.save()).toBe(true)
})

test.each([
  ['damaged', '{"__version__":16,'],
  ['null', 'null'],
  ['of another kind', '[1,2]'],
  ['older', '{"__version__":15,"coins":5}'],
  ['newer', '{"__version__":17,"coins":5}'],
])('a record that is %s is reset', async (_name, text) => {
  store.setItem(KEY, text)
  const { FileRecord, tick } = await start()
  expect(FileRecord.getData('coins')).toBeUndefined()
  FileRecord.setData('coins', 1)
  tick()
  expect((await start()).FileRecord.getData('coins')).toBe(1)
})

test('a full storage keeps what it had and is tried again until it takes the change', async () => {
  const { FileRecord, tick } = await start()
  FileRecord.setData('coins', 1)
  tick()
  const full = vi.spyOn(store, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceeded')
  })
  FileRecord.setData('coins', 2)
  FileRecord.setDataToFile('FILE_RANK', 'big')
  tick()
  tick()
  expect(stored().coins).toBe(1)
  expect(FileRecord.getDataFromFile('FILE_RANK')).toBe('big')
  expect(console.warn).toHaveBeenCalledTimes(1)
  full.mockRestore()
  tick()
  expect(stored().coins).toBe(2)
  expect(store.getItem('FILE_RANK')).toBe('"big"')
})

/** Lets the storage hold so many characters of these keys together. */
function limitStore(room: number, keys: string[]): void {
  const setItem = store.setItem.bind(store)
  store.setItem = (key, text) => {
    const others = keys.filter((other) => other !== key).map((other) => store.getItem(other) ?? '')
    if (others.join('').length + text.length > room) throw new Error('QuotaExceeded')
    setItem(key, text)
  }
}

test('a spare text gives way to the record, also in a later run', async () => {
  limitStore(1000, [KEY, 'photo'])
  ;(await start()).FileRecord.setSpareFile('photo', 'p'.repeat(800))

  const { FileRecord, tick } = await start()
  FileRecord.setData('coins', 1)
  tick()
  expect(FileRecord.getDataFromFile('photo', false)).toHaveLength(800)
  FileRecord.setData('diary', 'd'.repeat(500))
  tick()
  expect(stored().diary).toHaveLength(500)
  expect(FileRecord.getDataFromFile('photo', false)).toBeNull()
})

test('a spare text without room is dropped with the one that it replaces, and the record is written', async () => {
  limitStore(1000, [KEY, 'photo'])
  const { FileRecord, tick } = await start()
  FileRecord.setSpareFile('photo', 'old')
  FileRecord.setData('coins', 2)
  FileRecord.setSpareFile('photo', 'p'.repeat(990))
  tick()
  expect([stored().coins, store.getItem('photo')]).toEqual([2, null])
})

test('a storage that cannot be read at the start is never overwritten', async () => {
  store.setItem(KEY, '{"__version__":16,"coins":7}')
  const closed = vi.spyOn(store, 'getItem').mockImplementation(() => {
    throw new Error('SecurityError')
  })
  const { FileRecord, tick } = await start()
  FileRecord.setData('coins', 1)
  tick()
  closed.mockRestore()
  FileRecord.setSpareFile('photo', 'new')
  tick()
  tick()
  expect([stored().coins, store.getItem('photo')]).toEqual([7, null])
})

test('after a removal the game goes on, and the next start is a first one', async () => {
  const { FileRecord, tick } = await start()
  FileRecord.setData('coins', 1)
  FileRecord.setDataToFile('FILE_RANK', 1)
  tick()
  FileRecord.deletAllData(false)
  expect([store.getItem(KEY), store.getItem('FILE_RANK')]).toEqual([null, null])
  FileRecord.setData('diamonds', 2)
  expect(FileRecord.getData('coins')).toBe(1)
  tick()
  expect((await start()).FileRecord.getData('coins')).toBeUndefined()
})

test('packed records read back', async () => {
  const { FileRecord, tick } = await start()
  FileRecord.compressEnable = true
  FileRecord.setDataToFile('packed', { text: '你好 \u00e9' })
  expect(store.getItem('packed')).toMatch(/^[A-Za-z0-9+/]+=*$/)
  expect(FileRecord.getDataFromFile('packed')).toEqual({ text: '你好 \u00e9' })
  tick()
})

test('a manager that throws over its data starts from its defaults; one that throws anyway loses nothing', async () => {
  store.setItem(KEY, '{"__version__":16,"coins":7,"levels":3,"name":"Mia"}')
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { FileRecord, tick } = await start()
  FileRecord.loadOrStartAnew(() => FileRecord.setData('levels', (FileRecord.getData('levels') ?? []).concat(1)))
  const faulty = () => {
    FileRecord.setData('name', FileRecord.getData('name') ?? 'nobody')
    throw new Error('a fault of the code')
  }
  expect(() => FileRecord.loadOrStartAnew(faulty)).toThrow('a fault of the code')
  tick()
  expect(stored()).toMatchObject({ coins: 7, levels: [1], name: 'Mia' })
})

test('an older tab writes nothing over what a newer one has stored, however much it has changed', async () => {
  const older = await start()
  older.tick()
  const newer = await start()
  newer.FileRecord.setData('coins', 1166)
  newer.tick()
  for (let change = 0; change < 9; change++) older.FileRecord.setData('coins', 1000)
  older.FileRecord.setDataToFile('FILE_RANK', 'old')
  older.tick()
  expect([stored().coins, store.getItem('FILE_RANK')]).toEqual([1166, null])
})
