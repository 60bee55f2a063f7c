import type { Canvas } from '../../model'

/** A fold in a picture, in shares from its left and top: where it is deepest, where it fades, and how wide it is. */
export type Crease = [x: number, y: number, endX: number, endY: number, wide: number]

/** Folds rise from the waist, and run in from the armpit, on a mirrored trunk between two heights. */
export function trunkCreases(low: number, high: number): Crease[] {
  // prettier-ignore
  const byHeight: Crease[] = [
    [0.1, 1, 0.14, 1.13, 0.05], [0.23, 1, 0.27, 1.15, 0.07], [0.38, 1, 0.36, 1.1, 0.06],
    [0.66, 1, 0.63, 1.14, 0.07], [0.85, 1, 0.8, 1.17, 0.06],
  ]
  const share = (y: number) => (high - y) / (high - low)
  return byHeight.map(([x, y, endX, endY, wide]) => [x, share(y), endX, share(endY), wide])
}

/** Below the shoulder, round the elbow and into the cuff. At the armhole they would end in a hard line. */
// prettier-ignore
export const SLEEVE_CREASES: Crease[] = [
  [0.3, 0.25, 0.45, 0.5, 0.13], [0.8, 0.5, 0.3, 0.6, 0.1], [0.75, 0.62, 0.35, 0.72, 0.08], [0.25, 1, 0.15, 0.65, 0.14],
  [0.7, 1, 0.6, 0.76, 0.14],
]

function isPale({ width, height }: Canvas, pixels: Uint8ClampedArray): boolean {
  let pale = 0
  for (let i = 0; i < pixels.length; i += 4) if (Math.min(pixels[i]!, pixels[i + 1]!, pixels[i + 2]!) > 205) pale++
  return pale > width * height * 0.4
}

/** Paints folds on pale cloth, which has nothing else to show its form; coloured cloth stays as it is. */
export function crease(canvas: Canvas, creases: Crease[], color = '#967ac4'): void {
  const { width, height } = canvas
  const g = canvas.getContext('2d')
  if (!isPale(canvas, g.getImageData(0, 0, width, height).data)) return
  g.save()
  g.globalCompositeOperation = 'source-atop'
  for (const [x, y, endX, endY, wide] of creases) {
    const [across, down] = [(endX - x) * width, (endY - y) * height]
    g.resetTransform()
    g.translate(x * width + across * 0.3, y * height + down * 0.3)
    g.rotate(Math.atan2(down, across))
    g.scale(Math.hypot(across, down) * 0.75, wide * width * 0.7)
    const shade = g.createRadialGradient(0, 0, 0, 0, 0, 1)
    shade.addColorStop(0, color + '6b')
    shade.addColorStop(1, color + '00')
    g.fillStyle = shade
    g.fillRect(-1, -1, 2, 2)
  }
  g.restore()
}
