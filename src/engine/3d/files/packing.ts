import { gunzipSync } from 'fflate'
import { accessorNumbers, splitGlb } from './Glb'
import type { GlbJson } from './Glb'
import { restoringVertices } from './vertexFilter'
import { atOnce, type Steps } from '../../aside/steps'

export interface UnpackedModel {
  /** A plain GLB. */
  glb: Uint8Array
  /** Where vertices are and move to, in metres, and their places on the picture, by the number of the accessor. */
  floats: Record<number, Float32Array>
  /** A ball around each mesh as it was made, by the accessor of its vertices: its middle and its radius. */
  balls: Record<number, Float32Array>
}

/** Unpacks the bytes of an ".mdl" or ".ls" file. */
export function* unpackingModel(file: Uint8Array): Steps<UnpackedModel> {
  const packed = gunzipSync(file)
  yield
  const glb = yield* restoringVertices(packed)
  return { glb, ...(yield* widening(glb)) }
}

function* widening(glb: Uint8Array): Steps<Omit<UnpackedModel, 'glb'>> {
  const { json, bin } = splitGlb(glb)
  const floats: UnpackedModel['floats'] = {}
  const balls: UnpackedModel['balls'] = {}
  for (const { primitives, extras } of json.meshes ?? []) {
    const { attributes, targets = [] } = primitives[0]!
    for (const { POSITION } of [attributes, ...targets]) floats[POSITION!] = yield* widen(POSITION!, extras.step)
    balls[attributes.POSITION!] = ballAround(floats[attributes.POSITION!]!)
    const { TEXCOORD_0 } = attributes
    if (TEXCOORD_0 !== undefined) floats[TEXCOORD_0] = yield* widen(TEXCOORD_0, 1 / extras.uvUnits)
  }
  return { floats, balls }

  function* widen(index: number, unit: number): Steps<Float32Array> {
    yield
    const { numbers, width, size, count } = accessorNumbers(json, bin, index)
    const out = new Float32Array(count * size)
    for (let i = 0; i < count; i++) for (let k = 0; k < size; k++) out[i * size + k] = numbers[i * width + k]! * unit
    return out
  }
}

function ballAround(places: Float32Array): Float32Array {
  const sides = [0, 1, 2].map((side) => {
    let low = Infinity
    let high = -Infinity
    for (let at = side; at < places.length; at += 3) {
      low = Math.min(low, places[at]!)
      high = Math.max(high, places[at]!)
    }
    return { low, high }
  })
  return Float32Array.of(
    ...sides.map(({ low, high }) => (low + high) / 2),
    Math.hypot(...sides.map(({ low, high }) => high - low)) / 2,
  )
}

/** The same in one go. */
export const unpackModel = (file: Uint8Array): UnpackedModel => atOnce(unpackingModel(file))

/** What an ".mdl" file says about its contents, without its numbers. */
export const describeModel = (file: Uint8Array): GlbJson => splitGlb(gunzipSync(file)).json
