import { RoleAvatar } from '../../../src/avatar/doll/RoleAvatar'
import type { Node } from '../../../src/engine/2d/Node'
import { stage } from '../../../src/engine/2d/Stage'
import { Scene3D } from '../../../src/engine/3d/Scene3D'
import { steppedClock } from '../../../src/debug/steppedClock'

/** Drives the served game from inside, faster than its own clock. */

/** Milliseconds of a hurried frame. */
const STRIDE = 100

/** Lets so many seconds of the game pass in long strides; then the screen is drawn. */
export async function pass(seconds: number): Promise<void> {
  await steppedClock.pass(seconds, STRIDE)
  steppedClock.draw()
}

/** Lets time pass until something is there. */
export async function until<T>(what: string, look: () => T | undefined | null | false): Promise<T> {
  const found = await steppedClock.until(look, 90, STRIDE)
  if (!found) throw new Error(`${what} did not come`)
  steppedClock.draw()
  return found
}

/** The doll that stands in a shown 3D scene. */
export function findDoll(node: Node = stage): RoleAvatar | undefined {
  if (!node.visible) return undefined
  let doll: RoleAvatar | undefined
  if (node instanceof Scene3D) {
    node.world.traverse((object) => {
      if (object instanceof RoleAvatar && object.isInit) doll = object
    })
  }
  for (const child of node.children) doll ??= findDoll(child)
  return doll
}
