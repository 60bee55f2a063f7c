/**
 * The form of an ".fx" file: a small tree of nodes, each of which may give off particles, draw a trail or move by itself.
 * Lengths are in units of the scene. Effects over the 2D screen see 10 units from top to bottom of a canvas 1024 high
 * (102.4 canvas pixels a unit), effects in rooms see metres. Times are seconds, angles degrees, y points up.
 */
export interface EffectFile {
  /** Picture with equal cells, such as "res/_unity/Conventional/effects.webp"; white shapes take the particle's colour. */
  sheet: string
  /** Cells in a row and in a column of the sheet; cell 0 is the upper left one, cell 1 stands right of it. */
  cells: number
  nodes: EffectNode[]
}

export interface EffectNode {
  name?: string
  /** Another picture than the file's, for this node and those below it. */
  sheet?: string
  cells?: number
  at?: Triple
  turn?: Triple
  scale?: number
  emitter?: EffectEmitter
  trail?: EffectTrail
  motion?: EffectMotion
  children?: EffectNode[]
}

export type Triple = [x: number, y: number, z: number]

/** One number, or a pair from between which each particle draws its own. */
export type Range = number | [low: number, high: number]

/** Values over the particle's life: [share of the life 0..1, value], straight lines between; a single number is constant. */
export type Curve = number | [at: number, value: number][]

/** Colours over the life: [share of the life, "#rrggbb", opacity 0..1]. */
export type Gradient = [at: number, color: string, alpha: number][]

export interface EffectEmitter {
  /** Cell of the sheet; of several each particle draws one, with `animate` it runs through them during its life. */
  cell: number | number[]
  animate?: boolean
  /** 1 adds light (sparks, glows), 0 covers (confetti, petals); between is a bit of both. 1 when absent. */
  glow?: number
  /**
   * How the quad stands: turned to the camera (when absent), along its flight, on the ground (facing up), upright and
   * turned about the vertical only (columns of light), or in the plane of the node.
   */
  facing?: 'camera' | 'flight' | 'ground' | 'upright' | 'node'
  /** Drawing order among the parts of the effect; higher is nearer. */
  order?: number

  /** Waits this long after the start. */
  delay?: number
  /** Seconds of giving off particles; then it begins again with `loop`, or ends. 1 when absent. */
  duration?: number
  loop?: boolean
  /** Seconds simulated ahead, so that snow already fills the picture at the start. */
  ahead?: number
  /** Particles a second. */
  rate?: number
  /** [seconds after the start, how many at once]. */
  bursts?: [at: number, count: number][]
  /** Most particles alive at once; 100 when absent. */
  limit?: number

  /** Where particles begin and in which direction `speed` sends them. */
  shape?: EffectShape
  life: Range
  speed?: Range
  /** Added to the speed each second. */
  gravity?: Triple
  /** Share of the speed that is lost each second, 0 when absent. */
  drag?: number
  /** Turning round the node's vertical axis, degrees a second. */
  orbit?: Range
  /** Gentle wandering: [how far, times a second]. */
  wander?: [distance: number, frequency: number]

  size: Range
  /** Factor on the size. */
  sizeOverLife?: Curve
  /** Height as a multiple of the width, 1 when absent; with 'flight' the long side lies along the flight. */
  stretch?: number
  /** Angle at the start. */
  angle?: Range
  /** Degrees a second. */
  spin?: Range
  /** Each particle draws one of these tints; white when absent. */
  colors?: string[]
  colorOverLife?: Gradient

  /** Particles stay where they are in the room when the node moves on. */
  loose?: boolean
}

export type EffectShape =
  /** All from one point, in every direction; `flat` keeps the directions in the plane of the picture. */
  | { kind: 'point'; flat?: boolean }
  /** In a ball, outwards. */
  | { kind: 'sphere'; radius: number; shell?: boolean }
  /** In a disc on the ground ('ground') or in the plane of the picture ('picture'), outwards. */
  | { kind: 'disc'; radius: number; edge?: boolean; plane?: 'ground' | 'picture' }
  /** In a box, all in one direction (upwards when absent). */
  | { kind: 'box'; size: Triple; direction?: Triple }
  /** Out of a disc of this radius, within this angle to either side of the direction (upwards when absent). */
  | { kind: 'cone'; angle: number; radius?: number; direction?: Triple }

/** A ribbon that the node draws behind it while it moves. */
export interface EffectTrail {
  cell: number
  glow?: number
  order?: number
  /** How long a place of the ribbon stays. */
  seconds: number
  width: number
  /** Factor on the width from the node (0) to the end (1). */
  widthAlong?: Curve
  colorAlong: Gradient
}

/** Movement of the node itself: a pointing hand that taps, a circle that opens. Straight lines between the keys. */
export interface EffectMotion {
  seconds: number
  loop?: boolean
  at?: [time: number, place: Triple][]
  turn?: [time: number, angles: Triple][]
  scale?: [time: number, factor: number][]
}
