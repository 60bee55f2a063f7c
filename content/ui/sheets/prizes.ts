/*
 * Generates small reward pictures from tables and merges them into one record for several folders.
 * Medals are the pairings of SIGNS and METALS, 3 * 5 = 15 of them; bottles follow BOTTLES, and the
 * clues follow LOST with four pictures for every thing. Positions in SIGNS, METALS and BOTTLES go
 * into the names, so moving an entry puts another picture under an existing name. The builders set
 * the ink outline on a group, and shapes inside replace it where they need another.
 */
import { ink } from '../draw/colors'
import { inFolder, type Picture, type Pictures } from '../draw/Picture'
import { box, circle, fade, group, heartPath, line, path, place } from '../draw/svg'
import { icon, type IconName } from '../icons'

/**
 * Meant for a group, whose shapes inherit it; a shape that must stay without an outline says
 * stroke="none" itself.
 */
const pen = (width = 2.6) => `stroke="${ink}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`
/**
 * Counts from 0 and joins without a separator, in drawing order; a count of 0 gives an empty
 * string.
 */
const rows = (count: number, draw: (i: number) => string) => Array.from({ length: count }, (_, i) => draw(i)).join('')

/** Colours of the five contest tiers, light and deep. */
const METALS = [
  ['#FFD9B0', '#C98550'],
  ['#FFFFFF', '#A8B4CC'],
  ['#FFF2A8', '#F0A82A'],
  ['#D8FFF2', '#2FB89A'],
  ['#FFD0F0', '#A05CF0'],
] as const
/** For reaching a tier, for winning in it, and for winning in a row. */
const SIGNS: IconName[] = ['crown', 'star', 'flame']

/**
 * The names count signs from 0 and tiers from 1, so the star in the third metal is medal_1_3. The
 * ribbons come first, so that the disc hides their upper ends. Twelve small discs stand 30 degrees
 * apart, number 3 at 44, 40 + 33 = 73; they reach 41 from the centre and show as scallops round
 * the disc of 34.
 */
const medal = (sign: IconName, [pale, deep]: (typeof METALS)[number]): Picture => ({
  width: 88,
  height: 100,
  air: 2,
  body:
    group(
      pen(),
      path('M26 50L14 92L30 84L40 98L50 56ZM62 50L74 92L58 84L48 98L38 56Z', fade('#FF9AC4', '#E0457F')),
      rows(12, (i) =>
        circle(44 + 33 * Math.cos((i * Math.PI) / 6), 40 + 33 * Math.sin((i * Math.PI) / 6), 8, deep, 'stroke="none"'),
      ),
      circle(44, 40, 34, fade(pale, deep)),
      circle(44, 40, 26, fade('#FFFFFF', pale)),
    ) + icon(sign, 44, 40, 40),
})

/** A student's armband with one to three stripes, and the badge that goes with it. */
const armband = (stripes: number): Picture => ({
  width: 26,
  height: 33,
  body: group(
    pen(1.6),
    box(1, 1, 24, 31, 5, fade('#FFFFFF', '#FFE9EE')),
    rows(stripes, (i) => box(5, 7 + 7.4 * i, 16, 4, 1.5, '#F0405E', 'stroke-width="1"')),
  ),
})
/**
 * Level runs from 1 to 4 and is used in two ways: the sign is taken at level - 1, the metal at
 * level. Badge 1 is thus a heart in the second metal, and the first metal is left to the medals.
 * Level 5 would find no metal and throw while the module loads.
 */
const badge = (level: number): Picture => ({
  width: 120,
  height: 120,
  air: 2,
  body:
    group(
      pen(3),
      path('M40 76L24 110L43 106L54 118L64 82ZM80 76L96 110L77 106L66 118L56 82Z', fade('#FF9AC4', '#E0457F')),
      rows(12, (i) =>
        circle(60 + 40 * Math.cos((i * Math.PI) / 6), 52 + 40 * Math.sin((i * Math.PI) / 6), 10.5, METALS[level]![1]),
      ),
      circle(60, 52, 41, fade(METALS[level]![0], METALS[level]![1]), 'stroke="none"'),
      circle(60, 52, 31, fade('#FFFFFF', METALS[level]![0])),
    ) + icon((['heart', 'star', 'diamond', 'crown'] as const)[level - 1]!, 60, 52, 44),
})

/**
 * The position is the number in the name, from bottle_0 on; a colour added at the end leaves the
 * others as they are.
 */
const BOTTLES = ['#F0405E', '#FF86BD', '#FF9A2E', '#3F9CF0', '#9A6CF0']
/**
 * The liquid goes over the glass without an outline and a little inside it, so that the glass
 * keeps its ink edge; the highlight and the heart lie on top.
 */
const bottle = (color: string): Picture => ({
  width: 64,
  height: 80,
  body: group(
    pen(),
    box(24, 3, 16, 12, 3, '#C98A5E'),
    path('M25 15H39V28C56 34 60 48 57 62Q54 77 40 77H24Q10 77 7 62C4 48 8 34 25 28Z', '#F4F8FF'),
    path('M9 48Q20 42 32 48T56 48Q60 60 55 68Q50 75 40 75H24Q14 75 9 68Q5 60 9 48Z', color, 'stroke="none"'),
    line('M16 44Q18 36 26 33', '#FFFFFF', 4),
    path(heartPath(32, 60, 8), '#FFFFFF', 'stroke="none" opacity=".85"'),
  ),
})

const gold = fade('#FFF0B0', '#F0A82A')
/** Lost things of the ball: a pocket watch, a mask and a crown, drawn on 100 x 100. */
const LOST: Record<string, string> = {
  huaibiao:
    line('M50 22V10M42 10H58', ink, 5) +
    circle(50, 56, 34, gold) +
    circle(50, 56, 25, '#FFFDF4') +
    line('M50 56V40M50 56L62 63', ink, 4) +
    rows(12, (i) =>
      circle(50 + 20 * Math.sin((i * Math.PI) / 6), 56 - 20 * Math.cos((i * Math.PI) / 6), 1.6, ink, 'stroke="none"'),
    ),
  mianju:
    path(
      'M6 36C20 24 38 34 50 38C62 34 80 24 94 36C98 62 82 76 66 70C58 66 54 58 50 58C46 58 42 66 34 70C18 76 2 62 6 36Z',
      fade('#E0CCFF', '#A07CF0'),
    ) +
    path('M20 46Q30 38 42 50Q30 58 20 46ZM80 46Q70 38 58 50Q70 58 80 46Z', '#5B2E80') +
    rows(3, (i) => {
      // Grows upwards from its root at 0, 0, so that it can be turned about the root. There must
      // be as many colours as rows draws feathers.
      const feather = path('M0 0C-9 -12 -7 -24 0 -32C7 -24 9 -12 0 0Z', ['#FF9AC4', '#FFD75A', '#7FE0D0'][i]!)
      // Spreads the fan evenly about the middle: roots at 41, 50 and 59, turned by -24, 0 and 24
      // degrees.
      return place(41 + 9 * i, 38, feather, 1, 24 * (i - 1))
    }),
  wangguan:
    path('M12 82L6 30L30 50L50 16L70 50L94 30L88 82Z', gold) +
    box(12, 74, 76, 13, 4, '#FFE9A0') +
    circle(50, 17, 6, '#F0405E') +
    circle(7, 30, 5, '#4FB4F5') +
    circle(93, 30, 5, '#4FB4F5') +
    path(heartPath(50, 61, 8), '#FF6FA0'),
}
/**
 * The inner place brings the middle of the 100 x 100 drawing to the origin, and the outer one
 * turns it there and moves it back. Without the inner step it would swing about its corner.
 */
const lost = (body: string, turn = 0): Picture => ({
  width: 100,
  height: 100,
  air: 4,
  body: place(50, 50, place(-50, -50, group(pen(3.4), body)), 1, turn),
})
/** Drawn in one dark colour: the player must guess what is missing. */
const silhouette = (body: string): Picture =>
  lost(body.replace(/fill="[^"]*"/g, 'fill="#7E57D1"').replace(/stroke="(?!none)[^"]*"/g, 'stroke="#7E57D1"'))
/**
 * The plain name is the silhouette, and the numbered ones are the coloured drawing turned by -12,
 * 10 and 0 degrees, so mianju2 is tilted by 10. The silhouette is made by replacing colours in the
 * SVG text of the body; stroke="none" is spared, so that dots without an outline don't gain one.
 */
const clues: Pictures = Object.fromEntries(
  Object.entries(LOST).flatMap(([name, body]): [string, Picture][] => [
    [name, silhouette(body)],
    ...[-12, 10, 0].map((turn, i): [string, Picture] => [`${name}${i + 1}`, lost(body, turn)]),
  ]),
)

/** The sign of a sum. */
const sum = (strokes: string, color: string) =>
  group('stroke-linecap="round"', line(strokes, ink, 17) + line(strokes, color, 11))

/** Small rewards and signs that tables name. */
export default {
  ...inFolder(
    'res/ui/pnl_pvp',
    Object.fromEntries(
      SIGNS.flatMap((sign, gid) =>
        METALS.map((metal, tier): [string, Picture] => [`medal_${gid}_${tier + 1}`, medal(sign, metal)]),
      ),
    ),
  ),
  ...inFolder('res/icon_class_level', {
    ...Object.fromEntries([1, 2, 3].map((stripes): [string, Picture] => [`icon_0${stripes}`, armband(stripes)])),
    ...Object.fromEntries([1, 2, 3, 4].map((level): [string, Picture] => [`badge_0${level}`, badge(level)])),
  }),
  ...inFolder('res/ui/pnl_class_stage_math', {
    icon_add: {
      width: 48,
      height: 48,
      body: sum('M24 10V38M10 24H38', '#F97BAC'),
    },
    icon_minus: { width: 48, height: 48, body: sum('M10 24H38', '#8FD4FF') },
  }),
  ...inFolder(
    'res/ui/pnl_role_test',
    Object.fromEntries(BOTTLES.map((color, i): [string, Picture] => [`bottle_${i}`, bottle(color)])),
  ),
  ...inFolder('res/texture/color_eggs', clues),
}
