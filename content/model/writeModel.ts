/*
 * Turns a three.js object tree into a compressed model file. `writeModel` has a `Writer` build a
 * GLB, passes it through the vertex filter and gzips the result. The writer walks the tree depth
 * first, adding nodes, meshes, materials and pictures to one JSON object and their bytes to one
 * list of chunks; skins and clips follow, and `write` joins everything at the end. Entries refer
 * to each other by their place in these lists, so the lists may only grow. Positions, picture
 * coordinates, normals, colours and weights are stored as small integers, with the scale needed to
 * read them back.
 */
import { constants, gzipSync } from 'node:zlib'
import { Bone, DoubleSide, Matrix4, Mesh, PerspectiveCamera, RepeatWrapping, SkinnedMesh } from 'three'
import type { BufferAttribute, BufferGeometry, Material, MeshBasicMaterial, Object3D, Texture } from 'three'
import sharp from 'sharp'
import { encodeClip, filterVertices } from '../../src/engine/3d/files'
import type { ClipSource } from '../../src/engine/3d/files'
import { COMPONENT_TYPES, ITEM_SIZE, joinGlb } from '../../src/engine/3d/files/Glb'
import { thirdPart } from '../../src/engine/3d/files/vertexFilter'
import type { GlbAccessor, GlbArray, GlbJson, GlbMesh, GlbNode } from '../../src/engine/3d/files/Glb'
import { boneWeights } from './boneWeights'
import { pixelsOf } from './picture'
import { firstsAtPlace, HAIR } from './seams'

// Holds for the whole process: each picture is worked on by one thread.
sharp.concurrency(1)

export interface WebpOptions {
  /** Share of the drawn size that is stored. */
  scale?: number
  /**
   * From 1 to 100; both qualities are 80 when left out.
   */
  quality?: number
  alphaQuality?: number
  /** From 0 to 6: more takes longer and makes the file a little smaller. */
  effort?: number
}

/**
 * These settings hold for every mesh of the model. Without `step` each mesh gets its own,
 * according to its size.
 */
export interface ModelOptions {
  /** Metres a unit of the stored positions: 0.1 mm unless the model is larger than 3.2 m. */
  step?: number
  /** Steps a picture is wide; 2048 allows 16 repeats. Faces take 16384. */
  uvUnits?: number
  /** Steps of 1/255 in which bone weights are stored. Finer ones move wide cloth more evenly. */
  weightStep?: number
  /** How pictures are stored; a function may choose for each. */
  pictures?: WebpOptions | ((texture: Texture) => WebpOptions)
  /** Clips of the model itself, the first one playing by itself: the game then finds an animator on its root. */
  clips?: Record<string, ClipSource>
  /** Triangles of the bare body that this item covers, as `hiddenSkin` tells them. */
  hide?: string
  /** Further JSON for the root's `userData`. */
  data?: Record<string, unknown>
}

/** A picture as WebP. Straight alpha on purpose: lossy WebP ruins premultiplied pictures. */
export async function webpOf(texture: Texture, options: WebpOptions = {}) {
  const { scale = 1, quality = 80, alphaQuality = 80, effort = 6 } = options
  const { width, height, data } = pixelsOf(texture)
  let image = sharp(Buffer.from(data), { raw: { width, height, channels: 4 } })
  // Pictures are only ever made smaller: 0.5 turns 512 × 256 into 256 × 128, while 1 or more
  // leaves the size alone.
  if (scale < 1) image = image.resize(Math.round(width * scale), Math.round(height * scale), { kernel: 'lanczos3' })
  // Every fourth byte is an alpha value. The search ends at the first that is not 255, and only a
  // fully opaque picture loses its alpha channel.
  let solid = true
  for (let i = 3; i < data.length && solid; i += 4) solid = data[i] === 255
  if (solid) image = image.removeAlpha()
  return image.webp({ quality, alphaQuality, effort }).toBuffer()
}

/**
 * The bytes of an ".mdl" (or ".ls") file. `root` stands for the model's root: its own place is left out, its children
 * become the root's direct children, and everything below them is kept by name: bones, sockets, cameras, and `userData`.
 */
export async function writeModel(root: Object3D, options: ModelOptions = {}): Promise<Uint8Array> {
  // Vertices are stored as small differences, for which this strategy is made.
  const packing = { level: 9, memLevel: 7, strategy: constants.Z_FILTERED }
  return gzipSync(filterVertices((await writeGlb(root, options)).slice()), packing)
}

/** The same model as a plain GLB that any 3D tool opens. */
async function writeGlb(root: Object3D, options: ModelOptions = {}): Promise<Uint8Array> {
  return new Writer(options).write(root)
}

/**
 * Good for one file only: the lists, the chunks and the length keep growing and are never reset.
 */
class Writer {
  readonly #options: ModelOptions
  readonly #json: GlbJson = {
    asset: { version: '2.0' },
    scene: 0,
    scenes: [{ nodes: [] }],
    nodes: [],
    meshes: [],
    skins: [],
    materials: [],
    textures: [],
    samplers: [],
    images: [],
    cameras: [],
    accessors: [],
    bufferViews: [],
    buffers: [{ byteLength: 0 }],
    extensionsUsed: ['KHR_mesh_quantization', 'KHR_texture_transform', 'EXT_texture_webp'],
    extensionsRequired: ['KHR_mesh_quantization'],
  }
  readonly #chunks: Uint8Array[] = []
  /**
   * Length of all chunks with their padding, which is also where the next one begins.
   */
  #length = 0
  /**
   * Filled while walking the tree; `#skin` later looks up bones and meshes here.
   */
  readonly #nodes = new Map<Object3D, number>()
  /**
   * Holds promises rather than numbers, so a material asked for again joins the work already begun
   * and is written once.
   */
  readonly #materials = new Map<Material, Promise<number>>()
  /**
   * Keyed by the image, not by the texture: textures over one canvas share a single entry, which
   * the first of them settles.
   */
  readonly #pictures = new Map<unknown, Promise<number>>()

  constructor(options: ModelOptions) {
    this.#options = options
  }

  async write(root: Object3D): Promise<Uint8Array> {
    root.updateMatrixWorld(true)
    const scene = this.#json.scenes[0]!
    // A root that is itself a mesh is written as a node, or its geometry would be lost. One child
    // is awaited after the other, which keeps the order of nodes and chunks the same on every run.
    for (const child of root instanceof Mesh ? [root] : root.children) scene.nodes.push(await this.#node(child))
    // Skins wait until the whole tree is written, because a bone may come after the mesh that it
    // moves and has no node number before.
    for (const object of this.#nodes.keys()) if (object instanceof SkinnedMesh) this.#skin(object)
    const { clips, hide, data } = this.#options
    const names = Object.keys(clips ?? {})
    // `data` goes in first, so `hide`, `defaultClip` and `clips` win over entries of the same
    // name.
    const extras: Record<string, unknown> = { ...data }
    if (hide) extras.hide = hide
    if (clips) {
      extras.defaultClip = names[0]
      // The clips' bytes join the same binary part as the meshes, so this has to happen before
      // `bin` is sized.
      extras.clips = names.map((name) => ({ name, bufferView: this.#view(encodeClip(clips[name]!)) }))
    }
    if (Object.keys(extras).length) scene.extras = extras
    const bin = new Uint8Array(this.#length)
    let at = 0
    for (const chunk of this.#chunks) {
      bin.set(chunk, at)
      // Has to round up exactly as `#view` does, or the chunks would not lie where their views
      // point. The gaps stay zero.
      at += (chunk.length + 3) & ~3
    }
    this.#json.buffers[0]!.byteLength = bin.length
    // Empty lists are dropped, since glTF does not allow them.
    const filled = Object.entries(this.#json).filter(([, value]) => !Array.isArray(value) || value.length)
    return joinGlb(Object.fromEntries(filled) as unknown as GlbJson, bin)
  }

  async #node(object: Object3D): Promise<number> {
    const node: GlbNode = {}
    // The number is taken before the mesh and the children are written, so a parent comes before
    // everything below it.
    const index = this.#json.nodes.push(node) - 1
    this.#nodes.set(object, index)
    if (object.name) node.name = object.name
    // Six decimals, a thousandth of a millimetre for places; the plus sign drops trailing zeros.
    const short = (numbers: number[]) => numbers.map((x) => +x.toFixed(6))
    if (object.position.lengthSq()) node.translation = short(object.position.toArray())
    // A quaternion and its negative are the same rotation, hence the absolute value. What is left
    // out here turns by less than about 0.05 degrees.
    if (Math.abs(object.quaternion.w) < 0.9999999) node.rotation = object.quaternion.toArray()
    if (object.scale.toArray().some((x) => x !== 1)) node.scale = short(object.scale.toArray())
    // Visibility and drawing order have no field of their own in a glTF node, so they travel with
    // `userData`, and only where they differ from the default.
    const extras = {
      ...object.userData,
      ...(object.visible ? {} : { visible: false }),
      ...(object.renderOrder ? { renderOrder: object.renderOrder } : {}),
    }
    if (Object.keys(extras).length) node.extras = extras
    if (object instanceof PerspectiveCamera) {
      // three.js counts the angle in degrees, glTF in radians: 45 becomes 0.785398.
      const perspective = { yfov: +((object.fov * Math.PI) / 180).toFixed(6), znear: object.near, zfar: object.far }
      node.camera = this.#json.cameras!.push({ type: 'perspective', perspective }) - 1
    }
    const children: number[] = []
    if (object instanceof Mesh) {
      const mesh = await this.#mesh(object)
      const { step } = this.#json.meshes![mesh]!.extras
      // Units become metres in the bone matrices, or in a nameless node, so that the mesh's own children keep their size.
      if (object instanceof SkinnedMesh) node.mesh = mesh
      else children.push(this.#json.nodes.push({ mesh, scale: [step, step, step] }) - 1)
    }
    for (const child of object.children) children.push(await this.#node(child))
    if (children.length) node.children = children
    return index
  }

  async #mesh(object: Mesh): Promise<number> {
    const geometry = object.geometry as BufferGeometry
    const materials = [object.material].flat() as MeshBasicMaterial[]
    const total = geometry.index?.count ?? geometry.attributes.position!.count
    // Groups count only with a list of materials; a single material covers all triangles in one
    // group.
    const groups = Array.isArray(object.material) ? geometry.groups : [{ start: 0, count: total, materialIndex: 0 }]
    // Geometry without an index is treated as if it had one that counts 0, 1, 2 and so on.
    const all = geometry.index?.array ?? Uint32Array.from({ length: total }, (_, i) => i)

    // Vertices in the order of their first use: the packing relies on it.
    const to = new Map<number, number>()
    const order: number[] = []
    // `to` and `order` are shared by all groups, so every primitive can use the same attributes.
    // Indices 7, 3, 9, 3 become 0, 1, 2, 1 with `order` 7, 3, 9; vertices that no group uses are
    // dropped.
    const lists = groups.map(({ start, count }) =>
      Uint16Array.from(all.slice(start, start + count), (v) => {
        let at = to.get(v)
        if (at === undefined) {
          at = order.push(v) - 1
          to.set(v, at)
        }
        return at
      }),
    )
    // The highest index is then 65534, as glTF keeps 65535 free of vertices. Larger numbers would
    // have wrapped round in the 16-bit lists above, so such a mesh must not get any further.
    if (order.length > 65535) throw new Error(`Mesh "${object.name}" has ${order.length} vertices; 65535 fit`)

    if (!geometry.boundingBox) geometry.computeBoundingBox()
    const { min, max } = geometry.boundingBox!
    const reach = Math.max(...min.toArray().map(Math.abs), ...max.toArray().map(Math.abs))
    const { uvUnits = 2048 } = this.#options
    // Dividing by 32000 leaves some room below the 32767 of a 16-bit number: a reach of 6.4 m
    // gives steps of 0.2 mm, and anything up to 3.2 m gets 0.1 mm.
    const step = this.#options.step ?? Math.max(0.0001, reach / 32000)
    const firsts = firstsAtPlace(geometry.attributes.position as BufferAttribute, order)
    const mesh: GlbMesh = { name: object.name, primitives: [], extras: { step: +step.toPrecision(6), uvUnits } }

    // All groups share one list of picture coordinates, so the direction is settled once for the
    // mesh. A material without a picture does not stand in the way of flipping.
    const flip = materials.every((m) => m.map?.flipY ?? true)
    const attributes = this.#attributes(
      object,
      order,
      firsts,
      lists.flatMap((list) => [...list]),
      mesh.extras,
      flip,
    )
    // Morph targets use the same vertex order and the same `firsts` as the mesh, so each move
    // meets its own vertex and seams stay closed while morphing.
    const moves = geometry.morphAttributes.position ?? []
    const targets = moves.map((move) => ({
      POSITION: this.#places(move as BufferAttribute, order, firsts, step, object.name),
    }))
    if (targets.length) mesh.extras.targetNames = moves.map((move) => move.name)
    for (const [i, group] of groups.entries()) {
      mesh.primitives.push({
        attributes,
        indices: this.#numbers('SCALAR', lists[i]!),
        material: await this.#material(materials[group.materialIndex ?? 0]!),
        ...(targets.length ? { targets } : {}),
      })
    }
    return this.#json.meshes!.push(mesh) - 1
  }

  #attributes(
    object: Mesh,
    order: number[],
    firsts: Int32Array,
    triangles: number[],
    { step, uvUnits }: GlbMesh['extras'],
    flip: boolean,
  ): Record<string, number> {
    const { position, normal, uv, color, glow } = object.geometry.attributes as Record<string, BufferAttribute>
    const out: Record<string, number> = { POSITION: this.#places(position!, order, firsts, step, object.name) }
    // Goes through the vertices in their new order: `vertex` is the number in the source, `at` the
    // place in the packed array.
    const fill = <T extends GlbArray>(array: T, size: number, write: (vertex: number, at: number) => void) => {
      order.forEach((vertex, i) => write(vertex, i * size))
      return array
    }
    const n = order.length
    if (!normal) throw new Error(`Mesh "${object.name}" has no normals`)
    const normals = new Int8Array(n * 3)
    fill(normals, 3, (v, at) => {
      const exact = [normal.getX(v), normal.getY(v), normal.getZ(v)]
      // Scales the normal to length 127: (0.6, 0, 0.8) becomes 76, 0, 102. A zero normal is
      // divided by 1 instead and stays zero.
      const length = 127 / (Math.hypot(...exact) || 1)
      const [x, y, z] = exact.map((part) => Math.round(part * length)) as [number, number, number]
      // What the packing guesses takes no room, and one step beside it cannot be seen.
      const guess = Math.sign(z) * thirdPart(x, y)
      // With a guess of 90, a true 91 is stored as 90, while 92 is kept as it is.
      normals.set([x, y, Math.abs(guess - z) > 1 ? z : guess], at)
    })
    out.NORMAL = this.#numbers('VEC3', normals, true)
    if (uv) {
      const places = new Int16Array(n * 2)
      fill(places, 2, (v, at) => {
        for (let k = 0; k < 2; k++) {
          // glTF counts v from the top of the picture. With 2048 units a flipped v of 0.25 becomes
          // 0.75 × 2048 = 1536.
          const x = Math.round((k && flip ? 1 - uv.getY(v) : uv.getComponent(v, k)) * uvUnits)
          if (Math.abs(x) > 32767)
            throw new Error(`Mesh "${object.name}" repeats its picture too often for uvUnits ${uvUnits}`)
          places[at + k] = x
        }
      })
      // Left out when u and v are one and the same number throughout, as when all are zero.
      if (places.some((x) => x !== places[0])) out.TEXCOORD_0 = this.#numbers('VEC2', places)
    }
    const tints = (source: BufferAttribute) => {
      const colors = new Uint8Array(n * 4)
      // 64 shades a part: they pack well and nobody sees the difference.
      fill(colors, 4, (v, at) => {
        // 0.5 becomes shade 32 of 63, then 129.5, which the byte array cuts to 129; 0 and 1 come
        // out exactly as 0 and 255. Alpha keeps its full range and is 255 where the source has
        // none.
        for (let k = 0; k < 3; k++)
          colors[at + k] = (Math.round(Math.min(1, Math.max(0, source.getComponent(v, k))) * 63) * 255) / 63
        colors[at + 3] = source.itemSize > 3 ? Math.round(source.getW(v) * 255) : 255
      })
      return this.#numbers('VEC4', colors, true)
    }
    // White everywhere changes nothing when multiplied in, so it is not stored. Raw numbers are
    // compared: 255 in normalised bytes, or above 0.998 in floats.
    if (color && !color.array.every((x) => x > (color.normalized ? 254 : 0.998))) out.COLOR_0 = tints(color)
    // Light of lamps, which rooms show at night.
    if (glow) out.COLOR_1 = tints(glow)
    if (object instanceof SkinnedMesh) {
      const { weightStep = 16 } = this.#options
      const { joints, weights } = boneWeights(object.geometry.attributes as never, order, firsts, triangles, weightStep)
      out.JOINTS_0 = this.#numbers('VEC4', joints)
      out.WEIGHTS_0 = this.#numbers('VEC4', weights, true)
    }
    return out
  }

  /** Both sides of a seam are rounded alike, or what lies behind would shine through in dots. */
  #places(attribute: BufferAttribute, order: number[], firsts: Int32Array, step: number, name: string): number {
    // With steps of 0.0001, 0.123449 and 0.123451 would round to 1234 and 1235 and open a gap;
    // taking the first vertex's number gives 1234 for both. Each coordinate is checked again,
    // because in a morph target the two sides may move apart, and then each keeps its own.
    const places = new Int16Array(order.length * 3)
    order.forEach((vertex, i) => {
      const first = order[firsts[i]!]!
      for (let k = 0; k < 3; k++) {
        const own = attribute.getComponent(vertex, k)
        const other = attribute.getComponent(first, k)
        const x = Math.round((Math.abs(own - other) <= HAIR ? other : own) / step)
        // Written as a negation so that NaN is caught as well.
        if (!(Math.abs(x) <= 32767)) throw new Error(`Mesh "${name}" does not fit into steps of ${step} m`)
        places[i * 3 + k] = x
      }
    })
    return this.#numbers('VEC3', places)
  }

  #material(material: MeshBasicMaterial): Promise<number> {
    let index = this.#materials.get(material)
    if (!index) {
      // The place in the list is taken at once, so that the file does not depend on which picture is ready first.
      const entry: NonNullable<GlbJson['materials']>[number] = {}
      const at = this.#json.materials!.push(entry) - 1
      if (material.name) entry.name = material.name
      if (material.side === DoubleSide) entry.doubleSided = true
      // Blending goes first: a transparent material is never marked as a mask.
      if (material.transparent) entry.alphaMode = 'BLEND'
      else if (material.alphaTest) entry.alphaMode = 'MASK'
      // This is how toon numbers, the unlit mark and shine get into the file.
      entry.extras = { ...material.userData, ...(material.opacity < 1 ? { opacity: material.opacity } : {}) }
      const { map } = material
      index = (async () => {
        if (map) {
          // Undoes the integer coordinates when the model is read: 1536 / 2048 is 0.75 again.
          const scale = 1 / (this.#options.uvUnits ?? 2048)
          const baseColorTexture = {
            index: await this.#texture(map),
            extensions: { KHR_texture_transform: { scale: [scale, scale] } },
          }
          entry.pbrMetallicRoughness = { baseColorTexture }
        }
        return at
      })()
      this.#materials.set(material, index)
    }
    return index
  }

  #texture(map: Texture): Promise<number> {
    let index = this.#pictures.get(map.image)
    if (!index) {
      const { pictures } = this.#options
      index = webpOf(map, typeof pictures === 'function' ? pictures(map) : pictures).then((webp) => {
        const source = this.#json.images!.push({ mimeType: 'image/webp', bufferView: this.#view(webp) }) - 1
        // The glTF codes for repeating and for clamping to the edge; every mode but
        // `RepeatWrapping` is written as clamping.
        const wrap = (mode: number) => (mode === RepeatWrapping ? 10497 : 33071)
        const sampler = this.#json.samplers!.push({ wrapS: wrap(map.wrapS), wrapT: wrap(map.wrapT) }) - 1
        return this.#json.textures!.push({ sampler, extensions: { EXT_texture_webp: { source } } }) - 1
      })
      this.#pictures.set(map.image, index)
    }
    return index
  }

  #skin(mesh: SkinnedMesh) {
    const node = this.#json.nodes[this.#nodes.get(mesh)!]!
    const { step } = this.#json.meshes![node.mesh!]!.extras
    const toMetres = new Matrix4().makeScale(step, step, step)
    const { bones, boneInverses } = mesh.skeleton
    // Keeps the order of the skeleton, since the joint numbers stored with the vertices count
    // along this list. Every bone has to hang below the model's root.
    const joints = bones.map((bone: Bone) => {
      const index = this.#nodes.get(bone)
      if (index === undefined) throw new Error(`Bone "${bone.name}" of mesh "${mesh.name}" is not part of the model`)
      return index
    })
    // Read from right to left: stored steps become metres, then go into bind space, then into the
    // bone's own space. The clone is needed because `multiply` writes into its matrix, which
    // belongs to the skeleton.
    const matrices = boneInverses.flatMap((m) => m.clone().multiply(mesh.bindMatrix).multiply(toMetres).elements)
    node.skin =
      this.#json.skins!.push({ joints, inverseBindMatrices: this.#numbers('MAT4', Float32Array.from(matrices)) }) - 1
  }

  /**
   * Adds one accessor with a view of its own. `normalized` makes readers turn the integers back
   * into fractions, so a signed byte of 127 means 1.
   */
  #numbers(type: GlbAccessor['type'], numbers: GlbArray, normalized = false): number {
    const size = ITEM_SIZE[type]
    const bytes = numbers.BYTES_PER_ELEMENT
    const count = numbers.length / size
    // glTF wants each vertex to start at a multiple of four bytes: three 16-bit numbers take 6
    // bytes and are spread to 8, leaving a zero in fourth place. Index lists are scalars and must
    // stay tightly packed.
    const stride = (size * bytes + 3) & ~3
    const width = stride / bytes
    const padded = type !== 'SCALAR' && width !== size
    let data = numbers
    if (padded) {
      data = new (numbers.constructor as new (n: number) => GlbArray)(count * width)
      for (let i = 0; i < count; i++) for (let k = 0; k < size; k++) data[i * width + k] = numbers[i * size + k]!
    }
    // Looks at the same memory without copying it, so the array must not change until `write` has
    // put the file together.
    const view = this.#view(new Uint8Array(data.buffer, data.byteOffset, data.byteLength))
    if (padded) this.#json.bufferViews[view]!.byteStride = stride
    const code = Object.entries(COMPONENT_TYPES).find(([, ArrayType]) => numbers instanceof ArrayType)![0]
    const accessor: GlbAccessor = { bufferView: view, componentType: +code, count, type }
    if (normalized) accessor.normalized = true
    return this.#json.accessors.push(accessor) - 1
  }

  /**
   * The view tells the true length, while the running length is rounded up to a multiple of four:
   * after 5 bytes at 0 the next view begins at 8.
   */
  #view(bytes: Uint8Array): number {
    this.#chunks.push(bytes)
    const index = this.#json.bufferViews.push({ buffer: 0, byteOffset: this.#length, byteLength: bytes.length }) - 1
    this.#length += (bytes.length + 3) & ~3
    return index
  }
}
