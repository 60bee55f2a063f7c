import sharp from 'sharp'
import { PICTURE_SCALE, type SheetFrame } from '../../../src/engine/2d/atlasFormat'
import { packBoxes } from './packBoxes'
import { pictureSvg, type Pictures } from './Picture'
import { rasterize, type Raster } from './svg'

/**
 * Room between neighbours. Half of it repeats a picture's own edge, so that stretched ones do not fade there, and that
 * no neighbour shines through in the sheet's smaller copies, down to a quarter.
 */
const GAP = 16
const REPEAT = GAP / 2

export interface Sheet {
  image: Buffer
  frames: Record<string, SheetFrame>
}

/**
 * Draws pictures at twice the canvas size, or another `scale`, and packs them into as few sheets as they need. Wide soft
 * light needs an `alphaQuality` of 100, or its steps are seen before dark screens.
 */
export async function makeSheets(pictures: Pictures, scale = PICTURE_SCALE, alphaQuality = 74): Promise<Sheet[]> {
  const drawn = Object.entries(pictures).map(([skin, picture]) => ({
    skin,
    ...rasterize(pictureSvg(picture), scale * (picture.finer ?? 1)),
  }))
  return Promise.all(
    packBoxes(drawn, GAP).map(async (sheet) => {
      const frames: Sheet['frames'] = {}
      for (const { item, x, y } of sheet.boxes) {
        const { width, height, air, grid, finer } = pictures[item.skin]!
        const shape = {
          width,
          height,
          ...(air && { air }),
          ...(grid && { grid }),
          ...(finer && { finer }),
          ...(scale !== PICTURE_SCALE && { scale }),
        }
        frames[item.skin] = { x, y, w: item.width, h: item.height, ...shape }
      }
      const { width, height } = sheet
      const pixels = Buffer.alloc(width * height * 4)
      for (const { item, x, y } of sheet.boxes) copy(item, pixels, width, x, y)
      const image = await sharp(pixels, { raw: { width, height, channels: 4 } })
        .webp({ quality: 65, alphaQuality, effort: 6 })
        .toBuffer()
      return { image, frames }
    }),
  )
}

/** Copies a picture to its place on a sheet, and its edge round it. */
function copy({ data, width, height }: Raster, sheet: Buffer, across: number, left: number, top: number): void {
  for (let row = -REPEAT; row < height + REPEAT; row++) {
    const from = Math.max(0, Math.min(height - 1, row)) * width * 4
    const to = ((top + row) * across + left) * 4
    data.copy(sheet, to, from, from + width * 4)
    for (let i = 1; i <= REPEAT; i++) {
      data.copy(sheet, to - i * 4, from, from + 4)
      data.copy(sheet, to + (width - 1 + i) * 4, from + (width - 1) * 4, from + width * 4)
    }
  }
}
