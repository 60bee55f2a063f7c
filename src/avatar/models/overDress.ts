import type { Mesh, Object3D } from 'three'
import { eachPoint, surfaceOf } from './eachPoint'
import { meshesOf } from './meshesOf'
import { ReshapedMesh } from './ReshapedMesh'

/** Back pieces are made for a bare back, which reaches so far behind her, metres. */
const BACK = 0.055
/** Cells of what a dress is like from behind, metres, and the heights between which it counts. */
const CELL = 0.015
const COLUMNS = 48
const [LOWEST, HIGHEST] = [0.4, 1.36]
const ROWS = Math.ceil((HIGHEST - LOWEST) / CELL)
/** What is farther from her middle than her bodice and, below her hips, the back of a skirt may be a sleeve. */
const HIPS = 1
const BODICE = 0.12
const SKIRT = 0.2
/** What stands off farther than any bodice or skirt swings by itself, as a tail does. */
const MOST = 0.2
/** It lies so far over cloth. */
const GAP = 0.003
/** So steeply wings and ribbons bend away from her above what they lie on, and come back to her below it. */
const OVER = 1.7
const BACK_AGAIN = 0.4
/** How far stiff things may lean on a skirt. */
const LEANS = [0, 0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7]

const rowOf = (y: number) => Math.round((y - LOWEST) / CELL)
/** The cell behind which a point lies, if any. */
function cellAt(x: number, y: number): number | undefined {
  const [column, row] = [Math.round(x / CELL) + COLUMNS / 2, rowOf(y)]
  return column < 0 || column >= COLUMNS || row < 0 || row >= ROWS ? undefined : row * COLUMNS + column
}

/** How far behind her a dress reaches, in cells from below. */
function depthsOf(dress: Object3D): Float32Array {
  const depths = new Float32Array(COLUMNS * ROWS)
  for (const mesh of meshesOf(dress))
    eachPoint(
      surfaceOf(mesh),
      CELL,
      (_, y, z) => z < -BACK && y > LOWEST && y < HIGHEST,
      (x, y, z) => {
        const cell = cellAt(x, y)
        if (cell === undefined || Math.abs(x) > (y > HIPS ? BODICE : SKIRT)) return
        depths[cell] = Math.max(depths[cell]!, -z)
      },
    )
  return depths.map((_, cell) => {
    // What is slimmer than three cells, a candle or a tail, lifts nothing.
    const least = (middle: number) => Math.min(depths[middle - 1] ?? 0, depths[middle]!, depths[middle + 1] ?? 0)
    return Math.max(...[cell - 1, cell, cell + 1].map((middle) => (middle in depths ? least(middle) : 0)))
  })
}

/** How far each row of a piece must move away from her, so that nothing of it lies in the dress. */
function needsOf(meshes: Mesh[], depths: Float32Array): Float32Array {
  const needs = new Float32Array(ROWS)
  for (const mesh of meshes)
    eachPoint(
      surfaceOf(mesh),
      CELL,
      () => true,
      (x, y, z) => {
        const cell = cellAt(x, y)
        if (cell === undefined) return
        const need = depths[cell]! - Math.max(BACK, -z) + GAP
        const row = rowOf(y)
        if (need < MOST) needs[row] = Math.max(needs[row]!, need)
      },
    )
  return needs
}

/** Cloth and wings bend over what they lie on. */
function draped(needs: Float32Array): Float32Array {
  const lifts = needs.slice()
  for (let row = 1; row < ROWS; row++) lifts[row] = Math.max(lifts[row]!, lifts[row - 1]! - OVER * CELL)
  for (let row = ROWS - 2; row >= 0; row--) lifts[row] = Math.max(lifts[row]!, lifts[row + 1]! - BACK_AGAIN * CELL)
  return lifts
}

/** Stiff things lean on it, as little away from her as they can. */
function leant(needs: Float32Array, low: number, high: number): Float32Array {
  const middle = (low + high) / 2
  const leaning = LEANS.map((lean) => {
    const rise = (row: number) => lean * CELL * (middle - row)
    // Its upper end stays behind her.
    const lift = needs.reduce((most, need, row) => (need ? Math.max(most, need - rise(row)) : most), -rise(high))
    return { lift, rise }
  })
  const { lift, rise } = leaning.reduce((best, one) => (one.lift < best.lift - 0.002 ? one : best))
  return needs.map((_, row) => lift + rise(row))
}

/** What each piece has been laid on: that takes a moment. */
const laidOn = new WeakMap<Object3D, Object3D>()

/** Moves what she wears on her back off her dress. */
export function layOverDress(piece: Object3D, dress: Object3D | undefined): void {
  if (laidOn.get(piece) === dress) return
  const meshes = meshesOf(piece)
  for (const mesh of meshes) ReshapedMesh.of(mesh).follow(undefined, () => undefined)
  if (!dress) return void laidOn.delete(piece)
  laidOn.set(piece, dress)
  const needs = needsOf(meshes, depthsOf(dress))
  if (!needs.some(Boolean)) return
  const isStiff = meshes.every(({ skeleton }) => skeleton.bones.every(({ name }) => name.startsWith('Bip001')))
  const rows = meshes.flatMap(({ geometry }) => {
    if (!geometry.boundingBox) geometry.computeBoundingBox()
    return [geometry.boundingBox!.min.y, geometry.boundingBox!.max.y].map(rowOf)
  })
  const lifts = isStiff ? leant(needs, Math.min(...rows), Math.max(...rows)) : draped(needs)
  const liftAt = (y: number) => {
    const row = Math.min(ROWS - 1.001, Math.max(0, (y - LOWEST) / CELL))
    const low = Math.floor(row)
    return lifts[low]! + (row - low) * (lifts[low + 1]! - lifts[low]!)
  }
  for (const mesh of meshes)
    ReshapedMesh.of(mesh).follow(dress, (places) => {
      for (let i = 0; i < places.length; i += 3) places[i + 2]! -= liftAt(places[i + 1]!)
    })
}
