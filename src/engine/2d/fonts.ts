import type { Texture } from 'pixi.js'

export interface Glyph {
  texture: Texture
  xoffset: number
  yoffset: number
  xadvance: number
}

/** A font of pictures, one for each character code; labels name it by the path under which it was registered. */
export interface BitmapFont {
  size: number
  letterSpacing: number
  glyphs: Map<number, Glyph>
}

const bitmapFonts = new Map<string, BitmapFont>()
const waiting = new Map<string, (() => void)[]>()

let loadFont: (name: string) => void = () => {}

/** Says how a font of pictures is fetched when a label first names it. */
export function setBitmapFontLoader(load: (name: string) => void): void {
  loadFont = load
  for (const name of waiting.keys()) load(name)
}

export function registerBitmapFont(name: string, font: BitmapFont): void {
  bitmapFonts.set(name, font)
  for (const call of waiting.get(name) ?? []) call()
  waiting.delete(name)
}
export function bitmapFont(name: string): BitmapFont | undefined {
  return bitmapFonts.get(name)
}
/** Calls once when a font of pictures that a label already names has come. */
export function whenBitmapFont(name: string, call: () => void): void {
  const calls = waiting.get(name)
  if (calls) calls.push(call)
  else {
    waiting.set(name, [call])
    loadFont(name)
  }
}

/** Font families by the names that screens use; later ones serve for the characters that the first lack. */
const FAMILIES: Record<string, string[]> = {
  Display: ['Display', 'DisplayZh', 'BodyZh', 'sans-serif'],
  Label: ['Display', 'BodyZh', 'sans-serif'],
  Body: ['Body', 'BodyZh', 'sans-serif'],
}
/** The playful Chinese face clogs below this size. */
const PLAYFUL_FROM = 28

export function familiesOf(name: string, size = PLAYFUL_FROM): string[] {
  if (name === 'Display' && size < PLAYFUL_FROM) return FAMILIES.Label!
  return FAMILIES[name] ?? (name ? [name, ...FAMILIES.Body!] : FAMILIES.Body!)
}
