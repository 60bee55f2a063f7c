import { Matrix4, Skeleton } from 'three'
import type { DataTexture } from 'three'
import { bonePalette } from './BonePalette'
import { isMark } from './gather'

const offset = new Matrix4()

/** A skeleton whose bones go into the palette that all share. */
export class PaletteSkeleton extends Skeleton {
  /** Its place in the palette, anew for each drawing. */
  first = 0
  private own: DataTexture | null = null

  override update(): void {
    const { bones, boneInverses } = this
    this.first = bonePalette.take(bones.length)
    const { numbers } = bonePalette
    for (let index = 0; index < bones.length; index++) {
      if (isMark(bones[index]!)) bones[index]!.updateWorldMatrix(false, false)
      offset.multiplyMatrices(bones[index]!.matrixWorld, boneInverses[index]!)
      offset.toArray(numbers, (this.first + index) * 16)
    }
  }

  override clone(): this {
    return new PaletteSkeleton(this.bones, this.boneInverses) as this
  }

  /** For the library's own materials, which know nothing of the palette. */
  leavePalette(): void {
    this.boneTexture = this.own
    if (!this.own) this.computeBoneTexture()
    this.own = this.boneTexture
    super.update()
  }

  /** The palette stays. */
  override dispose(): void {
    this.own?.dispose()
    this.own = this.boneTexture = null
  }
}
