import { shape } from '../kit/curve'
import type { Path } from '../kit/curve'
import { filter, noise, sweep } from '../kit/filter'
import type { FilterKind } from '../kit/filter'
import { hertz } from '../kit/pitch'
import { random } from '../kit/random'
import type { Random } from '../kit/random'
import { RATE, TAU, silence } from '../kit/signal'
import { Stage } from '../kit/Stage'
import type { Place } from '../kit/Stage'
import { drums, instruments } from '../instruments'
import type { DrumName, InstrumentName } from '../instruments'
import { strike } from '../instruments/struck'
import type { Overtones } from '../instruments/struck'
import { sayings } from '../doll'

/** When, how loud and where something is heard; seconds from the beginning. */
interface Moment extends Pick<Place, 'pan' | 'send'> {
  at?: number
  volume?: number
}

interface Notes extends Moment {
  force?: number
  /** Seconds from each note to the next; all together without. */
  gap?: number
  /** What each note is played harder than the one before. */
  grow?: number
  /** Seconds that held instruments sound. */
  long?: number
}

interface Air extends Moment {
  seconds: number
  /** Hz over time. */
  colour: Path
  strength: Path
  q?: number
}

/** Five notes that lie in the keys of all music of the game: an effect never rubs against it. */
const COMMON = /^[CDEGA]\d$/
const FAIRY_DUST = ['C6', 'E6', 'G6', 'A6', 'C7', 'D7', 'E7', 'G7']

/** The drawing board of the effects: a stage with short ways to say things. */
export class Sketch extends Stage {
  readonly chance: Random

  constructor(name: string, seconds: number) {
    super(seconds)
    this.chance = random(name)
  }

  note(instrument: InstrumentName, names: string, options: Notes = {}): this {
    const { at = 0, force = 0.7, gap = 0, grow = 0, long = 0.3, pan = 0, send = 0.3, volume = 1 } = options
    for (const [i, name] of names.split(' ').entries()) {
      if (!COMMON.test(name)) throw new Error(`${name} would clash with the music`)
      const sound = instruments[instrument]({
        hertz: hertz(name),
        seconds: long,
        force: Math.min(1, force + grow * i),
        chance: this.chance,
      })
      this.put(sound, at + i * gap, { level: volume, pan: pan + (gap ? ((i % 3) - 1) * 0.15 : 0), send })
    }
    return this
  }

  drum(name: DrumName, options: Moment & { force?: number } = {}): this {
    const { at = 0, force = 0.7, pan = 0, send = 0.2, volume = 1 } = options
    return this.put(drums[name](force, this.chance), at, { level: volume, pan, send })
  }

  say(saying: keyof typeof sayings, { at = 0, volume = 0.5, pan = 0, send = 0.12 }: Moment = {}): this {
    return this.put(sayings[saying](this.chance), at, { level: volume, pan, send })
  }

  /** Wind, cloth, water: noise that moves in colour and strength. */
  air({ seconds, colour, strength, q = 1, at = 0, volume = 0.3, pan = 0, send = 0.25 }: Air): this {
    // White noise hisses above its band, which is what makes a sound cheap.
    const highest = Math.max(...colour.split(' ').map((step) => Number(step.split(':')[1])))
    const moving = filter(sweep(noise(seconds, this.chance), 'band', colour, q), 'low', 1.7 * highest)
    return this.put(shape(moving, strength), at, { level: volume, pan, send })
  }

  /** Noise that dies at once: a slap, a latch, a lid. */
  tap(kind: FilterKind, frequency: number, seconds: number, { at = 0, volume = 0.5, pan = 0 }: Moment = {}): this {
    const hit = filter(noise(seconds, this.chance), kind, frequency, 1)
    return this.put(shape(hit, `0:0 0.0015:1 ${seconds * 0.3}:0.25 ${seconds}:0`), at, { level: volume, pan })
  }

  /** A short tone that slides: a bubble, a drop, a pop. */
  plop(from: number, to: number, seconds: number, { at = 0, volume = 0.5, pan = 0 }: Moment = {}): this {
    const sound = silence(seconds)
    let phase = 0
    for (let i = 0; i < sound.length; i++) {
      const part = i / sound.length
      phase += (TAU * from * (to / from) ** part) / RATE
      sound[i] = Math.sin(phase) * Math.min(1, i / 60) * (1 - part) ** 2
    }
    return this.put(sound, at, { level: volume, pan, send: 0.15 })
  }

  /** A struck thing of its own making. */
  hit(frequency: number, tones: Overtones, seconds: number, { at = 0, volume = 1 }: Moment = {}): this {
    return this.put(strike(frequency, tones, seconds, 0.002), at, { level: volume })
  }

  /** Many tiny things one after the other; `part` runs from 0 to 1. */
  many(count: number, place: (part: number, chance: Random) => void): this {
    for (let i = 0; i < count; i++) place(i / count, this.chance)
    return this
  }

  /** Paper, shells, glue that lets go. */
  crackle(count: number, [start, end]: [number, number], [low, high]: [number, number], volume = 0.5): this {
    return this.many(count, (part, chance) => {
      const frequency = low * (high / low) ** chance()
      const ping = strike(frequency, '1:1:0.012 1.7:0.6:0.008', 0.03, 0.0003)
      const at = start + (end - start) * (part + chance() / count)
      this.put(ping, at, { level: volume * (0.3 + 0.7 * chance() ** 2), pan: chance() - 0.5, send: 0.1 })
    })
  }

  /** Fairy dust: small bells that wander up, or down when it falls. */
  glitter(count: number, [start, end]: [number, number], volume = 0.3, falling = false): this {
    return this.many(count, (part, chance) => {
      const height = Math.floor((falling ? 1 - part : part) * 5 + chance() * 3)
      const bell = strike(
        hertz(FAIRY_DUST[Math.min(FAIRY_DUST.length - 1, height)]),
        '1:1:0.7 2.76:0.15:0.2',
        0.75,
        0.002,
      )
      const at = start + (end - start) * part + chance() * 0.03
      this.put(bell, at, { level: volume * (0.35 + 0.65 * chance()), pan: chance() * 1.4 - 0.7, send: 0.5 })
    })
  }
}
