import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import sharp, { type WebpOptions } from 'sharp'
import { listFiles } from '../../content/workshop/files'
import { writeWhole } from '../../content/workshop/wholeFiles'
import { endProgress, showProgress } from '../progress'
import { hashOf, type StandIns } from './markVersions'

/** Saving them all anew takes minutes. */
const CACHE = '.cache/lightened'
/** Saving anew loses a little, so it must win at least this share. */
const WORTH = 0.07
/** Drawings of few colours are lighter so, and nothing of them is lost. */
const LOSSLESS: WebpOptions = { lossless: true }

/** The first row that fits a path says how the picture is saved. Sheets are as light as they can be when they are made. */
const WAYS: [paths: RegExp, way: WebpOptions | null][] = [
  // Shaders read these as numbers, and light is added up from them: small errors would show.
  [/noise.*\.png$/, LOSSLESS],
  [/noise|mask|singleColor|\/effect/, null],
  // A face fills the screen in makeup: on skin so smooth one would see the squares of which a lighter picture is made.
  [/\/skin_\d+\.webp$/, null],
  [/\.png$/, { quality: 80, alphaQuality: 76 }],
  // Soft colours fill whole screens. A new player waits for the one behind the choice of dolls: it stays lighter.
  [/^res\/ui\/bg\/(?!contract).*\.jpg$/, { quality: 84 }],
  [/\.jpg$/, { quality: 66 }],
  // The fine strands of a portrait's hair bear no less.
  [/^res\/role\/.*\.webp$/, { quality: 68, alphaQuality: 71 }],
  // Of makeup that fades out, 16 steps of alpha would show.
  [/^res\/_unity\/.*(meimao|saihong|yanying|heitou).*\.webp$/, { quality: 66, alphaQuality: 72 }],
  [/^res\/(_unity|icon|icon_head|spine|suit|texture)\/.*\.webp$/, { quality: 66, alphaQuality: 70 }],
]

/** A WebP file tells its length at its beginning: a disk that was full has left shorter ones. */
const isWhole = (file: Buffer) => file.length > 8 && file.readUInt32LE(4) === file.length - 8

async function saveAnew(picture: Buffer, way: WebpOptions): Promise<Buffer> {
  const options = { ...way, effort: 6, smartSubsample: true }
  const file = join(CACHE, hashOf(hashOf(picture) + JSON.stringify(options)))
  const kept = existsSync(file) && readFileSync(file)
  if (kept && isWhole(kept)) return kept
  const saved = await sharp(picture).webp(options).toBuffer()
  writeWhole(file, saved)
  return saved
}

/** Replaces pictures by lighter WebP files of the same size in pixels. */
export async function lightenPictures(site: string, standIns: StandIns): Promise<void> {
  mkdirSync(CACHE, { recursive: true })
  const files = listFiles(site)
  let done = 0
  const lighten = async (path: string) => {
    const way = WAYS.find(([paths]) => paths.test(path))?.[1]
    if (!way) return
    const picture = readFileSync(join(site, path))
    const ways = path.endsWith('.png') ? [way, LOSSLESS] : [way]
    const saved = await Promise.all(ways.map((one) => saveAnew(picture, one)))
    const lighter = saved.reduce((best, next) => (next.length < best.length ? next : best))
    if (lighter.length > picture.length * (1 - WORTH)) return
    const name = path.endsWith('.webp') ? path : `${path}.webp`
    rmSync(join(site, path))
    writeFileSync(join(site, name), lighter)
    if (name !== path) standIns.set(path, name)
  }
  await Promise.all(
    files.map((path) =>
      lighten(path).then(() => showProgress(`making pictures lighter: ${++done} of ${files.length} files`)),
    ),
  )
  endProgress()
}
