import { expect, test } from 'vitest'
import { firstChoiceEvent, offerFor } from './dolls'

test.each([
  ['her own doll', 2, true, false, 'ask'],
  ['one that she has had', 8, true, false, 'ask'],
  ['a first doll with a film', 6, false, true, 'film'],
  ['a first doll without one', 6, false, false, { tip: 'panelContract.15' }],
  ['a hidden doll', 7, false, true, 'source'],
  ['one in the closed fate test', 8, false, false, { tip: 'panelContract.13' }],
  ['one at the closed ball', 9, false, false, { tip: 'panelContract.14' }],
  ['one whose activity is not there', 10, false, false, { tip: 'panelContract.15' }],
])('the way to %s', (_name, index, isUnlocked, hasWay, offer) => {
  expect(offerFor(index, { current: 2, isUnlocked, hasWay })).toEqual(offer)
})

test('the first choice is reported under the numbers that the statistics know', () => {
  expect([0, 4, 5, 6].map(firstChoiceEvent)).toEqual([2003, 2007, 2039, 2040])
})
