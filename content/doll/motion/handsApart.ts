import { Matrix4, Quaternion, Vector3 } from 'three'
import { FINGERS, inHand } from '../skeleton'
import type { Skeleton } from '../skeleton'
import type { Vec3 } from '../shape/vector'

/** Degrees by which both arms may open, and how finely that is tried. */
const MOST = 30
const STEP = 0.5
/** Metres between her hands where they touch: gloves would sink into each other. */
const ROOM = 0.0015
/** Frames to each side over which an opening comes and goes. */
const EASE = 3

/** A round piece of a hand between two places; each place hangs on a bone. */
interface Piece {
  ends: [bone: string, place: Vector3][]
  radii: [number, number]
}

/** Five rods from the wrist to the fingertips: the palm's lie so close that nothing passes between them. */
const PIECES: Piece[] = FINGERS.flatMap(({ bone, points, radii }) => {
  const [x, , z] = points[0]
  const places: [string, Vec3][] = [
    ['Hand', [x, 0.002, z * 0.8]],
    ['Hand', points[0]],
    [bone, points[1]],
    [`${bone}1`, points[2]],
    [`${bone}1`, points[3]],
  ]
  const thick = [0.0095, 0.0085, ...radii.slice(1)]
  return places.slice(1).map((end, i): Piece => {
    const ends = [places[i]!, end].map(([name, at]): [string, Vector3] => [name, new Vector3(...inHand(at))])
    return { ends, radii: [thick[i]!, thick[i + 1]!] }
  })
})

interface Rod {
  from: Vector3
  to: Vector3
  radii: [number, number]
}

function rodsOf({ bones, rest }: Skeleton, side: 'L' | 'R'): Rod[] {
  const moves = new Map<string, Matrix4>()
  const put = ([name, place]: [string, Vector3]) => {
    const bone = `Bip001_${side}_${name}`
    let move = moves.get(bone)
    if (!move) moves.set(bone, (move = bones[bone]!.matrixWorld.clone().multiply(rest[bone]!.clone().invert())))
    return place
      .clone()
      .setX(side === 'L' ? place.x : -place.x)
      .applyMatrix4(move)
  }
  return PIECES.map(({ ends: [from, to], radii }) => ({ from: put(from!), to: put(to!), radii }))
}

const [u, v, w] = [new Vector3(), new Vector3(), new Vector3()]
const within = (x: number) => Math.min(1, Math.max(0, x))

/** Metres between the skins of two rods; below 0 they lie within each other. */
function between(one: Rod, other: Rod): number {
  u.subVectors(one.to, one.from)
  v.subVectors(other.to, other.from)
  w.subVectors(one.from, other.from)
  const [a, b, c, d, e] = [u.dot(u), u.dot(v), v.dot(v), u.dot(w), v.dot(w)]
  const area = a * c - b * b
  let s = area > 1e-12 ? within((b * e - c * d) / area) : 0
  const t = within((b * s + e) / c)
  s = within((b * t - d) / a)
  const thick = (rod: Rod, at: number) => rod.radii[0] + (rod.radii[1] - rod.radii[0]) * at
  return w.addScaledVector(u, s).addScaledVector(v, -t).length() - thick(one, s) - thick(other, t)
}

/** Metres between her hands. */
export function gapOf(skeleton: Skeleton): number {
  const [left, right] = [rodsOf(skeleton, 'L'), rodsOf(skeleton, 'R')]
  let gap = left[0]!.from.distanceTo(right[0]!.from) - 0.24
  if (gap > 0) return gap
  gap = Infinity
  for (const one of left) for (const other of right) gap = Math.min(gap, between(one, other))
  return gap
}

const UP = new Vector3(0, 1, 0)

/** Opens both arms about the upright line through her shoulders, by degrees. */
export function openArms({ bones }: Skeleton, angle: number): void {
  const chest = bones.Bip001_Spine1!.getWorldQuaternion(new Quaternion())
  const axis = UP.clone().applyQuaternion(chest)
  for (const [side, sign] of [
    ['L', 1],
    ['R', -1],
  ] as const) {
    const arm = bones[`Bip001_${side}_UpperArm`]!
    const above = arm.parent!.getWorldQuaternion(new Quaternion())
    const turn = new Quaternion().setFromAxisAngle(axis, (sign * angle * Math.PI) / 180)
    arm.quaternion.premultiply(above.clone().invert().multiply(turn).multiply(above))
    arm.updateMatrixWorld(true)
  }
}

/** By how many degrees her arms have to open until her hands only touch; she stands there opened. */
export function openingOf(skeleton: Skeleton): number {
  const size = skeleton.root.scale.x
  let angle = 0
  // A doll who grows out of a box is too small to be seen so well.
  while (size > 0.5 && angle < MOST && gapOf(skeleton) < ROOM * size) {
    openArms(skeleton, STEP)
    angle += STEP
  }
  return angle
}

/** Openings of one frame after another, so widened and smoothed that no hand jumps. */
export function easeOpenings(openings: number[], loop: boolean): number[] {
  const count = openings.length
  // The last frame of a loop is its first one.
  const at = (list: number[], i: number) =>
    list[loop ? (i + (count - 1) * 2) % (count - 1 || 1) : Math.min(count - 1, Math.max(0, i))]!
  const near = (list: number[], i: number) => Array.from({ length: EASE * 2 + 1 }, (_, k) => at(list, i + k - EASE))
  const widened = openings.map((_, i) => Math.max(...near(openings, i)))
  return openings.map((_, i) => near(widened, i).reduce((sum, x) => sum + x, 0) / (EASE * 2 + 1))
}
