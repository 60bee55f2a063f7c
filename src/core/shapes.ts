import { Timer } from './Timer'

/** Gives a stored value back as the game can use it, or undefined when it is of no use. `key` is where it stands. */
export type Shape = (value: unknown, key: string) => unknown

export const isMap = (value: unknown): value is Record<string, any> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const when =
  (fits: (value: any, key: string) => unknown): Shape =>
  (value, key) =>
    fits(value, key) ? value : undefined

export const flag = when((value) => typeof value === 'boolean')
export const text = when((value) => typeof value === 'string')
export const number = when(Number.isFinite)
export const amount = when((value) => Number.isFinite(value) && value >= 0)
export const whole = when((value) => Number.isInteger(value) && value >= 0)
export const anyMap = when(isMap)
export const oneOf = (...values: unknown[]) => when((value) => values.includes(value))

/** A time of the game's clock that lies at most so many seconds ahead; a later one comes from a wrong date. */
export const timeAhead =
  (seconds: (key: string) => number): Shape =>
  (value, key) =>
    Number.isFinite(value) ? Math.min(value as number, Timer.time + seconds(key)) : undefined
export const pastTime = timeAhead(() => 0)

/** What is of no use gives way to the default. */
export const or =
  (shape: Shape, otherwise: unknown): Shape =>
  (value, key) =>
    shape(value, key) ?? copyOf(otherwise)

/** Entries of no use are left out. */
export const mapOf =
  (shape: Shape): Shape =>
  (value) => {
    if (!isMap(value)) return undefined
    const entries = Object.entries(value).map(([key, entry]) => [key, shape(entry, key)])
    return Object.fromEntries(entries.filter(([, entry]) => entry !== undefined))
  }

/** Entries of no use are left out; where places count, `or` keeps them. */
export const listOf =
  (shape: Shape): Shape =>
  (value, key) =>
    Array.isArray(value) ? value.map((entry) => shape(entry, key)).filter((entry) => entry !== undefined) : undefined

/** Of no use without one of its `needed` fields; `optional` ones are left out, and fields that are not named stay. */
export const fields =
  (needed: Record<string, Shape>, optional: Record<string, Shape> = {}): Shape =>
  (value, key) => {
    if (!isMap(value)) return undefined
    const mended = { ...value }
    for (const [name, shape] of Object.entries({ ...needed, ...optional })) {
      mended[name] = shape(value[name], key)
      if (mended[name] !== undefined) continue
      if (name in needed) return undefined
      delete mended[name]
    }
    return mended
  }

const copyOf = (value: unknown): unknown => JSON.parse(JSON.stringify(value))
