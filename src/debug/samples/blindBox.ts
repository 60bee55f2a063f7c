/*
 * Gives two panels their samples; the second gets new vectors and a new camera at each opening.
 */
import { PerspectiveCamera, Vector3 } from 'three'
import type { Samples } from './Sample'

export default {
  PanelMangHe: {},
  PanelMangHeOpen: {
    over: 'PanelMangHe',
    context: () => ({
      from: new Vector3(0, 0.02, 0.1),
      to: new Vector3(0, -0.15, 3.35),
      camera: new PerspectiveCamera(30).translateZ(5.75),
    }),
  },
} satisfies Samples
