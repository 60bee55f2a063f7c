import { LOOP_LEAD } from './loopFormat'

/** What counts as heard, of a full swing of 1. */
const AUDIBLE = 0.002
const BLEND_SECONDS = 0.02

/** One sound file, ready to be played. */
export class Sound {
  readonly buffer: AudioBuffer
  private start: number | undefined
  private mendedFor = 0

  constructor(buffer: AudioBuffer) {
    this.buffer = buffer
  }

  /** Seconds of silence that the file form puts in front; a button would answer late by as much. */
  get lead(): number {
    if (this.start === undefined) {
      const first = this.buffer.getChannelData(0).findIndex((value) => Math.abs(value) > AUDIBLE)
      this.start = Math.max(0, first / this.buffer.sampleRate - AUDIBLE)
    }
    return this.start
  }

  /**
   * Makes a round of `seconds` play without a tick: both ends hold the same music but were packed apart, so the last
   * moment before the jump is blended into the one that leads up to the jump's goal.
   */
  mendLoop(seconds: number): void {
    if (this.mendedFor === seconds) return
    this.mendedFor = seconds
    const at = (time: number) => Math.round(time * this.buffer.sampleRate)
    const goal = at(LOOP_LEAD)
    const end = at(LOOP_LEAD + seconds)
    const count = at(BLEND_SECONDS)
    for (let channel = 0; channel < this.buffer.numberOfChannels; channel++) {
      const samples = this.buffer.getChannelData(channel)
      if (end > samples.length) return
      for (let index = 1; index <= count; index++) {
        const place = end - count + index - 1
        samples[place]! += (index / count) * (samples[goal - count + index - 1]! - samples[place]!)
      }
    }
  }
}
