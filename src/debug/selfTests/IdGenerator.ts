/** Counts up between two bounds, which it never gives, and begins again. */
export class IdGenerator {
  private static readonly shared = new IdGenerator()

  static nextId(): number {
    return this.shared.next()
  }

  readonly indexMax: number
  readonly indexMin: number
  private curIndex: number

  constructor(indexMax = 0, indexMin = 0, start = indexMin) {
    this.indexMax = indexMax || 1e12
    this.indexMin = indexMin
    this.curIndex = start
  }

  next(): number {
    if (++this.curIndex >= this.indexMax) this.curIndex = this.indexMin + 1
    return this.curIndex % this.indexMax
  }

  getCurIndex(): number {
    return this.curIndex
  }
}
