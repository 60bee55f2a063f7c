export { format } from '../../../core/texts/format'

/** Clock text: "%h", "%m", "%s" as plain digits, "%H", "%M", "%S" with at least two. Seconds are rounded up. */
export function formatTime(seconds: number, pattern: string): string {
  const parts = { h: Math.floor(seconds / 3600), m: Math.floor(seconds / 60) % 60, s: Math.ceil(seconds) % 60 }
  let text = pattern
  for (const [letter, value] of Object.entries(parts)) {
    text = text.replace(`%${letter}`, String(value))
    text = text.replace(`%${letter.toUpperCase()}`, String(value).padStart(2, '0'))
  }
  return text
}

/** Local date text: runs of y, M, d, H, m, s, q (quarter) and S (milliseconds). */
export function formatDate(date: Date, pattern: string): string {
  const values: [RegExp, number][] = [
    [/M+/, date.getMonth() + 1],
    [/d+/, date.getDate()],
    [/H+/, date.getHours()],
    [/m+/, date.getMinutes()],
    [/s+/, date.getSeconds()],
    [/q+/, Math.floor(date.getMonth() / 3) + 1],
    [/S+/, date.getMilliseconds()],
  ]
  let text = pattern.replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length))
  for (const [letters, value] of values) {
    text = text.replace(letters, (run) => (run.length > 1 ? String(value).padStart(2, '0') : String(value)))
  }
  return text
}
