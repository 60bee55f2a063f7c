/*
 * Feeds hand-made morph weights to the lid component on a mesh without geometry and calls its late
 * update directly. The component writes into the very array that the test holds, so the results
 * are read from there.
 */
import { BufferGeometry, Mesh } from 'three'
import { expect, test } from 'vitest'
import { FadingLids } from './FadingLids'

test('what moves her lids gives way as far as her eyes close, and comes back afterwards', () => {
  const face = new Mesh(new BufferGeometry())
  face.morphTargetDictionary = { blink: 0, joy: 1, slant: 2, lidded: 3, wide: 4 }
  const weights = (face.morphTargetInfluences = [0, 0, 0.5, 0.8, 0])
  const lids = new FadingLids(face)
  const shown = [0, 0.25, 1, 0].map((blink) => {
    weights[0] = blink
    // Set anew each round, because the update caps this weight in place; `lidded` instead starts
    // from the 0.8 remembered at construction. At blink 0.25 the eyes are 0.75 open: 0.8 becomes
    // 0.6, and 0.9 is cut to 0.75.
    weights[4] = 0.9
    lids.onLateUpdate()
    return weights.slice(2)
  })
  expect(shown).toEqual([
    [0.5, 0.8, 0.9],
    [0.5, 0.8 * 0.75, 0.75],
    [0.5, 0, 0],
    [0.5, 0.8, 0.9],
  ])
})

test.each([
  ['a look through the last gap', [0.9, 0, 0.1], [1, 0, 0]],
  ['a laugh that ends as she blinks', [0.4, 0.4, 0.2], [0.5, 0.5, 0]],
  ['eyes that begin to close', [0.3, 0, 0.7], [0.3, 0, 0.7]],
])('nearly closed eyes shut at once: %s', (_, now, shown) => {
  const face = new Mesh(new BufferGeometry())
  face.morphTargetDictionary = { blink: 0, joy: 1, sleepy: 2 }
  face.morphTargetInfluences = now
  new FadingLids(face).onLateUpdate()
  expect(now).toEqual(shown)
})
