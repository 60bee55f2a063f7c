/** Resonances in Hz of a child-sized mouth, by what it says; "m" is closed. */
export const MOUTH = {
  a: [930, 1480, 3050, 4250],
  e: [620, 2250, 3200, 4300],
  i: [390, 2750, 3600, 4500],
  o: [570, 1000, 2950, 4150],
  u: [420, 970, 2850, 4050],
  m: [290, 1060, 2500, 3950],
} satisfies Record<string, number[]>
export type Vowel = keyof typeof MOUTH

const WIDTHS = [100, 130, 200, 320]

/** How much a mouth lets through at a frequency; `closed` is 1 for lips that are shut. */
export function passes(frequency: number, resonances: number[], closed: number): number {
  let level = 1
  for (const [i, center] of resonances.entries()) {
    const width = WIDTHS[i] * (1 + closed)
    level *= (center * center) / Math.hypot(center * center - frequency * frequency, width * frequency)
  }
  return closed ? level * (1 + (frequency / 700) ** 2) ** (-0.6 * closed) : level
}
