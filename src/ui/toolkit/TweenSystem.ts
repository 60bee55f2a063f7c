import { frame, timer } from '../../engine/frame'
import { ActionManager } from '../../engine/tween/ActionManager'
import { Logger } from '../../core/Logger'

/** Owns the one action manager of the game and steps it once per frame. */
export class TweenSystem {
  static instance: TweenSystem | undefined
  readonly ActionManager = new ActionManager()

  static create(): TweenSystem {
    if (!this.instance) {
      const system = (this.instance = new TweenSystem())
      frame.add('tweens', () => system.postUpdate(timer.delta / 1000))
    }
    return this.instance
  }

  postUpdate(seconds: number): void {
    try {
      this.ActionManager.update(seconds)
    } catch (error) {
      Logger.catchError('TweenSystem.postUpdate', error)
    }
  }
}
