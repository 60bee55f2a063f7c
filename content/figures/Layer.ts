/** Where a drawing's own 0, 0 lies in the figure, its turn in degrees and its scale. */
export type Place = readonly [x: number, y: number, turn: number, scaleX: number, scaleY: number]

export interface BoneAt {
  name: string
  parent?: string
  /** At rest, in the figure's space. */
  x: number
  y: number
  /** Only the armband's bone is turned at rest. */
  turn?: number
}

/** Weights of a point by bone; they need not add up to 1. */
export type Weigh = (x: number, y: number, top: number, height: number) => [bone: string, weight: number][]

/** One slot of a figure with the drawings that it can show, on a bone or, if it is soft, on several. */
export interface Layer {
  slot: string
  bone: string
  place: Place
  /** Drawings by name; the first is the one at rest. */
  pictures: Record<string, string>
  /** Shown only when an animation asks for it. */
  hidden?: boolean
  /** Shows the pictures of another slot again: drawing name by name. */
  same?: Record<string, string>
  /** Grid of a soft picture. */
  cells?: [columns: number, rows: number]
  /** Half width of a limb: its columns follow the limb, so that wide sleeves and shoes do not crumple the elbow. */
  core?: number
  weigh?: Weigh
  /** Share of the usual size at which the picture is drawn; soft cloth needs less. */
  size?: number
}

const smooth = (from: number, to: number, value: number) => {
  const t = Math.max(0, Math.min(1, (value - from) / (to - from)))
  return t * t * (3 - 2 * t)
}

/** Bones along a drawing, [name, distance from its origin], that blend into each other where they meet. */
export function alongBones(chain: [string, number][], blend: number, distance = (_x: number, y: number) => y): Weigh {
  return (x, y) => {
    const weights = chain.map((): number => 0)
    weights[0] = 1
    chain.forEach(([, at], i) => {
      if (!i) return
      const share = smooth(at - blend, at + blend, distance(x, y))
      for (let before = 0; before < i; before++) weights[before]! *= 1 - share
      weights[i] = share
    })
    return chain.map(([bone], i) => [bone, weights[i]!])
  }
}
