import { Container, Sprite, Text as Letters, type TextStyleOptions } from 'pixi.js'
import { evenLines } from './evenLines'
import { paintOf } from './color'
import { graphics } from './graphics'
import { Node } from './Node'
import { type BitmapFont, bitmapFont, familiesOf, whenBitmapFont } from './fonts'
import { typeset } from './typeset'

/** Device pixels for one of the stage on the sharpest screens. */
const RESOLUTION = 2

/** Height of a line among others, as a part of the font's size. */
const WRAPPED_LINE = 1.25
/** No text gets smaller than this part of its size, whatever its place is. */
const SMALLEST = 0.45
/** Only Chinese may break anywhere, and what no line can hold, as an address or a record. */
const BREAKS_ANYWHERE = /[\u2e80-\u9fff\uff00-\uffef]|\S{50}/

const changed = new Set<Text>()
/** Lays out all texts that have changed and are seen; runs before each drawing. */
export function layOutTexts(): void {
  for (const text of changed) if (text.isSeen) text.layOut()
}

/** Texts that show letters of a font of the page. */
const lettered = new Set<Text>()
let fontSets = 0
/** Draws all texts anew, since fonts have come that they may have missed, or a sharper screen. */
export function redrawTexts(): void {
  fontSets++
  for (const text of lettered) text.redraw()
}

/** A node that shows letters: of a font, or of a font of pictures when `font` is the path of one. */
export class Text extends Node {
  private _text = ''
  private _font = 'Body'
  private _fontSize = 20
  private _color = '#ffffff'
  private _bold = false
  private _stroke = 0
  private _strokeColor = '#000000'
  private _drop = 0
  private _align: 'left' | 'center' | 'right' = 'left'
  private _valign: 'top' | 'middle' | 'bottom' = 'top'
  private _wordWrap = false
  private _leading = 0
  private _underline = false
  private _minScale = 1
  private letters: Letters | undefined
  private glyphs: Container | undefined
  private textWidth_ = 0
  private textHeight_ = 0
  private dirty = false
  private laying = false

  private set<T>(change: T): T {
    if (!this.dirty) {
      this.dirty = true
      changed.add(this)
    }
    return change
  }

  get text(): string {
    return this._text
  }
  set text(value: string) {
    const text = value === null || value === undefined ? '' : String(value)
    if (text !== this._text) this._text = this.set(text)
  }
  get font(): string {
    return this._font
  }
  set font(value: string) {
    if (value !== this._font) this._font = this.set(value)
  }
  get fontSize(): number {
    return this._fontSize
  }
  set fontSize(value: number) {
    if (value !== this._fontSize) this._fontSize = this.set(value)
  }
  get color(): string {
    return this._color
  }
  set color(value: string) {
    if (value !== this._color) this._color = this.set(value)
  }
  get bold(): boolean {
    return this._bold
  }
  set bold(value: boolean) {
    if (value !== this._bold) this._bold = this.set(value)
  }
  get stroke(): number {
    return this._stroke
  }
  set stroke(value: number) {
    if (value !== this._stroke) this._stroke = this.set(value)
  }
  get strokeColor(): string {
    return this._strokeColor
  }
  set strokeColor(value: string) {
    if (value !== this._strokeColor) this._strokeColor = this.set(value)
  }
  get drop(): number {
    return this._drop
  }
  set drop(value: number) {
    if (value !== this._drop) this._drop = this.set(value)
  }
  get align(): 'left' | 'center' | 'right' {
    return this._align
  }
  set align(value: 'left' | 'center' | 'right') {
    if (value !== this._align) this._align = this.set(value)
  }
  get valign(): 'top' | 'middle' | 'bottom' {
    return this._valign
  }
  set valign(value: 'top' | 'middle' | 'bottom') {
    if (value !== this._valign) this._valign = this.set(value)
  }
  get wordWrap(): boolean {
    return this._wordWrap
  }
  set wordWrap(value: boolean) {
    if (value !== this._wordWrap) this._wordWrap = this.set(value)
  }
  get leading(): number {
    return this._leading
  }
  set leading(value: number) {
    if (value !== this._leading) this._leading = this.set(value)
  }
  get underline(): boolean {
    return this._underline
  }
  set underline(value: boolean) {
    if (value !== this._underline) this._underline = this.set(value)
  }
  /** A text wider than the node shrinks down to this fraction, and breaks into lines when that is not enough. */
  get minScale(): number {
    return this._minScale
  }
  set minScale(value: number) {
    if (value !== this._minScale) this._minScale = this.set(value)
  }

  /** Size of the letters, whatever size the node has. */
  get textWidth(): number {
    this.layOut()
    return this.textWidth_
  }
  get textHeight(): number {
    this.layOut()
    return this.textHeight_
  }
  protected override contentWidth(): number {
    return this.textWidth
  }
  protected override contentHeight(): number {
    return this.textHeight
  }
  protected override resized(): void {
    if (!this.laying) this.set(0)
    super.resized()
  }

  /** Brings the drawing up to date with the properties. */
  layOut(): void {
    if (!this.dirty || this.laying || this.destroyed) return
    this.laying = true
    this.dirty = false
    changed.delete(this)
    const font = this._font.endsWith('.fnt') ? bitmapFont(this._font) : undefined
    if (font) this.drawGlyphs(font)
    else if (this._font.endsWith('.fnt')) whenBitmapFont(this._font, () => this.set(0))
    else this.drawLetters()
    this.place()
    if (!this.hasOwnWidth || !this.hasOwnHeight) this.resized()
    this.laying = false
  }

  private style(): TextStyleOptions {
    const color = paintOf(this._color)
    return {
      fontFamily: familiesOf(this._font, this._fontSize),
      fontSize: this._fontSize,
      fontWeight: this._font === 'Display' ? '800' : this._bold ? '700' : '600',
      fill: color,
      align: this._align,
      lineHeight: this._leading || this._wordWrap ? this._fontSize * WRAPPED_LINE + this._leading : undefined,
      wordWrap: this._wordWrap && this.hasOwnWidth,
      wordWrapWidth: this._width ?? 0,
      breakWords: BREAKS_ANYWHERE.test(this._text),
      // Texts of one style share their texture: another padding after new fonts gives them new ones.
      padding: Math.ceil(this._stroke / 2 + this._drop + 4) + (fontSets % 2),
      stroke: this._stroke ? { ...paintOf(this._strokeColor), width: this._stroke, join: 'round' } : undefined,
      dropShadow: this._drop
        ? { color: paintOf(this._strokeColor).color, alpha: 0.9, distance: this._drop, angle: Math.PI / 2, blur: 0 }
        : undefined,
    }
  }

  private drawLetters(): void {
    if (this.glyphs) {
      this.removeContent(this.glyphs)
      this.glyphs.destroy({ children: true })
      this.glyphs = undefined
    }
    const text = typeset(this._text, this._stroke > 0)
    const style = this.style()
    const resolution = RESOLUTION * graphics.partFor(RESOLUTION)
    if (this.letters) Object.assign(this.letters, { text, style, resolution })
    else {
      this.letters = new Letters({ text, style, resolution, textureStyle: { scaleMode: 'linear' } })
      this.addContent(this.letters)
      lettered.add(this)
    }
    const { letters } = this
    letters.scale.set(1)
    if (this._minScale < 1 && this.hasOwnWidth) this.fit(letters)
    if (letters.style.wordWrap) evenLines(letters)
    this.textWidth_ = this._text ? letters.width : 0
    this.textHeight_ = this._text ? letters.height : 0
  }

  /** Letters that are too wide shrink to `minScale`, then break into lines, and shrink on if even that is too large. */
  private fit(letters: Letters): void {
    const width = this._width!
    const height = this._height ?? Infinity
    if (!this._wordWrap) {
      if (letters.width <= width) return
      if (width / letters.width >= this._minScale) {
        letters.scale.set(width / letters.width)
        return
      }
      letters.style.wordWrap = true
      letters.style.lineHeight = this._fontSize * WRAPPED_LINE
    }
    for (let scale = this._wordWrap ? 1 : this._minScale; scale > SMALLEST; scale *= 0.94) {
      letters.style.wordWrapWidth = width / scale
      letters.scale.set(scale)
      if (letters.width <= width + 1 && letters.height <= height + 1) return
    }
  }

  private drawGlyphs(font: BitmapFont): void {
    if (this.letters) {
      this.removeContent(this.letters)
      this.letters.destroy()
      this.letters = undefined
    }
    if (!this.glyphs) {
      this.glyphs = new Container()
      this.addContent(this.glyphs)
    }
    const scale = this._fontSize / font.size
    let used = 0
    let x = 0
    for (const character of this._text) {
      const glyph = font.glyphs.get(character.codePointAt(0)!)
      if (!glyph) continue
      const sprite = (this.glyphs.children[used] as Sprite | undefined) ?? this.glyphs.addChild(new Sprite())
      sprite.texture = glyph.texture
      sprite.visible = true
      sprite.position.set(x + glyph.xoffset, glyph.yoffset)
      x += glyph.xadvance + font.letterSpacing
      used++
    }
    for (let index = used; index < this.glyphs.children.length; index++) this.glyphs.children[index]!.visible = false
    this.glyphs.scale.set(scale)
    this.textWidth_ = x * scale
    this.textHeight_ = this._fontSize
  }

  /** Puts the letters into the node's area by the alignments. */
  private place(): void {
    const drawn = this.letters ?? this.glyphs
    if (!drawn) return
    const spareX = this.hasOwnWidth ? this._width! - this.textWidth_ : 0
    const spareY = this.hasOwnHeight ? this._height! - this.textHeight_ : 0
    drawn.x = this._align === 'center' ? spareX / 2 : this._align === 'right' ? spareX : 0
    drawn.y = this._valign === 'middle' ? spareY / 2 : this._valign === 'bottom' ? spareY : 0
    if (!this._underline) return
    const y = drawn.y + this.textHeight_ - 1
    this.graphics
      .clear()
      .drawLine(drawn.x, y, drawn.x + this.textWidth_, y, this._color, Math.max(1, this._fontSize / 14))
  }

  redraw(): void {
    this.set(0)
  }

  protected override onDestroy(): void {
    changed.delete(this)
    lettered.delete(this)
  }
}
