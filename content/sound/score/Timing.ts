import type { Song } from './Song'

/** Lengths are whole samples at the rates of all devices, 44100 and 48000 a second. */
const GRID = 300

/** Turns beats into seconds. */
export class Timing {
  /** Of one round of the song. */
  readonly seconds: number
  private beat: number
  private swing: number

  constructor(song: Song, beats: number) {
    this.seconds = Math.round(((beats * 60) / song.tempo) * GRID) / GRID
    this.beat = this.seconds / beats
    this.swing = song.swing ?? 0.5
  }

  at(beat: number): number {
    const whole = Math.floor(beat + 1e-9)
    const part = beat - whole
    const swung = part < 0.5 ? part * 2 * this.swing : this.swing + (part - 0.5) * 2 * (1 - this.swing)
    return (whole + swung) * this.beat
  }
}
