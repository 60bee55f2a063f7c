import { SkinnedMesh } from 'three'
import type { BufferGeometry, Camera, Material, Scene, ShaderMaterial, WebGLRenderer } from 'three'
import { bonePalette } from './BonePalette'
import type { PaletteSkeleton } from './PaletteSkeleton'

/** A mesh that is moved by bones of the palette; its materials are the game's own. */
export class BonedMesh extends SkinnedMesh {
  /** The part of its triangles that is drawn; others draw all of the same geometry. */
  drawn = { start: 0, count: Infinity }

  override onBeforeRender(
    _three: WebGLRenderer,
    _scene: Scene,
    _camera: Camera,
    geometry: BufferGeometry,
    material: Material,
  ): void {
    const skeleton = this.skeleton as PaletteSkeleton
    geometry.setDrawRange(this.drawn.start, this.drawn.count)
    bonePalette.upload()
    skeleton.boneTexture = bonePalette.texture
    const { uniforms } = material as ShaderMaterial
    if (uniforms.firstBone!.value === skeleton.first) return
    uniforms.firstBone!.value = skeleton.first
    ;(material as ShaderMaterial).uniformsNeedUpdate = true
  }

  override onAfterRender(): void {
    this.geometry.setDrawRange(0, Infinity)
  }
}
