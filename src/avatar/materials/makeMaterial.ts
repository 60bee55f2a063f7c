import { MeshBasicMaterial, Vector4 } from 'three'
import type { Material } from 'three'
import { ShadedMaterial } from '../../engine/3d/ShadedMaterial'
import { noTexture } from '../../engine/3d/textures'
import { CartoonMaterial } from './CartoonMaterial'
import type { CartoonRecord } from '../config/configRecords'
import { PaintMaterial } from './PaintMaterial'
import { applyShine } from './shineShader'

/** A toon material in place of the one that a mesh was loaded with. */
export function makeCartoonMaterial(record: Partial<CartoonRecord>, source: Material): CartoonMaterial {
  const material = new CartoonMaterial()
  copySurface(source, material)
  material.isHair = source.name === 'hair'
  material.isSkin = source.name === 'skin'
  material.isFace = source.name === 'face_skin'
  const target = material as unknown as Record<string, unknown>
  for (const [key, value] of Object.entries(record)) {
    if (value === null || value === undefined) continue
    target[key] = Array.isArray(value) ? new Vector4(value[0], value[1], value[2], 1) : value
  }
  return material
}

/** The same with a paint material. */
export function makePaintMaterial(source: Material): PaintMaterial {
  const material = new PaintMaterial()
  copySurface(source, material)
  // Layers of paint are empty until they get a picture; other things without one are plainly coloured.
  if (source.userData.flat) material.albedoTexture ??= noTexture
  material.alphaTestEnabled = source.alphaTest > 0
  if (source.alphaTest) material.alphaTestValue = source.alphaTest
  return material
}

/** Takes over name, picture, colour and drawing order from the material that a mesh was loaded with, or from a later one. */
function copySurface(source: Material, target: CartoonMaterial | PaintMaterial): void {
  target.name = source.name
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
  target.depthWrite = source.depthWrite && !source.transparent
  target.depthTest = source.depthTest
  target.side = source.side
  target.forceSinglePass = true
  // Where skin turns out of sight its depth is vague: it would come through hair and cloth in rows of specks.
  // Her makeup steps back with it, or what her eyelids hide would show.
  target.polygonOffset = /^face_|skin$/.test(source.name)
  target.polygonOffsetFactor = 1
  applyShine(target, source.userData.shine)
}
