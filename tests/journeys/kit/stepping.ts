import { RoleAvatar } from '../../../src/avatar/doll/RoleAvatar'
import type { Node } from '../../../src/engine/2d/Node'
import { graphics } from '../../../src/engine/2d/graphics'
import { stage } from '../../../src/engine/2d/Stage'
import { Scene3D } from '../../../src/engine/3d/Scene3D'
import { frame } from '../../../src/engine/frame'
import { loader } from '../../../src/engine/loader/Loader'

/** Drives the served game from inside, faster than its own clock. */

/** Milliseconds of a hurried frame. */
const STRIDE = 100
let ahead = 0
const realNow = Date.now
Date.now = () => realNow() + ahead

/** Frames without the part of the two drawing libraries. */
export function undrawn(run: () => void): void {
  const { draw } = graphics
  graphics.draw = () => {}
  run()
  graphics.draw = draw
}

/** One frame of so many milliseconds, on the wall clock too. */
export function stride(time = STRIDE): void {
  ahead += time
  frame.run(time)
}

/** Lets so many seconds of the game pass at once; the last frame is drawn, and files on their way arrive. */
export async function pass(seconds: number): Promise<void> {
  undrawn(() => {
    for (let time = STRIDE; time < seconds * 1000; time += STRIDE) stride()
  })
  stride()
  do await new Promise((done) => setTimeout(done))
  while (loader['pending'].size)
}

/** Lets time pass until something is there. */
export async function until<T>(what: string, look: () => T | undefined | null | false): Promise<T> {
  for (const start = performance.now(); performance.now() - start < 90_000; await pass(0.3)) {
    const found = look()
    if (found) return found
  }
  throw new Error(`${what} did not come`)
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
