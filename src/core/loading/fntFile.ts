import { Logger } from '../Logger'
import { Tools } from '../util/Tools'

export interface FntGlyph {
  id: number
  x: number
  y: number
  width: number
  height: number
  xoffset: number
  yoffset: number
  xadvance: number
}

export interface FntFile {
  /** The picture that holds the characters, beside the file. */
  picture: string
  size: number
  glyphs: FntGlyph[]
}

const PICTURE_START = 'file="'

/** Reads the text form of a font description; nothing when it names no picture. */
export function readFnt(text: string): FntFile | undefined {
  const start = text.indexOf(PICTURE_START)
  const end = text.indexOf('.png', start)
  if (start <= 0 || end < 0) return undefined
  const glyphs: FntGlyph[] = []
  for (let at = text.indexOf('char '); at > 0; at = text.indexOf('char ', at + 1)) {
    const read = (name: string) => Tools.safeParseInt(valueOf(text, at, name), 0)
    glyphs.push({
      id: read('id'),
      x: read('x'),
      y: read('y'),
      width: read('width'),
      height: read('height'),
      xoffset: read('xoffset'),
      yoffset: read('yoffset'),
      xadvance: read('xadvance'),
    })
  }
  return {
    picture: text.slice(start + PICTURE_START.length, end + '.png'.length),
    size: Tools.safeParseInt(valueOf(text, 0, 'size'), 0),
    glyphs,
  }
}

/** What stands behind the next `name=`, up to the next blank. */
function valueOf(text: string, from: number, name: string): string | undefined {
  // With a blank before it: "x=" also ends other names.
  const start = text.indexOf(` ${name}=`, from)
  if (start < 0) {
    Logger.warn('parse start error:', text, from, name)
    return undefined
  }
  const valueStart = start + name.length + 2
  const end = text.slice(valueStart).search(/\s|$/)
  return text.slice(valueStart, valueStart + end)
}
