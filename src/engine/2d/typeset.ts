import { CanvasTextMetrics } from 'pixi.js'

const CLOSING = '，。！？、：；）》”…～'
const OPENING = '（《“'
// Chinese breaks anywhere, but a mark stays with its word.
CanvasTextMetrics.canBreakChars = (char, next) => !OPENING.includes(char) && !CLOSING.includes(next)

const HAIR_SPACE = '\u200a'

/** A text as it is drawn: the star of a count ("*10") is a times sign, and an outline does not swallow the blanks. */
export function typeset(text: string, outlined: boolean): string {
  const counted = text.replace(/^\*(?=\d)/, '×')
  return outlined ? counted.replaceAll(' ', `${HAIR_SPACE} `) : counted
}
