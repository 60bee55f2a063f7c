/*
 * Lays flat strips, standing for back pieces, on strips that stand for dresses, and checks how far
 * behind her they end up. The bone that carries a strip decides how it is treated, so the same
 * line of heights can lean, turn, drape or be tied. layOverDress changes the meshes in place, and
 * the tests then read their positions in whole centimetres. The last test is about untieBow, which
 * only shows or hides a part of the dress.
 */
import { Bone, BufferAttribute, BufferGeometry, Object3D, Skeleton } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { layOverDress, untieBow } from './overDress'

/** A strip 10 cm wide down her back, through heights and how far behind her it lies there. */
function strip(bone: string, ...line: [y: number, behind: number][]) {
  const geometry = new BufferGeometry()
  const places = line.flatMap(([y, behind]) => [-0.05, y, -behind, 0.05, y, -behind])
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(places), 3))
  const points = places.length / 3
  geometry.setAttribute('skinIndex', new BufferAttribute(new Uint16Array(points * 4), 4))
  // All weight goes to the first bone, the only one, so its name alone tells what the strip is.
  const whole = Array.from({ length: points }, () => [1, 0, 0, 0]).flat()
  geometry.setAttribute('skinWeight', new BufferAttribute(new Float32Array(whole), 4))
  // Each height adds two points, left and right, and each pair of neighbouring heights two
  // triangles between them.
  geometry.setIndex(line.slice(1).flatMap((_, i) => [0, 1, 2, 1, 3, 2].map((corner) => corner + i * 2)))
  const mesh = new BonedMesh(geometry)
  const own = new Bone()
  own.name = bone
  mesh.skeleton = new Skeleton([own])
  return new Object3D().add(mesh)
}
/** How far behind her each point of one of its sides lies, cm. */
const behind = (piece: Object3D) => {
  const { position } = (piece.children[0] as BonedMesh).geometry.attributes
  return Array.from({ length: position!.count / 2 }, (_, i) => Math.round(-position!.getZ(i * 2) * 100))
}

/**
 * Close to her down to 1.05, then out to 16 cm at 1.0: of the line below, only the points at 1.0
 * and 0.9 meet the wide part.
 */
const skirt = () => strip('Bip001_Spine', [1.3, 0.06], [1.05, 0.06], [1, 0.16], [0.8, 0.16])
const line: [number, number][] = [1.3, 1.2, 1.1, 1, 0.9].map((y) => [y, 0.07])

it('leans a stiff thing on a wide skirt, turns wings and bends cloth over it', () => {
  const [board, wing, cape] = ['Bip001_Spine1', 'beibu_wing_l_0', 'beibu_cape_0'].map((bone) => strip(bone, ...line))
  for (const piece of [board!, wing!, cape!]) layOverDress(piece, skirt())
  const [leant, turned, draped] = [behind(board!), behind(wing!), behind(cape!)]
  for (const places of [leant, turned, draped]) expect(Math.min(...places.slice(3))).toBeGreaterThanOrEqual(16)
  for (const straight of [leant, turned]) {
    // The heights are evenly spaced, so on a straight piece all steps are alike but for the
    // rounding to centimetres.
    const steps = straight.slice(1).map((place, i) => place - straight[i]!)
    expect(Math.max(...steps) - Math.min(...steps)).toBeLessThanOrEqual(1)
  }
  expect(leant[0]).toBeLessThan(leant[4]!)
  // The skirt asks 16 + 0.3 - 7 = 9.3 cm of the cape at 1.0. Upwards that fades by half the height
  // gained, so it is gone some 19 cm higher and the top stays as made.
  expect(draped[0]).toBe(7)
})

it('stands a short stiff thing on a wide skirt, close to her back', () => {
  const buoy = strip('Bip001_Spine1', [1.2, 0.07], [1.1, 0.07], [0.98, 0.07])
  layOverDress(buoy, skirt())
  expect(Math.max(...behind(buoy))).toBeLessThanOrEqual(8)
  const { position } = (buoy.children[0] as BonedMesh).geometry.attributes
  // Its lower end was made at 0.98. It rises in cells of 1.5 cm, so it takes at least two of them
  // to get above 1.
  expect(position!.getY(4)).toBeGreaterThan(1)
})

it('lies on her back again when the dress is taken off', () => {
  const piece = strip('Bip001_Spine1', ...line)
  layOverDress(piece, skirt())
  layOverDress(piece, strip('Bip001_Spine', [1.3, 0.06], [0.8, 0.06]))
  // It also comes nearer than it was made: 6 cm of dress and a gap of 0.3 cm, less its own 7 cm,
  // moves it by -0.7 cm to 6.3.
  expect(behind(piece)).toEqual([6, 6, 6, 6, 6])
  layOverDress(piece, skirt())
  layOverDress(piece, undefined)
  expect(behind(piece)).toEqual([7, 7, 7, 7, 7])
})

it('leaves at her waist what sits there, while the wings above it turn away from a wide skirt', () => {
  const [wings, tail] = [strip('beibu_wing_l_0', ...line), strip('Bip001_Spine', [1.08, 0.07], [1, 0.07])]
  // Adding the mesh takes it from its old node and makes it the second child, while behind reads
  // only the first.
  wings.add(tail.children[0]!)
  layOverDress(wings, skirt())
  expect(behind(wings)[3]).toBeGreaterThanOrEqual(16)
  const sitting = behind(new Object3D().add(wings.children[1]!))
  // It moves as one, and only its upper half, from 1.04 up, must clear the skirt, which is about 8
  // cm deep there.
  expect(sitting[0]).toBe(sitting[1])
  expect(sitting[0]).toBeLessThan(12)
})

it('leaves a bow at her waist in its form beside a tail, which a cape falls over', () => {
  const tail: [number, number][] = [[1.1, 0.06], [1, 0.2], [0.9, 0.24]] // prettier-ignore
  const [bow, cape] = ['rosebow_a_0', 'beibu_cape_0'].map((bone) => strip(bone, ...line))
  for (const piece of [bow!, cape!]) layOverDress(piece, strip('weiba_dragon_0', ...tail))
  // The tail is left out of what a bow is laid on, but counts for a cape.
  expect(Math.max(...behind(bow!))).toBeLessThanOrEqual(8)
  expect(Math.max(...behind(cape!))).toBeGreaterThan(12)
})

it('ties a bow higher on a wide skirt, close to her waist, and only its ends fall over that', () => {
  const [bow, ends] = [strip('Bip001_Spine', [1.08, 0.07], [0.98, 0.07]), strip('rosebow_a_0', [1, 0.07], [0.9, 0.07])]
  bow.add(ends.children[0]!)
  layOverDress(bow, strip('Bip001_Spine', [1.3, 0.06], [1.01, 0.06], [0.97, 0.16], [0.8, 0.16]))
  expect(Math.max(...behind(bow))).toBeLessThanOrEqual(8)
  const { position } = (bow.children[0] as BonedMesh).geometry.attributes
  // The knot's lower edge, made at 0.98, is tied higher in steps of 0.75 cm, at least three of
  // them here.
  expect(position!.getY(2)).toBeGreaterThan(1)
  expect(behind(new Object3D().add(bow.children[1]!))[1]).toBeGreaterThanOrEqual(16)
})

it("hides a dress's own bow only while something else is tied there", () => {
  const dress = skirt()
  const own = strip('Bip001_Spine', [1.04, 0.1], [0.98, 0.1]).children[0]!
  own.name = 'bow'
  dress.add(own)
  untieBow(dress, [strip('Bip001_Pelvis', ...line)])
  expect(own.visible).toBe(false)
  // Visibility is worked out anew from the pieces in each call, so the bow comes back without a
  // reset.
  untieBow(dress, [strip('beibu_wing_l_0', ...line)])
  expect(own.visible).toBe(true)
})
