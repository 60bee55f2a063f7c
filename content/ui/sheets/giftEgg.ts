import { grey, honey, ink } from '../draw/colors'
import { inFolder, type Picture } from '../draw/Picture'
import { circle, clip, fade, group, heartPath, line, path, place } from '../draw/svg'
import { softRays } from '../kit/marks'
import { many } from '../nails/nail'

export const scale = 1.4

const SHELL = 'M140 4C216 4 276 130 276 222C276 304 216 356 140 356C64 356 4 304 4 222C4 130 64 4 140 4Z'

function egg(shell: string, band: string, ribbon: string, trim: string, edge: string): Picture {
  const rim = `stroke="${edge}" stroke-width="4" stroke-linejoin="round"`
  const zigzag = (y: number) => `M-10 ${y}${many(8, () => 'l20 20l20 -20')}`
  const painted =
    path(`${zigzag(78)}V0H-10Z`, band) +
    line(zigzag(78), '#FFFFFF', 7) +
    path(`${zigzag(286)}V370H-10Z`, band) +
    line(zigzag(286), '#FFFFFF', 7) +
    many(
      6,
      (i) =>
        path(heartPath(28 + i * 45, 138 + (i % 2) * 10, 11), '#FFFFFF') +
        circle(28 + i * 45, 262 - (i % 2) * 6, 7, trim),
    ) +
    path('M0 176Q140 206 280 176V216Q140 246 0 216Z', ribbon, rim) +
    path('M280 100Q250 330 60 356H280Z', edge, 'opacity=".13"')
  const loop =
    path('M0 0C-30 -52 -84 -44 -80 -4C-78 34 -30 32 0 0Z', ribbon, rim) + line('M-14 -2Q-36 -14 -54 -10', edge, 3)
  const tail = path('M-4 4L-50 58L-28 56L-20 76L6 8Z', ribbon, rim)
  const half = tail + loop
  return {
    width: 280,
    height: 360,
    body:
      path(SHELL, shell) +
      group(`clip-path="${clip(path(SHELL, '#000'))}"`, painted) +
      path(SHELL, 'none', `stroke="${edge}" stroke-width="6"`) +
      line('M52 112Q72 52 112 30', '#FFFFFF', 13, 'stroke-linecap="round" opacity=".75"') +
      place(140, 208, half + group('transform="scale(-1 1)"', half) + circle(0, 0, 18, ribbon, rim)),
  }
}

/** The champion's gift egg. */
export default inFolder('res/ui/pnl_rank', {
  gift_gray: egg(grey[1], grey[2], grey[2], grey[3], grey[5]),
  gift_normal: egg(fade('#FFC3DC', '#F9669D'), fade('#CDB6FF', '#A684F2'), fade(honey[1], honey[3]), '#7FEBCB', ink),
  light: { width: 260, height: 260, finer: 0.5, body: place(130, 130, softRays(128, 12, '#FFE9A6', 0.95)) },
  shard: {
    width: 60,
    height: 56,
    air: 3,
    body: path(
      'M0 22L20 0L32 14L54 4Q66 40 30 56L22 38Z',
      '#FFA3C6',
      `stroke="${ink}" stroke-width="3" stroke-linejoin="round"`,
    ),
  },
})
