import { Vector3 } from 'three'
import type { Object3D } from 'three'
import { clothRoundNeck, MIDDLE } from './clothRoundNeck'
import type { Surface } from './eachPoint'
import { meshesOf } from './meshesOf'
import { ReshapedMesh } from './ReshapedMesh'
import { moveRings, NECK, ringsOf, roundNeck } from './strand'
import type { Ring } from './strand'

/** A ribbon round her neck ends above this, where no collar comes. */
const RIBBON = 1.31
/** Round her neck it lies on her skin, under a collar, and comes out over it between these heights. */
const UNDER = 1.32
const OVER = 1.304
/** Cloth pushes a necklace ahead more than upwards. */
const RISE = 0.6
/** Beads and charms are smaller, metres from their middle. */
const BEAD = 0.018
/** So steeply a chain comes down from a charm that lies on thick cloth. */
const TAUT = 0.35
/** So steeply a charm may lean on what its end lies on. */
const LEAN = 0.3
/** So close below its hook it cannot lean on anything. */
const CLOSE = 0.004
/** It lies so far over cloth, metres. */
const GAP = 0.0016
/** So far below the edge of a collar a chain leaves it for her neck, and so steeply. */
const BELOW_EDGE = 0.002
const STEEP = 1.5
/** So close to the edge it is pulled straight. */
const ROUND_EDGE = 0.01
/** So far from it it is bent softly. */
const BOW = 0.04

/** A strand hangs at least so far out from under a ring, and runs on so far below its edge, metres. */
const OUT_OF_RING = 0.02
const BELOW_RING = 0.012
/** A charm leans on things no more steeply than this. */
const STEEPEST = 0.7
/** So far above the edge of a ring it is hidden, so deep it lies there, and so much deeper at its next point, metres. */
const EDGE = 0.0045
const SUNK = 0.0024
const DIVE = 0.009
/** There it lies closer together, where the ring has a clear edge, and all that it hides lies in her chest. */
const SLIM = 0.52
const HIDDEN = 0.3
/** Between these angles round her neck it comes up to the ring. */
const BESIDE = [0.3, 1] as const
/** A bead that reaches so far into the ring is hidden as a whole, metres. */
const SPLINTER = 0.002

type Place = [x: number, y: number, z: number]
/** The middle of a charm and how far it reaches, metres: a necklace tells which of its pieces are one. */
type Charm = [x: number, y: number, z: number, reach: number]

const share = (value: number, none: number, all: number) => Math.min(1, Math.max(0, (value - none) / (all - none)))

/** A necklace is made for bare skin; over a dress it lies on every collar and shirt, and charms hang from it. */
export function layOnDress(jewels: Object3D, dress: Object3D | undefined, skin: Surface): void {
  const necklace = meshesOf(jewels).find(({ name }) => name === 'jingshi')
  if (!necklace) return
  ReshapedMesh.of(necklace).follow(dress, (places, worn) => {
    let lowest = Infinity
    for (let i = 1; i < places.length; i += 3) lowest = Math.min(lowest, places[i]!)
    if (lowest > RIBBON) return
    const cloth = clothRoundNeck(worn, skin)
    const parts = partsOf(places, necklace.geometry.index!.array)
    const strands = parts.filter((points) => isLong(places, points)).map((points) => ringsOf(places, points))
    const isUnder = cloth.hasRing && strands.length > 0
    // A short one hangs lower, or it would lie half in the ring and half on it.
    const lower = isUnder ? Math.max(0, OUT_OF_RING + cloth.inRing(lowestOf(strands[0]!))) : 0
    for (let i = 1; i < places.length; i += 3) places[i]! -= lower
    for (const { middle } of strands.flat()) middle.y -= lower
    const pieces = parts.filter((points) => !isLong(places, points)).map((points) => pieceOf(places, points))
    const charms = (necklace.userData.charms ?? []) as Charm[]
    const lowered = charms.map(([x, y, z, reach]): Charm => [x, y - lower, z, reach])
    const { hanging, rest } = joinedCharms(pieces, lowered)
    const held = hanging.map(({ points, charm }) => {
      const hook = placeOf(places, highest(places, points))
      const needs = points.map((i) => {
        const place = placeOf(places, i)
        return outOf(cloth, place, wayFrom(hook)) - LEAN * (hook[1] - place[1])
      })
      // Its end may stand off a little; what is thicker holds up its hook, too, and the chain there.
      return { points, charm, hook, lift: Math.max(...needs) }
    })
    const liftAt = (place: Place) => {
      let most = cloth.at(...place)
      for (const { charm, lift } of held) {
        const away = Math.hypot(place[0] - charm[0], place[1] - charm[1], place[2] - charm[2]) - charm[3]
        most = Math.max(most, lift - TAUT * Math.max(0, away))
      }
      return most
    }
    const threads = strands.map((rings) => {
      if (isUnder) return { rings, to: underRing(cloth, rings) }
      const lifts = rings.map(({ middle }) => liftAt(middle.toArray()) * share(middle.y, UNDER, OVER))
      // It comes down from thick cloth no more steeply than a taut chain.
      const hold = (i: number, by: number) => {
        const far = rings[i]!.middle.distanceTo(rings[by]!.middle)
        lifts[i] = Math.max(lifts[i]!, lifts[by]! - TAUT * far)
      }
      for (let i = 1; i < rings.length; i++) hold(i, i - 1)
      for (let i = rings.length - 1; i > 0; i--) hold(i - 1, i)
      rings.forEach(({ middle }, i) => {
        lifts[i] = Math.min(lifts[i]!, STEEP * Math.max(0, -cloth.above(middle) - BELOW_EDGE))
      })
      const even = lifts.map((lift, i) => lift / 2 + ((lifts[i - 1] ?? lift) + (lifts[i + 1] ?? lift)) / 4)
      const to = rings.map(({ middle }, i) =>
        middle.clone().addScaledVector(new Vector3(...wayFrom(middle.toArray())), even[i]!),
      )
      return { rings, to: taut(cloth, rings, to) }
    })
    const push = (points: number[], hook: Place, to: Place | number, lean = 0) => {
      const way = wayFrom(hook)
      const over = share(hook[1], UNDER, OVER)
      const by = typeof to === 'number' ? way.map((v) => v * to * over) : to
      for (const i of points) {
        const out = lean * (hook[1] - places[i + 1]!) * over
        for (let k = 0; k < 3; k++) places[i + k]! += by[k]! + way[k]! * out
      }
    }
    for (const { points, hook } of held) {
      // It hangs from its strand, and leans on what lies below it there.
      const by = threads[0] ? movedWith(threads[0], hook) : (wayFrom(hook).map((v) => v * liftAt(hook)) as Place)
      const leans = points.flatMap((i) => {
        const [x, y, z] = placeOf(places, i).map((v, k) => v + by[k]!) as Place
        const below = hook[1] - places[i + 1]!
        return below > CLOSE ? (GAP - cloth.over(x, y, z)) / below : []
      })
      const lean = leans.length ? Math.max(-LEAN, ...leans) : 0
      // A great bow below it would hold it out level.
      push(points, hook, by, Math.min(STEEPEST, lean))
    }
    for (const { points, middle } of rest) {
      const by = threads[0] ? movedWith(threads[0], middle) : liftAt(middle)
      const [x, y, z] = middle.map((v, k) => v + (typeof by === 'number' ? 0 : by[k]!)) as Place
      // Only a splinter of it would look out from under the ring.
      const isHidden = isUnder && cloth.inRing(new Vector3(x, y, z)) > SPLINTER
      push(points, middle, isHidden ? [x * HIDDEN - middle[0], 0, NECK + (z - NECK) * HIDDEN - middle[2]] : by)
    }
    for (const { rings, to } of threads) moveRings(places, rings, to)
  })
}

const lowestOf = (rings: Ring[]) =>
  rings.reduce((low, { middle }) => (middle.y < low.y ? middle : low), rings[0]!.middle)

/** From under a thick ring a chain comes out before her chest; the rest of it is hidden. */
function underRing(cloth: ReturnType<typeof clothRoundNeck>, rings: Ring[]): Vector3[] {
  const low = lowestOf(rings)
  const to = rings.map(({ middle }) => {
    const { x, y, z } = middle
    const place = new Vector3(x * (1 - SLIM * share(y, low.y, OVER)), y, z)
    // A short one is nearly level: it would pass below the ring, out over her shoulders.
    const beside = share(Math.abs(roundNeck(middle)), ...BESIDE) ** 2
    place.y += beside * Math.max(0, 2 * EDGE - cloth.inRing(place))
    return place
  })
  const lowest = rings.findIndex(({ middle }) => middle === low)
  // Straight back from there: sunk towards her neck, its end would bend aside in a hook. Only beside her neck that is inwards.
  const putAt = (i: number, { x, y, z }: Vector3, reach: number, deep = 0) => {
    const far = Math.hypot(x, z - NECK)
    const [out, side] = [reach / far, x / far]
    to[i] = new Vector3(x * out - deep * side * Math.abs(side), y, NECK + (z - NECK) * out - deep * (1 - side * side))
  }
  for (const step of [-1, 1]) {
    let i = lowest
    for (; to[i] && cloth.inRing(to[i]!) <= 0; i += step) putAt(i, to[i]!, cloth.reach(to[i]!) + GAP)
    if (!to[i + step]) continue
    // It reaches just to the ring's edge, or its end would lie there on the cloth, and dives under it.
    const [outside, inside] = [to[i - step]!, to[i]!]
    const [before, after] = [cloth.inRing(outside), cloth.inRing(inside)]
    const place = outside.clone().lerp(inside, Math.min(1, (EDGE - before) / (after - before)))
    const reach = cloth.reach(place.clone().setY(place.y - EDGE))
    putAt(i, place, reach, SUNK)
    putAt(
      i + step,
      place
        .clone()
        .lerp(to[i + step]!, 0.4)
        .setY(place.y - EDGE),
      reach,
      SUNK + DIVE,
    )
    const under = place.clone().setY(place.y - BELOW_RING)
    for (i += 2 * step; to[i]; i += step) putAt(i, under, reach * HIDDEN)
  }
  return to
}

/** Pulls a strand straight where it comes from her neck to the edge of a collar, over which it lies; at her nape it stays under it. */
function taut(cloth: ReturnType<typeof clothRoundNeck>, rings: Ring[], places: Vector3[]): Vector3[] {
  const isLoose = rings.map(({ middle }) => middle.y < UNDER && Math.abs(cloth.above(middle)) < ROUND_EDGE)
  let to = places
  for (let round = 0; round < 20; round++)
    to = to.map((place, i) => {
      const [last, next] = [to[i - 1], to[i + 1]]
      if (!isLoose[i] || !last || !next) return place
      const pulled = last.clone().add(next).multiplyScalar(0.25).addScaledVector(place, 0.5)
      const way = wayFrom(pulled.toArray())
      if (cloth.above(pulled) < 0) pulled.addScaledVector(new Vector3(...way), outOf(cloth, pulled.toArray(), way))
      // Never into her neck.
      const { middle } = rings[i]!
      const aside = new Vector3(middle.x, 0, middle.z - NECK).normalize()
      return pulled.addScaledVector(aside, Math.max(0, aside.dot(middle) - aside.dot(pulled)))
    })
  // Over the collar's fold it falls in a bow: a taut one has a corner there, like wire.
  const isBowed = rings.map(({ middle }) => middle.y < UNDER && Math.abs(cloth.above(middle)) < BOW)
  for (let round = 0; round < 8; round++)
    to = to.map((place, i) => {
      const [last, next] = [to[i - 1], to[i + 1]]
      if (!isBowed[i] || !last || !next) return place
      return last.clone().add(next).multiplyScalar(0.25).addScaledVector(place, 0.5)
    })
  return to
}

/** How a bead moves with the strand on which it is threaded. */
function movedWith({ rings, to }: { rings: Ring[]; to: Vector3[] }, middle: Place): Place {
  const place = new Vector3(...middle)
  const far = rings.map((ring) => ring.middle.distanceTo(place))
  const near = far.indexOf(Math.min(...far))
  const beside = (far[near - 1] ?? Infinity) < (far[near + 1] ?? Infinity) ? near - 1 : near + 1
  const by = (i: number) => new Vector3().subVectors(to[i]!, rings[i]!.middle)
  return by(near)
    .lerp(by(beside), far[near]! / (far[near]! + far[beside]!))
    .toArray()
}

const placeOf = (places: Float32Array, i: number): Place => [places[i]!, places[i + 1]!, places[i + 2]!]
const highest = (places: Float32Array, points: number[]) =>
  points.reduce((a, b) => (places[b + 1]! > places[a + 1]! ? b : a))

/** How far a place must be pushed until it lies on cloth. */
function outOf(cloth: ReturnType<typeof clothRoundNeck>, [x, y, z]: Place, [a, b, c]: Place): number {
  let out = 0
  for (let round = 0; round < 5; round++)
    out = Math.max(0, out + GAP - cloth.over(x + a * out, y + b * out, z + c * out))
  return out
}

/** Where cloth pushes what lies at a place. */
function wayFrom([px, py, pz]: Place): Place {
  const [x, y, z] = [px - MIDDLE[0], (py - MIDDLE[1]) * RISE, pz - MIDDLE[2]]
  const far = Math.hypot(x, y, z)
  return [x / far, y / far, z / far]
}

function joinedCharms(pieces: Piece[], charms: Charm[]) {
  const whole = charms.map((charm) => ({ points: [] as number[], charm }))
  const rest = pieces.filter(({ points, middle: [px, py, pz] }) => {
    const isIn = ([x, y, z, reach]: Charm) => Math.hypot(x - px, y - py, z - pz) < reach
    const own = points.length > 1 && whole.find(({ charm }) => isIn(charm))
    if (own) own.points.push(...points)
    return !own
  })
  return { hanging: whole.filter(({ points }) => points.length), rest }
}

export interface Piece {
  points: number[]
  middle: Place
}

const pieceOf = (places: ArrayLike<number>, points: number[]): Piece => ({
  points,
  middle: [0, 1, 2].map((k) => points.reduce((sum, i) => sum + places[i + k]!, 0) / points.length) as Place,
})
function isLong(places: ArrayLike<number>, points: number[]): boolean {
  const { middle } = pieceOf(places, points)
  return points.some((i) => Math.hypot(...middle.map((v, k) => places[i + k]! - v)) > BEAD)
}

/** What of a necklace moves as one: beads and charms keep their shape, and a chain bends at each of its points. */
export const piecesOf = (places: ArrayLike<number>, index: ArrayLike<number>): Piece[] =>
  partsOf(places, index).flatMap((points) =>
    isLong(places, points) ? points.map((i) => pieceOf(places, [i])) : [pieceOf(places, points)],
  )

/** All points that triangles join. */
function partsOf(places: ArrayLike<number>, index: ArrayLike<number>): number[][] {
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
  return [...joined.values()]
}
