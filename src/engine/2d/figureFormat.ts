/**
 * A 2D figure that moves: pictures of one sheet on a skeleton. All places are canvas pixels with y down; angles are
 * degrees, clockwise.
 */
export interface FigureFile {
  format: 'figure-1'
  /** Path of the picture that holds all parts. */
  sheet: string
  /** A parent stands before its children. */
  bones: FigureBone[]
  /** Drawn in this order. */
  slots: FigureSlot[]
  /** By name; "default" has a picture for everything, the others replace some. */
  skins: Record<string, FigureSkin>
  animations: Record<string, FigureAnimation>
}

/** Place at rest, relative to the parent. */
export interface FigureBone {
  name: string
  parent?: string
  x?: number
  y?: number
  rotation?: number
  /** Size of all that hangs on it; 1 when absent. */
  scale?: number
}

export interface FigureSlot {
  name: string
  bone: string
  /** Picture that it shows at rest. */
  attachment?: string
}

/** Pictures by slot and name; a text "slot/name" means the same picture as there. */
export type FigureSkin = Record<string, Record<string, FigureAttachment | string>>
export type FigureAttachment = FigureRegion | FigureMesh

/** x, y, width and height of the part in sheet pixels. */
export type SheetPlace = [x: number, y: number, width: number, height: number]

/** A stiff picture: its middle stands at x, y of the slot's bone. */
export interface FigureRegion {
  x?: number
  y?: number
  width: number
  height: number
  rotation?: number
  rect: SheetPlace
}

/** A soft picture: a grid whose corners follow several bones. */
export interface FigureMesh {
  type: 'mesh'
  grid: [columns: number, rows: number]
  /** Where the columns stand, from 0 to 1; evenly spread when absent. */
  us?: number[]
  /** For each corner the number of its bones, then bone, x, y in that bone's space, and weight of each. */
  vertices: number[]
  rect: SheetPlace
}

export interface FigureAnimation {
  /** Seconds of one pass. */
  duration: number
  /** Pixels a second by which the figure must move so that its feet do not slide. */
  travel?: number
  /** `x`, `y` and `rotate` add to the place at rest, the scales multiply. */
  bones?: Record<string, Partial<Record<BoneChannel, Track>>>
  slots?: Record<string, SlotTrack>
}

export const BONE_CHANNELS = ['x', 'y', 'rotate', 'scaleX', 'scaleY'] as const
export type BoneChannel = (typeof BONE_CHANNELS)[number]

export interface SlotTrack {
  /** Time and picture from then on: a name, null for none, true for the one at rest. */
  attachment?: [time: number, name: string | null | true][]
  alpha?: Track
}

/** Evenly spread values of a loop, read as one smooth ring; or keys. */
export type Track = number[] | KeyTrack

export interface KeyTrack {
  t: number[]
  v: number[]
  /** The way to the next key: 0 straight, 1 jump, or the four numbers of a CSS cubic-bezier. */
  c?: (0 | 1 | Bezier)[]
}
export type Bezier = [x1: number, y1: number, x2: number, y2: number]
