import {
  AnimationClip,
  BooleanKeyframeTrack,
  type KeyframeTrack,
  NumberKeyframeTrack,
  QuaternionKeyframeTrack,
  VectorKeyframeTrack,
} from 'three'
import { atOnce } from '../../aside/steps'
import { type ClipNumbers, readClip } from './clipFile'

/** A movement for the animator. `clip.userData.loop` tells whether it repeats by itself. */
export function toClip({ duration, loop, tracks }: ClipNumbers, name = ''): AnimationClip {
  const clip = new AnimationClip(name, duration, tracks.map(toTrack))
  clip.userData.loop = loop
  return clip
}

/** The bytes of a ".clip" file, read in one go. */
export const decodeClip = (file: Uint8Array, name?: string): AnimationClip => toClip(atOnce(readClip(file)), name)

// three.js accepts typed arrays here and keeps them as they are; its types only tell of plain ones.
function toTrack({ node, property, times, values }: ClipNumbers['tracks'][number]): KeyframeTrack {
  const t = times as unknown as number[]
  const v = values as unknown as number[]
  switch (property) {
    case 'rotation':
      return new QuaternionKeyframeTrack(`${node}.quaternion`, t, v)
    case 'position':
    case 'scale':
      return new VectorKeyframeTrack(`${node}.${property}`, t, v)
    case 'visible':
      return new BooleanKeyframeTrack(
        `${node}.visible`,
        t,
        Array.from(values, (x) => x > 0.5),
      )
    case 'fov':
      return new NumberKeyframeTrack(`${node}.fov`, t, v)
    default:
      return new NumberKeyframeTrack(
        `${node}.morphTargetInfluences[${property.slice(property.indexOf('.') + 1)}]`,
        t,
        v,
      )
  }
}
