import type { Expression, Weights } from '../../head/expressions'
import type { ClipSource } from '../../model'
import { smooth } from '../shape/vector'

export type FaceKey = [time: number, face: Weights]

export interface FaceMove {
  keys: FaceKey[]
  loop?: boolean
  duration?: number
  /** Seconds at which she blinks; by default now and then while her eyes are open. */
  blinks?: number[]
}

const FRAME = 1 / 30
const DOWN = 0.06
const SHUT = 0.1
const UP = 0.09

/** How far a blink has closed the eyes, `time` seconds after it began: it is seen shut rather than on its way, which looks drowsy. */
const blinkAt = (time: number) => smooth(0, DOWN, time) * (1 - smooth(DOWN + SHUT, DOWN + SHUT + UP, time))

/**
 * Halfway between open and closed her lashes would lie flat and vanish. So a closing lid comes down with them first, and
 * then shuts at once.
 */
function withLashes(face: Weights): Weights {
  const share = face.blink ?? 0
  const blink = smooth(0.76, 0.88, share)
  return { ...face, blink, sleepy: Math.max(face.sleepy ?? 0, Math.min(1, share / 0.6)) * (1 - blink) }
}

const closed = (face: Weights) =>
  Math.min(
    1,
    (face.blink ?? 0) + (face.joy ?? 0) + (face.blinkLeft ?? 0) + (face.blinkRight ?? 0) + (face.sleepy ?? 0) * 0.5,
  )

/** Halfway shut they would look sly, cut off flat below: these change in an instant, however long the way from face to face. */
const SUDDEN: Expression[] = ['joy', 'blinkLeft', 'blinkRight']
const INSTANT = 0.08

/** Turns keyed faces into a clip for the doll's face. */
export function faceClip({ keys, loop = false, duration = keys.at(-1)![0], blinks }: FaceMove): ClipSource {
  const count = Math.max(1, Math.round(duration / FRAME))
  const names = [...new Set(keys.flatMap(([, face]) => Object.keys(face)))] as Expression[]
  for (const name of ['blink', 'sleepy'] as const) if (!names.includes(name)) names.push(name)
  const list = blinks ?? Array.from({ length: Math.floor(duration / 2.7) }, (_, i) => 1.3 + i * 2.7 + (i % 2) * 0.5)
  const values = Object.fromEntries(names.map((name) => [name, [] as number[]]))
  for (let frame = 0; frame <= count; frame++) {
    const time = (frame / count) * duration
    let i = 0
    while (i < keys.length - 2 && time >= keys[i + 1]![0]) i++
    const [from, a] = keys[i]!
    const [to, b] = keys[Math.min(i + 1, keys.length - 1)]!
    const middle = (from + to) / 2
    const half = Math.min(INSTANT, to - from) / 2
    const [eased, sudden] = [smooth(from, to, time), smooth(middle - half, middle + half, time)]
    const face: Weights = {}
    for (const name of names) {
      const share = SUDDEN.includes(name) ? sudden : eased
      face[name] = (a[name] ?? 0) + ((b[name] ?? 0) - (a[name] ?? 0)) * share
    }
    const open = 1 - closed(face)
    if (open > 0) face.blink = (face.blink ?? 0) + open * Math.max(0, ...list.map((start) => blinkAt(time - start)))
    const shown = withLashes(face)
    for (const name of names) values[name]!.push(shown[name]!)
  }
  return {
    duration,
    loop,
    tracks: names.map((name) => ({ node: 'ty_lian00', property: `expression.${name}`, values: values[name]! })),
  }
}
