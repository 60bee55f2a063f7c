import {
  add3,
  arm,
  borders,
  calmEdge,
  girth,
  gradient,
  grid,
  join,
  lerp3,
  map,
  melt,
  mix,
  mixWeights,
  neighboursOf,
  smooth,
  softShading,
  torso,
  weightsAt,
} from '../../doll'
import type { Cut, Surface, Vec3 } from '../../doll'
import { bodice, closeBehind, NECKS } from './bodice'
import type { Bodice } from './bodice'
import { edges, evened, fanned, hoop, pieceOf, piping, shifted, sparing, strip, sunkOnCrest } from './edge'
import type { Knot, Seam } from './edge'
import { heightOver, outermost } from './laid'
import { deeper, paler, rgb } from './color'
import type { Color } from './color'
import type { Palette } from '../../themes'
import type { Loose } from './shell'
import {
  above,
  armhole,
  below,
  aroundTrunk,
  crewNeck,
  roundNeck,
  sewnTo,
  shell,
  tinted,
  underSleeve,
  within,
} from './shell'

/** Her upper body with shallow armpits. */
const SHOULDERS: Loose = {
  name: 'shoulders',
  field: (x, y, z) => melt(torso(x, y, z), arm(x, y, z), mix(0.11, 0.028, smooth(1.19, 1.25, y))),
  low: [-0.2535, 1.13, -0.12],
  high: [0.253, 1.34, 0.12],
}

const sailorRise = (at: Vec3) => Math.max(0, (at[1] - 1.168) / 0.105)
/** Metres within the outer edge of a sailor's collar, and within its opening in front. */
const sailorOuter: Cut = (at) => {
  const side = Math.abs(at[0])
  const behind = Math.min(0.074 - side, at[1] - 1.16)
  return mix(behind, melt(0.01 + 0.115 * sailorRise(at) ** 0.9, 0.074, 0.055) - side, smooth(-0.022, 0.006, at[2]))
}
// It meets her neckline beside her neck: what is worn below would end there in a corner above it.
const sailorInner: Cut = (at) => Math.max(Math.abs(at[0]) - 0.0235 * sailorRise(at), -0.02 - at[2])

/** A sailor's collar. In its picture v runs from its outer edge inwards, so that stripes follow the edge. */
export function sailorCollar(gap = 0.0085): Surface {
  const cloth = shell({
    keep: [sailorOuter, sailorInner, (at) => roundNeck()(at) - 0.0015, (at) => at[1] - 1.155],
    // Its edge lies close where it crosses her shoulder, or it would stand up there as a corner, and so it does round her neck: from
    // the side one would look in under it at the end of what is worn below.
    gap: (at, normal) =>
      gap +
      0.0008 -
      0.0024 * smooth(0.016, 0, sailorOuter(at)) * smooth(0.5, 0.85, normal[1]) -
      0.004 * smooth(0.016, 0.002, sailorInner(at)) * smooth(1.25, 1.266, at[1]),
    loose: { ...SHOULDERS, name: 'finer shoulders', cell: [0.0075, 0.0085, 0.0075] },
    calm: 12,
    // Over fewer points the outline of her shoulder has corners.
    share: 1,
  })
  // Once more: of fewer triangles its edge is ragged again.
  const surface = calmEdge(cloth, 6)
  return map(surface, ({ at, weights }) => ({
    uv: [at[0] * 6, Math.min(0.98, Math.max(0.02, sailorOuter(at) / 0.045))],
    // Down her back it goes with her trunk, or lifted arms would make waves of its edge.
    weights: mixWeights(weights, weightsAt(at, { armless: true }), 0.7 * smooth(-0.02, -0.05, at[2])),
  }))
}

/** What is worn below it ends under it over her shoulders, or it would come through when she lifts her arms. */
export const underSailorCollar: Cut = (at) =>
  Math.max(0.021 - sailorOuter(at), Math.min(0.0045 - sailorInner(at), 1.25 - at[1]), 1.235 - at[1])

export interface CollarOptions {
  color: Color
  edge?: Color
  /** Metres from the neck outwards. */
  wide?: number
  gap?: number
  /** Half the gap in front, and scallops round the edge. */
  split?: number
  scallops?: number
  /** A wide one hangs from the shoulders instead of following her skin into the armpits. */
  hanging?: boolean
  /** What it lies on over her shoulders, where it would stand off. */
  over?: Surface[]
}

/** Straps and vests end hidden under a flat collar, or they would lift it from her shoulders. */
export const underCollar = below(1.283)

/** Without the dents that it has behind a place from the cloth below it; every second round keeps it from shrinking. */
function ironed(surface: Surface, rounds = 24, front = Infinity): Surface {
  const beside = neighboursOf(surface)
  const rim = new Set(borders(surface).flat())
  let places = surface.points.map(({ at }) => at)
  for (let round = 0; round < rounds; round++)
    places = places.map((at, i) => {
      if (at[2] > front || rim.has(surface.points[i]!) || !beside[i]!.size) return at
      const sum = [...beside[i]!].reduce<Vec3>((all, j) => add3(all, places[j]!), [0, 0, 0])
      return lerp3(at, sum.map((x) => x / beside[i]!.size) as Vec3, round % 2 ? -0.62 : 0.6)
    })
  return { ...surface, points: surface.points.map((point, i) => ({ ...point, at: places[i]! })) }
}

/** A flat round collar, open in front. */
export function roundCollar({
  color,
  edge,
  wide = 0.03,
  gap = 0.0075,
  split = 0.0025,
  scallops = 0,
  hanging = false,
  over = [],
}: CollarOptions): Surface {
  const out = (at: Vec3) => {
    const angle = Math.atan2(at[0], at[2] + 0.012)
    const wave = scallops ? 0.006 * Math.abs(Math.sin((angle * scallops) / 2)) : 0
    // Metres from the line where the neck begins; it sinks in front.
    const away = Math.max(0, Math.hypot(at[0] * 0.9, at[2] + 0.012) - 0.036)
    return wide + wave - Math.hypot(away, Math.max(0, 1.287 - 0.012 * Math.cos(angle) - at[1]))
  }
  const height = heightOver(over)
  const neck = crewNeck(0.0345)
  const cloth = shell({
    keep: [
      out,
      (at) => neck(at) - 0.001,
      (at) => (at[2] > 0 ? Math.abs(at[0]) - split - 0.35 * Math.max(0, 1.262 - at[1]) : 1),
    ],
    // Its edge lies close to the crest of her shoulder, or it would stand up there as a corner.
    gap: (at, normal) => {
      const lower = hanging ? 0 : 0.0035 * smooth(1.255, 1.275, at[1]) + 0.0022 * smooth(0.72, 0.92, normal[1])
      const own = gap + smooth(0.014, 0, out(at)) * (0.001 - lower)
      // At her neck it lies on the blouse, too: standing off, it would show the blouse's edge.
      const close = over.length ? Math.max(smooth(0.5, 0.85, normal[1]), smooth(0.012, 0.003, neck(at))) : 0
      // Close at its edge, and higher where that cloth moves below it.
      const free = (hanging ? 0.0028 : 0.0014) + 0.0014 * smooth(0.004, 0.016, out(at))
      return close ? mix(own, Math.max(0.0045, height(at, normal)) + free, close) : own
    },
    loose: hanging ? SHOULDERS : undefined,
    // Rounds its corners in front, where a trim would break.
    calm: hanging ? 12 : 5,
    // Over fewer points a wide one has corners on her shoulder.
    share: hanging ? 1 : undefined,
  })
  // In front the straps and vest under it would come through.
  const surface = hanging ? ironed(calmEdge(cloth, 8)) : ironed(cloth, 6, 0.03)
  const tint = rgb(color)
  const plain = softShading(
    map(surface, () => ({ color: tint })),
    8,
  )
  if (!edge) return plain
  const cords = edges(surface, 0.004, 3).map((one) => sunkOnCrest(shifted(sparing(one), 0.0007, 0.0008), 0.0022, 0.002))
  return join(plain, ...cords.map((one) => piping(one, 0.0018, edge)))
}

export const KIMONO = aroundTrunk(0.985, 1.3)

/** The upper part of a wrapped gown: its cloth, the white one below it, and the band along its crossed edge. */
export function kimonoTop(
  { second, metal }: Palette,
  { low = 1.15, waist = 0.985, band = second, rim: cord = metal }: KimonoOptions = {},
) {
  const neck = roundNeck(0.039)
  const vee = (at: Vec3) => {
    const front = Math.abs(at[0]) - 0.05 * Math.max(0, (at[1] - low) / 0.13) + 0.0004
    // Softly over the shoulders, or cloth shows in a corner beside the band.
    return mix(neck(at), front, smooth(-0.034, 0.004, at[2]))
  }
  const bodice = shell({
    keep: [neck, vee, above(waist), underSleeve],
    gap: sewnTo(0.0055),
    wrap: KIMONO,
  })
  const line = edges(bodice).find(({ knots }) => knots.every(({ at }) => Math.abs(at[0]) < 0.075 && at[1] > 1.11))!
  const rim = evened(fanned(line))
  // Over her shoulders, which rise beside it, the band lies higher, or cloth would come through.
  // At its point it sinks into the cloth: ending at its full height, it would stand off there to who looks from beside her.
  const sunk = ([, y]: Vec3) => 0.45 * smooth(low + 0.035, low - 0.008, y)
  const over = rim.knots.map((knot) => ({
    ...knot,
    at: add3(knot.at, knot.normal, 0.0014 * smooth(0.45, 0.85, knot.normal[1]) - 0.0046 * sunk(knot.at)),
  }))
  const edge = { ...rim, knots: over }
  // It lies on the cloth and goes with it: flat as it is, it would stand off where her shoulders begin, or sink in on their crest.
  const cloth = outermost([bodice])
  const laid = ({ at, normal }: Knot, height: number) => {
    // Closer on the crest, or its end there would be a hook to who looks from the front.
    const close = 0.6 * smooth(0.45, 0.85, normal[1])
    const place = add3(at, normal, (cloth(at, normal)?.far ?? -height) + height * (1 - sunk(at) - close))
    return { at: place, weights: weightsAt(place) }
  }
  const onCloth = (on: Seam, height: number, rounds?: number) =>
    evened({ ...on, knots: on.knots.map((knot) => ({ ...knot, ...laid(knot, height) })) }, rounds)
  const cordLine = onCloth(shifted(edge, -0.0128, 0.0046), 0.0026)
  // Its crest: wavering with the cloth, it would be a frayed edge to who looks from beside her.
  const crest = onCloth(shifted(edge, -0.006, 0.005), 0.0046, 16)
  const broad = strip(edge, '-.0126 .0012, -.0122 .005, -.006 .005, .001 .0048, .0045 .0032, .006 .0008', {
    color: band,
  })
  // Beside her neck one looks in under its inner edge, to where the white cloth ends.
  const lip = strip(edge, '.006 .0008, .0054 -.0045', { color: deeper(band) })
  const points = broad.points.map((point, i) => {
    const line = Math.floor(i / edge.knots.length)
    const knot = edge.knots[i % edge.knots.length]!
    // Flat over her shoulder, too, where its inner edge would stand up as a corner.
    const flat = line < 5 ? 0.0018 * smooth(0.2, 0.95, knot.normal[1]) : 0
    if (line > 2) return { ...point, at: add3(point.at, knot.normal, -flat) }
    const { at, normal, side, weights } = (line === 2 ? crest : cordLine).knots[i % edge.knots.length]!
    if (line === 2) return { ...point, at, weights }
    // Its outer edge ends inside the cord: beside it, it would show as a sliver.
    return { ...point, at: line ? at : add3(add3(at, normal, -0.002), side, 0.002), weights }
  })
  // Beside her neck it would look out over the band.
  const throat: Cut = (at) => crewNeck(0.036)(at) - 0.007 * smooth(0.02, 0, at[2])
  const inner = shell({
    keep: [
      throat,
      // It ends on the crest of her shoulder: behind, it would look out of the band in shreds.
      (at) => at[2] + 0.014,
      above(1.11),
      (at) => armhole(at) - 0.004,
      (at) => 0.072 - Math.abs(at[0]),
    ],
    gap: 0.002,
  })
  // Without a hem, white in the shade of her chin would run into her skin.
  const border = edges(inner, 0.005).find(({ knots }) => knots.some(({ at }) => at[1] < 1.2))!
  const hem = pieceOf(border, ([x, y]) => Math.min(0.053 - Math.abs(x), y - 1.27))
  return {
    bodice,
    inner: join(tinted(inner, '#ffffff'), piping(sparing(hem), 0.0018, paler(band, 0.28))),
    collar: join({ ...broad, points }, lip, piping(cordLine, 0.0018, cord)),
    // Beside the band one looks down to her shoulder: her skin goes on below it.
    neck: (at: Vec3) => within(neck, vee)(at) - 0.009 * smooth(0.012, -0.006, at[2]),
  }
}
export interface KimonoOptions {
  /** Where the edges cross. */
  low?: number
  /** Height of its lower edge. */
  waist?: number
  band?: Color
  rim?: Color
}

export interface NeckBandOptions {
  color: Color
  /** Height of its middle behind, and how much lower it is in front. */
  y?: number
  sink?: number
  /** Half its height. */
  wide?: number
  gap?: number
  /** Metres over the skin at its edges. */
  rim?: number
  /** Its lower edge turns in to her skin: under one that stands off, the sky would show. */
  closed?: boolean
  /** How much of its height it has behind, where a lifted shoulder hides all but a piece of it. */
  behind?: number
}

/** Metres below the middle of a band round her neck. Where her shoulders begin it rises, or it would spread over them. */
export const belowBand =
  ({ y = 1.3245, sink = 0.035 }: Pick<NeckBandOptions, 'y' | 'sink'> = {}): Cut =>
  ([x, h, z]) =>
    y - (sink * (1 + Math.cos(Math.atan2(x, z + 0.012)))) / 2 + Math.max(0, Math.hypot(x, z + 0.012) - 0.031) - h

/** The upper part of a dress that hangs from a band round her neck: it goes flat under it. */
export function halterTop(wide = 0.03): Bodice {
  const line = belowBand()
  return bodice(within(NECKS.halter(wide), line), {
    gap: (at) => mix(0.0006, 0.0035, smooth(0.007, 0.016, line(at))) - closeBehind(at),
  })
}

/** The trim of its edge dives under the band, whose half height is `wide`: cut off at the band it would end in a stub. */
export const halterTrim = ({ surface }: Bodice, wide: number, radius: number, color: Color): Surface => {
  const line = belowBand()
  // Finer than the usual rim, which cuts the corner below the band, and without the cloth's small steps.
  const fine = evened(edges(surface, 0.002, 2)[0]!, 24)
  // Not at her throat, where the edge may come out below the band.
  const aside: Cut = ([x, y]) => Math.max(Math.abs(x) - 0.014, 1.2 - y)
  const { knots, ...rest } = pieceOf(
    fine,
    within((at) => line(at) - wide + 0.006, aside),
  )
  const sunk = knots.map((knot) => {
    const deep = 1.6 * radius * smooth(wide + 0.0004, wide - 0.0026, line(knot.at))
    return { ...knot, at: add3(knot.at, knot.normal, -deep) }
  })
  return piping(sparing({ ...rest, knots: sunk }), radius, color)
}

/** The place on her neck, at an angle round it, where a line lies; above the line it is negative. */
function onNeck(angle: number, line: Cut): Vec3 {
  const place = (y: number): Vec3 => {
    const out = girth(y, angle, torso, -0.012)
    return [Math.sin(angle) * out, y, -0.012 + Math.cos(angle) * out]
  }
  let [low, high] = [1.23, 1.36]
  for (let i = 0; i < 16; i++) {
    const middle = (low + high) / 2
    if (line(place(middle)) < 0) high = middle
    else low = middle
  }
  return place(low)
}

/** A band that lies on her neck all round. */
export function neckBand({
  color,
  y = 1.3245,
  sink = 0.035,
  wide = 0.0075,
  gap = 0.0036,
  rim = 0.001,
  closed = false,
  behind = 1,
}: NeckBandOptions): Surface {
  const below = belowBand({ y, sink })
  // Round from edge to edge: flat, it would end in a block at both sides of her neck.
  const lines = [-1, -0.65, 0, 0.65, 1].map((share) => share * wide)
  const outs = [rim, mix(rim, gap, 0.75), gap, mix(rim, gap, 0.75), rim]
  if (closed) {
    lines.push(wide)
    outs.push(0)
  }
  const tint = rgb(color)
  return grid(44, lines.length - 1, (u, v) => {
    const row = Math.round(v * (lines.length - 1))
    const angle = u * 2 * Math.PI
    const share = mix(1, behind, smooth(0.3, -0.6, Math.cos(angle)))
    const at = onNeck(angle, (place) => below(place) - lines[row]! * share)
    const normal = gradient(torso, at)
    return {
      at: add3(at, normal, outs[row]!),
      normal,
      weights: weightsAt(at, { armless: true }),
      color: tint,
    }
  })
}

/** A ring round her neck; it sinks in front. */
export const neckRing = (y = 1.303, gap = 0.0022, sink = 0): Seam =>
  hoop(y, gap, { field: torso, centre: -0.012, steps: 44, tilt: (angle) => (-sink * (1 + Math.cos(angle))) / 2 })
