type Listener = (visible: boolean) => void

interface MiniGameHost {
  onShow?: (callback: () => void) => void
  onHide?: (callback: () => void) => void
}

const HIDDEN_PROPERTIES = ['hidden', 'mozHidden', 'msHidden', 'webkitHidden']
const CHANGE_EVENTS = [
  'visibilitychange',
  'mozvisibilitychange',
  'msvisibilitychange',
  'webkitvisibilitychange',
  'qbrowserVisibilityChange',
]
const MINI_GAME_HOSTS = ['wx', 'qq', 'tt', 'swan', 'hbs', 'qg', 'loadRuntime']

/** The mini-game host that the game runs in, by the global object that it offers. */
export function findMiniGameHost(): { name: string; host: MiniGameHost } | undefined {
  const globals = globalThis as Record<string, unknown>
  const name = MINI_GAME_HOSTS.find((key) => globals[key] != null)
  return name === undefined ? undefined : { name, host: globals[name] as MiniGameHost }
}

/**
 * Tells when the game goes to the background and comes back. Hosts report the same change through several events;
 * listeners hear it once. Without a page nothing is ever reported; a test calls `report` itself.
 */
class Visibility {
  visible = true
  private listeners: Listener[] = []
  private watching = false

  watch(listener: Listener): () => void {
    this.listeners = [...this.listeners, listener]
    if (!this.watching) {
      this.watching = true
      if (typeof document !== 'undefined') this.watchPage()
      const host = findMiniGameHost()?.host
      host?.onShow?.(() => this.report(true))
      host?.onHide?.(() => this.report(false))
    }
    return () => {
      this.listeners = this.listeners.filter((other) => other !== listener)
    }
  }

  report(visible: boolean): void {
    if (visible === this.visible) return
    this.visible = visible
    for (const listener of this.listeners) listener(visible)
  }

  private watchPage(): void {
    const show = () => this.report(true)
    const hide = () => this.report(false)
    const property = HIDDEN_PROPERTIES.find((name) => name in document)
    if (property) {
      const read = (event: Event) => {
        const hidden =
          (document as unknown as Record<string, unknown>)[property] ?? (event as { hidden?: boolean }).hidden
        this.report(!hidden)
      }
      for (const name of CHANGE_EVENTS) document.addEventListener(name, read)
      // This browser does not always tell when its page comes back.
      if (navigator.userAgent.includes('MicroMessenger')) window.addEventListener('focus', show)
    } else {
      window.addEventListener('blur', hide)
      window.addEventListener('focus', show)
    }
    if ('onpageshow' in window) {
      for (const target of [window, document]) {
        target.addEventListener('pageshow', show)
        target.addEventListener('pagehide', hide)
      }
    }
  }
}

export const visibility = new Visibility()
