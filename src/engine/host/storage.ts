/** What the game needs of a text store: a missing key gives null, a write may throw when the store is full. */
export interface TextStore {
  getItem(key: string): string | null
  setItem(key: string, value: string): void
  removeItem(key: string): void
}

/** Keeps its texts for the run only: for tests, and for pages whose storage is closed. */
export class MemoryStore implements TextStore {
  private items = new Map<string, string>()

  getItem(key: string): string | null {
    return this.items.get(key) ?? null
  }

  setItem(key: string, value: string): void {
    this.items.set(key, String(value))
  }

  removeItem(key: string): void {
    this.items.delete(key)
  }
}

function openStore(): TextStore {
  try {
    // Newer Node versions have a localStorage of their own; without a page there is nothing to keep.
    const store = typeof document === 'undefined' ? undefined : globalThis.localStorage
    // A private window may show a storage that refuses every write.
    store?.setItem('storage_probe', '1')
    store?.removeItem('storage_probe')
    if (store) return store
  } catch (error) {
    if (isFull(error)) return globalThis.localStorage
    console.warn('storage: the host keeps nothing, progress lasts for this visit only.', error)
  }
  return new MemoryStore()
}

function isFull(error: unknown): boolean {
  return error instanceof Error && /quota/i.test(error.name)
}

/** The host's key-value storage. Tests put a fresh `MemoryStore` in with `useStore`. */
class HostStorage implements TextStore {
  private store: TextStore | undefined

  useStore(store: TextStore): void {
    this.store = store
  }

  getItem(key: string): string | null {
    return this.open().getItem(key)
  }

  setItem(key: string, value: string): void {
    this.open().setItem(key, value)
  }

  removeItem(key: string): void {
    this.open().removeItem(key)
  }

  /** False where the host keeps nothing: what is stored is gone with this visit. */
  get isLasting(): boolean {
    return !(this.open() instanceof MemoryStore)
  }

  private open(): TextStore {
    return (this.store ??= openStore())
  }
}

export const storage = new HostStorage()
