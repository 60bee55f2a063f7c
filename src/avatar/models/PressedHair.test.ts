/*
 * Checks with four hair points stacked above the origin that wearing a hat moves only the worn
 * mesh's own copy of the positions, and that taking it off gives the shared geometry back.
 */
import { BufferAttribute, BufferGeometry } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { COLUMNS, FREE, ROWS } from './hatRoom'
import { PressedHair } from './PressedHair'

/**
 * One byte for each cell of the grid, all alike, so every cell has the same limit; `btoa` takes
 * only codes up to 255.
 */
const everywhere = (millimetres: number) => btoa(String.fromCharCode(millimetres).repeat(COLUMNS * ROWS))

it('hair stays between skull and hat while it is worn, its twin stays loose, and both are alike again afterwards', () => {
  const shared = new BufferGeometry()
  // Above her head: a root, two locks one over the other, and a tail that stands far off.
  const heights = [0.101, 0.12, 0.13, 0.3]
  shared.setAttribute('position', new BufferAttribute(new Float32Array(heights.flatMap((y) => [0, y, 0])), 3))
  const [hair, twin] = [new BonedMesh(shared), new BonedMesh(shared)]
  const heightsOf = ({ geometry }: BonedMesh) => heights.map((_, i) => geometry.attributes.position!.getY(i))
  const loose = heightsOf(twin)

  PressedHair.of(hair).wear({ middle: [0, 0, 0], skull: everywhere(100), hat: everywhere(115) })
  const pressed = heightsOf(hair)
  // Pressing may squeeze the locks together but must keep their order: sorting a copy changes
  // nothing.
  expect(pressed).toEqual([...pressed].sort((a, b) => a - b))
  expect(pressed[0]).toBeGreaterThan(0.1)
  expect(pressed[3]).toBeLessThan(0.1151)
  expect(heightsOf(twin)).toEqual(loose)

  PressedHair.of(hair).wear({ middle: [0, 0, 0], skull: everywhere(100), hat: everywhere(FREE) })
  expect(heightsOf(hair)).toEqual(loose)
  PressedHair.of(hair).wear(undefined)
  expect(hair.geometry).toBe(shared)
})
