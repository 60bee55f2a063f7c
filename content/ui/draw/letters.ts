import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import * as fontkit from 'fontkit'
import type { Font, GlyphRun } from 'fontkit'
import { place } from './svg'

/**
 * Sets words as outlines, so that pictures with lettering look the same on every machine. The display face is for
 * titles, buttons and numbers, the text face for sentences.
 */
export type Face = 'display' | 'text'

const fontFiles = {
  displayLatin: '@expo-google-fonts/baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf',
  textLatin: '@expo-google-fonts/baloo-2/600SemiBold/Baloo2_600SemiBold.ttf',
  displayChinese: '@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf',
  labelChinese: '@expo-google-fonts/noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf',
  textChinese: '@expo-google-fonts/noto-sans-sc/500Medium/NotoSansSC_500Medium.ttf',
} as const
export type FontName = keyof typeof fontFiles

/** Chinese is set a little off the Latin size, so that both scripts weigh the same. */
const chineseScale: Partial<Record<FontName, number>> = { displayChinese: 1.04, labelChinese: 0.97, textChinese: 0.92 }

/** Below this size the playful Chinese face clogs and the bold text face takes its place. */
const PLAYFUL_FROM = 28

export const fontPath = (name: FontName) => createRequire(import.meta.url).resolve(fontFiles[name])
/** Text of the licence that travels with a font. */
export const fontLicence = (name: FontName) => readFileSync(join(dirname(fontPath(name)), '../LICENSE_FONT'), 'utf8')

const fonts = new Map<FontName, Font>()
function fontOf(name: FontName): Font {
  let font = fonts.get(name)
  if (!font) {
    font = fontkit.create(readFileSync(fontPath(name))) as Font
    fonts.set(name, font)
  }
  return font
}

const isChinese = (character: string) => /[\u2e80-\u9fff\u3000-\u303f\uff00-\uffef]/.test(character)

/** A stretch of one script, shaped: its width and its outline. */
class Run {
  readonly chinese: boolean
  private font: Font
  private shaped: GlyphRun
  private em: number
  private tracked: boolean

  constructor(words: string, face: Face, size: number) {
    this.chinese = isChinese(words)
    const latin = face === 'text' ? 'textLatin' : 'displayLatin'
    const chinese = face === 'text' ? 'textChinese' : size < PLAYFUL_FROM ? 'labelChinese' : 'displayChinese'
    const name: FontName = this.chinese ? chinese : latin
    this.font = fontOf(name)
    this.shaped = this.font.layout(words)
    this.em = (this.chinese ? chineseScale[name]! : 1) / this.font.unitsPerEm
    this.tracked = face !== 'text'
  }

  /** Thick outlines eat the gaps between words and letters: display faces get a little more. */
  private gap(glyph: GlyphRun['glyphs'][number]): number {
    return this.tracked ? this.font.unitsPerEm * (glyph.codePoints[0] === 32 ? 0.1 : 0.008) : 0
  }

  width(size: number): number {
    const advance = this.shaped.glyphs.reduce(
      (sum, glyph, i) => sum + this.shaped.positions[i]!.xAdvance + this.gap(glyph),
      0,
    )
    return advance * this.em * size
  }

  outline(x: number, y: number, size: number): string {
    const scale = this.em * size
    const letters = { moveTo: 'M', lineTo: 'L', quadraticCurveTo: 'Q', bezierCurveTo: 'C', closePath: 'Z' }
    const round = (value: number) => String(Math.round(value * 10) / 10)
    let pen = 0
    let d = ''
    this.shaped.glyphs.forEach((glyph, i) => {
      const shift = this.shaped.positions[i]!
      for (const { command, args } of glyph.path.commands) {
        const points: string[] = []
        for (let j = 0; j < args.length; j += 2) {
          points.push(round(x + (pen + shift.xOffset + args[j]!) * scale))
          points.push(round(y - (shift.yOffset + args[j + 1]!) * scale))
        }
        d += letters[command] + points.join(' ')
      }
      pen += shift.xAdvance + this.gap(glyph)
    })
    return d
  }
}

function runsOf(words: string, face: Face, size: number): Run[] {
  const stretches: string[] = []
  for (const character of words) {
    const last = stretches.at(-1)
    if (last !== undefined && isChinese(last.at(-1)!) === isChinese(character))
      stretches[stretches.length - 1] += character
    else stretches.push(character)
  }
  return stretches.map((stretch) => new Run(stretch, face, size))
}

export const measure = (words: string, size: number, face: Face = 'display') =>
  runsOf(words, face, size).reduce((sum, run) => sum + run.width(size), 0)

export interface LetterStyle {
  size?: number
  face?: Face
  fill?: string
  outline?: string
  /** Width of the outline; a fifth of the size when absent. */
  outlineWidth?: number
  anchor?: 'start' | 'middle' | 'end'
  /** Wider words shrink to this. */
  maxWidth?: number
  /** Distance of a copy of the outline below, as a shadow. */
  drop?: number
}

/** One line of words; (x, y) is its anchor and its optical middle. */
export function letters(words: string, x: number, y: number, style: LetterStyle = {}): string {
  const { size = 24, face = 'display', fill = '#FFFFFF', outline, anchor = 'middle', maxWidth, drop = 0 } = style
  const runs = runsOf(words, face, size)
  const full = runs.reduce((sum, run) => sum + run.width(size), 0)
  const shrink = maxWidth && full > maxWidth ? maxWidth / full : 1
  const real = size * shrink
  const outlineWidth = (style.outlineWidth ?? size * 0.2) * Math.max(shrink, 0.8)
  const width = full * shrink
  let pen = anchor === 'middle' ? x - width / 2 : anchor === 'end' ? x - width : x
  const base = y + real * (runs.some((run) => run.chinese) ? 0.355 : 0.31)

  let latin = ''
  let chinese = ''
  for (const run of runs) {
    const d = run.outline(pen, base, real)
    if (run.chinese) chinese += d
    else latin += d
    pen += run.width(real)
  }

  const round = (color: string, width: number) => `stroke="${color}" stroke-width="${width}" stroke-linejoin="round"`
  // The outline of the whole line comes first: letter by letter they would cover each other.
  const edge = outline ? `<path d="${latin}${chinese}" fill="${outline}" ${round(outline, outlineWidth)}/>` : ''
  return (
    (edge && drop ? place(0, drop, edge) : '') +
    edge +
    (latin ? `<path d="${latin}" fill="${fill}"/>` : '') +
    (chinese ? `<path d="${chinese}" fill="${fill}"/>` : '')
  )
}

/** Breaks at spaces, and between Chinese characters, but never before a closing mark; its lines are about as long. */
export function breakLines(words: string, size: number, width: number, face: Face = 'text'): string[] {
  const pieces = words.match(
    /[\u2e80-\u9fff\uff00-\uffef][，。！？、：；]?|[^\s\u2e80-\u9fff\uff00-\uffef]+\s*|\s+/g,
  ) ?? [words]
  const linesWithin = (limit: number) => {
    const lines: string[] = []
    let line = ''
    for (const piece of pieces) {
      if (line && measure((line + piece).trimEnd(), size, face) > limit) {
        lines.push(line.trimEnd())
        line = piece.trimStart()
      } else line += piece
    }
    if (line.trim()) lines.push(line.trimEnd())
    return lines
  }
  const { length } = linesWithin(width)
  let limit = width
  while (limit > size && linesWithin(limit - size / 2).length === length) limit -= size / 2
  return linesWithin(limit)
}
