import type { Node } from './Node'

/** A pointer or key event on its way from the node that was hit up to the stage. */
export class TouchEvent {
  type = ''
  /** The node that was hit. */
  target: Node | null = null
  /** The node whose listeners run now. */
  currentTarget: Node | null = null
  stageX = 0
  stageY = 0
  touchId = 0
  stopped = false

  /** Ancestors of the present node do not hear of it. */
  stopPropagation(): void {
    this.stopped = true
  }
}
