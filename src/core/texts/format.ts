const PLACEHOLDER = /%(?:%|([-]?)([+ ]?)(0?)(\d*)(?:\.(\d?))?([bcdfosxX]))/g

const BASES: Record<string, number> = { b: 2, o: 8, x: 16, X: 16 }

/**
 * Fills the "%s", "%d", "%05.1f" ... of a text with the arguments in their order.
 * Null when the first argument is no text or there are fewer arguments than placeholders.
 */
export function format(text?: unknown, ...args: unknown[]): string | null {
  if (typeof text !== 'string') return null
  let next = 0
  const filled = text.replace(
    PLACEHOLDER,
    (whole, left: string, plus: string, zero: string, width: string, precision: string | undefined, code: string) => {
      if (whole === '%%') return '%'
      const value = args[next++]
      // Without decimals, -0.5 is 0.
      const number = code === 'f' ? Number(value) : Number.parseInt(String(value), 10)
      const sign = !'dfoxX'.includes(code) ? '' : number < 0 ? '-' : plus
      const body = convert(value, code, precision ? Number(precision) : undefined)
      const missing = Math.max(0, Number(width) - body.length - sign.length)
      let piece: string
      if (left) piece = sign + body + ' '.repeat(missing)
      else if (zero || 'bcs'.includes(code)) piece = sign + (zero || ' ').repeat(missing) + body
      else piece = ' '.repeat(missing) + sign + body
      return code === 'X' ? piece.toUpperCase() : piece
    },
  )
  return next > args.length ? null : filled
}

function convert(value: unknown, code: string, precision: number | undefined): string {
  if (code === 's') return precision === undefined ? String(value) : String(value).slice(0, precision)
  if (code === 'f') return Math.abs(Number(value)).toFixed(precision ?? 6)
  const whole = Math.abs(Number.parseInt(String(value), 10))
  if (code === 'c') return String.fromCharCode(whole)
  return code === 'd' ? String(whole) : whole.toString(BASES[code])
}

declare global {
  interface StringConstructor {
    /** The same as `format` of the core. */
    format: typeof format
  }
}
String.format = format
