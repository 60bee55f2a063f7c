/** The form of the scene and prefab files "res/ui/*.json" and "res/prefab/*.json". */
export type NodeKind = 'Sprite' | 'Image' | 'Label' | 'Text' | 'Box' | 'View' | 'Button' | 'TextInput'

export interface SceneNode {
  /** "Sprite" when absent. */
  type?: NodeKind
  /** Nodes called "cc_" + field become that field of the view. */
  name?: string
  props?: NodeProps
  scripts?: SceneScript[]
  children?: SceneNode[]
}

/** The root of a file may name what it needs before it can be shown. */
export interface SceneFile extends SceneNode {
  loadList?: { url: string; type: string }[]
}

/** A component by its registry key and any source ending; all other members are set on it before it wakes. */
export interface SceneScript {
  type: string
  [property: string]: unknown
}

export interface NodeProps {
  x?: number
  y?: number
  width?: number
  height?: number
  scaleX?: number
  scaleY?: number
  /** Degrees, clockwise. */
  rotation?: number
  alpha?: number
  visible?: boolean
  active?: boolean
  /** Pixels from the node's own corner to the point that stands at (x, y). */
  pivotX?: number
  pivotY?: number
  /** The same point as a fraction of the size; it stays right when the size changes. */
  anchorX?: number
  anchorY?: number
  zOrder?: number
  /** Distances to the parent's edges or middle; the node follows when the parent's size changes. */
  left?: number
  right?: number
  top?: number
  bottom?: number
  centerX?: number
  centerY?: number
  /** false: never touched. true: touched in its area. Absent: touched when something listens to it. */
  mouseEnabled?: boolean
  /** true: only its children are touched, the empty area lets touches through. */
  mouseThrough?: boolean
  /** Clips drawing and touches to the node's size; a number is the radius of round corners. */
  clip?: boolean | number
  gray?: boolean

  /** Image, Button: the picture's path. */
  skin?: string
  /** Insets "top,right,bottom,left" in canvas pixels that do not stretch; else those of the picture index. */
  sizeGrid?: string

  /** Label, Text, TextInput. */
  text?: string
  fontSize?: number
  /** "#rrggbb" or "#rrggbbaa". */
  color?: string
  bold?: boolean
  /** "Display", "Body", or the path of a bitmap font ("res/font/num_score.fnt"). */
  font?: string
  stroke?: number
  strokeColor?: string
  /** Soft drop below the letters in pixels; 0 when absent. */
  drop?: number
  align?: 'left' | 'center' | 'right'
  valign?: 'top' | 'middle' | 'bottom'
  /** Breaks lines at the node's width. */
  wordWrap?: boolean
  leading?: number
  underline?: boolean
  /** Shrinks a text that is wider than the node down to this fraction of its size before it wraps; 1 when absent. */
  minScale?: number
  /** TextInput. */
  prompt?: string
  promptColor?: string
  maxChars?: number
}
