/** A ring buffer: what came first goes first, and nothing is moved or allocated while it has room. */
export class Queue<Item> {
  private queue: (Item | undefined)[]
  private maxLen: number
  private head = 0
  private tail = 0
  private count = 0
  private autoGrow: boolean

  constructor(capacity = 128, autoGrow = true) {
    this.maxLen = capacity
    this.autoGrow = autoGrow
    this.queue = Array.from({ length: capacity })
  }

  get size(): number {
    return this.count
  }

  get max(): number {
    return this.maxLen
  }

  enqueue(item: Item): boolean {
    if (this.autoGrow && this.count >= this.maxLen - 1) this.grow()
    if (this.count >= this.maxLen) return false
    this.queue[this.tail] = item
    this.tail = (this.tail + 1) % this.maxLen
    this.count++
    return true
  }

  dequeue(): Item | undefined {
    if (this.count === 0) return undefined
    const item = this.queue[this.head]
    this.queue[this.head] = undefined
    this.head = (this.head + 1) % this.maxLen
    this.count--
    return item
  }

  peek(): Item | undefined {
    return this.indexOf(0)
  }

  /** The item at a place, counted from the oldest. */
  indexOf(place: number): Item | undefined {
    return place >= 0 && place < this.count ? this.queue[(this.head + place) % this.maxLen] : undefined
  }

  contains(item: Item): boolean {
    for (let place = 0; place < this.count; place++) if (this.indexOf(place) === item) return true
    return false
  }

  clear(): void {
    this.queue = Array.from({ length: this.maxLen })
    this.reset()
  }

  /** Empties the queue but leaves its storage as it is. */
  reset(): void {
    this.head = this.tail = this.count = 0
  }

  private grow(): void {
    // At least one more: half of a capacity of 1 would be nothing.
    const capacity = this.maxLen + Math.max(1, Math.floor(this.maxLen / 2))
    this.queue = Array.from({ length: capacity }, (_, place) => this.indexOf(place))
    this.maxLen = capacity
    this.head = 0
    this.tail = this.count
  }
}
