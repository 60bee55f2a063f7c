/*
 * Runs resource loaders against a stubbed download and checks the fractions and the one result
 * that they report. Files arrive through promises, which `settle` waits for, whereas steps advance
 * only when `frame.run` plays a frame. The engine's loader is shared and keeps what it has loaded,
 * so each test that reads files uses urls of its own.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { frame } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { MissingFile } from '../../engine/loader/download'
import { ResType } from '../../engine/loader/ResType'
import { CrashReporter } from '../CrashReporter'
import { ResLoader } from './ResLoader'

/**
 * Pending promise callbacks run before a timeout of 0 does, so the stubbed reads have answered by
 * then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 0))
let fractions: number[]
let result: boolean | undefined
let reads: string[]

function watched(task = new ResLoader('test', false)) {
  task.setLoadingCallback(
    (ok) => (result = ok),
    (fraction) => fractions.push(fraction),
  )
  return task
}

beforeEach(() => {
  fractions = []
  result = undefined
  reads = []
  vi.spyOn(console, 'error').mockImplementation(() => {})
  loader.fetchBytes = async (address) => {
    reads.push(address)
    if (address.includes('missing')) throw new MissingFile('none')
    return new Uint8Array(1)
  }
})
afterEach(() => vi.restoreAllMocks())

test('runs one step a frame and reports by weight', () => {
  const task = watched()
  for (const weight of [1, 1, 6]) task.addCall((next) => next(), weight)
  task.loadAll()
  expect(fractions).toEqual([0])
  for (let count = 0; count < 3; count++) frame.run(16)
  // The weights add up to 8: steps begin at 0/8, 1/8 and 2/8, and the third frame finds no step
  // left and reports 1.
  expect(fractions).toEqual([0, 0.125, 0.25, 1])
  expect(result).toBe(true)
})

test('loads each new url once, then runs the steps', async () => {
  const task = watched()
  task.add(['a1', 'a2', 'a1'], ResType.BUFFER)
  task.addCall((next) => next(), 2)
  task.loadAll()
  await settle()
  // Two distinct files and a step of weight 2 make 4 parts. The finished files report 2/4, and the
  // start of the step reports the same again.
  expect(fractions.slice(-2)).toEqual([0.5, 0.5])
  frame.run(16)
  expect([fractions.at(-1), result]).toEqual([1, true])

  const again = watched()
  again.addBuffer(['a1', 'a2'])
  // Both files are ready and there are no steps, so the loader completes inside `loadAll`, without
  // a frame.
  again.loadAll()
  expect(result).toBe(true)
  expect(reads.sort()).toEqual(['a1', 'a2'])
})

test('a missing file ends it with failure, and no step runs', async () => {
  const task = watched()
  const step = vi.fn()
  task.add(['b1', 'missing'], ResType.BUFFER)
  task.addCall(step)
  task.loadAll()
  await settle()
  frame.run(16)
  expect([result, step.mock.calls.length]).toEqual([false, 0])
  // Failure of the batch does not discard the file that did arrive.
  expect(loader.getRes('b1')).toBeDefined()
})

test('a step that throws ends it with failure', () => {
  vi.spyOn(CrashReporter.getInstance(), 'manualReport').mockImplementation(() => {})
  const task = watched()
  const third = vi.fn()
  task.addCall((next) => next())
  task.addCall(() => {
    throw new Error('broken')
  })
  task.addCall(third)
  task.loadAll()
  for (let count = 0; count < 3; count++) frame.run(16)
  expect([result, third.mock.calls.length]).toEqual([false, 0])
})

test('a loader inside a step fills its share, and falls silent when it has ended', () => {
  const parent = watched()
  const child = new ResLoader('child', false)
  let go = () => {}
  child.addCall((next) => (go = next))
  child.addCall(() => {})
  child.setParent(parent)
  parent.addCall((next) => next())
  parent.addCall(() => child.loadAll(), 6)
  parent.loadAll()
  frame.run(16)
  go()
  frame.run(16)
  // The parent's second step begins at 1/7, and the child's start repeats that. Halfway through
  // the child, the parent stands at (1 + 6 * 0.5) / 7 = 4/7.
  expect(fractions).toEqual([0, 1 / 7, 1 / 7, 4 / 7])
  child.dispose()
  go()
  frame.run(16)
  expect(fractions).toHaveLength(4)
})

test('whoever disposes of it hears nothing more', async () => {
  const task = watched()
  // The url must be new: a file that is ready would let `loadAll` complete before `dispose` is
  // reached.
  task.addBuffer('c1')
  task.loadAll()
  task.dispose()
  await settle()
  expect(result).toBeUndefined()
})
