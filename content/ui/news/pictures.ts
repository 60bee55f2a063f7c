import { crowd, valance } from '../contests/theatre'
import { honey, lilac, rose, sky, mint } from '../draw/colors'
import { clouds, confetti, curtains, glow, morning } from '../draw/scenery'
import { box, circle, clip, ellipse, fade, group, line, path, place, sticker } from '../draw/svg'
import { icon } from '../icons'
import type { Single, Singles } from '../pictures/Single'
import { bunting, places, portraitScale, posterPlaces, spotlights, type Place } from './places'

/** The address of a portrait, by its number, in a form that a drawing can hold. */
type Portraits = (role: number) => string

const RADIUS = 30

/** A picture with round corners in a white frame with a rim of the place's hue. */
function card({ hue }: Place, width: number, height: number, body: string, scale: number): Single {
  const edge = (inset: number, color: string, stroke: number) =>
    box(
      inset,
      inset,
      width - 2 * inset,
      height - 2 * inset,
      RADIUS - inset,
      'none',
      `stroke="${color}" stroke-width="${stroke}"`,
    )
  const inside = group(`clip-path="${clip(box(2, 2, width - 4, height - 4, RADIUS - 2, '#000'))}"`, body)
  return { width, height, scale, quality: 66, body: inside + edge(6, '#FFFFFF', 6) + edge(2, hue[5]!, 3.5) }
}

/** Its dolls stand at the right; the left is free for the words. */
function banner(where: Place, width: number, height: number, portraits: Portraits): Single {
  const size = height * 0.94
  const middle = width - size * (where.dolls.length > 1 ? 0.6 : 0.5)
  // Above the frame's lower edge, which would hide where a dress begins.
  const dolls = where.dolls.map((role, i) => {
    const side = size * portraitScale(role)
    const x = middle + (where.dolls.length > 1 ? (i - 0.5) * size * 0.46 : 0) - side / 2
    return `<image x="${x}" y="${height - 8 - side}" width="${side}" height="${side}" href="${portraits(role)}"/>`
  })
  const picture = card(where, width, height, where.ground(width, height, middle) + dolls.join(''), 1.55)
  const sign = group(`filter="${sticker(3)}"`, icon(where.sign, 0, 0, height * 0.3))
  return { ...picture, body: picture.body + place(middle - size * 0.5, height * 0.77, sign, 1, -10) }
}

/** The main screen's button: a flame with the sign of what is hot. */
const hotIcon = ({ sign }: Place): Single => ({
  width: 68,
  height: 68,
  body:
    icon('flame', 30, 33, 64) +
    circle(51, 50, 15.5, '#FFFFFF', `stroke="${lilac[4]}" stroke-width="2"`) +
    icon(sign, 51, 50, 25),
})

const screen = (...body: string[]): Single => ({
  width: 768,
  height: 1252,
  scale: 1.3,
  quality: 86,
  body: body.join(''),
})

const balloon = (x: number, y: number, hue: readonly string[]) =>
  line(`M${x} ${y + 40}q-14 40 0 70t0 70`, '#FFFFFF', 2.5) +
  ellipse(x, y, 34, 42, fade(hue[2]!, hue[3]!)) +
  path(`M${x} ${y + 40}l-7 10h14Z`, hue[3]!) +
  ellipse(x - 12, y - 16, 7, 11, '#FFFFFF', 'opacity=".6"')

const fair = screen(
  box(0, 0, 768, 1252, 0, morning),
  glow(384, 190, 420, '#FFF6C9', 0.7),
  clouds(768, 720, '#EEF4FF', 3, 66),
  clouds(768, 1130, '#FFF3F8', 7, 80),
  ...[rose, honey, sky, mint, lilac, rose].map((hue, i) => balloon(i % 2 ? 672 : 92, 230 + i * 150, hue)),
  // Above the title, behind which flags would look out.
  bunting(768, -14, 40),
)

const stage = screen(
  box(0, 0, 768, 1252, 0, fade('#3F2F96', '#B468D0')),
  glow(384, 600, 520, '#FFD9F0', 0.4),
  spotlights(1120, 384),
  ellipse(384, 1230, 560, 170, fade('#FFC3DC', '#D23D8C')),
  curtains(768, 1252, '#F0548F', '#9C1D5B'),
  // The title hangs over the middle, and scraps of tassels would look out round it.
  valance(150, '#F9669D', '#8A1A54', [96, 672]),
  crowd(1150, '#5B3FA8', 3),
  // Between a banner and its hint a spark would look like a scrap.
  confetti(
    768,
    1100,
    50,
    ['#FFFFFF', '#FFE38A', '#FFD0E2'],
    (x, y) => Math.abs(x - 384) < 300 && Math.abs(y - 590) < 30,
  ),
)

/** Banners of the hot list and the challenges, grounds of the posters, and what stands behind both lists. */
export function newsPictures(portraits: Portraits): Singles {
  const pictures: Singles = { 'res/ui/bg/fair_bg.jpg': fair, 'res/ui/bg/challenge_bg.jpg': stage }
  Object.values(places).forEach((where, row) => {
    pictures[`res/texture/news/icon_${row}.webp`] = hotIcon(where)
    pictures[`res/texture/news/banner_${row}.webp`] = banner(where, 520, 210, portraits)
  })
  for (const name of ['contest', 'mirror'] as const) {
    pictures[`res/texture/news/${name}.webp`] = banner(places[name], 520, 290, portraits)
  }
  for (const [name, where] of Object.entries(posterPlaces)) {
    pictures[`res/texture/news/poster_${name}.webp`] = card(
      where,
      500,
      680,
      where.ground(500, 560, 250) + box(0, 556, 500, 130, 0, '#FFFFFF'),
      1.5,
    )
  }
  return pictures
}
