/** How the body stands at one moment of a move. Hair, skirt, ears and tails are not told: they swing after it. */
export interface BodyPose {
  /** Shift and turn of the hips. */
  hips: [x: number, y: number, turn: number]
  chest?: number
  /** Squash and stretch, and breath, as factors of the chest's height. */
  stretch?: number
  breath?: number
  head?: number
  /** How far both shoulders are drawn outward and up. */
  shrug?: readonly [out: number, up: number]
  /** The face slides against the head: the flat head seems to turn. */
  face: [x: number, y: number]
  /** Width of the wings. */
  wings: number
  limbs: LimbAngles
}

export type LimbAngles = Partial<Record<Limb, number>> & {
  /** A nearly straight leg gets shorter before its knee bends. */
  legNLength?: number
  legFLength?: number
}
export const LIMBS = ['armN1', 'armN2', 'armF1', 'armF2', 'legN1', 'legN2', 'footN', 'legF1', 'legF2', 'footF'] as const
export type Limb = (typeof LIMBS)[number]

export interface Move {
  /** Seconds of one pass. */
  duration: number
  /** Number of poses that are kept. */
  steps: number
  /** Pixels a second at which the feet do not slide. */
  travel?: number
  mouth: [time: number, picture: string][]
  eyes: [time: number, picture: string][]
  tears?: 'both sides' | 'behind'
  /** Arms that are shown before the face. */
  raised?: readonly ('N' | 'F')[]
  /** `phase` runs from 0 to 1. */
  pose(phase: number): BodyPose
}
