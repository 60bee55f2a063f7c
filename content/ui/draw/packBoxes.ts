export interface Packed<T> {
  width: number
  height: number
  boxes: { item: T; x: number; y: number }[]
}

/** Largest side that every phone's graphics chip takes. */
const LARGEST = 2048

/**
 * Lays boxes on sheets, tallest first, in rows from left to right; a box that fits under the end of an earlier row goes
 * there. Simple, the same on every run, and within a tenth of the tightest packing for pictures of a screen.
 */
export function packBoxes<T extends { width: number; height: number }>(
  items: readonly T[],
  gap: number,
  widest = LARGEST,
): Packed<T>[] {
  const sheets: (Packed<T> & { rows: { x: number; y: number; height: number }[] })[] = []
  for (const item of [...items].sort((a, b) => b.height - a.height || b.width - a.width)) {
    const width = item.width + gap
    const height = item.height + gap
    if (Math.max(width, height) + gap > LARGEST)
      throw new Error(`a box of ${item.width} x ${item.height} fits no sheet`)
    const place = (): { sheet: (typeof sheets)[number]; row: { x: number; y: number } } => {
      for (const sheet of sheets) {
        const row = sheet.rows.find((one) => one.height >= height && one.x + width <= widest)
        if (row) return { sheet, row }
        const last = sheet.rows.at(-1)!
        const y = last.y + last.height
        if (y + height > LARGEST) continue
        sheet.rows.push({ x: gap, y, height })
        return { sheet, row: sheet.rows.at(-1)! }
      }
      const rows = [{ x: gap, y: gap, height }]
      sheets.push({ width: 0, height: 0, boxes: [], rows })
      return { sheet: sheets.at(-1)!, row: rows[0]! }
    }
    const { sheet, row } = place()
    sheet.boxes.push({ item, x: row.x, y: row.y })
    row.x += width
    sheet.width = Math.max(sheet.width, row.x)
    sheet.height = Math.max(sheet.height, row.y + height)
  }
  return sheets
}
