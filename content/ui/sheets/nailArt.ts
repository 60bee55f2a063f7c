import { BOW_PICTURE, namesOf, PATTERN_BRUSH, pictureOf, VARNISHES, type Kind, type NameOf } from '../../tables/nailArt'
import { NAIL } from '../../tables/nailHand'
import { lilac, rose } from '../draw/colors'
import { inFolder, type Picture, type Pictures } from '../draw/Picture'
import { blur, box, circle, fade, group, line, place, sticker } from '../draw/svg'
import { bracelets, figures, gems, outlined, ring, tattoos } from '../nails/jewels'
import { bare, many, outline, patterns, shine, varnish } from '../nails/nail'
import { bottle, brush, JEWEL_SCALE } from '../nails/tools'

/** A picture of a drawing round 0, 0. */
const centred = (width: number, height: number, body: string): Picture => ({
  width,
  height,
  body: place(width / 2, height / 2, body),
})
const nail = (body: string) => centred(NAIL.width, NAIL.height, body)
const jewel = (body: string) => centred(96, 96, place(0, 0, outlined(body, 1), JEWEL_SCALE))
const flask = (paint: string) => centred(84, 120, bottle(paint))
/** The game lays the middle of the picture 10 px to the lower right of the point that paints. */
const held = (colors: readonly [string, string]): Picture => centred(124, 124, place(-42, -42, brush(colors)))

const all = <K extends Kind>(kind: K, draw: (name: NameOf<K>) => Picture, suffix = ''): Pictures =>
  Object.fromEntries(namesOf(kind).map((name) => [pictureOf(kind, name, suffix), draw(name)]))

/** A plate with a lace rim. */
const doily = (radius: number, scallops: number) => {
  const rim = (fill: string, r: number) =>
    many(scallops, (i) => place(0, 0, circle(0, 14 - radius, r, fill), 1, (i * 360) / scallops))
  return (
    rim(lilac[4], 14) +
    rim('#FFFFFF', 11.5) +
    circle(0, 0, radius - 14, '#FFFFFF') +
    many(scallops, (i) => place(0, 0, circle(0, 12 - radius, 2.6, lilac[2]), 1, (i * 360) / scallops)) +
    circle(0, 0, radius - 22, fade(rose[0], rose[1]), `stroke="${rose[2]}" stroke-width="2.5"`)
  )
}

const WISH = { width: 200, height: 236 }
const wishBox = (inset: number, fill: string, more = '') =>
  box(inset, inset, WISH.width - 2 * inset, WISH.height - 2 * inset, 34 - inset, fill, more)

/** Most of these are shown smaller than they are drawn. */
export const scale = 1.5

/** Everything of the nail shop but the hand, by the numbers of its parts. */
export default {
  ...all('shape', (shape) => nail(bare(shape))),
  ...all('shape', (shape) => nail(shine(shape)), '_shine'),
  ...all(
    'shape',
    (shape) => nail(line(outline(shape), rose[5], 5, 'stroke-linejoin="round"') + bare(shape) + shine(shape)),
    '_icon',
  ),
  ...all('varnish', (color) => nail(varnish(VARNISHES[color]))),
  ...all('varnish', (color) => flask(varnish(VARNISHES[color])), '_icon'),
  ...all('varnish', (color) => held(VARNISHES[color]), '_brush'),
  ...all('pattern', (name) => nail(patterns[name])),
  ...all('pattern', (name) => flask(varnish([lilac[3], lilac[4]]) + patterns[name]), '_icon'),
  [PATTERN_BRUSH]: held([lilac[1], '#FFFFFF']),
  ...all('figure', (name) =>
    centred(96, 96, group(`filter="${sticker(3, 0, 0)}"`, place(-48, -48, jewel(figures[name]).body))),
  ),
  ...all('gem', (name) => jewel(gems[name])),
  [BOW_PICTURE]: jewel(gems.bow),
  ...all('ring', (name) => centred(88, 60, outlined(ring(name), 1.7))),
  ...all('tattoo', (name) => centred(128, 128, outlined(tattoos[name], 1.8))),
  ...all('bracelet', (name) => centred(232, 104, outlined(bracelets[name], 1.7))),
  ...inFolder('res/ui/pnl_manicure', {
    plate: centred(192, 192, doily(95, 22)),
    wish: { ...WISH, body: wishBox(4, fade('#FFF1F6', '#FFC9DF')) },
    'wish-frame': {
      ...WISH,
      air: 12,
      body:
        place(0, 4, wishBox(4, 'none', `stroke="#6B2357" stroke-width="8" opacity=".3" filter="${blur(3)}"`)) +
        wishBox(6, 'none', `stroke="${rose[5]}" stroke-width="12"`) +
        wishBox(6, 'none', 'stroke="#FFFFFF" stroke-width="7"'),
    },
  }),
} satisfies Pictures
