/*
 * Drives `pressHair` with small hand-made hair, once through `ReshapedMesh.follow` and twice on
 * bare arrays. The first test watches which geometry a mesh holds as the hat changes; the other
 * two watch where a tail's tie, its tip and the hair combed to it end up. `pressHair` writes into
 * the array it is given, so what the results are compared with is kept apart.
 */
import { BufferAttribute, BufferGeometry } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { COLUMNS, FREE, pressHair, ROWS } from './hatRoom'
import type { HatRoom } from './hatRoom'
import { ReshapedMesh } from './ReshapedMesh'

const everywhere = (millimetres: number) => btoa(String.fromCharCode(millimetres).repeat(COLUMNS * ROWS))

it('hair stays between skull and hat while it is worn, its twin stays loose, and both are alike again afterwards', () => {
  const shared = new BufferGeometry()
  // Above her head: a root, two locks one over the other, and a tail that stands far off.
  const heights = [0.101, 0.12, 0.13, 0.3]
  shared.setAttribute('position', new BufferAttribute(new Float32Array(heights.flatMap((y) => [0, y, 0])), 3))
  const [hair, twin] = [new BonedMesh(shared), new BonedMesh(shared)]
  const heightsOf = ({ geometry }: BonedMesh) => heights.map((_, i) => geometry.attributes.position!.getY(i))
  const loose = heightsOf(twin)
  // The room itself is the cause: `follow` runs the callback for each new object, and for
  // `undefined` it restores the mesh without running it.
  const wear = (hat?: HatRoom) =>
    ReshapedMesh.of(hair).follow(hat, (places, room) => pressHair(places, room, [0, 1, 2, 1, 2, 3]))

  wear({ middle: [0, 0, 0], skull: everywhere(100), hat: everywhere(115) })
  const pressed = heightsOf(hair)
  expect(pressed).toEqual([...pressed].sort((a, b) => a - b))
  expect(pressed[0]).toBeGreaterThan(0.1)
  expect(pressed[3]).toBeLessThan(0.1151)
  expect(heightsOf(twin)).toEqual(loose)

  wear({ middle: [0, 0, 0], skull: everywhere(100), hat: everywhere(FREE) })
  expect(heightsOf(hair)).toEqual(loose)
  wear(undefined)
  expect(hair.geometry).toBe(shared)
})

it('a ponytail is tied below the rim of a hat: it keeps its thickness, and its tip stays where it is', () => {
  // From her ears up there is a hat; the tail is tied above them, 2 cm thick, and hangs down beside her.
  const rows = Array.from({ length: ROWS }, (_, row) => (row < ROWS / 2 ? FREE : 110))
  const hat = btoa(rows.map((limit) => String.fromCharCode(limit).repeat(COLUMNS)).join(''))
  const tie: [number, number, number] = [0.1, 0.06, 0]
  const places = Float32Array.from([0.1, 0.06, 0, 0.16, 0.04, 0, 0.18, 0.04, 0, 0.17, -0.3, 0])
  const loose = places.slice()
  const room = { middle: [0, 0, 0] as [number, number, number], skull: everywhere(100), hat }
  // `start` and `end` count entries of the index, not points: six entries here, though there are
  // only four points.
  pressHair(places, room, [0, 1, 2, 1, 2, 3], [{ start: 0, end: 6, tie }])
  expect(places[1]).toBeLessThan(0.01)
  // These are the x of the two middle points, at first 0.18 and 0.16; two decimals let the 0.02
  // between them change by less than 0.005.
  expect(places[6]! - places[3]!).toBeCloseTo(0.02, 2)
  expect(places.slice(9)).toEqual(loose.slice(9))
})

it('hair that is combed to a tail still ends at its tie when a hat has moved that, and stays at the hairline', () => {
  const rows = Array.from({ length: ROWS }, (_, row) => (row < ROWS / 2 ? FREE : 110))
  const hat = btoa(rows.map((limit) => String.fromCharCode(limit).repeat(COLUMNS)).join(''))
  const tie: [number, number, number] = [0.09, 0.06, 0]
  const hairline = [0, -0.06, -0.085]
  // A tail of three points, then a strand from the hairline to the tie.
  const places = Float32Array.from([...tie, 0.16, 0.04, 0, 0.17, -0.3, 0, ...hairline, 0.05, 0.03, -0.08, ...tie])
  const room = { middle: [0, 0, 0] as [number, number, number], skull: everywhere(100), hat }
  // Entries 0 to 2 are the tail; 3 to 5 lie outside it and are the strand, whose last point begins
  // exactly on the tie.
  pressHair(places, room, [0, 1, 2, 3, 4, 5], [{ start: 0, end: 3, tie }])
  const [tied, end] = [places.slice(0, 3), places.slice(15)]
  expect(tied[1]).toBeLessThan(0.01)
  expect(Math.hypot(...tied.map((v, k) => v - end[k]!))).toBeLessThan(0.015)
  // Exact equality needs the expected numbers rounded to single precision too, as -0.06 and -0.085
  // are in `places`.
  expect(places.slice(9, 12)).toEqual(Float32Array.from(hairline))
})
