import { SkinnedMesh } from 'three'
import type { BufferGeometry, Camera, Material, Scene, WebGLRenderer } from 'three'
import { bonePalette } from './BonePalette'
import type { PaletteSkeleton } from './PaletteSkeleton'
import { ShadedMaterial } from './ShadedMaterial'

/** A mesh that is moved by bones, which the game's own materials find in the palette. */
export class BonedMesh extends SkinnedMesh {
  /** The part of its triangles that is drawn; others draw all of the same geometry. */
  drawn = { start: 0, count: Infinity }
  /** Feet under a gown count as lying behind its cloth, however high she kicks. */
  underGown = false

  /** For its place in the order of drawing, it counts as it was made: to move each vertex by its bones takes whole frames. */
  override computeBoundingSphere(): void {
    if (!this.geometry.boundingSphere) this.geometry.computeBoundingSphere()
    this.boundingSphere = this.geometry.boundingSphere
  }

  override onBeforeRender(
    _three: WebGLRenderer,
    _scene: Scene,
    _camera: Camera,
    geometry: BufferGeometry,
    material: Material,
  ): void {
    const skeleton = this.skeleton as PaletteSkeleton
    geometry.setDrawRange(this.drawn.start, this.drawn.count)
    if (!(material instanceof ShadedMaterial)) return skeleton.leavePalette()
    bonePalette.upload()
    skeleton.boneTexture = bonePalette.texture
    const { firstBone, underGown } = material.uniforms
    if (firstBone!.value === skeleton.first && underGown!.value === this.underGown) return
    firstBone!.value = skeleton.first
    underGown!.value = this.underGown
    material.uniformsNeedUpdate = true
  }

  override onAfterRender(): void {
    this.geometry.setDrawRange(0, Infinity)
  }
}
