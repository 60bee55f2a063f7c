import { honey, lilac, mint, rose, sky } from '../draw/colors'
import { box, circle, ellipse, heartPath, line, path, starPath } from '../draw/svg'
import { blossom, spark } from '../kit/marks'
import type { Single, Singles } from './Single'

const [WIDTH, HEIGHT] = [521, 945]
/** Where the dolls of each row stand. */
const SHELVES = [355, 610, 865]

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
  const row = (y: number) =>
    box(72, y - 238, 376, 240, 26, hue[1], 'opacity=".55"') +
    [140, 260, 380].map((x) => ellipse(x, y - 14, 50, 11, hue[2], 'opacity=".6"')).join('')
  const margins = Array.from(
    { length: 12 },
    (_, i) => motif(46, 150 + i * 64, hue[2]) + motif(475, 182 + i * 62, hue[2]),
  )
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
