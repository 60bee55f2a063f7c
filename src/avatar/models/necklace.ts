import { Vector3 } from 'three'
import type { Object3D } from 'three'
import { clothRoundNeck, MIDDLE } from './clothRoundNeck'
import type { Surface } from './eachPoint'
import { meshesOf } from './meshesOf'
import { ReshapedMesh } from './ReshapedMesh'
import { moveRings, NECK, ringsOf } from './strand'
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
/** So close below its hook it cannot lean on anything, and only from here on it lies on cloth, not a little in it. */
const CLOSE = 0.006
const WHOLE = 0.02
/** It lies so far over cloth, metres. */
const GAP = 0.0016
/** So far below the edge of a collar a chain leaves it for her neck, and so steeply. */
const BELOW_EDGE = 0.002
const STEEP = 1.5
/** So close to the edge it is pulled straight. */
const ROUND_EDGE = 0.01
/** So far from it it is bent softly. */
const BOW = 0.04
/** What lies over her shoulders is as high at its sides: up to here a chain over it is bent softly, too. */
const CREST = 1.33

/** A strand hangs at least so far out from under a ring, metres. */
const OUT_OF_RING = 0.02
/** A charm leans on things no more steeply than this. */
const STEEPEST = 0.7
/** So far above the edge of a ring it is hidden, metres. */
const EDGE = 0.003
/** There its beads lie on cloth, and from so far below the edge on the strand itself, metres. */
const ON_CLOTH = 0.003
const NEARS = 0.006
/** It hangs from so far to both sides round her neck, bent like this, and is laid in such small steps. */
const SPAN = 0.72
const BENT = 1.7
const TURN = 0.01
/** It runs on there so far, metres. */
const AFTER = 0.002
/** So far below a place is cloth that the ring doesn't reach, metres. */
const BULGING = 0.002
/** All that the ring hides lies in her chest, so far below. */
const HIDDEN = 0.3
const DEEP = 0.06
/** So far above that edge only a splinter of a bead would look out, which is hidden as a whole. */
const SPLINTER = 0.0027
/** So is one that lies so deep in the cloth where its strand goes under the ring. */
const SUNKEN = 0.0015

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
        return below > CLOSE ? (GAP * share(below, CLOSE, WHOLE) - cloth.over(x, y, z)) / below : []
      })
      const lean = leans.length ? Math.max(-LEAN, ...leans) : 0
      // A great bow below it would hold it out level.
      push(points, hook, by, Math.min(STEEPEST, lean))
    }
    for (const { points, middle } of rest) {
      const by = threads[0] ? movedWith(threads[0], middle) : liftAt(middle)
      const [x, y, z] = middle.map((v, k) => v + (typeof by === 'number' ? 0 : by[k]!)) as Place
      // Only a splinter of it would look out from under the ring.
      const place = new Vector3(x, y, z)
      const isHidden =
        isUnder && (cloth.inRing(place) > SPLINTER || Math.hypot(x, z - NECK) < belowRing(cloth, place) - SUNKEN)
      push(points, middle, isHidden ? [x * HIDDEN - middle[0], 0, NECK + (z - NECK) * HIDDEN - middle[2]] : by)
    }
    for (const { rings, to } of threads) moveRings(places, rings, to)
  })
}

const lowestOf = (rings: Ring[]) =>
  rings.reduce((low, { middle }) => (middle.y < low.y ? middle : low), rings[0]!.middle)

/** How far from the middle of her neck cloth reaches at a place, without the ring over it. */
const belowRing = (cloth: ReturnType<typeof clothRoundNeck>, place: Vector3) =>
  Math.min(...[0, 1, 2, 3].map((i) => cloth.reach(place.clone().setY(place.y - i * BULGING))))

/** From under a thick ring a chain comes out before her chest, where it hangs in a bow; the rest of it is hidden. */
function underRing(cloth: ReturnType<typeof clothRoundNeck>, rings: Ring[]): Vector3[] {
  const low = lowestOf(rings)
  const lowest = rings.findIndex(({ middle }) => middle === low)
  const placeAt = (angle: number, height: number, out: number) =>
    new Vector3(Math.sin(angle) * out, height, Math.cos(angle) * out + NECK)
  const rise = EDGE - cloth.inRing(placeAt(SPAN, low.y, 1))
  const hanging = (angle: number) => {
    const y = low.y + rise * Math.abs(angle / SPAN) ** BENT
    const place = placeAt(angle, y, 1)
    return placeAt(angle, y, belowRing(cloth, place) + ON_CLOTH * share(-cloth.inRing(place), 0, NEARS))
  }
  const isOut = (place: Vector3) => cloth.inRing(place) < EDGE
  const to = rings.map(() => hanging(0))
  for (const step of [-1, 1]) {
    let [i, angle] = [lowest + step, 0]
    for (; to[i] && isOut(to[i - step]!); i += step) {
      const last = to[i - step]!
      // Its beads keep their distance.
      const far = rings[i]!.middle.distanceTo(rings[i - step]!.middle)
      do to[i] = hanging((angle += step * TURN))
      while (to[i]!.distanceTo(last) < far && isOut(to[i]!))
    }
    const [end, before] = [to[i - step]!, to[i - 2 * step]]
    if (!before || !to[i]) continue
    // It goes on a little under the ring, but not through it.
    to[i] = end.clone().addScaledVector(end.clone().sub(before).normalize(), AFTER)
    const { x, y, z } = to[i]!
    for (i += step; to[i]; i += step) to[i] = new Vector3(x * HIDDEN, y - DEEP, NECK + (z - NECK) * HIDDEN)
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
      return outOfNeck(pulled, rings[i]!)
    })
  // Over the collar's fold it falls in a bow: a taut one has a corner there, like wire.
  const isBowed = rings.map(({ middle }) => middle.y < CREST && Math.abs(cloth.above(middle)) < BOW)
  for (let round = 0; round < 8; round++)
    to = to.map((place, i) => {
      const [last, next] = [to[i - 1], to[i + 1]]
      if (!isBowed[i] || !last || !next) return place
      const eased = last.clone().add(next).multiplyScalar(0.25).addScaledVector(place, 0.5)
      // Not into a halter's narrow band; the last rounds take the corner off.
      const way = wayFrom(eased.toArray())
      if (round < 5 && cloth.above(eased) < 0)
        eased.addScaledVector(new Vector3(...way), outOf(cloth, eased.toArray(), way))
      return outOfNeck(eased, rings[i]!)
    })
  return to
}

/** A strand is made to lie on her neck: it never goes deeper than there. */
function outOfNeck(place: Vector3, { middle }: Ring): Vector3 {
  const aside = new Vector3(middle.x, 0, middle.z - NECK).normalize()
  return place.addScaledVector(aside, Math.max(0, aside.dot(middle) - aside.dot(place)))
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

export const pieceOf = (places: ArrayLike<number>, points: number[]): Piece => ({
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
export function partsOf(places: ArrayLike<number>, index: ArrayLike<number>): number[][] {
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
