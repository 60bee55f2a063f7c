import { FrameTimer } from './FrameTimer'

/**
 * The order of a frame. Rules and animations rely on it: what a timer or a tween changes is seen by the
 * components, the animators pose the bones after them, swinging bones follow the posed ones, and only then is drawn.
 */
const PHASES = ['timers', 'tweens', 'update', 'animate', 'lateUpdate', 'end', 'draw'] as const
export type Phase = (typeof PHASES)[number]
export type FrameStep = (delta: number) => void

/** The engine's timers, stepped first in each frame. */
export const timer = new FrameTimer()

/** Runs the steps of a frame, phase by phase; who runs frames (a screen, a test) calls `run`. */
class Frame {
  /** Gets what a step throws; the other steps of the frame still run. */
  onError: (error: unknown) => void = (error) => console.error(error)

  private steps: Record<Phase, FrameStep[]> = {
    timers: [(delta) => timer.update(delta)],
    tweens: [],
    update: [],
    animate: [],
    lateUpdate: [],
    end: [() => timer.runLater()],
    draw: [],
  }

  /** Adds a step that gets the frame's length in milliseconds; returns the function that removes it. */
  add(phase: Phase, step: FrameStep): () => void {
    this.steps[phase] = [...this.steps[phase], step]
    return () => {
      this.steps[phase] = this.steps[phase].filter((other) => other !== step)
    }
  }

  run(delta: number): void {
    for (const phase of PHASES) {
      const steps = this.steps[phase]
      for (let index = 0; index < steps.length; index++) {
        try {
          steps[index]!(delta)
        } catch (error) {
          this.onError(error)
        }
      }
    }
  }
}

export const frame = new Frame()
timer.onError = (error) => frame.onError(error)
