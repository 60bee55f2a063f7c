import { Object3D, Vector3 } from 'three'
import { beforeEach, expect, test } from 'vitest'
import { addComponent } from '../../engine/3d/Component3D'
import { worldPosition } from '../../engine/3d/nodes'
import { frame } from '../../engine/frame'
import { DynamicBone } from './DynamicBone'
import { ROOM_COLUMNS, UnderLoad } from './UnderLoad'

let scene: Object3D
let root: Object3D

function chain(parent: Object3D, ...names: string[]): Object3D[] {
  let above = parent
  return names.map((name) => {
    const bone = new Object3D()
    bone.name = name
    bone.position.y = -0.1
    above.add(bone)
    return (above = bone)
  })
}
/** As many joints above her hair as she has. */
const neck = () =>
  Array.from({ length: 6 }).reduce((above: Object3D) => {
    const node = new Object3D()
    above.add(node)
    return node
  }, root)
const run = (frames: number) => {
  for (let count = 0; count < frames; count++) frame.run(16)
}
const place = (node: Object3D) => worldPosition(node, new Vector3())

beforeEach(() => {
  scene = new Object3D()
  scene.userData.view = { shown: true }
  root = new Object3D()
  root.name = 'waist'
  scene.add(root)
})

test('the tips of a chain lag behind, keep to their parents and come to rest', () => {
  const [anchor, middle, tip] = chain(root, 'qunbai_0', 'qunbai_1', 'qunbai_2') as [Object3D, Object3D, Object3D]
  addComponent(root, new DynamicBone((bone) => bone.setGravity({ x: 0, y: 0, z: 0 })))
  run(2)
  root.position.x = 0.05
  run(1)
  expect(place(anchor).x).toBeCloseTo(0.05)
  expect(place(tip).x).toBeLessThan(0.03)
  expect(place(middle).distanceTo(place(tip))).toBeLessThanOrEqual(0.1001)
  run(200)
  expect(place(tip).x).toBeCloseTo(0.05, 4)
  expect(place(tip).y).toBeCloseTo(-0.3, 4)
})

test('a skirt that nobody wears has no legs to lie on, and swings', () => {
  const [, tip] = chain(root, 'qunbai_0_led', 'qunbai_0_1') as [Object3D, Object3D]
  addComponent(root, new DynamicBone())
  run(2)
  root.position.x = 0.05
  run(1)
  expect(place(tip).x).toBeLessThan(0.03)
})

test('a skirt that she puts on beside a tail lies over a lifted thigh from its first frame', () => {
  for (const [side, x] of [
    ['L', 0.055],
    ['R', -0.055],
  ] as const) {
    const thigh = new Object3D()
    thigh.name = `Bip001_${side}_Thigh`
    thigh.position.set(x, -0.035, 0)
    thigh.rotation.x = -1.2
    root.add(thigh)
  }
  chain(root, 'weiba_0', 'weiba_1')
  const swinging = addComponent(root, new DynamicBone())
  run(3)
  const [waist, tip] = chain(root, 'qunbai_0_led', 'qunbai_0_1') as [Object3D, Object3D]
  waist.position.set(0, 0.05, 0.08)
  tip.position.set(0, -0.25, 0.05)
  swinging.extend()
  run(1)
  const first = place(tip)
  expect(first.z).toBeGreaterThan(0.2)
  run(20)
  expect(place(tip).distanceTo(first)).toBeLessThan(0.012)
})

test('nothing swings where a chain forks, nor above it', () => {
  const [, middle] = chain(root, 'qunbai_0', 'qunbai_1')
  const [left] = chain(middle!, 'qunbai_l')
  chain(middle!, 'qunbai_r')
  chain(middle!, 'qunbai_s')
  addComponent(root, new DynamicBone())
  run(3)
  root.position.x = 0.05
  run(1)
  expect(place(left!).x).toBeCloseTo(0.05)
  expect(place(middle!).x).toBeCloseTo(0.05)
})

test.each([1, 0.1])('a sphere pushes bones out, as far as a doll of size %d is large', (size) => {
  const [, tip] = chain(root, 'qunbai_0', 'qunbai_1') as [Object3D, Object3D]
  const ball = new Object3D()
  ball.name = 'PZD_7'
  ball.position.set(0.01, -0.2, 0)
  root.add(ball)
  root.scale.setScalar(size)
  addComponent(root, new DynamicBone((bone) => bone.setColliderRidus(0.04)))
  run(60)
  const distance = place(tip).distanceTo(place(ball)) / size
  expect(distance).toBeGreaterThan(0.06)
  expect(distance).toBeLessThan(0.08)
})

test('an arm that she lifts pushes her hair aside, and lets go of it', () => {
  const [upper, elbow, hand] = ['UpperArm', 'Forearm', 'Hand'].map((name) => {
    const joint = new Object3D()
    joint.name = `Bip001_L_${name}`
    return joint
  }) as [Object3D, Object3D, Object3D]
  root.add(upper.add(elbow.add(hand)))
  elbow.position.x = hand.position.x = 0.2
  upper.position.set(0, -0.6, 0.01)
  const hair = new Object3D()
  hair.name = 'toufa_root'
  neck().add(hair)
  const [, tip] = chain(hair, 'toufa_1', 'toufa_2') as [Object3D, Object3D]
  hair.position.x = 0.1
  addComponent(hair, new DynamicBone())
  run(60)
  expect(place(tip).z).toBeCloseTo(0)
  upper.position.y = -0.2
  run(60)
  expect(place(tip).z).toBeLessThan(-0.05)
  upper.position.y = -0.6
  run(60)
  expect(place(tip).z).toBeCloseTo(0)
})

test('hair that falls on her chest lies over the hand that she holds there, and not over one before it', () => {
  const [hand, fingers] = ['Hand', 'Finger21'].map((name) => {
    const joint = new Object3D()
    joint.name = `Bip001_L_${name}`
    return joint
  }) as [Object3D, Object3D]
  root.add(hand.add(fingers))
  fingers.position.x = -0.08
  const hair = new Object3D()
  hair.name = 'toufa_root'
  neck().add(hair)
  const [, tip] = chain(hair, 'toufa_1', 'toufa_2') as [Object3D, Object3D]
  tip.position.z = 0.06
  addComponent(hair, new DynamicBone())
  hand.position.set(0.04, -0.2, 0.065)
  run(60)
  expect(place(tip).z).toBeGreaterThan(0.08)
  hand.position.z = 0.2
  run(60)
  expect(place(tip).z).toBeCloseTo(0.06)
})

test('hair stays between her back and what she wears there, however she leans', () => {
  const back = new Object3D()
  back.name = 'Guadian_beibu'
  back.position.set(0, 1.2, -0.056)
  root.add(back)
  const hair = new Object3D()
  hair.name = 'toufa_root'
  hair.position.set(0, 1.4, -0.1)
  root.add(hair)
  const [, tip] = chain(hair, 'toufa_1', 'toufa_2') as [Object3D, Object3D]
  tip.position.z = -0.05
  scene.remove(root)
  const room = Array.from({ length: 6 }).reduce((above: Object3D) => {
    const node = new Object3D()
    above.add(node)
    return node
  }, scene)
  room.add(root)
  addComponent(hair, new DynamicBone())
  const behind = () => -back.worldToLocal(place(tip)).z + 0.056
  run(60)
  expect(behind()).toBeCloseTo(0.15)
  UnderLoad.give(root, { side: 1, ends: new Float32Array(40 * ROOM_COLUMNS).fill(0.12) })
  for (const lean of [0, 0.4, -0.4]) {
    root.rotation.x = lean
    run(3)
    expect(behind()).toBeLessThan(0.121)
  }
  UnderLoad.give(root, undefined)
  root.rotation.x = 0
  run(120)
  expect(behind()).toBeCloseTo(0.15)
})

test('put on another place at once, she does not drag her skirt along', () => {
  const [, tip] = chain(root, 'qunbai_0', 'qunbai_1') as [Object3D, Object3D]
  addComponent(root, new DynamicBone())
  run(5)
  root.visible = false
  run(1)
  root.position.x = 5
  root.visible = true
  run(1)
  expect(place(tip).x).toBeCloseTo(5, 3)
})

test('a lock keeps its length when she drops at once', () => {
  root.name = 'toufa_root'
  const [, middle, tip] = chain(root, 'toufa_1', 'toufa_2', 'toufa_3') as [Object3D, Object3D, Object3D]
  addComponent(root, new DynamicBone())
  run(5)
  root.position.y = -0.3
  run(1)
  expect(place(middle).distanceTo(place(tip))).toBeCloseTo(0.1)
  expect(place(tip).y).toBeCloseTo(-0.6)
})

test('an earring swings about its hook as one piece', () => {
  const [hook, charm] = chain(root, 'ershi_l_1', 'ershi_l_2') as [Object3D, Object3D]
  addComponent(root, new DynamicBone())
  run(5)
  root.position.set(0.05, -0.05, 0)
  run(1)
  expect(place(charm).x).toBeLessThan(0.04)
  // What is drawn at the hook and hangs on the lower bone is still there.
  scene.updateMatrixWorld(true)
  expect(charm.localToWorld(new Vector3(0, 0.1, 0)).distanceTo(place(hook))).toBeLessThan(0.0001)
})
