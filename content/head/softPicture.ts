import sharp from 'sharp'
import { createCanvas } from '../model'
import type { Canvas } from '../model'

/**
 * A canvas hardly remembers the colour of a faint pixel, and that noise would take up half of a soft picture's file: so
 * what fades out gets the full colour of its surroundings.
 */
function spreadColors(canvas: Canvas): Buffer {
  const { width, height } = canvas
  const context = createCanvas(width, height).getContext('2d')
  for (let i = 0; i < 2; i++) context.drawImage(canvas, 0, 0)
  context.globalCompositeOperation = 'destination-over'
  for (let part = 2; part < width; part *= 2) {
    const small = createCanvas(Math.ceil(width / part), Math.ceil(height / part))
    small.getContext('2d').drawImage(canvas, 0, 0, small.width, small.height)
    for (let i = 0; i < 4; i++) context.drawImage(small, 0, 0, width, height)
  }
  const pixels = Buffer.from(context.getImageData(0, 0, width, height).data)
  const own = canvas.getContext('2d').getImageData(0, 0, width, height).data
  for (let i = 3; i < pixels.length; i += 4) pixels[i] = own[i]!
  return pixels
}

/** A picture of paint that fades out, as WebP. */
export function softWebpOf(canvas: Canvas, options: { quality: number; alphaQuality: number }): Promise<Buffer> {
  const { width, height } = canvas
  // There are hundreds, and publishing saves them anew.
  return sharp(spreadColors(canvas), { raw: { width, height, channels: 4 } })
    .webp({ ...options, effort: 2 })
    .toBuffer()
}
