import { AlwaysStencilFunc, KeepStencilOp, NotEqualStencilFunc, ReplaceStencilOp } from 'three'
import type { Material, WebGLRenderer } from 'three'

/** The stencil's highest bit. Masks of the 2D tree, which shares the buffer, count in the lower ones. */
const MARK = 0x80

/**
 * Two things that swing through each other would cut each other to pieces. So one `covers` the other as a whole, however
 * near both are: it marks where it is seen, and what `yields` is drawn only beside that. What `yields ahead` does so only for
 * who does not look at its back. What covers `unseen` does so also where something else hides it, as her neck hides her jaw.
 */
export type Overlap = 'covers' | 'covers unseen' | 'yields' | 'yields ahead'

/** In the order of drawing, what covers comes after all that may hide it, and what yields comes last. */
export const [COVERING, YIELDING] = [10, 11]

/** Whether the stencil was used since it was last wiped. */
let isUsed = false

/** Tells a material, right before it draws a mesh, how that overlaps others. */
export function setOverlap(material: Material, overlap: Overlap | undefined): void {
  material.stencilWrite = !!overlap
  if (!overlap) return
  isUsed = true
  const covers = overlap.startsWith('covers')
  material.stencilRef = material.stencilFuncMask = MARK
  material.stencilWriteMask = covers ? MARK : 0
  material.stencilFunc = covers ? AlwaysStencilFunc : NotEqualStencilFunc
  material.stencilZPass = covers ? ReplaceStencilOp : KeepStencilOp
  material.stencilZFail = overlap === 'covers unseen' ? ReplaceStencilOp : KeepStencilOp
}

/** After each drawing of a scene: masks would count them. */
export function wipeMarks(three: WebGLRenderer): void {
  if (!isUsed) return
  isUsed = false
  const gl = three.getContext()
  const { stencil } = three.state.buffers
  stencil.setMask(MARK)
  gl.clear(gl.STENCIL_BUFFER_BIT)
  stencil.setMask(0xff)
  stencil.setTest(false)
}
