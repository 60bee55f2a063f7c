import type { Question } from '../host/page'

/** The file is certainly not there: asking again is of no use. */
export class MissingFile extends Error {}

/** Milliseconds without a byte after which a file is asked for once more. */
const SILENCE = 8000
const GLANCE = 500
/** So many silent requests stay open beside their successors: half of the connections that a host may grant. */
const MOST_KEPT = 3

/** When it was last heard, how many requests it has had, and the latest of them that it has answered. */
const line = { heardAt: 0, requests: 0, answered: 0 }
/** Requests, by address, that have had no answer when their file was given up. A slow line may bring it still. */
const kept = new Map<string, FileRequest>()

class FileRequest {
  readonly bytes: Promise<Uint8Array>
  /** Gives itself with the first bytes, and fails when there will be none. */
  readonly begins: Promise<this>
  hasBegun = false
  private begin = () => {}
  private control: AbortController
  private number = ++line.requests
  private heardAt = performance.now()
  private lookedAt = performance.now()

  constructor({ answer, control }: Question) {
    this.control = control
    this.bytes = answer.then((begun) => readAll(accept(begun), () => this.hear()))
    const firstBytes = new Promise<void>((begin) => (this.begin = begin))
    this.begins = Promise.race([firstBytes, this.bytes]).then(() => this)
  }

  private hear(): void {
    this.heardAt = line.heardAt = performance.now()
    line.answered = Math.max(line.answered, this.number)
    this.hasBegun = true
    this.begin()
  }

  /** To be asked at every glance. */
  isSilent(): boolean {
    // While earlier ones are heard, its turn may not have come; one that is overtaken has its time from then on.
    if (!this.hasBegun && this.number > line.answered) this.heardAt = Math.max(this.heardAt, line.heardAt)
    const now = performance.now()
    // Who has slept meanwhile has not listened.
    if (now - this.lookedAt > SILENCE / 2) this.heardAt = now
    this.lookedAt = now
    return now - this.heardAt > SILENCE
  }

  end(): void {
    this.control.abort()
  }
}

function ask(address: string, cache: RequestCache): FileRequest {
  const control = new AbortController()
  return new FileRequest({ answer: fetch(address, { cache, signal: control.signal }), control })
}

/**
 * Reads an address over the network, with a question that somebody has asked already, if any. A failure other than
 * `MissingFile` may pass, so the loader asks again.
 */
export async function download(
  address: string,
  cache: RequestCache = 'default',
  asked?: Question,
): Promise<Uint8Array> {
  const earlier = kept.get(address)
  kept.delete(address)
  // Browsers hold back a second request for a file that they might soon have in their cache.
  let requests = earlier ? [earlier, ask(address, 'reload')] : [asked ? new FileRequest(asked) : ask(address, cache)]
  let watch: ReturnType<typeof setTimeout> | undefined
  const silence = new Promise<never>((_, fail) => {
    const listen = () => {
      if (!requests.every((request) => request.isSilent())) return void (watch = setTimeout(listen, GLANCE))
      keep(address, requests[0]!)
      fail(new Error('the line has fallen silent'))
    }
    listen()
  })
  try {
    const first = await Promise.race([silence, ...requests.map((request) => request.begins)])
    for (const request of requests) if (request !== first) request.end()
    requests = [first]
    return await Promise.race([silence, first.bytes])
  } finally {
    clearTimeout(watch)
    for (const request of requests) if (request !== kept.get(address)) request.end()
  }
}

/** Lets a request that has had no answer stay open for the next try. */
function keep(address: string, request: FileRequest): void {
  if (request.hasBegun || kept.has(address) || kept.size >= MOST_KEPT) return
  kept.set(address, request)
  const forget = () => void (kept.get(address) === request && kept.delete(address))
  request.bytes.then(forget, forget)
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
