/*
 * Checks how an object behaves between `create` and the end of its load. `holdLoads` replaces the
 * real loading with a list of callbacks, and a test calls one of them to finish that load, with an
 * object for success or null for failure.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { Node } from '../../engine/2d/Node'
import { mgrRes } from '../../core/loading/mgrRes'
import { UIObject } from './UIObject'

class Thing extends UIObject {
  override resourceName = 'thing'
  override onResourceLoaded(): void {
    this.resNode = new Node()
  }
}
// Gives `loadRes` back, so that one test's held loads do not leak into the next.
afterEach(() => vi.restoreAllMocks())

/** Loads that the test ends, in their order. */
function holdLoads(): ((resource: unknown) => void)[] {
  const loads: ((resource: unknown) => void)[] = []
  vi.spyOn(mgrRes, 'loadRes').mockImplementation((_url, _kind, callback) => void loads.push(callback!))
  return loads
}

test('what is asked before the node is there is done in its order afterwards, with the values of that moment', () => {
  const loads = holdLoads()
  const thing = new Thing()
  const results: boolean[] = []
  thing.create((ok) => results.push(ok))
  thing.create((ok) => results.push(ok))
  const point = { x: 10, y: 20 }
  const parent = new Node()
  thing.setPosition(point)
  thing.setParent(parent)
  thing.hide()
  thing.y = 30
  point.x = 99
  expect(thing.addChild(new Node())).toBeUndefined()
  loads[0]!({})
  // The second `create` is refused at once, hence false comes first; true follows when the load
  // ends.
  expect(results).toEqual([false, true])
  // x is 10, not 99, because the point was read at the call; y is 30 because the later write wins.
  expect(thing.node).toMatchObject({ x: 10, y: 30, visible: false, active: false, parent })
})

test('an object that is disposed or fails while it loads builds nothing; a failed one can try again', () => {
  const loads = holdLoads()
  const [gone, failed] = [new Thing(), new Thing()]
  const heard = vi.fn()
  for (const thing of [gone, failed]) {
    thing.create(heard)
    thing.setPosition(1, 2)
  }
  gone.dispose()
  loads[0]!({})
  loads[1]!(null)
  // The disposed object hears true as well: the callback reports the load, before `onLoadEnd`
  // looks at disposal.
  expect(heard.mock.calls).toEqual([[true], [false]])
  expect([gone.resNode, gone.isLoaded]).toEqual([undefined, false])
  failed.create()
  loads[2]!({})
  // The failure emptied the queue, so the second attempt starts with x at 0 instead of the 1 asked
  // for earlier.
  expect(failed.node.x).toBe(0)
})
