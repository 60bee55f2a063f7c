import { expect, test } from 'vitest'
import { frame } from '../frame'
import { Node } from './Node'
import { NodeEvent } from './NodeEvent'
import { Stage } from './Stage'

const SECOND = 1000

test.each<{ what: string; at?: number; slides?: number[]; pause?: number; hearsTwo?: boolean; heard: string }>([
  { what: 'lies on the rim', heard: 'out, clicked at 300' },
  { what: 'lies on the rim where two can pinch', hearsTwo: true, heard: 'out, clicked at 300' },
  { what: 'slips there now and then', slides: [20, 10, 20], pause: SECOND, heard: 'out, clicked at 300' },
  { what: 'has only just come', pause: 0, heard: 'clicked at 10' },
  { what: 'lies further inside', at: 60, heard: 'clicked at 60' },
  { what: 'drags something, and rests', slides: [20, 32, 20], heard: 'clicked at 20' },
])('a first finger that $what', ({ at = 10, slides = [], pause, hearsTwo = false, heard }) => {
  const stage = new Stage()
  const { pointer } = stage
  pointer.multiTouch = hearsTwo
  const events: string[] = []
  const ground = stage.addChild(new Node().size(576, 1024))
  ground.on(NodeEvent.MOUSE_OUT, null, () => events.push('out'))
  ground.on(NodeEvent.CLICK, null, ({ stageX }) => events.push(`clicked at ${stageX}`))

  pointer.down(at, 500, 1)
  for (const x of slides) {
    frame.run(pause ?? 50)
    pointer.move(x, 500, 1)
  }
  frame.run(pause ?? SECOND)
  pointer.down(300, 500, 2)
  pointer.up(300, 500, 2)
  pointer.up(slides.at(-1) ?? at, 500, 1)
  expect(events.join(', ')).toBe(heard)
})

test('where two can pinch, a thumb that comes second is out of the way, too', () => {
  const { pointer } = new Stage()
  const ids = () => pointer.touches.map(({ id }) => id).join()
  pointer.down(10, 500, 1)
  frame.run(300)
  pointer.down(300, 500, 2)
  expect(ids()).toBe('1,2')
  pointer.up(10, 500, 1)
  pointer.down(566, 500, 3)
  frame.run(SECOND)
  pointer.up(300, 500, 2)
  pointer.down(300, 500, 4)
  expect(ids()).toBe('4')
})
