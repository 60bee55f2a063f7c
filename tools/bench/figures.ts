interface Figure {
  value: number
  unit: string
  limit?: number
}

const figures = new Map<string, Figure>()

export function add(what: string, value: number, unit: string, limit?: number): void {
  figures.set(what, { value, unit, limit })
}

const isKept = ({ value, limit }: Figure) => limit === undefined || value <= limit

export const areAllKept = () => [...figures.values()].every(isKept)

export const asJson = () => JSON.stringify(Object.fromEntries(figures), null, 2)

export function asTable(): string {
  const lines = [...figures].map(([what, figure]) => {
    const { value, unit, limit } = figure
    const mark = limit === undefined ? ' ' : isKept(figure) ? '✓' : '✗'
    const most = limit === undefined ? '' : `  (at most ${limit})`
    return `${mark} ${what.padEnd(66)} ${value.toFixed(2).padStart(10)} ${unit}${most}`
  })
  return lines.join('\n')
}
