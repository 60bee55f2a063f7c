import type { Object3D } from 'three'
import { meshesOf } from './meshesOf'

/** The squares in which her chest is looked at, metres. */
const SQUARE = 0.006
/** Necklaces hang higher than this; what lies further ahead of one is no collar, and hides it. */
const LOWEST = 1.17
/** A ribbon round her neck ends above this, and stays there. */
const NECK = 1.27
const THICKEST = 0.019
/** Beads lie on the cloth instead of in it. */
const GAP = 0.002

/** A necklace is made for bare skin: over a collar or a shirt it lies further ahead, or a few beads would show through. */
export function layOnDress(jewels: Object3D, dress: Object3D | undefined): void {
  const necklace = meshesOf(jewels).find(({ name }) => name === 'jingshi')
  if (!necklace) return
  const cloth = new Map<number, number>()
  const square = (x: number, y: number) => Math.round(x / SQUARE) + 1000 * Math.round(y / SQUARE)
  const note = (x: number, y: number, z: number) => {
    if (y < LOWEST || z < 0) return
    const at = square(x, y)
    cloth.set(at, Math.max(z, cloth.get(at) ?? 0))
  }
  for (const { geometry } of dress ? meshesOf(dress) : []) {
    const position = geometry.attributes.position!
    for (let i = 0; i < position.count; i++) note(position.getX(i), position.getY(i), position.getZ(i))
    // Collars have few points: the middles between two of them count too.
    const corners = geometry.index
    for (let i = 0; i < (corners?.count ?? 0); i++) {
      const [a, b] = [corners!.getX(i), corners!.getX(i % 3 === 2 ? i - 2 : i + 1)]
      if (position.getY(a) < LOWEST) continue
      const middle = (from: 'getX' | 'getY' | 'getZ') => (position[from](a) + position[from](b)) / 2
      note(middle('getX'), middle('getY'), middle('getZ'))
    }
  }
  let [ahead, low] = [0, Infinity]
  const { position } = necklace.geometry.attributes
  for (let i = 0; i < position!.count; i++) {
    low = Math.min(low, position!.getY(i))
    const z = position!.getZ(i)
    const over = z > 0 ? (cloth.get(square(position!.getX(i), position!.getY(i))) ?? 0) + GAP - z : 0
    if (over < THICKEST) ahead = Math.max(ahead, over)
  }
  necklace.bindMatrix.makeTranslation(0, 0, low < NECK ? ahead : 0)
}
