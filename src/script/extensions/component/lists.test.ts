/*
 * Drags, scrolls and fills lists on the one shared stage, because the scroll view reads its
 * pointer from there. The helpers put a view or a list on that stage and let a first frame pass;
 * then a test moves the finger or calls the component, runs frames and reads positions. What a
 * test leaves behind would be in the way of the next, so the stage is emptied and the real clock
 * restored after each.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { Node } from '../../../engine/2d/Node'
import { stage } from '../../../engine/2d/Stage'
import { frame } from '../../../engine/frame'
import { ReuseScrollList } from './ReuseScrollList'
import { UIButton } from './UIButton'
import { UIHVLayout } from './UIHVLayout'
import { UIScrollView } from './UIScrollView'

afterEach(() => {
  stage.destroyChildren()
  vi.useRealTimers()
})

/** A view of 200 x 400 over content of that height. */
function makeView(height: number, properties: Partial<UIScrollView> = {}) {
  const owner = stage.addChild(new Node().size(200, 400))
  // The view takes its owner's first child as content and would add an empty node if there were
  // none, so this child must be there before the view starts.
  const content = owner.addChild(new Node().size(200, height))
  const view = owner.attach(Object.assign(new UIScrollView(), properties))
  frame.run(0)
  return { view, content }
}

/** Moves of a finger, one in each frame of 20 ms. */
function drag(from: number, to: number, steps = 5): void {
  // The clock is faked and moves 20 ms with each frame, which gives the finger a fixed speed: 200
  // pixels in 5 steps are 2000 pixels per second. The finger stays down; the caller lifts it.
  vi.useFakeTimers({ toFake: ['performance', 'Date'] })
  stage.pointer.down(100, from)
  for (let step = 1; step <= steps; step++) {
    vi.advanceTimersByTime(20)
    stage.pointer.move(100, from + ((to - from) * step) / steps)
    frame.run(20)
  }
}
const run = (seconds: number) => {
  for (let time = 0; time < seconds; time += 0.02) frame.run(20)
}

test('dragged content glides on after the release and stops at a press', () => {
  const { view, content } = makeView(2000)
  drag(300, 100)
  expect(content.y).toBe(-200)
  stage.pointer.up(100, 100)
  run(0.2)
  expect(view.isAutoScrolling).toBe(true)
  stage.pointer.down(100, 100)
  const { y } = content
  expect(y).toBeLessThan(-250)
  run(0.2)
  expect(content.y).toBe(y)
  // Lifts the finger, as the next test uses the same pointer.
  stage.pointer.up(100, 100)
})

test.each([
  ['springs back from beyond its edge', true, 100],
  ['without elasticity stops at its edge', false, 0],
])('content %s', (_name, elastic, dragged) => {
  const { content } = makeView(1000, { elastic })
  drag(100, 300, 10)
  // The first 20 pixels still start at the edge and count in full, the other nine steps only half:
  // 20 + 9 * 10 = 110. A precision of -1.5 allows about 15.8 to either side of 100.
  expect(content.y).toBeCloseTo(dragged, -1.5)
  stage.pointer.up(100, 300)
  run(1.1)
  expect(content.y).toBeCloseTo(0, 2)
})

test('scrolls to a part of its way, and small content stays at the top', () => {
  const { view, content } = makeView(1000)
  view.scrollToPercentVertical(1)
  // The way is the content less the view, 1000 - 400 = 600.
  expect(content.y).toBe(-600)
  view.scrollToTop(0.5)
  run(0.6)
  expect(content.y).toBeCloseTo(0, 2)
  const small = makeView(300)
  drag(100, 300)
  stage.pointer.up(100, 300)
  expect(small.content.y).toBe(0)
})

test('letting go of a button with which the list was dragged is no click', () => {
  const { content } = makeView(1000)
  const button = content.addChild(new Node().size(200, 1000))
  button.addComponent(UIButton)
  const clicked = vi.fn()
  button.on('uibutton_click', null, clicked)
  drag(300, 200)
  stage.pointer.up(100, 200)
  expect(clicked).not.toHaveBeenCalled()
  run(3)
  // A new press stops what is left of the glide and clears the mark of the earlier drag.
  stage.pointer.down(100, 200)
  stage.pointer.up(100, 203)
  expect(clicked).toHaveBeenCalledTimes(1)
})

interface Row {
  node: Node
  index: number
}
function makeList(properties: Partial<ReuseScrollList> = {}) {
  const owner = stage.addChild(new Node().size(300, 400))
  const rows: Row[] = []
  const onItemCreate = () => {
    const node = new Node()
    const row = {
      node,
      index: -1,
      enable: true,
      setParent: (parent: Node) => parent.addChild(node),
      setPosition: (x: number, y: number) => node.pos(x, y),
    }
    rows.push(row)
    return row
  }
  const onItemChange = vi.fn((row: Row, index: number) => (row.index = index))
  const list = owner.attach(Object.assign(new ReuseScrollList(), { onItemCreate, onItemChange, ...properties }))
  frame.run(0)
  // Sorted, because a reused row takes a new index and the order of creation then says nothing
  // about the order on screen.
  const shown = () =>
    (rows as (Row & { enable: boolean })[])
      .filter((row) => row.enable)
      .map((row) => row.index)
      .sort((a, b) => a - b)
  return { list, rows, onItemChange, shown }
}

test('a list of 1,000 rows scrolls on a fixed ring of items', () => {
  const { list, rows, shown } = makeList()
  list.updateList(1000)
  expect([rows.length, shown()]).toEqual([5, [0, 1, 2, 3, 4]])
  list.scrollToPercentVertical(250 / list.content.height)
  for (const offset of [250, 40_030, 99_600, 1234, 0]) {
    list.content.y = -offset
    list.centerTo(0, 1)
    frame.run(0)
    const first = Math.floor(offset / 100)
    // Four rows of 100 fill the view, and the fifth item is left open: at 99,600 the rows 996 to
    // 999 are the last, and there is no row 1000 for it.
    expect(shown()).toEqual(expect.arrayContaining([first, first + 1, first + 2, first + 3]))
    expect(list.getItem<Row>(first + 1)!.node.y).toBe((first + 1) * 100)
  }
  expect(rows).toHaveLength(5)
  list.updateList(0)
  expect(shown()).toEqual([])
  list.clearAllItems()
})

test('a list in columns places, jumps and refreshes only what has changed', () => {
  const { list, onItemChange, shown } = makeList({ eachCount: 3 })
  list.updateList(10, 9)
  expect(shown()).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9])
  expect(list.getItem<Row>(7)!.node).toMatchObject({ x: 100, y: 200 })
  onItemChange.mockClear()
  list.updateList(11, 0, undefined, false)
  expect(onItemChange.mock.calls.map(([, index]) => index)).toEqual([10])
  list.clearAllItems()
})

test('items that are created in turns appear group by group', () => {
  const complete = vi.fn()
  const { list, rows } = makeList({
    itemCreateDeltaFrame: 3,
    itemCreatePerCount: 2,
    onItemCreateComplete: complete,
  })
  list.updateList(50)
  const counts = []
  for (let count = 0; count < 14; count++) {
    frame.run(16)
    counts.push(rows.length)
  }
  // Groups come at the frames 4, 8 and 12, with three idle frames before each; the last has one
  // item, since five fill the view.
  expect(counts.join('')).toBe('00022224444555')
  expect(complete).toHaveBeenCalledTimes(1)
  list.clearAllItems()
})

test.each([
  ['middle', [-80, 30]],
  ['head', [0, 110]],
  ['tail', [-160, -50]],
] as const)('a row with its %s at the origin', (align, places) => {
  const row = stage.addChild(new Node())
  const [first, second, hidden] = [100, 50, 30].map((width) => row.addChild(new Node().size(width, 10)))
  hidden!.visible = false
  const layout = row.attach(Object.assign(new UIHVLayout(), { space: 10, align }))
  frame.run(0)
  // The hidden child takes no room: 100 + 10 + 50 = 160. In the middle the run starts at -80, and
  // the second child follows at -80 + 110 = 30.
  expect([first!.x, second!.x, layout.totalLen]).toEqual([...places, 160])
  first!.setVisible(false)
  first!.setVisible(true)
  hidden!.setVisible(true)
  // The layout waits for this frame and counts what is visible by then: 100 + 50 + 30 and two
  // spaces of 10.
  frame.run(0)
  expect(layout.totalLen).toBe(200)
})
