import { mkdirSync } from 'node:fs'
import { dirname } from 'node:path'
import sharp, { type Sharp } from 'sharp'

const GAP = 8

/** Pictures of one size in rows. */
export async function contactSheet(pictures: Buffer[], columns = 5): Promise<Sharp> {
  const { width, height } = await sharp(pictures[0]).metadata()
  const create = {
    width: (width + GAP) * Math.min(columns, pictures.length) - GAP,
    height: (height + GAP) * Math.ceil(pictures.length / columns) - GAP,
    channels: 3 as const,
    background: '#ffffff',
  }
  const placed = pictures.map((input, i) => ({
    input,
    left: (i % columns) * (width + GAP),
    top: Math.floor(i / columns) * (height + GAP),
  }))
  return sharp({ create }).composite(placed)
}

export async function saveSheet(sheet: Sharp, file: string, quality: number): Promise<void> {
  mkdirSync(dirname(file), { recursive: true })
  await sheet.jpeg({ quality, mozjpeg: true }).toFile(file)
  console.log(file)
}
