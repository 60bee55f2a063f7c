import type { ClipSource } from '../../model'
import { bodyClip } from '../motion/bodyClip'
import { faceClip } from '../motion/faceClip'
import type { FaceMove } from '../motion/faceClip'
import type { Move } from '../motion/Move'
import { arrival } from './arrival'
import { care } from './care'
import { dances } from './dances'
import { faces } from './faces'
import { games } from './games'
import { home } from './home'
import { partners } from './partners'
import { results } from './results'

/** Every movement of the doll's body and of figures built like her, by clip id. */
export const bodyMoves: Record<string, Move> = {
  ...home,
  ...care,
  ...results,
  ...games,
  ...dances,
  ...arrival,
  ...partners,
}
/** Every play of features, by clip id. */
export const faceMoves: Record<string, FaceMove> = faces

export function makeClip(id: string): ClipSource {
  const body = bodyMoves[id]
  if (body) return bodyClip(body)
  const face = faceMoves[id]
  if (face) return faceClip(face)
  throw new Error(`There is no movement "${id}"`)
}
