import { Component } from '../../../engine/2d/Component'
import { Ease } from '../../../engine/tween/easing'
import { GameGlobal } from '../../../core/GameGlobal'
import { MathUtil } from '../../../core/util/MathUtil'
import { Timer } from '../../../core/Timer'

const easeIn = (t: number) => 1 - Math.sin(0.5 * Math.PI * (1 - t))

const METHODS: Record<string, (t: number) => number> = {
  EaseIn: easeIn,
  EaseOut: (t) => Math.sin(0.5 * Math.PI * t),
  EaseInOut: (t) => t - Math.sin(2 * Math.PI * t) / (2 * Math.PI),
  BounceIn: Ease.bounceOut,
  BounceOut: Ease.bounceIn,
  BounceOnce: (t) => (t < 0.8 ? 1.2 * easeIn(t / 0.8) : 1.2 - 0.2 * easeIn((t - 0.8) / 0.2)),
}

/** Moves up to two properties of its node by itself: once, in a loop, or back and forth. */
export class UITweener extends Component {
  static timeScale = 1
  static readonly Direction = { Reverse: -1, Toggle: 0, Forward: 1 } as const

  /** "Linear", "EaseIn", "EaseOut", "EaseInOut", "BounceIn", "BounceOut" or "BounceOnce". */
  method = 'Linear'
  /** "Once", "Loop" or "PingPong". */
  style = 'Once'
  ignoreTimeScale = true
  delay = 0
  duration = 1
  /** Shows the start at once. */
  startFromFrom = true
  startFactor = 0
  /** Every frame counts the same, however long it takes. */
  fixedUpdateDelta = false
  propName1 = ''
  propValue1 = 0
  propName2 = ''
  propValue2 = 0
  /** Short for `propName1` "rotation" with this end value. */
  rotation: number | undefined
  OnFinished: (() => void) | undefined

  private mStarted = false
  private mStartTime = 0
  private mDuration = 0
  private mAmountPerDelta = 1000
  private mFactor = 0
  private properties: { name: string; from: number; to: number }[] = []

  /** Change of the factor in a second; its sign is the direction. */
  get amountPerDelta(): number {
    if (this.mDuration !== this.duration) {
      this.mDuration = this.duration
      const amount = this.duration > 0 ? Math.abs(1 / this.duration) : 1000
      this.mAmountPerDelta = this.mAmountPerDelta < 0 ? -amount : amount
    }
    return this.mAmountPerDelta
  }
  get direction(): number {
    return this.amountPerDelta < 0 ? UITweener.Direction.Reverse : UITweener.Direction.Forward
  }

  override onAwake(): void {
    if (!this.propName1 && typeof this.rotation === 'number') {
      this.propName1 = 'rotation'
      this.propValue1 = this.rotation
    }
    const node = this.owner as unknown as Record<string, number>
    for (const [name, to] of [
      [this.propName1, this.propValue1],
      [this.propName2, this.propValue2],
    ] as const) {
      if (name) this.properties.push({ name, from: node[name]!, to })
    }
    if (!this.startFromFrom) this.step(0)
    else this.show((this.mFactor = this.amountPerDelta < 0 ? 1 - this.startFactor : this.startFactor))
  }

  override onUpdate(): void {
    if (this.fixedUpdateDelta) this.step(1 / GameGlobal.gameFrameRate)
    else this.step(Timer.deltaTime * (this.ignoreTimeScale ? 1 : UITweener.timeScale))
  }

  private step(seconds: number): void {
    if (!this.mStarted) {
      this.mStarted = true
      this.mStartTime = this.delay
    }
    if (this.mStartTime > 0) {
      this.mStartTime -= seconds
      return
    }
    this.mFactor += this.amountPerDelta * seconds
    if (this.style === 'Loop') {
      if (this.mFactor > 1) this.mFactor -= Math.floor(this.mFactor)
    } else if (this.style === 'PingPong') {
      this.turnAtEnds()
    } else if (this.style === 'Once' && (this.duration === 0 || this.mFactor > 1 || this.mFactor < 0)) {
      this.finish()
      return
    }
    this.show(this.mFactor)
  }

  private turnAtEnds(): void {
    const over = this.mFactor > 1
    if (!over && this.mFactor >= 0) return
    const rest = Math.abs(this.mFactor) % 1
    this.mFactor = over ? 1 - rest : rest
    this.mAmountPerDelta = -this.mAmountPerDelta
  }

  private finish(): void {
    this.mFactor = MathUtil.clamp01(this.mFactor)
    this.show(this.mFactor)
    if (this.duration === 0 || this.mFactor === (this.amountPerDelta > 0 ? 1 : 0)) this.enabled = false
    this.OnFinished?.()
  }

  private show(factor: number): void {
    const t = MathUtil.clamp01(factor)
    this.ResetTo(METHODS[this.method]?.(t) ?? t)
  }

  /** Sets the properties to a part of their way, without a curve. */
  ResetTo(value: number): void {
    const node = this.owner as unknown as Record<string, number>
    for (let index = 0; index < this.properties.length; index++) {
      const { name, from, to } = this.properties[index]!
      node[name] = MathUtil.lerp(from, to, value)
    }
  }

  PlayForward(): void {
    this.Play(true)
  }
  PlayReverse(): void {
    this.Play(false)
  }
  Play(forward: boolean): void {
    this.mAmountPerDelta = Math.abs(this.amountPerDelta) * (forward ? 1 : -1)
    this.enabled = true
    this.step(0)
  }
  /** Turns around; from the start it goes forward. */
  Toggle(): void {
    const amount = this.amountPerDelta
    this.mAmountPerDelta = this.mFactor > 0 ? -amount : Math.abs(amount)
    this.enabled = true
  }
  ResetToBeginning(): void {
    this.mStarted = false
    this.mAmountPerDelta = Math.abs(this.amountPerDelta)
    this.show((this.mFactor = this.startFactor))
  }
  ResetToEnd(): void {
    this.mStarted = false
    this.show((this.mFactor = this.amountPerDelta < 0 ? 0 : 1))
  }
  Stop(): void {
    this.ResetToBeginning()
    this.enabled = false
  }
  Pause(): void {
    this.enabled = false
  }
  Resume(): void {
    this.enabled = true
  }
}
