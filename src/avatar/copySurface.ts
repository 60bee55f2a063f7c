/*
 * Carries the look of one material over to a toon or paint material, so that a mesh can change its
 * shader and keep its picture. Which fields are read depends on the kind of the source.
 */
import { MeshBasicMaterial, Vector4 } from 'three'
import type { Material } from 'three'
import { ShadedMaterial } from '../engine/3d/ShadedMaterial'
import { CartoonMaterial } from './CartoonMaterial'
import { PaintMaterial } from './PaintMaterial'
import { applyShine } from './shineShader'

/** Takes over name, picture, colour and drawing order from the material that a mesh was loaded with, or from a later one. */
export function copySurface(source: Material, target: CartoonMaterial | PaintMaterial): void {
  target.name = source.name
  // Shared, not copied: later changes show on both materials.
  target.userData = source.userData
  if (source instanceof MeshBasicMaterial) {
    target.albedoTexture = source.map
    const color = source.userData.toon?.albedoColor as [number, number, number] | undefined
    if (color) target.albedoColor = new Vector4(...color, 1)
  } else if (source instanceof CartoonMaterial || source instanceof PaintMaterial) {
    target.albedoTexture = source.albedoTexture
    target.albedoColor = source.albedoColor
  }
  if (source instanceof ShadedMaterial) target.renderQueue = source.renderQueue
  target.transparent = source.transparent
  // A see-through surface never writes depth, even if its source did, as it would hide what is
  // drawn behind it later.
  target.depthWrite = source.depthWrite && !source.transparent
  target.depthTest = source.depthTest
  target.side = source.side
  // Otherwise three.js draws transparent double-sided meshes twice, back faces first.
  target.forceSinglePass = true
  applyShine(target, source.userData.shine)
}
