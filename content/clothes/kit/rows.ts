/** Tables written as text, "0 0 0, .2 .05 .1": short to read and to change. */
export type Rows = string | number[][]

export const rowsOf = (rows: Rows): number[][] =>
  typeof rows === 'string' ? rows.split(',').map((row) => row.trim().split(/\s+/).map(Number)) : rows
