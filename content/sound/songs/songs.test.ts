import { describe, expect, test } from 'vitest'
import { keyName } from '../kit/pitch'
import { perform } from '../score/perform'
import type { PlayedNote } from '../score/Part'
import type { Song } from '../score/Song'
import { songs } from '.'

/** Seconds from which a semitone hurts. */
const HARSH = 0.33
/** C sharp, E flat and A flat rub against the notes that all effects use. */
const STRANGE = [1, 3, 8]

function listen(song: Song) {
  const { notes, harmony } = perform(song)
  const bar = (note: PlayedNote) => `bar ${Math.floor(note.beat / song.beats) + 1}`
  const call = (note: PlayedNote) => `${note.part} ${keyName(note.key)}`
  const tuned = notes.filter(({ part, grace }) => {
    const player = song.band[part]
    return 'plays' in player && player.plays !== 'triangle' && !grace
  })
  const hasTune = (part: string) => !('near' in song.band[part])
  return { harmony, bar, call, tuned, hasTune }
}

/** Notes a semitone or a minor ninth apart that stay together. */
function rubs(song: Song): string[] {
  const { bar, call, tuned } = listen(song)
  const found: string[] = []
  for (const low of tuned) {
    for (const high of tuned) {
      const apart = high.key - low.key
      if (apart !== 1 && apart !== 13) continue
      const end = Math.min(low.time + low.seconds, high.time + high.seconds)
      if (end - Math.max(low.time, high.time) > HARSH) found.push(`${bar(high)}: ${call(low)} against ${call(high)}`)
    }
  }
  return found
}

/** Long notes of a tune that lie a semitone over a note of their chord, and leaps nobody could sing. */
function wrongTurns(song: Song): string[] {
  const { harmony, bar, call, tuned, hasTune } = listen(song)
  const found: string[] = []
  for (const part of Object.keys(song.band).filter(hasTune)) {
    const line = tuned.filter((note) => note.part === part).sort((a, b) => a.beat - b.beat)
    for (const [i, note] of line.entries()) {
      const chord = harmony.at(note.beat)
      const over = (tone: number) => (note.key - tone + 120) % 12
      const colours = over(chord.root) === 2 || over(chord.root) === 9
      const long = note.beats >= 1 && note.beat % 1 < 1e-6
      if (long && !colours && !chord.tones.includes(note.key % 12) && chord.tones.some((tone) => over(tone) === 1))
        found.push(`${bar(note)}: ${call(note)} on ${chord.name}`)
      const next = line[i + 1]
      if (next && next.beat - note.beat - note.beats < 0.1 && Math.abs(next.key - note.key) > 12)
        found.push(`${bar(note)}: ${call(note)} leaps to ${call(next)}`)
    }
  }
  return found
}

describe.each(Object.entries(songs))('music %s', (_id, song) => {
  test('has no harsh pairs of notes', () => expect(rubs(song)).toEqual([]))
  test('has tunes that fit their chords and can be sung', () => expect(wrongTurns(song)).toEqual([]))
  test('leaves out the notes that would rub against effects', () => {
    const { bar, call, tuned } = listen(song)
    expect(tuned.filter(({ key }) => STRANGE.includes(key % 12)).map((note) => `${bar(note)}: ${call(note)}`)).toEqual(
      [],
    )
  })
})
