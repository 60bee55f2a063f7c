import { AnimationClip, Group, Object3D, VectorKeyframeTrack } from 'three'
import { beforeEach, expect, test } from 'vitest'
import { frame } from '../frame'
import { Animator } from './Animator'
import { addComponent } from './Component3D'
import { eventsOf } from './nodes'

let model: Group
let arm: Object3D
let leg: Object3D
let animator: Animator
let heard: string[]

/** Moves a node from 0 to 10 along x within a second. */
function slide(name: string, node: string, loop = false): AnimationClip {
  const clip = new AnimationClip(name, 1, [new VectorKeyframeTrack(`${node}.position`, [0, 1], [0, 0, 0, 10, 0, 0])])
  clip.userData.loop = loop
  return clip
}

function run(milliseconds: number, step = 10): void {
  for (let time = 0; time < milliseconds; time += step) frame.run(step)
}

beforeEach(() => {
  const scene = new Object3D()
  scene.userData.view = { shown: true }
  model = new Group()
  arm = new Object3D()
  arm.name = 'arm'
  leg = new Object3D()
  leg.name = 'leg'
  leg.position.x = 3
  scene.add(model.add(arm, leg))
  animator = addComponent(model, new Animator())
  heard = []
  for (const type of ['Enter', 'Exit']) eventsOf(model).on(type, null, (name: string) => heard.push(`${type} ${name}`))
  animator.addState('wave', slide('wave', 'arm'))
  animator.addState('walk', slide('walk', 'leg', true))
})

test('a clip ends once, at its natural end, and holds its last pose', () => {
  animator.play('wave')
  run(500)
  expect(arm.position.x).toBeCloseTo(5, 0)
  run(2000)
  expect(heard).toEqual(['Enter wave', 'Exit wave'])
  expect(arm.position.x).toBe(10)
})

test.each<[string, () => void]>([
  ['a repeating clip', () => animator.play('walk')],
  ['a clip that another one interrupts', () => (animator.play('wave'), run(900), animator.play('walk'))],
  [
    'a clip whose pages somebody else turns',
    () => {
      animator.speed = 1e-6
      for (let share = 0; share < 1.1; share += 0.1) {
        animator.play('wave', 0, share)
        run(10)
      }
      expect(arm.position.x).toBe(10)
    },
  ],
])('%s has no end', (_, play) => {
  play()
  run(3000)
  expect(heard.filter((event) => event.startsWith('Exit'))).toEqual([])
})

test('a clip that starts anew from its own end keeps its beat', () => {
  eventsOf(model).on('Exit', null, () => animator.play('wave'))
  animator.play('wave')
  run(2990, 65)
  // 46 frames of 65 ms, of which the first shows the beginning: 2.925 s, ten units a second.
  expect(arm.position.x).toBeCloseTo(9.25, 2)
})

test('a transition passes from the present pose into the clip, and what the clip leaves alone goes to rest', () => {
  animator.play('walk')
  run(500)
  const before = leg.position.x
  animator.crossFade('wave', 0.2)
  run(10)
  expect(leg.position.x).toBeCloseTo(before, 0)
  run(300)
  expect(leg.position.x).toBe(3)
})

test('nothing moves at speed 0, below a hidden node or off the screen', () => {
  animator.play('wave')
  run(100)
  const place = arm.position.x
  animator.speed = 0
  run(100)
  animator.speed = 1
  model.visible = false
  run(100)
  model.visible = true
  model.parent!.userData.view.shown = false
  run(100)
  expect(arm.position.x).toBe(place)
})
