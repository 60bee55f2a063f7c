export type Outline = [x: number, y: number][]

const ROUND = Math.PI * 2

const around = (count: number, place: (angle: number, i: number) => [number, number]): Outline =>
  Array.from({ length: count }, (_, i) => place((i / count) * ROUND, i))

/** All outlines run counter-clockwise. */
export const ring = (rx: number, ry = rx, count = 32): Outline =>
  around(count, (a) => [Math.cos(a) * rx, Math.sin(a) * ry])

/** Of windows and doors: straight sides, then a round head from `spring` to `top`. */
export function arch(width: number, bottom: number, spring: number, top: number, count = 20): Outline {
  const half = width / 2
  const head = Array.from({ length: count + 1 }, (_, i): [number, number] => {
    const a = (i / count) * Math.PI
    return [Math.cos(a) * half, spring + Math.sin(a) * (top - spring)]
  })
  return [[-half, bottom], [half, bottom], ...head]
}

export const heart = (size: number, count = 28): Outline =>
  around(count, (t) => [
    size * 0.5 * Math.sin(t) ** 3,
    (size / 32) * (13 * Math.cos(t) - 5 * Math.cos(2 * t) - 2 * Math.cos(3 * t) - Math.cos(4 * t)),
  ])
    // The curve creeps into its tip and its notch: corners so close together would tear the bevel.
    .filter((_, i) => ![1, count - 1, count / 2 - 1, count / 2 + 1].includes(i))
    .reverse()

export const star = (radius: number, waist = 0.5, points = 5): Outline =>
  around(points * 2, (a, i) => {
    const r = i % 2 ? radius * waist : radius
    return [Math.cos(a + Math.PI / 2) * r, Math.sin(a + Math.PI / 2) * r]
  })

/** Between an ellipse and a box; the higher the power, the squarer. */
export const pebble = (width: number, height: number, power = 2.6, count = 36): Outline =>
  around(count, (a) => {
    const part = (x: number) => Math.sign(x) * Math.abs(x) ** (2 / power)
    return [(part(Math.cos(a)) * width) / 2, (part(Math.sin(a)) * height) / 2]
  })

/** A box with round corners. */
export function plate(width: number, height: number, radius: number, steps = 6): Outline {
  const corner = (turn: number): Outline =>
    Array.from({ length: steps + 1 }, (_, i) => {
      const a = ((turn + i / steps) * Math.PI) / 2
      const side = (turn + 1) % 4 < 2 ? 1 : -1
      const up = turn < 2 ? 1 : -1
      return [side * (width / 2 - radius) + Math.cos(a) * radius, up * (height / 2 - radius) + Math.sin(a) * radius]
    })
  return [0, 1, 2, 3].flatMap(corner)
}
