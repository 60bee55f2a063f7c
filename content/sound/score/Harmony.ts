import { chordOf } from './chords'
import type { Chord } from './chords'
import { barsOf } from './line'
import type { Song } from './Song'

/** A chord in its place, in beats from the beginning of the song. */
export interface PlacedChord extends Chord {
  at: number
  end: number
  /** Long notes that the tune sings over it. */
  sung: Set<number>
}

const CLOSE = 1e-6

/** The chords of a whole song, which all players share. */
export class Harmony {
  readonly chords: PlacedChord[]
  /** Length of the song. */
  readonly beats: number

  constructor(song: Song) {
    const bars = song.form.split(' ').flatMap((name) => {
      const section = song.sections[name]
      if (!section) throw new Error(`${song.name} has no section "${name}"`)
      return barsOf(section.chords)
    })
    this.beats = bars.length * song.beats
    this.chords = bars.flatMap((words, bar) =>
      words.map((word, i) => ({
        ...chordOf(word),
        at: (bar + i / words.length) * song.beats,
        end: (bar + (i + 1) / words.length) * song.beats,
        sung: new Set<number>(),
      })),
    )
  }

  at(beat: number): PlacedChord {
    return this.chords.find((chord) => beat < chord.end - CLOSE) ?? this.chords[0]
  }

  /** After the last comes the first again. */
  after(chord: PlacedChord): PlacedChord {
    return this.at(chord.end >= this.beats - CLOSE ? 0 : chord.end)
  }

  /** The players keep away from what is sung. */
  hear(note: number, start: number, end: number): void {
    for (const chord of this.chords) {
      if (start < chord.end - 0.3 && end > chord.at + 0.3) chord.sung.add(note % 12)
    }
  }

  /** What players may use: nothing that lies a semitone under a long note of the tune. */
  freeTones(chord: PlacedChord): number[] {
    const free = chord.upper.filter((tone) => ![...chord.sung].some((sung) => (sung - tone + 12) % 12 === 1))
    return free.length > 2 || free.includes(chord.root) ? free : [...free, chord.root]
  }
}
