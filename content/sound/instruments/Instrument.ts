import type { Random } from '../kit/random'
import type { Sound, Stereo } from '../kit/signal'

export interface Note {
  hertz: number
  /** Matters to held instruments only: struck and plucked ones ring out by themselves. */
  seconds: number
  /** How hard it is played, 0 to 1. */
  force: number
  chance: Random
  /** The pitch before, when this note is joined to it. */
  from?: number
}

export type Instrument = (note: Note) => Sound | Stereo

/** Low notes ring longer than high ones; 1 at C5. */
export const ringing = (hertz: number, power = 0.5): number => (523 / hertz) ** power
