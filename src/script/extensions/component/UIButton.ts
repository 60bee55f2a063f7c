import { Component } from '../../../engine/2d/Component'
import type { TouchEvent } from '../../../engine/2d/TouchEvent'
import { timer } from '../../../engine/frame'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { isBeingScrolled } from './isBeingScrolled'

/** Seconds of each half of the press animation. */
const PRESS = 0.05

/**
 * Makes a node a button: a press and release on it raise "uibutton_click" with the component, at most once in each
 * `clickDelta` seconds.
 */
export class UIButton extends Component {
  static readonly TRANSITION_SCALE = 'SCALE'
  static readonly TRANSITION_NONE = 'NONE'

  /** "SCALE" lets the node swell when it is pressed. */
  transition: string = UIButton.TRANSITION_SCALE
  zoomScale = 1.2
  clickDelta = 0.5
  /** A held button clicks again and again, every `clickDelta` seconds. */
  pressToKeepClick = false
  /** Ancestors do not hear of touches here. */
  stopPropagation = false

  private _interactable = true
  private _gray = false
  private _pressed = false
  /** Of the engine's timer, in milliseconds: until then the button rests after a click. */
  private restsUntil = 0
  private _transitionFinished = true
  private _fromScale = { scaleX: 1, scaleY: 1 }
  private _toScale = { scaleX: 1, scaleY: 1 }
  private press: { stop(): unknown } | undefined

  get node(): this['owner'] {
    return this.owner
  }

  get interactable(): boolean {
    return this._interactable
  }
  set interactable(value: boolean) {
    if (value === this._interactable) return
    this._interactable = value
    if (!value) this._pressed = false
  }

  /** Only looks: a grey button can still be pressed. */
  get gray(): boolean {
    return this._gray
  }
  set gray(value: boolean) {
    if (value === this._gray) return
    this._gray = value
    if (this.owner) this.owner.gray = value
  }

  override onAwake(): void {
    const { scaleX, scaleY } = this.owner
    this._fromScale = { scaleX, scaleY }
    this._toScale = { scaleX: scaleX * this.zoomScale, scaleY: scaleY * this.zoomScale }
    if (this._gray) this.owner.gray = true
  }

  /** Each frame of a press: buttons that nobody touches cost no time. */
  private repeat(): void {
    if (!this._pressed) timer.clear(this, this.repeat)
    else if (!this._transitionFinished && this._interactable) this.click()
  }

  override onMouseDown(event: TouchEvent): void {
    if (this.stopPropagation) event.stopPropagation()
    if (!this._interactable || this.isResting) return
    this._pressed = true
    this._transitionFinished = false
    if (this.pressToKeepClick && this.clickDelta > 0) timer.frameLoop(1, this, this.repeat)
    if (this.transition !== UIButton.TRANSITION_SCALE) return
    this.press = TweenUtil.tween(this.owner, true).to(PRESS, this._toScale).to(PRESS, this._fromScale).start()
  }

  override onMouseMove(event: TouchEvent): void {
    if (this.stopPropagation) event.stopPropagation()
    if (this._interactable && this._pressed) this._transitionFinished = false
  }

  override onMouseOut(): void {
    this._pressed = false
  }

  override onMouseUp(event: TouchEvent): void {
    if (this.stopPropagation) event.stopPropagation()
    if (!this._interactable) return
    const clicked = this._pressed && !isBeingScrolled(this.owner)
    this._pressed = false
    this.stopTransition()
    if (clicked) this.click()
  }

  override onClick(event?: TouchEvent): void {
    event?.stopPropagation()
  }

  override onDisable(): void {
    if (!this.owner.destroyed) this.owner.scale(this._fromScale.scaleX, this._fromScale.scaleY)
    this.press?.stop()
    this.stopTransition()
    timer.clear(this, this.repeat)
    // A panel that comes back hears the first tap.
    this.restsUntil = 0
  }

  /** Ends the present hold: the button repeats no more until the pointer moves on it. */
  stopTransition(): void {
    this._transitionFinished = true
  }

  private get isResting(): boolean {
    return timer.currTimer < this.restsUntil
  }

  private click(): void {
    if (this.isResting) return
    this.restsUntil = timer.currTimer + this.clickDelta * 1000
    this.owner.event('uibutton_click', this)
  }
}
