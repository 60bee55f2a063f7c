import { EventDispatcher } from '../EventDispatcher'
import { HoldingHand } from './HoldingHand'
import type { Node, Point } from './Node'
import { NodeEvent } from './NodeEvent'
import { TouchEvent } from './TouchEvent'

export interface Touch {
  id: number
  x: number
  y: number
}

/**
 * Turns touches of the stage into events of nodes. `watch` raises the same names before any node hears of them,
 * for those who follow every touch whatever the nodes do with it.
 */
export class Pointer {
  x = 0
  y = 0
  /** false: only the first finger counts. The thumb of the hand that holds the phone never does. */
  multiTouch = true
  readonly touches: Touch[] = []
  readonly watch = new EventDispatcher()

  private root: Node
  private pressed: Node | null = null
  private over: Node | null = null
  private readonly hand = new HoldingHand()
  private readonly sent = new TouchEvent()

  constructor(root: Node) {
    this.root = root
  }

  down(x: number, y: number, id = 0): void {
    for (const thumb of this.touches.filter((touch) => this.hand.isThumb(touch))) this.leaveStage(thumb.id)
    const isFirst = this.touches.length === 0
    if (isFirst || this.multiTouch) {
      const touch = { id, x, y }
      this.touches.push(touch)
      this.hand.landed(touch, this.root.width, this.root.height)
    }
    if (!isFirst) {
      this.send(NodeEvent.FURTHER_DOWN, this.root.hitTest(x, y), id, { x, y })
      return
    }
    this.moveTo(x, y)
    this.pressed = this.over = this.hit()
    this.send(NodeEvent.MOUSE_DOWN, this.pressed, id)
  }

  move(x: number, y: number, id = 0): void {
    const touch = this.touches.find((other) => other.id === id)
    if (touch) {
      touch.x = x
      touch.y = y
      this.hand.moved(touch)
      if (touch !== this.touches[0]) return
    } else if (this.touches.length) return
    this.moveTo(x, y)
    const target = this.hit()
    this.leave(target, id)
    this.send(NodeEvent.MOUSE_MOVE, target, id)
  }

  up(x: number, y: number, id = 0): void {
    const index = this.touches.findIndex((other) => other.id === id)
    if (index < 0) return
    this.touches.splice(index, 1)
    if (index > 0) return
    this.moveTo(x, y)
    const target = this.hit()
    const pressed = this.pressed
    this.pressed = null
    this.send(NodeEvent.MOUSE_UP, target, id)
    this.send(NodeEvent.CLICK, commonNode(pressed, target), id)
    this.over = null
  }

  /** The finger has left the stage, or the host took the touch away. */
  leaveStage(id = 0): void {
    const index = this.touches.findIndex((other) => other.id === id)
    if (index >= 0) this.touches.splice(index, 1)
    // The browser also tells of fingers that have been lifted, or never counted; a mouse may leave unpressed.
    if (index > 0 || (index < 0 && this.touches.length > 0)) return
    this.leave(null, id)
    this.pressed = null
    this.watch.event(NodeEvent.MOUSE_OUT, this.prepare(NodeEvent.MOUSE_OUT, this.root, id))
    this.root.event(NodeEvent.MOUSE_OUT, this.prepare(NodeEvent.MOUSE_OUT, this.root, id))
  }

  private moveTo(x: number, y: number): void {
    this.x = x
    this.y = y
  }

  private hit(): Node {
    return this.root.hitTest(this.x, this.y) ?? this.root
  }

  /** Tells every node that the pointer no longer is on. */
  private leave(next: Node | null, id: number): void {
    const left = this.over
    this.over = next
    for (let node = left; node && node !== this.root && !node.contains(next); node = node.parent) {
      if (!node.destroyed) node.event(NodeEvent.MOUSE_OUT, this.prepare(NodeEvent.MOUSE_OUT, node, id))
    }
  }

  private prepare(type: string, target: Node | null, id: number, { x, y }: Point = this): TouchEvent {
    const event = this.sent
    event.type = type
    event.target = event.currentTarget = target
    event.stageX = x
    event.stageY = y
    event.touchId = id
    event.stopped = false
    return event
  }

  private send(type: string, target: Node | null, id: number, place: Point = this): void {
    this.watch.event(type, this.prepare(type, target, id, place))
    if (!target) return
    // Listeners may raise further events: what they see must not change under them.
    const event = Object.assign(new TouchEvent(), this.prepare(type, target, id, place))
    let node: Node | null = target
    while (node && !event.stopped) {
      const parent: Node | null = node.parent
      event.currentTarget = node
      if (!node.destroyed) node.event(type, event)
      node = parent
    }
  }
}

/** The innermost node that holds both: a press and a release on neighbours click what they stand on. */
function commonNode(first: Node | null, second: Node | null): Node | null {
  for (let node = second; node; node = node.parent) if (node.contains(first)) return node
  return null
}
