import type { Object3D } from 'three'
import { betweenCells } from './betweenCells'
import { eachPoint, surfaceOf } from './eachPoint'
import type { Surface } from './eachPoint'
import { meshesOf } from './meshesOf'
import { ReshapedMesh } from './ReshapedMesh'

/** Seen from here, deep in her chest, it is about as far to her skin all round her neck, metres. */
const MIDDLE = [0, 1.2, -0.02] as const
/** Directions from there in cells of some 6 mm: columns all round her, rows from below the level to straight up. */
const COLUMNS = 96
const ROWS = 28
const LOWEST = -0.3
const STEP = 0.006
/** Under her chin. What else lies there does not touch a necklace. */
const HIGHEST = 1.335
/** Necklaces hang closer to the middle. */
const ASIDE = 0.09
/** A ribbon round her neck ends above this, where no collar comes. */
const RIBBON = 1.31
/** Round her neck it lies on her skin, under a collar, and comes out over it between these heights. */
const UNDER = 1.32
const OVER = 1.304
/** What is thicker is no collar: the necklace goes on below a hood or a great bow. */
const THICKEST = 0.024
/** Beads and charms are smaller, metres from their middle. */
const BEAD = 0.018

/** A necklace is made for bare skin; over a dress it lies on every collar and shirt. */
export function layOnDress(jewels: Object3D, dress: Object3D | undefined, skin: Surface): void {
  const necklace = meshesOf(jewels).find(({ name }) => name === 'jingshi')
  if (!necklace) return
  ReshapedMesh.of(necklace).follow(dress, (places, worn) => {
    let lowest = Infinity
    for (let i = 1; i < places.length; i += 3) lowest = Math.min(lowest, places[i]!)
    if (lowest > RIBBON) return
    const thick = thicknessOf(worn, skin)
    for (const { points, middle } of piecesOf(places, necklace.geometry.index!.array)) {
      look(middle[0]!, middle[1]!, middle[2]!)
      const share = Math.min(1, Math.max(0, (UNDER - middle[1]!) / (UNDER - OVER)))
      const lift = (share * betweenCells(thick, seen.column, seen.row, COLUMNS)) / seen.far
      for (const i of points) for (let k = 0; k < 3; k++) places[i + k]! += (middle[k]! - MIDDLE[k]!) * lift
    }
  })
}

/** What of a necklace moves as one: beads and charms keep their shape, and a chain bends at each of its points. */
export function piecesOf(places: ArrayLike<number>, index: ArrayLike<number>) {
  const count = places.length / 3
  const first = Array.from({ length: count }, (_, i) => i)
  const firstOf = (i: number): number => (first[i] === i ? i : (first[i] = firstOf(first[i]!)))
  for (let i = 0; i < index.length; i++) if (i % 3) first[firstOf(index[i]!)] = firstOf(index[i - 1]!)
  const joined = new Map<number, number[]>()
  for (let i = 0; i < count; i++) {
    const points = joined.get(firstOf(i))
    if (points) points.push(i * 3)
    else joined.set(firstOf(i), [i * 3])
  }
  return [...joined.values()].flatMap((points) => {
    const middle = [0, 1, 2].map((k) => points.reduce((sum, i) => sum + places[i + k]!, 0) / points.length)
    const isLong = points.some((i) => Math.hypot(...middle.map((v, k) => places[i + k]! - v)) > BEAD)
    if (!isLong) return [{ points, middle }]
    return points.map((i) => ({ points: [i], middle: [places[i]!, places[i + 1]!, places[i + 2]!] }))
  })
}

const seen = { column: 0, row: 0, far: 0 }
function look(px: number, py: number, pz: number): void {
  const x = px - MIDDLE[0]
  const y = py - MIDDLE[1]
  const z = pz - MIDDLE[2]
  seen.far = Math.sqrt(x * x + y * y + z * z)
  seen.column = (Math.atan2(x, z) / Math.PI / 2 + 0.5) * COLUMNS - 0.5
  seen.row = ((Math.asin(y / seen.far) - LOWEST) / (Math.PI / 2 - LOWEST)) * ROWS - 0.5
}
const cellAt = (column: number, row: number) =>
  Math.min(ROWS - 1, Math.max(0, row)) * COLUMNS + ((column + COLUMNS) % COLUMNS)

/** How far out a surface reaches in each cell, up to a limit. */
function reach(skin: Surface, cells: Float32Array, limits?: Float32Array): Float32Array {
  const isNear = (x: number, y: number) => y >= MIDDLE[1] && y <= HIGHEST && Math.abs(x) <= ASIDE
  eachPoint(skin, STEP, isNear, (x, y, z) => {
    look(x, y, z)
    const cell = cellAt(Math.round(seen.column), Math.round(seen.row))
    if (seen.far > cells[cell]! && (!limits || seen.far < limits[cell]!)) cells[cell] = seen.far
  })
  return cells
}

let bare: Float32Array | undefined

function thicknessOf(dress: Object3D, skin: Surface): Float32Array {
  bare ??= reach(skin, new Float32Array(COLUMNS * ROWS))
  const limits = bare.map((far) => far + THICKEST)
  const cloth = bare.slice()
  for (const mesh of meshesOf(dress)) reach(surfaceOf(mesh), cloth, limits)
  const thick = cloth.map((far, i) => far - bare![i]!)
  // It hangs in a curve over the edges of cloth.
  let hung = joined(thick, Math.max)
  for (let round = 0; round < 2; round++) hung = joined(hung, (a, b) => a + b).map((sum) => sum / 9)
  return hung
}

/** Each cell together with its neighbours. */
function joined(cells: Float32Array, join: (a: number, b: number) => number): Float32Array {
  const pass = (from: Float32Array, across: number, up: number) => {
    const to = new Float32Array(from.length)
    for (let row = 0; row < ROWS; row++)
      for (let column = 0; column < COLUMNS; column++) {
        const before = from[cellAt(column - across, row - up)]!
        const after = from[cellAt(column + across, row + up)]!
        to[cellAt(column, row)] = join(join(from[cellAt(column, row)]!, before), after)
      }
    return to
  }
  return pass(pass(cells, 1, 0), 0, 1)
}
