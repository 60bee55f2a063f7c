import { inflateSync } from 'fflate'

/** Texts are published deflated, since a plain host would send them as they are. Such a file begins with these bytes. */
export const PACKED = Uint8Array.of(0, 0x5a, 0x49, 0x50)

export const isPacked = (bytes: Uint8Array): boolean => PACKED.every((byte, at) => bytes[at] === byte)

/** A published file as it was made. */
export function unpack(bytes: Uint8Array): Uint8Array {
  return isPacked(bytes) ? inflateSync(bytes.subarray(PACKED.length)) : bytes
}

export const isGzipped = (bytes: Uint8Array): boolean => bytes[0] === 0x1f && bytes[1] === 0x8b
