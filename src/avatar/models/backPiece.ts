import type { Mesh, Object3D, SkinnedMesh } from 'three'
import { meshesOf } from './meshesOf'

/** Where her head begins, above the floor: hair is made from there. */
const HEAD = 1.37
/** Metres by which things press into the outermost hair, and from there to the far side of flat ones, which would sink in. */
const PRESSED = 0.02
const FAR_SIDE = 0.03
/** Up to here hair lies on her back. What ends higher than the middle of a thing below falls over that. */
const SHOULDERS = 1.3
/** Wings grow out of it so far inside. */
const ROOT = 0.02
/** Heights between which they are fastened. */
const WINGS = [1.06, 1.22] as const
/** What ends higher than her waist is held by a stick, which may come out of her hair. */
const WAIST = 1.04
/** Half the breadth of her back. */
const BACK = 0.1
/** A bow at her waist is tied so much lower when hair falls on it. */
const LOWER = 0.03

/** Her back's own bones: tails and capes hang under long hair. */
const GROWN = 'beibu_'
/** Wings have bones on both sides. */
const WING = /^beibu_.*_[lr](_|$)/

/** How far behind her hair reaches between two heights; 0 where there is none. */
function reach({ geometry }: Mesh, low: number, high: number): number {
  const places = geometry.attributes.position!
  let far = 0
  for (let i = 0; i < places.count; i++) {
    const y = places.getY(i) + HEAD
    if (y > low && y < high && Math.abs(places.getX(i)) < BACK) far = Math.min(far, places.getZ(i))
  }
  return -far
}

const bonesOf = (meshes: SkinnedMesh[]) => meshes.flatMap(({ skeleton }) => skeleton.bones.map(({ name }) => name))
const grownOf = (meshes: SkinnedMesh[]) => bonesOf(meshes).filter((name) => name.startsWith(GROWN))
export function areWings(meshes: SkinnedMesh[]): boolean {
  const grown = grownOf(meshes)
  return grown.length > 0 && grown.every((name) => WING.test(name))
}

/** Wings and what is strapped to her back lie on long hair, which would hide or cut them; over a bow at her waist it falls. */
export function layOnHair(piece: Object3D, hair: Mesh | undefined): void {
  const meshes = meshesOf(piece)
  const flies = areWings(meshes)
  if (!flies && grownOf(meshes).length) return
  const isTied = !flies && bonesOf(meshes).some((name) => !name.startsWith('Bip001'))
  for (const { geometry, bindMatrix } of meshes) {
    if (!geometry.boundingBox) geometry.computeBoundingBox()
    const { min, max } = geometry.boundingBox!
    const [low, high] = flies ? WINGS : [min.y, max.y]
    // A bee's sting below its wings stays where it is.
    const lies = flies ? max.y > WINGS[1] : low < WAIST
    const middle = (low + Math.min(high, SHOULDERS)) / 2
    const hangs = hair && lies && reach(hair, low, middle) ? reach(hair, low, high) : 0
    if (!hangs) bindMatrix.identity()
    else if (isTied) bindMatrix.makeTranslation(0, -LOWER, 0)
    else if (flies) bindMatrix.makeTranslation(0, 0, Math.min(0, ROOT - hangs - max.z))
    else bindMatrix.makeTranslation(0, 0, Math.min(0, PRESSED - hangs - max.z, -hangs - FAR_SIDE - min.z))
  }
}
