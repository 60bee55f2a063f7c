import { ink, qualities } from '../draw/colors'
import type { Picture, Pictures } from '../draw/Picture'
import { blur, box, radial } from '../draw/svg'

/** Frame of an item in a grid, 112 x 136: a well coloured by quality with room for its picture, white below for stars. */
function cell(quality: (typeof qualities)[number], worn = false): string {
  const rim = worn ? 4 : 3
  const well = radial(
    [
      [0, '#FFFFFF'],
      [0.35, quality.light],
      [1, quality.well],
    ],
    0.5,
    0.38,
    0.75,
  )
  return (
    box(2, 6, 108, 133, 22, ink, `opacity=".22" filter="${blur(3)}"`) +
    box(0, 0, 112, 136, 22, worn ? '#A01F5F' : quality.rim) +
    box(rim, rim, 112 - 2 * rim, 136 - 2 * rim, 19, worn ? '#FF7FAE' : '#fff') +
    box(7, 7, 98, 96, 15, well) +
    box(7, 101, 98, 28, 13, '#fff')
  )
}

const whole = (body: string): Picture => ({ width: 112, height: 136, air: 10, grid: [24, 24, 42, 24], body })

export function cells(): Pictures {
  const pictures: Pictures = { 'cell-worn': whole(cell(qualities[2], true)) }
  qualities.forEach((quality, i) => (pictures[`cell-${i + 1}`] = whole(cell(quality))))
  return pictures
}
