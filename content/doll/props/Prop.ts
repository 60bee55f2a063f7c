import {
  Bone,
  BufferAttribute,
  BufferGeometry,
  Color,
  Group,
  Matrix4,
  Mesh,
  Skeleton,
  SkinnedMesh,
  Vector3,
} from 'three'
import type { Material } from 'three'
import { mergeGeometries } from 'three/examples/jsm/utils/BufferGeometryUtils.js'
import { toon } from '../../model'

/** "#rrggbb", or two of them from the lowest point of the piece to its highest. */
export type Paint = string | [low: string, high: string]

/** A piece with normals and the colours of its paint, ready to be merged. */
export function painted(geometry: BufferGeometry, paint: Paint): BufferGeometry {
  const piece = geometry.index ? geometry.toNonIndexed() : geometry.clone()
  for (const name of Object.keys(piece.attributes))
    if (!['position', 'normal', 'uv'].includes(name)) piece.deleteAttribute(name)
  const { position } = piece.attributes
  const [low, high] = (Array.isArray(paint) ? paint : [paint, paint]).map((hex) => new Color().set(hex)) as [
    Color,
    Color,
  ]
  piece.computeBoundingBox()
  const { min, max } = piece.boundingBox!
  const colors = new Float32Array(position!.count * 3)
  const mixed = new Color()
  for (let i = 0; i < position!.count; i++) {
    const share = max.y > min.y ? (position!.getY(i) - min.y) / (max.y - min.y) : 0
    mixed.lerpColors(low, high, share).toArray(colors, i * 3)
  }
  piece.setAttribute('color', new BufferAttribute(colors, 3))
  return piece
}

const LAMP = new Vector3(-0.35, 0.7, 0.62).normalize()

/** Works light and shadow into the colours, for things that the game shows unlit because they dissolve. */
export function lit(piece: BufferGeometry): BufferGeometry {
  const { normal, color } = piece.attributes
  const direction = new Vector3()
  for (let i = 0; i < color!.count; i++) {
    direction.fromBufferAttribute(normal!, i)
    // They are flat and seen from both sides.
    const facing = direction.setZ(Math.abs(direction.z)).dot(LAMP)
    const shadow = Math.min(1, Math.max(0, (0.45 - facing) / 0.7))
    const shine = Math.max(0, facing) ** 12 * 0.35
    const [r, g, b] = [0, 1, 2].map((k) => color!.getComponent(i, k)) as [number, number, number]
    const part = (x: number, tint: number) => x * (1 - shadow * (1 - tint)) + (1 - x) * shine
    color!.setXYZ(i, part(r, 0.74), part(g, 0.56), part(b, 0.74))
  }
  return piece
}

/** Pieces in one mesh that does not bend; equal points are joined again. */
export function solid(name: string, pieces: BufferGeometry[], material: Material = toon()): Mesh {
  const mesh = new Mesh(weld(merged(pieces, material)), material)
  mesh.name = name
  return mesh
}

/** Without a picture or a shine on it, a thing needs no places for them, and its seams can close. */
function merged(pieces: BufferGeometry[], material: Material): BufferGeometry {
  const all = mergeGeometries(pieces)
  if (!('map' in material && material.map) && !material.userData.shine) all.deleteAttribute('uv')
  return all
}

/** Joins points that agree in everything, and leaves those of hard edges apart. */
function weld(source: BufferGeometry): BufferGeometry {
  const attributes = Object.entries(source.attributes)
  const seen = new Map<string, number>()
  const kept: number[] = []
  const index = Array.from({ length: source.attributes.position!.count }, (_, i) => {
    const key = attributes
      .flatMap(([, a]) => Array.from({ length: a.itemSize }, (_, k) => Math.round(a.getComponent(i, k) * 5000)))
      .join()
    let at = seen.get(key)
    if (at === undefined) {
      at = kept.push(i) - 1
      seen.set(key, at)
    }
    return at
  })
  const out = new BufferGeometry()
  for (const [name, { itemSize, array }] of attributes) {
    const numbers = new Float32Array(kept.length * itemSize)
    kept.forEach((from, to) => numbers.set(array.subarray(from * itemSize, (from + 1) * itemSize), to * itemSize))
    out.setAttribute(name, new BufferAttribute(numbers, itemSize))
  }
  out.setIndex(index)
  return out
}

/** A thing with parts that move: one mesh on bones of its own, each piece fixed to one bone. */
export class Prop {
  readonly root = new Group()
  readonly bones: Record<string, Bone> = {}
  #pieces: BufferGeometry[] = []
  #names: string[] = []

  /** A joint at a place in the room; it can also be a plain socket. */
  bone(name: string, at: [number, number, number] = [0, 0, 0], parent?: string): this {
    const bone = new Bone()
    bone.name = name
    const above = parent ? this.bones[parent] : undefined
    if (parent && !above) throw new Error(`Bone "${name}" hangs on "${parent}", which does not exist`)
    ;(above ?? this.root).add(bone)
    this.root.updateMatrixWorld(true)
    bone.position.set(...at)
    above?.worldToLocal(bone.position)
    this.bones[name] = bone
    this.root.updateMatrixWorld(true)
    return this
  }

  /** A painted piece in room coordinates that moves with a bone. */
  add(bone: string, geometry: BufferGeometry, paint: Paint): this {
    let at = this.#names.indexOf(bone)
    if (at < 0) at = this.#names.push(bone) - 1
    const piece = painted(geometry, paint)
    const { count } = piece.attributes.position!
    const weights = new Float32Array(count * 4)
    for (let i = 0; i < count; i++) weights[i * 4] = 1
    piece.setAttribute(
      'skinIndex',
      new BufferAttribute(
        new Float32Array(count * 4).map((_, i) => (i % 4 ? 0 : at)),
        4,
      ),
    )
    piece.setAttribute('skinWeight', new BufferAttribute(weights, 4))
    this.#pieces.push(piece)
    return this
  }

  /** Makes the mesh out of all pieces. */
  build(name: string, material: Material = toon()): Group {
    const mesh = new SkinnedMesh(weld(merged(this.#pieces, material)), material)
    mesh.name = name
    this.root.add(mesh)
    this.root.updateMatrixWorld(true)
    const bones = this.#names.map((bone) => this.bones[bone]!)
    mesh.bind(
      new Skeleton(
        bones,
        bones.map((bone) => bone.matrixWorld.clone().invert()),
      ),
      new Matrix4(),
    )
    this.#pieces = []
    this.#names = []
    return this.root
  }
}
