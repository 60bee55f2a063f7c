import type { BufferGeometry } from 'three'
import { FaceBuilder } from './FaceBuilder'
import type { Expression } from './expressions'
import { forSide, lashRibbon, lidHeight, orbit } from './eyes'
import { LAYERS, SKIN_INDEX, SKIN_WINDOW } from './layers'
import type { LayerName } from './layers'
import { jawDrop, lipPoint } from './mouth'
import type { Window } from './paint'
import { EYE_X, calm, dent, features, front, halfWidth, recess, ring } from './shape'
import { EYEBALL, INSIDE } from './skin'
import { clamp, mix, smooth, unit } from './vector'
import type { Point2, Point3 } from './vector'

const placeIn =
  ([x0, y0, width, height]: Window) =>
  (x: number, y: number): Point2 => [(x - x0) / width, (y - y0) / height]
const onSkin = placeIn(SKIN_WINDOW)
/** Behind the ears the skin is one plain colour, taken from the border of its picture. */
const skinPlace = (x: number, y: number, z: number): Point2 =>
  z < -8 ? onSkin(Math.sign(x || 1) * 99, clamp(y, -55, 86)) : onSkin(x, Math.min(y, 86))

const SIDES = [1, -1]
const ahead = (): Point3 => [0, 0.3, 0.95]

/** The doll's face: skin, eyeballs, lids and mouth, and over them ten layers for makeup. */
export function faceGeometry(): BufferGeometry {
  const builder = new FaceBuilder()
  const builds: [number, () => void][] = [[SKIN_INDEX, () => skin(builder)]]
  for (const [name, build] of Object.entries(LAYER_MESHES)) {
    const { index, window } = LAYERS[name as LayerName]
    builds.push([index, () => build(builder, placeIn(window), window)])
  }
  for (const [index, build] of builds.sort((a, b) => a[0] - b[0])) builder.group(index, build)
  return builder.geometry()
}

function skin(g: FaceBuilder) {
  head(g)
  for (const side of SIDES) {
    ear(g, side)
    g.grid(
      20,
      6,
      (u, v) => {
        const angle = u * Math.PI * 2
        const [x, y] = [EYE_X + Math.cos(angle) * 29 * v, Math.sin(angle) * 25 * v]
        return [x * side, y, front(x, y) - dent(x, y) + 0.35]
      },
      (x, y) => onSkin(EYEBALL[0] + ((Math.abs(x) - EYE_X) / 29) * EYEBALL[2], EYEBALL[1] + (y / 25) * EYEBALL[3]),
      { normal: ahead },
    )
    // The ring of skin round the eye does the moving.
    g.grid(48, 7, (u, v, e) => lid(side, u, v, e, 0), skinPlace)
  }
  insideOfMouth(g)
}

function head(g: FaceBuilder) {
  // Columns and rows lie closer together on the front.
  const angleOf = (u: number) => {
    const angle = (u * 2 - 1) * (Math.PI - 1e-5)
    return angle - 0.74 * Math.sin(angle)
  }
  const place = (u: number, v: number, expression?: Expression): Point3 => {
    const t = v < 0.2 ? (v * 0.28) / 0.2 : 0.28 + ((v - 0.2) * 0.72) / 0.8
    const [x, y, z] = ring(t, angleOf(u))
    const onFront = z > 0 && t < 0.86
    const drop = jawDrop(expression) * smooth(-62, -80, y) * smooth(10, 50, z)
    return [x, y - drop, onFront ? z + features(x, y) - dent(x, y) : z]
  }
  // Under the jaw the shading turns away at once: this edge parts the chin from the neck.
  const normal = (p: Point3, _: number, v: number): Point3 => {
    const [x, y, z] = calm(p)
    const under = smooth(0.885, 0.94, v)
    return unit([x, mix(y, -0.9, under), mix(z, 0.2, under)])
  }
  g.grid(64, 52, place, skinPlace, { normal })
}

/** A shallow dish leaning back, its top drawn out to a soft point: she is a fairy. */
function ear(g: FaceBuilder, side: number) {
  const rim = [3.5, 2.2, 2.6, 5, 6, 0]
  g.grid(
    22,
    5,
    (u, v) => {
      const [c, s] = [Math.cos(u * Math.PI * 2), Math.sin(u * Math.PI * 2)]
      const high = Math.max(0, s)
      const back = (c * (9.6 - 3 * high + 2 * Math.min(0, s)) - 4 * s) * v
      const out = rim[Math.round(v * 5)]! * (c < -0.3 ? 1 : 0.8) - back * 0.36
      const y = (s * 16 + high ** 4 * 7) * v
      return [side * (78 - 2 * s * v + out + high ** 4 * 3 * v), y - 10, -9 + back]
    },
    () => onSkin(90, 0),
    {
      normal: (_, u, v) => unit([side * 0.55, 0.25 + 0.3 * Math.sin(u * Math.PI * 2) * v, 0.75]),
      tint: (_, v) => (v < 0.5 ? [0.97, 0.82, 0.8] : v < 0.7 ? [0.99, 0.91, 0.89] : [1, 1, 1]),
    },
  )
}

/** Dark, teeth and tongue: folded to nothing until the lips part. */
function insideOfMouth(g: FaceBuilder) {
  const columns = 18
  g.grid(
    columns,
    2,
    (u, v, e) => {
      const x = (u * 2 - 1) * 12.7
      const [upper, lower] = [lipPoint(x, 0, true, e), lipPoint(x, 0, false, e)]
      const [px, py] = v < 0.5 ? upper : v > 0.5 ? lower : [upper[0], (upper[1] + lower[1]) / 2]
      return [px, py, front(px, py) + 0.35]
    },
    (x) => onSkin(INSIDE[0] + x, INSIDE[1]),
    { normal: ahead },
  )
  g.remap(3 * (columns + 1), (i, [u]) => {
    const row = Math.floor(i / (columns + 1))
    return [u, onSkin(0, INSIDE[1] + (1 - row) * INSIDE[3] * 0.9)[1]]
  })
}

function lid(side: number, u: number, v: number, expression: Expression | undefined, above: number): Point3 {
  const [x, y] = orbit(u, v, forSide(expression, side))
  return [x * side, y, front(x, y) + lidHeight(v) + above]
}

type LayerMesh = (g: FaceBuilder, uv: (x: number, y: number) => Point2, window: Window) => void

/** A layer over a whole part of the face, `above` mm over the skin. */
const flat =
  (
    above: number,
    columns: number,
    rows: number,
    move: (x: number, y: number, expression?: Expression) => Point2 = (x, y) => [x, y],
  ): LayerMesh =>
  (g, uv, [x0, y0, width, height]) => {
    // A window is a little wider than what is painted in it, so that the mesh may end before its border.
    const edge = 4
    g.grid(
      columns,
      rows,
      (u, v, e) => {
        const y = y0 + edge + v * (height - 2 * edge)
        const side = Math.min(x0 + width - edge, 0.93 * halfWidth(y))
        // Columns lie closer together over the nose.
        const across = u * 2 - 1
        const [px, py] = move(Math.sign(across) * Math.abs(across) ** 1.4 * side, y, e)
        return [px, py, front(px, py) + above]
      },
      uv,
    )
  }

const GAZE: Partial<Record<Expression, Point2>> = {
  lookLeft: [5, 0],
  lookRight: [-5, 0],
  lookUp: [0, 3.6],
  lookDown: [0, -3.6],
}
const iris =
  (above: number): LayerMesh =>
  (g, uv) => {
    for (const side of SIDES) {
      g.grid(
        10,
        8,
        (u, v, e) => {
          const size = e === 'wide' ? 0.92 : 1
          const [dx, dy] = (e && GAZE[e]) ?? [0, 0]
          const x = EYE_X * side + (u - 0.5) * 48 * size + dx
          const y = (v - 0.5) * 48 * size + dy
          return [x, y, front(x, y) - recess(x) + above]
        },
        uv,
      )
    }
  }

/** Where a point of a brow goes; `inner` is 1 at the nose, 0 at the temple. */
const BROWS: Partial<Record<Expression, (inner: number) => Point2>> = {
  browsUp: () => [0, 5],
  browsDown: () => [0, -3],
  joy: () => [0, 1.6],
  wide: () => [0, 2],
  sad: (inner) => [1.5 * inner, 5.5 * inner - 2.5 * (1 - inner)],
  angry: (inner) => [-3 * inner, -6.5 * inner + 1.5 * (1 - inner)],
}
function browPoint(x: number, y: number, expression?: Expression): Point2 {
  const move = expression && BROWS[expression]
  if (!move) return [x, y]
  const [dx, dy] = move(smooth(58, 18, Math.abs(x)))
  return [x + dx * Math.sign(x), y + dy]
}

const LAYER_MESHES: Record<LayerName, LayerMesh> = {
  pupil: iris(0.95),
  glint: iris(1.15),
  blush: flat(0.9, 28, 10),
  lips: (g, uv) => {
    for (const half of SIDES) {
      g.grid(
        18,
        3,
        (u, v, e) => {
          // The halves overlap a little, or the skin would shine through between closed lips.
          const [x, y] = lipPoint((u * 2 - 1) * 16, half * (v * 10 - 0.2), half > 0, e)
          return [x, y, front(x, y) + 0.6]
        },
        uv,
      )
    }
  },
  dirt: flat(1, 26, 28),
  pattern: flat(1.2, 26, 30),
  shadow: (g, uv) => {
    for (const side of SIDES) g.grid(48, 6, (u, v, e) => lid(side, u, v, e, 0.25), uv)
  },
  lash: (g, uv) => {
    const heights = [-9, -0.5, 3, 5.5, 9.5, 15]
    for (const side of SIDES) {
      g.grid(
        60,
        5,
        (u, v, e) => {
          const height = heights[Math.round(v * 5)]!
          const [x, y] = lashRibbon(u, height, forSide(e, side))
          return [x * side, y, front(x, y) + 1.4 + Math.max(0, height) * 0.12]
        },
        uv,
      )
    }
  },
  brow: flat(1.1, 40, 7, browPoint),
  free: flat(1.3, 4, 4),
}
