/*
 * Builds a bare arm skeleton and a cylinder of cloth in code, then runs HandsOnWaist on them
 * without an animator. Each coat is put on with wear before onAnimate measures the hand against
 * it. The same body goes through the whole run, so every later check starts from the pose the
 * earlier one left.
 */
import { BufferAttribute, BufferGeometry, Object3D, Quaternion, Vector3 } from 'three'
import { expect, it } from 'vitest'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { HandsOnWaist } from './HandsOnWaist'

/** Her left arm with a hand before her waist, 7 cm from its middle; the other one hangs far away. */
function doll() {
  const node = (name: string, [x, y, z]: [number, number, number], parent?: Object3D) => {
    const made = new Object3D()
    made.name = name
    made.position.set(x, y, z)
    parent?.add(made)
    return made
  }
  const body = node('body', [0, 0, 0])
  // The spine must stand at height 1: the cloth is measured in model heights, the hand from this
  // bone.
  const spine = node('Bip001_Spine', [0, 1, 0], body)
  const chest = node('Bip001_Spine1', [0, 0.12, 0], spine)
  for (const [side, x] of [
    ['L', 0.07],
    ['R', -0.5],
  ] as const) {
    const clavicle = node(`Bip001_${side}_Clavicle`, [0, 0.15, 0], chest)
    const upper = node(`Bip001_${side}_UpperArm`, [x, 0, 0], clavicle)
    node(`Bip001_${side}_Shoulder`, [x, 0, 0], clavicle)
    const hand = node(`Bip001_${side}_Hand`, [0, -0.1, 0], node(`Bip001_${side}_Forearm`, [0, -0.1, 0], upper))
    for (const finger of [1, 2, 3]) {
      const base = node(`Bip001_${side}_Finger${finger}`, [0, 0, 0.01], hand)
      const tip = node(`Bip001_${side}_Finger${finger}1`, [0, 0, 0.01], base)
      node(`nail_${side.toLowerCase()}_${finger}`, [0, 0, 0.01], tip)
    }
  }
  return body
}

/** A round coat between two heights. */
function coat(radius: number): Object3D {
  const corner = (i: number, y: number) => [
    Math.sin((i * Math.PI) / 24) * radius,
    y,
    Math.cos((i * Math.PI) / 24) * radius,
  ]
  // 48 steps of 7.5 degrees close the ring; each gives two triangles with corners of their own, so
  // the index just counts up.
  const places = Array.from({ length: 48 }, (_, i) => {
    const [a, b, c, d] = [corner(i, 1), corner(i + 1, 1), corner(i, 1.2), corner(i + 1, 1.2)]
    return [a!, b!, c!, b!, d!, c!].flat()
  }).flat()
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(places), 3))
  geometry.setIndex(Array.from({ length: places.length / 3 }, (_, i) => i))
  return new Object3D().add(new BonedMesh(geometry))
}

const still = new Quaternion()
const turnOf = (body: Object3D, side: string) =>
  body.getObjectByName(`Bip001_${side}_UpperArm`)!.quaternion.angleTo(still)

it('lays her hand on a wide coat and leaves it on a slender one', () => {
  const body = doll()
  const hands = HandsOnWaist.of(body)
  hands.wear(coat(0.05))
  hands.onAnimate()
  // The palm needs 0.05 + 0.0105, less than its 0.07, so the arm's turn is never written and
  // exactly 0 holds.
  expect(turnOf(body, 'L')).toBe(0)

  hands.wear(coat(0.09))
  hands.onAnimate()
  body.updateMatrixWorld(true)
  const { x, z } = body.getObjectByName('Bip001_L_Hand')!.getWorldPosition(new Vector3())
  // Here the palm is 0.09 + 0.0105 - 0.07 = 0.0305 too deep. Over an arm of about 0.2 that makes
  // some 0.15 radians, which brings the hand to about 0.1.
  expect(Math.hypot(x, z)).toBeGreaterThan(0.095)
  expect(Math.hypot(x, z)).toBeLessThan(0.115)
  expect(turnOf(body, 'R')).toBe(0)

  // Once out of the cloth, an arm that no movement brings back stays where it is.
  const turned = turnOf(body, 'L')
  hands.onAnimate()
  expect(turnOf(body, 'L') - turned).toBeLessThan(0.02)
})
