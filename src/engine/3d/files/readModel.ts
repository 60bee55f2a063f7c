/*
 * Builds a three.js tree from an unpacked model. Textures are decoded first, then materials and
 * nodes are made, so that each step can look up the results of the one before by their number in
 * the file. Only then are the nodes joined into a tree and the skins bound, as both may refer to
 * any node. Positions and picture coordinates come from the widened floats of the unpacked model,
 * while the other vertex numbers are copied from the binary part in their short form.
 */
import {
  Bone,
  BufferAttribute,
  BufferGeometry,
  ClampToEdgeWrapping,
  DoubleSide,
  FrontSide,
  Group,
  Matrix4,
  Mesh,
  MeshBasicMaterial,
  NoColorSpace,
  Object3D,
  PerspectiveCamera,
  RepeatWrapping,
  SkinnedMesh,
  Sphere,
  Texture,
  Vector3,
} from 'three'
import { decodeClip } from './toClip'
import { accessorNumbers, splitGlb } from './Glb'
import type { GlbJson, GlbMaterial, GlbMesh, GlbNode, GlbPrimitive } from './Glb'
import type { UnpackedModel } from './packing'
import { BonedMesh } from '../BonedMesh'
import { PaletteSkeleton } from '../PaletteSkeleton'
import type { AnimationClip } from 'three'

/** Turns the bytes of a WebP picture into a texture, or into what one can hold; `premultiply` is asked for layers that blend. */
export type ImageDecoder = (webp: Uint8Array, premultiply: boolean) => Promise<TexImageSource | Texture>

const decodeInBrowser: ImageDecoder = (webp, premultiply) =>
  createImageBitmap(new Blob([webp as Uint8Array<ArrayBuffer>], { type: 'image/webp' }), {
    premultiplyAlpha: premultiply ? 'premultiply' : 'none',
  })

/** What the root of a loaded model carries in `userData`. */
export interface ModelData {
  /** Clips that belong to the model itself; present when it has an animator from the start. */
  clips?: AnimationClip[]
  /** Name of the clip that plays when no other is asked for. */
  defaultClip?: string
  /** Triangles of the bare body that this item covers: one bit each, as base64. */
  hide?: string
  /**
   * Whatever else the scene's extras hold is passed on under its own name.
   */
  [key: string]: unknown
}

/**
 * Reads an unpacked ".mdl" or ".ls" file. Positions come out in metres, `color` is always there (white when the file has none)
 * and v counts from the picture's upper edge. A mesh with several materials stays one mesh with groups. Every material
 * is a plain `MeshBasicMaterial` whose `map` is set and whose `userData` holds the numbers of the game's own shading.
 */
export async function readModel(model: UnpackedModel, decodeImage: ImageDecoder = decodeInBrowser): Promise<Group> {
  const { json, bin } = splitGlb(model.glb)
  const textures = await readTextures(json, bin, decodeImage)
  const materials = (json.materials ?? []).map((m) => readMaterial(m, textures))
  // A node becomes a `Bone` only when some skin lists it, so this must be known before the nodes
  // are made.
  const joints = new Set((json.skins ?? []).flatMap((skin) => skin.joints))
  // Keeps the order of `json.nodes`, with null for nameless mesh nodes, so that a node's number in
  // the file finds its object here.
  const nodes = json.nodes.map((node, i) => makeNode(json, bin, model, node, joints.has(i), materials))

  // Adds a node and everything below it. Children that are null are passed over, since their mesh
  // already sits in the parent.
  const attach = (parent: Object3D, index: number) => {
    const object = nodes[index]!
    parent.add(object)
    for (const child of json.nodes[index]!.children ?? []) if (nodes[child]) attach(object, child)
  }
  const root = new Group()
  const { nodes: top, extras = {} } = json.scenes[json.scene]!
  for (const index of top) attach(root, index)
  json.nodes.forEach((node, i) => {
    if (node.skin !== undefined) bindSkin(json, bin, nodes as Object3D[], nodes[i] as SkinnedMesh, node.skin)
  })

  // `clips` is taken out first, so that the raw list of buffer views doesn't land in `userData`;
  // the decoded clips take its place.
  const { clips, ...rest } = extras as { clips?: { name: string; bufferView: number }[] }
  Object.assign(root.userData, rest)
  if (clips) root.userData.clips = clips.map((c) => decodeClip(viewBytes(json, bin, c.bufferView), c.name))
  return root
}

/**
 * Shares memory with the file; nothing is copied.
 */
function viewBytes(json: GlbJson, bin: Uint8Array, index: number): Uint8Array {
  const { byteOffset, byteLength } = json.bufferViews[index]!
  return bin.subarray(byteOffset, byteOffset + byteLength)
}

function readTextures(json: GlbJson, bin: Uint8Array, decodeImage: ImageDecoder): Promise<Texture[]> {
  // Numbers of textures, not of images, used by materials marked `flat`: their colours must be
  // multiplied by opacity while decoding.
  const blended = new Set<number>()
  for (const material of json.materials ?? []) {
    const map = material.pbrMetallicRoughness?.baseColorTexture
    if (map && material.extras?.flat) blended.add(map.index)
  }
  // All pictures are decoded side by side but stay in the file's order. If one fails, reading the
  // whole model fails.
  return Promise.all(
    (json.textures ?? []).map(async ({ sampler, extensions }, i) => {
      const image = json.images![extensions.EXT_texture_webp.source]!
      const decoded = await decodeImage(viewBytes(json, bin, image.bufferView), blended.has(i))
      const texture = decoded instanceof Texture ? decoded : new Texture(decoded)
      const { wrapS, wrapT } = json.samplers![sampler]!
      // 10497 is glTF's number for repeating; every other value, mirrored repeating included, ends
      // up as clamping.
      texture.wrapS = wrapS === 10497 ? RepeatWrapping : ClampToEdgeWrapping
      texture.wrapT = wrapT === 10497 ? RepeatWrapping : ClampToEdgeWrapping
      texture.colorSpace = NoColorSpace
      // The file's v counts from the upper edge, so the picture must not be turned over on upload.
      texture.flipY = false
      // A texture made by hand isn't uploaded until this is set.
      texture.needsUpdate = true
      return texture
    }),
  )
}

/**
 * Called once for each material in the file; meshes that name the same material share the
 * resulting object.
 */
function readMaterial(source: GlbMaterial, textures: Texture[]): MeshBasicMaterial {
  const map = source.pbrMetallicRoughness?.baseColorTexture
  const material = new MeshBasicMaterial({
    name: source.name ?? '',
    map: map ? textures[map.index]! : null,
    side: source.doubleSided ? DoubleSide : FrontSide,
    transparent: source.alphaMode === 'BLEND',
    alphaTest: source.alphaMode === 'MASK' ? 0.5 : 0,
    vertexColors: true,
  })
  // A copy of the top level only: nested values are still those of the parsed description.
  material.userData = { ...source.extras }
  return material
}

function makeNode(
  json: GlbJson,
  bin: Uint8Array,
  model: UnpackedModel,
  node: GlbNode,
  isBone: boolean,
  materials: MeshBasicMaterial[],
) {
  // Nameless nodes only hold the scale of their parent's numbers.
  if (!node.name && node.mesh !== undefined) return null
  // A named node takes over the mesh of its nameless child. The child's scale can be dropped
  // because the widened positions are already in metres.
  const inner = node.children?.map((i) => json.nodes[i]!).find((child) => !child.name && child.mesh !== undefined)
  const mesh = node.mesh ?? inner?.mesh
  let object: Object3D
  if (mesh !== undefined) object = readMesh(json, bin, model, json.meshes![mesh]!, materials, node.skin !== undefined)
  else if (node.camera !== undefined) {
    // glTF gives the angle in radians, three wants degrees: 0.8 becomes about 45.8. The aspect
    // starts at 1, as the description read here has none.
    const { yfov, znear, zfar } = json.cameras![node.camera]!.perspective
    object = new PerspectiveCamera((yfov * 180) / Math.PI, 1, znear, zfar)
  } else object = isBone ? new Bone() : new Object3D()
  object.name = node.name ?? ''
  if (node.translation) object.position.fromArray(node.translation)
  if (node.rotation) object.quaternion.fromArray(node.rotation)
  if (node.scale) object.scale.fromArray(node.scale)
  // These two become real properties of the object; the remaining extras go to `userData`.
  const {
    visible = true,
    renderOrder = 0,
    ...userData
  } = (node.extras ?? {}) as { visible?: boolean; renderOrder?: number }
  object.visible = visible
  object.renderOrder = renderOrder
  Object.assign(object.userData, userData)
  return object
}

/**
 * Vertices and morph targets are taken from the first primitive alone. The others must use the
 * same vertices and add just their triangles and material.
 */
function readMesh(
  json: GlbJson,
  bin: Uint8Array,
  model: UnpackedModel,
  source: GlbMesh,
  materials: MeshBasicMaterial[],
  skinned: boolean,
) {
  const { floats, balls } = model
  const { targetNames } = source.extras
  const first = source.primitives[0]!
  const geometry = new BufferGeometry()
  /** Short numbers go to the graphics card as they are; padding makes a vec3 four wide, which shaders do not notice. */
  const shorts = (index: number) => {
    // The copy keeps the attribute from holding on to the memory of the whole file.
    const { numbers, width, accessor } = accessorNumbers(json, bin, index)
    return new BufferAttribute(numbers.slice(), width, accessor.normalized)
  }
  const { POSITION, NORMAL, TEXCOORD_0, COLOR_0, COLOR_1, JOINTS_0, WEIGHTS_0 } = first.attributes as Record<
    string,
    number | undefined
  >
  // Uses the model's own array without copying, so changes to the attribute also show in
  // `model.floats`.
  const position = new BufferAttribute(floats[POSITION!]!, 3)
  geometry.setAttribute('position', position)
  const [x, y, z, radius] = balls[POSITION!]!
  // The ball was measured during unpacking, which spares three from going through all vertices for
  // it.
  geometry.boundingSphere = new Sphere(new Vector3(x, y, z), radius)
  if (NORMAL !== undefined) geometry.setAttribute('normal', shorts(NORMAL))
  geometry.setAttribute(
    'uv',
    new BufferAttribute(TEXCOORD_0 === undefined ? new Float32Array(position.count * 2) : floats[TEXCOORD_0]!, 2),
  )
  // The materials multiply by vertex colour, so a mesh without colours gets white: 255,
  // normalized, reads as 1.
  geometry.setAttribute(
    'color',
    COLOR_0 === undefined
      ? new BufferAttribute(new Uint8Array(position.count * 4).fill(255), 4, true)
      : shorts(COLOR_0),
  )
  if (COLOR_1 !== undefined) geometry.setAttribute('glow', shorts(COLOR_1))
  if (JOINTS_0 !== undefined) geometry.setAttribute('skinIndex', shorts(JOINTS_0))
  if (WEIGHTS_0 !== undefined) geometry.setAttribute('skinWeight', shorts(WEIGHTS_0))
  if (targetNames) {
    // The targets hold offsets to add to the resting position, not finished places.
    geometry.morphTargetsRelative = true
    geometry.morphAttributes.position = first.targets!.map((target, i) => {
      const moves = new BufferAttribute(floats[target.POSITION!]!, 3)
      // Three builds its dictionary of morph targets from these names when the mesh is
      // constructed, so they must be set before that.
      moves.name = targetNames[i]!
      return moves
    })
  }
  readTriangles(json, bin, geometry, source.primitives)

  const list = source.primitives.map((p) =>
    p.material === undefined ? new MeshBasicMaterial() : materials[p.material]!,
  )
  // A list of materials draws only through groups, and `readTriangles` adds groups just when there
  // are several primitives; a single material must therefore stand alone.
  const material = list.length > 1 ? list : list[0]!
  const mesh = skinned ? new BonedMesh(geometry, material) : new Mesh(geometry, material)
  // The bounding ball fits the resting pose. Bones can carry the body out of it, and it would
  // vanish while still in the picture.
  if (skinned) mesh.frustumCulled = false
  return mesh
}

/**
 * Joins the triangles of all primitives into one index, with a group for each when there are
 * several. Lists of 300 and 120 numbers give groups starting at 0 and 300, and the group's
 * material number is the primitive's place in the list.
 */
function readTriangles(json: GlbJson, bin: Uint8Array, geometry: BufferGeometry, primitives: GlbPrimitive[]) {
  const lists = primitives.map((p) => accessorNumbers(json, bin, p.indices).numbers)
  // Sixteen bits for each number, so a mesh may have at most 65536 vertices.
  const index = new Uint16Array(lists.reduce((sum, list) => sum + list.length, 0))
  let start = 0
  lists.forEach((list, i) => {
    index.set(list, start)
    if (lists.length > 1) geometry.addGroup(start, list.length, i)
    start += list.length
  })
  geometry.setIndex(new BufferAttribute(index, 1))
}

/**
 * Ties a skinned mesh to its joints. The order of `joints` must be kept, because the `skinIndex`
 * numbers of the vertices count in it and the matrices follow it.
 */
function bindSkin(json: GlbJson, bin: Uint8Array, nodes: Object3D[], mesh: SkinnedMesh, index: number) {
  const { joints, inverseBindMatrices } = json.skins![index]!
  const { numbers } = accessorNumbers(json, bin, inverseBindMatrices)
  const { step } = json.meshes![json.nodes[nodes.indexOf(mesh)]!.mesh!]!.extras
  // The file's matrices expect positions in stored units, but the geometry is in metres. With a
  // step of 0.001, a place at 1.5 m is first turned back into 1500 units, then moved into the
  // joint's space.
  const toUnits = new Matrix4().makeScale(1 / step, 1 / step, 1 / step)
  const inverses = joints.map((_, i) => new Matrix4().fromArray(numbers as Float32Array, i * 16).multiply(toUnits))
  // Given no bind matrix, three's own `bind` would take the mesh's world matrix and work out the
  // inverses anew, losing those from the file; the identity prevents both.
  mesh.bind(
    new PaletteSkeleton(
      joints.map((j) => nodes[j] as Bone),
      inverses,
    ),
    new Matrix4(),
  )
}
