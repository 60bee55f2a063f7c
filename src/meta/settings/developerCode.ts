/** Whether the typed text holds this hour's code: the build's prefix followed by the hour. No prefix, no way in. */
export const holdsDeveloperCode = (typed: string, prefix: string, now: Date): boolean =>
  prefix !== '' && typed.includes(`${prefix}${now.getHours()}`)
