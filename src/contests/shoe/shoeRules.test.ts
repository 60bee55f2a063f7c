import { expect, test } from 'vitest'
import { drawOffers, fits } from './shoeRules'

test.each([
  ['all her own', 'aaaa', true],
  ["another's sole", 'abaa', true],
  ["another's vamp", 'aaba', false],
  ["another's decoration", 'aaab', false],
  ['the whole shoe of another', 'abbb', false],
])('a shoe with %s', (_, [princess, sole, vamp, decoration], fitting) => {
  expect(fits({ 0: princess, 1: sole, 2: vamp, 3: decoration })).toBe(fitting)
})

test.each([
  [8, 4],
  [3, 3],
])("of %i suits each step offers the same %i, so that a princess's own parts are always there", (suits, offered) => {
  const steps = Object.values(drawOffers(Array.from({ length: suits }, (_, i) => String(i + 1))))
  expect(new Set(steps[0]).size).toBe(offered)
  for (const step of steps) expect([...step].sort()).toEqual([...steps[0]!].sort())
})
