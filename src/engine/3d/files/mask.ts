/** One bit for each triangle of a mesh, as base64: 1 stands for hidden. */
export function writeMask(hidden: boolean[]): string {
  const bits = new Uint8Array(Math.ceil(hidden.length / 8))
  hidden.forEach((yes, i) => {
    if (yes) bits[i >> 3]! |= 1 << (i & 7)
  })
  return btoa(String.fromCharCode(...bits))
}
