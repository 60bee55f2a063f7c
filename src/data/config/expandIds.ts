/** Lists the ids that a pattern such as "gemstone{01-11,13}" stands for; numbers keep their width. */
export function expandIds(pattern: string): string[] {
  const match = /^(.*)\{(.*)\}(.*)$/.exec(pattern)
  if (!match) return [pattern]
  const [, before, numbers, after] = match
  return numbers!.split(',').flatMap((range) => {
    const [first, last = first] = range.split('-')
    const ids: string[] = []
    for (let number = Number(first); number <= Number(last); number++) {
      ids.push(before + String(number).padStart(first!.length, '0') + after)
    }
    return ids
  })
}
