import { graphics } from '../engine/2d/graphics'
import { isAsideBusy } from '../engine/aside/aside'
import { loader } from '../engine/loader/Loader'

interface Held {
  due: number
  hand(): void
}

/** A line on which each file takes its own time, which passes on the stepped clock. */
export class LateFiles {
  private held: Held[] = []
  /** Real downloads, for which the clock waits. */
  private fetching = 0
  private now: () => number

  constructor(secondsOf: (address: string) => number, now: () => number) {
    this.now = now
    const { fetchBytes } = loader
    loader.fetchBytes = async (address, cache) => {
      // Before the first frame no time passes.
      if (!graphics.ready) return fetchBytes(address, cache)
      this.fetching++
      const bytes = await fetchBytes(address, cache).finally(() => this.fetching--)
      await new Promise<void>((hand) => this.held.push({ due: now() + secondsOf(address) * 1000, hand }))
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
