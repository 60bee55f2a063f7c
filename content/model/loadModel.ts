import { createCanvas, loadImage } from '@napi-rs/canvas'
import type { Group } from 'three'
import { readModel, unpackModel } from '../../src/engine/3d/files'

/** Reads a finished model file in Node, for portraits and for looking at what was made. */
export function loadModel(file: Uint8Array): Promise<Group> {
  return readModel(unpackModel(file), async (webp) => {
    const image = await loadImage(Buffer.from(webp))
    const canvas = createCanvas(image.width, image.height)
    canvas.getContext('2d').drawImage(image, 0, 0)
    return canvas as unknown as TexImageSource
  })
}
