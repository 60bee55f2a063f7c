/** The URI-decoded value of a name in the page address's query string, or null. */
export function getQuery(name: string): string | null {
  return typeof location === 'undefined' ? null : new URLSearchParams(location.search).get(name)
}

/** The browser's own description of itself; empty where there is none. */
export function getUserAgent(): string {
  return typeof navigator === 'undefined' ? '' : (navigator.userAgent ?? '')
}

/** A developer's machine, as far as the browser tells. */
export function isDesktopBrowser(): boolean {
  return getUserAgent().includes('Windows') && getUserAgent().includes('Chrome')
}

/** True where the game runs inside a page, false in Node. */
export function hasPage(): boolean {
  return typeof document !== 'undefined'
}

/** Offers a text as a file to keep; without a page nothing happens. */
export function downloadText(fileName: string, text: string, type = 'application/json'): void {
  if (!hasPage()) return
  const url = URL.createObjectURL(new Blob([text], { type }))
  const link = document.createElement('a')
  link.href = url
  link.download = fileName
  link.click()
  setTimeout(() => URL.revokeObjectURL(url), 1000)
}

export interface ScriptOptions {
  onLoad?: () => void
  /** After the script has run or failed to load. */
  onEnd?: () => void
  anonymous?: boolean
}

/** Adds a deferred script to the page head; the returned function takes the element out again. */
export function addScript(url: string, { onLoad, onEnd, anonymous }: ScriptOptions = {}): () => void {
  if (!hasPage()) return () => {}
  const script = document.createElement('script')
  script.src = url
  script.defer = true
  if (anonymous) script.crossOrigin = 'anonymous'
  script.addEventListener('load', () => (onLoad?.(), onEnd?.()))
  script.addEventListener('error', () => onEnd?.())
  document.head.append(script)
  return () => script.remove()
}

/** Tells of promises that fail with nobody to hear it. */
export function watchRejections(listener: (reason: unknown) => void): void {
  if (hasPage()) window.addEventListener('unhandledrejection', (event) => listener(event.reason))
}

export function getMeta(name: string): string | undefined {
  return hasPage() ? document.querySelector<HTMLMetaElement>(`meta[name="${name}"]`)?.content : undefined
}

/** Beside the page, short addresses would mean something else. */
export function wholeAddress(address: string): string {
  return hasPage() ? new URL(address, document.baseURI).href : address
}

/** A question to the host that waits for its answer. */
export interface Question {
  answer: Promise<Response>
  control: AbortController
}

/** What the page has asked for before the game was there, by address. From now on it asks for nothing more. */
export function takeQuestions(): Map<string, Question> {
  if (!hasPage()) return new Map()
  for (const link of document.querySelectorAll('[rel=soon], [rel=newcomer]')) link.remove()
  return (window as { code?: { ahead: Map<string, Question> } }).code?.ahead ?? new Map()
}

/** "en", "zh", "pt", ... */
export function getPageLanguage(): string {
  return hasPage() ? navigator.language.slice(0, 2) : 'en'
}

/** Words of the page itself, over the game or in its place, for when no panel can say them; none takes them away. */
export function showNotice(words = ''): void {
  const notice = hasPage() ? document.getElementById('notice') : null
  if (notice) notice.textContent = words
}

/** Takes away what the page shows until the game does. */
export function endSplash(): void {
  if (hasPage()) document.getElementById('splash')?.remove()
}

/** Undefined for a text that is no address. */
export function parseAddress(text: string): URL | undefined {
  try {
    return new URL(text)
  } catch {
    return undefined
  }
}

/** Runs when the page is closed, left or loaded anew, whether it was seen or not. */
export function watchLeaving(listener: () => void): void {
  if (hasPage()) window.addEventListener('pagehide', listener)
}

/** False when the browser knows that no page could be loaded now. */
export function isOnline(): boolean {
  return typeof navigator === 'undefined' || navigator.onLine !== false
}

/** Starts the game again; the new page can ask for the reason. */
export function reloadPage(reason?: string): void {
  if (!hasPage()) return
  if (reason !== undefined) history.replaceState(reason, '')
  location.reload()
}
export function getReloadReason(): unknown {
  return hasPage() ? history.state : undefined
}
