import type { Song } from '../score/Song'

const tune = `E5' G5' C6 . G5' E5' G5 . | A5' G5' E5 . C5 . - - | F5' A5' C6 . A5' F5' A5 . | B5' A5' G5 . D5 . G5' B5' |
  C6' - C6' A5' F5 . A5' C6' | D6' - D6' B5' G5 . A5' B5' | C6 . . . - - - - | -`

/** For the ball: six bars carry three rounds of a dance, and the seventh her bow. The dances are made for its tempo. */
export const ball: Song = {
  name: 'ball',
  key: 'C',
  tempo: 150,
  beats: 4,
  form: 'dance',
  room: { time: 1.1, dull: 0.3 },
  loud: -18,
  band: {
    violins: { plays: 'violins', level: 0, room: 0.3, touch: 0.7 },
    marimba: { plays: 'marimba', level: -1, room: 0.25, touch: 0.8 },
    piano: { plays: 'electricPiano', near: 62, level: -7, room: 0.2, touch: 0.6 },
    bass: { plays: 'bass', near: 43, level: -3, room: 0.05, touch: 0.85 },
    snap: { hits: 'snap', level: -7, room: 0.3 },
    hat: { hits: 'hat', level: -14, room: 0.1 },
  },
  sections: {
    dance: {
      chords: 'C | Am | F | G | F | G | C | C',
      parts: {
        violins: tune,
        marimba: tune,
        piano: "- x' - x' - x' - x'",
        bass: "R' V' R' V'",
        snap: '- x - x',
        hat: 'x o x o x o x o',
      },
    },
  },
}
