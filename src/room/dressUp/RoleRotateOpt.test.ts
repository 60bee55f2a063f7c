import { MathUtils, Object3D } from 'three'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { Node } from '../../engine/2d/Node'
import { stage } from '../../engine/2d/Stage'
import { frame } from '../../engine/frame'
import type { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { RoleRotateOpt } from './RoleRotateOpt'

const { pointer } = stage
let area: Node
let doll: Object3D
let turning: RoleRotateOpt
const yaw = () => Math.round(MathUtils.radToDeg(doll.rotation.y)) + 0

beforeEach(() => {
  stage.size(576, 1024)
  area = stage.addChild(new Node()).size(576, 700)
  doll = new Object3D()
  turning = new RoleRotateOpt(area, doll as RoleAvatar)
})
afterEach(() => {
  pointer.up(0, 0)
  turning.dispose()
  area.destroy()
})

function drag(steps: number[]): void {
  let x = 200
  pointer.down(x, 300)
  for (const step of steps) pointer.move((x += step), 300)
}
function pass(seconds: number): void {
  for (let step = 0; step < seconds * 100; step++) frame.run(10)
}

test.each([
  [[65], 90],
  [[-130], -180],
  [[200, 125], 90],
  [[2, 2, 2, 2, 2], 0],
  [[11, 1, 1], 18],
])('steps of %j pixels turn her to %i degrees', (steps, degrees) => {
  drag(steps)
  expect(yaw()).toBe(degrees)
})

test.each([
  ['the finger is lifted over the tray', () => pointer.up(300, 900)],
  ['the brush is taken', () => (turning.enable = false)],
])('when %s she turns back the whole way in 0.6 s', (_, end) => {
  drag([247])
  end()
  pass(0.3)
  expect(Math.abs(yaw() - 171)).toBeLessThan(12)
  pass(0.32)
  pointer.move(100, 300)
  expect(yaw()).toBe(0)
})
