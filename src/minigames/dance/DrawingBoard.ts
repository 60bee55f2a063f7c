import { mgrSound } from '../../core/mgrSound'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import type { Node, Point } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { SoundId } from '../../data/ids/SoundId'
import { type Sketch, cellAt } from './danceRules'

const WIDTH = 10
/** Squared pixels that the finger moves before the line follows. */
const LEAST_WAY = (WIDTH * WIDTH) / 2

/** Takes the strokes of a magic circle, and notes their colours and the cells that they touch. */
export class DrawingBoard implements Sketch {
  readonly colors = new Set<number>()
  readonly cells = new Set<number>()
  colorId: number | undefined
  private node: Node
  private onStroke: { start(): void; end(): void }
  /** Where the line ends, while a finger is on the board. */
  private pen: Point | undefined

  constructor(node: Node, onStroke: DrawingBoard['onStroke']) {
    this.node = node
    this.onStroke = onStroke
    node.on(NodeEvent.MOUSE_DOWN, this, this.start)
    node.on(NodeEvent.MOUSE_MOVE, this, this.move)
    for (const type of [NodeEvent.MOUSE_UP, NodeEvent.MOUSE_OUT]) stage.pointer.watch.on(type, this, this.end)
  }

  get isDrawn(): boolean {
    return this.cells.size > 0 && this.colors.size > 0
  }

  private start({ stageX, stageY }: TouchEvent): void {
    this.pen = this.node.globalToLocal({ x: stageX, y: stageY })
    this.onStroke.start()
  }

  private move({ stageX, stageY }: TouchEvent): void {
    const { node, pen, colorId } = this
    if (!pen || colorId === undefined) return
    const to = node.globalToLocal({ x: stageX, y: stageY })
    const color = db.get_dance_draw_color(colorId)?.color
    if (!color || MathUtil.distanceSqr(pen, to) < LEAST_WAY) return
    const cell = cellAt(to, node.width, node.height)
    if (cell !== undefined) this.cells.add(cell)
    this.colors.add(colorId)
    node.graphics.drawLine(pen.x, pen.y, to.x, to.y, color, WIDTH)
    mgrSound.playSoundIfTimeout(SoundId.STROKE, 'board', 0.3)
    this.pen = to
  }

  private end(): void {
    if (!this.pen) return
    this.pen = undefined
    this.onStroke.end()
  }

  /** The drawing stays and takes no more strokes. */
  dispose(): void {
    this.node.offAllCaller(this)
    this.node.mouseEnabled = false
    stage.pointer.watch.offAllCaller(this)
  }
}
