/** Columns of cells; those that are not 0 belong to what has to be painted. */
export type PaintGrid = readonly (readonly number[])[]

/** Counts how much of a mask has been painted, in coarse cells; a cell that is full counts no more. */
export class FillChecker {
  dataWidth: number
  dataHeight: number
  scaleX: number
  scaleY: number
  totalCount: number
  fillCount = 0
  leftFillCount = 0
  rightFillCount = 0
  private checkArr: Float32Array
  private grid: PaintGrid | undefined

  /** With a grid only its cells count, else all cells, which are `1 / factor` pixels wide. */
  constructor(width: number, height: number, gridOrFactor: PaintGrid | number = 1) {
    if (typeof gridOrFactor === 'number') {
      this.scaleX = this.scaleY = gridOrFactor
      this.dataWidth = Math.floor(width * gridOrFactor)
      this.dataHeight = Math.floor(height * gridOrFactor)
      this.totalCount = this.dataWidth * this.dataHeight
    } else {
      this.grid = gridOrFactor
      this.dataWidth = gridOrFactor.length
      this.dataHeight = gridOrFactor[0]?.length ?? 0
      this.scaleX = this.dataWidth / width
      this.scaleY = this.dataHeight / height
      this.totalCount = gridOrFactor.reduce((sum, column) => sum + column.filter(Boolean).length, 0)
    }
    this.checkArr = new Float32Array(this.dataWidth * this.dataHeight)
  }

  get halfWidth(): number {
    return this.dataWidth / 2
  }
  get percent(): number {
    return this.fillCount / this.totalCount
  }
  get leftPercent(): number {
    return this.leftFillCount / (this.totalCount / 2)
  }
  get rightPercet(): number {
    return this.rightFillCount / (this.totalCount / 2)
  }

  /** Adds a share of a full coat to the cells under a stamp, given by its middle and half its size in pixels of the mask. */
  fill(x: number, y: number, halfWidth: number, halfHeight: number, amount = 1): void {
    const column = Math.round(x * this.scaleX)
    const row = Math.round(y * this.scaleY)
    const columns = Math.ceil(halfWidth * this.scaleX)
    const rows = Math.ceil(halfHeight * this.scaleY)
    const right = Math.min(column + columns, this.dataWidth)
    const bottom = Math.min(row + rows, this.dataHeight)
    for (let i = Math.max(column - columns, 0); i < right; i++) {
      for (let j = Math.max(row - rows, 0); j < bottom; j++) this.mark(i, j, amount)
    }
  }

  private mark(column: number, row: number, amount: number): void {
    const cell = column * this.dataHeight + row
    const added = Math.min(amount, 1 - this.checkArr[cell]!)
    this.checkArr[cell]! += added
    if (this.grid && !this.grid[column]![row]) return
    this.fillCount += added
    if (column < this.halfWidth) this.leftFillCount += added
    else this.rightFillCount += added
  }

  dispose(): void {
    this.checkArr = new Float32Array(0)
    this.grid = undefined
  }
}
