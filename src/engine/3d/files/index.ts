/** The forms of our 3D files: ".mdl" models, ".ls" rooms and ".clip" movements, for the game and the workshop alike. */
export { encodeClip } from './clipFile'
export { decodeClip, toClip } from './toClip'
export type { ClipProperty, ClipSource, ClipTrack } from './clipFile'
export { writeMask } from './mask'
export { describeModel, unpackModel } from './packing'
export { filterVertices } from './vertexFilter'
export { readModel } from './readModel'
export type { ImageDecoder, ModelData } from './readModel'
