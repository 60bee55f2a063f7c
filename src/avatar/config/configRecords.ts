import { CartoonMaterial } from '../materials/CartoonMaterial'

type Color = [number, number, number, number]

/** Toon numbers of one sub-material; the keys are properties of `CartoonMaterial`, colours use their first three numbers. */
export interface CartoonRecord {
  albedoColor: Color
  albedoIdentity: number
  shadowRange: number
  shadowIntensity: number
  shadowColor: Color
  shadowBoundary: number
  specularRange: number
  specularIntensity: number
  specularColor: Color
  outlineWidth: number
  outlineLightness: number
  outlineColor: Color
  secondShadowRange: number
  secondShadowIntensity: number
  secondShadowBoundary: number
  secondShadowColor: Color
  EdgeHightRange: number
  EdgeHightBoundary: number
  EdgeHightColor: Color
  EdgeHightIntensity: number
  alphaTestValue: number
  renderMode: number
}

export const makeCartoonRecord = (): CartoonRecord => ({
  albedoColor: [1, 1, 1, 1],
  albedoIdentity: 0.5,
  shadowRange: 0,
  shadowIntensity: 0,
  shadowColor: [0, 0, 0, 0],
  shadowBoundary: 0,
  specularRange: 0,
  specularIntensity: 0,
  specularColor: [1, 1, 1, 1],
  outlineWidth: 0,
  outlineLightness: 1,
  outlineColor: [0, 0, 0, 0],
  secondShadowRange: 0,
  secondShadowIntensity: 1,
  secondShadowBoundary: 0,
  secondShadowColor: [1, 1, 1, 1],
  EdgeHightRange: 0,
  EdgeHightBoundary: 0,
  EdgeHightColor: [1, 1, 1, 1],
  EdgeHightIntensity: 1,
  alphaTestValue: 0.5,
  renderMode: CartoonMaterial.RENDERMODE_OPAQUE,
})

/** One swinging set of a model; `route` leads from the model's root to the node above its bones. */
export interface DynamicBoneRecord {
  route: string
  /** Kept for the editors; nothing applies it. */
  cr: number
  /** Share of the way to its target that a bone goes in a frame. */
  df: number
  /** How far a bone may lag behind, in metres. */
  dl: number
  /** Radii of the spheres whose names hold these digits. */
  c1s: number
  c2s: number
  c3s: number
  c4s: number
  c5s: number
  c6s: number
  /** Metres by which a bone is drawn down. */
  gravity: number
}

export const makeDynamicBoneRecord = (route: string): DynamicBoneRecord => ({
  route,
  cr: 0.05,
  df: 0.3,
  dl: 0.01,
  c1s: 0.05,
  c2s: 0.05,
  c3s: 0.05,
  c4s: 0.05,
  c5s: 0.05,
  c6s: 0.05,
  gravity: 0.02,
})
