const MARGIN = 10
const SPACE = 4

interface Size {
  width: number
  height: number
}

/** Places items in rows from the left, each in the vertical middle of its row. Gives the whole height, too. */
export function layOutItems(
  items: readonly Size[],
  panelWidth: number,
): { places: { x: number; y: number }[]; height: number } {
  const limit = panelWidth - 2 * MARGIN
  const places: { x: number; y: number }[] = []
  let row: number[] = []
  let [x, top, rowHeight] = [MARGIN, MARGIN, 0]
  const closeRow = () => {
    for (const index of row) places[index]!.y = top + (rowHeight - items[index]!.height) / 2
    row = []
  }
  for (const [index, item] of items.entries()) {
    if (x + item.width > limit) {
      closeRow()
      top += rowHeight + SPACE
      ;[x, rowHeight] = [MARGIN, 0]
    }
    rowHeight = Math.max(rowHeight, item.height)
    places.push({ x, y: 0 })
    row.push(index)
    x += item.width + SPACE
  }
  closeRow()
  return { places, height: top + rowHeight + MARGIN }
}

/** A line break with a gap: as wide as a whole row, so that it stands alone in its own. */
export const lineBreak = (panelWidth: number): Size => ({ width: panelWidth - 2 * MARGIN, height: 20 })
