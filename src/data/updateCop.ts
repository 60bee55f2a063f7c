import { cop } from './cop'

/** The built-in values tell each member's kind: an emptied list, for one, no longer shows what it holds. */
const defaults = structuredClone(cop) as Record<string, unknown>

/**
 * Takes over the values that a remote configuration names, each converted to the kind that its member has.
 * Unknown names and members without a value are left alone.
 */
export function updateCop(configuration: Record<string, unknown>): void {
  const target = cop as Record<string, unknown>
  for (const [name, builtIn] of Object.entries(defaults)) {
    const value = Object.hasOwn(configuration, name) ? configuration[name] : undefined
    if (value !== undefined && value !== null) target[name] = convert(value, builtIn)
  }
}

function convert(value: unknown, builtIn: unknown): unknown {
  const text = String(value)
  if (typeof builtIn === 'number') return wholeNumber(text) ?? 0
  if (typeof builtIn === 'boolean') return text !== '' && text !== '0' && text.toLowerCase() !== 'false'
  if (!Array.isArray(builtIn)) return text
  // A list arrives joined by ";"; one that is already a list is read entry by entry.
  const entries = Array.isArray(value) ? value.map(String) : text.split(';')
  if (typeof builtIn[0] === 'string') return entries
  return text === '' ? [] : entries.map(wholeNumber)
}

function wholeNumber(text: string): number | undefined {
  const number = Number.parseInt(text)
  return Number.isNaN(number) ? undefined : number
}
