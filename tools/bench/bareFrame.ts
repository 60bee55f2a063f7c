import { type Container, RenderContainer } from 'pixi.js'
import { Camera, Line, Mesh, type Scene, Skeleton, SkinnedMesh } from 'three'
import { graphics } from '../../src/engine/2d/graphics'
import type { Node } from '../../src/engine/2d/Node'
import { stage } from '../../src/engine/2d/Stage'
import { Scene3D } from '../../src/engine/3d/Scene3D'

/** The least that a scene of three.js needs in the middle of a frame of PixiJS on the same context. */
function bareScene(world: Scene): () => void {
  const { three, pixi } = graphics
  const cameras: Camera[] = []
  let isEmpty = true
  world.traverseVisible((object) => {
    if (object instanceof Camera) cameras.push(object)
    if (object instanceof Mesh || object instanceof Line) isEmpty = false
  })
  if (isEmpty || !cameras.length) return () => {}
  return () => {
    three.resetState()
    for (const camera of cameras) {
      three.clearDepth()
      three.render(world, camera)
    }
    three.resetState()
    pixi.resetState()
  }
}

const scenesIn = (node: Node): Scene3D[] => [
  ...(node instanceof Scene3D ? [node] : []),
  ...node.children.flatMap(scenesIn),
]
const holderIn = (display: Container) => display.children.find((child) => child instanceof RenderContainer)!

/** Bones reach the card in the library's own way. */
function bareBones(world: Scene): () => void {
  const skeletons: Skeleton[] = []
  world.traverseVisible((object) => {
    if (object instanceof SkinnedMesh) skeletons.push(object.skeleton)
  })
  for (const skeleton of skeletons) skeleton.update = Skeleton.prototype.update
  return () => {
    for (const skeleton of skeletons) delete (skeleton as Partial<Skeleton>).update
  }
}

/** Hands the sprites and meshes that are on the stage now to the two libraries, with no step of the game in between. */
export function runBare(count: number): void {
  const swaps = scenesIn(stage).map(({ display, world }) => {
    const holder = holderIn(display)
    const { render } = holder
    holder.render = bareScene(world)
    const giveBonesBack = bareBones(world)
    return () => {
      holder.render = render
      giveBonesBack()
    }
  })
  for (let index = 0; index < count; index++) graphics.pixi.render({ container: stage.display })
  for (const swapBack of swaps) swapBack()
}
