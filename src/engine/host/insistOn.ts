const TRIES = 3
/** Milliseconds before the second try; the third waits twice as long. */
const PAUSE = 1000
let lastTry = 0

/**
 * Fetches late code, and asks again when it has not come. Some browsers remember a failed import for good, but they name
 * its address: with another query it is a new one to them.
 */
export async function insistOn<Module>(fetch: () => Promise<Module>): Promise<Module> {
  for (let tries = 1; ; tries++) {
    try {
      return await fetch()
    } catch (error) {
      if (tries === TRIES) throw error
      await new Promise((done) => setTimeout(done, PAUSE * tries))
      // Safari names none but that of a script whose line has broken, which it takes for a whole one.
      const named = error instanceof SyntaxError && (error as { sourceURL?: string }).sourceURL
      const address = /https?:\/\/[^\s?]+\.[jt]s/.exec(named || String(error))?.[0]
      if (address?.startsWith(`${location.origin}/`))
        fetch = () => import(/* @vite-ignore */ `${address}?try=${++lastTry}`)
    }
  }
}
