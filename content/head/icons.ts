import type { Object3D } from 'three'
import { freeze, icon } from '../model'
import type { IconOptions, Picture } from '../model'
import { theme } from '../themes'
import type { Headwear, HairStyle, Piece, Theme } from '../themes'
import { hairOf } from './hair/cuts'
import { makeHair } from './hair/makeHair'
import { makeFace } from './makeFace'
import { makeup } from './makeup'
import { isFitted } from './makeup/patterns'
import { PATTERNS } from './makeup/tables'
import type { LayerName } from './layers'
import { HEAD_SCALE, toSocket } from './shape'
import { hung, makeEarrings, makeHeadwear, makeNecklace } from './wear/makeWear'
import { sculptOrnament } from './wear/ornaments'

/** The piece of the face that wears it: middle and width in mm, and how far the camera stands aside, in metres. */
type View = [x: number, y: number, width: number, aside: number]
const VIEWS = {
  eye: [40, 3, 78, 0.16],
  eyes: [0, 3, 120, 0],
  brow: [41, 20, 70, 0.16],
  mouth: [0, -58, 46, 0],
  cheek: [35, -23, 76, 0.2],
  face: [0, 2, 176, 0],
} satisfies Record<string, View>

const SHOWN: Partial<Record<LayerName, keyof typeof VIEWS>> = {
  brow: 'brow',
  lips: 'mouth',
  blush: 'cheek',
  pattern: 'cheek',
  pupil: 'eyes',
  dirt: 'face',
}
/** Faint things are shown stronger than she wears them. */
const STRONGER: Partial<Record<LayerName, number>> = { blush: 1.5 }

function faceTile(object: Object3D, view: keyof typeof VIEWS): Picture {
  const [x, y, width, aside] = VIEWS[view]
  const look = toSocket([x, y, 50])
  const half = (width / 2000 / 0.84) * HEAD_SCALE
  const camera = { at: [look[0] + aside, look[1], 0.96], look, fov: (2 * Math.atan(half / 0.9) * 180) / Math.PI }
  return icon(object, {
    size: 192,
    camera: camera as IconOptions['camera'],
    tile: true,
    lines: 0,
    soft: 0,
    vivid: 1.2,
    inside: null,
    gloss: 0.6,
  })
}

/** A whole face is shown with hair: nobody wants to buy a bald doll. */
const withHair = (face: Object3D) => makeHair({ style: 'topbun', color: 'honey' }).add(face)

function patternView(id: string): keyof typeof VIEWS {
  const number = Number(/\d+$/.exec(id)?.[0] ?? 0)
  const record = PATTERNS[number === 37 ? 35 : number - 1]
  return record && isFitted(record.kind) ? 'face' : 'cheek'
}

export function makeupIcon(id: string): Picture {
  const { layer, shapes } = makeup(id)
  const k = STRONGER[layer] ?? 1
  const drawn = shapes().map((shape) => ({ ...shape, alpha: Math.min(1, (shape.alpha ?? 1) * k) }))
  const glint = layer === 'pupil' ? [`${id}_gg`] : []
  const view = layer === 'pattern' ? patternView(id) : (SHOWN[layer] ?? 'eye')
  const face = makeFace({ wears: [[layer, drawn], ...glint] })
  return faceTile(view === 'face' ? withHair(face) : face, view)
}

export function ornamentIcon(id: string): Picture {
  return faceTile(withHair(makeFace()).add(hung('mianshi', sculptOrnament(id).geometry())), 'face')
}

/** Tails and braids show from the side, everything else nearly from the front. */
const HAIR_YAW: Partial<Record<HairStyle, number>> = {
  pony: 52,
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
}

/** Thin things get a thin outline, or it would be all one sees. */
const FINE: IconOptions = { size: 192, rim: 5, soft: 0, inside: null, vivid: 1.2 }

/** Of things scattered over the hair only the main one is shown. */
const MAIN_PART: Partial<Record<Headwear, (x: number, y: number) => boolean>> = {
  candybow: (x) => x > 0,
  berry: (x) => x > 0,
  starpins: (x) => x > 0,
  butterfly: (x) => x > 0,
  halo: (_, y) => y > 0.3,
}
function headwearIcon(one: Theme): Picture {
  const where = MAIN_PART[one.headwear]
  const model = makeHeadwear(one)
  return icon(where ? freeze(model, { where }) : model, { ...FINE, yaw: WEAR_YAW[one.headwear] ?? 14, pitch: 10 })
}

const PHOTOS: Partial<Record<Piece, (one: Theme) => Picture>> = {
  toufa: (one) => icon(makeHair(hairOf(one)), { size: 192, yaw: HAIR_YAW[one.hair] ?? 18, pitch: 6, strength: 0.45 }),
  toushi: headwearIcon,
  // One of the two, or both would be tiny.
  ershi: (one) => icon(freeze(makeEarrings(one), { where: (x) => x > 0 }), { ...FINE, yaw: 24, pitch: 4 }),
  // Without the part behind the neck.
  jingshi: (one) => icon(freeze(makeNecklace(one), { where: (_, __, z) => z > 0.004 }), { ...FINE, yaw: 0, pitch: 16 }),
}

export const hasPhoto = (piece: Piece) => piece in PHOTOS
export const wearIcon = (piece: Piece, set: string): Picture => PHOTOS[piece]!(theme(set))
