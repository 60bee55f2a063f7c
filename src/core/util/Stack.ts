/** What came last goes first. */
export class Stack<Item> {
  private stack: (Item | undefined)[]
  private count = 0
  private autoGrow: boolean

  constructor(capacity = 128, autoGrow = true) {
    this.autoGrow = autoGrow
    this.stack = Array.from({ length: capacity })
  }

  get size(): number {
    return this.count
  }

  push(item: Item): boolean {
    if (!this.autoGrow && this.count >= this.stack.length) return false
    this.stack[this.count++] = item
    return true
  }

  pop(): Item | undefined {
    if (this.count === 0) return undefined
    const item = this.stack[--this.count]
    this.stack[this.count] = undefined
    return item
  }

  peek(): Item | undefined {
    return this.indexOf(this.count - 1)
  }

  /** The item at a place, counted from the bottom. */
  indexOf(place: number): Item | undefined {
    return place >= 0 && place < this.count ? this.stack[place] : undefined
  }

  contains(item: Item): boolean {
    for (let place = 0; place < this.count; place++) if (this.stack[place] === item) return true
    return false
  }

  clear(): void {
    this.stack = Array.from({ length: this.stack.length })
    this.count = 0
  }

  /** Empties the stack but leaves its storage as it is. */
  reset(): void {
    this.count = 0
  }
}
