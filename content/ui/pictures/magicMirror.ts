import { bothSides, goldRim } from '../contests/theatre'
import { box, circle, clip, ellipse, fade, group, heartPath, line, path, place } from '../draw/svg'
import { spark } from '../kit/marks'
import { many } from '../nails/nail'
import type { Singles } from './Single'

/** In pixels of the stage, as the mirror's camera sees its plane. */
const WALL = { width: 922, height: 1480 }
const GLASS = { rx: 236, ry: 372 }

const onFrame = (angle: number, out: number) =>
  [(GLASS.rx + out) * Math.sin(angle), -(GLASS.ry + out) * Math.cos(angle)] as const

function rose(x: number, y: number, size: number): string {
  const rim = 'stroke="#9C1D5B" stroke-width="2"'
  const leaves = [-60, 110].map((turn) =>
    place(0, 0, path('M0 0Q-20 -28 0 -50Q20 -28 0 0Z', '#33CBA2', 'stroke="#0B665C" stroke-width="2"'), 1, turn),
  )
  const petals = many(6, (i) => place(0, 0, circle(0, -15, 13, '#F9669D', rim), 1, i * 60))
  const heart =
    circle(0, 0, 16, '#FFA3C6', rim) +
    line('M-9 3Q-6 -11 6 -7Q12 2 2 7Q-5 5 -1 -1', '#C22A69', 2.4, 'stroke-linecap="round"')
  return place(x, y, leaves.join('') + petals + heart, size)
}

function mirror(): string {
  const { rx, ry } = GLASS
  const glass =
    ellipse(0, 0, rx, ry, fade('#A9DDFF', '#F0C2F5')) +
    ellipse(0, -60, rx * 0.74, ry * 0.66, '#FFFFFF', 'opacity=".25"') +
    line('M-290 40L60 -420', '#FFFFFF', 64, 'opacity=".3"') +
    line('M-290 130L130 -420', '#FFFFFF', 20, 'opacity=".3"') +
    many(14, (i) => spark(...onFrame(i * 0.9 + 0.4, -34 - (i % 3) * 22), 0.8 + (i % 4) * 0.35))
  const scallops = many(40, (i) => circle(...onFrame((i * Math.PI) / 20, 30), 24, '#FFB52E', goldRim()))
  const pearls = many(40, (i) =>
    circle(...onFrame((i * Math.PI) / 20, 20), 7, i % 5 ? '#FFFDF0' : '#F9669D', goldRim(1.6)),
  )
  const curl = 'M0 0C-40 -8 -60 -50 -100 -30C-126 -14 -108 14 -90 4'
  const crest =
    bothSides(
      line(curl, '#9A4B0A', 21, 'stroke-linecap="round"') + line(curl, '#FFD75A', 15, 'stroke-linecap="round"'),
      0,
    ) +
    path(heartPath(0, -8, 44), '#FFD75A', goldRim()) +
    path(heartPath(0, -8, 30), '#F9669D', 'stroke="#9C1D5B" stroke-width="3"') +
    spark(-12, -16, 0.9)
  return (
    scallops +
    ellipse(0, 0, rx + 36, ry + 36, '#FFD75A', goldRim()) +
    group(`clip-path="${clip(ellipse(0, 0, rx, ry, '#000'))}"`, glass) +
    ellipse(0, 0, rx + 2, ry + 2, 'none', 'stroke="#EE8A17" stroke-width="7"') +
    pearls +
    place(0, -ry - 16, crest) +
    bothSides(
      rose(...onFrame(-1.95, 26), 1.2) + rose(...onFrame(-2.13, 30), 0.85) + rose(...onFrame(-0.62, 28), 0.9),
      0,
    )
  )
}

const wallpaper =
  box(0, 0, WALL.width, WALL.height, 0, '#53318F') +
  many(10, (i) => box(i * 92 + 24, 0, 46, WALL.height, 0, '#613BA3')) +
  many(160, (i) => spark((i % 10) * 92 + 47, Math.floor(i / 10) * 92 + (i % 2) * 46 + 28, 1.1, '#8C63D6'))

/** The wheel of prizes; its eight places lie on a circle of 178. */
function wheel(): string {
  const slice = (i: number) =>
    place(
      0,
      0,
      path(
        'M0 0L-93 -224.5A243 243 0 0 1 93 -224.5Z',
        i % 2 ? '#CDB6FF' : '#FFC3DC',
        'stroke="#FFFFFF" stroke-width="4"',
      ) + circle(0, -172, 57, '#FFFFFF', 'opacity=".8"'),
      1,
      i * 45,
    )
  return (
    circle(0, 0, 272, '#FFB52E', goldRim(4)) +
    circle(0, 0, 259, 'none', 'stroke="#FFD75A" stroke-width="14"') +
    many(8, slice) +
    circle(0, 0, 244, 'none', goldRim()) +
    many(24, (i) => place(0, 0, circle(0, -259, 7.5, i % 2 ? '#FFFDF0' : '#F9669D', goldRim(2)), 1, i * 15 + 7.5)) +
    circle(0, 0, 90, '#FFD75A', goldRim())
  )
}

/** The magic mirror on its wall, and its wheel. Few and flat colours keep the files small. */
export default {
  'res/texture/mirror.png': { ...WALL, scale: 1.1, body: wallpaper + place(WALL.width / 2, WALL.height / 2, mirror()) },
  'res/ui/pnl_ssz/lottery_bg.png': { width: 552, height: 552, scale: 1.4, body: place(276, 276, wheel()) },
  'res/icon/crystal.png': { width: 64, height: 64, scale: 4, body: crystals() },
} satisfies Singles

/** Crystals of the makeup contest; they must not look like diamonds. */
function crystals(): string {
  const rim = 'stroke="#6B2357" stroke-width="2" stroke-linejoin="round"'
  const outline = 'M-9 0L-11 -36L0 -50L11 -36L9 0L0 4Z'
  const one = (light: string, deep: string) =>
    path(outline, deep) +
    path('M-9 0L-11 -36L0 -50V4Z', light) +
    path('M-11 -36L0 -50L11 -36L0 -31Z', '#FFFFFF', 'opacity=".6"') +
    path(outline, 'none', rim)
  return (
    place(25, 55, one('#FFC3DC', '#F9669D'), 0.72, -32) +
    place(39, 55, one('#FFC3DC', '#F9669D'), 0.66, 34) +
    place(32, 55, one('#DCCBFF', '#A070F0')) +
    spark(52, 12, 0.6, '#FFD75A')
  )
}
