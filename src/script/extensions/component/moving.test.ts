import { afterEach, expect, test, vi } from 'vitest'
import { Node } from '../../../engine/2d/Node'
import { stage } from '../../../engine/2d/Stage'
import { frame } from '../../../engine/frame'
import { Timer } from '../../../core/Timer'
import { UITweener } from '../tweener/UITweener'
import { UIBarMask } from './UIBarMask'
import { UIDrag } from './UIDrag'

afterEach(() => {
  stage.destroyChildren()
  vi.restoreAllMocks()
})

function makeDrag(properties: Partial<UIDrag> = {}) {
  const node = stage.addChild(new Node().pos(50, 50).size(100, 100))
  const drag = node.attach(Object.assign(new UIDrag(), properties))
  frame.run(0)
  return { node, drag }
}
const move = (x: number, y: number) => {
  stage.pointer.move(x, y)
  frame.run(20)
}

test('a dragged node follows the finger within its bounds and goes back', () => {
  const { node, drag } = makeDrag()
  drag.setBoundary({ x: 200, y: 200 }, { x: 0, y: 0 })
  stage.pointer.down(60, 60)
  move(110, 70)
  expect([node.x, node.y]).toEqual([100, 60])
  move(500, 60)
  expect(node.x).toBe(200)
  stage.pointer.up(500, 60)
  expect([node.x, node.y]).toEqual([50, 50])
})

test('it can hang above the finger, lag behind, refuse, and glide on', () => {
  const soft = makeDrag({ lerpRatio: 0.5, offset: { x: 0, y: -80 } })
  stage.pointer.down(100, 120)
  expect([soft.node.x, soft.node.y]).toEqual([100, 40])
  move(200, 120)
  expect(soft.node.x).toBe(150)
  stage.pointer.up(200, 120)
  soft.node.destroy()

  const stubborn = makeDrag({ onTouchStartCallback: () => true })
  stage.pointer.down(60, 60)
  move(90, 60)
  expect(stubborn.node.x).toBe(50)
  stage.pointer.up(90, 60)
  stubborn.node.destroy()

  const free = makeDrag({ inertia: true })
  stage.pointer.down(60, 60)
  for (const x of [80, 100, 120]) move(x, 60)
  stage.pointer.up(120, 60)
  for (let time = 0; time < 1100; time += 20) frame.run(20)
  expect(free.node.x).toBeGreaterThan(200)
})

test.each([
  ['horizon', false, 0.25, 50],
  ['horizon', true, 0.25, 150],
  ['vertical', false, 0.3, 70],
  ['vertical', true, 0.3, 30],
])('the edge of a %s bar (reverse %s)', (style, reverse, progress, edge) => {
  const bar = stage.addChild(new Node().size(200, 100))
  const mask = bar.attach(Object.assign(new UIBarMask(), { style, reverse }))
  mask.progress = progress
  expect(mask.progressPosition).toBeCloseTo(edge)
  mask.progress = 1.5
  expect(mask.progress).toBe(1)
})

/** Runs a tweener of x from 0 to 100 for some frames of 0.1 s and gives x after each. */
function places(frames: number, properties: Partial<UITweener>) {
  vi.spyOn(Timer, 'deltaTime', 'get').mockReturnValue(0.1)
  const node = stage.addChild(new Node())
  const settings = { propName1: 'x', propValue1: 100, duration: 0.5, ...properties }
  const tweener = node.attach(Object.assign(new UITweener(), settings))
  const found = Array.from({ length: frames }, () => {
    frame.run(100)
    return Math.round(node.x)
  })
  return { found, tweener }
}

test.each([
  ['Once', 7, [20, 40, 60, 80, 100, 100, 100]],
  ['Loop', 7, [20, 40, 60, 80, 100, 20, 40]],
  ['PingPong', 7, [20, 40, 60, 80, 100, 80, 60]],
])('a scene tween "%s"', (style, frames, expected) => {
  const finished = vi.fn()
  const { found, tweener } = places(frames, { style, OnFinished: finished })
  expect(found).toEqual(expected)
  expect(finished).toHaveBeenCalledTimes(style === 'Once' ? 1 : 0)
  expect(tweener.enabled).toBe(style !== 'Once')
})

test('a scene tween waits, and takes "rotation" for the turn of its node', () => {
  expect(places(4, { delay: 0.15 }).found).toEqual([0, 0, 20, 40])
  const { tweener } = places(2, { propName1: '', rotation: 360 })
  expect(tweener.owner.rotation).toBeCloseTo(144)
})
