import type { Room } from '../kit/hall'
import { level } from '../kit/master'
import { fadeOut } from '../kit/signal'
import type { Stereo } from '../kit/signal'
import { Sketch } from './Sketch'

export interface Effect {
  seconds: number
  /**
   * Loudness of its loudest moment in LUFS: clicks -27, small things -24 to -20, gains -20 to -16, fanfares -13. The
   * music lies at -20 and is played softer.
   */
  loud: number
  room?: Room
  draw(sketch: Sketch): void
}

/** Close to the ear. */
export const DRY: Room = { time: 0.2 }
/** Where magic happens. */
export const WIDE: Room = { time: 1.7 }

export function renderEffect(name: string, { seconds, loud, room, draw }: Effect): Stereo {
  const sketch = new Sketch(name, seconds)
  draw(sketch)
  const pair = sketch.finish({ time: 0.9, dull: 0.35, ...room })
  for (const side of pair) fadeOut(side, Math.min(0.25, seconds * 0.3))
  return level(pair, loud, 'moment')
}
