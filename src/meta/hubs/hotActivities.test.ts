import { expect, test } from 'vitest'
import { activeSet } from './hotActivities'

const row = { main_icon: '', texturUrl: 'first', texturUrl2: 'second', statisticsId: 1, jumpId: 8, jumpId2: 9 }
const answers = { yes: () => true, no: () => false, notAQuestion: 1 }

test.each([
  ['yes', 'second', 9],
  ['no', 'first', 8],
  ['notAQuestion', 'first', 8],
  ['', 'first', 8],
])('a banner that asks "%s" shows its %s picture', (v2Func, picture, jumpId) => {
  expect(activeSet({ ...row, v2Func }, answers)).toMatchObject({ picture, jumpId })
})
