import { expect, test, vi } from 'vitest'
import { Node } from '../2d/Node'
import { Stage } from '../2d/Stage'
import { ActionManager } from './ActionManager'
import { Tween } from './Tween'
import { JumpByAction } from './actions/JumpByAction'
import { JumpToAction } from './actions/JumpToAction'
import { lerpPath } from './actions/BezierToAction'
import { NumberToAction } from './actions/NumberToAction'
import { StringOneByOne } from './actions/StringOneByOne'
import { bezierPoints } from './bezierPoints'
import { Ease, type EaseName } from './easing'

const actions = new ActionManager()
const tween = (target?: object) => new Tween(actions, target)
/** The first step of an animation only shows its start. */
const begin = () => actions.update(0)

test('steps run one after another and hand on the rest of a frame', () => {
  const target = { x: 10, y: 0 }
  const done = vi.fn()
  tween(target).to(1, { x: 20 }).delay(0.5).by(1, { x: 10, y: 4 }, { easing: 'quadIn' }).call(done).start()
  begin()
  actions.update(0.5)
  expect(target.x).toBe(15)
  actions.update(1.5)
  expect(target).toEqual({ x: 22.5, y: 1 })
  actions.update(0.6)
  expect(target).toEqual({ x: 30, y: 4 })
  expect(done).toHaveBeenCalledTimes(1)
})

test('parts run at once, repeat, also by fractions, and end together', () => {
  const target = { x: 0, y: 0, z: 0 }
  tween(target)
    .parallel(tween().to(1, { x: 1 }), tween().repeat(2.5, tween().set({ y: 0 }).to(0.2, { y: 1 })))
    .set({ z: 1 })
    .start()
  begin()
  actions.update(0.45)
  expect(target).toEqual({ x: 0.45, y: expect.closeTo(0.25), z: 0 })
  actions.update(0.3)
  expect(target.y).toBeCloseTo(0.5)
  actions.update(0.3)
  expect(target.z).toBe(1)
})

test('a callback may clear its own tween and start another, and nothing of the old one runs on', () => {
  const target = { x: 0 }
  const late = vi.fn()
  tween(target)
    .repeatForever(
      tween()
        .delay(0.1)
        .call(() => {
          actions.removeAllActionsFromTarget(target)
          tween(target).to(1, { x: 1 }).start()
        })
        .call(late),
    )
    .start()
  begin()
  actions.update(0.5)
  begin()
  actions.update(0.5)
  expect([target.x, late.mock.calls.length]).toEqual([0.5, 0])
  actions.removeAllActionsFromTarget(target)
})

test('an endless movement rests after a pass while its target is hidden, and one that calls somebody goes on', () => {
  const stage = new Stage()
  const [moved, called] = [stage.addChild(new Node()), stage.addChild(new Node())]
  const call = vi.fn()
  tween(moved)
    .repeatForever(tween().to(1, { x: 1 }).to(1, { x: 0 }))
    .start()
  tween(called).repeatForever(tween().delay(1).call(call)).start()
  begin()
  actions.update(0.5)
  stage.visible = false
  for (let second = 0; second < 4; second++) actions.update(1)
  expect([moved.x, call.mock.calls.length]).toEqual([0, 4])
  stage.visible = true
  actions.update(0.25)
  expect(moved.x).toBe(0.25)
  for (const node of [moved, called]) actions.removeAllActionsFromTarget(node)
})

test('a callback that throws is called once, and costs others no more than the frame', () => {
  const bad = vi.fn(() => {
    throw new Error('no')
  })
  const target = { x: 0 }
  const alwaysBad = { x: 0 }
  tween({}).call(bad).start()
  tween(alwaysBad).to(9, {}, { onUpdate: bad }).start()
  tween(target).to(1, { x: 1 }).start()
  for (let step = 0; step < 20; step++) {
    try {
      actions.update(0.1)
    } catch {}
  }
  expect(target.x).toBe(1)
  actions.removeAllActionsFromTarget(alwaysBad)
})

test('animations end with their node', () => {
  const node = new Node()
  const late = vi.fn()
  tween(node).to(1, { x: 5 }).call(late).start()
  begin()
  node.destroy()
  actions.update(2)
  expect(late).not.toHaveBeenCalled()
  expect(actions.getNumberOfRunningActionsInTarget(node)).toBe(0)
})

test('jumps, numbers and letters', () => {
  const node = new Node()
  const at = (action: { startWithTarget(target: unknown): void; update(part: number): void }, part: number) => {
    action.startWithTarget(node)
    action.update(part)
    const place = [node.x, node.y]
    node.pos(0, 0)
    return place
  }
  expect(at(new JumpByAction().initWithDuration(1, 100, 0, -50, 1), 0.5)).toEqual([50, -50])
  expect(at(new JumpByAction().initWithDuration(1, 100, 0, -50, 0), 0.5)).toEqual([50, 0])
  expect(at(new JumpToAction().initWithDuration(1, 30, 40, -100, 2), 0.25)).toEqual([7.5, -90])
  expect(at(new JumpToAction().initWithDuration(1, 30, 40, -100, 2), 1)).toEqual([30, 40])

  const label = { text: '' }
  const textAt = (action: NumberToAction | StringOneByOne, part: number) => {
    action.startWithTarget(label)
    action.update(part)
    return label.text
  }
  expect(textAt(new NumberToAction().initWithDuration(1, 0, 12.9), 1)).toBe('12')
  expect(textAt(new NumberToAction().initWithDuration(1, 0, -3.7), 1)).toBe('-3')
  expect([0, 0.4, 1].map((part) => textAt(new StringOneByOne().initWithDuration(1, 'abc'), part))).toEqual([
    '',
    'a',
    'abc',
  ])
})

test('curves through their points', () => {
  const path = bezierPoints([0, 0, 50, 100, 100, 0], 10, 2)
  const out = { x: 0, y: 0 }
  lerpPath(path, 0.5, out)
  expect(out).toEqual({ x: 50, y: 50 })
  lerpPath(path, 0.55, out)
  expect(out.x).toBeCloseTo(55)
  expect(lerpPath(bezierPoints([0, 0, 1, 1], 10, 1), 0.5, out)).toBe(false)
})

test('easing curves begin at 0, end at 1, and turn in the middle', () => {
  for (const name of Object.keys(Ease) as EaseName[]) {
    if (name === 'constant') continue
    expect([Ease[name](0), Ease[name](1)], name).toEqual([expect.closeTo(0), expect.closeTo(1)])
    if (/InOut|OutIn/.test(name)) expect(Ease[name](0.5), name).toBeCloseTo(0.5)
  }
  expect(Ease.backOut(0.6)).toBeGreaterThan(1)
})
