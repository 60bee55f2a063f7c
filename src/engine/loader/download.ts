/** The file is certainly not there: asking again is of no use. */
export class MissingFile extends Error {}

/** Milliseconds without a byte after which a download counts as lost. */
const SILENCE = 8000

/** Reads an address over the network. A failure other than `MissingFile` may pass, so the loader asks again. */
export async function download(address: string): Promise<Uint8Array> {
  const control = new AbortController()
  let watch: ReturnType<typeof setTimeout> | undefined
  const heard = () => {
    clearTimeout(watch)
    watch = setTimeout(() => control.abort(), SILENCE)
  }
  try {
    heard()
    return await readAll(accept(await fetch(address, { signal: control.signal })), heard)
  } catch (error) {
    throw control.signal.aborted ? new Error('the line has fallen silent') : error
  } finally {
    clearTimeout(watch)
  }
}

function accept(answer: Response): Response {
  // Many servers send the game's own page for whatever they do not have.
  if (answer.ok && answer.headers.get('content-type')?.startsWith('text/html'))
    throw new MissingFile('there is no such file')
  if (answer.ok) return answer
  const text = `the server answered ${answer.status}`
  const passing = answer.status >= 500 || answer.status === 408 || answer.status === 429
  throw passing ? new Error(text) : new MissingFile(text)
}

async function readAll(answer: Response, heard: () => void): Promise<Uint8Array> {
  const reader = answer.body?.getReader()
  const pieces: Uint8Array[] = []
  for (let next = await reader?.read(); next?.value; next = await reader!.read()) {
    heard()
    pieces.push(next.value)
  }
  const bytes = new Uint8Array(pieces.reduce((sum, piece) => sum + piece.length, 0))
  let at = 0
  for (const piece of pieces) {
    bytes.set(piece, at)
    at += piece.length
  }
  return bytes
}
