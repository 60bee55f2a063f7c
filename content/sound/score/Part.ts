/*
 * Turns one player's written lines into notes on the clock. Construction does the whole job: it
 * walks the song's form, cuts each section's line into events, gives them a force and a delay, and
 * hands them on as drum hits, tune notes or chord followers. The three ways meet in one method
 * that reads the clock and stores the note. Players share one harmony and one random source, so
 * their order matters: tunes report long notes to the harmony before the followers ask it for
 * tones.
 */
import { keyNumber, pitchClass } from '../kit/pitch'
import type { Random } from '../kit/random'
import { voicing } from './chords'
import type { Harmony, PlacedChord } from './Harmony'
import { barsOf, eventsOf } from './line'
import type { Event } from './line'
import type { Drummer, Musician, Song } from './Song'
import type { Timing } from './Timing'

/** A note as it is played; `time` and `seconds` on the clock, `beat` and `beats` as written. */
export interface PlayedNote {
  part: string
  key: number
  force: number
  time: number
  seconds: number
  beat: number
  beats: number
  /** The key before, when this note is joined to it. */
  from?: number
  /** A quick neighbour before the beat. */
  grace?: boolean
}

/** A written event with what the player makes of it. */
interface Moment extends Event {
  force: number
  /** Seconds by which it misses the beat. */
  delay: number
  short: boolean
}

interface Stage {
  song: Song
  harmony: Harmony
  timing: Timing
  chance: Random
}

const CLOSE = 1e-6
const DRUM_FORCE: Record<string, number> = { o: 0.55, X: 1.3 }
const MAJOR = [0, 2, 4, 5, 7, 9, 11]
/** The lowest key from `low` on that has this place in its octave. */
const firstFrom = (low: number, tone: number) => low + ((((tone - low) % 12) + 12) % 12)

/** One player with a line for each section, and what becomes of it in time. */
export class Part {
  readonly notes: PlayedNote[] = []
  private name: string
  private player: Musician | Drummer
  private stage: Stage
  private scale: number[]
  private lastChord: number[] | undefined
  private lastTune: { key: number; end: number; short: boolean } | undefined

  constructor(name: string, player: Musician | Drummer, stage: Stage) {
    this.name = name
    this.player = player
    this.stage = stage
    this.scale = MAJOR.map((step) => (step + pitchClass(stage.song.key)) % 12)
    this.play()
  }

  private play(): void {
    const { song } = this.stage
    let start = 0
    for (const sectionName of song.form.split(' ')) {
      const section = song.sections[sectionName]
      const bars = barsOf(section.chords).length
      const line = section.parts[this.name]
      if (line) {
        // Only tunes are held to the bar count; eventsOf repeats or cuts the patterns of drums and
        // followers to fit.
        if (this.hasTune && barsOf(line).length !== bars)
          throw new Error(
            `${song.name}, ${sectionName}: ${this.name} has ${barsOf(line).length} bars instead of ${bars}`,
          )
        for (const event of eventsOf(line, bars, song.beats)) {
          this.playEvent({ ...event, at: start + event.at }, section.soft?.[this.name] ?? 1)
        }
      }
      // Outside the condition, so a section in which the player rests still moves the next one to
      // its place.
      start += bars * song.beats
    }
  }

  private get hasTune(): boolean {
    return 'plays' in this.player && this.player.near === undefined
  }

  private playEvent(event: Event, soft: number): void {
    const { player } = this
    const moment: Moment = {
      ...event,
      force: this.forceAt(event.at) * soft,
      delay: this.delay(),
      short: event.word.endsWith("'"),
    }
    if ('hits' in player) this.add(0, { ...moment, force: moment.force * (DRUM_FORCE[event.word] ?? 1) })
    else if (player.near === undefined) this.playTune(moment, player.octave ?? 0)
    else this.follow(moment, player, player.near)
  }

  private delay(): number {
    const { chance } = this.stage
    const { loose = 0.005, late = 0 } = this.player
    // Three draws from 0 to 1 centre on 0, so small misses are likelier than big ones. With loose
    // at 0.005 the reach is 1.5 times 0.005 times 1.6, or 12 milliseconds each way.
    return late + (chance() + chance() + chance() - 1.5) * loose * 1.6
  }

  /** Four bars swell and sink, first beats lead, and no two notes are the same. */
  private forceAt(beat: number): number {
    const { song, chance } = this.stage
    // Bars count from the beginning of the song: 0.93 at its first beat, 1.05 two bars later, 0.93
    // again after four.
    const swell = 0.93 + 0.12 * Math.sin((Math.PI * ((beat / song.beats) % 4)) / 4)
    const inBar = beat % song.beats
    const accent = inBar < CLOSE ? 1 : inBar % 1 < CLOSE ? 0.9 : 0.8
    return (this.player.touch ?? 0.62) * swell * accent * (0.93 + 0.14 * chance())
  }

  private playTune(moment: Moment, octave: number): void {
    const { word, at, long, force, short } = moment
    const key = keyNumber(word.replace(/[~']/g, '')) + 12 * octave
    const last = this.lastTune
    const higher = Math.min(0.12, Math.max(-0.1, (key - 74) * 0.012))
    const note = this.add(key, { ...moment, force: force * (1 + higher) })
    // A rest leaves a gap in beats and a repeated key has to be struck again, so neither is
    // joined. The note is already in the list; add returned the same object, so this changes it
    // there.
    if (last && !last.short && Math.abs(last.end - at) < CLOSE && last.key !== key) note.from = last.key
    if (word[0] === '~') {
      this.notes.push({
        ...note,
        key: key - 1,
        force: force * 0.6,
        time: note.time - 0.055,
        seconds: 0.06,
        grace: true,
      })
    }
    this.lastTune = { key, end: at + long, short }
    // Notes of half a beat pass unreported; a whole beat is long enough.
    if (long > 0.6) this.stage.harmony.hear(key, at, at + long)
  }

  private follow(moment: Moment, player: Musician, center: number): void {
    const { harmony } = this.stage
    const { at, long, force } = moment
    const word = moment.word.replace("'", '')
    const chord = harmony.at(at)
    if (word === 'G') return this.run(moment, center)
    if ('RVTON'.includes(word)) {
      this.add(this.bassKey(word, chord, center - 5), moment)
      return
    }
    const keys = voicing(harmony.freeTones(chord), center, this.lastChord)
    this.lastChord = keys
    if (word === 'x') {
      const held = player.tied ? Math.min(long, chord.end - at) : long
      for (const [i, key] of keys.entries()) {
        this.add(key, { ...moment, long: held, force: force * (1 - 0.05 * i) }, i * (player.strum ?? 0))
      }
      return
    }
    const place = Number(word) - 1
    if (Number.isNaN(place)) throw new Error(`${this.stage.song.name}: ${this.name} cannot play "${word}"`)
    // Words count from 1. With three keys "4" is place 3, which gives the lowest key again, one
    // octave up.
    this.add(keys[place % keys.length] + 12 * Math.floor(place / keys.length), moment)
  }

  /** Up the strings through the chord and its neighbours. */
  private run(moment: Moment, center: number): void {
    const { harmony, timing } = this.stage
    const { at, long, force } = moment
    const { tones } = harmony.at(at)
    // Keys two semitones over a chord tone join in if the scale has them: over C in C major the
    // run takes C D E G A and leaves out F#.
    const keys = Array.from({ length: 27 }, (_, i) => center + i).filter(
      (key) => tones.includes(key % 12) || (tones.includes((key + 10) % 12) && this.scale.includes(key % 12)),
    )
    const seconds = timing.at(at + long) - timing.at(at)
    for (const [i, key] of keys.entries()) {
      const part = i / keys.length
      // The power below 1 makes the gaps shrink, so the run speeds up: a key halfway through the
      // list starts at 57 percent of the time.
      this.add(key, { ...moment, long: 0.5, force: force * (0.55 + 0.5 * part) }, part ** 0.8 * seconds)
    }
  }

  private bassKey(word: string, chord: PlacedChord, low: number): number {
    // R and O take the written bass, V and T count from the chord's root: over C/E, R gives E but
    // V gives G.
    const root = firstFrom(low, chord.bass)
    if (word === 'O') return root + 12
    if (word === 'V') return firstFrom(low, (chord.root + 7) % 12)
    if (word === 'T') return firstFrom(low, chord.third)
    if (word === 'R') return root
    const next = firstFrom(low, this.stage.harmony.after(chord).bass)
    return this.leadTo(next, next >= root ? -1 : 1, chord.upper)
  }

  /** A step of the scale beside the goal, from the other side if it would rub against the chord. */
  private leadTo(goal: number, way: number, chord: number[]): number {
    const step = (direction: number) => {
      let key = goal + direction
      while (!this.scale.includes(key % 12)) key += direction
      return key
    }
    const near = step(way)
    // From F to C the bass would step up through B, but F holds a C, a semitone over that B, so
    // the D above the goal is played instead.
    return chord.includes((near + 1) % 12) ? step(-way) : near
  }

  private add(key: number, { at, long, force, delay, short }: Moment, wait = 0): PlayedNote {
    const { timing } = this.stage
    const time = timing.at(at)
    // The length is the difference of two clock readings, because under swing the two halves of a
    // beat differ.
    const note: PlayedNote = {
      part: this.name,
      key,
      force: Math.min(1, force),
      time: time + delay + wait,
      seconds: Math.max(0.06, (timing.at(at + long) - time) * (short ? 0.45 : 0.96)),
      beat: at,
      beats: long,
    }
    this.notes.push(note)
    return note
  }
}
