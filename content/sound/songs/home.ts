/*
 * A waltz written as text, three beats to the bar. The constants hold the tune, its variants and
 * the patterns that return, and the sections combine them with lines of their own. The form runs
 * to 64 bars, about 76 seconds, and closes on C7sus4, which leads back to the F of the first
 * section. Lines for players without a "near" must match the bars of the section's chords; those
 * of followers and drums are repeated.
 */
import type { Song } from '../score/Song'

// The tune asks, and comes home the second time.
const opening = 'C5 F5 G5 | A5 . C6 | Bb5 . . A5 F5 . | G5 . . | C5 F5 G5 | A5 . D6'
/**
 * Two bars on top of the six of the opening give the eight that the section needs. They stop on G5
 * over C7, so the tune stays open.
 */
const asks = `${opening} | C6 . . Bb5 G5 . | A5 G5 .`
/**
 * In the seventh bar G5 comes after one and a half beats, just where Gm7 turns to C7, and E5 fits
 * that chord too. The end is F5 over F.
 */
const comesHome = `${opening} | Bb5 . . G5 E5 . | F5 . .`
/**
 * The opening with its second note split into two half beats. A repeated key is not joined to the
 * one before, so both are struck. The lute plays the same line an octave lower.
 */
const skips =
  'C5 . F5 F5 G5 . | A5 . C6 | Bb5 . . A5 F5 . | G5 . . | C5 . F5 F5 G5 . | A5 . D6 | Bb5 . . G5 E5 . | F5 . .'
/**
 * Six words make half beats: A5 holds for two beats, G5 and F5 pass in half a beat each. Its first
 * five bars are those of the clarinet in the memory section, an octave higher. The violins play it
 * with a touch of 0.5 times 1.7, or 0.85.
 */
const longing = `A5 . . . G5 F5 | E5 . C6 | D6 . . . C6 Bb5 | A5 . . |
  Bb5 . . . A5 G5 | C6 . . . Bb5 A5 | D6 . . . C6 Bb5 | C6 . .`
/**
 * The slashes shape the bass, whose R goes F, A, D, C, A, D. D7 brings an F# from outside the key,
 * which the violins and the celesta play in their sixth bars. Three sections share this line, so
 * their tunes rely on its eight bars.
 */
const homeChords = 'F | Am7 | Bb/D | C7 | F/A | D7 | Gm7 C7 | F'

/**
 * The fourth bar breaks the pattern: six words put the guitar after half a beat, one and a half
 * and two, while the bass walks on to the next root. Over eight bars this comes twice.
 */
const waltz = { guitar: '- x x | - x x | - x x | - x - x x -', bass: 'R - V | R - V | R - V | R V N' }
/**
 * Speaks where the tune holds its last note, in bars four and eight, with notes of C7 and then of
 * F. The empty bars have to be written out, since the glockenspiel counts as a tune.
 */
const answers = '- | - | - | - - E6 - G6 - | - | - | - | - - A5 - C6 -'
/**
 * Numbers pick from whatever chord sounds, so one line serves them all. On a chord of three notes
 * "4" is the lowest an octave up. Being a pattern, its two bars may repeat.
 */
const waves = '1 2 3 4 3 2 | 1 . 3 . 4 .'
/**
 * The seven rests keep the cymbal from coming back, as a drum line of one bar would be repeated.
 * They also give the triangle its eight bars once "x" is replaced by a note.
 */
const startOnly = 'x | - | - | - | - | - | - | -'

/** The fairy's own room: a cheerful waltz. A celesta sings, a flute answers, a clarinet remembers. */
export const home: Song = {
  name: 'home',
  key: 'F',
  tempo: 152,
  beats: 3,
  form: 'start asks skips high home memory rising together end',
  room: { time: 1.5, dull: 0.35 },
  loud: -20,
  band: {
    celesta: { plays: 'celesta', level: 0, room: 0.35, touch: 0.66 },
    flute: { plays: 'flute', level: -1, room: 0.4, late: 0.008 },
    clarinet: { plays: 'clarinet', level: -1.5, room: 0.4, late: 0.006 },
    violins: { plays: 'violins', level: -5, room: 0.4, touch: 0.5 },
    lute: { plays: 'guitar', octave: -1, level: -8, room: 0.3, touch: 0.6 },
    glockenspiel: { plays: 'glockenspiel', level: -6, room: 0.6, touch: 0.45 },
    triangle: { plays: 'triangle', level: -21, room: 0.5, touch: 0.4 },
    harp: { plays: 'harp', near: 64, level: -7, room: 0.35, ring: 0.4 },
    guitar: { plays: 'guitar', near: 63, level: -8, room: 0.2, strum: 0.011, touch: 0.5 },
    strings: { plays: 'strings', near: 62, tied: true, level: -12, room: 0.4, touch: 0.5 },
    bass: { plays: 'bass', near: 43, level: -6, room: 0.05, touch: 0.7 },
    brush: { hits: 'brush', level: -15, room: 0.15 },
    shaker: { hits: 'shaker', level: -17, room: 0.1 },
    cymbal: { hits: 'cymbal', level: -17, room: 0.4 },
  },
  sections: {
    start: {
      chords: 'F | Bb/F | F | C7',
      parts: {
        glockenspiel: '- - - C6 - F6 | - | - - - C6 - F6 | G6 - E6 - C6 -',
        flute: '- | - | - | - - - - G4 Bb4',
        harp: '1 2 3 | 3 2 . | 1 2 3 | 4 . -',
        guitar: '- x x',
        strings: 'x . .',
        bass: 'R - -',
        shaker: '- - - - x o',
      },
    },
    asks: {
      chords: 'F | Am7 | Bb/D | C7 | F/A | Dm7 | Gm7 | C7',
      parts: {
        celesta: asks,
        lute: asks,
        glockenspiel: '- | - | - | - - E6 - G6 - | - | - | - | - - - - C6 E6',
        guitar: waltz.guitar,
        bass: 'R - - | R - V | R - - | R - N',
        brush: '- o o',
        shaker: '- - - - x o',
      },
    },
    skips: {
      chords: homeChords,
      parts: {
        celesta: skips,
        lute: skips,
        flute: '- | - | - | - - E5 . F5 G5 | A5 . . | F5 . A5 | G5 . . E5 C5 . | - - F5 . A5 C6',
        guitar: waltz.guitar,
        strings: 'x . .',
        bass: 'R - - | R - V | R - - | R V N',
        brush: '- o x | - o x | - o x | - - o - x o',
        shaker: '- - x - x o',
      },
    },
    high: {
      chords: 'Bbmaj7 | Am7 | Gm7 | F | Gm7 | F/A | Bbmaj7 | C7sus4 C7',
      soft: { celesta: 0.55 },
      parts: {
        flute: `D6 . . C6 D6 . | C6 . A5 | Bb5 . . A5 Bb5 . | A5 . F5 |
          G5 A5 Bb5 | C6 . A5 | D6 . . C6 Bb5 . | C6 . .`,
        celesta: `- | - - - - E5 C5 | - | - - - - C5 A4 | - | - - - - F5 C5 | - | - - C5 E5 G5 Bb5`,
        harp: `${waves} | ${waves} | 1 2 3 4 3 2 | 1 . 3 . 4 . | 1 . 3 . 4 . | - G .`,
        strings: 'x . .',
        bass: 'R . . | R . V',
        shaker: '- - - - o o',
        triangle: 'F5 - - | - | - | - | F5 - - | - | - | -',
      },
    },
    home: {
      chords: homeChords,
      soft: { flute: 0.8 },
      parts: {
        celesta: comesHome,
        lute: comesHome,
        flute: `${opening.replace('G5 . . |', 'G5 . - G4 A4 Bb4 |')} | Bb5 . . G5 E5 . | F5 . .`,
        violins: 'A4 C5 C5 | E5 . A5 | D5 . . F5 D5 . | E5 . . | A4 C5 C5 | F#5 . A5 | D5 . . E5 C5 . | A4 . .',
        glockenspiel: answers,
        ...waltz,
        strings: 'x . .',
        brush: '- x x | - x x | - x x | - - x o x o',
        shaker: 'o - x - x o',
        cymbal: startOnly,
        triangle: startOnly.replace('x', 'F5'),
      },
    },
    memory: {
      chords: 'Dm | Am/C | Bb | F/A | Gm7 | F/A | Bb | C7',
      soft: { celesta: 0.6 },
      parts: {
        clarinet: `A4 . . . G4 F4 | E4 . C5 | D5 . . . C5 Bb4 | A4 . . |
          Bb4 . . . A4 G4 | F4 . C5 | D5 . . . F5 D5 | C5 . .`,
        celesta: '- | - | - | - - C5 F5 A5 C6 | - | - | - | - - E5 G5 Bb5 C6',
        harp: waves,
        strings: '- | - | - | - | x . . | x . . | x . . | x . .',
        bass: 'R . .',
      },
    },
    rising: {
      chords: 'Dm | Am/C | Bb | F/A | Gm7 | Am7 | Bbmaj7 | C7sus4 C7',
      soft: { violins: 1.7, clarinet: 0.3, flute: 1.1 },
      parts: {
        violins: longing,
        flute: longing,
        clarinet: 'F4 . A4 | G4 . . | D5 . . | C5 . A4 | Bb4 . . | C5 . E5 | D5 . F5 | F5 . . E5 . .',
        harp: waves,
        strings: 'x . .',
        bass: 'R . V | R . V | R . V | R . N | R . N | R . N | R . N | R V N',
        glockenspiel: '- | - | - | - - C6 - F6 - | - | - | - | -',
        brush: '- | - | - | - | - o o | - o o | - o x | - o x x x x',
        shaker: '- - - - o o',
      },
    },
    together: {
      chords: homeChords,
      soft: { celesta: 0.6, violins: 1.15 },
      parts: {
        flute: comesHome,
        violins: comesHome,
        lute: comesHome,
        celesta: `- A5 C6 F6 C6 A5 | - C6 E6 G6 E6 C6 | - Bb5 D6 F6 D6 Bb5 | - Bb5 C6 E6 C6 Bb5 |
          - A5 C6 F6 C6 A5 | - C6 D6 F#6 D6 C6 | - Bb5 D6 E6 C6 Bb5 | A5 C6 F6 . - -`,
        ...waltz,
        strings: 'x . .',
        brush: '- x x | - x x | - x x | - - x o x o',
        shaker: 'o - x - x o',
        cymbal: startOnly,
        triangle: startOnly.replace('x', 'F5'),
      },
    },
    end: {
      chords: 'Bbmaj7 | Gm7 C7 | F | C7sus4',
      parts: {
        celesta: 'D6 . C6 | Bb5 . . G5 E5 . | F5 . . | -',
        flute: 'F5 . A5 | G5 . E5 | C5 . . | -',
        glockenspiel: '- | - | - - A5 - C6 - | F6 . .',
        guitar: '- x x | - x x | - x x | x . .',
        strings: 'x . .',
        bass: 'R - V | R - V | R - - | V - -',
        brush: '- o o',
        shaker: '- - - - x o',
      },
    },
  },
}
