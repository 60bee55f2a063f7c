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

/** Tied hair that hangs below this, and farther out beside her, is a tail over which no veil would fall. */
const BOB = -0.1
const ASIDE = 0.15
/** There it goes so much less far round her, from the tail's tie on. */
const LESS = 0.5
const [TIED, FREE] = [0.09, -0.03]

/** Behind short hair a veil falls closer to her neck and back, and beside a tail it leaves that free. */
export function hangVeil(headwear: Object3D, hair: Mesh | undefined): void {
  const veil = headwear.children.find(({ name }) => name === 'veil') as Mesh | undefined
  if (!veil) return
  ReshapedMesh.of(veil).follow(hair, (places, { geometry, userData }) => {
    const { position } = geometry.attributes
    let [behind, left, right] = [0, 0, 0]
    for (let i = 0; i < position!.count; i++) {
      if (position!.getY(i) >= HANGING) continue
      behind = Math.max(behind, -position!.getZ(i))
      if (position!.getY(i) >= BOB) continue
      left = Math.max(left, position!.getX(i))
      right = Math.max(right, -position!.getX(i))
    }
    const closer = Math.min(CLOSER, Math.max(0, HAIR - behind))
    for (let i = 0; i < places.length; i += 3) {
      const hanging = Ease.smooth((LYING - places[i + 1]!) / (LYING - HANGING))
      const isBehind = MathUtil.clamp01(-places[i + 2]! / 0.1)
      places[i + 2]! += closer * hanging * isBehind
      const [x, y, z] = [places[i]!, places[i + 1]!, places[i + 2]!]
      if (userData.coversBack || (x > 0 ? left : right) < ASIDE) continue
      const round = Math.atan2(x, -z) * (1 - LESS * Ease.smooth((TIED - y) / (TIED - FREE)))
      const far = Math.hypot(x, z)
      places[i] = Math.sin(round) * far
      places[i + 2] = -Math.cos(round) * far
    }
  })
}
