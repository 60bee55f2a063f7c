import { gzipSync, strToU8 } from 'fflate'
import { vi } from 'vitest'
import type { TextStore } from '../src/engine/host/storage'
import type { BootManager, BootName } from '../src/data/MgrLoader'
import type { TableSet } from '../src/data/tables/index'
import { smallTables } from './smallTables'

const SECONDS_BETWEEN_WRITES = 5

const pack = (content: unknown): Uint8Array => gzipSync(strToU8(JSON.stringify(content)))
export const packTables = (tables: TableSet): Uint8Array => pack(tables)

/**
 * Starts the game as far as it needs no screen, with fresh modules and the storage of the run before. Time is the fake
 * date's; `wait` lets it pass. The managers of the screens come with `allManagers` only.
 */
export async function startGame(
  store: TextStore,
  tables: Uint8Array | null = packTables(smallTables),
  allManagers = false,
) {
  vi.resetModules()
  const { storage } = await import('../src/engine/host/storage')
  const { loader } = await import('../src/engine/loader/Loader')
  const { MissingFile } = await import('../src/engine/loader/download')
  const { frame } = await import('../src/engine/frame')
  const { Timer } = await import('../src/core/Timer')
  const { FileRecord } = await import('../src/core/FileRecord')
  const { GameGlobal } = await import('../src/core/GameGlobal')
  const { ConfigLoader } = await import('../src/data/config/ConfigLoader')
  const { BOOT_ORDER, MgrLoader } = await import('../src/data/MgrLoader')
  const { DataManagerHub } = await import('../src/data/progress/DataManagerHub')
  const { dataMgrs } = await import('../src/data/dataMgrs')

  storage.useStore(store)
  loader.fetchBytes = async (address) => {
    const files: Record<string, Uint8Array | null> = {
      'res/cfg/allCfgDb.txt': tables,
      'res/cfg/paintData.txt': pack({}),
    }
    const file = files[address]
    if (!file) throw new MissingFile('no such file')
    return file
  }
  Timer.initTime()
  await new Promise<void>((resolve) => ConfigLoader.init(() => resolve()))
  if (allManagers) {
    FileRecord.init((await import('../src/start/recordShapes')).recordShapes)
    ;(await import('../src/sdk/mgrStatistics')).mgrStatistics.init()
    ;(await import('../src/start/registerManagers')).registerManagers()
  } else {
    FileRecord.init()
    const idle = Object.fromEntries(BOOT_ORDER.map((name) => [name, { onload() {}, start() {} }]))
    MgrLoader.register({ ...(idle as Record<BootName, BootManager>), ...dataMgrs })
  }
  MgrLoader.onload(() => {})

  return {
    ...dataMgrs,
    DataManagerHub,
    FileRecord,
    GameGlobal,
    /** Seconds pass; the last of them as frames, so that timers and the save record take notice. */
    wait(seconds: number): void {
      vi.setSystemTime(Date.now() + seconds * 1000)
      Timer.updateTime()
      for (let second = 0; second <= SECONDS_BETWEEN_WRITES; second++) frame.run(1000)
    },
  }
}

export type RunningGame = Awaited<ReturnType<typeof startGame>>
