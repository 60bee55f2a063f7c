import { candies, ink, type ButtonKind } from '../draw/colors'
import { letters, measure } from '../draw/letters'
import type { Picture } from '../draw/Picture'
import { box, circle, fade, gradient, group, place, sticker } from '../draw/svg'
import { icon, type IconName, type Tint } from '../icons'
import { menuIcon, playButton } from '../kit/buttons'
import { candy } from '../kit/candy'
import { ribbon } from '../kit/frames'
import { crest, spark } from '../kit/marks'

/** Draws a picture around words that are given later, one for each language. */
export type Lettering = (words: string) => Picture

/** A menu's button with its name: an icon on a plate, outlined words that overlap its lower edge. */
export const menu =
  (name: IconName | undefined, kind: ButtonKind = 'secondary', tint: Tint = {}): Lettering =>
  (words) => {
    const plate = place(11, 0, name ? menuIcon(name, 86, kind, tint) : candy(86, 86, 31, kind))
    return { width: 108, height: 112, air: 12, body: plate + plateName(words, 54, 88, 104) }
  }

/** Outlined words alone, for a plate that is a picture of its own. */
export const caption: Lettering = (words) => ({
  width: 150,
  height: 36,
  air: 2,
  body: letters(words, 75, 18, { size: 23, maxWidth: 142, outline: ink, outlineWidth: 7 }),
})

/** The same in mint, with the mark of a film. */
export const film =
  (name: IconName): Lettering =>
  (words) => {
    const picture = menu(name, 'advert', { mint: 'cream', rose: 'cream' })(words)
    return { ...picture, body: picture.body + icon('film', 90, 10, 40) }
  }

/** The name under a plate: one line, or two when a single one would have to shrink too far. */
function plateName(words: string, x: number, y: number, width: number): string {
  const style = { size: 20, maxWidth: width, outline: ink, outlineWidth: 6.5 }
  const lines = measure(words, 20) > width / 0.84 && words.includes(' ') ? halves(words) : [words]
  if (lines.length === 1) return letters(words, x, y, style)
  return lines.map((line, i) => letters(line, x, y - 4 + i * 18, { ...style, size: 18 })).join('')
}

/** Breaks at the blank that leaves the shortest longer line. */
function halves(words: string): string[] {
  const parts = words.split(' ')
  const cuts = parts.slice(1).map((_, i) => [parts.slice(0, i + 1).join(' '), parts.slice(i + 1).join(' ')])
  const longer = (cut: string[]) => Math.max(...cut.map((line) => measure(line, 20)))
  return cuts.reduce((best, cut) => (longer(cut) < longer(best) ? cut : best))
}

/** The big round button that begins something. */
const start =
  (sign?: string): Lettering =>
  (words) => ({
    width: 140,
    height: 140,
    air: 12,
    body:
      playButton(140, sign) +
      letters(words, 70, 105, { size: 32, maxWidth: 96, outline: '#8A1A54', outlineWidth: 8, drop: 2 }),
  })
export const play = start()

const bubble = (x: number, y: number, radius: number) =>
  circle(x, y, radius, fade('#FFFFFF', '#BFE8FF'), `stroke="${ink}" stroke-width="3"`) +
  circle(x - radius * 0.35, y - radius * 0.35, radius * 0.22, '#FFFFFF')
export const care = start(group(`filter="${sticker(2.4)}"`, bubble(90, 42, 15), bubble(60, 55, 26), bubble(90, 70, 11)))

/** Words on a title ribbon. */
export const title =
  (width: 320 | 400 | 520 = 400, hue: 'rose' | 'gold' = 'rose', winged = false): Lettering =>
  (words) => {
    const rim = hue === 'rose' ? '#7F174D' : '#7F3E08'
    const name = letters(words, width / 2, 34, {
      size: 38,
      maxWidth: width - 130,
      outline: rim,
      outlineWidth: 9,
      drop: 2.5,
    })
    const top = winged ? 46 : 0
    return {
      width,
      height: 78 + top,
      air: 12,
      // Accents stand before the wings.
      body:
        place(0, top, ribbon(width, hue)) + (winged ? place(width / 2, 34, crest(), 0.85) : '') + place(0, top, name),
    }
  }

/** A small label that lies on the corner of a cell. */
export const tag =
  (kind: ButtonKind = 'primary'): Lettering =>
  (words) => ({
    width: 80,
    height: 30,
    air: 8,
    body:
      candy(80, 30, 13, kind, false) +
      letters(words, 40, 13.5, { size: 17, maxWidth: 64, outline: candies[kind].outline ?? ink, outlineWidth: 3.6 }),
  })

/** The label of what can be tried for a film; the film's sign lies on its left end. */
export const trial: Lettering = (words) => ({
  width: 100,
  height: 28,
  air: 8,
  body:
    candy(100, 28, 13, 'advert', false) +
    letters(words, 62, 12.5, { size: 17, maxWidth: 57, outline: candies.advert.outline ?? ink, outlineWidth: 3.6 }),
})

/** A rubber stamp, a little askew. */
export const stamp =
  (color = '#DB3B7C'): Lettering =>
  (words) => {
    const width = Math.max(96, Math.min(150, measure(words, 26) + 34))
    const edge = (inset: number, stroke: number) =>
      box(
        inset,
        inset,
        width - 2 * inset,
        48 - 2 * inset,
        12 - inset,
        'none',
        `stroke="${color}" stroke-width="${stroke}"`,
      )
    const body =
      box(0, 0, width, 48, 13, '#FFFFFF', 'opacity=".82"') +
      edge(2, 4) +
      edge(7, 1.6) +
      letters(words, width / 2, 24, { size: 26, fill: color, maxWidth: width - 26 })
    return { width: width + 14, height: 78, body: group(`transform="translate(4 27) rotate(-10)"`, body) }
  }

const gold = gradient([
  [0, '#FFFBE0'],
  [0.5, '#FFE17A'],
  [1, '#FFAB2B'],
])

/** The game's name, the same everywhere, over a line in the player's language. */
export const logo: Lettering = (words) => {
  const middle = 240
  const name = { size: 104, outline: '#7F174D', outlineWidth: 24, drop: 6, fill: fade('#FFFFFF', '#FFC3DC') }
  const band = Math.min(340, measure(words, 32) + 84)
  const left = middle - band / 2
  const body =
    place(middle, 30, crest(), 0.9) +
    letters('Velmora', middle, 112, { size: 104, outline: '#FFFFFF', outlineWidth: 38 }) +
    letters('Velmora', middle, 112, name) +
    box(left - 5, 157, band + 10, 62, 31, '#FFFFFF') +
    box(left, 162, band, 52, 26, '#53318F') +
    box(left + 3, 165, band - 6, 44, 22, fade('#B897F7', '#8C63D6')) +
    letters(words, middle, 186, { size: 32, maxWidth: band - 50, fill: gold, outline: '#53318F', outlineWidth: 7 }) +
    spark(30, 58, 1.7, '#FFD75A') +
    spark(448, 48, 2.1, '#FFD75A')
  return { width: 480, height: 226, body }
}
