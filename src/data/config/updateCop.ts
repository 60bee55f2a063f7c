import { Tools } from '../../core/util/Tools'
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
  if (typeof builtIn === 'number') return Tools.safeParseInt(value, 0)
  if (typeof builtIn === 'boolean') return Tools.safeParseBool(value)
  // A list comes joined by ";".
  const text = Array.isArray(value) ? value.join(';') : String(value)
  if (!Array.isArray(builtIn)) return text
  return typeof builtIn[0] === 'string' ? text.split(';') : Tools.splitToNumber(text, ';').map((piece) => piece ?? null)
}
