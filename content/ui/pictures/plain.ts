import { box, place } from '../draw/svg'
import { softRays } from '../kit/marks'
import type { Singles } from './Single'

/** Stretched by code to any size. */
export default {
  'res/singleColor.png': { width: 4, height: 4, body: box(0, 0, 4, 4, 0, '#FFFFFF') },
  // Dims the screen when it is stretched. At its own size it is so small that nothing of it falls into a paint mask.
  'res/alpha_mask.png': { width: 1, height: 1, body: box(0, 0, 1, 1, 0, '#2A0D38', 'opacity=".7"') },
  // Too large for a sheet, and soft enough to be drawn small.
  'res/ui/kit/rays-white.png': {
    width: 640,
    height: 640,
    scale: 0.4,
    body: place(320, 320, softRays(320, 18, '#FFFFFF', 0.6)),
  },
} satisfies Singles
