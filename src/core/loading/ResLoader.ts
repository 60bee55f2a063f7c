import { timer } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import type { ResEntry } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { Logger } from '../Logger'
import { Timer } from '../Timer'

type ResItem = string | ResEntry
type Step = (next: () => void) => void

/** In which of the three groups a kind is loaded. */
const GROUPS: Record<ResType, 'prefabs' | 'files2d' | 'objects3d'> = {
  PREFAB2D: 'prefabs',
  IMAGE: 'files2d',
  TEXT: 'files2d',
  PACKED_TEXT: 'files2d',
  JSON: 'files2d',
  SOUND: 'files2d',
  ATLAS: 'files2d',
  BUFFER: 'files2d',
  PREFAB3D: 'objects3d',
  MATERIAL: 'objects3d',
  TEXTURE2D: 'objects3d',
  MESH: 'objects3d',
  ANIMATIONCLIP: 'objects3d',
}

/**
 * Loads a batch of resources, then runs weighted steps, one a frame; reports one fraction for all of it and one result
 * at the end. Inside a step, another loader can fill the step's share with its own progress. It runs once.
 */
export class ResLoader {
  destroyed = false
  isLoading = false
  isLoaded = false

  private taskName: string
  private bLog: boolean
  private urls: ResEntry[] = []
  private calls: { fuc: Step; weight: number }[] = []
  private parent: ResLoader | undefined
  private curCallIndex = -1
  private resStartTime = 0
  private callStartTime = 0
  private onComplete: (ok: boolean) => void = () => {}
  private onProgress: (fraction: number) => void = () => {}

  constructor(taskName = '', log = Logger.isDebugLevel) {
    this.taskName = taskName && `(${taskName})`
    this.bLog = log
  }

  get resCount(): number {
    return this.urls.length
  }

  get totalCallWeight(): number {
    return this.calls.reduce((sum, call) => sum + call.weight, 0)
  }

  /** `kind` is that of bare urls; entries name their own. */
  add(item: ResItem | ResItem[] | null | undefined, kind: ResType = ResType.PREFAB2D): void {
    if (!item) return
    if (this.isLoading) {
      console.error(`ResLoader${this.taskName} is loading!`)
      return
    }
    for (const one of Array.isArray(item) ? item : [item]) {
      if (this.bLog) Logger.log(`ResLoader${this.taskName} add:${typeof one === 'string' ? one : one?.url} ${kind}`)
      if (one) this.urls.push(typeof one === 'string' ? { url: one, type: kind } : one)
    }
  }

  addModel(item: ResItem | ResItem[] | null | undefined): void {
    this.add(item, ResType.PREFAB3D)
  }
  addAnimationClip(item: ResItem | ResItem[] | null | undefined): void {
    this.add(item, ResType.ANIMATIONCLIP)
  }
  addPrefab2D(item: ResItem | ResItem[] | null | undefined): void {
    this.add(item, ResType.PREFAB2D)
  }
  addTexture2D(item: ResItem | ResItem[] | null | undefined): void {
    this.add(item, ResType.TEXTURE2D)
  }
  addImage(item: ResItem | ResItem[] | null | undefined): void {
    this.add(item, ResType.IMAGE)
  }
  addBuffer(item: ResItem | ResItem[] | null | undefined): void {
    this.add(item, ResType.BUFFER)
  }

  /** The step calls `next` when it is done, now or later. */
  addCall(step: Step, weight = 1): void {
    this.calls.push({ fuc: step, weight })
  }

  setLoadingCallback(completeCallback: (ok: boolean) => void, progressCallback?: (fraction: number) => void): void {
    this.onComplete = completeCallback
    this.onProgress = progressCallback ?? (() => {})
  }

  /** Lets this loader's progress fill the step that `parent` runs. */
  setParent(parent: ResLoader): void {
    if (this.parent) Logger.warn(`ResLoader${this.taskName}.setParent: parent already exists.`)
    this.parent = parent
  }

  loadAll(): void {
    if (this.isLoading) {
      console.error(`ResLoader${this.taskName} is loading!`)
      return
    }
    this.isLoading = true
    this.resStartTime = this.callStartTime = Timer.time
    this.urls = this.withoutLoaded()
    if (this.resCount) this.loadGroups()
    else this.runStep(0)
  }

  /** Stops at the next answer; nobody hears of this loader any more. */
  dispose(): void {
    this.destroyed = true
    this.urls = []
    this.calls = []
    this.parent = undefined
    this.onComplete = () => {}
    this.onProgress = () => {}
  }

  /** The last addition of each url that must be loaded, last one first. */
  private withoutLoaded(): ResEntry[] {
    const known = new Set<string>()
    return [...this.urls].reverse().filter((entry) => {
      if (!Object.hasOwn(GROUPS, entry.type)) {
        console.error(`ResLoader${this.taskName}.classifyRes 未知资源类型:${entry.type}`)
        return false
      }
      const key = `${entry.type} ${entry.url}`
      if (known.has(key) || loader.getReady(entry.url, entry.type) !== undefined) return false
      known.add(key)
      return true
    })
  }

  private loadGroups(): void {
    const groups = { prefabs: [] as ResEntry[], files2d: [] as ResEntry[], objects3d: [] as ResEntry[] }
    for (const entry of this.urls) groups[GROUPS[entry.type]].push(entry)
    const total = this.resCount + this.totalCallWeight
    const loaded = { prefabs: 0, files2d: 0, objects3d: 0 }
    let open = 3
    let ok = true

    const progress = (group: keyof typeof groups) => (fraction: number) => {
      if (this.destroyed) return
      loaded[group] = fraction * groups[group].length
      this.report((loaded.prefabs + loaded.files2d + loaded.objects3d) / total)
    }
    const done = (success: boolean) => {
      ok &&= success
      if (--open > 0 || this.destroyed) return
      if (this.bLog) Logger.log(`ResLoader 资源加载结束:${ok}，耗时：${this.secondsSince(this.resStartTime)}`)
      if (ok) {
        this.runStep(0)
      } else {
        console.error(`ResLoader${this.taskName} 资源加载错误.`)
        this.complete(false)
      }
    }
    this.loadPrefabs(groups.prefabs, progress('prefabs'), done)
    loader.load(groups.files2d, ResType.IMAGE, done, progress('files2d'))
    loader.create(groups.objects3d, ResType.PREFAB3D, done, progress('objects3d'))
  }

  /** One after another, each with the resources that it uses; the first that fails ends the whole loader. */
  private loadPrefabs(prefabs: ResEntry[], progress: (fraction: number) => void, done: (ok: boolean) => void): void {
    const loadNext = (count: number) => {
      if (this.destroyed) return
      if (count) progress(count / prefabs.length)
      const entry = prefabs[count]
      if (!entry) {
        done(true)
        return
      }
      const finish = (ok: boolean) => {
        if (this.destroyed) return
        if (ok) {
          loadNext(count + 1)
        } else {
          console.error(`ResLoader${this.taskName} 资源加载错误.`)
          this.complete(false)
        }
      }
      loader.load(entry.url, entry.type, (prefab: { file?: { loadList?: ResEntry[] } } | null) => {
        const uses = prefab?.file?.loadList
        if (uses?.length) loader.load(uses, ResType.IMAGE, finish)
        else finish(prefab !== null)
      })
    }
    loadNext(0)
  }

  private runStep(index: number): void {
    if (this.destroyed) {
      if (this.bLog) Logger.log(`ResLoader${this.taskName} _processCalls already dispose!`)
      return
    }
    if (index === 0) {
      if (this.bLog) Logger.log(`ResLoader${this.taskName} 开始执行call!`)
      this.callStartTime = Timer.time
    }
    const call = this.calls[index]
    if (!call) {
      this.report(1)
      this.complete(true)
      return
    }
    this.curCallIndex = index
    this.report(this.fractionOfStep(0))
    if (this.bLog) Logger.log(`ResLoader${this.taskName} 执行索引：${index}`)
    let asked = false
    const next = () => {
      // A step that reports twice must not start the following one twice.
      if (asked) return
      asked = true
      timer.frameOnce(1, this, () => this.runStep(index + 1))
    }
    try {
      call.fuc(next)
    } catch (error) {
      Logger.catchError(`ResLoader${this.taskName}._processCalls index:${index}`, error)
      this.complete(false)
    }
  }

  /** The whole fraction when the current step has done a part of its share. */
  private fractionOfStep(part: number): number {
    const before = this.calls.slice(0, this.curCallIndex).reduce((sum, call) => sum + call.weight, 0)
    const current = this.calls[this.curCallIndex]!.weight
    return (before + current * part + this.resCount) / (this.totalCallWeight + this.resCount)
  }

  private report(fraction: number): void {
    this.onProgress(fraction)
    this.parent?.onChildProgress(fraction)
    if (this.bLog) Logger.log(`ResLoader${this.taskName} 加载进度: [${fraction.toFixed(2)}]`)
  }

  /** Called by loaders whose parent this is. */
  onChildProgress(fraction: number): void {
    if (this.curCallIndex >= 0 && !this.destroyed) this.report(this.fractionOfStep(fraction))
  }

  private complete(ok: boolean): void {
    if (this.destroyed) return
    Logger.log(`ResLoader${this.taskName} 执行完成，耗时：${this.secondsSince(this.callStartTime)}`)
    Logger.log(`ResLoader${this.taskName} 总耗时：${this.secondsSince(this.resStartTime)}`)
    this.isLoaded = true
    const { onComplete } = this
    // First, so that nothing that the receiver does can be taken for a part of this batch.
    this.dispose()
    try {
      onComplete(ok)
    } catch (error) {
      Logger.catchError(`ResLoader${this.taskName}.onComplete[${ok}]`, error)
    }
  }

  private secondsSince(time: number): string {
    return (Timer.time - time).toFixed(2)
  }
}
