/**
 * Points of a quadratic (order 2) or cubic (order 3) curve at equal steps of its parameter, both ends included.
 * Control points and result are flat lists x, y, x, y, ...; any other order or too few control points give no points.
 */
export function bezierPoints(controls: readonly number[], samples: number, order: number): number[] {
  const points: number[] = []
  if ((order !== 2 && order !== 3) || controls.length < 2 * (order + 1)) return points
  for (let step = 0; step <= samples; step++) {
    const t = step / samples
    const weights = order === 2 ? quadratic(t) : cubic(t)
    let x = 0
    let y = 0
    for (const [index, weight] of weights.entries()) {
      x += controls[2 * index]! * weight
      y += controls[2 * index + 1]! * weight
    }
    points.push(x, y)
  }
  return points
}

const quadratic = (t: number) => [(1 - t) ** 2, 2 * t * (1 - t), t * t]
const cubic = (t: number) => [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3]
