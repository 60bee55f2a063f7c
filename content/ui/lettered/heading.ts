import { letters } from '../draw/letters'
import type { Lettering } from './art'

/** White words in a coloured outline, without a plate: the head of a card or a banner. */
export const heading =
  (width: number, size: number, outline: string): Lettering =>
  (words) => {
    const height = Math.round(size * 1.7)
    const style = { size, maxWidth: width - size / 2, outline, outlineWidth: size * 0.26, drop: size / 16 }
    return { width, height, body: letters(words, width / 2, height / 2, style) }
  }
