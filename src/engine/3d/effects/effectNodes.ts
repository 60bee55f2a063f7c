import { Group } from 'three'
import type { Object3D } from 'three'
import { loader } from '../../loader/Loader'
import { ResType } from '../../loader/ResType'
import { addComponent } from '../Component3D'
import type { EffectFile, EffectNode } from '../files/effectFormat'
import { setAngles } from '../nodes'
import { noTexture } from '../textures'
import { Motion } from './Motion'
import { ParticleSystem } from './ParticleSystem'
import { Trail } from './Trail'

/** What a node carries in `userData.effect` until a copy of it is made; models may have such nodes, too. */
export interface EffectPart {
  sheet: string
  cells: number
  node: EffectNode
}

/** The tree of an ".fx" file, ready to be copied. */
export async function readEffect(bytes: Uint8Array): Promise<Group> {
  const { sheet, cells, nodes } = JSON.parse(new TextDecoder().decode(bytes)) as EffectFile
  const root = new Group()
  for (const node of nodes) root.add(makeNode(node, sheet, cells))
  await loadSheets(root)
  return root
}

/** The pictures of all particles in a tree. A missing one leaves them without; the loader has told of it. */
export async function loadSheets(root: Object3D): Promise<void> {
  const sheets = new Set<string>()
  root.traverse((node) => {
    const part = node.userData.effect as EffectPart | undefined
    if (part) sheets.add(part.sheet)
  })
  await Promise.all([...sheets].map((sheet) => loader.loadAsync(sheet, ResType.TEXTURE2D)))
}

function makeNode(source: EffectNode, outerSheet: string, outerCells: number): Object3D {
  const { children = [], sheet = outerSheet, cells = outerCells, ...node } = source
  const group = new Group()
  group.name = source.name ?? ''
  group.position.set(...(source.at ?? [0, 0, 0]))
  setAngles(group, ...(source.turn ?? [0, 0, 0]))
  group.scale.setScalar(source.scale ?? 1)
  if (node.emitter || node.trail || node.motion) group.userData.effect = { sheet, cells, node } satisfies EffectPart
  for (const child of children) group.add(makeNode(child, sheet, cells))
  return group
}

/** Brings the particles, ribbons and movements of a copied tree to life. */
export function startEffects(node: Object3D): void {
  const children = [...node.children]
  const part = node.userData.effect as EffectPart | undefined
  if (part) {
    const sheet = loader.getRes(part.sheet, ResType.TEXTURE2D) ?? noTexture
    const { emitter, trail, motion } = part.node
    if (motion) addComponent(node, new Motion(motion))
    if (emitter) addComponent(node, new ParticleSystem(emitter, sheet, part.cells))
    if (trail) addComponent(node, new Trail(trail, sheet, part.cells))
  }
  for (const child of children) startEffects(child)
}
