import { createMp3Encoder, createOggEncoder } from 'wasm-media-encoders'
import { LOOP_LEAD } from '../../../src/engine/sound/loopFormat'
import { RATE, samples } from './signal'
import type { Sound } from './signal'

/** Seconds of the beginning that follow a loop's end in its file. */
const AFTER = 0.15
/** The encoder takes a few seconds at a time. */
const CHUNK = RATE * 5

type Encoder = { encode(channels: Sound[]): Uint8Array; finalize(): Uint8Array }

function pack(encoder: Encoder, channels: Sound[]): Uint8Array {
  const parts: Uint8Array[] = []
  for (let at = 0; at < channels[0].length; at += CHUNK) {
    // The encoder reuses its memory: each part has to be copied.
    parts.push(encoder.encode(channels.map((channel) => channel.subarray(at, at + CHUNK))).slice())
  }
  parts.push(encoder.finalize().slice())
  return Buffer.concat(parts)
}

export async function toMp3(channels: Sound[], bitrate: 64 | 96): Promise<Uint8Array> {
  const encoder = await createMp3Encoder()
  encoder.configure({ sampleRate: RATE, channels: channels.length as 1 | 2, bitrate })
  return pack(encoder, channels)
}

export async function toOgg(channels: Sound[]): Promise<Uint8Array> {
  const encoder = await createOggEncoder()
  encoder.configure({ sampleRate: RATE, channels: channels.length as 1 | 2, vbrQuality: 2, oggSerialNo: 1 })
  return pack(encoder, channels)
}

/** A round with a little of its own end before and of its beginning after it: where a file ends is not exact. */
export function overlapEnds(round: Sound): Sound {
  const before = samples(LOOP_LEAD)
  const after = samples(AFTER)
  const longer = new Float32Array(before + round.length + after)
  longer.set(round.subarray(round.length - before))
  longer.set(round, before)
  longer.set(round.subarray(0, after), before + round.length)
  return longer
}
