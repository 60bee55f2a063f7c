/*
 * Checks SmallSteps on a bare skeleton without an animator: each case turns joints by hand, calls
 * `onAnimate` itself and reads where joints end up. Floor heights are taken before that call,
 * which may straighten the legs and raise the pelvis. Joints need the names by which SmallSteps
 * finds them.
 */
import { Object3D } from 'three'
import { expect, it } from 'vitest'
import { SmallSteps } from './SmallSteps'

/** A body that bends both knees deeply, as she does before a jump. */
function bending() {
  const body = new Object3D()
  const joint = (name: string, parent: Object3D, down: number) => {
    const node = new Object3D()
    node.name = `Bip001_${name}`
    node.position.y = -down
    parent.add(node)
    return node
  }
  const pelvis = joint('Pelvis', body, 0)
  const legs = ['L', 'R'].map((side) => {
    const thigh = joint(`${side}_Thigh`, pelvis, 0)
    joint(`${side}_Knee`, thigh, 0.4)
    const calf = joint(`${side}_Calf`, thigh, 0.4)
    const foot = joint(`${side}_Foot`, calf, 0.4)
    const toe = joint(`${side}_Toe`, foot, 0.065)
    toe.position.z = 0.065
    return { thigh, calf, foot, toe }
  })
  const bend = () => {
    for (const { thigh, calf, foot } of legs) {
      // The three turns add up to 0, so her feet stay flat, 2 · 0.4 · cos 0.8 = 0.557 below her
      // hips.
      thigh.rotation.x = -0.8
      calf.rotation.x = 1.6
      foot.rotation.x = -0.8
    }
  }
  const height = (node: Object3D) => {
    // Poses change only local turns; element 13, the world y, is stale until the matrices are
    // rebuilt.
    body.updateMatrixWorld(true)
    return node.matrixWorld.elements[13]!
  }
  return { body, bend, legs, height, footHeight: () => height(legs[0]!.foot), thigh: legs[0]!.thigh }
}

it('lifts her knees less under a gown, whose hem stays above the floor, and frees them when she takes it off', () => {
  const { body, bend, footHeight, thigh } = bending()
  bend()
  const floor = footHeight()
  const steps = SmallSteps.of(body)
  steps.wear(true)
  steps.onAnimate()
  const turn = thigh.rotation.x
  // Her shins lean back by 0.8 and may by about 0.24, so each joint keeps 0.3 of its turn: the
  // thigh ends near -0.24.
  expect(turn).toBeGreaterThan(-0.45)
  expect(footHeight()).toBeCloseTo(floor - 0.01, 3)

  // A movement that has ended doesn't pose her again.
  steps.onAnimate()
  expect(thigh.rotation.x).toBe(turn)

  steps.wear(false)
  bend()
  steps.onAnimate()
  expect(footHeight()).toBeCloseTo(floor)
})

it('keeps her toes on the floor where she lifts one heel', () => {
  const { body, legs, height } = bending()
  const [standing, tiptoe] = legs as [(typeof legs)[0], (typeof legs)[0]]
  const floor = height(standing.toe)
  // Her bent leg stands on its toes.
  tiptoe.thigh.rotation.x = -0.25
  tiptoe.calf.rotation.x = 0.5
  tiptoe.foot.rotation.x = 0.7
  tiptoe.toe.rotation.x = -0.95
  // Her ankle is 0.7751 below her hips and her toes 0.0907 below that: 0.8658 against 0.865, hence
  // the millimetre.
  expect(height(tiptoe.toe)).toBeGreaterThan(floor - 0.001)
  const steps = SmallSteps.of(body)
  steps.wear(true)
  steps.onAnimate()
  expect(height(tiptoe.toe)).toBeGreaterThan(floor - 0.001)
  expect(height(standing.toe)).toBeCloseTo(floor)
})

it('keeps a foot that she kicks back under her gown', () => {
  const { body, legs } = bending()
  const [{ calf, foot }] = legs as [(typeof legs)[0]]
  calf.rotation.x = 1.2
  const steps = SmallSteps.of(body)
  steps.wear(true)
  steps.onAnimate()
  body.updateMatrixWorld(true)
  expect(foot.matrixWorld.elements[14]).toBeLessThan(0)
  // A shin kicked back by 1.2 keeps about 0.24, and 0.4 · sin 0.24 is 0.095.
  expect(foot.matrixWorld.elements[14]).toBeGreaterThan(-0.1)
})
