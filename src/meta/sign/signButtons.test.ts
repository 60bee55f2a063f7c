/*
 * Checks the choice and the places of the sign-in buttons for plain and delayed mode, with and
 * without a film, from the second present to the end of the day.
 */
import { expect, test } from 'vitest'
import { type SignButtons, signButtons, type SignState } from './signButtons'

/**
 * Written out here because signButtons doesn't export its text keys.
 */
const [FREE, ALL] = ['panelSign.3', 'panelSign.4']

test.each<[string, Partial<SignState>, SignButtons]>([
  ['a due present beside the film', {}, { get: -170, film: 130, filmText: FREE }],
  ['a wait beside the film', { isDue: false }, { wait: -170, film: 130, filmText: FREE }],
  ['a wait without a film', { isDue: false, hasFilm: false }, { wait: 0 }],
  ['the fifth only for the film', { taken: 4 }, { film: 0, filmText: FREE }],
  ['the fifth without a film', { taken: 4, hasFilm: false }, { get: 0 }],
  ['all taken', { taken: 5, isDue: false }, { get: 0 }],
  ['delayed, at first', { delayMode: true, isFirst: true }, { film: 0, filmText: ALL, countsDown: true }],
  ['delayed, afterwards', { delayMode: true }, { get: 0 }],
  ['delayed, during a wait', { delayMode: true, isDue: false, isFirst: true }, { film: 0, filmText: ALL }],
  ['delayed, a wait without a film', { delayMode: true, isDue: false, hasFilm: false }, { get: 0 }],
])('%s', (_, state, buttons) => {
  // Each row changes only what differs from this state: one present taken, the next due, a film at
  // hand. A button that the row leaves out must get no place.
  expect(signButtons({ taken: 1, isDue: true, hasFilm: true, delayMode: false, isFirst: false, ...state })).toEqual(
    buttons,
  )
})
