/*
 * Compiles shader programs before they are needed and records which ones were compiled.
 * `registerShader` supplies the makers by name, so it has to run before `compileVariant`, which
 * builds a throwaway triangle whose material, mesh and attributes call for the wanted program. In
 * the other direction, `note` turns a compiled material's parameters back into the same kind of
 * switch names.
 */
import {
  BufferAttribute,
  BufferGeometry,
  DoubleSide,
  Mesh,
  PerspectiveCamera,
  Scene,
  Skeleton,
  SkinnedMesh,
} from 'three'
import { graphics } from '../2d/graphics'
import { RenderQueue, ShadedMaterial } from './ShadedMaterial'

/** One program: a shader with its switches. Besides its own it knows BONE, COLOR, TRANSPARENT, DOUBLE and MORPH_<count>. */
export interface ShaderVariant {
  shaderName: string
  defineNames: string[]
  passIndex: number
  subShaderIndex: number
}

const makers = new Map<string, () => ShadedMaterial>()
/** Holds programs that are compiled ahead: one that no material uses is thrown away. */
const kept: ShadedMaterial[] = []

export function registerShader(name: string, make: () => ShadedMaterial): void {
  makers.set(name, make)
}

/** Compiles a program before something that needs it appears. */
export function compileVariant({ shaderName, defineNames }: ShaderVariant): void {
  const make = makers.get(shaderName)
  // An unregistered shader or unready graphics ends this silently; nothing is queued, so the
  // caller would have to ask again.
  if (!make || !graphics.ready) return
  const material = make()
  const has = new Set(defineNames)
  if (has.has('DOUBLE')) material.side = DoubleSide
  material.renderQueue = has.has('TRANSPARENT') ? RenderQueue.TRANSPARENT : RenderQueue.OPAQUE
  // `MORPH_3` gives 3; without such a name the count is 0 and the triangle gets no morphs.
  const morphs = Number(defineNames.find((name) => name.startsWith('MORPH_'))?.slice(6) ?? 0)
  for (const name of has) {
    // These switches follow from the material's side and queue or from the mesh and its geometry;
    // only the others become defines.
    if (!/^(BONE|COLOR|DOUBLE|TRANSPARENT|MORPH_\d+)$/.test(name)) material.defines[name] = ''
  }
  material.alphaTestEnabled = has.has('ALPHATEST')
  const geometry = triangle(has.has('COLOR'), morphs)
  const mesh = has.has('BONE') ? new SkinnedMesh(geometry, material) : new Mesh(geometry, material)
  if (mesh instanceof SkinnedMesh) mesh.bind(new Skeleton([]))
  graphics.three.compile(new Scene().add(mesh), new PerspectiveCamera())
  geometry.dispose()
  kept.push(material)
}

function triangle(colored: boolean, morphs: number): BufferGeometry {
  const geometry = new BufferGeometry()
  const numbers = () => new BufferAttribute(new Float32Array(9), 3)
  geometry.setAttribute('position', numbers())
  geometry.setAttribute('normal', numbers())
  // Four numbers a point, as three reports `vertexAlphas`, which `note` reads for COLOR, only for
  // colours of that size.
  if (colored) geometry.setAttribute('color', new BufferAttribute(new Float32Array(12), 4))
  if (morphs) {
    geometry.morphTargetsRelative = true
    geometry.morphAttributes.position = Array.from({ length: morphs }, numbers)
  }
  return geometry
}

/** The programs compiled since `recordVariants(true)`. */
export const recordedVariants = new Map<string, ShaderVariant>()

export function recordVariants(on: boolean): void {
  // One hook serves all materials; turning it off leaves what was recorded.
  ShadedMaterial.onCompile = on ? note : null
}

function note(material: ShadedMaterial, parameters: Record<string, unknown>): void {
  const defineNames = Object.keys(material.defines)
  if (parameters.skinning) defineNames.push('BONE')
  if (parameters.vertexAlphas) defineNames.push('COLOR')
  // For three a material with alpha to coverage is not opaque either, so it must be ruled out
  // separately.
  if (!parameters.opaque && !parameters.alphaToCoverage) defineNames.push('TRANSPARENT')
  if (parameters.doubleSided) defineNames.push('DOUBLE')
  if (parameters.morphTargets) defineNames.push(`MORPH_${String(parameters.morphTargetsCount)}`)
  const variant = { shaderName: material.shaderName, defineNames, passIndex: 0, subShaderIndex: 0 }
  // The text is the key, so an equal variant is kept once; the same names in another order would
  // count as another.
  recordedVariants.set(JSON.stringify(variant), variant)
}
