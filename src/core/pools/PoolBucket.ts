import { Queue } from '../util/Queue'

/** The free objects of one class and key, and how many are out. */
export class PoolBucket<Item = unknown> {
  private m_queue = new Queue<Item>(16)
  private m_referenceCount = 0

  get length(): number {
    return this.m_queue.size
  }

  get referenceCount(): number {
    return this.m_referenceCount
  }

  get totalCount(): number {
    return this.m_referenceCount + this.m_queue.size
  }

  push(item: Item): void {
    this.m_queue.enqueue(item)
  }

  pop(): Item | undefined {
    return this.m_queue.dequeue()
  }

  retain(): void {
    this.m_referenceCount++
  }

  release(): void {
    this.m_referenceCount--
  }
}
