import { spark } from '../kit/marks'
import { circle, dashesRound, line, place } from './svg'

/** Rings round 0, 0 with a star of six points whose tips lie at `radius`, the first one to the right. */
export function magicCircle(radius: number, color: string, width = 3): string {
  const ring = (r: number, more = '') => circle(0, 0, r, 'none', `stroke="${color}" stroke-width="${width}" ${more}`)
  const triangle = line(`M${radius} 0L${-radius / 2} ${radius * 0.866}V${-radius * 0.866}Z`, color, width * 0.6)
  const sparks = Array.from({ length: 12 }, (_, i) =>
    place(0, 0, spark(0, -radius * 1.17, i % 2 ? 0.5 : 0.9, color), 1, i * 30),
  )
  return (
    ring(radius * 1.3) +
    ring(radius * 1.04) +
    ring(radius * 0.42, `${dashesRound(radius * 0.42, radius * 0.42, 0, 10)} stroke-linecap="round"`) +
    triangle +
    place(0, 0, triangle, 1, 180) +
    sparks.join('')
  )
}
