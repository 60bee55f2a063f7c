import { Photo } from './Photo'

/** A stored photo is at most so many pixels wide; it then takes about 40,000 characters. */
const WIDEST = 490
const QUALITY = 0.82

function makeCanvas(width: number, height: number): CanvasRenderingContext2D {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  return canvas.getContext('2d', { willReadFrequently: true })!
}

/** A photo without transparent places as a short text. */
export function packPhoto({ pixels, width, height }: Photo): string {
  const whole = makeCanvas(width, height)
  whole.putImageData(new ImageData(new Uint8ClampedArray(pixels.buffer), width, height), 0, 0)
  const scale = Math.min(1, WIDEST / width)
  const small = makeCanvas(Math.round(width * scale), Math.round(height * scale))
  small.imageSmoothingQuality = 'high'
  small.drawImage(whole.canvas, 0, 0, small.canvas.width, small.canvas.height)
  return small.canvas.toDataURL('image/jpeg', QUALITY).split(',')[1] ?? ''
}

/** Nothing when the text is damaged. */
export async function unpackPhoto(text: string): Promise<Photo | undefined> {
  try {
    const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0))
    const bitmap = await createImageBitmap(new Blob([bytes]))
    const { width, height } = bitmap
    const context = makeCanvas(width, height)
    context.drawImage(bitmap, 0, 0)
    bitmap.close()
    return new Photo(new Uint8Array(context.getImageData(0, 0, width, height).data.buffer), width, height)
  } catch {
    return undefined
  }
}
