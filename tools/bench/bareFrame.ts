import { type Container, RenderContainer } from 'pixi.js'
import { Camera, Line, Mesh, type Scene, type ShaderMaterial, Skeleton, SkinnedMesh } from 'three'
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

const plain = new WeakMap<SkinnedMesh, Skeleton>()

/** Each skinned mesh gets a skeleton of the library's own, with the texture that goes with it. */
function bareBones(world: Scene): () => void {
  const swaps: (() => void)[] = []
  world.traverseVisible((mesh) => {
    if (!(mesh instanceof SkinnedMesh)) return
    const { skeleton, material } = mesh
    let own = plain.get(mesh)
    if (own?.bones[0] !== skeleton.bones[0])
      plain.set(mesh, (own = new Skeleton(skeleton.bones, skeleton.boneInverses)))
    mesh.skeleton = own!
    mesh.onBeforeRender = () => {}
    for (const one of [material].flat()) (one as ShaderMaterial).uniforms.firstBone!.value = 0
    swaps.push(() => {
      mesh.skeleton = skeleton
      delete (mesh as Partial<SkinnedMesh>).onBeforeRender
    })
  })
  return () => swaps.forEach((swapBack) => swapBack())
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
