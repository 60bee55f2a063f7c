/*
 * Renders a figure's SVG drawings, packs them on one WebP sheet and describes them in JSON.
 * `buildFigure` runs the steps in order: `draw` trims a picture, `packBoxes` finds its place,
 * `attach` ties it to bones, and `relativeBones` converts the skeleton. A `Drawn` links the two
 * outputs, since its pixels go to the sheet and its box, in drawing units, says where the picture
 * sits. The files are returned by name and not written to disk.
 */
import { Resvg } from '@resvg/resvg-js'
import sharp from 'sharp'
import type { FigureAttachment, FigureFile, SheetPlace } from '../../src/engine/2d/figureFormat'
import { packBoxes } from '../ui/draw/packBoxes'
import { boundsOf, svgDocument } from '../ui/draw/svg'
import { spot, type FigureDrawing } from './FigureDrawing'
import type { BoneAt, Layer } from './Layer'

/** Sheet pixels for one of the canvas. */
const SCALE = 2
const GAP = 4
/** Pixels round a picture before it is cut. */
const ROOM = 3

/**
 * One picture in two measures: `width` and `height` count rendered pixels, `box` holds the same
 * rectangle in drawing units, so `box.width` times the render scale is `width`.
 */
interface Drawn {
  /** Straight RGBA. */
  data: Buffer
  width: number
  height: number
  /** The trimmed picture in the drawing's own units. */
  box: { x: number; y: number; width: number; height: number }
}

/** The part of a view that a picture covers, with some room, in whole pixels. */
function coveredBy(body: string, scale: number, [left, top, width, height]: FigureDrawing['view']) {
  const bounds = boundsOf(body)
  // Rounds in rendered pixels, then converts back. With a view from -150, 300 long, at scale 2, a
  // picture from -20 to 20 covers pixels 260 to 340; with room that is 257 to 343, so the result
  // starts at -21.5 and is 43 long. The view's own edges limit it.
  const side = (from: number, length: number, start: number, size: number) => {
    const first = Math.max(0, Math.floor((start - from) * scale) - ROOM) / scale
    const last = Math.min(length, Math.ceil((start + size - from) * scale + ROOM) / scale)
    return [from + first, last - first] as const
  }
  const [x, across] = side(left, width, bounds.x, bounds.width)
  const [y, down] = side(top, height, bounds.y, bounds.height)
  return [x, y, across, down] as const
}

/** Draws a picture and cuts away the empty border. */
function draw(body: string, scale: number, view: FigureDrawing['view']): Drawn {
  const [left, top, width, height] = coveredBy(body, scale, view)
  const document = svgDocument(width, height, body, -left, -top)
  // System fonts stay out, so the result does not depend on the machine that builds it.
  const image = new Resvg(document, {
    fitTo: { mode: 'zoom', value: scale },
    font: { loadSystemFonts: false },
  }).render()
  // Each of these asks the renderer anew: they are read once.
  const { pixels, width: across, height: down } = image
  // Reads the four bytes of a pixel as one number, which is 0 just when colour and alpha are all
  // 0. The view needs a byte offset divisible by 4, or its constructor throws.
  const all = new Uint32Array(pixels.buffer, pixels.byteOffset, across * down)
  let x0 = across
  let y0 = down
  // `x1` and `y1` lie one past the last drawn pixel, while `x0` and `y0` are the first drawn one.
  let x1 = 0
  let y1 = 0
  for (let y = 0, i = 0; y < down; y++) {
    for (let x = 0; x < across; x++, i++) {
      if (!all[i]) continue
      x0 = Math.min(x0, x)
      y0 = Math.min(y0, y)
      x1 = Math.max(x1, x + 1)
      y1 = Math.max(y1, y + 1)
    }
  }
  // A drawn pixel in the outermost row or column stops the build. Past this check there is a spare
  // pixel on each side for the margin taken next.
  if (x0 <= 0 || y0 <= 0 || x1 >= across || y1 >= down) throw new Error('a drawing is empty or leaves its view')
  // One clear pixel all round keeps the edge smooth.
  x0--
  y0--
  // Drawn pixels 10 to 19 give `x0` 9 after the step back and `x1` 20, so the width is 12: ten
  // pixels and a clear one on either side.
  const w = x1 + 1 - x0
  const h = y1 + 1 - y0
  const data = Buffer.alloc(w * h * 4)
  for (let y = 0; y < h; y++) {
    const from = ((y + y0) * across + x0) * 4
    data.set(pixels.subarray(from, from + w * 4), y * w * 4)
  }
  // The renderer multiplies colours by alpha.
  for (let i = 0; i < data.length; i += 4) {
    // At alpha 0 the division is impossible and at 255 it changes nothing, so both are skipped. A
    // stored 64 at alpha 128 becomes 127.5, kept as 127. The limit of 255 matters because a larger
    // number would wrap round in a byte.
    const alpha = data[i + 3]!
    if (!alpha || alpha === 255) continue
    for (let k = 0; k < 3; k++) data[i + k] = Math.min(255, (data[i + k]! * 255) / alpha)
  }
  // `x0` and `y0` count from the corner of the rendered part, so `left` and `top` lead back to the
  // drawing's own origin.
  return {
    data,
    width: w,
    height: h,
    box: { x: left + x0 / scale, y: top + y0 / scale, width: w / scale, height: h / scale },
  }
}

/**
 * Going through `Number` drops trailing zeros, which keeps the JSON short.
 */
const round = (value: number, digits = 1) => Number(value.toFixed(digits))

/**
 * Without `weigh` the picture is a flat rectangle on one bone, placed by its middle; with it, a
 * mesh whose points follow several bones. An unknown bone name throws here, before a file is made.
 */
function attach(layer: Layer, { box }: Drawn, rect: SheetPlace, bones: BoneAt[]): FigureAttachment {
  const boneOf = (name: string) => {
    const index = bones.findIndex((bone) => bone.name === name)
    if (index < 0) throw new Error(`slot ${layer.slot} hangs on the bone ${name}, which does not exist`)
    return { index, bone: bones[index]! }
  }
  if (!layer.weigh) {
    const { bone } = boneOf(layer.bone)
    const [x, y] = spot(layer.place, box.x + box.width / 2, box.y + box.height / 2)
    const [, , turn, scaleX, scaleY] = layer.place
    // The bone brings its own turn, so only the difference is stored: 30 degrees on a bone at 10
    // leaves 20. A difference of 0 is left out.
    const rotation = turn - (bone.turn ?? 0)
    return {
      x: round(x - bone.x, 2),
      y: round(y - bone.y, 2),
      width: round(box.width * scaleX, 2),
      height: round(box.height * scaleY, 2),
      ...(rotation && { rotation }),
      rect,
    }
  }
  const { core } = layer
  // About one row for 9 units of height, within 6 and 11: a height of 72 gives 8 rows, 30 gives 6
  // and 200 gives 11. Rows and columns given in `cells` must be at least 2, since both are divided
  // by their number less one.
  const rows = layer.cells?.[1] ?? Math.max(6, Math.min(11, Math.round(box.height / 9)))
  const inside = (x: number) => round(Math.max(0, Math.min(1, (x - box.x) / box.width)), 3)
  const count = layer.cells?.[0] ?? 2
  // With a core the columns stand at the edges of the picture and of the limb. A box from -20, 40
  // wide, with core 8 gives 0, 0.3, 0.7 and 1.
  const us = core ? [0, inside(-core), inside(core), 1] : Array.from({ length: count }, (_, i) => i / (count - 1))
  const vertices: number[] = []
  for (let row = 0; row < rows; row++) {
    for (const u of us) {
      const x = box.x + box.width * u
      const y = box.y + (box.height * row) / (rows - 1)
      const [px, py] = spot(layer.place, x, y)
      // Tiny shares are dropped and the rest divided by their sum: 0.99 and 0.01 become a single
      // bone with weight 1.
      const weights = layer.weigh(x, y, box.y, box.height).filter(([, weight]) => weight > 0.02)
      const sum = weights.reduce((total, [, weight]) => total + weight, 0)
      // Each vertex is its bone count followed by index, x, y and weight for each bone, so a
      // reader must walk the list from the start. The index is the place in `bones`, whose order
      // `relativeBones` keeps.
      vertices.push(weights.length)
      for (const [name, weight] of weights) {
        const { index, bone } = boneOf(name)
        vertices.push(index, round(px - bone.x), round(py - bone.y), round(weight / sum, 2))
      }
    }
  }
  return { type: 'mesh', grid: [us.length, rows], ...(core && { us }), vertices, rect }
}

/** Turns a drawn figure into its two files: the pictures on one sheet, and bones, slots and animations as JSON. */
export async function buildFigure(figure: FigureDrawing, path: string): Promise<Record<string, Buffer | string>> {
  const { bones, layers, view } = figure
  // Keyed by the SVG text: a drawing used twice is rendered once and shares its place, at the
  // scale of the first layer that uses it.
  const drawings = new Map<string, Drawn>()
  for (const { pictures, place, size = 1 } of layers) {
    // The larger stretch decides, so that neither direction lacks pixels: a figure scale of 1.5
    // and a place scaled 0.8 by 0.5 give 2 * 1.5 * 0.8 = 2.4.
    const scale = SCALE * figure.scale * size * Math.max(Math.abs(place[3]), Math.abs(place[4]))
    for (const body of Object.values(pictures)) if (!drawings.has(body)) drawings.set(body, draw(body, scale, view))
  }
  const [sheet, ...more] = packBoxes([...drawings.values()], GAP, 1024)
  // The JSON names a single sheet, so drawings that spill over to another cannot be used.
  if (!sheet || more.length) throw new Error(`${path}: the drawings need more than one sheet`)

  const places = new Map<Drawn, SheetPlace>()
  const pixels = Buffer.alloc(sheet.width * sheet.height * 4)
  for (const { item, x, y } of sheet.boxes) {
    places.set(item, [x, y, item.width, item.height])
    for (let row = 0; row < item.height; row++) {
      const line = item.data.subarray(row * item.width * 4, (row + 1) * item.width * 4)
      pixels.set(line, ((y + row) * sheet.width + x) * 4)
    }
  }
  const raw = { width: sheet.width, height: sheet.height, channels: 4 as const }
  const image = await sharp(pixels, { raw }).webp({ quality: 80, alphaQuality: 72 }).toBuffer()

  const skin: FigureFile['skins'][string] = {}
  for (const layer of layers) {
    const entries = Object.entries(layer.pictures).map(([name, body]) => {
      const drawn = drawings.get(body)!
      return [name, attach(layer, drawn, places.get(drawn)!, bones)] as const
    })
    // `same` comes last, so its entry wins where a name occurs in both.
    skin[layer.slot] = { ...Object.fromEntries(entries), ...layer.same }
  }
  const file: FigureFile = {
    format: 'figure-1',
    sheet: `${path}.webp`,
    bones: relativeBones(bones, figure.scale),
    slots: layers.map(({ slot, bone, hidden, pictures }) => {
      // The first key is the picture at rest, hence the order in `pictures` matters; keys that
      // look like whole numbers would move to the front. A hidden slot starts with none.
      return { name: slot, bone, ...(!hidden && { attachment: Object.keys(pictures)[0] }) }
    }),
    skins: { default: skin },
    animations: figure.animations,
  }
  return { [`${path}.webp`]: image, [`${path}.json`]: JSON.stringify(file) }
}

/** Places relative to the parent, as the player wants them; parents stand first. */
export function relativeBones(bones: BoneAt[], scale = 1): FigureFile['bones'] {
  // Subtracts the parent's place: a bone at 10, 40 under one at 4, 15 gets 6, 25. A root finds no
  // parent and is measured from 0, 0. The figure's scale goes on the first bone alone, so the
  // others must descend from it to be enlarged.
  return bones.map(({ name, parent, x, y, turn }, i) => {
    const above = bones.findIndex((bone) => bone.name === parent)
    if (parent && (above < 0 || above > i)) throw new Error(`the bone ${name} comes before its parent ${parent}`)
    const { x: px = 0, y: py = 0 } = bones[above] ?? {}
    return {
      name,
      ...(parent && { parent }),
      x: round(x - px, 2),
      y: round(y - py, 2),
      ...(turn && { rotation: turn }),
      ...(!i && scale !== 1 && { scale }),
    }
  })
}
