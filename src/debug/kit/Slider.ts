/*
 * Turns presses and drags into a stepped number between `min` and `max`. A press starts listening
 * on the stage's shared pointer, each move is brought into the track's own coordinates and rounded
 * to a step, and the `value` setter clamps it and places the knob. Lifting the finger or
 * destroying the slider ends the listening.
 */
import { MathUtil } from '../../core/util/MathUtil'
import { Node } from '../../engine/2d/Node'
import { NodeEvent } from '../../engine/2d/NodeEvent'
import { stage } from '../../engine/2d/Stage'

/**
 * `max` must be above `min` and `tick` must not be 0, as the code divides by both.
 */
export interface SliderOptions {
  horizontal: boolean
  min: number
  max: number
  tick: number
  length: number
  thickness: number
  /** Hears of the finger, and not of what code sets. */
  onChange(value: number): void
}

/** A track with a knob that follows the finger in steps, also when that leaves the track. */
export class Slider extends Node {
  private readonly options: SliderOptions
  private readonly knob = new Node()
  private current = 0

  constructor(options: SliderOptions) {
    super()
    this.options = options
    const { horizontal, length, thickness } = options
    this.size(horizontal ? length : thickness, horizontal ? thickness : length)
    this.addChild(new Node()).graphics.drawRoundRect(0, 0, this.width, this.height, thickness / 2, '#8a8aa0')
    this.addChild(this.knob).graphics.drawCircle(0, 0, thickness / 2, '#ffffff')
    this.knob.pos(thickness / 2, thickness / 2)
    // Goes through the setter, so a range of 5 to 10 starts at 5, and the knob gets its place
    // along the track.
    this.value = 0
    this.on(NodeEvent.MOUSE_DOWN, this, this.grab)
  }

  get value(): number {
    return this.current
  }
  set value(value: number) {
    const { horizontal, min, max, length } = this.options
    this.current = MathUtil.clamp(value, min, max)
    this.knob[horizontal ? 'x' : 'y'] = ((this.current - min) / (max - min)) * length
  }

  private grab(): void {
    const { watch } = stage.pointer
    // Listening on the stage's pointer instead of the track keeps the drag alive outside the
    // track.
    watch.on(NodeEvent.MOUSE_MOVE, this, this.follow)
    watch.on(NodeEvent.MOUSE_UP, this, this.letGo)
    this.follow()
  }

  private follow(): void {
    const { horizontal, min, max, tick, length, onChange } = this.options
    const way = this.globalToLocal(stage.mousePoint)[horizontal ? 'x' : 'y'] / length
    const before = this.current
    // With 0 to 10, tick 1 and length 200, a finger at 73 gives 3.65, which becomes 4 and puts the
    // knob at 80.
    this.value = min + Math.round((way * (max - min)) / tick) * tick
    if (!MathUtil.fuzzyEquals(before, this.current)) onChange(this.current)
  }

  private letGo(): void {
    stage.pointer.watch.offAllCaller(this)
  }

  protected override onDestroy(): void {
    // Destroyed in mid-drag, the slider would otherwise still be called by the shared pointer.
    this.letGo()
  }
}
