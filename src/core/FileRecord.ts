import { reloadPage } from '../engine/host/page'
import { storage } from '../engine/host/storage'
import { Base64 } from './util/Base64'
import { build } from './build'
import { Logger } from './Logger'
import { isMap, type Shape } from './shapes'
import { Timer } from './Timer'
import { Tools } from './util/Tools'

type SaveRecord = Record<string, any>

const ITEM_KEY = 'record_game_varen' + build.GAME_ID
const AGE = '__age__'
const VERSION = '__version__'
/** Names of the texts that lie beside the record, so that they can be removed with it. */
const FILES = '__files__'
/** Their marks in that list: a spare one gives way when the storage is full. */
const FileKind = { NEEDED: 1, SPARE: 2 } as const
const SECONDS_BETWEEN_WRITES = 5
/** Far above every version there will be: such a record is reset at the next start. */
const REMOVED_VERSION = build.RECORD_VERSION + 123698745

/**
 * The player's saved state: one flat record, kept in memory and written when it has changed: every few seconds, and
 * when the game goes to the background. Values are handed out and taken as they are, without copying; after changing
 * one in place, `setData` says so.
 */
export class FileRecord {
  static record: SaveRecord = {}
  static bNeedFlush = false
  /** Packs the stored texts. */
  static compressEnable = false

  /** Why this run may not write, if it may not. */
  private static closed: string | undefined
  /** The host refused to read; what lies there must not be overwritten unseen. */
  private static unread = false
  private static writeFailed = false
  /** Texts beside the record that are not stored yet. */
  private static waitingFiles = new Map<string, string>()
  private static loop: Timer | undefined

  private static shapes: Record<string, Shape> = {}
  /** The stored record as this page has last read or written it. */
  private static lastStored: string | null | undefined
  /** The keys that the loading manager has asked for. */
  private static asked: Set<string> | undefined

  /** What is stored under a key that has a shape is made to fit it, or taken out. */
  static init(shapes: Record<string, Shape> = {}): void {
    this.shapes = shapes
    this._readRecord()
    this.mend()
    this.loop?.stop()
    this.loop = Timer.callLoop(SECONDS_BETWEEN_WRITES, () => this.flush())
  }

  /** Runs a manager's loading; if that throws, once more without what it has read, so that it starts from its defaults. */
  static loadOrStartAnew(load: () => void): void {
    const asked = (this.asked = new Set())
    try {
      load()
    } catch (error) {
      const stored = [...asked].filter((key) => Object.hasOwn(this.record, key))
      if (!stored.length) throw error
      const before = { ...this.record }
      for (const key of stored) delete this.record[key]
      try {
        load()
        this.markFlush()
        Logger.catchError(`FileRecord: ${stored.join(', ')} began anew`, error)
      } catch {
        // The record was not to blame, and the manager must not go on with defaults in its place.
        for (const key of stored) this.record[key] = before[key]
        load()
      }
    } finally {
      this.asked = undefined
    }
  }

  /** Another tab has stored its progress since: this one must not write over it, and starts again from there. */
  static giveWayToNewer(): void {
    if (this.closed || this.unread || this.lastStored === undefined) return
    const stored = this.readText(ITEM_KEY)
    if (!stored || stored === this.lastStored) return
    this.stopWriting('the game goes on in another tab')
    reloadPage()
  }

  /**
   * Writes what has changed at once, as the page may never come back; but not over what others have stored or removed.
   * True when the next start will find all of it.
   */
  static save(): boolean {
    if (this.readText(ITEM_KEY) !== this.lastStored) return false
    this.flush()
    return storage.isLasting && !this.bNeedFlush && !this.waitingFiles.size
  }

  /** Keeps the stored progress as it is for the rest of this run; the game goes on in memory. */
  static stopWriting(reason: string): void {
    if (this.closed) return
    this.closed = reason
    console.warn(`FileRecord: nothing is saved in this run: ${reason}`)
  }

  static getData<Value = any>(key: string): Value | undefined {
    this.asked?.add(key)
    return Object.hasOwn(this.record, key) ? this.record[key] : undefined
  }

  static setData(key: string, value: unknown): void {
    this.record[key] = value
    this.record[AGE] = (this.record[AGE] || 0) + 1
    this.markFlush()
  }

  /** Writes a text beside the record, at once; for large values that change seldom. */
  static setDataToFile(key: string, value: unknown, encode = true): void {
    this.listFile(key, FileKind.NEEDED)
    this.waitingFiles.set(key, encode ? this._encodeData(value) : String(value))
    this.giveWayToNewer()
    this.guarded(() => this.writeFiles())
  }

  /** Keeps a text that the game can do without, if there is room after all else and for as long as there is. */
  static setSpareFile(key: string, text: string): void {
    this.listFile(key, FileKind.SPARE)
    // The record first: only a text that it names can be cleared away in a later run.
    this.flush()
    if (this.closed || this.writeFailed) return
    try {
      storage.removeItem(key)
      storage.setItem(key, text)
    } catch (error) {
      Logger.warn(`FileRecord: no room for "${key}"`, error)
    }
  }

  private static listFile(key: string, kind: number): void {
    this.setData(FILES, { ...this.getData<object>(FILES), [key]: kind })
  }

  static getDataFromFile<Value = any>(key: string, decode = true): Value | null {
    const text = this.readText(key)
    if (!text) return null
    return (decode ? (this.fit(key, this._decodeData(text)) ?? null) : text) as Value | null
  }

  /** Takes effect at the next start; with `clearMemory` false the running game keeps its data until then. */
  static deletAllData(clearMemory = true): void {
    this.removeFiles()
    if (clearMemory) this.record = { [AGE]: 0 }
    this.record[VERSION] = REMOVED_VERSION
    this.record[FILES] = {}
    storage.removeItem(ITEM_KEY)
  }

  private static flush(): void {
    this.guarded(() => {
      if (this.bNeedFlush) {
        if (this.unread) this.lookAgain()
        this.giveWayToNewer()
        if (this.closed) return
        this._writeRecord()
        this.bNeedFlush = false
      }
      this.writeFiles()
    })
  }

  /** What a full or closed storage refuses stays marked, and the next tick tries again. */
  private static guarded(write: () => void): void {
    if (this.closed) return
    try {
      write()
      this.writeFailed = false
    } catch (error) {
      if (!this.writeFailed) console.warn('FileRecord: cannot store the progress, trying again', error)
      this.writeFailed = true
    }
  }

  private static writeFiles(): void {
    for (const [key, text] of this.waitingFiles) {
      this.store(key, text)
      this.waitingFiles.delete(key)
    }
  }

  private static _writeRecord(): void {
    const text = this._encodeData(this.record)
    this.store(ITEM_KEY, text)
    this.lastStored = text
  }

  private static store(key: string, text: string): void {
    try {
      storage.setItem(key, text)
    } catch (error) {
      const spares = Object.entries(this.getData(FILES) ?? {}).filter(([, kind]) => kind === FileKind.SPARE)
      if (!spares.length) throw error
      for (const [spare] of spares) storage.removeItem(spare)
      storage.setItem(key, text)
    }
  }

  private static markFlush(): void {
    this.bNeedFlush = true
  }

  private static _readRecord(): void {
    let text: string | null
    try {
      text = storage.getItem(ITEM_KEY)
    } catch (error) {
      console.warn('FileRecord: the host refuses to read the record', error)
      this.unread = true
      text = null
    }
    this.lastStored = text
    if (!text) {
      Logger.log('提示] FileRecord._readRecord 存档未找到！重置存档！')
      this.reset()
      return
    }
    const record = this._decodeData(text) as SaveRecord | null | undefined
    if (record === null || record === undefined) {
      Logger.warn('警告] FileRecord._readRecord 存档数据损坏！重置存档！')
      this.reset()
    } else if (record[VERSION] !== build.RECORD_VERSION) {
      Logger.warn('警告] FileRecord._readRecord 存档版本改变！重置存档！')
      this.reset()
    } else {
      this.record = record
    }
  }

  private static mend(): void {
    if (!Number.isFinite(this.record[AGE])) this.record[AGE] = 0
    if (!isMap(this.record[FILES])) this.record[FILES] = {}
    for (const [key, stored] of Object.entries(this.record)) {
      const value = this.fit(key, stored)
      if (JSON.stringify(value) === JSON.stringify(stored)) continue
      Logger.warn(`FileRecord: "${key}" did not fit and was mended`)
      if (value === undefined) delete this.record[key]
      else this.record[key] = value
      this.markFlush()
    }
  }

  private static fit(key: string, value: unknown): unknown {
    return Object.hasOwn(this.shapes, key) ? this.shapes[key]!(value, key) : value
  }

  /** Before the first write after a refused read: progress that lies there stays. */
  private static lookAgain(): void {
    if (storage.getItem(ITEM_KEY)) this.stopWriting('an earlier record could not be read at the start')
    this.unread = false
  }

  private static reset(): void {
    this.removeFiles()
    this.record = { [AGE]: 0, [VERSION]: build.RECORD_VERSION, [FILES]: {} }
    this.markFlush()
  }

  private static removeFiles(): void {
    for (const key of Object.keys(this.getData(FILES) ?? {})) storage.removeItem(key)
    this.waitingFiles.clear()
  }

  private static readText(key: string): string | null {
    try {
      return this.waitingFiles.get(key) ?? storage.getItem(key)
    } catch {
      return null
    }
  }

  private static _encodeData(value: unknown): string {
    const text = JSON.stringify(value)
    return this.compressEnable ? Base64.encode(Tools.compress(text)) : text
  }

  private static _decodeData(text: string): unknown {
    try {
      const json = this.compressEnable ? Tools.decompress(Base64.decode(text)) : text
      return json === null ? null : JSON.parse(json)
    } catch (error) {
      Logger.catchError('FileRecord._decodeData', error)
      return null
    }
  }
}
