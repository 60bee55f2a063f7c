import { Logger } from '../Logger'
import { PoolBucket } from './PoolBucket'

/** What a class offers that lives in `PoolManager`; it is made with its key as the only argument. */
export interface Poolable {
  /** Handed out, new or used. */
  reuse(): void
  /** Given back. */
  unuse(): void
  /** Given back to a full pool. */
  dispose(): void
  destroyed?: boolean
  isResNodeDestroyed?: boolean
}
export type PoolableClass<Item extends Poolable = Poolable> = new (key: any) => Item

interface PoolConfig {
  reuseClass: PoolableClass
  maxCount: number
  bOverload: boolean
}

const POOL_ID = '__pool_id'
const POOL_KEY = '__pool_key'
const IN_POOL = '__pool_flag_inpool'
const DEFAULT_KEY = '__default_pool_key__'
const DEFAULT_LIMIT = 1000

type Marked = Poolable & { [POOL_ID]?: number; [POOL_KEY]?: string; [IN_POOL]?: boolean }

/** Keeps costly objects (views, models, effects) for reuse, by class and by a key such as an effect's id. */
export class PoolManager {
  private poolConfigs: PoolConfig[] = []
  private pools: Map<string, PoolBucket<Marked>>[] = []

  /**
   * `maxCount` free objects are kept for each key. Without `overload` no more than that are ever made, and `get` gives
   * nothing while all are out.
   */
  register(reuseClass: PoolableClass, maxCount: number, overload = true): void {
    if (ownId(reuseClass) !== undefined) {
      Logger.error('PoolManager.register class is registed.', reuseClass)
      return
    }
    Object.defineProperty(reuseClass, POOL_ID, { value: this.poolConfigs.length })
    this.poolConfigs.push({ reuseClass, maxCount, bOverload: overload })
    this.pools.push(new Map())
  }

  get<Item extends Poolable>(reuseClass: PoolableClass<Item>, key: string | number = DEFAULT_KEY): Item | undefined {
    let id = ownId(reuseClass)
    if (id === undefined) {
      Logger.warn('PoolManager.get class is not register.', reuseClass)
      this.register(reuseClass, DEFAULT_LIMIT)
      id = ownId(reuseClass)!
    }
    const config = this.poolConfigs[id]
    if (!config) {
      Logger.warn(`"PoolManager.get config not found! poolId = ${id}"`)
      return undefined
    }
    const bucket = this.bucketOf(id, String(key))
    let item = bucket.pop()
    if (!item) {
      if (!config.bOverload && bucket.totalCount >= config.maxCount) return undefined
      item = new reuseClass(key) as Marked
      item[POOL_ID] = id
      item[POOL_KEY] = String(key)
    }
    bucket.retain()
    item.reuse()
    item[IN_POOL] = false
    return item as Item
  }

  /** False when the object does not belong here, or not any more. */
  put(object: Poolable | null | undefined): boolean {
    const item = object as Marked | null | undefined
    const refusal = this.refusal(item)
    if (refusal) {
      Logger.warn(refusal)
      return false
    }
    const id = item![POOL_ID]!
    const bucket = this.bucketOf(id, item![POOL_KEY]!)
    item!.unuse()
    if (bucket.length < this.poolConfigs[id]!.maxCount) {
      item![IN_POOL] = true
      bucket.push(item!)
    } else {
      Logger.debug(`PoolManager.put pool:${tail(item!)} is full!`)
      item!.dispose()
    }
    bucket.release()
    return true
  }

  /** Ends the free objects of a key. */
  clear(reuseClass: PoolableClass, key: string | number = DEFAULT_KEY): void {
    const id = ownId(reuseClass)
    const bucket = id === undefined ? undefined : this.pools[id]!.get(String(key))
    for (let item = bucket?.pop(); item; item = bucket!.pop()) item.dispose()
  }

  debugInfo(): void {
    console.log('------ debug PoolManager ------')
    console.log('------ debug pool class info ------')
    for (const [id, buckets] of this.pools.entries()) {
      const name = this.poolConfigs[id]!.reuseClass.name
      for (const [key, bucket] of buckets) {
        console.log('pool:', id, 'class:', name, 'key:', key, 'cached:', bucket.length, 'used:', bucket.referenceCount)
      }
    }
  }

  private refusal(item: Marked | null | undefined): string | undefined {
    if (!item) return 'PoolManager.put node is nil!'
    if (item[POOL_ID] === undefined) return 'PoolManager.put obj[KEY_POOL_ID] not found!'
    if (item[POOL_KEY] === undefined) return 'PoolManager.put obj[KEY_POOL_KEY] not found!'
    if (!this.poolConfigs[item[POOL_ID]]) return `PoolManager.put config not found! poolId:${tail(item)}`
    if (item[IN_POOL]) return `PoolManager.put obj is already in pool! ${tail(item)}`
    if (item.destroyed || item.isResNodeDestroyed) return `PoolManager.put obj is destroyed! ${tail(item)}`
    return undefined
  }

  private bucketOf(id: number, key: string): PoolBucket<Marked> {
    const buckets = this.pools[id]!
    let bucket = buckets.get(key)
    if (!bucket) buckets.set(key, (bucket = new PoolBucket()))
    return bucket
  }
}

/** A derived class has a pool of its own, so the mark of its base does not count. */
function ownId(reuseClass: PoolableClass): number | undefined {
  return Object.hasOwn(reuseClass, POOL_ID) ? (reuseClass as unknown as { [POOL_ID]: number })[POOL_ID] : undefined
}

function tail(item: Marked): string {
  return `[${item[POOL_ID]}] key:[${item[POOL_KEY]}]`
}
