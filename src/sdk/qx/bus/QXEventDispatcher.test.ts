/*
 * Each test builds its own dispatcher, so no listener carries over, and drives it through
 * dispatches to check order, removal, answers and failures. The console is silenced before each
 * test, because a duplicate listener and a throwing one make the bus write warnings and errors.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { QXEventDispatcher } from './QXEventDispatcher'

beforeEach(() => {
  for (const output of ['log', 'warn', 'error'] as const) vi.spyOn(console, output).mockImplementation(() => {})
})

test('calls from the highest priority down, equal ones as they came, until one takes the command', () => {
  const bus = new QXEventDispatcher()
  const calls: string[] = []
  const hear = (name: string, priority: number) => bus.addListener('/c/a', priority, () => calls.push(name))
  hear('generic', 1)
  hear('first channel', 2)
  hear('second channel', 2)
  hear('last', -1)
  expect(bus.dispatch('/c/a')).toBe(true)
  expect(calls).toEqual(['first channel', 'second channel', 'generic', 'last'])

  calls.length = 0
  // 1.5 is inserted after both listeners of priority 2 and before the one of priority 1, so the
  // loop breaks before "generic".
  bus.addListener('/c/a', 1.5, (event) => event.stopImmediatePropagation())
  bus.dispatch('/c/a')
  expect(calls).toEqual(['first channel', 'second channel'])
})

test('a priority below -1 takes the listener away, and a listener counts once', () => {
  const bus = new QXEventDispatcher()
  const hear = vi.fn()
  expect(bus.addListener('/c/a', 1, hear)).toBe(true)
  expect(bus.addListener('/c/a', 2, hear)).toBe(false)
  bus.dispatch('/c/a')
  expect(hear).toHaveBeenCalledTimes(1)
  // -2 makes the call remove the callback instead of adding it. The emptied list stays registered,
  // and a dispatch over it returns false.
  bus.addListener('/c/a', -2, hear)
  expect(bus.dispatch('/c/a')).toBe(false)
})

test('values answer a command; null does not, and contributors let it go on', () => {
  const bus = new QXEventDispatcher()
  bus.addListener('/sdk/get', 3, (event) => event.setReturnValue(null))
  bus.addListener('/sdk/get', 2, (event) => event.setReturnValue(['first'], true))
  // Without the second argument the answer is final, so the listener of priority 0 cannot
  // overwrite it.
  bus.addListener('/sdk/get', 1, (event) => event.setReturnValue([...event.getReturnValue(), 'second']))
  bus.addListener('/sdk/get', 0, (event) => event.setReturnValue('never'))
  expect(bus.dispatchWithReturn('/sdk/get')).toEqual(['first', 'second'])
  expect(bus.dispatchWithReturn('/sdk/unknown')).toBe(null)
})

test('a listener that throws neither counts nor stops the others, and a single call is over with it', () => {
  const bus = new QXEventDispatcher()
  const fails = vi.fn(() => {
    throw new Error('broken module')
  })
  // The subscription is marked for removal before its callback runs, so even a throwing call uses
  // it up.
  bus.once('/c/a', 1, fails)
  expect(bus.dispatch('/c/a')).toBe(false)
  bus.dispatch('/c/a')
  expect(fails).toHaveBeenCalledTimes(1)
})
