import { accessorNumbers, splitGlb } from './Glb'
import type { GlbArray } from './Glb'
import { atOnce, type Steps } from '../../aside/steps'

/**
 * Makes the numbers of a GLB gzip three times better, without loss and without changing their length, much as PNG
 * filters do for pictures: every new vertex is guessed from the triangle across its edge (a + b - c) and only the error
 * is kept, low and high bytes apart. Vertices must stand in the order of their first use by the triangles.
 */
export const filterVertices = (glb: Uint8Array) => atOnce(convert(glb, false))

/** Undoes `filterVertices`, in place. */
export const restoringVertices = (glb: Uint8Array) => convert(glb, true)

interface VertexSet {
  indices: Set<number>
  /** Accessor index to attribute name. */
  attributes: Map<number, string>
}

function* convert(glb: Uint8Array, back: boolean): Steps<Uint8Array> {
  const { json, bin } = splitGlb(glb)
  const sets = new Map<number, VertexSet>()
  for (const mesh of json.meshes ?? []) {
    for (const { attributes, indices, targets = [] } of mesh.primitives) {
      const key = attributes.POSITION!
      let set = sets.get(key)
      if (!set) sets.set(key, (set = { indices: new Set(), attributes: new Map() }))
      set.indices.add(indices)
      for (const [name, i] of Object.entries(attributes)) set.attributes.set(i, name)
      for (const target of targets) for (const i of Object.values(target)) set.attributes.set(i, 'TARGET')
    }
  }
  for (const set of sets.values()) {
    const triangles: number[] = []
    let newest = 0
    for (const i of set.indices) newest = convertIndices(accessorNumbers(json, bin, i).numbers, triangles, newest, back)
    yield
    const guesses = neighbours(triangles, newest)
    for (const [i, name] of set.attributes) {
      yield
      const { numbers, width } = accessorNumbers(json, bin, i)
      convertAttribute(numbers, width, name, guesses, back)
    }
  }
  return glb
}

/** Indices count back from the newest vertex. Appends the plain ones to `triangles`; returns the vertices seen so far. */
function convertIndices(numbers: GlbArray, triangles: number[], newest: number, back: boolean): number {
  if (!(numbers instanceof Uint16Array)) throw new Error('Triangles must use 16 bit indices')
  const codes = new Uint16Array(numbers.length)
  if (back) joinBytes(numbers, codes)
  for (let k = 0; k < codes.length; k++) {
    const vertex = back ? newest - codes[k]! : numbers[k]!
    if (back) numbers[k] = vertex
    else codes[k] = newest - vertex
    if (vertex === newest) newest++
    triangles.push(vertex)
  }
  if (!back) splitBytes(codes, numbers)
  return newest
}

/** How long the third part of a normal is by the other two, in steps of 1/127. */
export const thirdPart = (x: number, y: number) => Math.round(Math.sqrt(Math.max(0, 127 * 127 - x * x - y * y)))

function convertAttribute(numbers: GlbArray, width: number, name: string, guesses: Int32Array, back: boolean) {
  const bytes = numbers.BYTES_PER_ELEMENT
  if (bytes > 2) throw new Error(`Attribute ${name} must use short numbers`)
  const count = numbers.length / width
  const codes = new Uint16Array(numbers.length)
  const full = 1 << (bytes * 8)
  const half = full / 2
  const plain = back ? numbers : numbers.slice()
  if (back) joinBytes(numbers, codes)
  for (let k = 0; k < width; k++) {
    for (let q = 0; q < count; q++) {
      const a = guesses[q * 3]!
      const b = guesses[q * 3 + 1]!
      const c = guesses[q * 3 + 2]!
      const at = q * width + k
      let guess = 0
      if (a >= 0) {
        guess = plain[a * width + k]!
        if (b >= 0 && name !== 'JOINTS_0') guess += plain[b * width + k]! - plain[c * width + k]!
      }
      if (name === 'NORMAL' && k === 2) {
        // The length is known, so the third part follows from the other two but for its sign.
        const z = thirdPart(plain[at - 2]!, plain[at - 1]!)
        guess = guess < 0 ? -z : z
      }
      const code = k * count + q
      if (back) {
        const error = codes[code]!
        plain[at] = guess + (error & 1 ? -((error + 1) >> 1) : error >> 1)
      } else {
        let error = (plain[at]! - guess) % full
        if (error >= half) error -= full
        else if (error < -half) error += full
        codes[code] = error < 0 ? -error * 2 - 1 : error * 2
      }
    }
  }
  if (!back) splitBytes(codes, numbers)
}

const bytesOf = (numbers: GlbArray) => new Uint8Array(numbers.buffer, numbers.byteOffset, numbers.byteLength)

function splitBytes(codes: Uint16Array, into: GlbArray) {
  const bytes = bytesOf(into)
  for (let i = 0; i < codes.length; i++) {
    bytes[i] = codes[i]!
    if (into.BYTES_PER_ELEMENT === 2) bytes[codes.length + i] = codes[i]! >> 8
  }
}

function joinBytes(from: GlbArray, codes: Uint16Array) {
  const bytes = bytesOf(from)
  const wide = from.BYTES_PER_ELEMENT === 2
  for (let i = 0; i < codes.length; i++) codes[i] = wide ? bytes[i]! | (bytes[codes.length + i]! << 8) : bytes[i]!
}

/** For each vertex three older ones: two on the edge it was built on and one across it; -1 where there is none. */
export function neighbours(triangles: number[], count: number): Int32Array {
  let bits = 10
  while (1 << bits < triangles.length * 2) bits++
  const mask = (1 << bits) - 1
  const keys = new Uint32Array(1 << bits)
  const across = new Uint32Array(1 << bits)
  const keyOf = (a: number, b: number) => (a < b ? a * 65536 + b + 1 : b * 65536 + a + 1) >>> 0
  const slotOf = (key: number) => {
    let slot = Math.imul(key, 2654435761) >>> (32 - bits)
    while (keys[slot] && keys[slot] !== key) slot = (slot + 1) & mask
    return slot
  }
  const out = new Int32Array(count * 3).fill(-1)
  let newest = 0
  for (let t = 0; t < triangles.length; t += 3) {
    for (let k = 0; k < 3; k++) {
      const vertex = triangles[t + k]!
      if (vertex !== newest) continue
      newest++
      const a = triangles[t + ((k + 1) % 3)]!
      const b = triangles[t + ((k + 2) % 3)]!
      const at = vertex * 3
      if (a < vertex && b < vertex) {
        const slot = slotOf(keyOf(a, b))
        out[at] = a
        if (keys[slot]) {
          out[at + 1] = b
          out[at + 2] = across[slot]!
        }
      } else out[at] = a < vertex ? a : b < vertex ? b : vertex - 1
    }
    for (let k = 0; k < 3; k++) {
      const key = keyOf(triangles[t + k]!, triangles[t + ((k + 1) % 3)]!)
      const slot = slotOf(key)
      keys[slot] = key
      across[slot] = triangles[t + ((k + 2) % 3)]!
    }
  }
  return out
}
