/** Wall-clock seconds with their fraction. */
export function time(): number {
  return Date.now() / 1000
}

/** Seconds since the last local midnight. */
export function timeInDay(): number {
  return time() - new Date().setHours(0, 0, 0, 0) / 1000
}

/** Whether two times in seconds fall on the same local day. */
export function isOneDay(a: number, b: number): boolean {
  return new Date(a * 1000).toDateString() === new Date(b * 1000).toDateString()
}

export function isOneMonth(a: number, b: number): boolean {
  const [first, second] = [new Date(a * 1000), new Date(b * 1000)]
  return first.getFullYear() === second.getFullYear() && first.getMonth() === second.getMonth()
}
