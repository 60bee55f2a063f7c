import { gunzipSync, strFromU8 } from 'fflate'
import { db } from './db'
import { Msg } from './Msg'
import type { TableSet } from './tables/index'

const url = 'res/cfg/allCfgDb.txt'

/** What the loader needs of the floor below; the start-up hands it over. */
export interface ConfigServices {
  loadBytes(url: string, callback: (bytes: ArrayBuffer | Uint8Array | null) => void): void
  sendMsg(name: string): void
  catchError(where: string, error: unknown): void
}

/** Fills `db` once, at the start of the game. */
export class ConfigLoader {
  static services: ConfigServices
  /** True once the load has ended, with or without data. */
  static loaded = false

  /** The load has ended without data. Nothing may be saved in such a run: it would look like an emptied record. */
  static get failed(): boolean {
    return this.loaded && !db.loaded
  }

  static init(callback: (success: boolean) => void): void {
    if (this.loaded) return this.finish(callback)
    this.services.loadBytes(url, (bytes) => {
      try {
        if (bytes) this.initCfg(decode(bytes))
      } catch (error) {
        this.services.catchError('ConfigLoader.init', error)
      }
      this.loaded = true
      this.finish(callback)
    })
  }

  static initCfg(all: Partial<TableSet>): void {
    db.setAllDbs(all)
    this.processCfg(all)
  }

  private static finish(callback: (success: boolean) => void): void {
    this.services.sendMsg(Msg.CFG_LOAD_FINISH)
    callback(db.loaded)
  }

  /** Shoe parts are items too, and colour eggs are quests; the rows are the same records in both tables. */
  private static processCfg({ shoe_part_db, item_db, color_egg_db, quest_db }: Partial<TableSet>): void {
    if (item_db) {
      for (const [id, part] of rows(shoe_part_db)) {
        if (item_db[id]) console.error('物品重复', id)
        item_db[id] = Object.assign(part, { type: 2, subType: 2 })
      }
    }
    if (quest_db) {
      for (const [id, egg] of rows(color_egg_db)) {
        if (quest_db[id]) console.error('任务重复', id)
        quest_db[id] = Object.assign(egg, { type: 11 })
      }
    }
  }
}

function decode(bytes: ArrayBuffer | Uint8Array): TableSet {
  const all = JSON.parse(strFromU8(gunzipSync(new Uint8Array(bytes)))) as TableSet | null
  if (!all || typeof all !== 'object') throw new TypeError(`${url} holds no tables`)
  return all
}

function rows<Row>(table: Record<string, Row> | undefined): [string, Row][] {
  return Object.entries(table ?? {}).filter(([, row]) => row)
}
