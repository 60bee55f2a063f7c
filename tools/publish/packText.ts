import { deflateRawSync } from 'node:zlib'
import { isGzipped, PACKED } from '../../src/engine/loader/packed'

/** Bytes that packing must save: short files, such as the one that a publisher edits, stay readable. */
const WORTH = 200

/** A text in the form that the game's loader unpacks, or as it is. */
export function packText(text: Buffer): Buffer {
  if (isGzipped(text)) return text
  const packed = Buffer.concat([PACKED, deflateRawSync(text, { level: 9 })])
  return packed.length + WORTH < text.length ? packed : text
}
