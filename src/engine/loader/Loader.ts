import { aside } from '../aside/aside'
import { frame, timer } from '../frame'
import { type Question, wholeAddress } from '../host/page'
import { download, MissingFile } from './download'
import { ResType } from './ResType'
import { KeptPicture } from './KeptPicture'
import { DamagedFile, isGzipped, isPacked } from './packed'
import { versioned, type Versions } from './versions'

export interface ResEntry {
  url: string
  type: ResType
}

/** Makes a resource out of a file's bytes; a rejection counts as a damaged file. */
export type DecodeBytes = (url: string, bytes: Uint8Array) => unknown
/** For hosts that load by themselves: gets the full address in place of the bytes. */
export type DecodeAddress = (url: string, address: string, cache: RequestCache) => unknown

type Done = (resource: any) => void
type Progress = (fraction: number) => void
type Decoder = { decode: DecodeBytes; from: 'bytes' } | { decode: DecodeAddress; from: 'address' }

const REMOTE_RETRIES = 3
/** So often a file may come damaged. */
const MOST_DAMAGES = 3
/** From the last of them on each pause is twice as long as the one before: the host may have too much to do. */
const QUICK_ATTEMPTS = 10
const LONGEST_PAUSE = 2000

/**
 * Loads files by kind and keeps what became of them. All who ask for a file while it loads share one load.
 * A file that fails costs one line in the log, however often it is wanted; who asked for it gets null.
 */
export class Loader {
  /** Further attempts after a failure that may pass, such as a lost connection. A remote file gets a few at most. */
  retryCount = 0
  /** Milliseconds between the first attempts. */
  retryDelay = 50
  /** Stands before every address that is not remote. */
  basePath = ''
  versions: Versions = {}
  /** The host has lost a file of this page's version: it may have deleted all of them for a newer one. */
  isOutdated = false
  /** What the page has asked for ahead: it goes on to do so when that fails. All else is fetched beside it. */
  askedAhead = new Map<string, Promise<Uint8Array> | undefined>()
  /** Failures that may pass, by url, since its last success. */
  readonly failures = new Map<string, number>()
  /** Where bytes come from; a test reads them from memory. */
  fetchBytes: (address: string, cache?: RequestCache) => Promise<Uint8Array> = (address, cache = 'default') => {
    const whole = wholeAddress(address)
    if (!this.askedAhead.has(whole)) return fetchAside(whole, cache)
    const bytes = this.askedAhead.get(whole) ?? download(whole, cache)
    this.askedAhead.set(whole, undefined)
    return bytes.then((file) => (isPacked(file) ? aside('unpack', file) : file))
  }

  /** Urls whose failure is in the log. */
  private told = new Set<string>()
  private decoders = new Map<ResType, Decoder>()
  /** One file can be wanted as two kinds: as a picture on a screen and as a texture in a room. */
  private cache = new Map<string, Map<ResType, unknown>>()
  private pending = new Map<string, Done[]>()

  /** Downloads that are running. */
  private fetching = 0
  /** Loads that wait for their next attempt, by what begins it. */
  private resting = new Set<() => void>()

  /** Something is on its way, and needs no frame to arrive. */
  get isBusy(): boolean {
    return this.fetching > 0 || (this.pending.size > 0 && this.resting.size === 0) || KeptPicture.waking > 0
  }

  register(kind: ResType, decode: DecodeBytes): void
  register(kind: ResType, decode: DecodeAddress, from: 'address'): void
  register(kind: ResType, decode: any, from: 'bytes' | 'address' = 'bytes'): void {
    this.decoders.set(kind, { decode, from })
  }

  /** What is loaded already; without a kind, whatever the file was first loaded as. */
  getRes<T = any>(url: string, kind?: ResType): T | undefined {
    const kinds = this.cache.get(url)
    if (!kinds) return undefined
    const resource = (kind ? kinds.get(kind) : kinds.values().next().value) as T | undefined
    for (const picture of KeptPicture.of(resource)) void picture.ask()
    return resource
  }

  /** The same, but only when its pictures can be drawn at once. */
  getReady<T = any>(url: string, kind: ResType): T | undefined {
    const resource = this.getRes<T>(url, kind)
    return KeptPicture.of(resource).every((picture) => picture.isAwake) ? resource : undefined
  }

  /** Puts a resource in place of a file, as if it had been loaded. */
  cacheRes(url: string, kind: ResType, resource: unknown): void {
    const kinds = this.cache.get(url)
    if (kinds) kinds.set(kind, resource)
    else this.cache.set(url, new Map([[kind, resource]]))
  }

  /** Forgets a resource; who holds it keeps it. */
  clearRes(url: string): void {
    this.cache.delete(url)
  }

  /**
   * Loads one url, or a list of urls and entries (`kind` is that of bare urls). `done` gets the resource or null for
   * one url, and for a list whether all have come. What is cached answers inside the call.
   */
  load(what: string, kind: ResType, done?: Done, progress?: Progress): void
  load(what: (string | ResEntry)[], kind: ResType, done?: (ok: boolean) => void, progress?: Progress): void
  load(what: string | (string | ResEntry)[], kind: ResType, done?: Done, progress?: Progress): void {
    this.request(what, kind, done, progress)
  }

  /** The same for kinds that are built into 3D objects; a door of its own, so that such loads can be watched. */
  create(what: string, kind: ResType, done?: Done, progress?: Progress): void
  create(what: (string | ResEntry)[], kind: ResType, done?: (ok: boolean) => void, progress?: Progress): void
  create(what: string | (string | ResEntry)[], kind: ResType, done?: Done, progress?: Progress): void {
    this.request(what, kind, done, progress)
  }

  loadAsync<T = any>(url: string, kind: ResType): Promise<T | null> {
    return new Promise((resolve) => this.loadOne(url, kind, resolve))
  }

  /** All are listened to at once: when the line has died, they fall silent together, and make way for new ones. */
  takeOver(questions: Map<string, Question>): void {
    for (const [address, question] of questions) {
      const bytes = download(address, 'default', question)
      // Whoever wants it hears of its failure, and asks again.
      bytes.catch(() => {})
      this.askedAhead.set(address, bytes)
    }
  }

  /** Ends the pauses between attempts, since somebody hopes that the line is back. */
  retryNow(): void {
    for (const retry of this.resting) retry()
  }

  addressOf(url: string): string {
    return /^(https?:|data:|blob:)/.test(url) ? url : this.basePath + versioned(url, this.versions)
  }

  private request(
    what: string | (string | ResEntry)[],
    kind: ResType,
    done: Done = () => {},
    progress: Progress = () => {},
  ): void {
    if (typeof what !== 'string') {
      this.loadList(what, kind, done, progress)
      return
    }
    this.loadOne(what, kind, (resource) => {
      progress(1)
      done(resource)
    })
  }

  private loadOne(url: string, kind: ResType, done: Done): void {
    const cached = this.getReady(url, kind)
    if (cached !== undefined) {
      done(cached)
      return
    }
    const key = `${kind} ${url}`
    const waiting = this.pending.get(key)
    if (waiting) {
      waiting.push(done)
      return
    }
    const callbacks = [done]
    this.pending.set(key, callbacks)
    void this.attempts(url, kind).then((resource) => {
      this.pending.delete(key)
      for (const callback of callbacks) {
        try {
          callback(resource)
        } catch (error) {
          frame.onError(error)
        }
      }
    })
  }

  private loadList(list: (string | ResEntry)[], kind: ResType, done: (ok: boolean) => void, progress: Progress): void {
    let left = list.length
    let ok = true
    if (left === 0) {
      progress(1)
      done(true)
      return
    }
    for (const item of list) {
      const entry = typeof item === 'string' ? { url: item, type: kind } : item
      this.loadOne(entry.url, entry.type, (resource) => {
        if (resource === null) ok = false
        left--
        progress((list.length - left) / list.length)
        if (left === 0) done(ok)
      })
    }
  }

  private async attempts(url: string, kind: ResType): Promise<unknown> {
    const asleep = this.getRes(url, kind)
    if (asleep !== undefined) {
      await Promise.all(KeptPicture.of(asleep).map((picture) => picture.ask()))
      await bringToCard(asleep)
      return asleep
    }
    const decoder = this.decoders.get(kind)
    if (!decoder) {
      console.error(`Loader: nothing is registered for the kind ${kind}, asked for by "${url}"`)
      return null
    }
    let damages = 0
    let pause = this.retryDelay
    for (let attempt = 0; ; attempt++) {
      try {
        const resource = await this.attempt(url, decoder, damages ? 'reload' : 'default')
        await bringToCard(resource)
        this.failures.delete(url)
        this.told.delete(url)
        this.cacheRes(url, kind, resource)
        return resource
      } catch (error) {
        if (!this.told.has(url)) console.error(`Loader: cannot load "${url}" as ${kind}: ${reasonOf(error)}`)
        this.told.add(url)
        // Safari takes a file whose line has broken for a whole one, and keeps it.
        if (isDamage(error) && ++damages < MOST_DAMAGES) continue
        if (isDamage(error) || error instanceof MissingFile) {
          this.isOutdated ||= error instanceof MissingFile && versioned(url, this.versions) !== url
          this.failures.delete(url)
          return null
        }
        this.failures.set(url, (this.failures.get(url) ?? 0) + 1)
        if (attempt >= (isRemote(url) ? Math.min(this.retryCount, REMOTE_RETRIES) : this.retryCount)) return null
      }
      if (attempt + 1 >= QUICK_ATTEMPTS) pause = Math.min(pause * 2, LONGEST_PAUSE)
      await this.rest(pause)
    }
  }

  private rest(milliseconds: number): Promise<void> {
    return new Promise((resolve) => {
      const retry = () => {
        timer.clear(this, retry)
        this.resting.delete(retry)
        resolve()
      }
      this.resting.add(retry)
      timer.once(milliseconds, this, retry)
    })
  }

  private async attempt(url: string, decoder: Decoder, cache: RequestCache): Promise<unknown> {
    const address = this.addressOf(url)
    if (decoder.from === 'address') return decoder.decode(url, address, cache)
    this.fetching++
    const bytes = await this.fetchBytes(address, cache).finally(() => this.fetching--)
    if (!bytes.length) throw new DamagedFile('the file is empty')
    let resource: unknown
    try {
      resource = await decoder.decode(url, bytes)
    } catch (error) {
      throw new DamagedFile(reasonOf(error))
    }
    if (resource === null || resource === undefined) throw new DamagedFile('the file holds nothing')
    return resource
  }
}

const bringToCard = (resource: unknown) => Promise.all(KeptPicture.of(resource).map((picture) => picture.goToCard()))

async function fetchAside(address: string, cache: RequestCache): Promise<Uint8Array> {
  const answer = await aside('fetchFile', address, cache)
  if (answer instanceof Uint8Array) return answer
  const Fault = answer.isMissing ? MissingFile : answer.isDamaged ? DamagedFile : Error
  throw new Fault(answer.reason)
}

/** A browser does not tell a host that forbids the game to read from a lost connection, which may come back. */
export const isRemote = (url: string): boolean => url.startsWith('http')

/** Browsers report a picture that cannot be decoded with an exception of their own kind. */
function isDamage(error: unknown): boolean {
  return error instanceof DamagedFile || error instanceof DOMException
}

function reasonOf(error: unknown): string {
  return error instanceof Error ? error.message : String(error)
}

export const loader = new Loader()
// Whoever asks for a gzipped file gets what is in it.
loader.register(ResType.BUFFER, (_url, bytes) => (isGzipped(bytes) ? aside('gunzip', bytes) : bytes))
loader.register(ResType.TEXT, (_url, bytes) => new TextDecoder().decode(bytes))
loader.register(ResType.PACKED_TEXT, (_url, bytes) => aside('unpackText', bytes))
loader.register(ResType.JSON, (_url, bytes) => JSON.parse(new TextDecoder().decode(bytes)))
