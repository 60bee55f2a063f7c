/** The file is certainly not there: asking again is of no use. */
export class MissingFile extends Error {}

/** Reads an address over the network. A failure other than `MissingFile` may pass, so the loader asks again. */
export async function download(address: string): Promise<Uint8Array> {
  const answer = await fetch(address)
  // Many servers send the game's own page for whatever they do not have.
  if (answer.ok && answer.headers.get('content-type')?.startsWith('text/html'))
    throw new MissingFile('there is no such file')
  if (answer.ok) return new Uint8Array(await answer.arrayBuffer())
  const text = `the server answered ${answer.status}`
  const passing = answer.status >= 500 || answer.status === 408 || answer.status === 429
  throw passing ? new Error(text) : new MissingFile(text)
}
