import { random, randomReal } from './random'

const URL_DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_'
/** Letters and digits that nobody confuses when reading them aloud. */
const CLEAR_LETTERS = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz123456789'

export function generateUUID(): string {
  let time = Date.now()
  return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replaceAll(/[xy]/g, (place) => {
    const digit = Math.trunc((time + 16 * randomReal()) % 16)
    time = Math.floor(time / 16)
    return (place === 'x' ? digit : (digit & 3) | 8).toString(16)
  })
}

/** A UUID in 22 characters: the first two digits stay, then every three digits become two characters. */
export function compressUuid(uuid: string): string {
  const digits = uuid.replaceAll('-', '')
  let text = digits.slice(0, 2)
  for (let at = 2; at < digits.length; at += 3) {
    const value = Number.parseInt(digits.slice(at, at + 3), 16)
    text += URL_DIGITS.charAt(value >> 6) + URL_DIGITS.charAt(value & 63)
  }
  return text
}

export function decompressUuid(text: string): string {
  if (text.length < 22) return text
  let digits = text.slice(0, 2)
  for (let at = 2; at < 22; at += 2) {
    const value = (URL_DIGITS.indexOf(text.charAt(at)) << 6) | URL_DIGITS.indexOf(text.charAt(at + 1))
    digits += value.toString(16).padStart(3, '0')
  }
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5')
}

export function createRandomString(length = 32): string {
  return Array.from({ length }, () => CLEAR_LETTERS.charAt(random(CLEAR_LETTERS.length) - 1)).join('')
}

export function createRandomUserId(): string {
  return compressUuid(generateUUID())
}

export function createRandomOrderId(): string {
  return Date.now() + createRandomString(7)
}
