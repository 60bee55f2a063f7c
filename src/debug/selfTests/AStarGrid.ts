import { Logger } from '../../core/Logger'

/** A cell; `g`, `h`, `f` and `parent` are what the last search that reached it has left. */
export class PathNode {
  readonly x: number
  readonly y: number
  walkable = true
  /** Factor on the cost of stepping onto it. */
  costMultiplier = 1
  g = 0
  h = 0
  f = 0
  parent: PathNode | undefined

  constructor(x: number, y: number) {
    this.x = x
    this.y = y
  }
}

/** The cells among which a path is sought, and its two ends. */
export class AStarGrid {
  readonly width: number
  readonly height: number
  private readonly rows: PathNode[][]
  private start: PathNode | undefined
  private end: PathNode | undefined

  constructor(width: number, height: number) {
    this.width = width
    this.height = height
    this.rows = Array.from({ length: height }, (_, y) =>
      Array.from({ length: width }, (_cell, x) => new PathNode(x, y)),
    )
  }

  get startNode(): PathNode | undefined {
    return this.start
  }
  get endNode(): PathNode | undefined {
    return this.end
  }

  getNode(x: number, y: number): PathNode {
    return this.rows[y]![x]!
  }
  setWalkable(x: number, y: number, walkable: boolean): void {
    this.getNode(x, y).walkable = walkable
  }
  isWalkable(x: number, y: number): boolean {
    return this.getNode(x, y).walkable
  }

  setStartNode(x: number, y: number): boolean {
    const node = this.rows[y]?.[x]
    if (node) this.start = node
    else Logger.error('setStartNode error:', x, y)
    return !!node
  }
  setEndNode(x: number, y: number): boolean {
    const node = this.rows[y]?.[x]
    if (node) this.end = node
    else Logger.error('setEndNode error:', x, y)
    return !!node
  }

  /** The three by three cells round one, row by row, as far as the grid has them. */
  around({ x, y }: PathNode): PathNode[] {
    return this.rows.slice(Math.max(0, y - 1), y + 2).flatMap((row) => row.slice(Math.max(0, x - 1), x + 2))
  }
}
