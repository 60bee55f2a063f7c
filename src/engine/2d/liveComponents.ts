import { frame } from '../frame'

/** What the frame needs of a component. */
interface Updated {
  started: boolean
  onStart?(): void
  onUpdate?(): void
  onLateUpdate?(): void
}

/** All running components that have something to do in a frame, in the order in which they began. */
class LiveComponents {
  private list: (Updated | null)[] = []
  private gaps = 0

  add(component: Updated): void {
    if (component.onUpdate || component.onLateUpdate || (component.onStart && !component.started))
      this.list.push(component)
  }

  remove(component: Updated): void {
    const index = this.list.indexOf(component)
    if (index >= 0) this.leave(index)
  }

  /** The place stays until the frame's end, so that a running round is not disturbed. */
  private leave(index: number): void {
    this.list[index] = null
    this.gaps++
  }

  update(): void {
    const count = this.list.length
    for (let index = 0; index < count; index++) {
      const component = this.list[index]
      if (!component) continue
      try {
        if (!component.started) {
          component.started = true
          component.onStart?.()
        }
        if (this.list[index] !== component) continue
        if (component.onUpdate) component.onUpdate()
        else if (!component.onLateUpdate) this.leave(index)
      } catch (error) {
        frame.onError(error)
      }
    }
  }

  lateUpdate(): void {
    const count = this.list.length
    for (let index = 0; index < count; index++) {
      const component = this.list[index]
      if (!component?.started || !component.onLateUpdate) continue
      try {
        component.onLateUpdate()
      } catch (error) {
        frame.onError(error)
      }
    }
    if (this.gaps) this.close()
  }

  private close(): void {
    let kept = 0
    for (let index = 0; index < this.list.length; index++) {
      const component = this.list[index]
      if (component) this.list[kept++] = component
    }
    this.list.length = kept
    this.gaps = 0
  }
}

export const liveComponents = new LiveComponents()
frame.add('update', () => liveComponents.update())
frame.add('lateUpdate', () => liveComponents.lateUpdate())
