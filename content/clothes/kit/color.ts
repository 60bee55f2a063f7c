import type { Vec3 } from '../../doll'

/** "#rrggbb", or three shares of one. */
export type Color = string | Vec3

export const rgb = (color: Color): Vec3 =>
  typeof color === 'string' ? ([1, 3, 5].map((i) => parseInt(color.slice(i, i + 2), 16) / 255) as Vec3) : color

const hex = (color: Vec3) =>
  '#' +
  color
    .map((x) =>
      Math.round(Math.min(1, Math.max(0, x)) * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')

/** Between two colours; 0 is the first. */
export const blend = (a: Color, b: Color, t = 0.5): string => {
  const [p, q] = [rgb(a), rgb(b)]
  return hex(p.map((x, i) => x + (q[i]! - x) * t) as Vec3)
}
export const paler = (color: Color, t = 0.4) => blend(color, '#ffffff', t)
/** A shade in the colour's own hue: grey shadows make cloth look dirty. */
export const deeper = (color: Color, t = 0.3): string => {
  const [r, g, b] = rgb(color)
  const top = Math.max(r, g, b)
  return hex([r, g, b].map((x) => x * (1 - t * (0.55 + 0.8 * (top - x)))) as Vec3)
}
export const alpha = (color: Color, share: number) =>
  `rgba(${rgb(color)
    .map((x) => Math.round(x * 255))
    .join()},${share})`
/** White cloth: brighter still, it is burnt out wherever light falls on it, and has no form. */
export const LINEN = '#f4f5fc'
/** The tone of soft shadows on cloth of a colour. */
export const shadowOf = (color: Color): Vec3 => {
  const own = rgb(color)
  const top = Math.max(...own)
  return own.map((x, i) => 0.97 - 0.36 * Math.min(1, (top - x) * 1.3) - [0.06, 0.13, 0.03][i]!) as Vec3
}
/** Darkens a vertex by a share, rosily. */
export const dim = (color: Vec3, k: number): Vec3 => color.map((x, i) => x * (1 - k * [0.2, 0.3, 0.15][i]!)) as Vec3
