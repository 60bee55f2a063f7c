/*
 * Draws a flower in two colourings, a spray of leaves and a gift as SVG text; bud and bloom share
 * one builder and so differ in colour alone.
 */
import { honey, ink, lilac, mint, rose } from '../draw/colors'
import { inFolder, type Picture } from '../draw/Picture'
import { circle, ellipse, fade, path, place } from '../draw/svg'
import { icon } from '../icons'

export const scale = 1.5

/**
 * Turns every copy about the origin, so draw must set its shape off centre: of 12 petals, number 3
 * is turned by 3 * 360 / 12 = 90 degrees.
 */
const round = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => place(0, 0, draw(i), 1, (i * 360) / count)).join('')

/** A quest is a flower that comes into colour when it is done. */
const flower = (hue: typeof rose, heart: string): Picture => ({
  width: 204,
  height: 204,
  body: place(
    102,
    102,
    round(12, () => circle(0, -77, 24, hue[5])) +
      round(12, () => circle(0, -77, 21, fade(hue[1], hue[3]))) +
      circle(0, 0, 81, hue[4]) +
      circle(0, 0, 78, fade('#FFFFFF', heart)),
  ),
})

/**
 * Its root lies at 0, 0, the point about which leaves turns it. The upright leaf comes last and
 * larger, 1.1 against 0.95, and so lies over the two at the sides.
 */
const leaf = path(
  'M0 0Q-26 -26 0 -62Q26 -26 0 0ZV-44',
  fade(mint[2], mint[3]),
  `stroke="${mint[5]}" stroke-width="2.5" stroke-linejoin="round"`,
)

/** The wreath of the day's quests. */
export default inFolder('res/ui/pnl_quest', {
  bud: flower(lilac, lilac[0]),
  bloom: flower(rose, honey[1]),
  leaves: {
    width: 110,
    height: 76,
    air: 8,
    body: [-48, 48, 0].map((turn) => place(55, 72, leaf, turn ? 0.95 : 1.1, turn)).join(''),
  },
  gift: { width: 170, height: 170, body: ellipse(85, 154, 60, 9, ink, 'opacity=".18"') + icon('gift', 85, 82, 168) },
})
