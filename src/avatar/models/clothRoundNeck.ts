import { Vector3 } from 'three'
import type { Object3D } from 'three'
import { betweenCells } from './betweenCells'
import { eachPoint, surfaceOf } from './eachPoint'
import type { Surface } from './eachPoint'
import { meshesOf } from './meshesOf'
import { NECK, roundNeck } from './strand'

/** Seen from here, deep in her chest, it is about as far to her skin all round her neck, metres. */
export const MIDDLE = [0, 1.2, -0.02] as const
/** Directions from there in cells of some 6 mm: columns all round her, rows from below the level to straight up. */
const COLUMNS = 96
const ROWS = 28
const LOWEST = -0.3
const STEP = 0.004
/** All of her skin is closer. */
const NOWHERE = 0.2
/** Skin of one cell lies no farther apart than this, seen from the middle. */
const SLOPE = 0.006
/** From below the longest necklace to under her chin. What else lies there does not touch a necklace. */
const LOW = 1.19
const HIGH = 1.335
/** Necklaces hang closer to the middle. */
const ASIDE = 0.09
/** What is thicker is no collar: the necklace goes on below a hood. */
const THICKEST = 0.03
/** Before her neck, above this, it goes over a padded ring, too. */
const PADDED = 1.285
/** Below the edge of a bodice a charm lies on a brooch, and its end passes behind a great bow. */
const BODICE = 1.215
const BROOCH = 0.011
/** Cloth ends no more steeply than this, metres in each cell. */
const EDGE = 0.004
/** The upper edge of cloth round her neck is looked for in so many parts, and no farther out, metres. */
const PARTS = 24
const WIDEST = 0.075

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
const valueSeen = (cells: Float32Array) => betweenCells(cells, seen.column, seen.row, COLUMNS)

/** A hood's or a space suit's ring, or a roll of wool, stands so high beside her neck, and so far out. */
const RING_HEIGHT = 1.315
const RING_OUT = 0.0465
/** It is closed before her neck: on one that hangs lower a chain lies. */
const RING_FRONT = 1.245
/** It is at least so tall, and ends where cloth begins to spread over her chest, or lies so much deeper, metres. */
const RING_LEVELS = 4
const SPREAD = 0.0025
const OVERHANG = 0.0035
const BULGE = 0.0008
/** How far out cloth reaches is noted in levels of so many metres. */
const LEVEL = 0.004
const LEVELS = Math.ceil((HIGH - LOW) / LEVEL)
/** Below a ring a strand lies close to cloth: in front it is noted in columns round her neck, and levels of so many metres. */
const FINE = 180
const THIN = 0.001
/** The ring ends within so many metres below and above the place that is found first: there cloth is closest to her neck. */
const FOUND_ABOVE = 0.014
const FOUND_BELOW = 0.003

/** Looks at all of a surface that may touch a necklace. */
function eachSeen(surface: Surface, visit: (cell: number, height: number, x: number, z: number) => void): void {
  const isNear = (x: number, y: number) => y >= LOW && y <= HIGH && Math.abs(x) <= ASIDE
  eachPoint(surface, STEP, isNear, (x, y, z) => {
    look(x, y, z)
    visit(cellAt(Math.round(seen.column), Math.round(seen.row)), y, x, z)
  })
}

let bare: Float32Array | undefined

/** How far out her skin is in the middle of each cell. */
function farOf(skin: Surface): Float32Array {
  const outer = new Float32Array(COLUMNS * ROWS)
  eachSeen(skin, (cell) => (outer[cell] = Math.max(outer[cell]!, seen.far)))
  const [sums, counts] = [new Float32Array(outer.length), new Float32Array(outer.length)]
  eachSeen(skin, (cell) => {
    if (seen.far < outer[cell]! - SLOPE) return
    sums[cell]! += seen.far
    counts[cell]!++
  })
  const beside = joined(outer, Math.max)
  // Where there is no skin, no cloth counts.
  return sums.map((sum, cell) => (counts[cell] ? sum / counts[cell] : beside[cell] || 1))
}

type Cloth = ReturnType<typeof measure>
const known = new WeakMap<Object3D, Cloth>()

/** What she wears round her neck and before her chest, over her skin. One dress is worn with many necklaces. */
export function clothRoundNeck(dress: Object3D, skin: Surface): Cloth {
  const cloth = known.get(dress) ?? measure(dress, skin)
  known.set(dress, cloth)
  return cloth
}

const partAt = (place: { x: number; z: number }) => (roundNeck(place) / Math.PI / 2 + 1) * PARTS

/** How far from the middle of her neck cloth reaches at a place before it. */
function reachOf(dress: Object3D): (place: Vector3) => number {
  const levels = Math.ceil((HIGH - LOW) / THIN)
  const outer = new Float32Array(FINE * levels)
  const columnAt = (x: number, z: number) => (roundNeck({ x, z }) / Math.PI / 2 + 0.5) * FINE
  const levelAt = (height: number) => (HIGH - height) / THIN
  const isNear = (x: number, y: number, z: number) => y >= LOW && y <= HIGH && z > NECK + Math.abs(x) / 2
  for (const mesh of meshesOf(dress))
    eachPoint(surfaceOf(mesh), THIN, isNear, (x, y, z) => {
      const level = Math.round(levelAt(y))
      if (level < 0 || level >= levels) return
      const cell = level * FINE + (Math.round(columnAt(x, z)) % FINE)
      outer[cell] = Math.max(outer[cell]!, Math.hypot(x, z - NECK))
    })
  return ({ x, y, z }) => betweenCells(outer, columnAt(x, z), levelAt(y), FINE)
}

function measure(dress: Object3D, skin: Surface) {
  const far = (bare ??= farOf(skin))
  const thick = new Float32Array(far.length)
  const edge = new Float32Array(PARTS)
  const outer = new Float32Array(PARTS * LEVELS)
  for (const mesh of meshesOf(dress))
    eachSeen(surfaceOf(mesh), (cell, height, x, z) => {
      const part = Math.round(partAt({ x, z })) % PARTS
      const out = Math.hypot(x, z - NECK)
      if (height > edge[part]! && out < WIDEST) edge[part] = height
      const level = Math.min(LEVELS - 1, Math.floor((HIGH - height) / LEVEL)) * PARTS + part
      outer[level] = Math.max(outer[level]!, out)
      const over = seen.far - valueSeen(far)
      const most = height < BODICE ? BROOCH : height > PADDED && z > 0 ? THICKEST * 1.6 : THICKEST
      if (over < most && over > thick[cell]!) thick[cell] = over
    })
  const cloth = joined(thick, (a, b) => Math.max(a, b - EDGE))
  const beside = PARTS / 4
  const levelOf = (height: number) => (HIGH - height) / LEVEL - 0.5
  const ends = edge.map((height, part) => {
    const out = (level: number) => outer[level * PARTS + part]!
    const top = Math.round(levelOf(height))
    let level = top + RING_LEVELS
    let most = 0
    for (let i = top; i <= level; i++) most = Math.max(most, out(i))
    /** Below its bulge it ends where cloth comes out again. */
    const isBelow = () => out(level) < most - BULGE && out(level + 1) > out(level)
    while (level < LEVELS - 2 && !isBelow() && out(level + 2) - out(level) < SPREAD && out(level) > most - OVERHANG)
      most = Math.max(most, out(++level))
    return HIGH - (isBelow() ? level - 0.9 : level + 0.5) * LEVEL
  })
  // Rings are alike on both sides, and where cloth spreads late, their end is found too low.
  const ringEnd = ends.map((end, part) => Math.max(end, ends[(PARTS - part) % PARTS]!))
  const hasRing =
    ringEnd[0]! > RING_FRONT &&
    edge[beside]! > RING_HEIGHT &&
    outer[Math.round(levelOf(edge[beside]!)) * PARTS + beside]! > RING_OUT
  const reach = hasRing ? reachOf(dress) : () => 0
  const ringEdge = ringEnd.map((end, part) => {
    const angle = (part / PARTS) * Math.PI * 2
    let [least, height] = [Infinity, end]
    for (let y = end + FOUND_BELOW; y > end - FOUND_ABOVE; y -= THIN) {
      const out = reach(new Vector3(Math.sin(angle), y, Math.cos(angle) + NECK))
      if (out && out < least) [least, height] = [out, y]
    }
    return height
  })
  return {
    /** It has a thick ring round her neck: a hood's, or a space suit's. */
    hasRing,
    /** How far a place is above the lower end of that ring. */
    inRing: (place: Vector3): number => place.y - betweenCells(ringEdge, partAt(place), 0, PARTS),
    /** How far from the middle of her neck cloth reaches at a place below it. */
    reach,
    /** How far outside a place lies. */
    over(x: number, y: number, z: number): number {
      look(x, y, z)
      const skin = valueSeen(far)
      return seen.far - (skin < NOWHERE ? skin + valueSeen(cloth) : 0)
    },
    /** How thick cloth is there. */
    at(x: number, y: number, z: number): number {
      look(x, y, z)
      return valueSeen(cloth)
    },
    /** How far a place is above the upper edge of the cloth on its side of her neck. */
    above: ({ x, y, z }: Vector3): number => y - betweenCells(edge, partAt({ x, z }), 0, PARTS),
  }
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
