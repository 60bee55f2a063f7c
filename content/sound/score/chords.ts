import { pitchClass } from '../kit/pitch'

/** Steps over the root by the ending of a chord's name. */
const KINDS: Record<string, number[]> = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  '6': [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  '7': [0, 4, 7, 10],
  maj7: [0, 4, 7, 11],
  m7: [0, 3, 7, 10],
  add9: [0, 4, 7, 14],
  maj9: [0, 4, 11, 14],
  m9: [0, 3, 10, 14],
  '9': [0, 4, 10, 14],
  sus4: [0, 5, 7],
  '7sus4': [0, 5, 7, 10],
}

/** All notes without their octave, 0 (C) to 11. */
export interface Chord {
  name: string
  root: number
  third: number
  bass: number
  tones: number[]
  /** What the players above the bass share out. */
  upper: number[]
}

/** "F", "Am7", "Bb/D": a root, a kind, and the bass if it is another note. */
export function chordOf(name: string): Chord {
  const [, rootName, kind, bassName] = /^([A-G][#b]?)([^/]*)(?:\/(.+))?$/.exec(name) ?? []
  const steps = KINDS[kind]
  if (!steps) throw new Error(`Unknown chord "${name}"`)
  const root = pitchClass(rootName)
  const above = (step: number) => (root + step) % 12
  const tones = steps.map(above)
  // The root of a major seventh is left to the bass, the ninth of a minor chord to the tune: no semitones inside.
  const upper = kind.startsWith('maj') ? tones.slice(1) : kind === 'm9' ? KINDS.m7.map(above) : tones
  return { name, root, third: above(steps[1]), bass: bassName ? pitchClass(bassName) : root, tones, upper }
}

/** What it costs the hand and the ear to go from one chord to these notes. */
function cost(notes: number[], before: number[], center: number): number {
  const mean = notes.reduce((sum, note) => sum + note, 0) / notes.length
  let sum = Math.abs(mean - center) * 0.8
  for (const [i, note] of notes.entries()) {
    sum += Math.min(...before.map((old) => Math.abs(old - note)))
    const gap = i ? note - notes[i - 1] : 4
    if (gap < 2) sum += 9
    if (gap > 9) sum += 3
    if (notes.includes(note + 13)) sum += 9
  }
  return sum
}

/** The chord's notes near a key, moving as little as possible from the ones before. */
export function voicing(tones: number[], center: number, before = [center]): number[] {
  const choices = tones.map((tone) => {
    const near = center - 6 + ((((tone - center + 6) % 12) + 12) % 12)
    return [near, near < center ? near + 12 : near - 12]
  })
  let best: number[] = []
  let least = Infinity
  for (let choice = 0; choice < 1 << tones.length; choice++) {
    const notes = choices.map((pair, i) => pair[(choice >> i) & 1]).sort((a, b) => a - b)
    const price = cost(notes, before, center)
    if (price >= least) continue
    least = price
    best = notes
  }
  return best
}
