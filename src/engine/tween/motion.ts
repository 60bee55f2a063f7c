import { frame, timer } from '../frame'
import { ActionManager } from './ActionManager'
import { Tween } from './Tween'
import type { Easing } from './easing'
import type { Properties } from './PropertyAction'

const manager = new ActionManager()
frame.add('tweens', () => manager.update(timer.delta / 1000))

/**
 * The engine's own plain tweens, in milliseconds. They live apart from the game's actions: clearing those of a node
 * leaves a dialog that is just opening alone.
 */
export const motion = {
  /** Replaces nothing: several motions of one target run side by side. */
  to<Target extends object>(
    target: Target,
    properties: Properties,
    ms: number,
    easing?: Easing,
    done?: () => void,
    delay = 0,
  ): void {
    new Tween(manager, target)
      .delay(delay / 1000)
      .to(ms / 1000, properties, easing ? { easing } : {})
      .call(done)
      .start()
  },
  clearAll(target: object): void {
    manager.removeAllActionsFromTarget(target)
  },
}
