import { QXSdkConst } from '../QXSdkConst'

/** The lowest debug mode in which each output of the console is written. */
const LEVELS = {
  log: QXSdkConst.CONSOLE_OUTPUT_LEVEL_LOG,
  warn: QXSdkConst.CONSOLE_OUTPUT_LEVEL_WARN,
  error: QXSdkConst.CONSOLE_OUTPUT_LEVEL_ERROR,
}
type Output = keyof typeof LEVELS

const original: Partial<Record<Output, typeof console.log>> = {}

/** Silences the page's console outputs that a debug mode (0 to 3) leaves out, and brings the others back. */
export function applyConsoleLevel(mode: number): void {
  for (const output of Object.keys(LEVELS) as Output[]) {
    original[output] ??= console[output]
    console[output] = mode >= LEVELS[output] ? original[output] : () => {}
  }
}
