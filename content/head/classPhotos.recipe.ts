import sharp from 'sharp'
import { Box3, Mesh } from 'three'
import type { Group, Object3D } from 'three'
import { DOLLS, PEOPLE } from '../dolls'
import { PHOTOS, photoPiece } from '../figures/school/roll'
import { icon } from '../model'
import { photograph } from '../model/photo/photograph'
import type { CameraPlace } from '../model/photo/photograph'
import { theme, themesOf, type HairColor } from '../themes'
import { line, path, rasterize, svgDocument } from '../ui/draw/svg'
import type { Files, Recipe } from '../workshop/recipe'
import { MODELS, modelsOn } from './drawnDoll'
import { dressed } from './dressed'
import { HAIR_COLORS } from './hair/colors'
import { hairRoomOf } from './wear/makeWear'

/** The frame of a homework photo, twice as large as on the screen, and the width of its files. */
const WIDTH = 984
const HEIGHT = 1240
const SAVED_WIDTH = 540
const CAMERA: CameraPlace = { at: [0, 1.52, 3], look: [0, 1.45, 0], fov: 15.4 }
/**
 * Her own short hair, from the middle of the picture's upper edge: from a parting at the side over her forehead, and
 * behind her ears. It ends above the fringe of every wig.
 */
const PARTING = 'M-45 474Q-44 410 -26 352'
const OWN_HAIR =
  'M-45 474C-10 504 28 504 62 514C98 526 120 550 130 582C136 602 139 622 141 644C145 630 146 616 151 606' +
  'C160 596 190 592 230 594V0H-230V594C-190 592 -160 596 -151 606C-146 616 -145 630 -141 644' +
  'C-139 622 -136 602 -130 582C-122 552 -106 530 -88 516C-66 502 -54 492 -45 474Z'
const STRANDS =
  'M-36 420Q40 452 96 530M-32 396Q70 420 132 566M-28 376Q100 400 150 560M-44 452Q10 484 70 508' +
  'M-50 432Q-86 470 -112 530M-46 404Q-104 436 -138 566M-40 380Q-130 410 -154 560'
const SHINE = 'M6 410Q72 424 112 476M-72 416Q-104 434 -122 476'
/** Her head is round down to here; its half width and its height above. */
const ROUND = { row: 530, half: 165, high: 172, power: 2.15 }
const INK = [0x6b, 0x23, 0x57]

/** In the order in which they are laid on each other. */
const PIECES = ['yifu', 'toufa', 'toushi'] as const
const pieceOf = (mesh: string) => (mesh === 'hair' ? 1 : mesh === 'toushi' || mesh === 'veil' ? 2 : 0)

function show(doll: Object3D, isShown: (piece: number) => boolean): Object3D {
  doll.traverse((node) => {
    if (node instanceof Mesh) node.visible = isShown(pieceOf(node.name))
  })
  return doll
}
const nearness = (doll: Object3D, camera = CAMERA) =>
  photograph(doll, camera, { width: HEIGHT, samples: 1, onlyDepth: true }).depth.slice()

/** A hat is bent towards the camera by so much, or one would look into it, where her head should be. */
const BOW = 0.36

/** The camera for a hat, turned round the hat in place of the hat itself; nothing for what sits on hair. */
function cameraAbove(doll: Object3D): CameraPlace | undefined {
  const hat = doll.getObjectByName('toushi')!
  if (!hairRoomOf(hat.parent as Group)) return undefined
  const { min, max } = new Box3().setFromObject(hat)
  // Before its middle, or its brim would sink over her eyes.
  const [y, z] = [(min.y + max.y) / 2, min.z + 0.7 * (max.z - min.z)]
  const turned = ([x, up, near]: CameraPlace['at']): CameraPlace['at'] => [
    x,
    y + (up - y) * Math.cos(BOW) + (near - z) * Math.sin(BOW),
    z + (near - z) * Math.cos(BOW) - (up - y) * Math.sin(BOW),
  ]
  return { ...CAMERA, at: turned(CAMERA.at), look: turned(CAMERA.look) }
}

/** Hair so far below and beside her face, in pixels, belongs to tails: they hang before her shoulders, down to their tips. */
const TAILS = { row: 712, aside: 130 }
const isTail = (i: number) => i >= TAILS.row * HEIGHT && Math.abs((i % HEIGHT) - HEIGHT / 2) > TAILS.aside

/** Under the wig she has short hair in the wig's colour: a bare skull would frighten. */
function addOwnHair(picture: Buffer, hairColor: HairColor): void {
  const [root, main, tip] = HAIR_COLORS[hairColor]
  const ink = `rgb(${INK.join()})`
  const round = 'stroke-linecap="round"'
  const hair =
    path(OWN_HAIR, main, `stroke="${ink}" stroke-width="5" stroke-linejoin="round"`) +
    line(STRANDS, root, 6, `${round} opacity=".5"`) +
    line(SHINE, tip, 13, `${round} opacity=".6"`) +
    line(PARTING, ink, 3.5, round)
  const { data } = rasterize(svgDocument(HEIGHT, HEIGHT, hair, HEIGHT / 2))
  for (let i = 0; i < data.length; i += 4) {
    const share = data[i + 3]! / 255
    for (let k = 0; k < 3; k++) picture[i + k]! += (data[i + k]! - picture[i + k]!) * share
    picture[i + 3] = Math.max(picture[i + 3]!, data[i + 3]!)
  }
}

/** Below its widest row it narrows softly to her own half width, within so many rows. */
const TAPER = { rows: 130, half: 145 }

/** The skull below a wig has corners, which nobody sees until the wig is off. */
function roundOff(seen: Uint8Array): void {
  const { row, half, high, power } = ROUND
  for (let y = 0; y < row; y++) {
    for (let x = 0; x < HEIGHT; x++) {
      const away = (Math.abs(x - HEIGHT / 2) / half) ** power + ((row - y) / high) ** power
      seen[y * HEIGHT + x] = away <= 1 ? 255 : 0
    }
  }
  for (let y = row; y < row + TAPER.rows; y++) {
    const reach = half - (half - TAPER.half) * ((y - row) / TAPER.rows) ** 1.5
    for (let x = Math.ceil(HEIGHT / 2 - reach); x <= HEIGHT / 2 + reach; x++) seen[y * HEIGHT + x] = 255
  }
}

/** Of a wig only what hangs together with its crown is left: nobody would know a braid that looks out beside her neck. */
function dropScraps(seen: Uint8Array): void {
  const wig = new Uint8Array(seen.length)
  const found: number[] = []
  const visit = (i: number) => {
    if (!seen[i] || wig[i]) return
    wig[i] = seen[i]!
    found.push(i)
  }
  visit(seen.findIndex(Boolean))
  for (const i of found) [i - HEIGHT, i - 1, i + 1, i + HEIGHT].forEach(visit)
  seen.set(wig)
}

/** A piece as it is worn, but whole, with an outline: a wig has a hole for the face, and no back. */
async function cutOut(doll: Object3D, piece: number, hairColor: HairColor): Promise<Buffer> {
  const above = piece === 2 ? cameraAbove(doll) : undefined
  const below = nearness(show(doll, (other) => other < piece))
  const alone = show(doll, (other) => other === piece)
  const own = nearness(alone, above)
  const look = { depth: 0.012, lines: 1.2, strength: 0.5, vivid: 1.1, inside: null, gloss: 0, soft: 0, shadow: 0 }
  const { data } = icon(alone, {
    ...look,
    size: HEIGHT,
    samples: 1,
    rim: 0,
    camera: { ...CAMERA, ...above, size: 0.8 },
  })
  if (piece === 0) addOwnHair(data, hairColor)
  const seen = new Uint8Array(own.length)
  for (let i = 0; i < seen.length; i++)
    if (own[i]! > below[i]! || (own[i] && (above || (piece === 1 && isTail(i))))) seen[i] = 255
  if (piece === 0) roundOff(seen)
  if (piece === 1) dropScraps(seen)
  const square = { width: HEIGHT, height: HEIGHT }
  const around = await sharp(seen, { raw: { ...square, channels: 1 } })
    .blur(2.6)
    .extractChannel(0)
    .raw()
    .toBuffer()
  for (let i = 0; i < seen.length; i++) {
    if (seen[i]) continue
    for (let k = 0; k < 3; k++) data[i * 4 + k] = INK[k]!
    data[i * 4 + 3] = Math.max(0, Math.min(255, (around[i]! - 16) * 12))
  }
  return sharp(data, { raw: { ...square, channels: 4 } })
    .extract({ left: (HEIGHT - WIDTH) / 2, top: 0, width: WIDTH, height: HEIGHT })
    .resize(SAVED_WIDTH)
    .webp({ quality: 57, alphaQuality: 36, effort: 6, preset: 'picture' })
    .toBuffer()
}

/** Portraits cut into doll, wig and headwear. Each piece fills the whole frame, so all fit together at one place. */
const classPhotos: Recipe<(typeof PHOTOS)[number]> = {
  stage: 1,
  seconds: 2,
  jobs: () =>
    PHOTOS.map((photo, i) => ({
      name: `head/classPhotos/${i + 1}`,
      data: photo,
      needs: [`${MODELS}body.`, `${MODELS}${photo.set}_yifu`],
      uses: themesOf(photo.set),
      limit: 300,
    })),
  async make({ data: { set, role } }, desk): Promise<Files> {
    const person = [...DOLLS, ...PEOPLE].find((one) => one.role === role)!
    const doll = await dressed({ ...person, set, bareHead: false, hairColor: undefined }, modelsOn(desk))
    const files: Files = {}
    for (const [i, piece] of PIECES.entries())
      files[photoPiece(set, piece)] = await cutOut(doll, i, theme(set).hairColor)
    return files
  },
}
export default classPhotos
