import type { Object3D, SkinnedMesh } from 'three'
import { childByName, materialsOf } from '../../engine/3d/nodes'
import { boxOf, capesOf, isRoomy, isStiff, isTail, LOWER, WING_ROOT, wingsOf } from './backPiece'
import { eachPoint, surfaceOf } from './eachPoint'
import { meshesOf } from './meshesOf'
import { ReshapedMesh } from './ReshapedMesh'

/** Back pieces are made for a bare back, which reaches so far behind her, metres. */
const BACK = 0.055
/** Also in a low-backed dress nothing may go through her neck: so high it begins, and so far it reaches aside. */
const NAPE = 1.24
const NECK = 0.06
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
/** So far over cloth lies other cloth; stiff things and wings press into her bodice a little, since her back bends away from them. */
const GAP = 0.003
const PRESSED = -0.004
/** A cape swings to her back, but stiff things don't: they press so far into it, or they would hover behind it. */
const IN_CAPE = 0.03
/** So steeply wings and ribbons bend away from her above what they lie on, and come back to her below it. */
const OVER = 0.5
const BACK_AGAIN = 0.4
/** So many cells on both sides of a corner take part in rounding it; for the ends of a bow fewer, or they would be sticks at its knot. */
const [ROUNDED, ENDS_ROUNDED] = [4, 2]
/** How close to where they grow wings lie on her back, metres, and how steeply they rise from there. */
const NEAR_ROOT = 0.08
const UPWARDS = 1.4
/** So far her hips swing out towards them. */
const SWAY = 0.018
/** How far stiff things may lean on a skirt. */
const LEANS = [0, 0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7]
/** Rather they stand on it, up to so much higher, if they then lie on her back, metres. */
const RISES = [0, 1, 2, 3, 4, 5, 6, 7].map((cells) => cells * CELL)
const ON_BACK = 0.02
/** Each metre higher must save so much of what they hover. */
const SAVES = 0.2
/** A bow at her waist is tied up to so much higher over a wide skirt, on whose upper edge its soft loops press so far, metres. */
const TIED_HIGHER = [0, 0.5, 1, 1.5, 2, 2.5, 3, 3.5].map((cells) => cells * CELL)
const SOFT = 0.011
/** A cape swings into them, and from the front one would see scraps of them on its lining: so far they keep from it. */
const OFF_CAPE = 0.004
/** So steeply its ends run out from the knot over such a skirt, and so far they keep from it, since both swing. */
const ENDS_OVER = 1.2
const CLEAR = 0.016

const rowOf = (y: number) => Math.round((y - LOWEST) / CELL)
/** The cell behind which a point lies, if any. */
function cellAt(x: number, y: number): number | undefined {
  const [column, row] = [Math.round(x / CELL) + COLUMNS / 2, rowOf(y)]
  return column < 0 || column >= COLUMNS || row < 0 || row >= ROWS ? undefined : row * COLUMNS + column
}

/** How far behind her some of a dress reaches, in cells from below; a cape so much less. */
function depthsOf(meshes: SkinnedMesh[], inCape: number): Float32Array {
  const depths = new Float32Array(COLUMNS * ROWS)
  const capes = capesOf(meshes)
  for (const mesh of meshes) {
    const pressed = capes.includes(mesh) ? inCape : 0
    eachPoint(
      surfaceOf(mesh),
      CELL,
      (_, y, z) => z < -BACK && y > LOWEST && y < HIGHEST,
      (x, y, z) => {
        const cell = cellAt(x, y)
        if (cell === undefined || Math.abs(x) > (y > HIPS ? BODICE : SKIRT)) return
        depths[cell] = Math.max(depths[cell]!, -z - pressed)
      },
    )
  }
  return depths.map((_, cell) => {
    // What is slimmer than three cells, a candle or a tail, lifts nothing.
    const least = (middle: number) => Math.min(depths[middle - 1] ?? 0, depths[middle]!, depths[middle + 1] ?? 0)
    return Math.max(...[cell - 1, cell, cell + 1].map((middle) => (middle in depths ? least(middle) : 0)))
  })
}

/** Tells how far each place of a piece must move away from her until it lies on the dress; less than 0 where it hovers. */
function eachNeed(
  meshes: SkinnedMesh[],
  depths: Float32Array,
  visit: (x: number, y: number, need: number) => void,
  rise = 0,
): void {
  const onBodice = isStiff(meshes) || wingsOf(meshes).length ? PRESSED : GAP
  for (const mesh of meshes)
    eachPoint(
      surfaceOf(mesh),
      CELL,
      () => true,
      (x, made, z) => {
        const y = made + rise
        const cell = cellAt(x, y)
        if (cell === undefined) return
        const isBehindNeck = y > NAPE && Math.abs(x) < NECK
        const need = Math.max(isBehindNeck ? BACK : 0, depths[cell]!) - Math.max(BACK, -z) + (y < HIPS ? GAP : onBodice)
        if (need < MOST) visit(x, y, need)
      },
    )
}

/** Cloth and wings bend over what they lie on. */
function draped(needs: Float32Array, over = OVER): Float32Array {
  const lifts = needs.map((need) => Math.max(0, need))
  for (let row = 1; row < ROWS; row++) lifts[row] = Math.max(lifts[row]!, lifts[row - 1]! - over * CELL)
  for (let row = ROWS - 2; row >= 0; row--) lifts[row] = Math.max(lifts[row]!, lifts[row + 1]! - BACK_AGAIN * CELL)
  return lifts
}

/** The same without corners, at which soft cloth would look like folded card. */
function softly(lifts: Float32Array, rounded = ROUNDED): Float32Array {
  const near = (row: number, rows: Float32Array) => rows.subarray(Math.max(0, row - rounded), row + rounded + 1)
  const most = lifts.map((_, row) => Math.max(...near(row, lifts)))
  return most.map((_, row) => near(row, most).reduce((sum, lift) => sum + lift, 0) / near(row, most).length)
}

/**
 * Stiff things lean on it, as little away from her as they can. What is fastened close to her lies on her back, but what
 * is `front` behind her comes no nearer than that.
 */
function leant(needs: Float32Array, low: number, high: number, front: number): Float32Array {
  const middle = (low + high) / 2
  const near = Math.min(0, Math.max(...needs, BACK - front))
  const leaning = LEANS.map((lean) => {
    const rise = (row: number) => lean * CELL * (middle - row)
    // Its upper end stays behind her.
    const lift = needs.reduce((lift, need, row) => Math.max(lift, need - rise(row)), near - rise(high))
    return { lift, rise }
  })
  const { lift, rise } = leaning.reduce((best, one) => (one.lift < best.lift - 0.002 ? one : best))
  return needs.map((_, row) => lift + rise(row))
}

/** Wings only turn back, each as one: bent, their feathers would cut through each other. */
function swept(meshes: SkinnedMesh[], depths: Float32Array): (x: number, y: number) => number {
  const away = (x: number, y: number) => UPWARDS * Math.abs(x) + WING_ROOT - y
  const [needs, lift] = [[] as [away: number, need: number][], { root: 0, turn: 0 }]
  eachNeed(meshes, depths, (x, y, need) => needs.push([away(x, y), need + (y < HIPS ? SWAY : 0)]))
  for (const [far, need] of needs) if (far < NEAR_ROOT) lift.root = Math.max(lift.root, need)
  for (const [far, need] of needs) if (far >= NEAR_ROOT) lift.turn = Math.max(lift.turn, (need - lift.root) / far)
  return (x, y) => lift.root + lift.turn * away(x, y)
}

/** Two bows on each other would be a heap: that of a dress gives way to what is tied at her waist, and spikes to all but wings. */
export function untieBow(dress: Object3D, pieces: Object3D[]): void {
  const bow = childByName(dress, 'bow')
  const isTied = (piece: Object3D) =>
    meshesOf(piece).some(({ skeleton }) => skeleton.bones.some(({ name }) => name === 'Bip001_Pelvis'))
  if (bow) bow.visible = !pieces.some(isTied)
  const spikes = childByName(dress, 'spikes')
  if (spikes) spikes.visible = pieces.every((piece) => wingsOf(meshesOf(piece)).length)
}

/** What each piece has been laid on: that takes a moment. */
const laidOn = new WeakMap<Object3D, Object3D>()

/** Moves what she wears on her back off her dress. */
export function layOverDress(piece: Object3D, dress: Object3D | undefined): void {
  if (laidOn.get(piece) === dress) return
  const meshes = meshesOf(piece)
  for (const mesh of meshes) ReshapedMesh.of(mesh).follow(undefined, () => undefined)
  piece.userData.stands = piece.userData.onCape = false
  if (!dress) return void laidOn.delete(piece)
  laidOn.set(piece, dress)
  const wings = wingsOf(meshes)
  const isCape = !wings.length && capesOf(meshes).length > 0
  const stiff = isStiff(meshes)
  const stands = isRoomy(meshes)
  piece.userData.onCape = capesOf(meshesOf(dress)).length > 0
  // Wings, tails, bows and knots come through a sheer train: on it they would hover off her back, and one would see where they end.
  const overSheer = (stiff && !stands) || isCape
  // A tail would fold up wings, and a bow as well, out of which it comes; a fan's knot sits on its root, and a cape falls over it.
  const overTail = (stiff || isCape) && !stands
  const depths = depthsOf(
    meshesOf(dress).filter(
      (mesh) => mesh.visible && (isTail(mesh) ? overTail : overSheer || !materialsOf(mesh)[0]!.transparent),
    ),
    stiff ? IN_CAPE : 0,
  )
  if (!stiff && !wings.length && !isCape) return tieOver(piece, depths, dress)
  // What sits at her waist below her wings doesn't swing away with them.
  const others = meshes.filter((mesh) => !wings.includes(mesh))
  const liftWings = wings.length ? swept(wings, depths) : undefined
  const rise = wings.length || !stiff ? 0 : riseOf(meshes, depths)
  const liftOthers = wings.length && isStiff(others) ? pushed(others, depths) : laid(others, depths, rise)
  for (const mesh of meshes) {
    const liftAt = wings.includes(mesh) ? liftWings! : liftOthers
    ReshapedMesh.of(mesh).follow(dress, (places) => {
      for (let i = 0; i < places.length; i += 3) {
        places[i + 1]! += rise
        places[i + 2]! -= liftAt(places[i]!, places[i + 1]!)
      }
    })
  }
}

/** Which points of a bow belong to its ends: all others, also a tail that comes out of it, go with its knot. */
function endsOfBow({ geometry, skeleton }: SkinnedMesh): (point: number) => boolean {
  const { skinIndex, skinWeight } = geometry.attributes
  const hangs = skeleton.bones.map(({ name }) => !/^(Bip001|beibu)_/.test(name))
  return (point) => {
    let share = 0
    for (let i = 0; i < 4; i++)
      if (hangs[skinIndex!.getComponent(point, i)]) share += skinWeight!.getComponent(point, i)
    return share > 0.5
  }
}

/** A bow keeps its form and stays at her waist: on a wide skirt it stands, and only its ends fall over that. */
function tieOver(piece: Object3D, depths: Float32Array, dress: Object3D): void {
  const meshes = meshesOf(piece)
  const places = meshes.map(({ geometry }) => geometry.attributes.position!)
  const hangs = meshes.map(endsOfBow)
  const pressed = piece.userData.onCape ? -OFF_CAPE : SOFT
  const needOf = (x: number, y: number, z: number) => {
    const need = (depths[cellAt(x, y) ?? -1] ?? 0) - Math.max(BACK, -z) + GAP
    return need < MOST ? need : 0
  }
  /** Of its ends or of all else, that much higher. */
  const eachOf = (ends: boolean, higher: number, visit: (y: number, need: number) => void) =>
    places.forEach((place, mesh) => {
      for (let i = 0; i < place.count; i++) {
        const y = place.getY(i) + higher
        if (hangs[mesh]!(i) === ends) visit(y, needOf(place.getX(i), y, place.getZ(i)))
      }
    })
  const liftAt = (higher: number) => {
    let lift = 0
    eachOf(false, higher, (_, need) => (lift = Math.max(lift, need - pressed)))
    return lift
  }
  const tries = TIED_HIGHER.map((higher) => {
    const lift = liftAt(higher)
    return { higher, lift, costs: !higher || lift < ON_BACK ? lift + SAVES * higher : Infinity }
  })
  const { higher, lift } = tries.reduce((best, one) => (one.costs < best.costs ? one : best))
  piece.userData.stands = higher > 0 || liftAt(-LOWER) > lift + GAP
  const needs = new Float32Array(ROWS)
  eachOf(true, higher, (y, need) => (needs[rowOf(y)] = Math.max(needs[rowOf(y)]!, need + CLEAR)))
  const lifts = softly(draped(needs, ENDS_OVER), ENDS_ROUNDED)
  meshes.forEach((mesh, at) =>
    ReshapedMesh.of(mesh).follow(dress, (moved) => {
      for (let i = 0; i < moved.length; i += 3) {
        moved[i + 1]! += higher
        moved[i + 2]! -= hangs[at]!(i / 3) ? Math.max(lift, between(lifts, moved[i + 1]!)) : lift
      }
    }),
  )
}

/** What holds at a height, of numbers for each row. */
function between(rows: Float32Array, y: number): number {
  const row = Math.min(ROWS - 1.001, Math.max(0, (y - LOWEST) / CELL))
  const below = Math.floor(row)
  return rows[below]! + (row - below) * (rows[below + 1]! - rows[below]!)
}

/** Round things keep their shape. Their lower half may sink into a wide skirt, or they would roll off its edge. */
function pushed(meshes: SkinnedMesh[], depths: Float32Array): () => number {
  const middles = meshes.map((mesh) => (boxOf(mesh).min.y + boxOf(mesh).max.y) / 2)
  let lift = 0
  eachNeed(meshes, depths, (_, y, need) => {
    if (y >= Math.min(...middles)) lift = Math.max(lift, need)
  })
  return () => lift
}

/** The heights between which a piece lies. */
function endsOf(meshes: SkinnedMesh[]): [low: number, high: number] {
  const ends = meshes.flatMap((mesh) => [boxOf(mesh).min.y, boxOf(mesh).max.y])
  return [Math.min(...ends), Math.max(...ends)]
}

/** How much higher a stiff thing lies, so as not to hover at the edge of a wide skirt. */
function riseOf(meshes: SkinnedMesh[], depths: Float32Array): number {
  const [low, high] = endsOf(meshes)
  const tries = RISES.map((rise) => {
    const hovers = Math.max(0, laid(meshes, depths, rise)(0, (low + high) / 2 + rise))
    return { rise, costs: !rise || hovers < ON_BACK ? hovers + SAVES * rise : Infinity }
  })
  return tries.reduce((best, one) => (one.costs < best.costs ? one : best)).rise
}

/** All else moves alike at one height. */
function laid(meshes: SkinnedMesh[], depths: Float32Array, rise: number): (x: number, y: number) => number {
  const needs = new Float32Array(ROWS).fill(-Infinity)
  eachNeed(meshes, depths, (_, y, need) => (needs[rowOf(y)] = Math.max(needs[rowOf(y)]!, need)), rise)
  const [low, high] = endsOf(meshes).map((end) => rowOf(end + rise)) as [number, number]
  const front = Math.min(...meshes.map((mesh) => -boxOf(mesh).max.z))
  const lifts = isStiff(meshes) ? leant(needs, low, high, front) : softly(draped(needs))
  return (_, y) => between(lifts, y)
}
