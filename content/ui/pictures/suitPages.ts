import { honey, lilac, mint, rose, sky } from '../draw/colors'
import { box, circle, ellipse, heartPath, line, path, starPath } from '../draw/svg'
import { blossom, spark } from '../kit/marks'
import { suit_db } from '../../tables/suits'
import type { Single, Singles } from './Single'

const [WIDTH, HEIGHT] = [521, 945]
/** Where the dolls of each row stand, and how far across. */
const SHELVES = [355, 610, 865]
const PLACES = [140, 260, 380]

type Motif = (x: number, y: number, color: string) => string
const PAGES: [hue: typeof rose, motif: Motif][] = [
  [rose, (x, y, color) => path(heartPath(x, y, 11), color)],
  [sky, (x, y, color) => spark(x, y, 1.3, color)],
  [mint, (x, y, color) => blossom(x, y, 1, color)],
  [honey, (x, y, color) => path(starPath(x, y, 12), color)],
  [lilac, (x, y, color) => path(`M${x + 3} ${y - 11}a11 11 0 1 0 8 15a9 9 0 0 1 -8 -15Z`, color)],
]

/** Flat colours only: they pack small. */
function page([hue, motif]: (typeof PAGES)[number], number: number): Single {
  const suits = Object.values(suit_db).filter(({ gid }) => gid === number).length
  const stand = (x: number, y: number) => ellipse(x, y - 14, 50, 11, hue[2], 'opacity=".6"')
  // Where nobody stands, the page has a vignette.
  const vignette = (x: number, y: number) =>
    circle(x, y - 118, 46, '#FFFDF8', 'opacity=".7"') +
    `<g transform="translate(${x} ${y - 118}) scale(2.6)">${motif(0, 0, hue[2])}</g>` +
    [-1, 1].map((side) => motif(x + side * 34, y - 118 + side * 52, hue[2])).join('')
  const row = (y: number, i: number) =>
    box(72, y - 238, 376, 240, 26, hue[1], 'opacity=".55"') +
    PLACES.map((x, place) => (i * PLACES.length + place < suits ? stand(x, y) : vignette(x, y))).join('')
  // The buttons that turn the page lie where the sixth would be.
  const heights = Array.from({ length: 12 }, (_, i) => 137 + i * 64).filter((_, i) => i !== 5)
  const margins = heights.flatMap((y) => [46, 475].map((x) => motif(x, y, hue[2])))
  const body =
    box(0, 0, WIDTH, HEIGHT, 26, hue[4]) +
    box(3, 3, WIDTH - 6, HEIGHT - 6, 23, '#FFFDF8') +
    box(14, 14, WIDTH - 28, HEIGHT - 28, 16, hue[0], `stroke="${hue[3]}" stroke-width="2.5" stroke-dasharray="9 7"`) +
    SHELVES.map(row).join('') +
    margins.join('') +
    line('M110 96H410', hue[2], 4, 'stroke-linecap="round" stroke-dasharray="0 12"') +
    PAGES.map((_, i) => circle(212 + i * 24, 902, i === number ? 8 : 5, hue[i === number ? 4 : 2])).join('')
  return { width: WIDTH, height: HEIGHT, scale: 1.2, body }
}

/** The pages of the suit book. */
export default Object.fromEntries(
  PAGES.map((look, i) => [`res/ui/pnl_suit/bg${i}.png`, page(look, i)]),
) satisfies Singles
