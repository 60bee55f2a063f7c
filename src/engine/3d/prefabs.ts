/*
 * Teaches the loader to turn the bytes of four kinds of resource into three.js objects,
 * registering them as the module is imported. Bytes go through `aside` first, except those of
 * effects, and the result is built into a model or clip here. A prefab's ending picks its path:
 * ".fx" is read as an effect, ".ls" becomes a `Scene3D`, and others stay a tree of nodes.
 */
import { Camera, Mesh, Scene } from 'three'
import type { Group, Object3D } from 'three'
import { aside } from '../aside/aside'
import { loader } from '../loader/Loader'
import { ResType } from '../loader/ResType'
import { Animator } from './Animator'
import { addComponent } from './Component3D'
import { loadSheets, readEffect } from './effects/effectNodes'
import { readModel, toClip } from './files'
import type { ModelData } from './files'
import { Scene3D } from './Scene3D'
import { keptTexture, picturesIn } from './textures'
import { KeptPicture } from '../loader/KeptPicture'

/**
 * The scene of an ".ls" file: everybody who loads the file gets this one. Its clips belong to the nodes whose names they
 * carry, such as a camera that turns.
 */
function sceneOf(room: Group): Scene3D {
  const world = new Scene()
  // Adding a node takes it from its old parent, so `room` is left empty; the spread lists the
  // children before that starts.
  world.add(...room.children)
  for (const clip of (room.userData as ModelData).clips ?? []) {
    const node = world.getObjectByName(clip.name)
    if (!node) throw new Error(`A room has a clip for "${clip.name}", but no such node`)
    const animator = addComponent(node, new Animator())
    animator.addState(clip.name, clip)
    animator.defaultState = clip.name
  }
  return new Scene3D(world)
}

const readFile = async (bytes: Uint8Array, decode = keptTexture) => readModel(await aside('unpackModel', bytes), decode)

/** Floors are seen at a flat angle, and rooms from afar. */
const roomTexture = async (bytes: Uint8Array) => Object.assign(await keptTexture(bytes), { anisotropy: 8 })

async function readPrefab(url: string, bytes: Uint8Array): Promise<Object3D | Scene3D> {
  if (url.endsWith('.fx')) return readEffect(bytes)
  const isRoom = url.endsWith('.ls')
  const model = await readFile(bytes, isRoom ? roomTexture : keptTexture)
  model.traverse((node) => {
    // A three.js camera sees only layer 0 by default, and would miss nodes moved by `setLayer`.
    if (node instanceof Camera) node.layers.enableAll()
  })
  await loadSheets(model)
  // Must come before `sceneOf`, which takes the children out of `model`.
  const pictures = picturesIn(model)
  return KeptPicture.link(isRoom ? sceneOf(model) : model, pictures)
}

async function firstMesh(bytes: Uint8Array): Promise<Mesh | null> {
  const model = await readFile(bytes)
  const meshes: Mesh[] = []
  model.traverse((node) => {
    if (node instanceof Mesh) meshes.push(node)
  })
  // `traverse` visits parents before children, so this is the first depth first; without a mesh,
  // the loaders below yield undefined.
  return meshes[0] ?? null
}

loader.register(ResType.PREFAB3D, readPrefab)
loader.register(ResType.ANIMATIONCLIP, async (url, bytes) => toClip(await aside('readClip', bytes), url))
loader.register(ResType.MESH, async (_url, bytes) => (await firstMesh(bytes))?.geometry)
loader.register(ResType.MATERIAL, async (_url, bytes) => (await firstMesh(bytes))?.material)
