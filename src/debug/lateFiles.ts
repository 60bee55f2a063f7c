import { isAsideBusy } from '../engine/aside/aside'
import { graphics } from '../engine/2d/graphics'
import { loader } from '../engine/loader/Loader'

/** Seconds of the game that a file takes; most are quick. */
const QUICKEST = 0.05
const SLOWEST = 3

interface Held {
  address: string
  due: number
  hand(): void
}

/** A line on which each file takes its own time, which passes on the stepped clock. */
export class LateFiles {
  private held: Held[] = []
  /** Real downloads, for which the clock waits. */
  private fetching = 0
  private now: () => number

  /** `luckOf` draws a number from 0 to 1 for an address, always the same. */
  constructor(now: () => number, luckOf: (address: string) => number) {
    this.now = now
    const { fetchBytes } = loader
    loader.fetchBytes = async (address) => {
      // Before the first frame no time passes.
      if (!graphics.ready) return fetchBytes(address)
      this.fetching++
      const bytes = await fetchBytes(address).finally(() => this.fetching--)
      const seconds = QUICKEST + luckOf(address) ** 2 * (SLOWEST - QUICKEST)
      await new Promise<void>((hand) => this.held.push({ address, due: this.now() + seconds * 1000, hand }))
      return bytes
    }
  }

  /** Something happens that takes the game no time. */
  get isBusy(): boolean {
    return this.fetching > 0 || isAsideBusy()
  }

  /** Hands over the files whose time has come, and tells whether there were any. */
  deliver(): boolean {
    const due = this.held.filter((file) => file.due <= this.now())
    this.held = this.held.filter((file) => !due.includes(file))
    for (const { hand } of due.sort((a, b) => a.due - b.due)) hand()
    return due.length > 0
  }
}
