import type { DrumName, InstrumentName } from '../instruments'
import type { Room } from '../kit/hall'

/**
 * A line of music is bars between "|"; the words of a bar share it evenly.
 *
 * Tunes: "A4", "F#5", "Bb3" a note, "." hold on, "-" silence, "'" after a note: short, "~" before it: with a quick
 * neighbour from below. One bar for each bar of the section.
 *
 * Patterns of players who follow the chords, repeated: "x" the whole chord, "1 2 3" its notes from below, "R" root,
 * "V" fifth, "T" third, "O" octave, "N" a step that leads to the next root, "G" a run up the scale.
 *
 * Drums, repeated: "x" a hit, "o" a soft one, "X" a strong one.
 */
export type Line = string

interface Player {
  /** Decibels against the tune, measured where the part plays. */
  level: number
  /** Share of the room. */
  room?: number
  /** How hard it is played, 0 to 1. */
  touch?: number
  /** Seconds by which its notes miss the beat, and by which all come late. */
  loose?: number
  late?: number
}

export interface Musician extends Player {
  plays: InstrumentName
  /** Follows the chords around this key number instead of having a tune. */
  near?: number
  /** Holds on until the chord changes. */
  tied?: boolean
  /** Seconds between the strings of a chord. */
  strum?: number
  octave?: number
  /** Seconds that a damped instrument rings on after its note. */
  ring?: number
}

export interface Drummer extends Player {
  hits: DrumName
}

export interface Section {
  chords: Line
  parts: Record<string, Line>
  /** Parts that are played softer (below 1) or harder here. */
  soft?: Record<string, number>
}

export interface Song {
  name: string
  key: string
  /** Beats a minute. */
  tempo: number
  /** Beats in a bar. */
  beats: number
  /** Where the second half of a beat begins: 0.5 even, 0.6 a light swing. */
  swing?: number
  /** The names of its sections as they follow each other; the last leads to the first. */
  form: string
  room: Room
  /** Loudness in LUFS. */
  loud: number
  band: Record<string, Musician | Drummer>
  sections: Record<string, Section>
}
