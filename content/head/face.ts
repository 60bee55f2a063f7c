import type { BufferGeometry } from 'three'
import { seamNormal } from '../doll/shape/neckSeam'
import { add3 } from '../doll/shape/vector'
import { HEAD_SOCKET } from '../doll/skeleton'
import { FaceBuilder } from './FaceBuilder'
import type { Tint } from './FaceBuilder'
import { EAR_RINGS, earNormal, earOnSkin, earPoint, earTint } from './ear'
import type { Expression } from './expressions'
import {
  LASH_HEIGHTS,
  LID_ROWS,
  UPPER,
  aroundEye,
  forSide,
  isUpper,
  lashRibbon,
  lidHeight,
  orbit,
  slanting,
} from './eyes'
import { LAYERS, SKIN_INDEX, SKIN_WINDOW } from './layers'
import type { LayerName } from './layers'
import { MOUTH_END, isParting, jawDrop, lipPoint, partedBy, partedSkin } from './mouth'
import type { Window } from './paint'
import { paintedParts } from './painted'
import {
  EYE_X,
  JAW_EDGE,
  RECESS,
  angleAt,
  calm,
  dent,
  features,
  front,
  lowered,
  nape,
  ring,
  socket,
  toSocket,
} from './shape'
import { EYEBALL, INSIDE } from './skin'
import { blend, clamp, mix, smooth, unit } from './vector'
import type { Point2, Point3 } from './vector'

const placeIn =
  ([x0, y0, width, height]: Window) =>
  (x: number, y: number): Point2 => [(x - x0) / width, (y - y0) / height]
const onSkin = placeIn(SKIN_WINDOW)
/** Behind the ears the skin is one plain colour, taken from the border of its picture. */
const skinPlace = (x: number, y: number, z: number): Point2 =>
  z < -8 ? onSkin(Math.sign(x || 1) * 99, clamp(y, -55, 86)) : onSkin(x, Math.min(y, 86))

const SIDES = [1, -1]
/** An eye draws back from a lid that comes down, or it would come through it in specks, mm. */
const underLid = (side: number, expression?: Expression) =>
  ['blink', 'joy', 'sleepy'].includes(forSide(expression, side)!) ? 1.6 : 0
/** Above the inner corner the lids of slanting eyes lie flat: what is below lies deeper there, or it would come through them, mm. */
const underSlant = (x: number, y: number) => 0.8 * smooth(20, 14, Math.abs(x)) * smooth(-4, 6, y)
/** The same for the white of the eye at the outer corner. */
const underCorner = (x: number) => smooth(57, 65, x)
const RADIANS = Math.PI / 180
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
      18,
      3,
      (u, v, e) => {
        const angle = u * Math.PI * 2
        // Its lower edge sinks with the inner corner of a slanting eye, or skin would show between it and the lower lid.
        const sinks = e === 'slant' && v === 1 && u > 0.5 ? Math.min(0, slanting(EYE_X + Math.cos(angle) * 29)) : 0
        const [x, y] = [EYE_X + Math.cos(angle) * 29 * v, Math.sin(angle) * 25 * v]
        const deep = underLid(side, e) + underSlant(x, y) + underCorner(x)
        return [x * side, y + sinks, front(x, y) - dent(x, y) + 0.35 - deep]
      },
      (x, y) => onSkin(EYEBALL[0] + ((Math.abs(x) - EYE_X) / 29) * EYEBALL[2], EYEBALL[1] + (y / 25) * EYEBALL[3]),
      // The white of an eye turns outwards with it, or it would lie in the shade from the side; that of the far eye would if it
      // turned as far as her temple does.
      { normal: ([x]) => unit([clamp(x, -30, 30) / 42, 0.25, 0.9]) },
    )
    // The ring of skin round the eye does the moving.
    const neckAt = (x: number, y: number) => likeNeck(angleAt(x, y), y)
    g.grid(...LID, (u, v, e) => lid(side, u, v, e, 0), skinPlace, {
      normal: (p) => skinNormal(p, p, neckAt(p[0], p[1])),
      tint: (u, v) => [1, 1, 1, 1 - neckAt(...orbit(u, LID_ROWS[Math.round(v * LID[1])]!))],
    })
  }
  insideOfMouth(g)
}

/** Columns and rows of the ring of skin round an eye; eye shadow lies on the same ones. */
const LID = [40, LID_ROWS.length - 1] as const

/** Lines of the face's mesh: degrees from the nose, and places on the rings, closest where her profile and her chin bend most. */
const HALF = [1, 2, 4, 6.5, 10, 15, 20.3, 25.5, 31, 36, 42, 49, 58, 70, 79]
const COLUMNS = [...HALF.map((angle) => -angle).reverse(), 0, ...HALF].map((angle) => (angle * Math.PI) / 180)
const ROWS = [
  0, 2.4, 4.3, 4.75, 5.1, 5.35, 5.8, 6.05, 6.3, 6.48, 6.66, 6.85, 6.95, 7.05, 7.3, 7.45, 7.65, 7.85, 8.15, 8.25, 8.35,
  8.5, 8.6, 9.05, 9.25, 9.7, 9.9, 10.2, 10.4, 10.6, 10.75, 10.9, 11, 12,
].map((row) => row / 12)
/**
 * The rest of the head, mostly under hair, has wider lines; close ones only below her ears, where her outline runs. They go
 * round the back from one edge of the face to the other, and a little under it, or one would see specks of light between them.
 */
const BACK_COLUMNS = [76, 79, 94, 112, 134, 156, 180, 204, 226, 248, 266, 281, 284].map(
  (angle) => (angle * Math.PI) / 180,
)
const BACK_ROWS = [
  0, 2.6, 5, 6.2, 6.9, 7.3, 7.45, 7.8, 8, 8.2, 8.4, 8.7, 9.5, 9.75, 10, 10.15, 10.55, 10.65, 11, 12,
].map((row) => row / 12)
/** Which of them runs down the middle of her back. */
const BACK = 6
/** From this row on the mesh turns under the jaw. */
const JAW = 0.86

const intoNeck = (t: number) => (t - JAW_EDGE) / (1 - JAW_EDGE)

/** Behind the edge of her jaw the head ends in a lip that turns up into it: her neck, which belongs to the body, comes out there. */
function lip(angle: number, share: number): Point3 {
  const [x, y, z] = ring(JAW_EDGE, angle)
  return [x * (1 - 0.13 * share), y + 4.5 * share, z * (1 - 0.13 * share)]
}

/** A place on the head without its eye sockets. */
function onHead(angle: number, t: number, expression?: Expression): Point3 {
  const [x, y, z] = t > JAW_EDGE ? lip(angle, intoNeck(t)) : ring(t, angle)
  // The lip's end stays where it is, or under an opening mouth one would look in.
  const drop = t > JAW_EDGE ? 0 : jawDrop(expression) * smooth(-62, -80, y) * smooth(10, 50, z)
  const [up, back] = z > 50 ? partedSkin(x, y, expression) : [0, 0]
  return [x, y - drop + up, z > 0 ? z - back + features(x, y) * (1 - smooth(JAW - 0.02, 0.92, t)) : z]
}

/** On the edge of the face all runs straight between the wider lines behind it: neither gap nor step of shade opens there. */
function onEdge<T>(t: number, read: (t: number) => T, between: (a: T, b: T, share: number) => T): T {
  const next = Math.max(
    1,
    BACK_ROWS.findIndex((row) => row >= t),
  )
  const [above, below] = [BACK_ROWS[next - 1]!, BACK_ROWS[next]!]
  return between(read(above), read(below), (t - above) / (below - above))
}

/** Under her jaw and behind it she shades as the neck does that comes out there. The skin round her eyes reaches that far, too. */
const likeNeck = (angle: number, y: number) => {
  const degrees = Math.acos(Math.cos(angle)) / RADIANS
  // Before her ear it begins higher: her neck, which lies on her cheek there, would end in a line.
  const higher = 15 * smooth(60, 79, degrees)
  return smooth(44, 79, degrees) * smooth(30 + higher, higher, y)
}
const skinNormal = (p: Point3, shaded: Point3, neck: number): Point3 =>
  unit(blend(calm(shaded), seamNormal(add3(toSocket(p), HEAD_SOCKET)), neck))

function head(g: FaceBuilder) {
  headPart(g, COLUMNS, ROWS)
  // In two halves: a quad between them would show the whole picture of her skin, from one edge to the other, at her nape.
  headPart(g, BACK_COLUMNS.slice(0, BACK + 1), BACK_ROWS, 1)
  headPart(g, BACK_COLUMNS.slice(BACK), BACK_ROWS, -1)
}

/** `side` is 1 on the left half behind her face and -1 on the right one. */
function headPart(g: FaceBuilder, angles: number[], places: number[], side = 0) {
  const [columns, rows] = [angles.length - 1, places.length - 1]
  const place = (u: number, v: number, expression?: Expression): Point3 => {
    const [angle, t] = [angles[Math.round(u * columns)]!, places[Math.round(v * rows)]!]
    const read = (at: number) => onHead(angle, at, expression)
    const [x, y, z] = u % 1 ? read(t) : onEdge(t, read, blend)
    const tucked = side && u === (side > 0 ? 0 : 1) ? 0.988 : 1
    return z > 0 ? [x * tucked, lowered(y), z * tucked - socket(x, y)] : nape([x * tucked, lowered(y), z])
  }
  const neckAt = (p: Point3, u: number) => likeNeck(angles[Math.round(u * columns)]!, p[1])
  // The hollows behind the eyeballs are not seen: her skin is shaded as if it went on.
  const normal = (p: Point3, u: number) =>
    skinNormal(p, p[2] > 0 ? [p[0], p[1], p[2] + socket(p[0], p[1])] : p, neckAt(p, u))
  // Behind the eyeballs nobody sees it.
  const keep = (corners: Point3[]) =>
    corners.some(([x, y, z]) => z < 0 || Math.abs(x) < 12 || Math.hypot((Math.abs(x) - EYE_X) / 33, y / 29.5) > 0.84)
  /** Under the jaw and behind it she has one plain colour. In the picture it also lies between chin and ear. */
  const colour = (x: number, y: number, z: number, u: number, v: number): Point2 => {
    const under = places[Math.round(v * rows)]! > JAW_EDGE + 0.01
    return side && (under || Math.abs(angles[Math.round(u * columns)]! - Math.PI) < 1.6)
      ? skinPlace(side, y, -99)
      : skinPlace(x, y, z)
  }
  /** Towards the edge of her jaw it takes the light as her neck does, which goes on there. */
  const tint = (u: number, v: number): Tint => {
    const toJaw = smooth(JAW, JAW_EDGE, places[Math.round(v * rows)]!)
    return [1, 1, 1, 1 - Math.max(toJaw, neckAt(place(u, v), u))]
  }
  g.grid(columns, rows, place, colour, { normal, tint, keep })
}

function ear(g: FaceBuilder, side: number) {
  const columns = 26
  const ring = (v: number) => Math.round(v * EAR_RINGS)
  g.grid(
    columns,
    EAR_RINGS,
    (u, v) => earPoint(side, u, ring(v)),
    () => [0, 0],
    {
      normal: (_, u, v) => earNormal(side, u, ring(v)),
      tint: (u, v) => earTint(u, ring(v)),
    },
  )
  g.remap((columns + 1) * (EAR_RINGS + 1), (i) =>
    onSkin(...earOnSkin((i % (columns + 1)) / columns, Math.floor(i / (columns + 1)))),
  )
}

/** Lips that part, and what lies between them, stand a little further out than closed ones. */
const parted = (expression?: Expression) => (isParting(expression) ? 0.3 : 0)
/** Between her lips it lies so much deeper, mm. */
const HOLLOW = 0.6

/** A point of a lip on the skin, which parts with it. */
function onLips(x: number, height: number, upper: boolean, expression?: Expression): Point3 {
  const [px, py] = lipPoint(x, height, upper, expression)
  return [px, py, front(px, py - partedBy(px, upper, expression))]
}

/** Lines across the inside of her mouth, as shares of the way down: teeth end at the second one, her tongue begins at the fourth. */
const INSIDE_LINES = [0, 0.37, 0.47, 0.57, 1]

/**
 * Dark, teeth and tongue, under her skin until the lips part, deepest at the corners, or a smile would end in dots. Teeth and
 * tongue wait behind the lips and come out in a laugh only: half open, her mouth would be a pile of stripes.
 */
function insideOfMouth(g: FaceBuilder) {
  // The same places across as the lips have, or one would look past it at the corners.
  const columns = 10
  const rows = INSIDE_LINES.length - 1
  g.grid(
    columns,
    rows,
    (u, v, e) => {
      const row = Math.round(v * rows)
      const share = Math.abs(u * 2 - 1)
      const x = (u * 2 - 1) * MOUTH_END
      // At the corners it reaches under the lower lip, whose points lie wider apart: skin would show in between.
      // Closed it has no height there, or its ends would be dark specks beside her mouth.
      const under = isParting(e) ? 1.3 * smooth(0.3, 0.6, share) * smooth(1, 0.8, share) : 0
      // So far behind the lips all but the middle line waits, mm: from a mouth two thirds open, teeth and tongue look out.
      const hidden = e === 'laugh' ? 0 : (isParting(e) ? 0.5 : 5.5) * (1 - share ** 2)
      const [upper, lower] = [
        overSkinAtMouth(x, hidden, true, e),
        overSkinAtMouth(x, -Math.max(under, 0.8 * hidden), false, e),
      ]
      const down = e === 'laugh' ? INSIDE_LINES[row]! : Math.sign(row - 2) / 2 + 0.5
      const [px, py, z] = blend(upper, lower, down)
      // Deepest above, where it reaches beyond the lip.
      if (!isParting(e))
        return [px, py, z - mix(0.05, 0.9, smooth(0.3, 1, share)) - hidden * [0.3, 0.3, 0.06, 0.1, 0.1][row]!]
      // Its upper edge keeps well behind the lip, or teeth would come through that in scraps.
      return [px, py, z - hidden + (row ? 0.25 : 0) - HOLLOW * (1 - Math.abs(2 * down - 1))]
    },
    () => [0, 0],
    { normal: ahead },
  )
  // All across it has the colours of the picture's middle: slanting edges, drawn out so far, would have teeth of their own.
  g.remap((rows + 1) * (columns + 1), (i) => {
    const down = INSIDE_LINES[Math.floor(i / (columns + 1))]!
    return onSkin(INSIDE[0], INSIDE[1] + (1 - 2 * down) * INSIDE[3] * 0.9)
  })
}

/**
 * A lowered lid comes forward instead of following the face: a blink is added to it, and must not sink into her cheek. Slanting
 * eyes follow it as their closed lids do, or in a blink one lid would come to lie over the lashes of the other.
 */
function eyeDepth(moved: Point2, rest: Point2, expression?: Expression): number {
  const lower = moved[1] - rest[1]
  if (expression === 'lidded') return front(...rest) - 0.16 * lower
  if (expression !== 'slant') return front(...moved)
  const likeShut = front(...rest) + front(rest[0], SHUT + lower) - front(rest[0], SHUT)
  return mix(likeShut, front(...moved), smooth(63, 70, rest[0]))
}
/** Height of the line between closed lids, mm. */
const SHUT = -9

/**
 * In the corners lids and lashes lie flat, or they would stand out beyond the bridge of her nose from the side, and one would look
 * in under the far lid at the temple.
 */
const flatInCorners = (x: number) => mix(0.25, 1, smooth(14, 26, x) * smooth(60, 46, x))

/**
 * On the bridge of her nose the ring of skin lies a little higher, or the head's own wide lines would cut through it. Its
 * border sinks into them: from the side one would look in under it, at a thin line of the far eye.
 */
const overBridge = (x: number, v: number) => mix(0.3, -1, smooth(0.75, 1, v)) * smooth(15, 9, x)

function lid(side: number, u: number, row: number, expression: Expression | undefined, above: number): Point3 {
  const v = LID_ROWS[Math.round(row * LID[1])]!
  const own = forSide(expression, side)
  const [x, y] = orbit(u, v, own)
  // A closed lid runs straight from its last line but one up to the brow: from there, it would cut through the brow's bone,
  // and from afar the rim of the iris would come through it.
  // Not beyond the eye nor beside the nose, where that would be a step in the outline of a turned face.
  const arch =
    own === 'blink' && isUpper(u)
      ? (0.8 * smooth(0.22, 0.45, v) + 3 * smooth(0.5, 0.7, v)) *
        smooth(1, 0.7, v) *
        smooth(68, 58, x) *
        smooth(14, 28, x)
      : 0
  return [
    x * side,
    y,
    eyeDepth([x, y], orbit(u, v), expression) + lidHeight(v) * flatInCorners(x) + overBridge(x, v) + above + arch,
  ]
}

/** Inside an open eye the ribbon of lashes is the lid's shade. It lies down on the eyeball, or it would hang in the air from the side. */
const intoEye = (x: number, height: number, expression?: Expression) =>
  expression === 'blink' || expression === 'joy'
    ? 0
    : (RECESS + flatInCorners(x) * 0.9 - 0.95) * smooth(-0.5, -9, height)

type LayerMesh = (g: FaceBuilder, uv: (x: number, y: number) => Point2, window: Window) => void

/**
 * Paint passes high over the lids. Outside them, on the edge of her cheeks, between her brows and on her nose, it would stand
 * out beside her turned face.
 */
const overSkin = (x: number, y: number, above: number) => {
  const [side, outside] = [Math.abs(x), smooth(0.9, 1.03, aroundEye(Math.abs(x), y))]
  const cheek = smooth(36, 50, side) * smooth(0, -10, y)
  const middle = Math.max(smooth(27, 13, side) * smooth(20, 30, y), smooth(16, 9, side) * smooth(-46, -41, y))
  return mix(above, 0.45 - 0.15 * middle, Math.max(cheek, middle) * outside)
}

/**
 * Which way her skin looks: the game lets paint fade where it turns out of sight. The flanks of her nose turn less, or blush that
 * runs across would have a pale stripe there.
 */
const outwards = (x: number, y: number) => {
  const steepest = Math.abs(x) < 14 ? 0.8 : Infinity
  return unit([clamp(front(x - 1, y) - front(x + 1, y), -steepest, steepest), front(x, y - 1) - front(x, y + 1), 2])
}

/**
 * A layer `above` mm over the skin, where its pictures have paint. It has the lines of the head's own mesh, so that
 * however wide apart these are, skin never comes through.
 */
const flat =
  (
    name: LayerName,
    above: number,
    move: (x: number, y: number, expression?: Expression) => Point2 = (x, y) => [x, y],
  ): LayerMesh =>
  (g, uv, [x0, y0, width, height]) => {
    const isPainted = paintedParts(name)
    const [columns, rows] = [COLUMNS.length - 1, ROWS.filter((t) => t < JAW).length - 1]
    const inside = (x: number, y: number) => x > x0 && x < x0 + width && y > y0 && y < y0 + height
    g.grid(
      columns,
      rows,
      (u, v, e) => {
        const [x, y, z] = onHead(COLUMNS[Math.round(u * columns)]!, ROWS[Math.round(v * rows)]!)
        // Quads on the border of the picture end with it.
        const [cx, cy] = [clamp(x, x0, x0 + width), clamp(y, y0, y0 + height)]
        const [px, py] = move(cx, cy, e)
        return [px, py, (px === x && py === y ? z : front(px, py)) + overSkin(px, py, above)]
      },
      (x, y) => uv(x, y).map((share) => clamp(share)) as Point2,
      {
        // A little picture on her cheek fades as a whole: the half that one still sees of it would be a dark splinter.
        normal: ([x, y]) =>
          name === 'pattern' && Math.abs(x) > 30 && y < 0 ? outwards(45.5 * Math.sign(x), -34) : outwards(x, y),
        keep: (corners) => {
          const [xs, ys] = [corners.map(([x]) => x), corners.map(([, y]) => y)]
          if (!corners.some(([x, y]) => inside(x, y))) return false
          return isPainted(Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys))
        },
      },
    )
  }

const GAZE: Partial<Record<Expression, Point2>> = {
  lookLeft: [5, 0],
  lookRight: [-5, 0],
  lookUp: [0, 3.6],
  lookDown: [0, -3.6],
}
const INWARDS = 0.5
/**
 * Lights stay where they are when an iris moves below them, and make room for lowered lids: cut off by one, a star or a heart
 * would be a white shard. They sit towards her right, which is the inner corner of her left eye only.
 */
const LIGHTS: Partial<Record<Expression, (side: number) => Point2>> = {
  slant: (side) => (side > 0 ? [1, -2.6] : [0, 0]),
  lidded: () => [0, -3],
  sleepy: () => [0, 5],
}
/** Depths change by so much, mm: with numbers of their own they would make her face's file heavier. */
const STEP = 0.24
const iris =
  (above: number, isLight = false): LayerMesh =>
  (g, uv) => {
    const deep = (x: number, y: number) => front(x, y) - RECESS + above - underSlant(x, y)
    for (const side of SIDES) {
      g.grid(
        6,
        6,
        (u, v, e) => {
          const [x, y] = [EYE_X * side + (u - 0.5) * 48, (v - 0.5) * 48]
          const rest = deep(x, y)
          const move = e && (isLight ? LIGHTS[e]?.(side) : GAZE[e])
          if (!move) return [x, y, rest - underLid(side, e)]
          // The low lights stay over the lower lid.
          const share = isLight ? clamp((y + 8) / 14) : 1
          // Towards her nose an iris goes less far, or its rim would run into the corner of her eye.
          const toX = x + move[0] * (!isLight && move[0] * side < 0 ? INWARDS : 1)
          const toY = y + move[1] * share
          return [toX, toY, rest + Math.ceil((deep(toX, toY) - rest) / STEP - 0.01) * STEP]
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

/**
 * Where lips have points, mm from the line between them: on the lines of the skin below, so that they lie close to it and do
 * not stand off from the side. The halves overlap a little, or the skin would shine through between closed lips.
 */
const LIP_HEIGHTS = { upper: [-0.45, 1.4, 3.4, 5.6, 9], lower: [-0.45, 1.5, 3.4, 5.6, 9] }
/** How far over the skin they are there: towards its edge a lip goes over into her face, whose outline would have a step. */
const LIP_THICKNESS = [0.45, 0.45, 0.42, 0.28, 0.15]

/** The skin's own triangles round her mouth. */
function skinAtMouth(): [Point3, Point3, Point3][] {
  const rows = ROWS.map((t) => COLUMNS.map((angle) => onHead(angle, t)))
  return rows.slice(1).flatMap((row, j) =>
    row.slice(1).flatMap((d, i): [Point3, Point3, Point3][] => {
      const [a, b, c] = [rows[j]![i]!, rows[j]![i + 1]!, row[i]!]
      const isNear = [a, b, c, d].some(([x, y, z]) => z > 0 && Math.abs(x) < 24 && y > -78 && y < -34)
      return isNear
        ? [
            [a, b, c],
            [b, d, c],
          ]
        : []
    }),
  )
}

let atMouth: ReturnType<typeof skinAtMouth> | undefined
/** z of her skin there: between its lines it runs straight, and over the dents at the corners of her lips it lies higher. */
function meshAtMouth(x: number, y: number): number {
  atMouth ??= skinAtMouth()
  for (const [a, b, c] of atMouth) {
    const area = (b[0] - a[0]) * (c[1] - a[1]) - (c[0] - a[0]) * (b[1] - a[1])
    const v = ((x - a[0]) * (c[1] - a[1]) - (c[0] - a[0]) * (y - a[1])) / area
    const w = ((b[0] - a[0]) * (y - a[1]) - (x - a[0]) * (b[1] - a[1])) / area
    if (v >= 0 && w >= 0 && v + w <= 1) return a[2] + v * (b[2] - a[2]) + w * (c[2] - a[2])
  }
  return -Infinity
}

/** The same point where lips and the inside of the mouth lie: together, or from the side one would look in between them. */
function overSkinAtMouth(place: number, height: number, upper: boolean, expression?: Expression): Point3 {
  const [x, y, z] = onLips(place, height, upper, expression)
  // A little more there, since the lines of both cross.
  const skin = meshAtMouth(x, y - partedBy(x, upper, expression)) + 0.35 * smooth(7, 11, Math.abs(x))
  // A wide mouth that smiles as well reaches where her cheeks rise, which would cut its corners off.
  const corner = expression === 'broad' ? 0.6 * smooth(6, 9.5, Math.abs(x)) : 0
  return [x, y, Math.max(z, skin) + parted(expression) + corner]
}

const LAYER_MESHES: Record<LayerName, LayerMesh> = {
  pupil: iris(0.95),
  glint: iris(1.15, true),
  blush: flat('blush', 1.4),
  lips: (g, uv) => {
    for (const half of SIDES) {
      const heights = LIP_HEIGHTS[half > 0 ? 'upper' : 'lower']
      g.grid(
        16,
        heights.length - 1,
        (u, v, e) => {
          const row = Math.round(v * (heights.length - 1))
          const [x, y, z] = overSkinAtMouth((u * 2 - 1) * 1.6 * MOUTH_END, half * heights[row]!, half > 0, e)
          return [x, y, z + LIP_THICKNESS[row]!]
        },
        uv,
        // From the side they fade just before the outline of her face, where their paint would be a torn scrap.
        { normal: ([x]) => unit([0.18 * Math.sign(x) * smooth(0, 6.5, Math.abs(x)), 0, 1]) },
      )
    }
  },
  dirt: flat('dirt', 1.4),
  pattern: flat('pattern', 1.5),
  shadow: (g, uv) => {
    // A laughing eye draws up what is painted under it: a smear on her cheek, which sinks under the skin.
    const above = (u: number, e?: Expression) => 0.25 - (e === 'joy' ? smooth(UPPER, 0.56, u) * smooth(1, 0.94, u) : 0)
    for (const side of SIDES) g.grid(...LID, (u, v, e) => lid(side, u, v, e, above(u, e)), uv)
  },
  lash: (g, uv) => {
    const heightAt = (v: number) => LASH_HEIGHTS[Math.round(v * (LASH_HEIGHTS.length - 1))]!
    // A jewel below the outer corner lies on her cheek: standing off, it would hang in the air beside her turned face.
    const isJewel = (u: number, height: number) => u > UPPER + 0.001 && height > 4
    for (const side of SIDES) {
      g.grid(
        36,
        LASH_HEIGHTS.length - 1,
        (u, v, e) => {
          const height = heightAt(v)
          const [x, y] = lashRibbon(u, height, forSide(e, side))
          const above = 0.5 + 0.9 * flatInCorners(x) + 0.12 * Math.max(0, height) * smooth(16, 36, x)
          return [
            x * side,
            y,
            eyeDepth([x, y], lashRibbon(u, height), e) +
              (isJewel(u, height) ? mix(0.95, 0.75, smooth(63, 68, x)) : above) -
              intoEye(x, height, e) +
              // The wing of a laughing eye that slants down would run under her skin.
              (e === 'joy' && !isJewel(u, height) ? 0.7 * smooth(60, 66, x) : 0),
          ]
        },
        uv,
        // Jewels fade where her skin turns out of sight, each as a whole. Of lashes, which stand off, the outer ends do, once they
        // lie quite behind the edge of her face: they would hang in the air there.
        {
          // Below the lower lashes only jewels are painted: a laughing eye would draw out the rest to dotted lines on her cheek.
          keep: (corners, u, v) => u < UPPER || heightAt(v) < 2 || corners.some(([x]) => Math.abs(x) > 58),
          normal: ([x, y], u, v) => {
            if (isJewel(u, heightAt(v))) return outwards(61 * Math.sign(x), -15)
            return Math.abs(x) > 40 ? outwards(clamp(0.85 * x, -46, 46), y) : [0, 0, 0]
          },
        },
      )
    }
  },
  brow: flat('brow', 1.1, browPoint),
  free: (g, uv) => g.grid(1, 1, (u, v) => [(u - 0.5) * 8, 40 + v * 8, front(0, 44) + 1.3], uv),
}
