/** How a counting number is written when its tween is given no formatter. */
export function defaultIntFormatter(value: number): string {
  return String(value | 0)
}
