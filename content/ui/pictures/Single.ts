import { pictureSvg, type Picture } from '../draw/Picture'
import { drawn } from '../draw/svg'

/** A picture that is a file of its own: a large one, or one that is stretched. */
export interface Single extends Picture {
  /** Picture pixels per canvas pixel; soft backgrounds need less than the usual two. Scenes give them their size. */
  scale?: number
  /**
   * Of a lossy file, 1 to 100. A JPEG keeps the usual: it is published as a lighter file, which a low quality here would
   * not make smaller, only full of its blocks.
   */
  quality?: number
}
export type Singles = Record<string, Single>

/** Draws a picture and saves it in the form that its path names. */
export async function drawSingle(path: string, picture: Single): Promise<Buffer> {
  const image = drawn(pictureSvg(picture), picture.scale ?? 2)
  if (path.endsWith('.jpg'))
    return image
      .flatten()
      .jpeg({ quality: picture.quality ?? 84, mozjpeg: true })
      .toBuffer()
  if (path.endsWith('.webp')) return image.webp({ quality: picture.quality ?? 88, alphaQuality: 90 }).toBuffer()
  return image.png({ palette: true, quality: 92, effort: 8 }).toBuffer()
}
