import type { ClipSource, ClipTrack } from '../../model'
import { HALVES } from '../skeleton'
import { easeOpenings, openArms, openingOf } from './handsApart'
import { perform } from './Move'
import type { Move } from './Move'
import { Poser } from './Poser'

/** What a body clip moves: every joint but sockets and colliders, so that no clip inherits from the one before. */
const JOINT = /^Bip001_/

/** Turns a move into a clip for the doll's body. */
export function bodyClip(move: Move, poser = new Poser()): ClipSource {
  const { duration, frames } = perform(move)
  const { bones } = poser.skeleton
  const joints = Object.keys(bones).filter((name) => JOINT.test(name) && !(name in HALVES))
  const tracks: ClipTrack[] = [
    { node: 'Bip001', property: 'position', values: [] },
    { node: 'Bip001', property: 'scale', values: [] },
    ...['Bip001', ...joints].map((node): ClipTrack => ({ node, property: 'rotation', values: [] })),
  ]
  const openings = frames.map((frame) => {
    poser.apply(frame)
    return openingOf(poser.skeleton)
  })
  const eased = openings.some(Boolean) ? easeOpenings(openings, move.loop ?? false) : openings
  for (const [i, frame] of frames.entries()) {
    poser.apply(frame)
    if (eased[i]) openArms(poser.skeleton, eased[i])
    for (const { node, property, values } of tracks) {
      const bone = bones[node]!
      ;(values as number[]).push(
        ...(property === 'rotation' ? bone.quaternion : bone[property as 'position' | 'scale']).toArray(),
      )
    }
  }
  return { duration, loop: move.loop ?? false, tracks, halves: HALVES }
}
