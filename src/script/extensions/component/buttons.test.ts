/*
 * Presses a button and groups of toggles through a stage's pointer and compares the events they
 * raise. Two helpers build the nodes on a new stage at each call and log the events in an array,
 * so that their order and number can be checked. Time passes only through frame.run, in
 * milliseconds.
 */
import { expect, test } from 'vitest'
import { Node } from '../../../engine/2d/Node'
import { Stage } from '../../../engine/2d/Stage'
import { frame } from '../../../engine/frame'
import { UIButton } from './UIButton'
import { UIToggle } from './UIToggle'
import { UIToggleGroup } from './UIToggleGroup'

function makeButton(properties: Partial<UIButton> = {}) {
  const stage = new Stage()
  const node = stage.addChild(new Node().pos(0, 0).size(100, 100))
  const button = node.attach(Object.assign(new UIButton(), properties))
  const clicks: unknown[] = []
  node.on('uibutton_click', null, (sender: unknown) => clicks.push(sender))
  return { pointer: stage.pointer, node, button, clicks }
}

test('a button clicks on release, once in its pause, and not after the finger has left it', () => {
  const { pointer, button, clicks } = makeButton()
  const tap = () => {
    pointer.down(50, 50)
    pointer.up(50, 50)
  }
  tap()
  frame.run(400)
  // This tap comes 400 ms after the first click and is lost; the next one, at 550 ms, counts, so
  // the pause ends between the two.
  tap()
  expect(clicks).toEqual([button])
  frame.run(150)
  tap()
  expect(clicks).toHaveLength(2)
  // Outlasts the pause, so that it cannot be what holds back the clicks below.
  frame.run(600)
  pointer.down(50, 50)
  pointer.move(300, 50)
  pointer.move(50, 50)
  pointer.up(50, 50)
  expect(clicks).toHaveLength(2)
  pointer.down(50, 50)
  button.interactable = false
  pointer.up(50, 50)
  expect(clicks).toHaveLength(2)
})

test('a held button repeats at its pause', () => {
  const { pointer, clicks } = makeButton({ pressToKeepClick: true })
  pointer.down(50, 50)
  for (let time = 0; time < 1200; time += 20) frame.run(20)
  pointer.up(50, 50)
  expect(clicks).toHaveLength(3)
})

test('a press swells the button, and hiding it in between gives it back its size', () => {
  const { pointer, node } = makeButton()
  pointer.down(50, 50)
  frame.run(0)
  frame.run(50)
  expect(node.scaleX).toBeCloseTo(1.2)
  node.active = false
  expect(node.scaleX).toBe(1)
})

function makeGroup(checked: boolean[], allowSwitchOff = false) {
  const stage = new Stage()
  const group = new Node()
  const log: string[] = []
  const toggles = checked.map((isChecked, index) => {
    const node = group.addChild(new Node().pos(index * 50, 0).size(50, 50))
    for (const name of ['on', 'off']) node.addChild(new Node()).name = name
    node.on('ui_toggle', null, (state: boolean) => log.push(`${index} ${state}`))
    node.on('uibutton_click', null, () => log.push(`${index} click`))
    // The state is set while the toggle has no owner, so the setter only stores it and raises
    // nothing. The group is attached after the toggles, since it looks for them when it awakes.
    return node.attach(Object.assign(new UIToggle(), { isChecked }))
  })
  group.on('all_switch_off', null, () => log.push('all off'))
  group.attach(Object.assign(new UIToggleGroup(), { allowSwitchOff }))
  stage.addChild(group)
  const tap = (index: number) => {
    stage.pointer.down(index * 50 + 25, 25)
    stage.pointer.up(index * 50 + 25, 25)
  }
  const state = () => toggles.map((toggle) => Number(toggle.isChecked)).join('')
  return { toggles, tap, state, log }
}

test('toggles of a group: one is on, the last one that the scene has checked', () => {
  const { toggles, tap, state, log } = makeGroup([true, true, false])
  // The group keeps its toggles from last to first, here 2, 1, 0, and spares the first checked
  // one: 1 stays on, 0 goes off silently.
  expect([state(), log]).toEqual(['010', []])
  tap(1)
  expect(log).toEqual([])
  tap(0)
  expect([state(), log]).toEqual(['100', ['1 false', '0 click', '0 true']])
  expect([toggles[0]!.spriteOn!.visible, toggles[0]!.spriteOff!.visible]).toEqual([true, false])
  log.length = 0
  toggles[2]!.check(true)
  // Silence covers only the toggle that is checked; 0, switched off by the group, still reports.
  expect([state(), log]).toEqual(['001', ['0 false']])
  toggles[1]!.owner.event('uibutton_click', 'dummy')
  expect(state()).toBe('010')
})

test('a group without a checked toggle checks its last one, unless all may be off', () => {
  expect(makeGroup([false, false]).log).toEqual(['1 click', '1 true'])
  const { tap, state, log } = makeGroup([false, true], true)
  // The toggle tells its group before it raises its own event, so "all off" comes first.
  tap(1)
  expect([state(), log]).toEqual(['00', ['all off', '1 false']])
})
