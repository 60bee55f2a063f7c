/*
 * Draws a Bezier curve through the visible squares used as control points and lets a finger move
 * them. The base class reports presses and drags; a press picks a square, a drag moves it, and
 * each change goes through `redraw`. That method rebuilds both the drawn curve and the tween of
 * the travelling square from the same coordinates, so they keep to the same control points.
 */
import { Logger } from '../../core/Logger'
import { MathUtil } from '../../core/util/MathUtil'
import { Node, type Point } from '../../engine/2d/Node'
import { bezierPoints } from '../../engine/tween/bezierPoints'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { SketchPanel } from './SketchPanel'

const SAMPLES = 10
/** A press nearer than this takes hold of a control point. */
const REACH = 50

/** A curve whose control points can be dragged, and a square that travels along it. */
export class DebugBezier extends SketchPanel {
  override resourceName = 'bezier'
  /**
   * All four squares start visible, so the first curve is cubic.
   */
  private readonly squares = [0, 100, 200, 300].map((place) => this.makeSquare().pos(place, place))
  private readonly traveller = this.makeSquare()
  private held: Node | undefined

  override buildUi(): void {
    super.buildUi()
    this.addButtons(80, 10, { '2次曲线': () => this.useSquares(3) })
    this.addButtons(190, 10, { '3次曲线': () => this.useSquares(4) })
    this.redraw()
  }

  private makeSquare(): Node {
    const square = this.touchNode.addChild(new Node().size(20, 20).pivot(10, 10))
    square.graphics.drawRect(0, 0, 20, 20, '#ffffff')
    return square
  }

  private get controls(): Node[] {
    return this.squares.filter((square) => square.visible)
  }

  private useSquares(count: number): void {
    for (const [index, square] of this.squares.entries()) square.visible = index < count
    this.redraw()
  }

  protected override onPress(point: Point): void {
    // The first square within reach wins, not the nearest. A miss clears `held`, so a drag that
    // begins on empty ground moves nothing.
    this.held = this.controls.find((square) => MathUtil.distance(square, point) < REACH)
  }

  protected override onDrag({ x, y }: Point): void {
    // `pos` hands back the node, so the redraw happens just when a square is held.
    if (this.held?.pos(x, y)) this.redraw()
  }

  private redraw(): void {
    const controls = this.controls.flatMap(({ x, y }) => [x, y])
    TweenUtil.tween(this.traveller, true)
      .then(TweenUtil.bezierTo(2, controls, SAMPLES))
      .start()
    // The degree is one less than the number of control points: 3 squares give 2, 4 squares give
    // 3.
    const points = bezierPoints(controls, SAMPLES, this.controls.length - 1)
    this.pen.clear()
    for (let index = 0; index < points.length; index += 2) {
      const [x, y] = points.slice(index) as [number, number]
      Logger.log(MathUtil.round(x, 3), MathUtil.round(y, 3))
      this.pen.drawCircle(x, y, 3, '#0000ff')
    }
    this.pen.drawLines(points, '#ff0000', 2)
  }

  override dispose(): void {
    TweenUtil.clearTween(this.traveller)
    super.dispose()
  }
}
