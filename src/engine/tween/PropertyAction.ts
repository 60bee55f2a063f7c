import { IntervalAction } from './IntervalAction'
import { type EaseName, type Easing, findEase } from './easing'

export type Properties = Readonly<Record<string, number>>

export interface StepOptions<Target = any> {
  easing?: Easing | EaseName
  /** After each step, with the eased part of the way. */
  onUpdate?: (target: Target, ratio: number) => void
  /** Gives each property's value in place of the straight way from start to end. */
  progress?: (start: number, end: number, current: number, ratio: number) => number
}

/** Moves numeric properties of its target from where they stand when it begins, to or by the given values. */
export class PropertyAction extends IntervalAction {
  private readonly names: string[]
  private readonly values: number[]
  private readonly starts: number[] = []
  private readonly relative: boolean
  private readonly options: StepOptions

  constructor(duration: number, properties: Properties, options: StepOptions, relative: boolean) {
    super()
    this.initWithDuration(duration)
    this.names = Object.keys(properties).filter((name) => typeof properties[name] === 'number')
    this.values = this.names.map((name) => properties[name]!)
    this.options = options
    this.relative = relative
    if (options.easing) this.easing(findEase(options.easing))
  }

  override get onlyMoves(): boolean {
    return !this.options.onUpdate && !this.options.progress
  }

  override startWithTarget(target: any): void {
    super.startWithTarget(target)
    for (let index = 0; index < this.names.length; index++) this.starts[index] = target[this.names[index]!]
  }

  override update(fraction: number): void {
    const target = this.target
    const ratio = this.eased(fraction)
    const { progress, onUpdate } = this.options
    for (let index = 0; index < this.names.length; index++) {
      const name = this.names[index]!
      const start = this.starts[index]!
      const end = this.relative ? start + this.values[index]! : this.values[index]!
      // Exactly the given value at the end, whatever rounding did on the way.
      const straight = ratio === 1 ? end : start + (end - start) * ratio
      target[name] = progress ? progress(start, end, target[name], ratio) : straight
    }
    onUpdate?.(target, ratio)
  }
}
