/** A value between four cells of a table that goes round in columns; beyond its first and last row it stays the same. */
export function betweenCells(table: ArrayLike<number>, column: number, row: number, columns: number): number {
  const [left, low] = [Math.floor(column), Math.floor(row)]
  const [u, v] = [column - left, row - low]
  const last = table.length / columns - 1
  const at = (i: number, j: number) => table[Math.min(last, Math.max(0, j)) * columns + ((i + columns) % columns)]!
  const lower = at(left, low) * (1 - u) + at(left + 1, low) * u
  const upper = at(left, low + 1) * (1 - u) + at(left + 1, low + 1) * u
  return lower * (1 - v) + upper * v
}
