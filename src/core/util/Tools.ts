import { gunzipSync, gzipSync, strFromU8, strToU8 } from 'fflate'
import { Base64 } from './Base64'
import { Logger } from '../Logger'
import { MathUtil } from './MathUtil'
import { md5 } from './md5'
import { readPackedText } from '../../engine/loader/packed'
import { toUrlBase64 } from '../../engine/loader/urlBase64'

type Row = Record<string, any>

interface ReadableTexture {
  width: number
  height: number
  /** RGBA, row by row. */
  getPixels(): Uint8Array
}

const two = (value: number): string => String(value).padStart(2, '0')

/** Small operations on maps, texts, times, table rows, pixels and packed texts. */
export class Tools {
  // ---- maps, lists and copies

  /** Whole-number keys come first, in ascending order; ends at the first call that returns true. */
  static forEachMap<Value>(
    map: Record<string, Value> | null | undefined,
    fn: (key: string, value: NonNullable<Value>) => unknown,
  ): void {
    for (const [key, value] of Object.entries(map ?? {})) {
      if (value === null || value === undefined) continue
      if (fn(key, value as NonNullable<Value>) === true) return
    }
  }

  static deepCopy<Value>(value: Value, into?: any): Value {
    if (!value || typeof value !== 'object') return value
    if (Array.isArray(value)) {
      const list = into ?? []
      for (const item of value) list.push(this.deepCopy(item))
      return list
    }
    const object = into ?? {}
    for (const [key, item] of Object.entries(value)) object[key] = this.deepCopy(item)
    return object
  }

  static serializeObject(value: unknown): string {
    return JSON.stringify(this.deepCopy(value))
  }

  static deserializeObject(text: string, target: object): void {
    Object.assign(target, JSON.parse(text))
  }

  static arrayCopy<Item>(src: Item[], srcPos: number, dst: Item[], dstPos: number, count: number): void {
    if (src.length < srcPos + count) throw new Error('arrayCopy: src out of bound')
    if (dst.length < dstPos + count) throw new Error('arrayCopy: dest out of bound')
    const copied = src.slice(srcPos, srcPos + count)
    for (const [index, item] of copied.entries()) dst[dstPos + index] = item
  }

  static sort_db_by_order(a: { order: number }, b: { order: number }): number {
    return a.order - b.order
  }

  /** A sorted copy; a field name with a leading "-" sorts in descending order. */
  static sortArrayByField<Item extends object>(list: Item[], fields: string | string[]): Item[] {
    const order = [fields].flat().map((field) => ({ name: field.replace(/^-/, ''), sign: field[0] === '-' ? -1 : 1 }))
    return [...list].sort((a: Row, b: Row) => {
      for (const { name, sign } of order) {
        const difference = name in a ? (a[name] - b[name]) * sign : 0
        if (difference) return difference
      }
      return 0
    })
  }

  /** A row, each as likely as the number in its field says. */
  static calcWheelTarget<Item extends object>(rows: Item[], field: string): Item | null {
    const weights = rows.map((row) => this.safeParseInt((row as Row)[field]))
    if (weights.includes(undefined)) {
      Logger.warn(`Tools.calcWheelTarget weight field not found! key=[${field}]`)
      return null
    }
    return rows[MathUtil.arrCircleRandom(weights as number[])] ?? null
  }

  // ---- reading texts

  /** The whole number at the start of a text. */
  static safeParseInt(text: unknown, fallback: number, radix?: number): number
  static safeParseInt(text: unknown, fallback?: number, radix?: number): number | undefined
  static safeParseInt(text: unknown, fallback?: number, radix?: number): number | undefined {
    const value = Number.parseInt(String(text), radix)
    return Number.isNaN(value) ? fallback : value
  }

  static safeParseBool(value: unknown): boolean {
    return Boolean(value) && value !== '0' && String(value).toLowerCase() !== 'false'
  }

  /** A piece without a number becomes no value. */
  static splitToNumber(text: string | null | undefined, separator: string): (number | undefined)[] {
    return text && separator ? text.split(separator).map((piece) => this.safeParseInt(piece)) : []
  }

  /** The folder of an address, with its last "/". */
  static getPath(url: string): string {
    const end = url.lastIndexOf('/')
    return end > 0 ? url.slice(0, end + 1) : ';;'
  }

  /** Letters beyond ASCII are about twice as wide. */
  static utf8Len(text: string): number {
    let length = 0
    for (let index = 0; index < text.length; index++) {
      length += text.charCodeAt(index) > 127 || text[index] === '^' ? 2 : 1
    }
    return length
  }

  // ---- times and identities

  /** Remaining time: 01:05, 1:02:05. */
  static formatTime(seconds: number): string {
    const left = Math.ceil(seconds)
    if (!(left > 0)) return '00:00'
    const hours = Math.floor(left / 3600)
    return `${hours ? `${hours}:` : ''}${two(Math.floor(left / 60) % 60)}:${two(left % 60)}`
  }

  static formatSimpleTime(seconds: number): string {
    return this.formatTime(seconds)
  }

  static formatFullTime(milliseconds = Date.now()): string {
    const date = new Date(milliseconds)
    const day = `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
    return `${day} ${two(date.getHours())}:${two(date.getMinutes())}:${two(date.getSeconds())}`
  }

  static formatDate(milliseconds: number): string {
    const date = new Date(milliseconds)
    return `${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()}`
  }

  /** Both times, in seconds, fall on one calendar day. */
  static isOneDay(secondsA: number, secondsB: number): boolean {
    return this.formatDate(secondsA * 1000) === this.formatDate(secondsB * 1000)
  }

  static generateUUID(): string {
    let time = Date.now()
    return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (letter) => {
      const digit = Math.floor((time + Math.random() * 16) % 16)
      time = Math.floor(time / 16)
      return (letter === 'x' ? digit : (digit & 3) | 8).toString(16)
    })
  }

  static getMd5(text?: string | null): string {
    return md5(text ?? 'null')
  }

  // ---- pixels and colours

  static getTexturePixels(texture: ReadableTexture, x: number, y: number, width: number, height: number): Uint8Array {
    const pixels = texture.getPixels()
    const [left, top, columns, rows] = [x, y, width, height].map(Math.trunc) as [number, number, number, number]
    if (!left && !top && columns === texture.width && rows === texture.height) return pixels
    const part = new Uint8Array(columns * rows * 4)
    for (let row = 0; row < rows; row++) {
      const start = ((top + row) * texture.width + left) * 4
      part.set(pixels.subarray(start, start + columns * 4), row * columns * 4)
    }
    return part
  }

  /** A new picture with a copy of those pixels. */
  static getTex2dFromTex2d<Piece>(
    texture: { cut(x: number, y: number, width: number, height: number): Piece },
    ...region: [x: number, y: number, width: number, height: number]
  ): Piece {
    return texture.cut(...(region.map(Math.trunc) as typeof region))
  }

  /** The picture upside down. */
  static reverseBitmap(pixels: Uint8Array, width: number, height: number): Uint8Array {
    const turned = new Uint8Array(pixels.length)
    const length = width * 4
    for (let row = 0; row < height; row++) {
      turned.set(pixels.subarray(row * length, (row + 1) * length), (height - 1 - row) * length)
    }
    return turned
  }

  static toHexColor(color: { r: number; g: number; b: number }): string {
    return '#' + [color.r, color.g, color.b].map((value) => Math.trunc(value).toString(16).padStart(2, '0')).join('')
  }

  // ---- packed texts

  /** Gzip as a byte string: one character for each byte. */
  static compress(text: string): string {
    return strFromU8(gzipSync(strToU8(text), { mtime: 0 }), true)
  }

  /** Null when the text is damaged, as with the two `decompressFrom…` below. */
  static decompress(byteString: string): string | null {
    return attempt(() => this.decompressArrToStr(strToU8(byteString, true)))
  }

  static compressToBase64(text: string): string {
    return Base64.encode(this.compress(text))
  }

  static decompressFromBase64(text: string): string | null {
    return this.decompress(Base64.decode(text))
  }

  /** The form of newer files: the byte string as UTF-8, in letters that an address may hold. */
  static compressToBase64New(text: string): string {
    return toUrlBase64(strToU8(this.compress(text)))
  }

  static decompressFromBase64New(text: string): string | null {
    return attempt(() => readPackedText(text))
  }

  /** A gzipped file as text; throws when it is none. */
  static decompressArrToStr(bytes: Uint8Array | ArrayBuffer): string {
    return strFromU8(gunzipSync(bytes instanceof Uint8Array ? bytes : new Uint8Array(bytes)))
  }

  // ---- developers

  static dump(value: unknown, title = ''): void {
    console.log('dump-begin', title)
    if (value && typeof value === 'object') dumpMembers(value, 1)
    else console.log(`===>${String(value)}<===(${typeof value})`)
    console.log('dump-end')
  }
}

function attempt(unpack: () => string): string | null {
  try {
    return unpack()
  } catch (error) {
    Logger.catchError('Tools.decompress', error)
    return null
  }
}

function dumpMembers(object: object, depth: number): void {
  const isList = Array.isArray(object)
  for (const [key, value] of Object.entries(object)) {
    const name = ' '.repeat(depth * 4) + (isList ? key : `'${key}'`)
    if (value && typeof value === 'object') {
      console.log(`${name} ...`)
      dumpMembers(value, depth + 1)
    } else {
      console.log(`${name} => ${typeof value === 'number' ? value : `"${value}"`}`)
    }
  }
}
