/** A class of the shell whose static methods take one text and give JSON text back. */
export interface NativeClass {
  call(method: string, text: string): string
}

/** What an app around the game offers it. The shell sets it as `gameShell` before the game starts. */
export interface NativeShell {
  os: 'android' | 'ios' | 'other'
  openClass(name: string): NativeClass
  /** Set by the game: what the device's back button does. */
  onBackPressed?: () => void
  exit?: () => void
}

/** The shell around the game, or nothing in a browser, a mini-game host or a test. */
export function getNativeShell(): NativeShell | undefined {
  return (globalThis as { gameShell?: NativeShell }).gameShell
}
