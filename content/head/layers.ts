import type { Window } from './paint'

/**
 * The sub-materials of the face. The number is the sub-material's index in "ty_lian00" and the order of drawing; the
 * window is the part of the face that its pictures show. Left half of a picture = left half on the screen.
 */
export interface FaceLayer {
  index: number
  window: Window
  /** Width of its pictures in pixels. */
  px: number
}

export const SKIN_INDEX = 8
export const SKIN_WINDOW: Window = [-100, -110, 200, 200]

export const LAYERS = {
  pupil: { index: 0, window: [-66, -26, 132, 52], px: 576 },
  glint: { index: 1, window: [-66, -26, 132, 52], px: 576 },
  blush: { index: 2, window: [-78, -64, 156, 72], px: 384 },
  lips: { index: 3, window: [-20, -70.5, 40, 33], px: 320 },
  dirt: { index: 4, window: [-78, -88, 156, 156], px: 512 },
  pattern: { index: 5, window: [-78, -66, 156, 156], px: 768 },
  shadow: { index: 6, window: [-76, -36, 152, 74], px: 576 },
  lash: { index: 7, window: [-82, -38, 164, 74], px: 896 },
  brow: { index: 9, window: [-72, 14, 144, 38], px: 640 },
  free: { index: 10, window: [-78, -66, 156, 156], px: 256 },
} satisfies Record<string, FaceLayer>

export type LayerName = keyof typeof LAYERS
export const LAYER_NAMES = Object.keys(LAYERS) as LayerName[]
