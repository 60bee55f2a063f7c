import { createCanvas } from '@napi-rs/canvas'
import type { Canvas, SKRSContext2D } from '@napi-rs/canvas'
import { CanvasTexture, ClampToEdgeWrapping, RepeatWrapping } from 'three'
import type { Texture } from 'three'

export { createCanvas, loadImage, Path2D } from '@napi-rs/canvas'
export type { Canvas, SKRSContext2D } from '@napi-rs/canvas'

/** A texture whose picture is drawn at once; v counts upwards while building, as three.js has it. */
export function picture(
  width: number,
  height: number,
  draw: (context: SKRSContext2D, canvas: Canvas) => void,
  { repeat = false } = {},
): Texture {
  const canvas = createCanvas(width, height)
  draw(canvas.getContext('2d'), canvas)
  return textureOf(canvas, { repeat })
}

export function textureOf(canvas: Canvas, { repeat = false } = {}): Texture {
  const texture = new CanvasTexture(canvas as unknown as HTMLCanvasElement)
  texture.wrapS = texture.wrapT = repeat ? RepeatWrapping : ClampToEdgeWrapping
  return texture
}

/** The pixels behind a texture: straight alpha, rows from the top. */
export function pixelsOf(texture: Texture): { width: number; height: number; data: Uint8ClampedArray } {
  const image = texture.image as unknown as Canvas
  if (typeof image?.getContext !== 'function') throw new Error(`Texture "${texture.name}" does not hold a canvas`)
  const { width, height } = image
  return { width, height, data: image.getContext('2d').getImageData(0, 0, width, height).data }
}
