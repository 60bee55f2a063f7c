import { random } from '../kit/random'
import { Harmony } from './Harmony'
import { Part } from './Part'
import type { PlayedNote } from './Part'
import type { Drummer, Musician, Song } from './Song'
import { Timing } from './Timing'

export interface Performance {
  notes: PlayedNote[]
  harmony: Harmony
  /** Of one round. */
  seconds: number
}

const followsChords = (player: Musician | Drummer) => 'plays' in player && player.near !== undefined

/** From a song written as text to notes in time. No sound yet. */
export function perform(song: Song): Performance {
  const harmony = new Harmony(song)
  const timing = new Timing(song, harmony.beats)
  const stage = { song, harmony, timing, chance: random(song.name) }
  // Tunes first: the others listen to them.
  const players = Object.entries(song.band).sort(([, a], [, b]) => Number(followsChords(a)) - Number(followsChords(b)))
  const notes = players.flatMap(([name, player]) => new Part(name, player, stage).notes)
  return { notes: notes.sort((a, b) => a.time - b.time), harmony, seconds: timing.seconds }
}
