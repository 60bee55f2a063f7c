import { Logger } from '../Logger'
import { Stack } from '../util/Stack'

const POOL_ID = '__pool_id2'
const IN_POOL = '__pool_flag_inpool'

type Marked = { [POOL_ID]?: number; [IN_POOL]?: boolean }

/** Keeps small scratch objects for reuse, without limits. What comes out still holds its old values. */
export class Pool {
  private _pools: Stack<Marked>[] = []
  private _classNames: string[] = []
  private _key2id = new Map<string, number>()

  /** An object of a class that is made without arguments. */
  get<Item extends object>(objectClass: new () => Item): Item {
    const marked = objectClass as unknown as Marked
    if (!Object.hasOwn(objectClass, POOL_ID)) {
      Object.defineProperty(objectClass, POOL_ID, { value: this.addStack(objectClass.name || 'unkown') })
    }
    return this.take(marked[POOL_ID]!, () => new objectClass()) as Item
  }

  /** A plain record under a name, such as the payload of a message that is sent often. */
  getObject<Item extends object = any>(name: string): Item {
    let id = this._key2id.get(name)
    if (id === undefined) this._key2id.set(name, (id = this.addStack(name)))
    return this.take(id, () => Object.create(null) as object) as Item
  }

  put(object: object): void {
    const item = object as Marked
    const id = item[POOL_ID]
    if (id === undefined) {
      Logger.warn('Pool.put obj[KEY_POOL_ID] not found!')
    } else if (item[IN_POOL]) {
      Logger.warn(`Pool.put obj is already in pool! [${id}].`)
    } else {
      item[IN_POOL] = true
      this._pools[id]!.push(item)
    }
  }

  debugInfo(): void {
    console.log('------ debug pools ------')
    for (const [id, stack] of this._pools.entries()) {
      console.log('pool:', id, 'name:', this._classNames[id], 'cached:', stack.size)
    }
  }

  private addStack(name: string): number {
    this._classNames.push(name)
    return this._pools.push(new Stack(32)) - 1
  }

  private take(id: number, make: () => object): object {
    const used = this._pools[id]!.pop()
    if (used) {
      used[IN_POOL] = false
      return used
    }
    const item = make() as Marked
    // Not listed among the members: who copies or prints the object gets only what belongs to it.
    Object.defineProperty(item, POOL_ID, { value: id })
    Object.defineProperty(item, IN_POOL, { value: false, writable: true })
    return item
  }
}
