import { Matrix4, Skeleton } from 'three'
import { bonePalette } from './BonePalette'

const offset = new Matrix4()

/** A skeleton whose bones go into the palette that all share. */
export class PaletteSkeleton extends Skeleton {
  /** Its place in the palette, anew for each drawing. */
  first = 0

  override update(): void {
    const { bones, boneInverses } = this
    this.first = bonePalette.take(bones.length)
    const { numbers } = bonePalette
    for (let index = 0; index < bones.length; index++) {
      offset.multiplyMatrices(bones[index]!.matrixWorld, boneInverses[index]!)
      offset.toArray(numbers, (this.first + index) * 16)
    }
  }

  override clone(): this {
    return new PaletteSkeleton(this.bones, this.boneInverses) as this
  }

  /** The palette stays. */
  override dispose(): void {
    this.boneTexture = null
  }
}
