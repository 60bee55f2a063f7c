import { candies, ink, type ButtonKind } from '../draw/colors'
import { blur, box, ellipse, gradient } from '../draw/svg'

const RIM = 3

/** The sugar-glazed face of everything that is pressed: firm rim, thicker lip below, inner light, gloss, glint. */
export function candy(
  width: number,
  height: number,
  radius: number,
  kind: ButtonKind = 'primary',
  glint = true,
): string {
  const hue = candies[kind]
  const faceWidth = width - 2 * RIM
  const faceHeight = height - 2 * RIM - Math.max(4, Math.round(height * 0.085))
  const face = gradient([
    [0, hue.top],
    [0.5, hue.middle],
    [1, hue.bottom],
  ])
  const light = gradient([
    [0, '#fff', 0.95],
    [0.5, '#fff', 0.25],
    [1, '#fff', 0.45],
  ])
  const gloss = gradient([
    [0, '#fff', 0.62],
    [1, '#fff', 0.08],
  ])
  const inset = Math.min(radius * 0.5, faceWidth * 0.18)
  const x = RIM + radius * 0.46 + 2
  const y = RIM + faceHeight * 0.3
  const edge = `stroke="${light}" stroke-width="2.4"`
  return (
    box(2, 6, width - 4, height - 2, radius, ink, `opacity=".3" filter="${blur(3.5)}"`) +
    box(0, 0, width, height, radius, hue.rim) +
    box(RIM, RIM, faceWidth, height - 2 * RIM, radius - RIM, hue.lip) +
    box(RIM, RIM, faceWidth, faceHeight, radius - RIM, face) +
    box(RIM + 1.5, RIM + 1.5, faceWidth - 3, faceHeight - 3, radius - RIM - 1.5, 'none', edge) +
    box(RIM + inset, RIM + 4.5, faceWidth - 2 * inset, faceHeight * 0.36, faceHeight, gloss) +
    (glint ? ellipse(x, y, height * 0.062, height * 0.043, '#fff', `transform="rotate(-38 ${x} ${y})"`) : '')
  )
}
