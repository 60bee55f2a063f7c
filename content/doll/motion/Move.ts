import { postureOf } from './Pose'
import type { Pose, Posture } from './Pose'

/** How a pose is reached from the one before. */
const EASINGS = {
  soft: (t: number) => t * t * (3 - 2 * t),
  fast: (t: number) => 1 - (1 - t) ** 3,
  slow: (t: number) => t * t * t,
  even: (t: number) => t,
} satisfies Record<string, (t: number) => number>
export type Easing = keyof typeof EASINGS

export type Key = [time: number, pose: Pose, easing?: Easing]

export interface Move {
  keys: Key[]
  /** The last key leads back to the first. */
  loop?: boolean
  /** Length of the clip; by default the last key, and for a single pass a moment to come to rest. */
  duration?: number
  /** Plays the finished movement this much faster: for clips that the game slows down. */
  speed?: number
  /** Breaths a clip; by default one for every 3.4 seconds. */
  breaths?: number
  /** How deep she breathes, and how much she sways by herself. */
  life?: number
  /** How quickly the body follows: 1 is a calm girl, 2 a lively dancer. */
  energy?: number
}

/**
 * Every joint is a weight on a spring that follows the poses: strength in turns a second, and damping (below 1 it swings
 * past its aim). Hips lead, hands come last; this alone makes overlap and follow-through.
 */
const SPRINGS: Record<string, [strength: number, damping: number]> = {
  body: [3.4, 1],
  place: [4, 1],
  whole: [3.4, 1],
  knees: [3, 1],
  size: [4, 0.8],
  hips: [3.4, 0.95],
  waist: [3.1, 0.9],
  chest: [2.9, 0.82],
  head: [2.7, 0.78],
  Clavicle: [3.3, 0.9],
  UpperArm: [3.1, 0.78],
  Forearm: [2.7, 0.7],
  Hand: [2.4, 0.58],
  fingers: [3.2, 0.8],
  // Feet stand where they are told, or they would slide.
  foot: [9, 1],
}
const STEP = 1 / 240
const FRAME = 1 / 30

const springOf = (channel: string) => SPRINGS[channel.replace(/^[LR]_/, '')]!
const isTurn = (channel: string) => /hips|waist|chest|head|whole|Clavicle|Arm|arm|Hand$/.test(channel)

/** Seconds that a move takes before `speed` counts. */
function secondsOf({ keys, loop, duration }: Move): number {
  const last = keys.at(-1)![0]
  return duration ?? (loop || keys.length === 1 ? Math.max(last, FRAME) : last + 0.25)
}
/** Length of the finished clip. */
export const durationOf = (move: Move) => secondsOf(move) / (move.speed ?? 1)

/** Plays a move and returns one posture for every thirtieth of a second, the last one included. */
export function perform(move: Move): { duration: number; frames: Posture[] } {
  const { loop = false, energy = 1 } = move
  const duration = secondsOf(move)
  const count = Math.max(1, Math.round(duration / FRAME))
  const keys = move.keys.map(([time, pose, easing = 'soft']) => ({ time, posture: postureOf(pose), easing }))
  const channels = Object.keys(keys[0]!.posture)
  const frames: Posture[] = Array.from({ length: count + 1 }, () => ({}))
  for (const channel of channels) {
    const [strength, damping] = springOf(channel)
    const spring = new Spring(channel.endsWith('foot') ? strength : strength * energy, damping, isTurn(channel))
    const aim = (time: number) => aimAt(keys, channel, loop ? time % duration : time)
    spring.reset(aim(0))
    // A loop is played twice before it is recorded, so that its end swings into its beginning.
    const steps = Math.round((count * FRAME) / STEP)
    for (let round = loop ? 0 : 2; round < 3; round++) {
      for (let i = 0; i <= steps; i++) {
        if (round === 2 && i % 8 === 0) frames[i / 8]![channel] = spring.value.slice()
        if (i < steps) spring.step(aim(((i + 1) * duration) / steps), STEP)
      }
    }
    if (loop) frames[count]![channel] = frames[0]![channel]!.slice()
  }
  frames.forEach((frame, i) => liven(frame, i / count, duration, move))
  return { duration: durationOf(move), frames }
}

interface PreparedKey {
  time: number
  posture: Posture
  easing: Easing
}

function aimAt(keys: PreparedKey[], channel: string, time: number): number[] {
  let i = 0
  while (i < keys.length - 1 && time >= keys[i + 1]!.time) i++
  const from = keys[i]!
  const to = keys[Math.min(i + 1, keys.length - 1)]!
  const a = from.posture[channel]!
  const b = to.posture[channel]!
  const t = to.time > from.time ? Math.min(1, Math.max(0, (time - from.time) / (to.time - from.time))) : 0
  const k = EASINGS[to.easing](t)
  const sign = isTurn(channel) && a.reduce((sum, x, j) => sum + x * b[j]!, 0) < 0 ? -1 : 1
  const out = a.map((x, j) => x + (sign * b[j]! - x) * k)
  // A foot that changes its place is lifted over the floor.
  if (channel.endsWith('foot')) {
    const way = Math.hypot(b[0]! - a[0]!, b[1]! - a[1]!)
    const arc = Math.sin(Math.PI * k) * Math.min(1, way / 12)
    out[2]! += 4 * arc
    out[4]! += 14 * arc
  }
  return out
}

class Spring {
  value: number[] = []
  #speed: number[] = []
  readonly #stiffness: number
  readonly #drag: number
  readonly #turns: boolean

  constructor(strength: number, damping: number, turns: boolean) {
    const omega = 2 * Math.PI * strength
    this.#stiffness = omega * omega
    this.#drag = 2 * damping * omega
    this.#turns = turns
  }

  reset(value: number[]) {
    this.value = value.slice()
    this.#speed = value.map(() => 0)
  }

  step(aim: number[], seconds: number) {
    const { value } = this
    const flip = this.#turns && value.reduce((sum, x, i) => sum + x * aim[i]!, 0) < 0 ? -1 : 1
    for (let i = 0; i < value.length; i++) {
      this.#speed[i]! += ((aim[i]! * flip - value[i]!) * this.#stiffness - this.#speed[i]! * this.#drag) * seconds
      value[i]! += this.#speed[i]! * seconds
    }
    if (!this.#turns) return
    const length = Math.hypot(...value)
    for (let i = 0; i < value.length; i++) value[i]! /= length
  }
}

/** Breath and a little wandering, in whole turns a clip, so that nobody ever stands frozen. */
function liven(frame: Posture, phase: number, duration: number, { breaths, life = 1 }: Move) {
  const turns = breaths ?? Math.max(1, Math.round(duration / 3.4))
  const breath = Math.sin(phase * turns * 2 * Math.PI) * life
  const slow = Math.sin(phase * Math.max(1, Math.round(duration / 5)) * 2 * Math.PI) * life
  const drift =
    Math.sin(phase * Math.max(1, Math.round(duration / 2.6)) * 2 * Math.PI + 1.2) * life - Math.sin(1.2) * life
  tilt(frame.chest!, -0.9 * breath, 0, 0)
  tilt(frame.head!, 0.35 * drift, 0.9 * slow, 0.5 * slow)
  frame.body![1]! += 0.12 * breath
  for (const [side, sign] of [
    ['L', 1],
    ['R', -1],
  ] as const) {
    tilt(frame[`${side}_Clavicle`]!, 0, 0, 1.3 * breath * sign)
    tilt(frame[`${side}_Forearm`]!, -0.8 * drift, 0, 0)
    frame[`${side}_fingers`] = frame[`${side}_fingers`]!.map((curl, i) => curl + (1 + i * 0.2) * slow)
  }
}

/** Adds small angles in degrees to a turn. */
function tilt(turn: number[], x: number, y: number, z: number) {
  const [a, b, c, d] = turn as [number, number, number, number]
  const [p, q, r] = [x, y, z].map((angle) => (angle * Math.PI) / 360) as [number, number, number]
  turn[0] = a + d * p + b * r - c * q
  turn[1] = b + d * q + c * p - a * r
  turn[2] = c + d * r + a * q - b * p
  turn[3] = d - a * p - b * q - c * r
}
