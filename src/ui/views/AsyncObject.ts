import type { ResType } from '../../engine/loader/ResType'
import { Logger } from '../../core/Logger'
import { mgrRes } from '../../core/loading/mgrRes'

type CreateCallback = (ok: boolean) => void

interface DelayCall {
  method: string | (() => unknown)
  params: unknown[]
}

/**
 * Base of everything whose node comes from a file. It can be used at once: what is asked of the node before the file
 * is there waits and is done in the same order afterwards.
 */
export abstract class AsyncObject {
  context: any
  resourceName = ''
  resourceType: ResType | undefined
  /** Owners with this mark are gone for timers, messages and pools. */
  destroyed = false
  protected delayCalls: DelayCall[] | undefined = []
  protected _isDisposed = false
  protected _isLoaded = false
  protected _isLoading = false

  constructor(context?: any) {
    this.context = context
  }

  get isDisposed(): boolean {
    return this._isDisposed
  }
  get isLoaded(): boolean {
    return this._isLoaded
  }
  get isLoading(): boolean {
    return this._isLoading
  }
  get callable(): boolean {
    return this._isLoaded && !this._isDisposed
  }

  setContext(context: any): void {
    this.context = context
  }

  /** Loads the file and builds the node. `callback` hears of the result before anything is built. */
  create(callback?: CreateCallback): void {
    if (this._isLoaded || this._isLoading) {
      callback?.(false)
      return
    }
    if (!this.resourceName) {
      Logger.error("AsyncObject.create: can't find resourceName.")
      callback?.(false)
      return
    }
    this._isLoading = true
    const cached = mgrRes.tryLoadRes(this.resourceName)
    if (cached) {
      this.onLoadEnd(cached, callback)
      return
    }
    Logger.debug('异步加载资源:', this.resourceName)
    mgrRes.loadRes(this.resourceName, this.resourceType!, (resource) => this.onLoadEnd(resource, callback))
  }

  tryCreate(): void {
    if (!this._isDisposed && !this._isLoaded && !this._isLoading) this.create()
  }

  protected onLoadEnd(resource: unknown, callback?: CreateCallback): void {
    this._isLoading = false
    callback?.(!!resource)
    if (!resource) {
      this.onResourceLoadedFail()
      return
    }
    if (this._isDisposed) return
    this._isLoaded = true
    this.onResourceLoaded(resource)
    if (!this._isDisposed) this.processDelayCalls()
  }

  /** The subclass builds its node here. */
  onResourceLoaded(_resource: any): void {}

  onResourceLoadedFail(): void {
    this._isLoading = false
    this.clearDelayCalls()
  }

  /** Calls a method of this object now, or as soon as the node is there. */
  safeCall(method: string, ...params: unknown[]): void {
    if (this._isDisposed) return
    if (this._isLoaded) (this as any)[method](...params)
    else this.pushDelayCall(method, params)
  }

  callIfLoaded(run: () => unknown): void {
    if (this._isDisposed) return
    if (this._isLoaded) run.call(this)
    else this.pushDelayCall(run, [])
  }

  pushDelayCall(method: string | (() => unknown), params: unknown[]): void {
    this.delayCalls?.push({ method, params })
  }

  processDelayCalls(): void {
    const calls = this.delayCalls ?? []
    this.clearDelayCalls()
    for (const { method, params } of calls) {
      if (typeof method === 'string') (this as any)[method](...params)
      else if (!this._isDisposed) method.call(this)
    }
  }

  clearDelayCalls(): void {
    if (this.delayCalls?.length) this.delayCalls = []
  }

  logNotFinishError(): void {
    Logger.error('对象未加载完成')
  }

  dispose(): void {
    if (this._isDisposed) {
      Logger.warn('AsyncObject has already disposed. resourceName:', this.resourceName)
      return
    }
    this.destroyed = true
    this._isDisposed = true
    this._isLoaded = false
    this.delayCalls = undefined
  }
}
