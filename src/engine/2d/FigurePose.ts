import { BONE_CHANNELS, type FigureBone } from './figureFormat'
import type { FigureTrack } from './FigureTrack'

/** One channel of a bone: where its number stands among all, and whether it multiplies or adds. */
export interface PoseTrack {
  index: number
  multiplies: boolean
  track: FigureTrack
}

const CHANNELS = BONE_CHANNELS.length
/** Numbers of a bone in `world`. */
export const MATRIX = 6

/** The bones of one figure at one moment; makes no objects while it moves. */
export class FigurePose {
  /** a, b, c, d, x, y of each bone in the figure's space. */
  readonly world: Float32Array
  private readonly rest: Float32Array
  private readonly local: Float32Array
  private readonly parents: Int16Array

  constructor(bones: readonly FigureBone[]) {
    const index = new Map(bones.map((bone, i) => [bone.name, i]))
    this.parents = Int16Array.from(bones, ({ parent }) => (parent === undefined ? -1 : index.get(parent)!))
    this.rest = new Float32Array(bones.length * CHANNELS)
    bones.forEach(({ x = 0, y = 0, rotation = 0, scale = 1 }, i) =>
      this.rest.set([x, y, rotation, scale, scale], i * CHANNELS),
    )
    this.local = Float32Array.from(this.rest)
    this.world = new Float32Array(bones.length * MATRIX)
    this.update()
  }

  /** Poses the bones as the tracks say for a time; what no track moves stands at rest. */
  apply(tracks: readonly PoseTrack[], time: number): void {
    const { local, rest } = this
    local.set(rest)
    for (let i = 0; i < tracks.length; i++) {
      const { index, multiplies, track } = tracks[i]!
      const value = track.at(time)
      local[index] = multiplies ? rest[index]! * value : rest[index]! + value
    }
    this.update()
  }

  /** Turns one bone against its place at rest; its children follow. */
  turnTo(bone: number, degrees: number): void {
    this.local[bone * CHANNELS + 2] = degrees
    this.update()
  }

  /** Brings the places of all bones up to date, parents first. */
  private update(): void {
    const { local, world, parents } = this
    for (let i = 0, from = 0, to = 0; i < parents.length; i++, from += CHANNELS, to += MATRIX) {
      const x = local[from]!
      const y = local[from + 1]!
      const angle = (local[from + 2]! * Math.PI) / 180
      const cos = Math.cos(angle)
      const sin = Math.sin(angle)
      const a = cos * local[from + 3]!
      const b = sin * local[from + 3]!
      const c = -sin * local[from + 4]!
      const d = cos * local[from + 4]!
      const parent = parents[i]! * MATRIX
      if (parent < 0) {
        world[to] = a
        world[to + 1] = b
        world[to + 2] = c
        world[to + 3] = d
        world[to + 4] = x
        world[to + 5] = y
        continue
      }
      const pa = world[parent]!
      const pb = world[parent + 1]!
      const pc = world[parent + 2]!
      const pd = world[parent + 3]!
      world[to] = pa * a + pc * b
      world[to + 1] = pb * a + pd * b
      world[to + 2] = pa * c + pc * d
      world[to + 3] = pb * c + pd * d
      world[to + 4] = pa * x + pc * y + world[parent + 4]!
      world[to + 5] = pb * x + pd * y + world[parent + 5]!
    }
  }
}
