/**
 * Calls `tick` every so many milliseconds of wall-clock time, frames or no frames, until the returned function is
 * called. Where the host can tell such timers apart (Node), a running one does not keep the program alive.
 */
export function every(milliseconds: number, tick: () => void): () => void {
  const handle: unknown = setInterval(tick, milliseconds)
  if (typeof handle === 'object' && handle !== null && 'unref' in handle) (handle as { unref(): void }).unref()
  return () => clearInterval(handle as number)
}
