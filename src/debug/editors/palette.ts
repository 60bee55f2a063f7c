/** Whole numbers from 0 to 255. */
export interface Rgb {
  r: number
  g: number
  b: number
}

const HUES = [
  [255, 0, 0],
  [255, 255, 0],
  [0, 255, 0],
  [0, 255, 255],
  [0, 0, 255],
  [255, 0, 255],
  [255, 0, 0],
] as const

/** The colour of the rainbow strip at a share of its height; black beyond its ends. */
export function hueAt(share: number): Rgb {
  if (share < 0 || share > 1) return { r: 0, g: 0, b: 0 }
  const segment = Math.max(1, Math.ceil(share * 6))
  const way = share * 6 - (segment - 1)
  const mix = (channel: number) => Math.trunc(HUES[segment - 1]![channel]! * (1 - way) + HUES[segment]![channel]! * way)
  return { r: mix(0), g: mix(1), b: mix(2) }
}

/** From white at the upper left to the hue at the upper right, and to black below. */
export function shadeAt(hue: Rgb, across: number, down: number): Rgb {
  const mix = (channel: number) => Math.trunc((255 * (1 - across) + channel * across) * (1 - down))
  return { r: mix(hue.r), g: mix(hue.g), b: mix(hue.b) }
}
