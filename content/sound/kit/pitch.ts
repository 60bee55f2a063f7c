const STEPS: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 }
const NAMES = ['C', 'C#', 'D', 'Eb', 'E', 'F', 'F#', 'G', 'Ab', 'A', 'Bb', 'B']

/** 'C', 'F#', 'Bb' as a number from 0 to 11. */
export function pitchClass(name: string): number {
  const step = STEPS[name[0]]
  if (step === undefined) throw new Error(`"${name}" is no note`)
  return (step + (name[1] === '#' ? 1 : name[1] === 'b' ? -1 : 0) + 12) % 12
}

/** 'A4' as the number of its key, 69; the octave changes at C. */
export function keyNumber(name: string): number {
  const octave = Number(name.at(-1))
  if (Number.isNaN(octave)) throw new Error(`"${name}" has no octave`)
  const flatC = name.startsWith('Cb') ? -12 : 0
  return pitchClass(name) + 12 * (octave + 1) + flatC
}

export const keyName = (key: number): string => NAMES[key % 12] + (Math.floor(key / 12) - 1)

export const hertz = (note: string | number): number =>
  440 * 2 ** (((typeof note === 'string' ? keyNumber(note) : note) - 69) / 12)
