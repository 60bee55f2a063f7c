import {
  add3,
  alongArm,
  arm,
  armRows,
  borders,
  both,
  ELBOW,
  gradient,
  handSurface,
  join,
  lerp3,
  map,
  mix,
  pointElbow,
  roundWhenBent,
  smooth,
  toArm,
  weightsAt,
  WRIST,
} from '../../doll'
import type { Cover, Surface, Triangle, Vec3 } from '../../doll'
import { fading } from './back'
import { Cloth } from './Cloth'
import { alpha, dim } from './color'
import type { Color } from './color'
import { ball, reachOut, seam } from './edge'
import type { Seam } from './edge'
import { sheer } from './garment'
import type { Garment } from './garment'
import { aroundArm } from './shell'
import type { Wrap } from './shell'
import { onSeam, sewnOn, spot } from './spot'
import type { Spot } from './spot'

const TURN = Math.PI * 2

/** A line wound round the left arm between two places down it. */
export function coil(from: number, to: number, turns: number, { start = 0, gap = 0.002, closed = false } = {}): Seam {
  const steps = Math.max(22, Math.round(turns * 26))
  const points = Array.from({ length: steps + 1 }, (_, i) => {
    const down = mix(from, to, i / steps)
    const angle = (start + (turns * i) / steps) * TURN
    const middle = alongArm(down)
    const rim = alongArm(down, Math.cos(angle), Math.sin(angle))
    const { at } = reachOut(arm, middle, add3(rim, middle, -1), 0.06)
    const normal = gradient(arm, at)
    return { at: add3(at, normal, gap), normal, weights: weightsAt(at) }
  })
  return seam(closed ? points.slice(1) : points, 0.006, { closed, ease: 1 })
}
/** A ring round the left arm. */
export const bangle = (down = 0.372, gap = 0.002): Seam => coil(down, down, 1, { gap, closed: true })

/** Every so many knots of a ring, for what is strung on it: its last knot is its first one again. */
export const strung = ({ knots }: Seam, step: number) => knots.filter((_, i) => i % step === 0 && i < knots.length - 1)

/** Balls strung on a ring in turning colours, without their backs, which lie on her arm. */
export const pearls = (ring: Seam, radius: number, colors: Color[]): Surface => {
  // Evenly all round, and the colours as well: the last one would stick in the first, or look like it.
  const count = colors.length * Math.round((ring.knots.length - 1) / 2 / colors.length)
  const even = seam(ring.knots.slice(1), ring.long / count, { ease: 0 })
  return join(
    ...strung(even, 1).map((knot, i) =>
      sewnOn(onSeam(knot), ball(knot.at, radius, knot.weights, colors[i % colors.length], 14)),
    ),
  )
}

/** On the back of the left wrist or arm; angle 0 is outside, .25 towards the thumb. */
export function onArm(down: number, angle = 0, gap = 0.003): Spot {
  const middle = alongArm(down)
  const way = add3(alongArm(down, Math.cos(angle * TURN), Math.sin(angle * TURN)), middle, -1)
  const { at, normal } = reachOut(arm, middle, way, 0.06)
  return spot(add3(at, normal, gap), normal, weightsAt(at), add3(alongArm(0), alongArm(0.1), -1))
}

/** They are tight: on white ones the creases of a sleeve looked like smudges. */
export const GLOVE = (from = 0.26): Wrap => {
  const wrap = aroundArm(from, 0.42, 0.1)
  return { ...wrap, area: { ...wrap.area, creases: undefined } }
}

/** Cloth round the left arm in even rings: her skin, which has few points there, never comes through. */
function tube(from: number, to: number, gap: (at: Vec3) => number): Surface {
  const sides = from < ELBOW + 0.03 ? 16 : 12
  const rows = [from, ...armRows(from, to, 0.018)]
  const points = Array.from({ length: sides * rows.length }, (_, n) => {
    const [down, angle] = [rows[Math.floor(n / sides)]!, ((n % sides) / sides) * TURN]
    const middle = alongArm(down)
    const way = add3(alongArm(down, Math.cos(angle), Math.sin(angle)), middle, -1)
    const { at, normal } = reachOut(arm, middle, way, 0.06)
    return { at: add3(pointElbow(at, normal), normal, gap(at)), normal, weights: weightsAt(at) }
  })
  const triangles = points.slice(sides).flatMap((_, a): Triangle[] => {
    const b = a % sides === sides - 1 ? a + 1 - sides : a + 1
    return [
      [a, b, a + sides],
      [b, b + sides, a + sides],
    ]
  })
  return roundWhenBent({ points, triangles })
}

/**
 * Her forearm fades into the depth of a wide sleeve, between two places down it: to who looks along it, it would end there
 * as a stump. With less than `most` of the colour it is only shaded there, and goes on. Drawn before cloth that one sees it
 * through.
 */
export const intoSleeve = (from: number, to: number, color: string, most = 1): Garment['parts'][number] => {
  const long = to - from
  const fade = new Cloth({ wide: () => 0, long }).ground(alpha(color, most), alpha(color, 0.8 * most), alpha(color, 0))
  const surface = map(
    tube(from, to, () => 0.003),
    ({ at }) => ({ uv: [0.5, (to - toArm(at)[1]) / long] }),
  )
  return [both(surface), sheer(fading(fade.texture()), { name: 'shade' }), 2]
}

/** Of white gloves: brighter ones would have no fingers in her light, and vanish before a white dress. */
export const GLOVE_WHITE = '#ebe3f2'

export interface Gloves {
  surface: Surface
  /** Their upper edges. */
  edges: Seam[]
  cover: Cover
}

export interface GloveOptions {
  hands?: boolean
  gap?: number
  /** What their colour is multiplied by between the fingers: a bright one would turn muddy in the shadows of white. */
  shadow?: Vec3
}

/** Above her wrist: a bent hand would hang off the side of a cuff that reaches over it. */
const CUFF_END = WRIST - 0.02

/** A pair of gloves from a place down the arm; without `hands` only the sleeves of them. */
export function gloves(
  from = 0.26,
  { hands = true, gap = hands ? 0.0013 : 0.002, shadow = dim([1, 1, 1], 1) }: GloveOptions = {},
): Gloves {
  const to = hands ? WRIST + 0.004 : CUFF_END
  // Up to the very rim, and a little wider there: her skin has fewer points than the glove and would come through.
  const cover: Cover = (at) => {
    const down = toArm(at)[1]
    return Math.min(down - from + 0.005, Math.abs(at[0]) - 0.2, hands ? 1 : to - down)
  }
  const wider = (at: Vec3) => gap + Math.max(0, 0.002 - gap) * smooth(from + 0.05, from + 0.015, toArm(at)[1])
  const wrap = GLOVE(from)
  const sleeves = both(map(tube(from, to, wider), (point) => ({ uv: wrap.uv(point) })))
  const rims = borders(sleeves)
    .sort((a, b) => toArm(a[0]!.at)[1] - toArm(b[0]!.at)[1])
    .slice(0, 2)
    .map((loop) => seam(loop))
  if (!hands) return { surface: sleeves, edges: rims, cover }
  // The picture goes on over the wrist; beyond it fingers have the colour of its end: a print would look like nails.
  const shaded = (depth: number, at: Vec3, normal: Vec3) => {
    // Darker at their sides, too: of a hand that points at the player all is in the light, and it would have none.
    const aside = 0.65 * Math.abs(normal[2]) ** 1.5
    return lerp3([1, 1, 1], shadow, Math.max(depth, aside) * smooth(WRIST, WRIST + 0.03, toArm(at)[1]))
  }
  const fingers = map(both(handSurface({ grow: gap + 0.0012, shaded })), (point) => {
    const [u, v] = wrap.uv(point)
    return { uv: [mix(0.5, u, smooth(0.03, 0.1, v)), Math.max(0.03, v)] }
  })
  return { surface: join(fingers, sleeves), edges: rims, cover }
}
