import { Node } from '../../engine/2d/Node'
import { Text } from '../../engine/2d/Text'
import { timer } from '../../engine/frame'
import { readMarkup, type TextRun } from './richTextMarkup'

/** Shows texts of several colours and sizes on common lines (see `readMarkup`); its width, when set, wraps them. */
export class RichText extends Node {
  /** Gap behind each run. */
  space = 0
  /** Extra gap between lines. */
  lineHeight = 2
  fontSize = 20
  color = '#ffffff'
  strokeColor = ''
  stroke = 2
  /** "center" puts the middle of each line at x 0. */
  align: 'left' | 'center' = 'left'
  private _text = ''
  private runs: { node: Text; newLine: boolean }[] = []
  private textPools: Text[] = []

  get text(): string {
    return this._text
  }
  set text(markup: string) {
    this.setText(markup)
  }
  setText(markup: string): this {
    this._text = markup
    return this.build()
  }
  /** With `rebuildLater`, several additions of one frame are built at once. */
  addText(markup: string, rebuildLater = false): this {
    this._text += markup
    if (!rebuildLater) return this.build()
    timer.callLater(this, this.build)
    return this
  }
  clearText(): this {
    this._text = ''
    this.removeRuns()
    return this
  }
  setLineHeight(pixels: number): this {
    this.lineHeight = pixels
    return this
  }

  build(): this {
    return this.buildText(this._text)
  }
  buildText(markup: string): this {
    this.removeRuns()
    this.runs = readMarkup(markup).map((run) => ({ node: this.makeText(run), newLine: run.newLine }))
    timer.callLater(this, this.layOut)
    return this
  }

  private removeRuns(): void {
    for (const { node } of this.runs) this.textPools.push(node.removeSelf())
    this.runs = []
  }

  private makeText(run: TextRun): Text {
    const node = this.addChild(this.textPools.pop() ?? new Text())
    if (run.font) node.font = run.font
    node.fontSize = run.fontSize ?? this.fontSize
    node.color = run.color ?? this.color
    node.bold = run.bold
    node.strokeColor = run.strokeColor ?? this.strokeColor
    node.stroke = node.strokeColor ? this.stroke : 0
    node.text = run.text
    return node
  }

  private layOut(): void {
    let bottom = 0
    for (const [index, line] of this.breakLines().entries()) {
      // An empty line is as high as its letters would be.
      const tallest = Math.max(...line.map((node) => node.height || node.fontSize))
      bottom = index === 0 ? Math.max(this.lineHeight, tallest) : bottom + this.lineHeight + tallest
      const length = line.reduce((sum, node) => sum + node.width + this.space, -this.space)
      let x = this.align === 'center' ? -length / 2 : 0
      for (const node of line) {
        node.pivotY = node.height
        node.pos(x, bottom)
        x += node.width + this.space
      }
    }
  }

  private breakLines(): Text[][] {
    const room = (this.hasOwnWidth && this.width) || Infinity
    const lines: Text[][] = []
    let length = 0
    for (const { node, newLine } of this.runs) {
      length += node.width + this.space
      if (!lines.length || newLine || length > room) {
        lines.push([])
        length = node.width + this.space
      }
      lines.at(-1)!.push(node)
    }
    return lines
  }

  protected override onDestroy(): void {
    timer.clearAll(this)
    for (const node of this.textPools) node.destroy()
  }
}
