import type { Action } from './Action'
import type { ActionManager } from './ActionManager'
import { type Properties, PropertyAction, type StepOptions } from './PropertyAction'
import { ParallelAction, RepeatAction, SequenceAction } from './groupActions'
import { CallAction, DelayAction } from './instantActions'

interface Shown {
  visible: boolean
  removeSelf?(): unknown
  removeFromParent?(): unknown
  destroy?(): unknown
}

/** Builds an animation step by step; nothing runs before `start`. A builder serves for one animation. */
export class Tween<Target = any> {
  private readonly target: Target | undefined
  private readonly manager: ActionManager
  private readonly actions: Action[] = []
  private started: Action | undefined

  constructor(manager: ActionManager, target?: Target) {
    this.manager = manager
    this.target = target
  }

  /** Moves properties to the given values, from those that they have when this step begins. */
  to(duration: number, properties: Properties, options: StepOptions<Target> = {}): this {
    return this.then(new PropertyAction(duration, properties, options, false))
  }
  by(duration: number, properties: Properties, options: StepOptions<Target> = {}): this {
    return this.then(new PropertyAction(duration, properties, options, true))
  }
  set(properties: Readonly<Record<string, unknown>>): this {
    return this.call((target) => Object.assign(target as object, properties))
  }
  delay(seconds: number): this {
    return this.then(new DelayAction(seconds))
  }
  call(run?: ((target: Target) => void) | null): this {
    return run ? this.then(new CallAction(run)) : this
  }
  then(next: Action | Tween): this {
    this.actions.push(next instanceof Tween ? next.build() : next)
    return this
  }
  parallel(...parts: Tween[]): this {
    return this.then(new ParallelAction(parts.map((part) => part.build())))
  }
  sequence(...parts: Tween[]): this {
    return this.then(new SequenceAction(parts.map((part) => part.build())))
  }
  /** Without a part, repeats the step before. */
  repeat(times: number, part?: Tween): this {
    const action = part ? part.build() : this.actions.pop()
    return action ? this.then(new RepeatAction(action, times)) : this
  }
  repeatForever(part?: Tween): this {
    return this.repeat(Infinity, part)
  }
  show(): this {
    return this.call((target) => void ((target as Shown).visible = true))
  }
  hide(): this {
    return this.call((target) => void ((target as Shown).visible = false))
  }
  /** Takes the target out of its tree and, with `cleanup`, destroys it. */
  removeSelf(cleanup = true): this {
    return this.call((target) => {
      const node = target as Shown
      if (node.removeSelf) node.removeSelf()
      else node.removeFromParent?.()
      if (cleanup) node.destroy?.()
    })
  }

  start(): this {
    if (this.target === undefined || this.target === null) console.error('Tween.start: this tween has no target')
    else this.manager.addAction((this.started = this.build()), this.target)
    return this
  }

  /** Ends this one animation; others of the same target go on. */
  stop(): void {
    if (this.started) this.manager.removeAction(this.started)
  }

  private build(): Action {
    return this.actions.length === 1 ? this.actions[0]! : new SequenceAction(this.actions)
  }
}
