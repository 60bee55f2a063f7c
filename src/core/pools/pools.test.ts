import { expect, test, vi } from 'vitest'
import { Pool } from './Pool'
import { PoolManager } from './PoolManager'
import { Queue } from '../util/Queue'

class Effect {
  key: string
  log: string[] = []
  destroyed = false
  constructor(key: string) {
    this.key = key
  }
  reuse() {
    this.log.push('reuse')
  }
  unuse() {
    this.log.push('unuse')
  }
  dispose() {
    this.destroyed = true
  }
}

test('objects come back by class and key; a full pool disposes what is given back', () => {
  const pools = new PoolManager()
  pools.register(Effect, 2)
  const out = [1, 2, 3].map(() => pools.get(Effect, 'star')!)
  expect(out.map((effect) => pools.put(effect))).toEqual([true, true, true])
  expect(out.map((effect) => effect.destroyed)).toEqual([false, false, true])
  expect(pools.put(out[0])).toBe(false)
  expect(pools.get(Effect, 'heart')).not.toBe(out[0])
  expect(pools.get(Effect, 'star')).toBe(out[0])
  expect(out[0]!.log).toEqual(['reuse', 'unuse', 'reuse'])
})

test('a strict pool makes no more than its limit; a derived class has a pool of its own', () => {
  class Rare extends Effect {}
  const pools = new PoolManager()
  pools.register(Rare, 1, false)
  const only = pools.get(Rare)!
  expect(pools.get(Rare)).toBeUndefined()
  only.destroyed = true
  expect(pools.put(only)).toBe(false)

  class Rarer extends Rare {}
  expect(pools.get(Rarer)).toBeInstanceOf(Rarer)
})

test('simple pools hand out records without members of their own', () => {
  const pool = new Pool()
  const record = pool.getObject('change')
  expect('toString' in record).toBe(false)
  Object.assign(record, { count: 1 })
  expect(Object.keys(record)).toEqual(['count'])
  pool.put(record)
  pool.put(record)
  expect(pool.getObject('change')).toBe(record)
  expect(pool.getObject('change')).not.toBe(record)
  expect(pool.getObject('other')).not.toBe(record)
})

test('a queue keeps its order while it grows in the middle of its ring', () => {
  const queue = new Queue<number>(16)
  for (let item = 0; item < 10; item++) queue.enqueue(item)
  for (let item = 0; item < 8; item++) expect(queue.dequeue()).toBe(item)
  for (let item = 10; item < 23; item++) queue.enqueue(item)
  expect([queue.size, queue.max]).toEqual([15, 16])
  queue.enqueue(23)
  expect(queue.max).toBe(24)
  expect(Array.from({ length: 16 }, () => queue.dequeue())).toEqual(Array.from({ length: 16 }, (_, item) => item + 8))

  const fixed = new Queue<number>(4, false)
  expect([1, 2, 3, 4, 5].map((item) => fixed.enqueue(item))).toEqual([true, true, true, true, false])
})

test('a new payload each frame costs no new object', () => {
  const pool = new Pool()
  const create = vi.spyOn(Object, 'create')
  for (let frame = 0; frame < 100; frame++) pool.put(pool.getObject('change'))
  expect(create).toHaveBeenCalledOnce()
  create.mockRestore()
})
