import { expect, test } from 'vitest'
import type { SwitchRow } from '../tables/items'
import { COOL_DOWN, CYCLE, FAR_FUTURE, switchAsOfNow, UNLOCK } from './switchWindow'

const at = (day: number, hour: number) => new Date(2024, 0, day, hour).getTime() / 1000
const NOW = at(8, 10)
const cycle = (params: string, duration: number, delta = 24): SwitchRow => ({
  type: CYCLE,
  count: 1,
  params,
  duration,
  delta,
})

test.each<[name: string, row: SwitchRow, stored: number, start: number]>([
  ['sold once, some hours ahead', cycle('00:00', 0), at(9, 0), at(8, 0)],
  ['sold once, a day ahead, with an odd duration', cycle('00:00', -30), at(9, 0), at(8, 0)],
  ['sold once, a month ahead', cycle('00:00', 0), at(38, 0), at(8, 0)],
  ['sold once from this noon on', cycle('12:00', 0), at(8, 12), at(8, 12)],
  ['an event without end that begins next week', cycle('12:00:2024:01:15', 0), at(15, 12), at(15, 12)],
  ['the day, some hours ahead', cycle('00:00', 24), at(9, 0), at(8, 0)],
  ['the week, a month ahead', cycle('00:00:2024:01:01', 168, 168), at(36, 0), at(8, 0)],
  ['an hour of each day, passed for today', cycle('09:00', 1), at(9, 9), at(9, 9)],
  ['a day of each week, still to come', cycle('00:00', 24, 168), at(13, 0), at(13, 0)],
  ['a rest of a minute, a day ahead', { type: COOL_DOWN, count: 1, duration: 0, delta: 60 }, at(9, 10), NOW + 60],
  ['unlocked a day ahead', { type: UNLOCK, count: 1, duration: 0, delta: 0 }, at(9, 10), NOW],
  ['not unlocked yet', { type: UNLOCK, count: 1, duration: 0, delta: 0 }, FAR_FUTURE, FAR_FUTURE],
])('when a clock that was ahead is put right: %s', (_name, row, startTime, expected) => {
  const hours = row.duration > 0 ? row.duration * 3600 : Infinity
  const endTime = Math.min(startTime + hours, FAR_FUTURE)
  const used = switchAsOfNow({ count: 0, startTime, endTime }, row, NOW)
  expect(used).toEqual({ count: 0, startTime: expected, endTime: Math.min(expected + hours, FAR_FUTURE) })
})
