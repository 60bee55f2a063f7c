/*
 * Renders a tiny song of two bars and checks that its end runs on into its beginning, as a
 * repeated round needs.
 */
import { expect, test } from 'vitest'
import { loudness } from '../kit/loudness'
import { peakOf } from '../kit/signal'
import { renderSong } from './render'
import type { Song } from './Song'

const song: Song = {
  name: 'test',
  key: 'C',
  tempo: 120,
  beats: 4,
  form: 'only',
  room: { time: 2 },
  loud: -20,
  band: {
    flute: { plays: 'flute', level: 0 },
    harp: { plays: 'harp', near: 60, level: -6 },
  },
  sections: { only: { chords: 'C | F', parts: { flute: 'E5 . G5 . | A5 . . .', harp: '1 2 3 4' } } },
}

/** How sharply the wave turns at a sample. */
const bend = (sound: Float32Array, i: number) => {
  const at = (j: number) => sound[(j + sound.length) % sound.length]
  return Math.abs(at(i + 1) - 2 * at(i) + at(i - 1))
}

test('a song goes on over its end without a step, at its loudness and without clipping', () => {
  const sound = renderSong(song)
  // Two bars of four beats at 120 a minute last 4 seconds.
  expect(sound).toHaveLength(4 * 44100)
  let usual = 0
  // Negative places wrap round to the end, so this averages 900 samples on either side of the
  // seam.
  for (let i = -900; i < 900; i++) usual += bend(sound, i) ** 2 / 1800
  expect(Math.max(bend(sound, 0), bend(sound, -1))).toBeLessThan(4 * Math.sqrt(usual))
  // The held flute and the room ring into the beginning.
  expect(peakOf([sound.subarray(0, 400)])).toBeGreaterThan(0.01)
  // With 0 digits the match allows less than half a decibel.
  expect(loudness([sound, sound]).whole).toBeCloseTo(-20, 0)
  expect(peakOf([sound])).toBeLessThan(0.9)
})
