import { ink } from '../draw/colors'
import { circle, ellipse, fade, heartPath, line, path, place } from '../draw/svg'

const stroke = (d: string) => line(d, ink, 4, 'stroke-linecap="round" stroke-linejoin="round"')
const rim = `stroke="${ink}" stroke-width="3" stroke-linejoin="round"`
const laugh = path('M-15 9H15Q13 28 0 28Q-13 28 -15 9Z', '#C22A69', rim) + ellipse(0, 23, 7, 3.6, '#FFA3C6')
const dots = circle(-14, -4, 4.6, ink) + circle(14, -4, 4.6, ink)
const sunny = fade('#FFF0A8', '#FFC23E')
const cool = fade('#E3F4FF', '#96CDF8')

const FACES = {
  sad: [
    cool,
    dots +
      stroke('M-22 -12L-10 -17M22 -12L10 -17M-10 21Q0 12 10 21') +
      path('M21 2Q29 14 21 17Q13 14 21 2Z', '#2B86D6'),
  ],
  unsure: [cool, dots + stroke('M-22 -15H-9M9 -19L21 -14M-10 20L10 16')],
  pleased: [sunny, dots + stroke('M-13 12Q0 26 13 12')],
  happy: [sunny, stroke('M-22 -2Q-15 -13 -8 -2M22 -2Q15 -13 8 -2') + laugh],
  inLove: [
    sunny,
    path(heartPath(-16, -6, 12) + heartPath(16, -6, 12), '#F0407F', `stroke="${ink}" stroke-width="2"`) + laugh,
  ],
} as const

/** A round face in the square from 0, 0 to twice its radius. */
export function emoticon(mood: keyof typeof FACES, radius: number): string {
  const [skin, features] = FACES[mood]
  const cheeks = [-26, 26].map((x) => ellipse(x, 10, 7, 4.6, '#FF8FB1', 'opacity=".7"')).join('')
  const shine = line('M-29 -15Q-24 -28 -11 -32', '#FFFFFF', 4, 'stroke-linecap="round" opacity=".85"')
  return place(radius, radius, circle(0, 0, 39, skin, rim) + shine + cheeks + features, radius / 40)
}
