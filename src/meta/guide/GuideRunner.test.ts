import { afterEach, expect, test, vi } from 'vitest'
import { Logger } from '../../core/Logger'
import { GuideRunner } from './GuideRunner'

interface Stage {
  runner: GuideRunner<Stage>
  done: string[]
}
type Step = (stage: Stage) => void

const note =
  (word: string): Step =>
  (stage) =>
    stage.done.push(word)
const END: Step = () => {}
const close: Step = ({ runner }) => runner.end()

function start(...steps: Step[]): Stage {
  const stage = { done: [] as string[] } as Stage
  stage.runner = new GuideRunner(steps, stage, () => stage.done.push('ran out'))
  stage.runner.run()
  return stage
}

afterEach(() => vi.restoreAllMocks())

test.each([
  ['in time skips the hint', 1.9, ['end']],
  ['late ends the hint', 2, ['hint', 'end']],
])('a key that comes %s', (_, seconds, done) => {
  const stage = start(
    ({ runner }) => runner.waitForMsg('DONE', 2, END),
    note('hint'),
    ({ runner }) => runner.waitForMsg('DONE', 1000),
    END,
    note('end'),
    close,
  )
  stage.runner.update(seconds)
  stage.runner.hear('OTHER')
  stage.runner.click()
  expect(stage.done).not.toContain('end')
  stage.runner.hear('DONE')
  expect(stage.done).toEqual(done)
})

test('a node that comes is then waited on for its tap, and a tap that throws does not hold the script', () => {
  vi.spyOn(Logger, 'catchError').mockImplementation(() => {})
  const click: Step = ({ runner }) =>
    runner.waitForClick(() => {
      throw new Error('the button is broken')
    })
  const { runner, done } = start((stage) => stage.runner.waitForMsg('node', 9, undefined, click), note('on'), close)
  runner.hear('node')
  runner.update(100)
  expect(done).toEqual([])
  runner.click()
  expect(done).toEqual(['on'])
})

test('words cannot be tapped away while they appear, and the next step comes a frame after the tap', () => {
  const { runner, done } = start((stage) => stage.runner.hold('wait_free'), note('next'), close)
  runner.read()
  runner.update(1)
  runner.hold('wait_talk')
  runner.read()
  expect(done).toEqual([])
  runner.update(0)
  expect(done).toEqual(['next'])
})

test('steps behind the end are taken without waiting; a script without an end is ended', () => {
  vi.spyOn(Logger, 'error').mockImplementation(() => {})
  expect(start(close, ({ runner }) => runner.wait(5), note('unlock')).done).toEqual(['unlock'])
  expect(start(note('last')).done).toEqual(['last', 'ran out'])
})
