import { gunzipSync, inflateSync, strFromU8, strToU8 } from 'fflate'
import { fromUrlBase64 } from './urlBase64'

/** Texts are published deflated, since a plain host would send them as they are. Such a file begins with these bytes. */
export const PACKED = Uint8Array.of(0, 0x5a, 0x49, 0x50)

export const isPacked = (bytes: Uint8Array): boolean => PACKED.every((byte, at) => bytes[at] === byte)

/** The bytes came but make no resource. */
export class DamagedFile extends Error {}

/** A published file as it was made. */
export function unpack(bytes: Uint8Array): Uint8Array {
  if (!isPacked(bytes)) return bytes
  try {
    return inflateSync(bytes.subarray(PACKED.length))
  } catch (error) {
    throw new DamagedFile((error as Error).message)
  }
}

export const isGzipped = (bytes: Uint8Array): boolean => bytes[0] === 0x1f && bytes[1] === 0x8b

/** A text that was gzipped into a string of bytes, and that written as UTF-8 in letters; throws when it is damaged. */
export const readPackedText = (text: string): string =>
  strFromU8(gunzipSync(strToU8(strFromU8(fromUrlBase64(text)), true)))
