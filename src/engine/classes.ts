/** Classes that scene files and code look up by name: scripts by their registry key, node kinds by theirs. */
const classes = new Map<string, new () => any>()

export function registerClass(key: string, scriptClass: new () => any): void {
  classes.set(key, scriptClass)
}

/** The class of a key; a source ending (".ts") behind the key plays no part. */
export function findClass(key: string): (new () => any) | undefined {
  return classes.get(key) ?? classes.get(key.replace(/\.[jt]s$/, ''))
}
