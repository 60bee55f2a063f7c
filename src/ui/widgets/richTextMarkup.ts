/** A stretch of text in one look. */
export interface TextRun {
  text: string
  color?: string
  font?: string
  fontSize?: number
  bold: boolean
  strokeColor?: string
  /** Begins a line, whatever room is left. */
  newLine: boolean
}

/** From the first "<" to the last ">" of a line, with something behind it. */
const TAG = /<.*>(?=[^])/

function read(segment: string, pattern: RegExp): string | undefined {
  return pattern.exec(segment)?.[1]
}

/**
 * Reads a markup such as "<>3/</><color:#00b415>12</>": runs that each begin with a tag, which may be empty, and end
 * with "</>". Text without any "</>" is one plain run, which has no outline.
 */
export function readMarkup(markup: string): TextRun[] {
  const segments = markup.split('</>')
  if (segments.length === 1 && !TAG.test(markup)) {
    return markup ? [{ text: markup, bold: false, strokeColor: '', newLine: false }] : []
  }
  return segments.flatMap((segment) => {
    const tag = TAG.exec(segment)
    if (!tag) return []
    const color = read(segment, /(?:^|[^a-z])color:([^\s>]{7})/i)
    const font = read(segment, /font:([^>]*)/i)
    const fontSize = read(segment, /fontSize:(\d+)/i)
    const strokeColor = read(segment, /strokeColor:([^\s>]+)/i)
    const look = {
      ...(color && { color }),
      ...(font && { font }),
      ...(fontSize && { fontSize: Number(fontSize) }),
      ...(strokeColor && { strokeColor }),
      bold: read(segment, /bold:([01]+)/i) === '1',
    }
    const text = segment.slice(tag.index + tag[0].length)
    return text.split('\n').map((line, index) => ({ ...look, text: line, newLine: index > 0 }))
  })
}
