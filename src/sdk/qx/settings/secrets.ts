/** Whether a setting holds a key or secret of a platform: its value is never shown, logged or sent. */
export function isSecret(name: string): boolean {
  return /(key|secret)$/i.test(name)
}

/** One line "[name] = [value]" for the debug panel, with the value of a secret hidden. */
export function describeSetting(name: string, value: unknown): string {
  return `[${name}] = [${readableValue(name, value)}]`
}

export function readableValue(name: string, value: unknown): string {
  return isSecret(name) ? '******' : String(value)
}
