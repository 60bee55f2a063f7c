import type { Line } from './Song'

/** A word of a line in its place; beats from the beginning of the section. */
export interface Event {
  word: string
  at: number
  long: number
}

export const barsOf = (line: Line): string[][] => line.split('|').map((bar) => bar.trim().split(/\s+/))

/** What sounds in a section of so many bars; a shorter line is repeated. */
export function eventsOf(line: Line, bars: number, beats: number): Event[] {
  const written = barsOf(line)
  const events: Event[] = []
  for (let bar = 0; bar < bars; bar++) {
    const words = written[bar % written.length]
    const long = beats / words.length
    for (const [i, word] of words.entries()) {
      if (word === '.') {
        const last = events.at(-1)
        if (last) last.long += long
      } else events.push({ word, at: bar * beats + i * long, long })
    }
  }
  return events.filter(({ word }) => word !== '-')
}
