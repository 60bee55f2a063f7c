import { RATE } from './signal'
import type { Sound } from './signal'

/** A line through points, written as "time:value time:value": '0:0 0.02:1 0.3:0' rises quickly and falls slowly. */
export type Path = string
export type Curve = (time: number) => number

/** The steps of a path whose values need not be numbers. */
export function stepsOf(path: Path): [time: number, value: string][] {
  return path.split(' ').map((step) => {
    const [time, value] = step.split(':')
    if (!value || Number.isNaN(Number(time))) throw new Error(`"${step}" in the path "${path}" is no time and value`)
    return [Number(time), value]
  })
}

/** Through all points with soft corners, constant outside of them. */
export function curve(path: Path | number[][]): Curve {
  const points = typeof path === 'string' ? stepsOf(path).map(([time, value]) => [time, Number(value)]) : path
  return (time) => {
    if (time <= points[0][0]) return points[0][1]
    for (let i = 1; i < points.length; i++) {
      const [end, to] = points[i]
      if (time >= end) continue
      const [start, from] = points[i - 1]
      const x = (time - start) / (end - start)
      return from + (to - from) * x * x * (3 - 2 * x)
    }
    return points[points.length - 1][1]
  }
}

const HOP = 16

/** Gives a sound the loudness of a path, which is worked out every few samples and drawn straight in between. */
export function shape(sound: Sound, path: Path): Sound {
  const level = curve(path)
  let from = level(0)
  for (let start = 0; start < sound.length; start += HOP) {
    const to = level((start + HOP) / RATE)
    const length = Math.min(HOP, sound.length - start)
    for (let i = 0; i < length; i++) sound[start + i] *= from + ((to - from) * i) / HOP
    from = to
  }
  return sound
}
