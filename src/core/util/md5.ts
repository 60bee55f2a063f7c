/**
 * Pads the UTF-8 bytes of a text to whole blocks of 64, folds the blocks one after another into
 * four 32-bit words and prints these as 32 hex digits. Both tables are built once at load and only
 * read afterwards, so calls share no changing state.
 */
const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21]
const SINES = Array.from({ length: 64 }, (_, index) => Math.floor(Math.abs(Math.sin(index + 1)) * 2 ** 32) | 0)

/** The lower-case hex digest of a text's UTF-8 bytes. For names and checks, not for secrets. */
export function md5(text: string): string {
  const bytes = new TextEncoder().encode(text)
  // Room for the 0x80 byte and the 8-byte length: 55 bytes still fit in 64, while 56 need 128.
  const length = (((bytes.length + 8) >> 6) + 1) * 64
  const padded = new Uint8Array(length)
  padded.set(bytes)
  padded[bytes.length] = 0x80
  const view = new DataView(padded.buffer)
  view.setUint32(length - 8, bytes.length << 3, true)
  // The upper half of the bit count, which the 32-bit shift above drops from 2 ** 29 bytes on.
  view.setUint32(length - 4, Math.floor(bytes.length / 2 ** 29), true)

  const state = new Int32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476])
  for (let block = 0; block < length; block += 64) {
    let [a, b, c, d] = state as unknown as [number, number, number, number]
    for (let step = 0; step < 64; step++) {
      const round = step >> 4
      const [mix, word] = [
        [(b & c) | (~b & d), step],
        [(b & d) | (c & ~d), 5 * step + 1],
        [b ^ c ^ d, 3 * step + 5],
        [c ^ (b | ~d), 7 * step],
      ][round] as [number, number]
      const sum = (a + mix + SINES[step]! + view.getInt32(block + (word % 16) * 4, true)) | 0
      const shift = SHIFTS[round * 4 + (step % 4)]!
      a = d
      d = c
      c = b
      // The unsigned shift keeps a negative sum from filling the rotated-in bits with ones.
      b = (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0
    }
    state[0]! += a
    state[1]! += b
    state[2]! += c
    state[3]! += d
  }
  const digest = new Uint8Array(16)
  const out = new DataView(digest.buffer)
  for (let index = 0; index < 4; index++) out.setInt32(index * 4, state[index]!, true)
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, '0')).join('')
}
