import type { Mesh, Object3D } from 'three'
import { MathUtil } from '../../core/util/MathUtil'
import { Ease } from '../../engine/tween/easing'
import { ReshapedMesh } from './ReshapedMesh'

/** A veil is made for hair that reaches so far behind the middle of her head, metres. */
const HAIR = 0.17
/** It falls no closer than so much. */
const CLOSER = 0.05
/** Down to here it lies on her head, and from there on it hangs, metres above the head socket. */
const [LYING, HANGING] = [0.18, 0.06]

/** Behind short hair a veil falls closer to her neck and back. */
export function hangVeil(headwear: Object3D, hair: Mesh | undefined): void {
  const veil = headwear.children.find(({ name }) => name === 'veil') as Mesh | undefined
  if (!veil) return
  ReshapedMesh.of(veil).follow(hair, (places, { geometry }) => {
    const { position } = geometry.attributes
    let behind = 0
    for (let i = 0; i < position!.count; i++)
      if (position!.getY(i) < HANGING) behind = Math.max(behind, -position!.getZ(i))
    const closer = Math.min(CLOSER, Math.max(0, HAIR - behind))
    for (let i = 0; i < places.length; i += 3) {
      const hanging = Ease.smooth((LYING - places[i + 1]!) / (LYING - HANGING))
      const isBehind = MathUtil.clamp01(-places[i + 2]! / 0.1)
      places[i + 2]! += closer * hanging * isBehind
    }
  })
}
