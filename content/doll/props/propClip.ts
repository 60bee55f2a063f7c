import { Euler, Matrix4, Quaternion, Vector3 } from 'three'
import type { ClipProperty, ClipSource } from '../../model'
import type { Place } from './shapes'

/** How a key is reached from the one before. */
const EASINGS = {
  soft: (t: number) => t * t * (3 - 2 * t),
  even: (t: number) => t,
  fast: (t: number) => 1 - (1 - t) ** 3,
  slow: (t: number) => t * t * t,
  /** Swings a little past its aim. */
  pop: (t: number) => 1 + 2.4 * (t - 1) ** 3 + 1.4 * (t - 1) ** 2,
  /** Falls and springs back twice. */
  drop: (t: number) =>
    t < 0.55 ? (t / 0.55) ** 2 : 1 - 0.22 * Math.sin(((t - 0.55) / 0.45) * 2 * Math.PI) ** 2 * (1 - t) * 2,
}
type Easing = keyof typeof EASINGS
type PropKey<T> = [time: number, value: T, easing?: Easing]

/** What one node does. Turns are degrees about x, y and z; a number as scale counts for all three. */
export interface NodeMoves {
  at?: PropKey<Place>[]
  turn?: PropKey<Place>[]
  scale?: PropKey<number | Place>[]
  visible?: PropKey<number>[]
  fov?: PropKey<number>[]
}

const FRAME = 1 / 30

function valueAt<T>(keys: PropKey<T>[], time: number, parts: (value: T) => number[]): number[] {
  let i = 0
  while (i < keys.length - 2 && time >= keys[i + 1]![0]) i++
  const [from, a] = keys[i]!
  const [to, b, easing = 'soft'] = keys[Math.min(i + 1, keys.length - 1)]!
  const t = to > from ? EASINGS[easing](Math.min(1, Math.max(0, (time - from) / (to - from)))) : 1
  const end = parts(b)
  return parts(a).map((x, k) => x + (end[k]! - x) * t)
}

const asList = (value: number | Place) => (typeof value === 'number' ? [value, value, value] : value)

/** A clip for props and cameras. Nodes are moved from where they stand in the model: `rest` gives those places. */
export function propClip(
  duration: number,
  nodes: Record<string, NodeMoves>,
  { loop = false, rest = {} as Record<string, Place> } = {},
): ClipSource {
  const count = Math.max(1, Math.round(duration / FRAME))
  const times = Array.from({ length: count + 1 }, (_, i) => (i / count) * duration)
  const tracks: ClipSource['tracks'] = []
  const add = (node: string, property: ClipProperty, of: (time: number) => number[]) =>
    tracks.push({ node, property, values: times.flatMap(of) })
  for (const [node, { at, turn, scale, visible, fov }] of Object.entries(nodes)) {
    const from = rest[node] ?? [0, 0, 0]
    if (at) add(node, 'position', (time) => valueAt(at, time, (v) => v.map((x, k) => x + from[k]!)))
    if (turn) {
      add(node, 'rotation', (time) => {
        const [x, y, z] = valueAt(turn, time, (v) => v).map((angle) => (angle * Math.PI) / 180) as Place
        return new Quaternion().setFromEuler(new Euler(x, y, z, 'YXZ')).toArray()
      })
    }
    if (scale) add(node, 'scale', (time) => valueAt(scale, time, asList))
    if (visible)
      add(node, 'visible', (time) =>
        valueAt(
          visible.map(([t, v]) => [t, v, 'even']),
          time,
          (v) => [v],
        ).map((x) => (x >= 0.999 ? 1 : 0)),
      )
    if (fov) add(node, 'fov', (time) => valueAt(fov, time, (v) => [v]))
  }
  return { duration, loop, tracks }
}

export type Shot = [time: number, at: Place, look: Place, easing?: Easing]

/** A clip for the child "camera" of a rig: where it stands, what it looks at, and how wide it sees. */
export function cameraClip(duration: number, shots: Shot[], fov?: PropKey<number>[]): ClipSource {
  const path: PropKey<Place>[] = shots.map(([time, at, , easing]) => (easing ? [time, at, easing] : [time, at]))
  const aims: PropKey<Place>[] = shots.map(([time, , look, easing]) => (easing ? [time, look, easing] : [time, look]))
  const count = Math.round(duration / FRAME)
  const position: number[] = []
  const rotation: number[] = []
  for (let i = 0; i <= count; i++) {
    const time = (i / count) * duration
    const at = valueAt(path, time, (v) => v)
    const look = valueAt(aims, time, (v) => v)
    position.push(...at)
    const turn = new Matrix4().lookAt(new Vector3().fromArray(at), new Vector3().fromArray(look), new Vector3(0, 1, 0))
    rotation.push(...new Quaternion().setFromRotationMatrix(turn).toArray())
  }
  return {
    duration,
    tracks: [
      { node: 'camera', property: 'position', values: position },
      { node: 'camera', property: 'rotation', values: rotation },
      ...(fov ? propClip(duration, { camera: { fov } }).tracks : []),
    ],
  }
}
