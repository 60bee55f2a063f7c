import { Group, Matrix4, Skeleton as Skin, SkinnedMesh } from 'three'
import type { Bone, Material, Object3D } from 'three'
import { toGeometry } from './shape/mesh'
import type { Surface, Weights } from './shape/mesh'
import { Skeleton } from './skeleton'

/** Surfaces on a skeleton, ready to be posed, photographed or saved. Each part knows only the bones that it uses. */
export class Rig {
  /** The model's root: the skeleton and every part are its direct children. */
  readonly root = new Group()
  readonly skeleton: Skeleton

  constructor(skeleton = new Skeleton()) {
    this.skeleton = skeleton
    this.root.add(skeleton.root)
  }

  add(name: string, surface: Surface, material: Material | Material[]): SkinnedMesh {
    const { bones, rest } = this.skeleton
    const names: string[] = []
    const mesh = new SkinnedMesh(toGeometry(this.#known(surface), names), material)
    mesh.name = name
    this.root.add(mesh)
    const joints = names.map((bone) => bones[bone]!)
    mesh.bind(
      new Skin(
        joints,
        names.map((bone) => rest[bone]!.clone().invert()),
      ),
      new Matrix4(),
    )
    return mesh
  }

  /** Takes away bones that no part uses: an item's file carries only its own and those above them. */
  prune(keep: (name: string) => boolean = () => false): this {
    const used = new Set<Object3D>()
    const hold = (bone: Object3D | null) => {
      for (let b = bone; b && !used.has(b); b = b.parent) used.add(b)
    }
    for (const part of this.root.children) if (part instanceof SkinnedMesh) part.skeleton.bones.forEach(hold)
    for (const bone of Object.values(this.skeleton.bones)) if (keep(bone.name)) hold(bone)
    const clear = (bone: Bone) => {
      for (const child of bone.children.slice()) {
        if (used.has(child)) clear(child as Bone)
        else bone.remove(child)
      }
    }
    clear(this.skeleton.root)
    return this
  }

  /** Points of a ribbon whose bones are missing hang on the pelvis. */
  #known(surface: Surface): Surface {
    const { bones } = this.skeleton
    const points = surface.points.map((point) => {
      const names = Object.keys(point.weights)
      if (names.every((bone) => bones[bone])) return point
      const weights: Weights = {}
      for (const bone of names) {
        const known = bones[bone] ? bone : 'Bip001_Pelvis'
        weights[known] = (weights[known] ?? 0) + point.weights[bone]!
      }
      return { ...point, weights }
    })
    return { points, triangles: surface.triangles }
  }
}
