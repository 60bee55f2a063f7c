import type { SwitchRow } from '../tables/items'

/** Kinds of switches. */
export const CYCLE = 0
export const COOL_DOWN = 1
export const UNLOCK = 2

/** Stands for "without end"; as a start, for "not open yet". */
export const FAR_FUTURE = 31536000000

const HOUR = 3600

export interface TimeWindow {
  startTime: number
  endTime: number
}

/**
 * The current or next window of a repeating time, in seconds. `params` is "HH:MM", every cycle at that time of day, or
 * "HH:MM:YYYY:MM:DD", from that local date on; `duration` and `delta` are hours. Nothing when `params` has neither form.
 */
export function cycleWindow(
  params: string | undefined,
  duration: number,
  delta: number,
  lastStart: number,
  now: number,
): TimeWindow | undefined {
  const numbers = (params ?? '').split(':').map((text) => Number.parseInt(text, 10))
  const [hour, minute, year, month, day] = numbers as [number, number, number, number, number]
  if ((numbers.length !== 2 && numbers.length !== 5) || numbers.some(Number.isNaN)) return undefined
  const date = lastStart ? new Date(lastStart * 1000) : new Date()
  if (numbers.length === 5) date.setFullYear(year, month - 1, day)
  const startTime = date.setHours(hour, minute, 0, 0) / 1000
  const endTime = duration > 0 ? startTime + duration * HOUR : FAR_FUTURE
  const period = delta * HOUR
  const ahead = Math.ceil((now - endTime) / period) * period
  return ahead > 0 ? { startTime: startTime + ahead, endTime: endTime + ahead } : { startTime, endTime }
}

/** A window that lies further ahead than its switch can put it was stored under a wrong date: it counts as of now. */
export function switchAsOfNow<Stored extends TimeWindow>(stored: Stored, row: SwitchRow, now: number): Stored {
  const ahead = stored.startTime - now
  if (ahead <= 0 || stored.startTime === FAR_FUTURE) return stored
  if (row.type === COOL_DOWN) return { ...stored, startTime: now + Math.min(ahead, row.delta) }
  if (row.type === UNLOCK) {
    return { ...stored, startTime: now, endTime: row.duration > 0 ? stored.endTime - ahead : stored.endTime }
  }
  const current = cycleWindow(row.params, row.duration, row.delta, now, now)
  // What never closes has no pause in which the next window would lie ahead.
  const pause = row.duration > 0 ? (row.delta - row.duration) * HOUR : 0
  return current && ahead > pause && current.startTime < stored.startTime ? { ...stored, ...current } : stored
}
