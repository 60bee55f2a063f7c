type Fields = Record<string, unknown>

export function getType(value: unknown): string {
  if (value === null) return 'null'
  if (Array.isArray(value)) return 'array'
  if (value instanceof Date) return 'date'
  if (value instanceof RegExp) return 'regExp'
  return typeof value
}

/** A deep copy of plain objects and lists; every other value is shared. */
export function clone<T>(value: T): T {
  if (Array.isArray(value)) return value.map(clone) as T
  if (value === null || typeof value !== 'object' || !isPlain(value)) return value
  const copy: Fields = {}
  for (const [key, member] of Object.entries(value)) if (key !== '__proto__') copy[key] = clone(member)
  return copy as T
}

function isPlain(value: object): boolean {
  const prototype: unknown = Object.getPrototypeOf(value)
  return prototype === Object.prototype || prototype === null
}

/** JSON text as an object; anything else (no JSON, a number, a list) counts as an empty one. */
export function parseObject(text: unknown): Fields {
  try {
    const value: unknown = JSON.parse(String(text))
    return value !== null && typeof value === 'object' && !Array.isArray(value) ? (value as Fields) : {}
  } catch {
    return {}
  }
}

/** Visits the members that have a value, until a visit returns true. */
export function forEachMap<T>(
  map: Record<string, T> | null | undefined,
  visit: (key: string, value: T) => unknown,
): void {
  for (const [key, value] of Object.entries(map ?? {})) if (value != null && visit(key, value)) return
}

export function getObjSize(value: unknown): number {
  if (value == null) return 0
  return Array.isArray(value) ? value.length : Object.values(value).filter((member) => member != null).length
}

export function toArray<T>(value: T[] | unknown): T[] {
  return Array.isArray(value) ? value : []
}

export function sumNumberArray(list: number[] | unknown): number {
  return toArray<number>(list).reduce((sum, value) => (Number.isNaN(value) ? sum : sum + value), 0)
}

/** A sorted copy. A field name that begins with "-" sorts descending; the first field that differs decides. */
export function sortArrayByField<T extends object>(list: T[], fields: string | string[]): T[] {
  const rules = [fields].flat().filter(Boolean)
  return [...list].sort((first, second) => {
    for (const rule of rules) {
      const field = rule.replace(/^-/, '')
      const [a, b] = [(first as Fields)[field], (second as Fields)[field]] as number[]
      const difference = a == null ? 0 : rule.startsWith('-') ? b! - a : a - b!
      if (difference) return difference
    }
    return 0
  })
}

/** Sorts in place by swapping neighbours, so equal elements keep their order whatever the comparison does. */
export function bubbleSort<T>(list: T[], compare: (first: T, second: T) => number): T[] {
  for (let end = list.length - 1; end > 0; end--) {
    for (let at = 0; at < end; at++) {
      if (compare(list[at]!, list[at + 1]!) > 0) [list[at], list[at + 1]] = [list[at + 1]!, list[at]!]
    }
  }
  return list
}

export function clampf(value: number, low: number, high: number): number {
  return Math.min(Math.max(value, low), high)
}

/** Moves a value from one range to another; values outside the first range count as its nearer end. */
export function scaleInRange(value: number, fromA: number, fromB: number, toA: number, toB: number): number {
  const inside = clampf(value, Math.min(fromA, fromB), Math.max(fromA, fromB))
  return fromA === fromB ? toA : toA + ((inside - fromA) / (fromB - fromA)) * (toB - toA)
}

/** 1 when version `a` ("1.10") is newer than `b` ("1.9"), -1 when older, 0 when they are the same. */
export function compareVersion(a: string, b: string): number {
  const [first, second] = [a.split('.'), b.split('.')]
  for (let part = 0; part < Math.max(first.length, second.length); part++) {
    const difference = Number.parseInt(first[part] ?? '0') - Number.parseInt(second[part] ?? '0')
    if (difference) return Math.sign(difference)
  }
  return 0
}
