import { gunzipSync } from 'fflate'
import { splitGlb } from './Glb'
import type { GlbJson } from './Glb'
import { restoreVertices } from './vertexFilter'

/** The bytes of an ".mdl" or ".ls" file to a plain GLB. */
export function unpackModel(file: Uint8Array): Uint8Array {
  return restoreVertices(gunzipSync(file))
}

/** What an ".mdl" file says about its contents, without its numbers. */
export const describeModel = (file: Uint8Array): GlbJson => splitGlb(gunzipSync(file)).json
