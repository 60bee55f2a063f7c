import { Quaternion, Vector3 } from 'three'

/** The points round one place of a chain or thread, and where that lies. */
export interface Ring {
  points: number[]
  middle: Vector3
}

/** Points are no farther from the middle of their ring, and rings are farther apart, metres. */
const THICK = 0.0028
/** The middle of her neck. */
export const NECK = -0.012
/** How far round her neck a place is: 0 in front, positive on her left. */
export const roundNeck = ({ x, z }: { x: number; z: number }) => Math.atan2(x, z - NECK)

/** The rings of a strand round her neck, from her right side behind over the front to her left. */
export function ringsOf(places: ArrayLike<number>, points: number[]): Ring[] {
  const rings: Ring[] = []
  const place = new Vector3()
  for (const i of points) {
    place.set(places[i]!, places[i + 1]!, places[i + 2]!)
    const own = rings.find(({ middle }) => middle.distanceTo(place) < THICK)
    if (!own) rings.push({ points: [i], middle: place.clone() })
    else own.middle.lerp(place, 1 / own.points.push(i))
  }
  return rings.sort((a, b) => roundNeck(a.middle) - roundNeck(b.middle))
}

const [was, is, turn, point] = [new Vector3(), new Vector3(), new Quaternion(), new Vector3()]

/** Moves rings to other places and turns each with the strand, which would grow thin where it bends. */
export function moveRings(places: Float32Array, rings: Ring[], to: Vector3[]): void {
  rings.forEach(({ points, middle }, i) => {
    const [before, after] = [Math.max(0, i - 1), Math.min(rings.length - 1, i + 1)]
    was.subVectors(rings[after]!.middle, rings[before]!.middle).normalize()
    is.subVectors(to[after]!, to[before]!).normalize()
    turn.setFromUnitVectors(was, is)
    for (const k of points) {
      point.fromArray(places, k).sub(middle).applyQuaternion(turn).add(to[i]!)
      point.toArray(places, k)
    }
  })
}
