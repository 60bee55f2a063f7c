import { HELD, drums, instruments } from '../instruments'
import type { InstrumentName } from '../instruments'
import { filter } from '../kit/filter'
import { loudness } from '../kit/loudness'
import { level } from '../kit/master'
import { hertz } from '../kit/pitch'
import { random } from '../kit/random'
import { fromDecibels, lay, middle } from '../kit/signal'
import type { Sound, Stereo } from '../kit/signal'
import { OCTAVES, octaveBalance } from '../kit/spectrum'
import { Stage, warmUp } from '../kit/Stage'
import type { PlayedNote } from './Part'
import { perform } from './perform'
import type { Drummer, Musician, Song } from './Song'

/** Soft beginnings are heard late, so these players start early (seconds). */
const EARLY: Partial<Record<InstrumentName, number>> = {
  violins: 0.03,
  brass: 0.015,
  flute: 0.015,
  whistle: 0.015,
  clarinet: 0.012,
  strings: 0.08,
  pad: 0.12,
  voices: 0.1,
}
/** Seconds that a hand takes to damp the strings. */
const DAMPED: Partial<Record<InstrumentName, number>> = {
  bass: 0.08,
  guitar: 0.1,
  ukulele: 0.08,
  electricPiano: 0.16,
  harp: 0.5,
}

/** What soft, clear records show by octave, in decibels against 500 Hz; half of the difference is corrected. */
const AIM = [-6, -1, 0, 0, -2, -7, -14, -22]

/** Takes of one note: with two, neighbours never match. Drums repeat faster and have more. */
const TAKES = { notes: 2, drums: 4 }

/** Makes each sound of a part once and hands out its takes in turn. */
class Player {
  private name: string
  private player: Musician | Drummer
  private kept = new Map<string, Sound | Stereo>()
  private asked = new Map<string, number>()

  constructor(name: string, player: Musician | Drummer) {
    this.name = name
    this.player = player
  }

  play(note: PlayedNote, force: number): Sound | Stereo {
    const { player } = this
    const seconds = Math.round(note.seconds * 20) / 20
    const held = 'plays' in player && HELD.has(player.plays)
    const kind = `${note.key} ${force} ${held ? `${seconds} ${note.from ?? ''}` : ''}`
    const count = this.asked.get(kind) ?? 0
    this.asked.set(kind, count + 1)
    const id = `${kind}/${count % ('hits' in player ? TAKES.drums : TAKES.notes)}`
    let sound = this.kept.get(id)
    if (!sound) {
      const chance = random(this.name + id)
      const from = note.from === undefined ? undefined : hertz(note.from)
      sound =
        'hits' in player
          ? drums[player.hits](force, chance)
          : instruments[player.plays]({ hertz: hertz(note.key), seconds, force, chance, from })
      this.kept.set(id, sound)
    }
    return sound
  }
}

function playPart(name: string, player: Musician | Drummer, notes: PlayedNote[], seconds: number): Stereo {
  const stage = new Stage(seconds, true)
  const sounds = new Player(name, player)
  const early = 'plays' in player ? (EARLY[player.plays] ?? 0) : 0
  const damped = 'plays' in player ? DAMPED[player.plays] : undefined
  const ring = 'plays' in player ? (player.ring ?? 0) : 0
  for (const note of notes) {
    const layer = Math.max(0.25, Math.round(note.force * 4) / 4)
    stage.put(sounds.play(note, layer), note.time - early, {
      level: note.force / layer,
      send: 0,
      damp: damped ? note.seconds + ring : undefined,
      release: damped,
    })
  }
  return stage.dry
}

/** Brings the colour of the whole half of the way to where it should be. */
function balance(pair: Stereo): Stereo {
  const corrections = octaveBalance(pair).map((decibels, i) => Math.max(-4, Math.min(5, (AIM[i] - decibels) / 2)))
  const warm = 20000
  return pair.map((side) => {
    const sound = filter(warmUp(side, warm), 'high', 45)
    for (const [i, decibels] of corrections.entries()) {
      if (i === OCTAVES.length - 1) filter(sound, 'highShelf', 6000, 0.9, decibels)
      else filter(sound, 'peak', OCTAVES[i], 0.9, decibels)
    }
    return sound.subarray(warm)
  }) as Stereo
}

/**
 * One round of a song, ready to be repeated. One channel: at the same size it has half the packing error of two, and the
 * game widens it again.
 */
export function renderSong(song: Song): Sound {
  const { notes, seconds } = perform(song)
  const hall = new Stage(seconds, true)
  for (const [name, player] of Object.entries(song.band)) {
    const part = playPart(
      name,
      player,
      notes.filter((note) => note.part === name),
      seconds,
    )
    // The mixing desk without an ear: every part has its distance to the tune. One side tells enough.
    const factor = fromDecibels(player.level - 20 - loudness([part[0]]).whole)
    const send = player.room ?? 0.25
    for (const [side, sound] of part.entries()) {
      lay(hall.dry[side], sound, 0, factor)
      lay(hall.wet[side], sound, 0, factor * send)
    }
  }
  const mono = middle(balance(hall.finish(song.room)))
  return level([mono, mono.slice()], song.loud, 'whole', true)[0]
}
