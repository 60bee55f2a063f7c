/** Long work that can rest at each `yield`. */
export type Steps<Result> = Generator<void, Result>

/** Milliseconds of work between two rests, within which a frame on a slow phone still has its room. */
const SLICE = 6

export function atOnce<Result>(steps: Steps<Result>): Result {
  for (;;) {
    const { done, value } = steps.next()
    if (done) return value
  }
}

/** Lets the page draw and hear touches in between. */
export async function inSlices<Result>(steps: Steps<Result>): Promise<Result> {
  for (let start = performance.now(); ;) {
    const { done, value } = steps.next()
    if (done) return value
    if (performance.now() - start < SLICE) continue
    await new Promise((rested) => setTimeout(rested))
    start = performance.now()
  }
}
