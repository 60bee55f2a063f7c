import { CylinderGeometry, Group, LatheGeometry, Mesh, PlaneGeometry, SplineCurve, Vector2 } from 'three'
import type { Object3D } from 'three'
import { DOLLS } from '../dolls'
import { freeze, icon, picture, toon } from '../model'
import type { IconOptions, Picture } from '../model'
import { theme } from '../themes'
import type { Headwear, HairStyle, Piece, Theme } from '../themes'
import type { Weights } from './expressions'
import { hairOf } from './hair/cuts'
import { makeHair } from './hair/makeHair'
import { makeFace } from './makeFace'
import type { FaceOptions } from './makeFace'
import { makeup } from './makeup'
import { brow } from './makeup/brows'
import { iris } from './makeup/irises'
import type { Iris } from './makeup/irises'
import { BROWS, IRISES } from './makeup/tables'
import { LAYERS } from './layers'
import type { LayerName } from './layers'
import { brush, draw } from './paint'
import type { Shape } from './paint'
import { HEAD_SCALE, front, toSocket } from './shape'
import { SKINS } from './skin'
import type { SkinName } from './skin'
import { clamp } from './vector'
import type { Point2 } from './vector'
import { hung, makeEarrings, makeHeadwear, makeNecklace } from './wear/makeWear'
import { sculptOrnament } from './wear/ornaments'

/** A square piece of the face: middle and width in mm, and how far aside the camera stands, in metres. */
type View = [x: number, y: number, width: number, aside?: number]
const EYE: View = [42, 1, 62]
const EYES: View = [0, 0, 132]
const FACE: View = [0, -4, 146]
const VIEWS: Partial<Record<LayerName, View>> = {
  brow: [44, 30, 58],
  // Wide enough for long wings, and for what sits beside her eye: from the side that would look broad.
  lash: [43, 1, 70, 0.08],
  shadow: [41, -3, 60],
  lips: [0, -58, 35],
  blush: [39, -17, 68],
  pupil: [37, 0, 50],
}
/** Small gems are shown from near, those of a pair on one side. */
const GEM_VIEWS: Record<string, View> = {
  ty_mianshi03: [43, -17, 62],
  ty_mianshi04: [0, 40, 66],
  ty_mianshi08: [49, -15, 62],
  ty_mianshi09: [40, -28, 62],
}
/** A wide open eye would be all one sees of what lies beside it. */
const CLOSED: Weights = { blink: 1, smile: 0.55 }
const LOOKING = new Set<LayerName>(['lash', 'pupil', 'lips'])
/** Faint things are shown stronger than she wears them. */
const STRONGER: Partial<Record<LayerName, number>> = { blush: 1.6, shadow: 1.25 }
const FULLER_BROW = 1.8
/** A closed eye under a brow says what it is; the brow's picture ends below it. */
const SMALL_EYE: Shape = {
  d:
    brush(
      [
        [27, 21.4],
        [34, 18],
        [44, 17.7],
        [53, 21.6],
      ],
      [0.6, 1.9, 2.2, 0.6],
    ) +
    [46, 50]
      .map((x) =>
        brush(
          [
            [x, 18.5 + (x - 46) / 3],
            [x + (x - 38) / 5, 14.6 + (x - 46) / 3],
          ],
          [1.5, 0.3],
          3,
        ),
      )
      .join(''),
  fill: '#7a4356',
}

const plain = (color: string) =>
  toon({ map: picture(2, 2, (g) => Object.assign(g, { fillStyle: color }).fillRect(0, 0, 2, 2)) })

function faceTile(object: Object3D, [x, y, width, aside = x / 220]: View): Picture {
  const look = toSocket([x, y, front(x, y)])
  const half = (width / 2000 / 0.9) * HEAD_SCALE
  // The face is round: its sides are seen from the side.
  const camera = { at: [look[0] + aside, look[1], 0.96], look, fov: (2 * Math.atan(half / 0.9) * 180) / Math.PI }
  // Where the face ends there is a wall, or the tile would have a bite out of its corner. As skin, it would make her jaw a scratch.
  const wall = new Mesh(new PlaneGeometry(0.6, 0.6).translate(0, look[1], -0.1), plain('#e3cdf2'))
  return icon(new Group().add(object, wall), {
    size: 192,
    camera: camera as IconOptions['camera'],
    samples: 2,
    tile: true,
    rim: 4,
    rimColor: '#B8708C',
    lines: 2,
    depth: 0.03,
    soft: 0,
    vivid: 1.15,
    inside: null,
    gloss: 0.6,
  })
}

/** The smallest piece that shows a face painting; of a pair on both cheeks only one is shown. */
function viewOfPainting(shapes: Shape[]): View {
  const [left, bottom, span] = LAYERS.pattern.window
  const { data } = draw(shapes, LAYERS.pattern.window, span).getContext('2d').getImageData(0, 0, span, span)
  const painted: Point2[] = []
  for (let i = 0; i < span * span; i++) {
    if (data[i * 4 + 3]! > 60) painted.push([left + (i % span), bottom + span - Math.floor(i / span)])
  }
  const isPair = painted.every(([x]) => Math.abs(x) > 8) && painted.some(([x]) => x > 0)
  const shown = isPair ? painted.filter(([x]) => x > 0) : painted
  if (!shown.length) return VIEWS.blush!
  const [xs, ys] = [shown.map(([x]) => x), shown.map(([, y]) => y)]
  const [x0, x1, y0, y1] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)]
  return [(x0 + x1) / 2, (y0 + y1) / 2, clamp(1.42 * Math.max(x1 - x0, y1 - y0), 34, EYES[2])]
}

function shapesOf(id: string): Shape[] {
  const { layer, shapes } = makeup(id)
  if (layer === 'brow') {
    const record = BROWS[numberOf(id) - 1] ?? BROWS[0]!
    return [...brow({ ...record, thick: record.thick * FULLER_BROW }), SMALL_EYE]
  }
  return shapes().map((shape) => ({ ...shape, alpha: Math.min(1, (shape.alpha ?? 1) * (STRONGER[layer] ?? 1)) }))
}
/** A piece of a closed eye at the rim would be a mere scratch. */
const showsEye = ([, y, width]: View) => Math.abs(y + 3) + 9 < width / 2
const numberOf = (id: string) => Number(/\d+$/.exec(id)?.[0] ?? 0)

export function makeupIcon(id: string): Picture {
  const { layer } = makeup(id)
  const drawn = shapesOf(id)
  const wears: NonNullable<FaceOptions['wears']> = [
    ['brow', []],
    [layer, drawn],
  ]
  if (layer === 'pupil') wears.push(`${id}_gg`)
  if (layer === 'lash') wears.push(['pupil', iris(PALE_IRIS)])
  const view = layer === 'pattern' ? viewOfPainting(drawn) : (VIEWS[layer] ?? EYE)
  if (!showsEye(view)) wears.push(['lash', []])
  const face = makeFace({ wears, expression: LOOKING.has(layer) ? undefined : CLOSED })
  const isOddEyed = layer === 'pupil' && IRISES[numberOf(id) - 1]?.other
  return faceTile(face, isOddEyed ? [0, 0, 112] : view)
}
const PALE_IRIS: Iris = { colors: ['#a99cb8', '#c0b4d0', '#ddd4ea', '#f8f2ff'], pupil: 'round' }

export function ornamentIcon(id: string): Picture {
  const face = makeFace({ expression: CLOSED }).add(hung('mianshi', sculptOrnament(id).geometry()))
  return faceTile(face, GEM_VIEWS[id] ?? FACE)
}

/** Tails and braids show from the side, everything else nearly from the front. */
const HAIR_YAW: Partial<Record<HairStyle, number>> = {
  pony: 40,
  sidepony: 24,
  braid: 26,
  topbun: 30,
  short: 30,
  pixie: 30,
}
const WEAR_YAW: Partial<Record<Headwear, number>> = {
  bow: 34,
  berry: 38,
  candybow: 30,
  starpins: 44,
  butterfly: 44,
  kanzashi: 60,
  lotus: 60,
  corals: 30,
  band: 30,
  cap: 24,
  beret: -24,
}

/** Flat things are seen from above: a beret from in front would be a cucumber. */
const WEAR_PITCH: Partial<Record<Headwear, number>> = { halo: 32, beret: 18, graduate: 30 }

/** Thin things get a thin outline, or it would be all one sees. */
const FINE: IconOptions = { size: 256, rim: 6, soft: 0, inside: null, vivid: 1.2 }

const MASK_TOP = toSocket([0, 124, 0])[1]
/** Of things scattered over the hair only the main one is shown. */
const MAIN_PART: Partial<Record<Headwear, (x: number, y: number) => boolean>> = {
  candybow: (x) => x > 0,
  berry: (x) => x > 0,
  starpins: (x) => x > 0,
  butterfly: (x) => x > 0,
  corals: (x) => x > 0,
  lotus: (x) => x > 0,
  halo: (_, y) => y > 0.3,
  sleepmask: (x, y) => y < MASK_TOP || x > 0,
}
/** On her head it lies in the hair. */
function beretBand({ palette }: Theme): Mesh {
  const size = HEAD_SCALE / 1000
  const band = new CylinderGeometry(84 * size, 78 * size, 22 * size, 40, 2, true).translate(0, -16 * size, 0)
  return new Mesh(band.rotateZ(0.21).translate(...toSocket([0, 134, 0])), plain(palette.deep))
}

function headwearIcon(one: Theme): Picture {
  const where = MAIN_PART[one.headwear]
  const model = makeHeadwear(one)
  // Without a head in it, it is so flat that nobody would take it for a hat.
  if (one.headwear === 'beret') model.add(beretBand(one)).scale.y = 1.5
  return icon(where ? freeze(model, { where }) : model, {
    ...FINE,
    yaw: WEAR_YAW[one.headwear] ?? 14,
    pitch: WEAR_PITCH[one.headwear] ?? 14,
  })
}

/** Hair that falls behind her: without neck and shoulders it would look like a beard. */
const FALLING = new Set<HairStyle>(['braid', 'waves', 'loose', 'straight', 'curls', 'drills', 'halfup', 'loops'])

function bust(skin: SkinName): Mesh {
  const outline = new SplineCurve(BUST.map(([x, y]) => new Vector2(x, y)))
  const shape = new LatheGeometry(outline.getPoints(48), 48, Math.PI)
  const place = shape.getAttribute('position')
  // A neck is round, shoulders are flat.
  for (let i = 0; i < place.count; i++) place.setZ(i, place.getZ(i) * clamp((place.getY(i) + 166) / 50, 0.46, 1))
  shape.computeVertexNormals()
  const size = HEAD_SCALE / 1000
  shape.scale(size, size, size).translate(...toSocket([0, 0, -12]))
  const dress = picture(256, 256, (g) => {
    Object.assign(g, { fillStyle: SKINS[skin].base }).fillRect(0, 0, 256, 256)
    g.beginPath()
    g.moveTo(0, 256)
    g.lineTo(0, 84)
    g.lineTo(84, 84)
    g.bezierCurveTo(100, 168, 156, 168, 172, 84)
    g.lineTo(256, 84)
    g.lineTo(256, 256)
    Object.assign(g, { fillStyle: '#ff9cc4', strokeStyle: '#fff4f8', lineWidth: 9 }).fill()
    g.stroke()
  })
  return new Mesh(shape, toon({ map: dress }))
}
/** Half the outline of neck and shoulders in mm, from below; round below like a cameo. */
const BUST: Point2[] = [
  [0, -246],
  [44, -241],
  [70, -226],
  [82, -202],
  [86, -180],
  [82, -162],
  [68, -148],
  [48, -138],
  [33, -128],
  [27, -112],
  [26, -90],
  [26, -50],
]

/** Hair is shown round a face, which tells its front from its inside. */
function hairIcon(one: Theme): Picture {
  const skin = DOLLS.find(({ set }) => set === one.id)?.skin ?? 'fair'
  const head = makeHair(hairOf(one)).add(makeFace({ skin }))
  if (FALLING.has(one.hair)) head.add(bust(skin))
  return icon(head, {
    size: 256,
    rim: 7,
    soft: 0,
    yaw: HAIR_YAW[one.hair] ?? 14,
    pitch: 4,
    strength: 0.3,
    vivid: 1.2,
    least: 0.85,
  })
}

const PHOTOS: Partial<Record<Piece, (one: Theme) => Picture>> = {
  toufa: hairIcon,
  toushi: headwearIcon,
  // One of the two, or both would be tiny.
  ershi: (one) => icon(freeze(makeEarrings(one), { where: (x) => x > 0 }), { ...FINE, yaw: 24, pitch: 4 }),
  // Only the front, so that the pendant is large.
  jingshi: (one) =>
    icon(freeze(makeNecklace(one), { where: (x, _, z) => z > 0.004 && Math.abs(x) < 0.03 }), {
      ...FINE,
      yaw: 0,
      pitch: 16,
    }),
}

export const hasPhoto = (piece: Piece) => piece in PHOTOS
export const wearIcon = (piece: Piece, set: string): Picture => PHOTOS[piece]!(theme(set))
