/*
 * Checks delivery through the game's message bus: what a listener receives, and when a group
 * starts and stops hearing. All groups attach to the same bus, so a message sent by one handler
 * reaches the groups of others. The bus outlives each test, so a group must be off again before
 * its test ends, or it would hear the messages of the next.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { CrashReporter } from './CrashReporter'
import { MgrBase } from './MgrBase'
import { MsgHandler } from './MsgHandler'

declare module './MsgHandler' {
  interface Messages {
    A: unknown
    B: unknown
  }
}

let handler: MsgHandler
let heard: unknown[]

beforeEach(() => {
  vi.restoreAllMocks()
  handler = new MsgHandler()
  handler.startProcMsg()
  heard = []
})

test.each([
  ['a value', { id: 1 }, { id: 1 }],
  ['the first of a list', [1, 2], 1],
  ['a whole list inside a list of one', [[1, 2]], [1, 2]],
  ['nothing of an empty list', [], undefined],
])('a listener gets %s', (_name, sent, got) => {
  handler.registerListeners({ A: (payload) => heard.push(payload) })
  handler.sendMsg('A', sent)
  handler.stopProcMsg()
  handler.sendMsg('A', sent)
  expect(heard).toEqual([got])
})

test('a group ends with its owner, all its listeners at once', () => {
  const owner = { destroyed: false }
  const group = new MsgHandler()
  group.registerListeners({ A: () => heard.push('A'), B: () => heard.push('B') }, owner)
  group.startProcMsg()
  handler.sendMsg('B')
  owner.destroyed = true
  handler.sendMsg('A')
  // The message before has taken B off along with A; with the owner alive again, a listener left
  // on the bus would be heard here.
  owner.destroyed = false
  handler.sendMsg('B')
  expect(heard).toEqual(['B'])
})

test('a name registered twice is taken over when the group starts anew', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  handler.registerListeners({ A: () => heard.push(1) })
  handler.registerListeners({ A: () => heard.push(2) })
  expect(warn).toHaveBeenCalledOnce()
  handler.sendMsg('A')
  // A running group skips names that it has already started, so the first listener stays on the
  // bus until this stop; the new start attaches the second.
  handler.stopProcMsg()
  handler.startProcMsg()
  handler.sendMsg('A')
  handler.stopProcMsg()
  expect(heard).toEqual([1, 2])
})

test('a listener that throws ends this message only, and is reported', () => {
  const report = vi.spyOn(CrashReporter.getInstance(), 'manualReport').mockImplementation(() => {})
  const later = new MsgHandler()
  handler.registerListeners({
    A: () => {
      throw new Error('broken')
    },
  })
  later.registerListeners({ A: () => heard.push('later') })
  later.startProcMsg()
  handler.sendMsg('A')
  // The exception leaves the bus's dispatch before the group that registered later gets its turn.
  expect(heard).toEqual([])
  expect(report.mock.calls[0]!.slice(0, 2)).toEqual(['MsgHandler.sendMsg:A', 'broken'])
  handler.stopProcMsg()
  later.sendMsg('A')
  later.stopProcMsg()
  expect(heard).toEqual(['later'])
})

test('each manager has a group of its own', () => {
  class First extends MgrBase {}
  class Second extends MgrBase {}
  // Stopping before anything is registered must do nothing, as there is no group yet.
  Second.stopProcMsg()
  First.registerMsg({ A: () => heard.push('first') })
  Second.registerMsg({ A: () => heard.push('second') })
  First.stopProcMsg()
  handler.sendMsg('A')
  Second.stopProcMsg()
  expect(heard).toEqual(['second'])
})
