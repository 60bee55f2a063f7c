import { parseAddress } from './page'

export interface HttpRequest {
  url: string
  /** Given for a POST; sent as it is. */
  body?: string
  contentType?: string
  timeoutMillisecond: number
  success?: (text: string) => void
  /** "timeout", "onerror" or the status that came instead of 200. */
  fail?: (reason: string) => void
}

const LOOPBACK = /^(localhost|127(\.\d+){3}|\[::1\])$/

/**
 * Whether a service address may be asked at all. Empty addresses and names under ".invalid" stand for a service that
 * is not set up: an empty one would fetch the game's own page. Plain http serves a developer's own machine only.
 */
export function isServiceAddress(url: string): boolean {
  if (!parseAddress(url)) return false
  const { protocol, hostname } = new URL(url)
  if (hostname.endsWith('.invalid')) return false
  return protocol === 'https:' || (protocol === 'http:' && LOOPBACK.test(hostname))
}

/** One request with exactly one outcome: `success` for status 200 with its whole text, else `fail`. */
export function requestText(request: HttpRequest): void {
  let done = false
  const finish = (report: () => void) => {
    if (done) return
    done = true
    clearTimeout(timeout)
    report()
  }
  const fail = (reason: string) => finish(() => request.fail?.(reason))

  const abort = new AbortController()
  const timeout = setTimeout(() => {
    fail('timeout')
    abort.abort()
  }, request.timeoutMillisecond)
  if (!isServiceAddress(request.url)) return fail('onerror')

  const isPost = request.body !== undefined
  fetch(request.url, {
    method: isPost ? 'POST' : 'GET',
    body: request.body,
    headers: isPost && request.contentType ? { 'Content-Type': request.contentType } : undefined,
    signal: abort.signal,
  })
    .then(async (response) => {
      if (response.status !== 200) {
        abort.abort()
        return fail(String(response.status))
      }
      const text = await response.text()
      finish(() => request.success?.(text))
    })
    .catch(() => fail('onerror'))
}
