/** A real in [0, 1) from the host's secure source: the ids made with it should not be guessable. */
export function randomReal(): number {
  return crypto.getRandomValues(new Uint32Array(1))[0]! / 2 ** 32
}

/** Without arguments a real in [0, 1), with one a whole number from 1 to it, with two one from the first to the second. */
export function random(first?: number, last?: number): number {
  if (first === undefined) return randomReal()
  const [low, high] = last === undefined ? [1, first] : [first, last]
  return low + Math.floor(randomReal() * (high - low + 1))
}

/** Draws an element by the whole-number weight in its field; null when a weight is missing or all are 0. */
export function calcWheelTarget<T extends object>(list: T[], field: string): T | null {
  const weights = list.map((entry) => Number.parseInt(String((entry as Record<string, unknown>)[field])))
  if (weights.some(Number.isNaN)) {
    console.warn(`Tools.calcWheelTarget weight field not found! key=[${field}]`)
    return null
  }
  const total = weights.reduce((sum, weight) => sum + weight, 0)
  let left = total > 0 ? random(total) : 1
  for (const [index, weight] of weights.entries()) {
    if (left <= weight) return list[index]!
    left -= weight
  }
  return null
}

export function getRandomValueInArray<T>(list: T[]): T | null {
  return Array.isArray(list) && list.length ? list[random(list.length) - 1]! : null
}
