import { AnimationClip, Group, Object3D, VectorKeyframeTrack } from 'three'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { db } from '../../data/config/db'
import { frame } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { AnimatorFixedPlayer } from './AnimatorFixedPlayer'
import { Model } from './Model'

const LENGTHS: Record<string, number> = { a: 1, b: 0.5, c: 0.5 }

let model: Model
let ended: string[]

function run(milliseconds: number): void {
  for (let time = 0; time < milliseconds; time += 10) frame.run(10)
}

beforeEach(() => {
  const row = (name: string) => [name, { path: `${name}.clip` }]
  db.setAllDbs({
    model_db: { doll: { type: 0, resPath: 'doll.mdl' } },
    animation_db: Object.fromEntries([...Object.keys(LENGTHS), 'lost'].map(row)),
  })
  const prefab = new Group()
  const arm = new Object3D()
  arm.name = 'arm'
  loader.cacheRes('doll.mdl', ResType.PREFAB3D, prefab.add(arm))
  for (const [name, length] of Object.entries(LENGTHS)) {
    const track = new VectorKeyframeTrack('arm.position', [0, length], [0, 0, 0, 1, 0, 0])
    loader.cacheRes(`${name}.clip`, ResType.ANIMATIONCLIP, new AnimationClip(name, length, [track]))
  }
  model = new Model('doll')
  ended = []
  const scene = new Object3D()
  scene.userData.view = { shown: true }
  // All of this waits for the model to load.
  model.initAnimator()
  model.on('Exit', null, (clip) => ended.push(clip))
  model.setParent(scene)
})
afterEach(() => vi.restoreAllMocks())

test('clips play one after another; the last one may go on for ever', () => {
  model.playAnims(0.1, ['a', 'b', 'c'], true)
  model.create()
  run(3000)
  expect(ended).toEqual(['a'])
  expect(model.curAnimationId).toBe('b')
  model.playAnims(0.1, ['b', 'c'], false)
  run(3000)
  expect(ended).toEqual(['a', 'b', 'c'])
  expect([model.curAnimationId, model.lastAnimationId]).toEqual(['', 'c'])
})

test('a clip that cannot be had ends on the next frame, and is told of once', async () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {})
  loader.fetchBytes = () => Promise.reject(new Error('gone'))
  model.create()
  model.playAnims(0, ['lost', 'c'], false)
  await vi.waitFor(() => expect(errors).toHaveBeenCalled())
  const told = errors.mock.calls.length
  run(1000)
  model.playAnim('lost')
  run(20)
  expect(ended).toEqual(['lost', 'c', 'lost'])
  expect(errors.mock.calls.length).toBe(told)
})

test('a pooled model comes back ready, without what was asked of it before', () => {
  model.create()
  model.playAnims(0, ['a', 'b'], false)
  run(100)
  model.unuse()
  run(3000)
  expect(ended).toEqual([])
  expect(model.node.parent).toBeNull()
  model.reuse()
  expect([model.enable, model.getSpeed(), model.curAnimationId]).toEqual([true, 1, ''])
  // Not halfway through what the one before did: a movement of hers may leave the arm alone.
  expect(model.findChild('arm')!.position.x).toBe(0)
})

test('models in lock step share the longest time; calls come in order, one a frame', () => {
  model.create()
  const other = new Model('doll')
  other.create()
  other.initAnimator()
  model.node.parent!.add(other.node)
  const calls: string[] = []
  const player = new AnimatorFixedPlayer(0.1).addModelAnim(model, 'a').addModelAnim(other, 'b')
  for (const at of [0.5, 0.5, 1, 1]) player.addTimeCallback(at, () => calls.push(`${at}`))
  player.on('complete', null, () => calls.push('complete'))
  expect(player.duration).toBe(1)
  player.play()
  run(70)
  expect(other.findChild('arm')!.position.x).toBeCloseTo(0.7)
  expect(calls).toEqual(['0.5', '0.5'])
  run(200)
  expect(calls).toEqual(['0.5', '0.5', 'complete', '1'])
  expect(ended).toEqual([])
})

test('a clip that comes when the one before has ended begins then, and what follows it waits', () => {
  const clip = loader.getRes('b.clip')
  loader.clearRes('b.clip')
  let arrive = () => {}
  vi.spyOn(loader, 'create').mockImplementation((_url, _kind, done?: (clip: any) => void) => {
    arrive = () => done?.(clip)
  })
  model.create()
  model.playAnim('a')
  run(900)
  model.playAnims(0.1, ['b', 'c'], false)
  run(500)
  expect(ended).toEqual(['a'])
  arrive()
  run(1200)
  expect(ended).toEqual(['a', 'b', 'c'])
})
