import type { Point } from '../../../engine/2d/Node'

/** The further the content can go, the stronger a glide over it is damped. */
function attenuation(range: number, brake: number): number {
  return brake <= 0 ? 1 - brake : (1 - brake) / (1 + 0.000014 * range + 0.000000008 * range * range)
}

/**
 * How far, and in how many seconds, content glides that is let go at a speed in pixels per second. The ranges are the
 * sizes of the content beyond the view.
 */
export function glideOf(
  speed: Readonly<Point>,
  brake: number,
  rangeX: number,
  rangeY: number,
): Point & { time: number } {
  const way = { x: speed.x * 0.7, y: speed.y * 0.7 }
  const length = Math.hypot(way.x, way.y)
  let time = Math.sqrt(Math.sqrt(Math.hypot(speed.x, speed.y) / 5))
  const free = 1 - brake
  const more = {
    x: (way.x / length) * rangeX * free * attenuation(rangeX, brake),
    y: (way.y / length) * rangeY * free * attenuation(rangeY, brake),
  }
  let stretch = Math.hypot(more.x, more.y) / length
  let x = way.x + more.x
  let y = way.y + more.y
  if (brake > 0 && stretch > 7) {
    stretch = Math.sqrt(stretch)
    x = way.x * stretch + way.x
    y = way.y * stretch + way.y
  }
  if (brake > 0 && stretch > 3) time *= 3
  else if (brake === 0 && stretch > 1) time *= stretch
  return { x, y, time }
}
