import { CanvasTextMetrics } from 'pixi.js'

const CLOSING = '，。！？、：；）》”…～'
const OPENING = '（《“'
// Chinese breaks anywhere, but a mark stays with its word.
CanvasTextMetrics.canBreakChars = (char, next) => !OPENING.includes(char) && !CLOSING.includes(next)

const HAIR_SPACE = '\u200a'
const BETWEEN_SCRIPTS = /[\u2e80-\u9fff](?=[\da-z])|[\da-z](?=[\u2e80-\u9fff])/gi

/**
 * A text as it is drawn: the star of a count ("*10") is a times sign, and an outline swallows neither the blanks nor the
 * gap between Chinese and a number.
 */
export function typeset(text: string, outlined: boolean): string {
  const counted = text.replace(/^\*(?=\d)/, '×')
  if (!outlined) return counted
  return counted.replaceAll(' ', `${HAIR_SPACE} `).replace(BETWEEN_SCRIPTS, `$&${HAIR_SPACE}${HAIR_SPACE}`)
}
