/*
 * Builds SVG markup for jewels, stickers, rings, bracelets and hand paintings. Small motifs are
 * made first and gathered into tables keyed by name; rings and bracelets take stones and charms
 * from the same motifs, so a changed motif alters everything that shares it. The exported tables
 * hold finished strings worked out while the module loads, so a constant must stand above the
 * tables that use it, while ring and outlined build theirs on call. Within a string, later shapes
 * cover earlier ones.
 */
import type { Bracelet, Figure, Gem, Ring, Tattoo } from '../../tables/nailArt'
import {
  blur,
  circle,
  ellipse,
  fade,
  gradient,
  group,
  heartPath,
  line,
  path,
  place,
  radial,
  starPath,
} from '../draw/svg'
import { many } from './nail'

/** What is stuck on nails or worn on the hand. All is drawn round 0, 0, and outlined by the group that it stands in. */

const PLAIN = 'stroke="none"'
const gold = fade('#FFF3B8', '#F2A62A')
const nacre = radial([[0, '#FFFFFF'], [0.55, '#FFF0F6'], [1, '#D9BCE4']], 0.38, 0.32, 0.7) // prettier-ignore
const glint = (x: number, y: number, size = 1) =>
  place(x, y, ellipse(0, 0, 2.6, 1.5, '#FFFFFF', `${PLAIN} opacity=".9"`), size, -38)
/**
 * The glint shifts and grows with the radius: at r = 9 it has its full size, at r = 3.4 about 0.38
 * of it.
 */
const pearl = (x: number, y: number, r: number) => circle(x, y, r, nacre) + glint(x - r * 0.35, y - r * 0.4, r / 9)

/**
 * One petal with its foot at 0, 0 is turned in steps of 72 degrees; the middle comes last and
 * hides where the five meet.
 */
const flower = (light: string, deep: string, heart = gold) =>
  many(5, (i) => place(0, 0, path('M0 0C-9 -5 -6 -14 0 -13C6 -14 9 -5 0 0Z', fade(light, deep)), 1, i * 72)) +
  circle(0, 0, 3.4, heart)
/**
 * Takes a finished fill, not two colours, so that a caller can pass plain gold or a fade of its
 * own.
 */
const moon = (fill: string) => path('M3 -12A12 12 0 1 0 11.5 4.500A9.5 9.5 0 0 1 3 -12Z', fill) + glint(-7, -3)
const heart = (light: string, deep: string) => path(heartPath(0, 0, 14), fade(light, deep)) + glint(-6, -4)
const star = path(starPath(0, 1, 13.5, 0.52), gold) + glint(-2.5, -2.5)
const bow = (light: string, deep: string) => {
  // The left half only: the tail, the loop over it, and an unfilled crease that shows just by the
  // stroke it inherits.
  const half =
    path('M-1 1L-9 12L-5 11L-3 14L1 2Z', deep) +
    path('M0 0C-5 -9 -14 -11 -14 -2C-14 7 -5 6 0 0Z', fade(light, deep)) +
    path('M-3 -1Q-6 -3 -9 -2', 'none')
  // The glint stays outside the mirrored half, or it would appear on both loops. The pearl comes
  // last to cover the seam at 0, 0.
  return half + group('transform="scale(-1 1)"', half) + glint(-10, -5, 0.8) + pearl(0, 0, 3.4)
}
/**
 * Body, then translucent facets without an outline, then the bright edges between them. The facets
 * reuse the body's corners, so a change of its outline has to be made in them too.
 */
const cut = (light: string, deep: string) =>
  path('M-7 -9H7L13 -2L0 12L-13 -2Z', fade(light, deep)) +
  path('M-7 -9L-4.5 -2H4.500L7 -9L0 -9L-4.5 -2L0 12L-13 -2Z', '#FFFFFF', `${PLAIN} opacity=".35"`) +
  line('M-12 -2H12M0 -8.500L-4.5 -2L0 11L4.5 -2Z', '#FFFFFF', 0.7, 'opacity=".85"')
/**
 * Its stalk is at 0, 0, so turning it swings the leaf about that point; the blossoms bracelet uses
 * 110 and -70, which point opposite ways.
 */
const leaf = path('M0 0Q3 -9 13 -8Q11 2 0 0Z', fade('#C4F0A0', '#4FB868'))

/** Each fits a square of 30. */
export const gems: Record<Gem, string> = {
  bow: bow('#FFC2DA', '#FF5F95'),
  pearl: many(8, (i) => place(0, 0, circle(0, -10, 3, gold), 1, i * 45)) + pearl(0, 0, 8.5),
  ruby: cut('#FF9FB4', '#D81E48'),
  heart: heart('#FFC2DC', '#F0407E'),
  star,
  flower: flower('#FFFFFF', '#FFB8D8'),
  crown:
    path('M-10 10L-13 -6L-5.5 0L0 -10L5.5 0L13 -6L10 10Z', gold) +
    circle(0, 4.5, 2.6, '#F0405E') +
    [-12.5, 0, 12.5].map((x) => pearl(x, x ? -7 : -11, 2)).join(''),
  butterfly:
    many(2, (i) =>
      group(
        `transform="scale(${i ? -1 : 1} 1)"`,
        path('M0 1C-9 1 -13 11 -6 12C-2 12 0 6 0 1Z', fade('#E6D0FF', '#A67CF5')),
        path('M0 0C-4 -14 -16 -13 -13 -3C-12 2 -5 3 0 1Z', fade('#D0F0FF', '#5FA8F5')),
        circle(-8.5, -5, 1.9, '#FFFFFF', PLAIN),
      ),
    ) + ellipse(0, 1, 1.7, 6, gold),
}

/** Stickers, of the same size. */
export const figures: Record<Figure, string> = {
  heart: heart('#FF7F9A', '#E82A58'),
  star,
  flower: flower('#FFFFFF', '#FFF0F6'),
  cherry:
    path('M-6 3Q-4 -7 2 -12Q3 -4 6 4', 'none') +
    place(2, -11, leaf, 0.75, 30) +
    [-6.5, 6].map((x, i) => circle(x, 6 + i, 5.8, fade('#FF7080', '#D81E3E')) + glint(x - 2, 4 + i, 0.7)).join(''),
  moon: moon(gold) + place(7, -5, star, 0.36),
  shell:
    path('M-4 12L-5 8C-20 -2 -11 -12 0 -12S20 -2 5 8L4 12Z', fade('#FFF4FA', '#FFB0D0')) +
    path('M-2 7L-9 -7M0 7V-10M2 7L9 -7', 'none', 'opacity=".55"'),
}

/**
 * Drawn at the size of the gems, as ring enlarges them 1.75 times. The heart gets its gold rim
 * from a larger heart, 1.12, lying behind one of 0.82.
 */
const STONES: Record<Ring, string> = {
  diamond: cut('#F0FBFF', '#6FC0F8'),
  heart: place(0, 0, path(heartPath(0, 0, 14), gold), 1.12) + place(0, 0.2, heart('#FF9FC0', '#E82A68'), 0.82),
  flower: flower('#FFF1F6', '#FF8FBA', nacre),
  moon: figures.moon,
  crown: gems.crown,
}
const metal = gradient([[0, '#E8982A'], [0.3, '#FFF6C8'], [0.65, '#FFD75A'], [1, '#D9861E']], 'right') // prettier-ignore

/** From the left side of something so wide round its front to the right: at both sides it turns away steeply. */
const round = (half: number, sag: number, y = 0) =>
  `${-half} ${y - sag}C${-half * 0.8} ${y + sag / 3} ${half * 0.8} ${y + sag / 3} ${half} ${y - sag}`
/** A band that goes round there; its own thickness ends it. */
const band = (half: number, height: number, sag: number, fill: string) => {
  const end = `q${height * 0.2} ${height / 2} 0 ${height}`
  // A negative half makes round run from right to left, so the lower edge leads back. For the ring
  // (36.6, 12, 8) the right end goes from y = -8 down to 4, just where the lower edge starts, and
  // the last curve climbs 12 to the beginning.
  return path(
    `M${round(half, sag)}${end}L${round(-half, sag, height)}q${-height * 0.2} ${-height / 2} 0 ${-height}Z`,
    fill,
  )
}

/** As wide as the middle finger. */
export const ring = (name: Ring) =>
  place(0, -3, band(36.6, 12, 8, metal)) +
  [-27, 27].map((x) => pearl(x, 1.6, 3.4)).join('') +
  group('stroke-width="1"', place(0, 0, STONES[name], 1.75))

/** A place on the arc round the wrist, from -1 to 1. */
const arc = (share: number): [number, number] => [92 * Math.sin(share * 1.25), 34 * Math.cos(share * 1.35) - 38]
/** Beads from both ends to the middle, so that the nearer ones cover the farther. */
const beads = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => [i, (2 * i) / (count - 1) - 1] as const)
    .sort((a, b) => Math.abs(b[1]) - Math.abs(a[1]))
    .map(([i, share]) => place(...arc(share), draw(i)))
    .join('')
/**
 * A link and a body 27 below it, hung upright wherever it is on the arc. The thinner stroke makes
 * up for the scale: 1.1 * 1.35 is about 1.5.
 */
const charm = (share: number, body: string) =>
  place(...arc(share), circle(0, 8, 4, 'none') + group('stroke-width="1.1"', place(0, 27, body, 1.35)))
/**
 * Dividing the stroke by the scale keeps outlines equally thick at any size: at 2.9 it is set to
 * 0.59 and comes out as 1.7 again.
 */
const large = (body: string, scale: number) => group(`stroke-width="${1.7 / scale}"`, place(0, 0, body, scale))

const satin = gradient([[0, '#D93F7C'], [0.16, '#FF8DB8'], [0.5, '#FFB0D0'], [0.84, '#FF8DB8'], [1, '#D93F7C']], 'right') // prettier-ignore

export const bracelets: Record<Bracelet, string> = {
  pearls: beads(13, () => pearl(0, 0, 10.5)) + charm(0, figures.shell),
  charms:
    charm(-0.42, gems.heart) +
    charm(0, star) +
    charm(0.42, moon(fade('#E6DAFF', '#A684F2'))) +
    beads(21, () => circle(0, 0, 6, gold)),
  ribbon:
    place(0, -8, band(88, 22, 30, satin)) +
    line(`M${round(84, 26, 3)}`, '#FFFFFF', 2, 'stroke-dasharray="5 6"') +
    place(0, 0, large(gems.bow, 2.9)),
  blossoms:
    beads(12, (i) => place(0, 0, leaf, 1.5, i % 2 ? 110 : -70)) +
    beads(7, (i) => large(i % 2 ? gems.flower : flower('#FFF1F6', '#FF8FBA'), i === 3 ? 1.7 : 1.2)),
}

const HENNA = '#D8568E'
/**
 * Points up and starts 12 from the middle, just outside the mandala's central disc of 10; the
 * caller turns it into place. Its curves follow from the length, so a longer petal is wider too.
 */
const petal = (length: number, fill: string) =>
  path(`M0 -12C${-length / 4} ${-length / 2} ${-length / 6} ${-length * 0.8} 0 ${-length}C${length / 6} ${-length * 0.8} ${length / 4} ${-length / 2} 0 -12Z`, fill) // prettier-ignore

/** Painted on the back of the hand. */
export const tattoos: Record<Tattoo, string> = {
  mandala: group(
    `stroke="${HENNA}"`,
    many(8, (i) => place(0, 0, petal(44, '#E6DAFF') + circle(0, -53, 2.6, HENNA), 1, i * 45 + 22.5)),
    many(8, (i) => place(0, 0, petal(60, '#FFC2DA') + path('M0 -18V-40', 'none'), 1, i * 45)),
    circle(0, 0, 10, gold),
  ),
  stars: group(
    `stroke="#B57AE0"`,
    line('M-52 44Q-40 -10 0 0T52 -44', '#C9A6F5', 16, `filter="${blur(6)}" opacity=".5"`),
    many(5, (i) => {
      // The lists hold one value for each of the five stars. The second and fourth move 6
      // outwards, from -25 and 25 to -31 and 31, to make room for the big one in the middle.
      const [x, y] = [i * 25 - 50, [44, 10, 0, -10, -44][i]!]
      return path(starPath(x + (i % 2) * (i - 2) * 6, y, [9, 13, 22, 13, 9][i]!), i % 2 ? '#E6DAFF' : gold)
    }),
    many(6, (i) => place(0, 0, circle(0, -36 - (i % 2) * 10, 2, '#FFFFFF'), 1, [-50, -20, 8, 130, 160, 188][i]!)),
  ),
}

/** The outline that all of them share. */
export const outlined = (body: string, width: number) =>
  group(`stroke="#8A2F5A" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`, body)
