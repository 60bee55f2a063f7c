import type { Object3D } from 'three'
import { clothRoundNeck, MIDDLE } from './clothRoundNeck'
import type { Surface } from './eachPoint'
import { meshesOf } from './meshesOf'
import { ReshapedMesh } from './ReshapedMesh'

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
    const pieces = piecesOf(places, necklace.geometry.index!.array)
    const charms = (necklace.userData.charms ?? []) as Charm[]
    const { hanging, rest } = joinedCharms(pieces, charms)
    const held = hanging.map(({ points, charm }) => {
      const hook = placeOf(places, highest(places, points))
      const needs = points.map((i) => {
        const place = placeOf(places, i)
        return { out: outOf(cloth, place, wayFrom(hook)), below: hook[1] - place[1] }
      })
      // Its end may stand off a little; what is thicker holds up its hook, too, and the chain there.
      const lift = Math.max(...needs.map(({ out, below }) => out - LEAN * below))
      return { points, charm, hook, needs, lift }
    })
    const liftAt = (place: Place) => {
      let most = cloth.holds(...place)
      for (const { charm, lift } of held) {
        const away = Math.hypot(place[0] - charm[0], place[1] - charm[1], place[2] - charm[2]) - charm[3]
        most = Math.max(most, lift - TAUT * Math.max(0, away))
      }
      return most
    }
    const push = (points: number[], hook: Place, lift: number, lean: number) => {
      const way = wayFrom(hook)
      const over = share(hook[1], UNDER, OVER)
      for (const i of points) {
        const out = (lift + lean * (hook[1] - places[i + 1]!)) * over
        for (let k = 0; k < 3; k++) places[i + k]! += way[k]! * out
      }
    }
    for (const { points, hook, needs } of held) {
      const lift = liftAt(hook)
      const leans = needs.flatMap(({ out, below }) => (below > CLOSE ? (out - lift) / below : []))
      push(points, hook, lift, leans.length ? Math.max(...leans) : 0)
    }
    for (const { points, middle } of rest) push(points, middle, liftAt(middle), 0)
  })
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

/** What of a necklace moves as one: beads and charms keep their shape, and a chain bends at each of its points. */
export function piecesOf(places: ArrayLike<number>, index: ArrayLike<number>): Piece[] {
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
    const middle = [0, 1, 2].map((k) => points.reduce((sum, i) => sum + places[i + k]!, 0) / points.length) as Place
    const isLong = points.some((i) => Math.hypot(...middle.map((v, k) => places[i + k]! - v)) > BEAD)
    if (!isLong) return [{ points, middle }]
    return points.map((i): Piece => ({ points: [i], middle: [places[i]!, places[i + 1]!, places[i + 2]!] }))
  })
}
