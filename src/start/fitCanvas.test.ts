import { expect, test } from 'vitest'
import { fitCanvas } from './fitCanvas'

test.each([
  ['1080 x 1920', 1080, 1920, [576, 1024, 576, 1024]],
  ['750 x 1334', 750, 1334, [576, 1024.512, 576, 1024]],
  ['720 x 1600', 720, 1600, [576, 1252, 576, 1152]],
  ['300 x 1600', 300, 1600, [576, 1252, 576, 1152]],
  ['half', 500, 1000, [576, 1152, 576, 1152]],
  ['900 x 1500', 900, 1500, [614.4, 1024, 614, 1024]],
  ['1536 x 2048', 1536, 2048, [768, 1024, 768, 1024]],
  ['1600 x 1600', 1600, 1600, [1024, 1024, 768, 1024]],
])('canvas for a screen of %s', (_name, width, height, [fullWidth, fullHeight, fitWidth, fitHeight]) => {
  const fit = fitCanvas(width, height)
  expect(fit.canvasWidth).toBeCloseTo(fullWidth!, 6)
  expect(fit.canvasHeight).toBeCloseTo(fullHeight!, 6)
  expect([fit.canvasFitWidth, fit.canvasFitHeight]).toEqual([fitWidth, fitHeight])
})
