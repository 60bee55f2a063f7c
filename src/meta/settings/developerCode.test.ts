import { expect, test } from 'vitest'
import { holdsDeveloperCode } from './developerCode'

test.each([
  ['abc9', 'abc', true],
  ['my abc9!', 'abc', true],
  ['abc8', 'abc', false],
  ['abc09', 'abc', false],
  ['9', '', false],
])('at nine, "%s" with the prefix "%s" opens the menu: %s', (typed, prefix, opens) => {
  expect(holdsDeveloperCode(typed, prefix, new Date(2027, 0, 12, 9, 30))).toBe(opens)
})
