/** Bytes of pictures after which the rest waits for the next frame. */
const A_FRAME = 4e6

interface Waiting {
  size: number
  upload(): void
  done(): void
}

/**
 * The way of loaded pictures to the graphics card: one or a few in each frame, so that a screen that appears finds all of
 * its own there. Where no frames run by themselves, a picture goes when it is drawn.
 */
class ToCard {
  private isRunning = false
  private queue: Waiting[] = []

  /** Settles when the picture is on the card. */
  bring(size: number, upload: () => void): Promise<void> | undefined {
    if (!this.isRunning) return undefined
    return new Promise((done) => this.queue.push({ size, upload, done }))
  }

  /** Whoever runs frames calls it before each. */
  run(): void {
    this.isRunning = true
    for (let bytes = 0; this.queue.length && bytes < A_FRAME;) {
      const { size, upload, done } = this.queue.shift()!
      bytes += size
      try {
        upload()
      } finally {
        done()
      }
    }
  }
}

export const toCard = new ToCard()
