import sharp from 'sharp'
import { PICTURE_SCALE, type SheetFrame } from '../../../src/engine/2d/atlasFormat'
import { packBoxes } from './packBoxes'
import { pictureSvg, type Pictures } from './Picture'
import { rasterize } from './svg'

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

/** Draws pictures at twice the canvas size, or another `scale`, and packs them into as few sheets as they need. */
export async function makeSheets(pictures: Pictures, scale = PICTURE_SCALE): Promise<Sheet[]> {
  const drawn = Object.entries(pictures).map(([skin, picture]) => ({
    skin,
    ...rasterize(pictureSvg(picture), scale),
  }))
  return Promise.all(
    packBoxes(drawn, GAP).map(async (sheet) => {
      const frames: Sheet['frames'] = {}
      for (const { item, x, y } of sheet.boxes) {
        const { width, height, air, grid } = pictures[item.skin]!
        const shape = {
          width,
          height,
          ...(air && { air }),
          ...(grid && { grid }),
          ...(scale !== PICTURE_SCALE && { scale }),
        }
        frames[item.skin] = { x, y, w: item.width, h: item.height, ...shape }
      }
      const blank = { width: sheet.width, height: sheet.height, channels: 4 as const, background: '#00000000' }
      const layers = await Promise.all(
        sheet.boxes.map(async ({ item, x, y }) => ({
          input: await sharp(item.png)
            .extend({ top: REPEAT, bottom: REPEAT, left: REPEAT, right: REPEAT, extendWith: 'copy' })
            .png({ compressionLevel: 1 })
            .toBuffer(),
          left: x - REPEAT,
          top: y - REPEAT,
        })),
      )
      const image = await sharp({ create: blank })
        .composite(layers)
        .webp({ quality: 62, alphaQuality: 74, effort: 6, smartSubsample: true })
        .toBuffer()
      return { image, frames }
    }),
  )
}
