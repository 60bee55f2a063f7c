import { Base64 } from '../../../core/util/Base64'

const STANDARD = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/='

/**
 * Base64 with a replaceable alphabet (64 digits and the pad character). Texts become bytes unit by unit, so a character
 * outside the basic plane is written as two sequences of three bytes and read back the same way.
 */
export const QXBase64 = {
  _defaultKeyStr: STANDARD,

  encode(text: string, alphabet = STANDARD): string {
    const packed = Base64.encode(text.replaceAll('\r\n', '\n'))
    return alphabet === STANDARD ? packed : packed.replaceAll(/./g, (digit) => alphabet.charAt(STANDARD.indexOf(digit)))
  },

  decode(text: string, alphabet = STANDARD): string {
    const clean = text.replaceAll(/[^A-Za-z0-9+/=]/g, '')
    // Every start reads a long text, in code that has not run before: the host is quicker, but refuses damaged ones.
    const isWhole = clean.length % 4 === 0 && /^[^=]*={0,2}$/.test(clean)
    if (isWhole && alphabet === STANDARD) return fromBytes(atob(clean))
    const digit = (place: number) => alphabet.indexOf(clean.charAt(place))
    let bytes = ''
    for (let at = 0; at < clean.length; at += 4) {
      const [second, third, fourth] = [digit(at + 1), digit(at + 2), digit(at + 3)]
      bytes += letter(((digit(at) << 2) | (second >> 4)) & 255)
      if (third === 64) continue
      bytes += letter(((second << 4) | (third >> 2)) & 255)
      if (fourth !== 64) bytes += letter(((third << 6) | fourth) & 255)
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

const letter = String.fromCharCode

/** Takes one letter for each byte. */
function fromBytes(bytes: string): string {
  return bytes.replaceAll(/[\xc0-\xdf][^]?|[\x80-\xff][^]{0,2}/g, (run) => {
    const lead = run.charCodeAt(0)
    const second = run.charCodeAt(1) & 63
    if (lead > 191 && lead < 224) return letter(((lead & 31) << 6) | second)
    return letter(((lead & 15) << 12) | (second << 6) | (run.charCodeAt(2) & 63))
  })
}
