const STANDARD = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/='

/**
 * Base64 with a replaceable alphabet (64 digits and the pad character). Texts become bytes unit by unit, so a character
 * outside the basic plane is written as two sequences of three bytes and read back the same way.
 */
export const QXBase64 = {
  _defaultKeyStr: STANDARD,

  encode(text: string, alphabet = STANDARD): string {
    const bytes = toBytes(text.replaceAll('\r\n', '\n'))
    let result = ''
    for (let at = 0; at < bytes.length; at += 3) {
      const left = bytes.length - at
      const three = (bytes[at]! << 16) | ((bytes[at + 1] ?? 0) << 8) | (bytes[at + 2] ?? 0)
      result += alphabet.charAt(three >> 18) + alphabet.charAt((three >> 12) & 63)
      result += alphabet.charAt(left > 1 ? (three >> 6) & 63 : 64) + alphabet.charAt(left > 2 ? three & 63 : 64)
    }
    return result
  },

  decode(text: string, alphabet = STANDARD): string {
    const clean = text.replaceAll(/[^A-Za-z0-9+/=]/g, '')
    const digit = (place: number) => alphabet.indexOf(clean.charAt(place))
    const bytes: number[] = []
    for (let at = 0; at < clean.length; at += 4) {
      const second = digit(at + 1)
      const third = digit(at + 2)
      const fourth = digit(at + 3)
      bytes.push(((digit(at) << 2) | (second >> 4)) & 255)
      if (third === 64) continue
      bytes.push(((second << 4) | (third >> 2)) & 255)
      if (fourth !== 64) bytes.push(((third << 6) | fourth) & 255)
    }
    return fromBytes(bytes)
  },

  /** Only the first "+" and the first "/" are replaced: readers of these texts undo exactly that. */
  encodeForUrl(text: string, alphabet = STANDARD): string | null {
    return QXBase64.encode(text, alphabet).replace('+', '-').replace('/', '*') || null
  },

  decodeForUrl(text: string, alphabet = STANDARD): string | null {
    return text ? QXBase64.decode(text.replace('-', '+').replace('*', '/'), alphabet) : null
  },
}

function toBytes(text: string): number[] {
  const bytes: number[] = []
  for (let at = 0; at < text.length; at++) {
    const unit = text.charCodeAt(at)
    if (unit < 128) bytes.push(unit)
    else if (unit < 2048) bytes.push((unit >> 6) | 192, (unit & 63) | 128)
    else bytes.push((unit >> 12) | 224, ((unit >> 6) & 63) | 128, (unit & 63) | 128)
  }
  return bytes
}

function fromBytes(bytes: number[]): string {
  const units: string[] = []
  for (let at = 0; at < bytes.length;) {
    const lead = bytes[at++]!
    let unit = lead
    if (lead > 191 && lead < 224) unit = ((lead & 31) << 6) | (bytes[at++]! & 63)
    else if (lead >= 128) unit = ((lead & 15) << 12) | ((bytes[at++]! & 63) << 6) | (bytes[at++]! & 63)
    units.push(String.fromCharCode(unit))
  }
  return units.join('')
}
