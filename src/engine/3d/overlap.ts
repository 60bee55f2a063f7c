import { AlwaysStencilFunc, KeepStencilOp, NotEqualStencilFunc, ReplaceStencilOp } from 'three'
import type { Material, WebGLRenderer } from 'three'

/** The stencil's highest bit. Masks of the 2D tree, which shares the buffer, count in the lower ones. */
const MARK = 0x80

/**
 * Two things that swing through each other would cut each other to pieces. So one `covers` the other as a whole, however
 * near both are: it marks where it is seen, and what `yields` is drawn only beside that.
 */
export type Overlap = 'covers' | 'yields'

/** In the order of drawing, what covers comes after all that may hide it, and what yields comes last. */
export const OVERLAP_ORDER: Record<Overlap, number> = { covers: 10, yields: 11 }

let hasMarks = false

/** Tells a material, right before it draws a mesh, how that overlaps others. */
export function setOverlap(material: Material, overlap: Overlap | undefined): void {
  material.stencilWrite = !!overlap
  if (!overlap) return
  const covers = overlap === 'covers'
  hasMarks ||= covers
  material.stencilRef = material.stencilFuncMask = MARK
  material.stencilWriteMask = covers ? MARK : 0
  material.stencilFunc = covers ? AlwaysStencilFunc : NotEqualStencilFunc
  material.stencilZPass = covers ? ReplaceStencilOp : KeepStencilOp
}

/** After a scene is drawn: others draw on the same canvas. */
export function wipeMarks(three: WebGLRenderer): void {
  if (!hasMarks) return
  hasMarks = false
  const gl = three.getContext()
  gl.disable(gl.STENCIL_TEST)
  gl.stencilMask(MARK)
  gl.clear(gl.STENCIL_BUFFER_BIT)
  gl.stencilMask(0xff)
}
