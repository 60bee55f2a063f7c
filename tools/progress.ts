/** Milliseconds between two lines where none can move. */
const NOW_AND_THEN = 15_000

let told = performance.now()

/** How far long work is: one line that moves in a terminal, and comes now and then elsewhere. */
export function showProgress(text: string): void {
  // A terminal may not know how wide it is; a line that breaks could not be taken back.
  if (process.stderr.isTTY) process.stderr.write(`\r\x1b[K${text.slice(0, (process.stderr.columns || 80) - 1)}`)
  else if (performance.now() - told > NOW_AND_THEN) {
    console.error(text)
    told = performance.now()
  }
}

/** Takes the moving line away, so that others can be written. */
export function endProgress(): void {
  if (process.stderr.isTTY) process.stderr.write('\r\x1b[K')
}
