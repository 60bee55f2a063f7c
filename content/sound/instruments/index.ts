import { clarinet, flute, whistle } from './blown'
import * as drumKit from './drums'
import type { Drum } from './drums'
import { brass, pad, strings, violins, voices } from './ensemble'
import type { Instrument } from './Instrument'
import { bass, bell, electricPiano } from './keys'
import { guitar, harp, pizzicato, ukulele } from './plucked'
import { celesta, glockenspiel, kalimba, marimba, musicBox, triangle, vibraphone } from './struck'

export const instruments = {
  bass,
  bell,
  brass,
  celesta,
  clarinet,
  electricPiano,
  flute,
  glockenspiel,
  guitar,
  harp,
  kalimba,
  marimba,
  musicBox,
  pad,
  pizzicato,
  strings,
  triangle,
  ukulele,
  vibraphone,
  violins,
  voices,
  whistle,
} satisfies Record<string, Instrument>
export type InstrumentName = keyof typeof instruments

export const drums: Record<DrumName, Drum> = drumKit
export type DrumName = keyof typeof drumKit

/** Those that sound as long as they are played. */
export const HELD: ReadonlySet<InstrumentName> = new Set([
  'flute',
  'whistle',
  'clarinet',
  'strings',
  'violins',
  'pad',
  'voices',
  'brass',
])
