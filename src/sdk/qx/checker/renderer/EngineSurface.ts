/*
 * Puts the debug UI's boxes, pictures, texts and fields into the engine's 2D tree. They all go
 * through add, which sizes the engine node, wraps it in an EngineNode and only then places it
 * under its parent. Without a parent it goes under one shared root in the middle of the stage,
 * made on first use and again after it was destroyed. Nodes handed back in, as a parent or to clip
 * and rise, must come from this surface, since they are cast to EngineNode.
 */
import { Image } from '../../../../engine/2d/Image'
import { Label } from '../../../../engine/2d/Label'
import { Node } from '../../../../engine/2d/Node'
import { NodeEvent } from '../../../../engine/2d/NodeEvent'
import { stage } from '../../../../engine/2d/Stage'
import type { Text } from '../../../../engine/2d/Text'
import { TextInput } from '../../../../engine/2d/TextInput'
import type { TouchEvent } from '../../../../engine/2d/TouchEvent'
import { motion } from '../../../../engine/tween/motion'
import type { Corner } from '../CheckerPanel'
import type { DebugNode, DebugSurface, LabelSpec, Place, Touch } from './DebugSurface'

const ROOT_NAME = '__qxsdk_ui_node_root__'
const CORNER = { width: 100, height: 200 }
/** A finger that moves further than this does not click. */
const CLICK_RANGE = 20

/** A node of the game's 2D tree as the debug UI uses it. */
class EngineNode implements DebugNode {
  readonly node: Node
  private readonly fill: string | undefined

  constructor(node: Node, fill?: string) {
    this.node = node
    this.fill = fill
    this.paint()
  }

  get x(): number {
    // The engine places a node by its pivot, while a Place means the upper left corner. With a
    // pivotX of 80, setting x to 20 puts node.x at 100, and reading x gives 20 again.
    return this.node.x - this.node.pivotX
  }
  set x(value: number) {
    this.node.x = value + this.node.pivotX
  }
  get y(): number {
    return this.node.y - this.node.pivotY
  }
  set y(value: number) {
    this.node.y = value + this.node.pivotY
  }
  get width(): number {
    return this.node.width
  }
  get height(): number {
    return this.node.height
  }
  get destroyed(): boolean {
    return this.node.destroyed
  }

  setSize(width: number, height: number): void {
    this.node.size(width, height)
    // The rectangle was drawn with the old numbers and does not follow the node's size.
    this.paint()
  }
  setText(text: string): void {
    ;(this.node as Text).text = text
  }
  setColor(color: string): void {
    ;(this.node as Text).color = color
  }
  setScale(scale: number): void {
    this.node.scale(scale)
  }
  destroy(): void {
    this.node.destroy()
  }

  onTouch(handler: (touch: Touch, x: number, y: number) => void): void {
    const { node } = this
    node.mouseEnabled = true
    // Set only while a finger is down, so moves without a press are dropped and an out after the
    // up is not reported as a second end.
    let press: { x: number; y: number } | undefined
    const report = (touch: Touch) => (event: TouchEvent) => {
      if (press) handler(touch, event.stageX, event.stageY)
      if (touch === 'ended' || touch === 'cancelled') press = undefined
    }
    // Outlives press, because a click is still measured from here after the up has cleared press.
    let start = { x: 0, y: 0 }
    node.on(NodeEvent.MOUSE_DOWN, this, (event: TouchEvent) => {
      start = press = { x: event.stageX, y: event.stageY }
      handler('began', press.x, press.y)
    })
    node.on(NodeEvent.MOUSE_MOVE, this, report('moved'))
    node.on(NodeEvent.MOUSE_UP, this, report('ended'))
    node.on(NodeEvent.MOUSE_OUT, this, report('cancelled'))
    node.on(NodeEvent.CLICK, this, (event: TouchEvent) => {
      // Otherwise a click on a picker row would also reach the shadow around it, which closes on a
      // click. Presses and moves do go on to the parents, so a drag begun on a row scrolls the
      // list.
      event.stopPropagation()
      // Only the end points count: 12 across and 16 down make exactly 20, which is no click.
      const range = Math.hypot(event.stageX - start.x, event.stageY - start.y)
      if (range < CLICK_RANGE) handler('click', event.stageX, event.stageY)
    })
  }

  private paint(): void {
    if (this.fill) this.node.graphics.clear().drawRect(0, 0, this.node.width, this.node.height, this.fill)
  }
}

/** Draws the debug UI over everything else on the stage. */
export class EngineSurface implements DebugSurface {
  readonly isReady = true
  private root: Node | undefined
  private debugInfo: Label | undefined

  get width(): number {
    return stage.width
  }
  get height(): number {
    return stage.height
  }

  box(parent: DebugNode | null, place: Place, color?: string): DebugNode {
    return this.add(parent, new Node(), place, color)
  }

  picture(parent: DebugNode | null, place: Place, skin: string, edge: number): DebugNode {
    const image = new Image()
    image.skin = `res/_qxsdk_ui/${skin}.png`
    image.sizeGrid = `${edge},${edge},${edge},${edge}`
    // It swells from its middle.
    image.anchor(0.5)
    return this.add(parent, image, place)
  }

  label(parent: DebugNode | null, spec: LabelSpec): DebugNode {
    return this.add(parent, fillText(new Label(), spec), spec)
  }

  input(parent: DebugNode | null, spec: LabelSpec, onChange: (text: string) => void): DebugNode {
    const field = fillText(new TextInput(), spec)
    field.on(NodeEvent.INPUT, this, () => onChange(field.text))
    return this.add(parent, field, spec)
  }

  clip(node: DebugNode): void {
    ;(node as EngineNode).node.clip(true)
  }

  rise(debugNode: DebugNode, steps: { by: number; seconds: number; fade?: boolean }[]): void {
    const { node } = debugNode as EngineNode
    const [step, ...rest] = steps
    if (node.destroyed) return
    if (!step) return node.destroy()
    // y grows downwards, so rising subtracts. Each call takes the first step and leaves the rest
    // to the next call: steps of 100 and 50 run one after the other, and the call with none left
    // destroys the node.
    const goal = { y: node.y - step.by, ...(step.fade && { alpha: 0 }) }
    motion.to(node, goal, step.seconds * 1000, undefined, () => this.rise(debugNode, rest))
  }

  watchTaps(onTap: (corner: Corner) => void, onTouchEnd: () => void): void {
    this.getRoot()
    stage.on(NodeEvent.CLICK, this, ({ stageX, stageY }: TouchEvent) => {
      onTouchEnd()
      onTap(cornerAt(stageX, stageY, stage.width))
    })
  }

  /** Hangs from the middle of the screen. */
  showDebugInfo(text: string): void {
    if (!text) {
      this.debugInfo?.destroy()
      this.debugInfo = undefined
      return
    }
    if (!this.debugInfo) {
      const spec = {
        text,
        fontSize: 24,
        color: '#ff0000',
        align: 'center' as const,
        wrap: true,
        width: this.width - 10,
      }
      const label = this.label(null, { ...spec, x: 5, y: this.height / 2 }) as EngineNode
      label.node.mouseEnabled = false
      this.debugInfo = label.node as Label
    }
    this.debugInfo.text = text
  }

  viewSize(): { width: number; height: number } {
    const page = stage.screenSize()
    // The smaller ratio keeps the whole stage within the page: 750 x 1334 on a page of 375 x 812
    // gives 0.5 and so 375 x 667.
    const scale = Math.min(page.width / stage.width, page.height / stage.height)
    return { width: stage.width * scale, height: stage.height * scale }
  }

  private add(parent: DebugNode | null, node: Node, { x = 0, y = 0, width, height }: Place, fill?: string): DebugNode {
    // The size comes first because the EngineNode paints its fill with it as soon as it is made. A
    // size left out is not touched, so a label can keep the one it measures itself.
    if (width !== undefined) node.width = width
    if (height !== undefined) node.height = height
    const result = new EngineNode(node, fill)
    if (parent) (parent as EngineNode).node.addChild(node)
    else this.getRoot().addChild(node)
    // The root stands in the middle of the stage.
    result.x = parent ? x : x - this.width / 2
    result.y = parent ? y : y - this.height / 2
    return result
  }

  private getRoot(): Node {
    if (this.root && !this.root.destroyed) return this.root
    const root = (this.root = new Node())
    root.name = ROOT_NAME
    root.zOrder = 40000
    root.mouseThrough = true
    return stage.addChild(root.pos(this.width / 2, this.height / 2))
  }
}

/** The corner area of a tap, if it lies in one. */
export function cornerAt(x: number, y: number, stageWidth: number): Corner {
  // Only the top 200 count. On a stage 750 wide, x up to 100 is 'l', from 650 on it is 'r', and
  // between them there is no corner.
  if (y > CORNER.height) return undefined
  if (x <= CORNER.width) return 'l'
  return x >= stageWidth - CORNER.width ? 'r' : undefined
}

function fillText<T extends Text>(node: T, { text, fontSize, color, align = 'left', wrap = false }: LabelSpec): T {
  return Object.assign(node, { text, fontSize, color, align, wordWrap: wrap })
}
