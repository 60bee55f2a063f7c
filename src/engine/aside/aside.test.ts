/*
 * Checks that `aside` delivers a decoded clip whatever becomes of its worker. Each test puts a
 * fake `Worker` in the global scope, imports the module afresh, starts the worker and compares
 * results with the clip encoded here.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { encodeClip } from '../3d/files/clipFile'

const clip = encodeClip({ duration: 2, tracks: [{ node: 'head', property: 'fov', values: [10, 20] }] })

class FakeWorker {
  onmessage = (_event: { data: unknown }) => {}
  onerror = () => {}
  constructor() {
    // Sent from a timer, because `startWorker` sets its handlers only after the constructor has
    // returned.
    setTimeout(() => this.onmessage({ data: 'ready' }))
  }
  postMessage(_order: { id: number }): void {}
}

// The worker and its readiness live in module variables, which would otherwise carry over from one
// test to the next.
beforeEach(() => void vi.resetModules())
afterEach(() => void vi.unstubAllGlobals())

test.each<[string, unknown]>([
  ['is not known to the browser', undefined],
  [
    'is forbidden',
    class {
      constructor() {
        throw new DOMException('the content policy', 'SecurityError')
      }
    },
  ],
  [
    'is forbidden without a word',
    class extends FakeWorker {
      constructor() {
        super()
        this.onmessage = () => {}
        setTimeout(() => this.onerror())
      }
    },
  ],
  [
    'dies over its work',
    class extends FakeWorker {
      override postMessage(): void {
        setTimeout(() => this.onerror())
      }
    },
  ],
  [
    'cannot do it',
    class extends FakeWorker {
      override postMessage({ id }: { id: number }): void {
        // An answer without a `result` makes `aside` do the job in the page.
        setTimeout(() => this.onmessage({ data: { id } }))
      }
    },
  ],
])('work is done even when a worker %s', async (_fault, Worker) => {
  vi.stubGlobal('Worker', Worker)
  const { aside, startWorker } = await import('./aside')
  startWorker()
  await new Promise((ready) => setTimeout(ready, 5))
  // The second turn shows that work still gets done after the first has met the fault.
  for (let turn = 0; turn < 2; turn++) {
    const { duration, tracks } = await aside('readClip', clip)
    expect([duration, ...tracks[0]!.values]).toEqual([2, 10, 20])
  }
})

test('a job is kept in the page from the moment on that this is asked for, whatever the worker still sends', async () => {
  const orders: number[] = []
  class LossyWorker extends FakeWorker {
    override postMessage({ id }: { id: number }): void {
      orders.push(id)
      setTimeout(() => this.onmessage({ data: { id, result: 'lost' } }))
    }
  }
  vi.stubGlobal('Worker', LossyWorker)
  const { aside, keepHere, startWorker } = await import('./aside')
  startWorker()
  expect(await aside('readClip', clip)).toBe('lost')
  const underWay = aside('readClip', clip)
  // `aside` awaits the worker's call before it posts; this microtask lets the order go out first.
  await Promise.resolve()
  keepHere('readClip')
  expect(await underWay).toMatchObject({ duration: 2 })
  expect(await aside('readClip', clip)).toMatchObject({ duration: 2 })
  // One order for each of the first two calls; the third must send none.
  expect(orders).toHaveLength(2)
})
