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
    return { thigh, calf, foot: joint(`${side}_Foot`, calf, 0.4) }
  })
  const bend = () => {
    for (const { thigh, calf } of legs) {
      thigh.rotation.x = -0.8
      calf.rotation.x = 1.6
    }
  }
  const footHeight = () => {
    body.updateMatrixWorld(true)
    return legs[0]!.foot.matrixWorld.elements[13]!
  }
  return { body, bend, footHeight, thigh: legs[0]!.thigh }
}

it('lifts her knees less under a gown, whose hem stays above the floor, and frees them when she takes it off', () => {
  const { body, bend, footHeight, thigh } = bending()
  bend()
  const floor = footHeight()
  const steps = SmallSteps.of(body)
  steps.wear(true)
  steps.onAnimate()
  const turn = thigh.rotation.x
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
