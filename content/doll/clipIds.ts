import { bodyMoves, faceMoves } from './clips'
import { propClips } from './props'

/** Ids of all clips that this folder makes: bodies, faces, things and cameras. */
export const CLIP_IDS = [...Object.keys(bodyMoves), ...Object.keys(faceMoves), ...Object.keys(propClips())]
