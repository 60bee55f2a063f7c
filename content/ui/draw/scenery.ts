import { blossom, rays, spark } from '../kit/marks'
import { blur, box, circle, fade, gradient, group, heartPath, path, place, radial } from './svg'

/** Pieces of fairyland for backgrounds: skies, clouds, hills, a castle. */

export const dusk = gradient([
  [0, '#8F6FE6'],
  [0.38, '#D58FE0'],
  [0.72, '#FFB9CF'],
  [1, '#FFDDC4'],
])
export const morning = gradient([
  [0, '#9FD3FF'],
  [0.45, '#D9E6FF'],
  [0.75, '#FFE3F0'],
  [1, '#FFF1DC'],
])

/** A bank of cloud along a line, from left to right; soft puffs of uneven size. */
export function clouds(width: number, y: number, color: string, seed: number, size = 60): string {
  // Small puffs that lay as deep as large ones would leave gaps down to the straight edge of the bank.
  const deep = Math.min(1, size / 60)
  const puffs: [x: number, y: number, r: number][] = []
  for (let x = -size, i = seed; x < width + size; i++) {
    const r = size * (0.7 + ((i * 37) % 10) / 16)
    puffs.push([x, y + (((i * 53) % 24) - 12) * deep, r])
    x += r * 0.95
  }
  const topAt = (at: number, [x, middle, r]: (typeof puffs)[number]) =>
    Math.abs(at - x) < r ? middle - Math.sqrt(r * r - (at - x) ** 2) : Infinity
  // What hardly looks out between its neighbours would be a kink in the cloud.
  const isSeen = (puff: (typeof puffs)[number]) => {
    const steps = Array.from({ length: 60 }, (_, i) => puff[0] + (i / 30 - 1) * puff[2])
    const free = steps.filter((at) => puffs.every((other) => other === puff || topAt(at, puff) < topAt(at, other)))
    return (free.length * puff[2]) / 30 > size * 0.35
  }
  const seen = puffs.filter(isSeen).map((puff) => circle(...puff, color))
  return seen.join('') + box(-size, y, width + 2 * size, 1400, 0, color)
}

/** Sparks, hearts and blossoms strewn over an area; none touches another, nor what covers the places `behind`. */
export function confetti(
  width: number,
  height: number,
  count: number,
  colors: readonly string[],
  behind: (x: number, y: number) => boolean = () => false,
): string {
  const taken: [number, number][] = []
  return Array.from({ length: count }, (_, i) => {
    const x = ((i * 0.56984 + 0.13) % 1) * width
    const y = (((i * 0.754878 + 0.31) % 1) * 0.96 + 0.02) * height
    const color = colors[i % colors.length]!
    // On a whole screen's background it would peep out from behind the back button, the title or the purse.
    if (width === 768 && ((x > 96 && x < 200 && y > 20 && y < 230) || (Math.abs(x - 384) < 300 && y > 30 && y < 200)))
      return ''
    if (behind(x, y) || taken.some(([left, top]) => Math.hypot(x - left, y - top) < 36)) return ''
    taken.push([x, y])
    if (i % 4 === 3) return path(heartPath(x, y, 7 + (i % 3) * 3), color, 'opacity=".75"')
    if (i % 7 === 5) return blossom(x, y, 1.1, color)
    return spark(x, y, 0.8 + (i % 5) * 0.35, color)
  }).join('')
}

/** For what lies `behind` a ring, or a heart's or star's edge. */
export const around =
  (x: number, y: number, from: number, to: number) =>
  (left: number, top: number): boolean => {
    const far = Math.hypot(left - x, top - y)
    return far > from && far < to
  }

/** A castle with pointed roofs; its foot stands on 0, 0. */
export function castle(wall: string, roof: string, light = '#FFE9A6'): string {
  const tower = (x: number, width: number, height: number) => {
    const top = -height
    const eaves = width * 0.62
    return (
      box(x - width / 2, top, width, height, 0, wall) +
      path(`M${x - eaves} ${top + 4}L${x} ${top - width * 1.5}L${x + eaves} ${top + 4}Z`, roof) +
      box(x - 1, top - width * 1.5 - 25, 2, 30, 1, roof) +
      path(
        `M${x} ${top - width * 1.5}V${top - width * 1.5 - 24}L${x + 20} ${top - width * 1.5 - 16}L${x} ${top - width * 1.5 - 9}`,
        roof,
      ) +
      box(x - width * 0.14, top + width * 0.5, width * 0.28, width * 0.5, width, light)
    )
  }
  return (
    // Their windows look over the battlements.
    tower(-104, 46, 144) +
    tower(104, 46, 144) +
    tower(-56, 52, 190) +
    tower(56, 52, 176) +
    tower(0, 66, 250) +
    box(-128, -86, 256, 90, 0, wall) +
    Array.from({ length: 11 }, (_, i) => box(-128 + i * 24, -98, 14, 16, 2, wall)).join('') +
    path('M-26 4V-44Q0 -76 26 -44V4Z', light)
  )
}

export const sunburst = (x: number, y: number, radius: number, opacity = 0.32) =>
  place(x, y, rays(radius, 18, '#FFFFFF', opacity))

/** Light in the middle of a picture. */
export const glow = (x: number, y: number, radius: number, color = '#FFFFFF', strength = 0.85) => {
  const light = radial([
    [0, color, strength],
    [0.6, color, strength * 0.4],
    [1, color, 0],
  ])
  return circle(x, y, radius, light)
}

/** Curtains gathered at both sides. */
export function curtains(width: number, height: number, top: string, bottom: string): string {
  const silk = fade(top, bottom)
  const side =
    path(`M0 0H150Q140 ${height * 0.24} 66 ${height * 0.42}Q96 ${height * 0.7} 70 ${height}H0Z`, silk) +
    [26, 54, 84, 116]
      .map((x) =>
        path(
          `M${x} 0Q${x * 0.9} ${height * 0.25} ${x * 0.5} ${height * 0.42}`,
          'none',
          'stroke="#fff" stroke-width="5" opacity=".22"',
        ),
      )
      .join('') +
    box(-6, height * 0.405, 82, 22, 11, '#FFD75A')
  return side + group(`transform="translate(${width} 0) scale(-1 1)"`, side)
}

export const softly = (deviation: number, body: string) => group(`filter="${blur(deviation)}"`, body)
