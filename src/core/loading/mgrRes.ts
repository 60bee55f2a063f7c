import { cutGlyph } from '../../engine/2d/cutGlyph'
import { registerBitmapFont } from '../../engine/2d/fonts'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { readFnt } from './fntFile'
import { Logger } from '../Logger'
import { Tools } from '../util/Tools'

type Callback<Resource = any> = (resource: Resource | null) => void

/** Kinds that the loader builds into 3D objects. */
const CREATED = new Set<string>([
  ResType.PREFAB3D,
  ResType.MATERIAL,
  ResType.TEXTURE2D,
  ResType.MESH,
  ResType.ANIMATIONCLIP,
])

/** The game's door to the loader for one resource at a time: all who ask for a file while it loads share one load. */
export class mgrRes {
  /** Further attempts of its own after the loader has given up. */
  static retryCount = 0
  private static loadingCallback = new Map<string, { callbacks: Callback[]; attempts: number }>()

  /** What is there already; loads nothing. */
  static tryLoadRes<Resource = any>(url: string): Resource | undefined {
    return loader.getRes(url)
  }

  /** A loaded resource comes inside the call; null says that it cannot be had. */
  static loadRes<Resource = any>(url: string, kind: ResType, callback: Callback<Resource> = () => {}): void {
    const cached = loader.getReady<Resource>(url, kind)
    if (cached !== undefined) {
      callback(cached)
      return
    }
    if (!Object.hasOwn(ResType, kind)) {
      console.error('未知资源类型:', kind)
      callback(null)
      return
    }
    const key = `${kind} ${url}`
    const pending = this.loadingCallback.get(key)
    if (pending) {
      pending.callbacks.push(callback)
      return
    }
    this.loadingCallback.set(key, { callbacks: [callback], attempts: 1 })
    this._loadRes(url, kind)
  }

  static loadTexture2D<Resource = any>(url: string, callback?: Callback<Resource>): void {
    this.loadRes(url, ResType.TEXTURE2D, callback)
  }

  /** Makes a font of pictures known to labels under the url of its description. */
  static loadBmfontWithText(url: string, callback: () => void = () => {}): void {
    this.loadRes<string>(url, ResType.TEXT, (text) => {
      const font = text && readFnt(text)
      if (!font) return
      this.loadRes(Tools.getPath(url) + font.picture, ResType.IMAGE, (picture) => {
        if (!picture) return
        const glyphs = font.glyphs.map(({ id, x, y, width, height, ...place }) => {
          return [id, { texture: cutGlyph(picture, x, y, width, height), ...place }] as const
        })
        registerBitmapFont(url, { size: font.size, letterSpacing: 0, glyphs: new Map(glyphs) })
        Logger.debug('load fnt char:', url, glyphs.length)
        callback()
      })
    })
  }

  private static _loadRes(url: string, kind: ResType): void {
    const done = (resource: unknown) => this.loaded(url, kind, resource)
    if (CREATED.has(kind)) loader.create(url, kind, done)
    else loader.load(url, kind, done)
  }

  private static loaded(url: string, kind: ResType, resource: unknown): void {
    const key = `${kind} ${url}`
    const pending = this.loadingCallback.get(key)
    if (!pending) {
      Logger.warn('mgrRes loadCallback: No Loaded Callback Exists! ', url)
      return
    }
    if (resource === null) {
      Logger.error(`mgrRes.loadRes load [${url}] err.`)
      if (pending.attempts <= this.retryCount) {
        pending.attempts++
        this._loadRes(url, kind)
        return
      }
    }
    this.loadingCallback.delete(key)
    for (const callback of pending.callbacks) {
      try {
        callback(resource)
      } catch (error) {
        Logger.catchError('mgrRes._loadRes complete', error)
      }
    }
  }
}
