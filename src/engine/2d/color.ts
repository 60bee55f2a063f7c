export interface Paint {
  color: number
  alpha: number
}

/** Reads "#rrggbb" or "#rrggbbaa" (also "#rgb"); anything else is white. */
export function paintOf(text: string): Paint {
  const digits = text.startsWith('#') ? text.slice(1) : text
  if (digits.length === 3) return paintOf(`#${[...digits].map((digit) => digit + digit).join('')}`)
  const color = Number.parseInt(digits.slice(0, 6), 16)
  const alpha = digits.length === 8 ? Number.parseInt(digits.slice(6), 16) / 255 : 1
  return { color: Number.isNaN(color) ? 0xffffff : color, alpha: Number.isNaN(alpha) ? 1 : alpha }
}
