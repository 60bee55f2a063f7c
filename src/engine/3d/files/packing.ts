import { gunzipSync } from 'fflate'
import { splitGlb } from './Glb'
import type { GlbJson } from './Glb'
import { restoringVertices } from './vertexFilter'
import { atOnce, type Steps } from '../../aside/steps'

/** The bytes of an ".mdl" or ".ls" file to a plain GLB. */
export function* unpackingModel(file: Uint8Array): Steps<Uint8Array> {
  const glb = gunzipSync(file)
  yield
  return yield* restoringVertices(glb)
}

/** The same in one go. */
export const unpackModel = (file: Uint8Array): Uint8Array => atOnce(unpackingModel(file))

/** What an ".mdl" file says about its contents, without its numbers. */
export const describeModel = (file: Uint8Array): GlbJson => splitGlb(gunzipSync(file)).json
