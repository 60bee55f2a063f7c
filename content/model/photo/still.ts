/*
 * Works out on the processor where the vertices of meshes stand once expressions, bones and
 * transforms have acted on them. `stillOf` does this for one mesh, and the photograph, `freeze`
 * and `pointsOf` build on its arrays. It reads world matrices without refreshing them, so
 * `updateMatrixWorld(true)` has to run on the object first, as those callers do. Hidden objects,
 * and whatever hangs below them, are left out by `meshesOf`.
 */
import { BufferAttribute, BufferGeometry, Group, Matrix4, Mesh, SkinnedMesh } from 'three'
import type { Object3D } from 'three'

export interface Still {
  /** Places and normals in the room, three numbers a vertex. */
  places: Float32Array
  normals: Float32Array
  count: number
}

const bone = new Matrix4()

/** Where the points of a mesh stand now: expressions, then bones, then the mesh's own place. */
export function stillOf(mesh: Mesh): Still {
  const { position, normal, skinIndex, skinWeight } = mesh.geometry.attributes
  const count = position!.count
  const places = new Float32Array(count * 3)
  const normals = new Float32Array(count * 3)
  for (let i = 0; i < count; i++) {
    for (let k = 0; k < 3; k++) {
      places[i * 3 + k] = position!.getComponent(i, k)
      normals[i * 3 + k] = normal ? normal.getComponent(i, k) : 0
    }
  }
  // Targets are added as offsets to the rest places, scaled by their influence. Normals are not
  // changed by them.
  mesh.geometry.morphAttributes.position?.forEach((move, t) => {
    const amount = mesh.morphTargetInfluences?.[t]
    if (amount)
      for (let i = 0; i < count; i++) for (let k = 0; k < 3; k++) places[i * 3 + k]! += amount * move.getComponent(i, k)
  })

  let matrices = new Float32Array(mesh.matrixWorld.elements)
  const skinned = mesh instanceof SkinnedMesh
  if (skinned) {
    const { bones, boneInverses } = mesh.skeleton
    matrices = new Float32Array(bones.length * 16)
    // The bones' world matrices already lead into the room, so the mesh's own world matrix is not
    // applied as well. `toArray` copies each product out before the shared `bone` is overwritten.
    bones.forEach((b, i) => {
      bone
        .multiplyMatrices(b.matrixWorld, boneInverses[i]!)
        .multiply(mesh.bindMatrix)
        .toArray(matrices, i * 16)
    })
  }
  // Adds one matrix's weighted share to a vertex; `m` is where its 16 numbers start, column after
  // column. Normals skip the translation and are not brought back to unit length, so whoever uses
  // them must do that.
  const add = (at: number, m: number, w: number, x: number, y: number, z: number, a: number, b: number, c: number) => {
    for (let k = 0; k < 3; k++) {
      const i = matrices[m + k]!
      const j = matrices[m + 4 + k]!
      const l = matrices[m + 8 + k]!
      places[at + k]! += w * (i * x + j * y + l * z + matrices[m + 12 + k]!)
      normals[at + k]! += w * (i * a + j * b + l * c)
    }
  }
  for (let i = 0; i < count; i++) {
    const at = i * 3
    const x = places[at]!
    const y = places[at + 1]!
    const z = places[at + 2]!
    const a = normals[at]!
    const b = normals[at + 1]!
    const c = normals[at + 2]!
    // `add` accumulates, so the old values are read first and then cleared; otherwise the unposed
    // point would be counted in.
    places.fill(0, at, at + 3)
    normals.fill(0, at, at + 3)
    if (!skinned) add(at, 0, 1, x, y, z, a, b, c)
    else {
      for (let k = 0; k < 4; k++) {
        // Weights are used as they come and should sum to 1. With 0.75 on a bone that leaves x at
        // 2 and 0.25 on one that moves it to 6, x becomes 1.5 + 1.5 = 3.
        const weight = skinWeight!.getComponent(i, k)
        if (weight) add(at, skinIndex!.getComponent(i, k) * 16, weight, x, y, z, a, b, c)
      }
    }
  }
  return { places, normals, count }
}

/** All visible meshes below an object. */
export function meshesOf(object: Object3D): Mesh[] {
  const meshes: Mesh[] = []
  object.traverseVisible((o) => {
    if (o instanceof Mesh) meshes.push(o)
  })
  return meshes
}

export interface FreezeOptions {
  /** Only meshes of these names. */
  names?: string[]
  /** Keeps triangles by the rest place of their first point. */
  where?: (x: number, y: number, z: number) => boolean
}

/** A copy of plain meshes with the pose worked in, free to turn, scale and cut. */
export function freeze(object: Object3D, { names, where }: FreezeOptions = {}): Group {
  object.updateMatrixWorld(true)
  const out = new Group()
  for (const mesh of meshesOf(object)) {
    if (names && !names.includes(mesh.name)) continue
    const source = mesh.geometry
    const { places, normals, count } = stillOf(mesh)
    const geometry = new BufferGeometry()
    geometry.setAttribute('position', new BufferAttribute(places, 3))
    geometry.setAttribute('normal', new BufferAttribute(normals, 3))
    // These attributes are shared with the source, not copied: writing to them changes both
    // meshes.
    for (const name of ['uv', 'color'])
      if (source.attributes[name]) geometry.setAttribute(name, source.attributes[name])
    const index = source.index ? Array.from(source.index.array) : Array.from({ length: count }, (_, i) => i)
    if (where) {
      const rest = source.attributes.position!
      const keep = (i: number) => where(rest.getX(i), rest.getY(i), rest.getZ(i))
      // Each entry is judged by the first of its triangle: entries 6, 7 and 8 all ask about entry
      // 6, so triangles stay whole. Cutting shifts the entries, so the source's group ranges would
      // no longer fit and are carried over only when nothing is cut.
      geometry.setIndex(index.filter((_, i) => keep(index[i - (i % 3)]!)))
    } else {
      geometry.setIndex(index)
      for (const { start, count: length, materialIndex } of source.groups)
        geometry.addGroup(start, length, materialIndex)
    }
    // The copy keeps an identity transform because its points are already in room coordinates. The
    // material is shared with the source.
    const copy = new Mesh(geometry, mesh.material)
    copy.name = mesh.name
    copy.renderOrder = mesh.renderOrder
    out.add(copy)
  }
  return out
}

/** Every point of an object as it stands, for framing it. */
export function pointsOf(object: Object3D): Float32Array {
  object.updateMatrixWorld(true)
  const lists = meshesOf(object).map((mesh) => {
    const { places } = stillOf(mesh)
    const { index } = mesh.geometry
    if (!index) return places
    // Vertices that no triangle uses would distort the framing; shared ones are listed once.
    const used = [...new Set(index.array)]
    return Float32Array.from({ length: used.length * 3 }, (_, i) => places[used[Math.floor(i / 3)]! * 3 + (i % 3)]!)
  })
  const out = new Float32Array(lists.reduce((sum, list) => sum + list.length, 0))
  let at = 0
  for (const list of lists) {
    out.set(list, at)
    at += list.length
  }
  return out
}
