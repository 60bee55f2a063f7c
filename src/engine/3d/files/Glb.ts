/** The part of the glTF 2.0 description that our models use. */
export interface GlbJson {
  asset: { version: string }
  scene: number
  /**
   * `nodes` holds the numbers of the top nodes; `extras` ends up in the `userData` of the model's
   * root, apart from its clips.
   */
  scenes: { nodes: number[]; extras?: Record<string, unknown> }[]
  nodes: GlbNode[]
  meshes?: GlbMesh[]
  /**
   * `joints` are numbers of nodes, `inverseBindMatrices` is the number of an accessor with one
   * MAT4 for each joint, in the same order.
   */
  skins?: { joints: number[]; inverseBindMatrices: number }[]
  materials?: GlbMaterial[]
  /**
   * The picture is named only inside the WebP extension, as a place in `images`.
   */
  textures?: { sampler: number; extensions: { EXT_texture_webp: { source: number } } }[]
  samplers?: { wrapS: number; wrapT: number }[]
  images?: { mimeType: string; bufferView: number }[]
  cameras?: { type: 'perspective'; perspective: { yfov: number; znear: number; zfar: number } }[]
  accessors: GlbAccessor[]
  /**
   * `byteStride` is the distance from one item to the next; without it the items lie close
   * together.
   */
  bufferViews: { buffer: number; byteOffset: number; byteLength: number; byteStride?: number }[]
  buffers: { byteLength: number }[]
  extensionsUsed?: string[]
  extensionsRequired?: string[]
}

export interface GlbNode {
  name?: string
  children?: number[]
  mesh?: number
  skin?: number
  camera?: number
  translation?: number[]
  rotation?: number[]
  scale?: number[]
  extras?: Record<string, unknown>
}

export interface GlbPrimitive {
  /**
   * From a name such as POSITION to the number of its accessor.
   */
  attributes: Record<string, number>
  indices: number
  material?: number
  targets?: Record<string, number>[]
}

export interface GlbMesh {
  name?: string
  primitives: GlbPrimitive[]
  /**
   * `step` is the length in metres of one unit of the stored positions; `uvUnits` is how many
   * stored units make 1 on the picture, so 4096 would turn a stored 2048 into 0.5.
   */
  extras: { step: number; uvUnits: number; targetNames?: string[] }
}

export interface GlbMaterial {
  name?: string
  doubleSided?: boolean
  alphaMode?: 'MASK' | 'BLEND'
  pbrMetallicRoughness?: {
    baseColorTexture: { index: number; extensions: { KHR_texture_transform: { scale: number[] } } }
  }
  extras?: Record<string, unknown>
}

/**
 * There is no offset here: an accessor begins where its buffer view begins.
 */
export interface GlbAccessor {
  bufferView: number
  componentType: number
  count: number
  type: 'SCALAR' | 'VEC2' | 'VEC3' | 'VEC4' | 'MAT4'
  normalized?: boolean
}

export type GlbArray = Int8Array | Uint8Array | Int16Array | Uint16Array | Uint32Array | Float32Array

export const COMPONENT_TYPES = {
  5120: Int8Array,
  5121: Uint8Array,
  5122: Int16Array,
  5123: Uint16Array,
  5125: Uint32Array,
  5126: Float32Array,
} as const

export const ITEM_SIZE = { SCALAR: 1, VEC2: 2, VEC3: 3, VEC4: 4, MAT4: 16 } as const

const MAGIC = 0x46546c67
const JSON_CHUNK = 0x4e4f534a
const BIN_CHUNK = 0x004e4942

/**
 * Rounds up to a multiple of four, as GLB chunks require: 5 becomes 8, and 8 stays 8.
 */
const padded = (length: number) => (length + 3) & ~3

/** Joins a description and its numbers to one binary glTF file. */
export function joinGlb(json: GlbJson, bin: Uint8Array): Uint8Array {
  const text = new TextEncoder().encode(JSON.stringify(json))
  const textLength = padded(text.length)
  const binLength = padded(bin.length)
  // The 28 bytes are the file header of 12 and two chunk headers of 8 each.
  const out = new Uint8Array(28 + textLength + binLength)
  const view = new DataView(out.buffer)
  const words = [MAGIC, 2, out.length, textLength, JSON_CHUNK]
  words.forEach((word, i) => view.setUint32(i * 4, word, true))
  // JSON is padded with spaces, which a parser skips; the zeros of a fresh array would make it
  // invalid.
  out.fill(0x20, 20, 20 + textLength)
  out.set(text, 20)
  view.setUint32(20 + textLength, binLength, true)
  view.setUint32(24 + textLength, BIN_CHUNK, true)
  out.set(bin, 28 + textLength)
  return out
}

/** Splits a binary glTF file; `bin` shares the memory of the file. */
export function splitGlb(file: Uint8Array): { json: GlbJson; bin: Uint8Array } {
  // The offset matters because `file` may itself be a window into a larger buffer.
  const view = new DataView(file.buffer, file.byteOffset, file.byteLength)
  if (file.length < 28 || view.getUint32(0, true) !== MAGIC)
    throw new Error('Not a model file: the GLB header is missing')
  const length = view.getUint32(12, true)
  const json = JSON.parse(new TextDecoder().decode(file.subarray(20, 20 + length))) as GlbJson
  // Skips both chunk headers and the text, whose stored length already includes its padding. The
  // length of the binary chunk isn't read: everything up to the end of the file is taken.
  return { json, bin: file.subarray(28 + length) }
}

/** The numbers of an accessor with its padding, in place. `width` counts the numbers from one item to the next. */
export function accessorNumbers(json: GlbJson, bin: Uint8Array, index: number) {
  const accessor = json.accessors[index]!
  const view = json.bufferViews[accessor.bufferView]!
  const ArrayType = COMPONENT_TYPES[accessor.componentType as keyof typeof COMPONENT_TYPES]
  const size = ITEM_SIZE[accessor.type]
  // Three shorts with a stride of 8 bytes give a width of 4 and a size of 3, so the fourth number
  // is padding.
  const width = view.byteStride ? view.byteStride / ArrayType.BYTES_PER_ELEMENT : size
  // A view, not a copy: writing to it changes the file's bytes. A typed array throws when its
  // start isn't a multiple of its element size, so views must be aligned within the underlying
  // buffer.
  const numbers: GlbArray = new ArrayType(
    bin.buffer as ArrayBuffer,
    bin.byteOffset + view.byteOffset,
    accessor.count * width,
  )
  return { accessor, numbers, size, width, count: accessor.count }
}
