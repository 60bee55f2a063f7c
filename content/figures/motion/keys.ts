import type { Bezier, KeyTrack } from '../../../src/engine/2d/figureFormat'

/** Ways from one key to the next. */
export const OUT: Bezier = [0.2, 0.7, 0.3, 1]
export const IN: Bezier = [0.5, 0, 0.85, 0.5]
export const SOFT: Bezier = [0.45, 0, 0.55, 1]
/** Goes too far and comes back. */
export const BACK: Bezier = [0.3, 1.7, 0.5, 1]

/** Keys as [time, value, way to the next]. */
export const keys = (...list: [time: number, value: number, way?: Bezier][]): KeyTrack => ({
  t: list.map(([time]) => time),
  v: list.map(([, value]) => value),
  c: list.map(([, , way]) => way ?? 0),
})

/** A smooth swing to and fro over the loop. */
export const hum = (size: number, times = 1, late = 0, middle = 0): number[] =>
  Array.from({ length: 16 }, (_, i) =>
    Number((middle + size * Math.sin((i / 16 - late) * times * 2 * Math.PI)).toFixed(3)),
  )

/** The same track for both scales. */
export const size = (track: KeyTrack | number[]) => ({ scaleX: track, scaleY: track })
