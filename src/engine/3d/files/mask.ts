/** One bit for each triangle of a mesh, as base64: 1 stands for hidden. */
export function writeMask(hidden: boolean[]): string {
  const bits = new Uint8Array(Math.ceil(hidden.length / 8))
  hidden.forEach((yes, i) => {
    if (yes) bits[i >> 3]! |= 1 << (i & 7)
  })
  return btoa(String.fromCharCode(...bits))
}

/** The triangle corners that no mask hides. `index` is the whole mesh; the result may be shorter. */
export function visibleTriangles(index: Uint16Array, masks: string[]): Uint16Array {
  const bits = masks.map((mask) => Uint8Array.from(atob(mask), (c) => c.charCodeAt(0)))
  const out = new Uint16Array(index.length)
  let length = 0
  for (let t = 0; t < index.length / 3; t++) {
    if (bits.some((b) => ((b[t >> 3] ?? 0) >> (t & 7)) & 1)) continue
    out.set(index.subarray(t * 3, t * 3 + 3), length)
    length += 3
  }
  return out.slice(0, length)
}
