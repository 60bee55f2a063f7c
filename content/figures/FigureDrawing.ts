import type { FigureAnimation } from '../../src/engine/2d/figureFormat'
import { alongBones, type BoneAt, type Layer, type Place } from './Layer'

/** Where a point of a drawing lies in the figure. */
export function spot([x, y, turn, scaleX, scaleY]: Place, u: number, v: number): [number, number] {
  const angle = (turn * Math.PI) / 180
  const cos = Math.cos(angle)
  const sin = Math.sin(angle)
  return [x + cos * u * scaleX - sin * v * scaleY, y + sin * u * scaleX + cos * v * scaleY]
}

export const at = (x = 0, y = 0, turn = 0, scaleX = 1, scaleY = Math.abs(scaleX)): Place => [x, y, turn, scaleX, scaleY]

interface Chain {
  parent: string
  /** Distance of the bones from the drawing's middle line. */
  side?: number
  /** The chain runs to the left instead of down. */
  leftward?: boolean
  /** How far neighbouring bones blend where they meet. */
  blend?: number
}

/** A figure before it becomes files: bones, and drawings back to front. All is measured in canvas pixels, y down. */
export class FigureDrawing {
  readonly bones: BoneAt[] = []
  readonly layers: Layer[] = []
  animations: Record<string, FigureAnimation> = {}
  /** Size in the game; drawings are as sharp as it asks. */
  scale = 1
  /** Area in which each drawing fits, around its own 0, 0. */
  view: [x: number, y: number, width: number, height: number] = [-150, -215, 300, 400]

  enlarge(scale: number): this {
    this.scale = scale
    return this
  }

  bone(name: string, parent: string | undefined, x: number, y: number, turn = 0): this {
    if (!this.bones.some((bone) => bone.name === name)) this.bones.push({ name, parent, x, y, turn })
    return this
  }

  /** Adds a drawing; a text is its only picture, named after the slot. */
  layer(
    slot: string,
    bone: string,
    pictures: string | Record<string, string>,
    place = at(),
    more: Partial<Layer> = {},
  ): this {
    const named = typeof pictures === 'string' ? { [slot]: pictures } : pictures
    this.layers.push({ slot, bone, place, pictures: named, ...more })
    return this
  }

  /** Adds a drawing that bends along bones, which stand at these distances from its origin. */
  soft(
    slot: string,
    picture: string,
    place: Place,
    bones: [string, number][],
    chain: Chain,
    more: Partial<Layer> = {},
  ): this {
    const { parent, side = 0, leftward = false, blend = 11 } = chain
    bones.forEach(([name, distance], i) => {
      const before = bones[i - 1]?.[0]
      const point = leftward ? spot(place, -distance, 0) : spot(place, side, distance)
      this.bone(name, before ?? parent, ...point)
    })
    const weigh = alongBones(bones, blend, leftward ? (x) => -x : undefined)
    return this.layer(slot, bones[0]![0], picture, place, { weigh, ...more })
  }
}
