import sharp from 'sharp'
import { PICTURE_SCALE, type SheetFrame } from '../../../src/engine/2d/atlasFormat'
import { packBoxes } from './packBoxes'
import { pictureSvg, type Pictures } from './Picture'
import { rasterize } from './svg'

/** Keeps neighbours out of smoothed edges. */
const GAP = 4

export interface Sheet {
  image: Buffer
  frames: Record<string, SheetFrame>
}

/** Draws pictures at twice the canvas size and packs them into as few sheets as they need. */
export async function makeSheets(pictures: Pictures): Promise<Sheet[]> {
  const drawn = Object.entries(pictures).map(([skin, picture]) => ({
    skin,
    ...rasterize(pictureSvg(picture), PICTURE_SCALE),
  }))
  return Promise.all(
    packBoxes(drawn, GAP).map(async (sheet) => {
      const frames: Sheet['frames'] = {}
      for (const { item, x, y } of sheet.boxes) {
        const { width, height, air, grid } = pictures[item.skin]!
        const shape = { width, height, ...(air && { air }), ...(grid && { grid }) }
        frames[item.skin] = { x, y, w: item.width, h: item.height, ...shape }
      }
      const blank = { width: sheet.width, height: sheet.height, channels: 4 as const, background: '#00000000' }
      const image = await sharp({ create: blank })
        .composite(sheet.boxes.map(({ item, x, y }) => ({ input: item.png, left: x, top: y })))
        .webp({ quality: 90, alphaQuality: 95, effort: 5, smartSubsample: true })
        .toBuffer()
      return { image, frames }
    }),
  )
}
