import { describe, expect, test } from 'vitest'
import { frame } from '../frame'
import { Component } from './Component'
import { Node } from './Node'
import { NodeEvent } from './NodeEvent'
import { Stage } from './Stage'

const area = (x: number, y: number, width: number, height: number) => new Node().pos(x, y).size(width, height)

describe('components', () => {
  const log: string[] = []
  class Probe extends Component {
    override onAwake = () => void log.push('awake')
    override onEnable = () => void log.push('enable')
    override onStart = () => void log.push('start')
    override onUpdate = () => void log.push('update')
    override onDisable = () => void log.push('disable')
    override onDestroy = () => void log.push('destroy')
  }

  test('run only while their node is active up to the stage', () => {
    const stage = new Stage()
    const parent = new Node()
    const probe = parent.addChild(new Node()).addComponent(Probe)
    frame.run(16)
    expect(log).toEqual([])
    stage.addChild(parent)
    frame.run(16)
    frame.run(16)
    parent.active = false
    frame.run(16)
    parent.active = true
    probe.enabled = false
    frame.run(16)
    parent.destroy()
    expect(log.join(' ')).toBe('awake enable start update update disable enable disable destroy')
  })
})

describe('touches', () => {
  test('go to the topmost listening node, bubble up, and pass through decoration and empty layers', () => {
    const stage = new Stage()
    const heard: string[] = []
    const low = stage.addChild(area(0, 0, 100, 100))
    const layer = stage.addChild(area(0, 0, 576, 1024))
    layer.mouseThrough = true
    const button = layer.addChild(area(50, 50, 40, 40).pivot(20, 20))
    button.rotation = 90
    layer.addChild(area(0, 0, 576, 1024)) // a picture that nobody listens to
    low.on(NodeEvent.CLICK, null, () => heard.push('low'))
    button.on(NodeEvent.CLICK, null, () => heard.push('button'))
    layer.on(NodeEvent.CLICK, null, () => heard.push('layer'))
    const tap = (x: number, y: number) => {
      stage.pointer.down(x, y)
      stage.pointer.up(x, y)
    }
    tap(50, 50)
    tap(10, 10)
    button.mouseEnabled = false
    tap(50, 50)
    expect(heard).toEqual(['button', 'layer', 'low', 'low'])
    // The dark sheet of a dialog without any button.
    const dialog = stage.addChild(area(0, 0, 576, 1024))
    dialog.mouseThrough = true
    dialog.addChild(area(0, 0, 30, 30)).mouseEnabled = true
    tap(10, 10)
    tap(40, 10)
    expect(heard.slice(4)).toEqual(['low'])
  })

  test('a press that leaves the node ends with one "out" and no click', () => {
    const stage = new Stage()
    const heard: string[] = []
    const node = stage.addChild(area(0, 0, 50, 50))
    for (const type of [NodeEvent.MOUSE_DOWN, NodeEvent.MOUSE_OUT, NodeEvent.CLICK]) {
      node.on(type, null, () => heard.push(type))
    }
    stage.pointer.down(10, 10)
    stage.pointer.move(200, 10)
    stage.pointer.move(220, 10)
    stage.pointer.up(220, 10)
    expect(heard).toEqual(['mousedown', 'mouseout'])
  })
})

test('points go through every ancestor and back', () => {
  const stage = new Stage()
  const outer = stage.addChild(area(100, 200, 50, 50).pivot(10, 20).scale(2, 3))
  const inner = outer.addChild(area(5, 6, 10, 10))
  inner.rotation = 30
  const point = inner.localToGlobal({ x: 3, y: 4 })
  const drawn = inner.display.toGlobal({ x: 3, y: 4 })
  expect(point.x).toBeCloseTo(drawn.x, 4)
  expect(point.y).toBeCloseTo(drawn.y, 4)
  const back = inner.globalToLocal(point)
  expect(back.x).toBeCloseTo(3, 4)
  expect(back.y).toBeCloseTo(4, 4)
})

test('siblings are drawn by their order number, and fastened nodes follow the size of their parent', () => {
  const parent = area(0, 0, 100, 100)
  const [a, b, c] = [parent.addChild(new Node()), parent.addChild(new Node()), parent.addChild(area(0, 0, 20, 20))]
  a.zOrder = 0.5
  expect(parent.display.children).toEqual([b.display, c.display, a.display])
  parent.addChildAt(b, 2)
  expect(parent.display.children).toEqual([c.display, b.display, a.display])
  c.anchor(0.5)
  c.right = 10
  c.centerY = 0
  parent.size(200, 300)
  expect([c.x, c.y]).toEqual([180, 150])
})
