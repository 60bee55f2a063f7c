import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { mgrRes } from '../../core/loading/mgrRes'
import { ResType } from '../../engine/loader/ResType'
import { db } from './db'
import { mergeTables } from './mergeTables'
import type { TableSet } from '../tables/index'

const FILE = 'res/cfg/allCfgDb.txt'

/** Fills `db` once, at the start of the game. */
export class ConfigLoader {
  /** True once the load has ended, with or without data; `db.loaded` tells which. */
  static loaded = false

  static init(callback: (success: boolean) => void): void {
    if (this.loaded) return this.finish(callback)
    mgrRes.loadRes<ArrayBuffer>(FILE, ResType.BUFFER, (bytes) => {
      try {
        if (bytes) this.initCfg(decode(bytes))
      } catch (error) {
        Logger.catchError('ConfigLoader.init', error)
      }
      // Without tables the bag looks empty; saved, that would replace the player's progress.
      if (!db.loaded) FileRecord.stopWriting(`${FILE} could not be loaded`)
      this.loaded = true
      this.finish(callback)
    })
  }

  static initCfg(all: Partial<TableSet>): void {
    db.setAllDbs(all)
    mergeTables(all)
  }

  private static finish(callback: (success: boolean) => void): void {
    GameGlobal.sendMsg('CFG_LOAD_FINISH')
    callback(db.loaded)
  }
}

function decode(bytes: ArrayBuffer): TableSet {
  const all = JSON.parse(new TextDecoder().decode(bytes)) as TableSet | null
  if (!all || typeof all !== 'object') throw new TypeError(`${FILE} holds no tables`)
  return all
}
