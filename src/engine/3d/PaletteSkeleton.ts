import { Skeleton } from 'three'
import type { DataTexture, Matrix4 } from 'three'
import { bonePalette } from './BonePalette'
import { isMark } from './gather'
import { place } from './place'

/** A skeleton whose bones go into the palette that all share. */
export class PaletteSkeleton extends Skeleton {
  /** Its place in the palette, anew for each drawing. */
  first = 0
  private own: DataTexture | null = null

  override update(): void {
    const { bones, boneInverses } = this
    this.first = bonePalette.take(bones.length)
    const { numbers } = bonePalette
    for (let index = 0, at = this.first * 16; index < bones.length; index++, at += 16) {
      const bone = bones[index]!
      if (isMark(bone)) place(bone)
      write(numbers, at, bone.matrixWorld.elements, boneInverses[index]!.elements)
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

type Elements = Matrix4['elements']

/** The product of two matrices that move, turn and scale, and nothing else. */
function write(to: Float32Array, at: number, a: Elements, b: Elements): void {
  for (let column = 0; column < 16; column += 4) {
    const x = b[column]!
    const y = b[column + 1]!
    const z = b[column + 2]!
    const w = b[column + 3]!
    to[at + column] = a[0] * x + a[4] * y + a[8] * z + a[12] * w
    to[at + column + 1] = a[1] * x + a[5] * y + a[9] * z + a[13] * w
    to[at + column + 2] = a[2] * x + a[6] * y + a[10] * z + a[14] * w
    to[at + column + 3] = w
  }
}
