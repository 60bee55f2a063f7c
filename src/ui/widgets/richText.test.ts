import { expect, test } from 'vitest'
import { FSMObject } from '../views/FSMObject'
import { readMarkup } from './richTextMarkup'

test.each([
  ['plain\ntext', [{ text: 'plain\ntext', strokeColor: '' }]],
  ['<>3/</><color:#00b415>12</>', [{ text: '3/' }, { text: '12', color: '#00b415' }]],
  ['<color:#00b415>12</>lost', [{ text: '12', color: '#00b415' }]],
  ['lost <fontSize:30 bold:1>big</>', [{ text: 'big', fontSize: 30, bold: true }]],
  ['<bold:11>thin</>', [{ text: 'thin', bold: false }]],
  ['<strokeColor:#112233>edge</>', [{ text: 'edge', strokeColor: '#112233' }]],
  [
    '<>one\ntwo</>',
    [
      { text: 'one', newLine: false },
      { text: 'two', newLine: true },
    ],
  ],
])('markup %j', (markup, expected) => {
  const runs = readMarkup(markup)
  expect(runs).toHaveLength(expected.length)
  for (const [index, run] of expected.entries()) expect(runs[index]).toMatchObject(run)
  if (markup.includes('strokeColor')) expect(runs[0]!.color).toBeUndefined()
})

test('a state machine leaves, enters and executes in one step, and refuses switches while it leaves', () => {
  const log: string[] = []
  const machine = new FSMObject()
  machine.registerState(
    0,
    log,
    (data) => log.push(`enter 0 ${data}`),
    (dt) => log.push(`run 0 ${dt}`),
    () => {
      log.push('leave 0')
      machine.setNextState(0)
    },
  )
  machine.registerState(1, log, () => log.push('enter 1'))
  machine.setNextState(0, 'data')
  machine.setNextState('nowhere')
  machine.update(0.1)
  machine.setNextState(1)
  machine.update(0.2)
  expect(log).toEqual(['enter 0 data', 'run 0 0.1', 'leave 0', 'enter 1'])
  expect([machine.getLastState(), machine.getState()]).toEqual([0, 1])
})
