/*
 * Runs an A* search over an AStarGrid. The costs and parents live in the grid's own nodes, so
 * finders on one grid overwrite each other's values. searchPath sets both ends and calls search,
 * which expands the cheapest open cell until it takes the end, then follows the parents back; a
 * failed search leaves the earlier path in place.
 */
import type { Point } from '../../engine/2d/Node'
import type { AStarGrid, PathNode } from './AStarGrid'

/** Finds the cheapest way over a small grid. */
export class AStarFinder {
  /** The last one that was found, with both its ends. */
  path: PathNode[] = []
  private grid: AStarGrid | undefined
  private readonly diagonal: boolean
  private open: PathNode[] = []
  private closed: PathNode[] = []

  constructor(grid?: AStarGrid, diagonal = false) {
    this.grid = grid
    this.diagonal = diagonal
  }

  setGrid(grid: AStarGrid | undefined): void {
    this.grid = grid
  }
  getGrid(): AStarGrid | undefined {
    return this.grid
  }
  get visited(): PathNode[] {
    return [...this.closed, ...this.open]
  }

  /** From the grid's start to its end. */
  search(): boolean {
    const { startNode: start, endNode: end } = this.grid ?? {}
    if (!start || !end) return false
    this.open = []
    this.closed = []
    start.g = 0
    start.f = start.h = estimate(start, end)
    // When start and end are the same cell the body never runs, and the path is that one cell,
    // even if it is a wall.
    for (let current = start; current !== end; current = this.takeCheapest()) {
      for (const next of this.grid!.around(current)) this.reach(next, current, end)
      this.closed.push(current)
      // Nothing left to expand means that the end cannot be reached; it also ensures that
      // takeCheapest finds a cell.
      if (!this.open.length) return false
    }
    this.path = [end]
    while (this.path[0] !== start) this.path.unshift(this.path[0]!.parent!)
    return true
  }

  searchPath(start: Point, end: Point): boolean {
    const { grid } = this
    // The chain stops at the first end that the grid refuses, without a search.
    return !!grid && grid.setStartNode(start.x, start.y) && grid.setEndNode(end.x, end.y) && this.search()
  }

  searchPathWithViaPoints(start: Point, end: Point, ...vias: Point[]): PathNode[] | undefined {
    const whole: PathNode[] = []
    let from = start
    for (const to of [...vias, end]) {
      if (!this.searchPath(from, to)) return undefined
      // Each leg begins with the cell on which the last one ended.
      whole.pop()
      whole.push(...this.path)
      from = to
    }
    return whole
  }

  private reach(next: PathNode, from: PathNode, end: PathNode): void {
    const straight = next.x === from.x || next.y === from.y
    if (next === from || !next.walkable || !(straight || this.diagonal)) return
    // The cost belongs to the cell entered: a slanted step onto a cell of cost 2 adds about 2.83.
    const g = from.g + (straight ? 1 : Math.SQRT2) * next.costMultiplier
    const h = estimate(next, end)
    const known = this.open.includes(next) || this.closed.includes(next)
    // A cell new to this search is written whatever its f, which clears values from earlier
    // searches; a known one changes only for a lower f.
    if (!known || next.f > g + h) Object.assign(next, { g, h, f: g + h, parent: from })
    if (!known) this.open.push(next)
  }

  /** Sorted by exchanges, whose order of ties decides between equally cheap paths. */
  private takeCheapest(): PathNode {
    const { open } = this
    for (let i = 0; i < open.length; i++) {
      // Ties may change places: a and b at 3 before c at 2 become c, b, a, where a stable sort
      // would give c, a, b.
      for (let j = i + 1; j < open.length; j++) if (open[i]!.f > open[j]!.f) [open[i], open[j]] = [open[j]!, open[i]!]
    }
    return open.shift()!
  }
}

/**
 * The length of the way with slants and no walls: 3 across and 1 down gives 1.41 + 2 = 3.41.
 * Without slants the true way is 4, so the estimate stays below it as long as no cell costs less
 * than 1.
 */
function estimate(from: Point, to: Point): number {
  const dx = Math.abs(from.x - to.x)
  const dy = Math.abs(from.y - to.y)
  const slanted = Math.min(dx, dy)
  return Math.SQRT2 * slanted + (dx + dy - 2 * slanted)
}
