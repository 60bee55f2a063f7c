import { Matrix4, SkinnedMesh, Vector2, Vector3 } from 'three'
import type { BufferAttribute, Color, Mesh, Ray } from 'three'
import { MathUtil } from '../../core/util/MathUtil'
import type { TriangleHit } from '../../core/util/MathUtil'
import { DebugLines } from '../../engine/3d/DebugLines'

interface VertInfo {
  index: number
  position: Vector3
}

/** Copies of what is read again and again, kept as long as the mesh lives. */
interface MeshCache {
  /** Where the vertices are now, in the room; for plain meshes in the mesh's own space. */
  world: Float32Array
  /** Distinct vertices of each sub-mesh, ascending. */
  verts: (Uint16Array | undefined)[]
}

const caches = new WeakMap<Mesh, MeshCache>()

const inverse = new Matrix4()
const from = new Vector3()
const to = new Vector3()
const direction = new Vector3()
const point = new Vector3()
const corners = [new Vector3(), new Vector3(), new Vector3()] as const
const hit: TriangleHit = { t: 0, u: 0, v: 0, p: new Vector3() }
const boneMatrices: Matrix4[] = []

/** Finds the place in a mesh's picture that lies under a ray, also on a mesh that moves with bones and expressions. */
export class MeshPicker {
  /** Seconds for which the moved vertices are used again. */
  static skinnedVertsWorldPosCalcDeltaTime = 0.1
  private static nextCalcTime = 0

  private static cacheOf(mesh: Mesh): MeshCache {
    let cache = caches.get(mesh)
    if (!cache) {
      const world = Float32Array.from(mesh.geometry.attributes.position!.array as Float32Array)
      caches.set(mesh, (cache = { world, verts: [] }))
    }
    return cache
  }

  /** Number of sub-meshes. */
  private static partsOf(mesh: Mesh): number {
    return Math.max(mesh.geometry.groups.length, 1)
  }

  static getIndicesInSubMesh(mesh: Mesh, part: number): { indices: Uint16Array; start: number; end: number } {
    const indices = mesh.geometry.index!.array as Uint16Array
    const group = mesh.geometry.groups[part]
    return group
      ? { indices, start: group.start, end: group.start + group.count }
      : { indices, start: 0, end: indices.length }
  }

  static getVertsInSubMesh(mesh: Mesh, part: number): Uint16Array {
    const { verts } = this.cacheOf(mesh)
    if (!verts[part]) {
      const { indices, start, end } = this.getIndicesInSubMesh(mesh, part)
      verts[part] = Uint16Array.from(new Set(indices.subarray(start, end))).sort()
    }
    return verts[part]
  }

  static getVertsWorldLocationCache(mesh: Mesh): Float32Array {
    return this.cacheOf(mesh).world
  }

  /** Moves the vertices of the chosen sub-meshes as the graphics card does; at most every tenth of a second. */
  static calcSkinnedMeshVerts(mesh: SkinnedMesh, subMeshes?: readonly number[], force = false): void {
    const now = Date.now()
    if (!force && now < this.nextCalcTime) return
    this.nextCalcTime = now + this.skinnedVertsWorldPosCalcDeltaTime * 1000
    const { world } = this.cacheOf(mesh)
    const { bones, boneInverses } = mesh.skeleton
    for (let bone = 0; bone < bones.length; bone++) {
      boneMatrices[bone] ??= new Matrix4()
      boneMatrices[bone].multiplyMatrices(bones[bone]!.matrixWorld, boneInverses[bone]!)
    }
    for (let part = 0; part < this.partsOf(mesh); part++) {
      if (subMeshes && !subMeshes.includes(part)) continue
      for (const vertex of this.getVertsInSubMesh(mesh, part)) {
        moveVertex(mesh, vertex, point)
        point.toArray(world, vertex * 3)
      }
    }
  }

  /** The place (u, v) under the ray, or that of the nearest vertex at the rim; nothing when the ray passes too far off. */
  static pickUVInDistance(mesh: Mesh, ray: Ray, maxDistance = 0.1, subMeshes?: readonly number[]): Vector2 | undefined {
    const skinned = mesh instanceof SkinnedMesh
    if (skinned) this.calcSkinnedMeshVerts(mesh, subMeshes)
    this.toMeshSpace(mesh, ray)
    const nearest = this.nearestVertex(mesh, maxDistance, subMeshes)
    if (nearest < 0) return undefined
    const uv = mesh.geometry.attributes.uv as BufferAttribute
    const { world } = this.cacheOf(mesh)
    direction.copy(to).sub(from)
    for (let part = 0; part < this.partsOf(mesh); part++) {
      if (subMeshes && !subMeshes.includes(part)) continue
      const { indices, start, end } = this.getIndicesInSubMesh(mesh, part)
      for (let at = start; at < end; at += 3) {
        const a = indices[at]!
        const b = indices[at + 1]!
        const c = indices[at + 2]!
        if (a !== nearest && b !== nearest && c !== nearest) continue
        corners[0].fromArray(world, a * 3)
        corners[1].fromArray(world, b * 3)
        corners[2].fromArray(world, c * 3)
        if (!MathUtil.intersectTriangle(from, direction, ...corners, hit)) continue
        const rest = 1 - hit.u - hit.v
        return new Vector2(
          uv.getX(a) * rest + uv.getX(b) * hit.u + uv.getX(c) * hit.v,
          uv.getY(a) * rest + uv.getY(b) * hit.u + uv.getY(c) * hit.v,
        )
      }
    }
    return new Vector2(uv.getX(nearest), uv.getY(nearest))
  }

  /** Two points of the ray's line, in the space in which the vertices are kept. */
  private static toMeshSpace(mesh: Mesh, ray: Ray): void {
    from.copy(ray.origin)
    to.copy(ray.origin).add(ray.direction)
    if (mesh instanceof SkinnedMesh) return
    mesh.updateWorldMatrix(true, false)
    inverse.copy(mesh.matrixWorld).invert()
    from.applyMatrix4(inverse)
    to.applyMatrix4(inverse)
  }

  private static nearestVertex(mesh: Mesh, maxDistance: number, subMeshes?: readonly number[]): number {
    const { world } = this.cacheOf(mesh)
    let best = maxDistance * maxDistance
    let nearest = -1
    direction.copy(to).sub(from).normalize()
    for (let part = 0; part < this.partsOf(mesh); part++) {
      if (subMeshes && !subMeshes.includes(part)) continue
      const verts = this.getVertsInSubMesh(mesh, part)
      for (let index = verts.length - 1; index >= 0; index--) {
        const vertex = verts[index]!
        const distance = point
          .fromArray(world, vertex * 3)
          .sub(from)
          .cross(direction)
          .lengthSq()
        if (distance > best) continue
        best = distance
        nearest = vertex
      }
    }
    return nearest
  }

  /** The vertex nearest to the ray's line, and where it is in the room. */
  static getMeshNearestVertInfo(
    mesh: Mesh,
    ray: Ray,
    maxDistance = 0.1,
    subMeshes?: readonly number[],
  ): VertInfo | undefined {
    this.toMeshSpace(mesh, ray)
    const index = this.nearestVertex(mesh, maxDistance, subMeshes)
    if (index < 0) return undefined
    const position = new Vector3().fromArray(this.cacheOf(mesh).world, index * 3)
    return { index, position: mesh instanceof SkinnedMesh ? position : position.applyMatrix4(mesh.matrixWorld) }
  }

  static getSkinnedMeshNearestVertInfo(
    mesh: SkinnedMesh,
    ray: Ray,
    maxDistance = 0.1,
    subMeshes?: readonly number[],
  ): VertInfo | null {
    this.calcSkinnedMeshVerts(mesh, subMeshes)
    return this.getMeshNearestVertInfo(mesh, ray, maxDistance, subMeshes) ?? null
  }

  /** Draws the moved triangles as lines, for the developers. */
  static debugSkinnedMesh(mesh: SkinnedMesh, color: Color, subMeshes?: readonly number[]): void {
    this.calcSkinnedMeshVerts(mesh, subMeshes, true)
    const { world } = this.cacheOf(mesh)
    const lines = DebugLines.on(mesh)
    for (let part = 0; part < this.partsOf(mesh); part++) {
      if (subMeshes && !subMeshes.includes(part)) continue
      const { indices, start, end } = this.getIndicesInSubMesh(mesh, part)
      for (let at = start; at < end; at += 3) {
        for (let side = 0; side < 3; side++) {
          from.fromArray(world, indices[at + side]! * 3)
          to.fromArray(world, indices[at + ((side + 1) % 3)]! * 3)
          lines.draw(from, to, color)
        }
      }
    }
  }
}

const moved = new Vector3()
const plain = new Vector3()

/** With expressions first, then with its four bones. */
function moveVertex(mesh: SkinnedMesh, vertex: number, out: Vector3): void {
  const { position, skinIndex, skinWeight } = mesh.geometry.attributes as Record<string, BufferAttribute>
  const morphs = mesh.geometry.morphAttributes.position
  plain.fromBufferAttribute(position!, vertex)
  for (let index = 0; morphs && index < morphs.length; index++) {
    const strength = mesh.morphTargetInfluences![index]!
    if (strength) plain.addScaledVector(moved.fromBufferAttribute(morphs[index] as BufferAttribute, vertex), strength)
  }
  out.set(0, 0, 0)
  for (let bone = 0; bone < 4; bone++) {
    const weight = skinWeight!.getComponent(vertex, bone)
    if (weight)
      out.addScaledVector(moved.copy(plain).applyMatrix4(boneMatrices[skinIndex!.getComponent(vertex, bone)]!), weight)
  }
}
