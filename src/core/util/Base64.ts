const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/'
const CODES: (number | undefined)[] = []
for (let code = 0; code < ALPHABET.length; code++) CODES[ALPHABET.charCodeAt(code)] = code

/**
 * Base64 of texts. The bytes are those of each 16-bit unit by itself, as the compressed files of the game are written:
 * a byte string, too, comes back unchanged.
 */
export class Base64 {
  static encode(text: string): string {
    return btoa(text.replaceAll(/[\u0080-\uffff]/g, toUtf8))
  }

  /** Passes over characters that are not Base64; never fails. */
  static decode(text: string): string {
    return fromUtf8(toBytes(text))
  }
}

/** One letter for each byte of a unit. */
function toUtf8(letter: string): string {
  const unit = letter.charCodeAt(0)
  if (unit < 0x800) return String.fromCharCode(0xc0 | (unit >> 6), 0x80 | (unit & 63))
  return String.fromCharCode(0xe0 | (unit >> 12), 0x80 | ((unit >> 6) & 63), 0x80 | (unit & 63))
}

function toBytes(text: string): number[] {
  const bytes: number[] = []
  let bits = 0
  let count = 0
  for (let index = 0; index < text.length; index++) {
    const code = CODES[text.charCodeAt(index)]
    if (code === undefined) continue
    bits = (bits << 6) | code
    if (++count % 4 === 0) {
      bytes.push((bits >> 16) & 255, (bits >> 8) & 255, bits & 255)
      bits = 0
    }
  }
  // What "=" would fill up.
  if (count % 4 === 2) bytes.push((bits >> 4) & 255)
  if (count % 4 === 3) bytes.push((bits >> 10) & 255, (bits >> 2) & 255)
  return bytes
}

function fromUtf8(bytes: number[]): string {
  const letters: string[] = []
  let index = 0
  const next = () => bytes[index++]! & 63
  while (index < bytes.length) {
    const lead = bytes[index++]!
    if (lead < 0x80) letters.push(String.fromCharCode(lead))
    else if (lead >= 0xc0 && lead < 0xe0) letters.push(String.fromCharCode(((lead & 31) << 6) | next()))
    // Only texts from outside hold four bytes: `encode` writes such a character as two units.
    else if (lead >= 0xf0 && lead < 0xf8)
      letters.push(String.fromCodePoint((((lead & 7) << 18) | (next() << 12) | (next() << 6) | next()) % 0x110000))
    else letters.push(String.fromCharCode(((lead & 15) << 12) | (next() << 6) | next()))
  }
  return letters.join('')
}
