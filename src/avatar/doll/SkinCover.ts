import { BufferAttribute, BufferGeometry } from 'three'
import type { BonedMesh } from '../../engine/3d/BonedMesh'
import { addComponent, Component3D, getComponent } from '../../engine/3d/Component3D'

/**
 * Leaves out the skin under her clothes, so that it can never show through. Each item tells in one bit a triangle what
 * it covers, and all that she wears counts together.
 */
export class SkinCover extends Component3D {
  /** The triangles of her whole skin. */
  readonly all: Uint16Array
  private index: BufferAttribute
  private geometry = new BufferGeometry()
  private bits: Uint8Array
  private mesh: BonedMesh

  static of(mesh: BonedMesh): SkinCover {
    return getComponent(mesh, SkinCover) ?? addComponent(mesh, new SkinCover(mesh))
  }

  /** The mesh gets a list of triangles of its own; its vertices stay shared with all other bodies. */
  constructor(mesh: BonedMesh) {
    super()
    this.mesh = mesh
    const source = mesh.geometry
    this.all = source.index!.array as Uint16Array
    this.bits = new Uint8Array(Math.ceil(this.all.length / 24))
    this.index = new BufferAttribute(this.all.slice(), 1)
    this.geometry.attributes = { ...source.attributes }
    this.geometry.morphAttributes = source.morphAttributes
    this.geometry.setIndex(this.index)
    mesh.geometry = this.geometry
  }

  override onDestroy(): void {
    // The other bodies keep the vertices on the card.
    this.geometry.attributes = {}
    this.geometry.dispose()
  }

  /** `masks` are base64 texts. */
  apply(masks: readonly string[]): void {
    const bits = new Uint8Array(this.bits.length)
    for (const mask of masks) {
      const bytes = atob(mask)
      const length = Math.min(bytes.length, bits.length)
      for (let index = 0; index < length; index++) bits[index]! |= bytes.charCodeAt(index)
    }
    // All that is made of her skin would be made anew.
    if (bits.every((byte, index) => byte === this.bits[index])) return
    this.bits = bits
    const shown = this.index.array
    let count = 0
    for (let triangle = 0; triangle * 3 < this.all.length; triangle++) {
      if ((this.bits[triangle >> 3]! >> (triangle & 7)) & 1) continue
      for (let corner = 0; corner < 3; corner++) shown[count++] = this.all[triangle * 3 + corner]!
    }
    this.mesh.drawn = { start: 0, count }
    this.index.needsUpdate = true
  }
}
