/*
 * Writes a song as text for the score code to play. Lines that return in several sections stand
 * first as constants; the song then names its players and gives each section its chords and the
 * lines of those who play in it. A player without a line there is silent. The form adds up to 48
 * bars, about 99 seconds a round. Tunes need one bar for each bar of chords or building the part
 * throws, while the patterns of the other players may be shorter.
 */
import type { Song } from '../score/Song'

/**
 * Eight words a bar make half beats. With the swing of 0.6 they last about 0.31 and 0.21 seconds
 * in turn. A line break has to fall beside a single "|", since a second one would add a bar.
 */
const tiptoe = `G5' - E5' - G5 A5 . ~E5' | C5 . . - - C5 D5 E5 | F5' - D5' - F5 A5 . ~F5' | D5 . . - - - - - |
  G5' - E5' - G5 A5 . C6' | B5 . A5 . - E5 G5 A5 | F5 . A5 . G5 . B4' - | C5 . . - - - - -`
/**
 * For the pizzicato and the vibraphone that double the clarinet: the quick neighbours then sound
 * once, from the clarinet. Bars and lengths stay the same.
 */
const plainTiptoe = tiptoe.replaceAll('~', '')
/**
 * Keeps the rhythm of the tune, so a change there needs one here. Only in the fourth and the last
 * bar does it go its own way, with short notes while the tune rests.
 */
const below = `E5' - C5' - E5 E5 . C5' | A4 . . - - A4 B4 C5 | D5' - A4' - D5 F5 . D5' | B4 . . - G4' B4' D5 . |
  E5' - C5' - E5 F5 . A5' | G5 . E5 . - C5 E5 E5 | D5 . F5 . D5 . G4' - | E5 . . - G5' E5' C5' -`
/**
 * Here C6 is a chord, C with its sixth, and not the note it is in a tune. The seventh bar gives
 * two beats to each of its chords. Three sections take their length from this line, so their tunes
 * depend on its eight bars.
 */
const tiptoeChords = 'C6 | Am7 | Dm7 | G7 | C6 | Am7 | Dm7 G7 | C6'

/**
 * The keys must be names from the band, as parts are looked up by them. Sections spread this first
 * and put their own lines after it, so that a later bass or snap wins.
 */
const steps = { bass: "R' - V' - | R' - V' N'", snap: '- x - x', hat: 'o - o x o - o x', piano: "- - x' - - x' - -" }
/**
 * A note on each beat, the last of each bar leading to the next root. Words follow the chord of
 * their beat: in the seventh bar R and T belong to Dm7, V and N to G7.
 */
const walk = "R T V N | R V T N | R T V N | R V R' N"

/** In front of the mirror: a light swing that leaves room for thoughts. Clarinet and strings on tiptoe, a daydream in between. */
export const dressing: Song = {
  name: 'dressing',
  key: 'C',
  tempo: 116,
  beats: 4,
  swing: 0.6,
  form: 'start tiptoe mirror again daydream awake twirl',
  room: { time: 1.2, dull: 0.4 },
  loud: -20,
  band: {
    clarinet: { plays: 'clarinet', level: -1, room: 0.3 },
    flute: { plays: 'flute', level: -1, room: 0.45, late: 0.008 },
    violins: { plays: 'violins', level: 0, room: 0.4, touch: 0.55 },
    vibraphone: { plays: 'vibraphone', level: -1, room: 0.4, touch: 0.6 },
    marimba: { plays: 'marimba', level: -3, room: 0.3, touch: 0.7 },
    pizzicato: { plays: 'pizzicato', level: -4, room: 0.35, touch: 0.75 },
    harp: { plays: 'harp', near: 62, level: -7, room: 0.4, touch: 0.5, ring: 0.8 },
    piano: { plays: 'electricPiano', near: 62, level: -9, room: 0.2, strum: 0.006, touch: 0.5 },
    strings: { plays: 'strings', near: 62, tied: true, level: -13, room: 0.4, touch: 0.45 },
    bass: { plays: 'bass', near: 43, level: -5, room: 0.05, touch: 0.75 },
    snap: { hits: 'snap', level: -11, room: 0.3 },
    hat: { hits: 'hat', level: -18, room: 0.1 },
  },
  sections: {
    start: {
      chords: 'C6 | Am7 | Dm7 | G7',
      soft: { pizzicato: 1.25, marimba: 1.2, bass: 1.1 },
      parts: {
        pizzicato: "G5' - E5' - - - - - | E5' - C5' - - - - - | - | -",
        marimba: "- | - | - - - - F5' A5' F5' - | D5' - B4' - G4' - - -",
        piano: "- | - | - - x' - - x' - - | - - x' - - x' - -",
        bass: steps.bass,
        snap: steps.snap,
      },
    },
    tiptoe: {
      chords: tiptoeChords,
      parts: {
        clarinet: tiptoe,
        pizzicato: plainTiptoe,
        marimba: "- | - | - | - - - - G4' B4' D5 . | - | - | - | - - - - G5' E5' C5' -",
        ...steps,
      },
    },
    mirror: {
      chords: 'Fmaj7 | Em7 | Dm7 | G7 | Fmaj7 | Em7 Am7 | Dm7 | G7sus4 G7',
      soft: { clarinet: 0.7 },
      parts: {
        vibraphone: `A5 . . . C6 . A5 . | G5 . . . B5 . G5 . | F5 . . . A5 . F5 . | E5 . D5 . . . - - |
          A5 . . . C6 . A5 . | B5 . G5 . C6 . . . | F5 . . . A5 . C6 . | G5 . . . - D5' E5' F5'`,
        clarinet: `- | - | - | - - - - - G4 B4 D5 |
          C5 . . . E5 . C5 . | D5 . B4 . E5 . . . | D5 . . . F5 . E5 . | C5 . . . B4 . - -`,
        piano: 'x . . . - . x .',
        strings: 'x . . .',
        bass: 'R . V . | R . V N',
        hat: steps.hat,
      },
    },
    again: {
      chords: tiptoeChords,
      parts: {
        clarinet: tiptoe,
        pizzicato: plainTiptoe,
        marimba: below,
        ...steps,
        strings: 'x . . .',
        bass: walk,
        snap: '- x - x | - x - x | - x - x | - x - x x',
      },
    },
    daydream: {
      chords: 'Am7 | Em7 | Fmaj7 | C/E | Dm7 | Am7 | Fmaj7 | G7sus4',
      soft: { vibraphone: 0.6 },
      parts: {
        flute: `E5 . . . G5 . A5 . | B5 . . . . . A5 G5 | A5 . . . C6 . A5 . | G5 . . . . . - - |
          F5 . . . A5 . C6 . | E6 . . . C6 . B5 . | A5 . . . G5 . E5 . | D5 . . . . . - -`,
        vibraphone: '- | - | - | - - - - C5 E5 G5 C6 | - | - | - | - - - - C5 D5 F5 G5',
        harp: '1 2 3 4 . . 3 . | 1 2 3 4 . . - -',
        strings: 'x . . .',
        bass: 'R . . .',
        hat: '- - o - - - o -',
      },
    },
    awake: {
      chords: 'Dm7 | Em7 | Fmaj7 | G7sus4 G7',
      parts: {
        violins: 'F5 . . . A5 . F5 . | G5 . . . B5 . G5 . | A5 . . . C6 . D6 . | D6 . . . B5 . G5 .',
        marimba: "- - - - - - D5' F5' | - - - - - - E5' G5' | - - - - - - A5' C6' | - - - - - F5' D5' B4'",
        harp: '1 2 3 4 . . 3 . | 1 2 3 4 . . 3 . | 1 2 3 4 . . 3 . | - - G . . . . .',
        strings: 'x . . .',
        bass: 'R . V . | R . V . | R . V N | R . V N',
        snap: '- | - | - x - x | - x - x x',
        hat: steps.hat,
      },
    },
    twirl: {
      chords: tiptoeChords,
      soft: { clarinet: 0.85, flute: 0.6, vibraphone: 0.55, marimba: 0.75, bass: 0.85 },
      parts: {
        clarinet: tiptoe,
        vibraphone: plainTiptoe,
        marimba: below,
        flute: `E6 . . . . . . . | C6 . . . . . . . | D6 . . . . . C6 . | B5 . . . - - - - |
          E6 . . . . . D6 . | E6 . . . . . C6 . | D6 . C6 . B5 . D6 . | C6 . . . - - - -`,
        ...steps,
        strings: 'x . . .',
        bass: walk,
        snap: '- x - x | - x - x | - x - x | - x - x x',
      },
    },
  },
}
