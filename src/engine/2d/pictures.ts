import { Rectangle, Texture } from 'pixi.js'
import { aside } from '../aside/aside'
import { MissingFile } from '../loader/download'
import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'
import { graphics } from './graphics'
import { PICTURE_SCALE, type PictureIndex, type PictureShape } from './atlasFormat'
import { KeptPicture } from '../loader/KeptPicture'
import { PictureSource } from './PictureSource'

/** How a loaded picture is to be shown: its visible size excludes the air around it, which holds shadow and glow. */
export interface PictureInfo {
  air: number
  /** Insets [top, right, bottom, left] that do not stretch, without air. */
  grid: [number, number, number, number] | undefined
}

/** One white pixel, to be stretched and coloured. */
export const WHITE_TEXTURE = Texture.WHITE

const NO_INFO: PictureInfo = { air: 0, grid: undefined }
const infos = new WeakMap<Texture, PictureInfo>()
const sheetOf = new Map<string, string>()
let index: PictureIndex = { sheets: {}, files: {} }

/** Takes the list of atlases and picture shapes, as "fileconfig.json" holds it. */
export function setPictureIndex(next: PictureIndex): void {
  index = next
  sheetOf.clear()
  for (const [sheet, frames] of Object.entries(next.sheets)) {
    for (const path of Object.keys(frames)) sheetOf.set(path, sheet)
  }
}

export function pictureInfo(texture: Texture): PictureInfo {
  return infos.get(texture) ?? NO_INFO
}

async function sourceOf(bytes: Uint8Array, scale: number): Promise<PictureSource> {
  const decode = () =>
    // Lossy pictures store straight colours, or dark seams show round thin shapes: they are multiplied here.
    aside('decodePicture', bytes, { premultiplyAlpha: 'premultiply' }, graphics.partFor(scale))
  return new PictureSource(await KeptPicture.from(decode), scale)
}

function textureOf(source: PictureSource, place: Rectangle, shape: PictureShape, finer = 1): Texture {
  const air = shape.air ?? 0
  const whole = { width: place.width / finer, height: place.height / finer }
  const texture = new Texture({
    source,
    frame: place,
    orig: new Rectangle(0, 0, whole.width - 2 * air, whole.height - 2 * air),
    ...(air ? { trim: new Rectangle(-air, -air, whole.width, whole.height) } : {}),
  })
  infos.set(texture, { air, grid: shape.grid })
  return KeptPicture.link(texture, [source.picture])
}

function cutOut(url: string, sheet: string, source: PictureSource): Texture {
  const shape = index.sheets[sheet]![url]!
  const scale = shape.scale ?? PICTURE_SCALE
  const place = new Rectangle(shape.x / scale, shape.y / scale, shape.w / scale, shape.h / scale)
  return textureOf(source, place, shape, shape.finer)
}

/** A picture that can be drawn at once: it or its sheet is in memory. */
export function pictureAtHand(url: string): Texture | undefined {
  const known = loader.getReady<Texture>(url, ResType.IMAGE)
  const sheet = sheetOf.get(url)
  if (known || !sheet) return known
  const source = loader.getReady<PictureSource>(sheet, ResType.ATLAS)
  if (!source) return undefined
  const texture = cutOut(url, sheet, source)
  loader.cacheRes(url, ResType.IMAGE, texture)
  return texture
}

async function loadSheet(sheet: string): Promise<PictureSource> {
  const known = await loader.loadAsync<PictureSource>(sheet, ResType.ATLAS)
  if (!known) throw new MissingFile(`its sheet "${sheet}" is missing`)
  return known
}

loader.register(ResType.ATLAS, async (url, bytes) => {
  const scale = Object.values(index.sheets[url] ?? {})[0]?.scale ?? PICTURE_SCALE
  return sourceOf(bytes, scale)
})

loader.register(
  ResType.IMAGE,
  async (url, address, cache) => {
    const sheet = sheetOf.get(url)
    if (sheet) return cutOut(url, sheet, await loadSheet(sheet))
    const shape = index.files[url] ?? {}
    const scale = shape.scale ?? PICTURE_SCALE
    const source = await sourceOf(await loader.fetchBytes(address, cache), scale)
    return textureOf(source, new Rectangle(0, 0, source.width, source.height), shape)
  },
  'address',
)
