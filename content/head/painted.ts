import { LAYERS } from './layers'
import type { LayerName } from './layers'
import { MAKEUP } from './makeup'
import { draw } from './paint'

/** Width in pixels of the small pictures in which paint is looked for. */
const PX = 40
/** Strokes of the finger go a little beyond the paint, mm. */
const MARGIN = 5

/** Tells whether any picture of a layer has paint in a part of the face: only there the layer needs a mesh. */
export function paintedParts(name: LayerName): (left: number, low: number, right: number, high: number) => boolean {
  const { window } = LAYERS[name]
  const [x0, y0, width] = window
  const canvases = MAKEUP.filter(({ layer }) => layer === name).map(({ shapes }) => draw(shapes(), window, PX))
  const rows = canvases[0]!.height
  const paint = new Uint8Array(PX * rows)
  for (const canvas of canvases) {
    const { data } = canvas.getContext('2d').getImageData(0, 0, PX, rows)
    for (let i = 0; i < paint.length; i++) if (data[i * 4 + 3]! > 2) paint[i] = 1
  }
  const scale = PX / width
  return (left, low, right, high) => {
    const column = (x: number) => Math.floor((x - x0) * scale)
    const row = (y: number) => rows - 1 - Math.floor((y - y0) * scale)
    for (let j = Math.max(0, row(high + MARGIN)); j <= Math.min(rows - 1, row(low - MARGIN)); j++) {
      for (let i = Math.max(0, column(left - MARGIN)); i <= Math.min(PX - 1, column(right + MARGIN)); i++) {
        if (paint[j * PX + i]) return true
      }
    }
    return false
  }
}
