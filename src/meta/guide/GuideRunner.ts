import { Logger } from '../../core/Logger'

export type GuideState =
  'empty' | 'update' | 'wait_time' | 'wait_click' | 'wait_msg' | 'wait_panel' | 'wait_talk' | 'wait_free'

type StepOf<Stage> = (stage: Stage) => void

/** Takes the steps of a script one after another, and holds while one of them waits. It knows nothing of the screen. */
export class GuideRunner<Stage> {
  state: GuideState = 'empty'
  private steps: readonly StepOf<Stage>[]
  private stage: Stage
  private onRunOut: () => void
  private index = 0
  /** Steps behind the end still act on the game, but wait no more. */
  private isOver = false
  private seconds = 0
  private awaited: { key: string; marker?: StepOf<Stage>; callback?: StepOf<Stage> } | undefined
  private onClick: (() => void) | undefined
  private sight: { isThere: () => boolean; callback?: StepOf<Stage> } | undefined

  constructor(steps: readonly StepOf<Stage>[], stage: Stage, onRunOut: () => void) {
    this.steps = steps
    this.stage = stage
    this.onRunOut = onRunOut
  }

  run(): void {
    this.state = 'update'
    while (this.state === 'update') {
      const step = this.steps[this.index]
      if (!step) {
        this.state = 'empty'
        if (this.isOver) return
        Logger.error('guide index out of range')
        this.onRunOut()
        return
      }
      Logger.debug('guide step:', ++this.index)
      step(this.stage)
    }
  }

  end(): void {
    this.isOver = true
  }

  // ---- for steps

  gotoTag(marker: StepOf<Stage>): void {
    const index = this.steps.indexOf(marker)
    if (index < 0) Logger.error('jumpToTag error')
    else this.index = index + 1
  }

  stop(): void {
    this.index = this.steps.length
  }

  hold(state: GuideState): void {
    if (!this.isOver) this.state = state
  }

  wait(seconds: number): void {
    this.seconds = seconds
    this.hold('wait_time')
  }

  /** Marker and callback count only when the key comes in time. */
  waitForMsg(key: string, seconds: number, marker?: StepOf<Stage>, callback?: StepOf<Stage>): void {
    this.seconds = seconds
    this.awaited = { key, marker, callback }
    this.hold('wait_msg')
  }

  waitForClick(onClick: () => void): void {
    this.onClick = onClick
    this.state = 'wait_click'
  }

  /** After so many seconds it goes on all the same. */
  waitForSight(isThere: () => boolean, seconds: number, callback?: StepOf<Stage>): void {
    this.seconds = seconds
    this.sight = { isThere, callback }
    this.hold('wait_panel')
  }

  // ---- what ends a wait

  update(seconds: number): void {
    const { state, sight } = this
    if (state === 'update') this.run()
    if (state !== 'wait_time' && state !== 'wait_msg' && state !== 'wait_panel') return
    this.seconds -= seconds
    if (state === 'wait_panel' && (this.seconds <= 0 || sight!.isThere())) this.goOn(sight!.callback)
    else if (this.seconds <= 0) this.run()
  }

  /** The callback may begin to wait for something else. */
  private goOn(callback?: StepOf<Stage>): void {
    this.state = 'update'
    callback?.(this.stage)
    if (this.state === 'update') this.run()
  }

  awaits(key: string): boolean {
    return this.state === 'wait_msg' && key === this.awaited?.key
  }

  hear(key: string): void {
    if (!this.awaits(key)) return
    const { marker, callback } = this.awaited!
    this.awaited = undefined
    if (marker) this.gotoTag(marker)
    this.goOn(callback)
  }

  click(): void {
    const { onClick } = this
    if (this.state !== 'wait_click' || !onClick) return
    this.onClick = undefined
    try {
      onClick()
    } catch (error) {
      Logger.catchError('guide on click error:', error)
    }
    this.run()
  }

  /** The words are read; the next step comes with the next frame. */
  read(): void {
    if (this.state === 'wait_talk') this.state = 'update'
  }
}
