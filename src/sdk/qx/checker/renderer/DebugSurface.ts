import type { Corner } from '../CheckerPanel'

export type Touch = 'began' | 'moved' | 'ended' | 'cancelled' | 'click'

export interface Place {
  /** Upper left corner in the parent; y grows downwards. */
  x?: number
  y?: number
  width?: number
  height?: number
}

export interface LabelSpec extends Place {
  text: string
  fontSize: number
  color: string
  align?: 'left' | 'center'
  /** Breaks lines at the width. */
  wrap?: boolean
  /** The letters get smaller until they fit the place. */
  shrink?: boolean
}

export interface InputSpec extends LabelSpec {
  maxLength?: number
  placeholder?: string
}

/** A rectangle, picture or text that a surface has drawn. */
export interface DebugNode {
  x: number
  y: number
  readonly width: number
  readonly height: number
  readonly destroyed: boolean
  setSize(width: number, height: number): void
  setText(text: string): void
  setColor(color: string): void
  setScale(scale: number): void
  /** Keeps the touches from the nodes below. x and y are those of the surface. */
  onTouch(handler: (touch: Touch, x: number, y: number) => void): void
  destroy(): void
}

/** The little that the debug UI asks of an engine. Colours are "#rrggbb" or "#rrggbbaa". */
export interface DebugSurface {
  /** False while there is no screen to draw on. */
  readonly isReady: boolean
  readonly width: number
  readonly height: number

  box(parent: DebugNode | null, place: Place, color?: string): DebugNode
  /** `edge` pixels of the picture do not stretch; below 1 it is a share of the picture's size. */
  picture(parent: DebugNode | null, place: Place, skin: string, edge: number): DebugNode
  label(parent: DebugNode | null, spec: LabelSpec): DebugNode
  input(parent: DebugNode | null, spec: InputSpec, onChange: (text: string) => void): DebugNode
  /** Cuts off what sticks out of the node. */
  clip(node: DebugNode): void
  /** Lets a node rise, then rise on while it fades, and destroys it. */
  rise(node: DebugNode, steps: { by: number; seconds: number; fade?: boolean }[]): void

  watchTaps(onTap: (corner: Corner) => void, onTouchEnd: () => void): void
  showDebugInfo(text: string): void
  /** Size of the whole game view in pixels of the page. */
  viewSize(): { width: number; height: number }
}
