/*
 * Lays small triangles, as bracelets, gloves and cuffs, on sleeves of one or two points, and
 * checks where their points end up. Places are given as distance down the arm and out from its
 * middle, and onArm turns them into the coordinates that layOnSleeves measures back. Since the
 * sleeve code looks at single points, one or two are enough to set where a sleeve ends and how
 * thick it is.
 */
import { BufferAttribute, BufferGeometry, MeshBasicMaterial, Object3D } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { hidesCuffs, layOnSleeves } from './bracelet'

/**
 * The same angle and shoulder as in bracelet.ts; if they differed, the distances below would no
 * longer be what the code measures.
 */
const TURN = (40 * Math.PI) / 180
/** A place by her left arm: how far down, and how far out at the side that faces us. */
const onArm = (down: number, out: number) => [0.115 + down * Math.sin(TURN), 1.27 - down * Math.cos(TURN), -0.005 + out]
function worn(...places: [down: number, out: number][]) {
  const geometry = new BufferGeometry()
  const all = places.flatMap(([down, out]) => onArm(down, out))
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(all), 3))
  geometry.setIndex(places.map((_, i) => i))
  const mesh = new BonedMesh(geometry)
  // Meshes whose names don't start with "cloth" are skipped by layOnSleeves and hidesCuffs.
  mesh.name = 'cloth_0'
  return new Object3D().add(mesh)
}

const BEAD: [number, number][] = [
  [0.35, 0.016],
  [0.354, 0.016],
  [0.352, 0.019],
]
// The cuff ends at 0.365 and is 0.00625 thick, over the limit of 0.006, so the bead slides by
// 0.365 + 0.002 - 0.35 = 0.017. The wide sleeve is left out as too far from the arm, the short one
// as too far above the bead.
it.each<[string, [number, number][], [number, number][]]>([
  ['over a sleeve of lace', [[0.35, 0.0175], [0.39, 0.017]], BEAD.map(([down, out]) => [down, out + 0.002])], // prettier-ignore
  ['below a thick cuff', [[0.365, 0.02]], BEAD.map(([down, out]) => [down + 0.017, out])],
  ['as it is in a wide sleeve', [[0.38, 0.05]], BEAD],
  ['as it is below a short sleeve', [[0.2, 0.022]], BEAD],
])('a bracelet lies %s', (_, sleeve, expected) => {
  const jewels = worn(...BEAD)
  const places = () => [...(jewels.children[0] as BonedMesh).geometry.attributes.position!.array]
  const made = places()
  layOnSleeves(jewels, worn(...sleeve))
  const wanted = expected.flatMap(([down, out]) => onArm(down, out))
  // The tolerance leaves room for the lace, which lifts the bead by 0.0025 where 0.002 is
  // expected.
  places().forEach((value, i) => expect(Math.abs(value - wanted[i]!)).toBeLessThan(0.0012))
  // Without a dress the made shape must come back exactly, not nearly.
  layOnSleeves(jewels, undefined)
  expect(places()).toEqual(made)
})

it('a long thick sleeve hides it', () => {
  const jewels = worn(...BEAD)
  // Sliding below this sleeve would bring the bead's end to 0.354 + 0.042 = 0.396, past the wrist
  // at 0.388, so all its coordinates become 0.
  layOnSleeves(jewels, worn([0.35, 0.025], [0.39, 0.02]))
  const { array } = (jewels.children[0] as BonedMesh).geometry.attributes.position!
  expect(new Set(array).size).toBe(1)
})

it.each([
  ['under a long sleeve', 0.38, true],
  ['below a short one', 0.3, false],
])('a pearl on the edge of a glove %s', (_, end, isHidden) => {
  // The bead's middle is 0.352 down, between the two sleeve ends. Under the longer one its points
  // fall together there, and a later shift moves them alike.
  const jewels = worn(...BEAD)
  jewels.userData = { hide: 'skin', gloved: true }
  layOnSleeves(jewels, worn([0.25, 0.02], [end, 0.02]))
  const { position } = (jewels.children[0] as BonedMesh).geometry.attributes
  const [first, second] = [0, 1].map((i) => [position!.getX(i), position!.getY(i), position!.getZ(i)])
  expect(first!.every((value, i) => value === second![i])).toBe(isHidden)
})

it.each([
  ['over lace', true, 1],
  ['under other sleeves', false, -1],
])('a glove is worn %s', (_, transparent, way) => {
  // So long that its points move one by one.
  const glove = worn([0.25, 0.016], [0.3, 0.016], [0.35, 0.016])
  glove.userData = { hide: 'skin', gloved: true }
  const sleeve = worn([0.25, 0.018], [0.38, 0.017])
  const [cloth] = sleeve.children as BonedMesh[]
  cloth!.material = new MeshBasicMaterial({ transparent })
  layOnSleeves(glove, sleeve)
  const { position } = (glove.children[0] as BonedMesh).geometry.attributes
  // Adding 0.005 and taking off 0.016 leaves the shift alone: about 0.0045 outwards over lace,
  // 0.003 inwards under other cloth.
  for (let i = 0; i < 3; i++) expect(way * (position!.getZ(i) + 0.005 - 0.016)).toBeGreaterThan(0.002)
})

it.each<[string, [number, number], boolean, boolean]>([
  ['a wide sleeve of thin cloth hides', [0.37, 0.05], true, true],
  ['a sleeve that ends above it leaves', [0.32, 0.03], false, false],
  ['close lace lies under', [0.38, 0.017], true, false],
])('%s a cuff, but never a bangle', (_, end, transparent, isHidden) => {
  // The cuff begins at 0.3, so a sleeve must pass (0.3 + 0.38) / 2 = 0.34 to hide it. The bangle
  // starts at 0.395, beyond where cuffs end.
  const jewels = worn([0.3, 0.016], [0.34, 0.016], [0.375, 0.016]).add(...worn(...BEAD.map(([down, out]): [number, number] => [down + 0.045, out])).children) // prettier-ignore
  jewels.userData.hide = 'skin'
  const dress = worn([0.25, 0.02], end)
  // At the upper side of her arm, where no skirt comes.
  const [cloth] = dress.children as BonedMesh[]
  cloth!.material = new MeshBasicMaterial({ transparent })
  expect(hidesCuffs(dress, jewels)).toBe(isHidden)
  layOnSleeves(jewels, dress, isHidden)
  const [cuff, bangle] = (jewels.children as BonedMesh[]).map(({ geometry }) => {
    const { array } = geometry.attributes.position!
    // Equal first and second points mean that the piece has shrunk to nothing.
    return [0, 1, 2].every((k) => array[k] === array[k + 3])
  })
  expect([cuff, bangle]).toEqual([isHidden, false])
})
