import { CanvasTextMetrics, type Text as Letters } from 'pixi.js'

/** A last line of less than this part of the widest looks left behind. */
const SHORT = 0.5
/** Longer texts are paragraphs, which may end anywhere. */
const MOST_LINES = 4
const STEPS = 5

/** Narrows lines that leave a word or two alone at the end, as far as the text needs no further line. */
export function evenLines({ text, style }: Letters): void {
  const measured = () => CanvasTextMetrics.measureText(text, style)
  const { lines, lineWidths, maxLineWidth } = measured()
  const count = lines.length
  if (count < 2 || count > MOST_LINES || lineWidths.at(-1)! > maxLineWidth * SHORT) return
  let tooNarrow = maxLineWidth / 2
  let enough = style.wordWrapWidth
  for (let step = 0; step < STEPS; step++) {
    const width = (tooNarrow + enough) / 2
    style.wordWrapWidth = width
    if (measured().lines.length > count) tooNarrow = width
    else enough = width
  }
  style.wordWrapWidth = enough
}
