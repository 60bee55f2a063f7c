import { ColorManagement, DoubleSide, FrontSide, MeshBasicMaterial } from 'three'
import type { Side, Texture } from 'three'

// Colours reach the game's shaders as they are written here.
ColorManagement.enabled = false

export type Rgb = [number, number, number]

/** Numbers of the game's toon shading, under the names that its materials and its 3D configuration use. */
export interface ToonNumbers {
  albedoColor: Rgb
  shadowColor: Rgb
  shadowRange: number
  shadowIntensity: number
  shadowBoundary: number
  specularColor: Rgb
  specularRange: number
  specularIntensity: number
  secondShadowColor: Rgb
  secondShadowRange: number
  secondShadowIntensity: number
  secondShadowBoundary: number
  EdgeHightColor: Rgb
  EdgeHightRange: number
  EdgeHightIntensity: number
  EdgeHightBoundary: number
}

/** The usual look of cloth, hair and props: a soft violet shadow and hardly any shine. */
export const USUAL: Readonly<ToonNumbers> = {
  albedoColor: [1, 1, 1],
  shadowColor: [0.86, 0.74, 0.86],
  shadowRange: 0.35,
  shadowIntensity: 0.9,
  shadowBoundary: 0.12,
  specularColor: [1, 1, 1],
  specularRange: 0.99,
  specularIntensity: 0.06,
  secondShadowColor: [1, 1, 1],
  secondShadowRange: 0,
  secondShadowIntensity: 0,
  secondShadowBoundary: 0,
  EdgeHightColor: [1, 1, 1],
  EdgeHightRange: 0,
  EdgeHightIntensity: 0,
  EdgeHightBoundary: 0,
}

export interface SurfaceOptions {
  name?: string
  map?: Texture | null
  /** Texels up to this alpha are left out. */
  alphaTest?: number
  transparent?: boolean
  opacity?: number
  /** Shows both sides, as thin cloth does. */
  double?: boolean
}

/** Gemstone: three colours from dark to bright, and how many facets lie side by side within a metre. */
export interface GemShine {
  kind: 'gem'
  deep: Rgb
  body: Rgb
  light: Rgb
  cells: number
}

/** Soap film: a thin rainbow round its rim. */
export interface FilmShine {
  kind: 'film'
  tint: Rgb
  strength: number
}

/** The glass of a mirror. */
export interface GlassShine {
  kind: 'glass'
}

export type Shine = GemShine | FilmShine | GlassShine

/** What a material says beyond three.js: it is written into the file and comes back as the material's `userData`. */
export interface SurfaceData {
  /** Toon numbers that differ from `USUAL`. */
  toon?: Partial<ToonNumbers>
  /** Unlit: a layer of paint. */
  flat?: boolean
  shine?: Shine
}

function surface(data: SurfaceData, { name = '', map = null, alphaTest = 0, double, ...rest }: SurfaceOptions) {
  const side: Side = double ? DoubleSide : FrontSide
  const material = new MeshBasicMaterial({ name, map, alphaTest, side, vertexColors: true, ...rest })
  material.userData = data
  return material
}

/** The toon surface of nearly everything: `toon({ map, shadowRange: 0.3 })`. */
export function toon(options: Partial<ToonNumbers> & SurfaceOptions = {}): MeshBasicMaterial {
  const numbers: Record<string, unknown> = {}
  const rest: Record<string, unknown> = {}
  for (const [key, value] of Object.entries(options)) (key in USUAL ? numbers : rest)[key] = value
  return surface({ toon: numbers as Partial<ToonNumbers> }, rest)
}

/** An unlit layer such as makeup: transparent unless told otherwise. */
export const layer = (options: SurfaceOptions = {}) => surface({ flat: true }, { transparent: true, ...options })

export const gem = (shine: Omit<GemShine, 'kind'>, options: SurfaceOptions = {}) =>
  surface({ shine: { kind: 'gem', ...shine } }, options)

export const film = (shine: Omit<FilmShine, 'kind'>, options: SurfaceOptions = {}) =>
  surface({ shine: { kind: 'film', ...shine } }, { transparent: true, ...options })

export const glass = (options: SurfaceOptions = {}) => surface({ shine: { kind: 'glass' } }, options)

/** All toon numbers of a material, the usual ones filled in. */
export const toonOf = (data: SurfaceData): ToonNumbers => ({ ...USUAL, ...data.toon })
