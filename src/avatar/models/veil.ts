import type { Mesh, Object3D } from 'three'
import { MathUtil } from '../../core/util/MathUtil'
import { ShadedMaterial } from '../../engine/3d/ShadedMaterial'
import { Ease } from '../../engine/tween/easing'
import { isRoomy } from './backPiece'
import type { HairTail } from './hatRoom'
import { meshesOf } from './meshesOf'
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
/** Her head is round about here, metres before the head socket. */
const MIDDLE = -0.012
/** So far round her a veil hangs to each side, and beside a tail, as angles; it also keeps so far from the tail's tie. */
const ROUND = 1.19
const BESIDE = 0.6
const CLEAR = 0.3
/** Over the back of her head it lies farther out than beside it, as a share for each radian that it is drawn round. */
const OUT = 0.24
/**
 * It is drawn to the free side from its comb on, which lies in a plane that leans back through the middle of her head: so
 * high, and so soon behind it, metres. Its edges are drawn slowly, above all ties, or they would have corners.
 */
const [HIGH, LEAN, SOON] = [0.139, 0.42, 0.06]
const [FROM, TO] = [0.215, 0.125]

/**
 * Who looks from behind sees it so much nearer, below a height above the head socket: what she wears on her back comes nearer
 * itself and would cut it to shreds.
 */
const OVER_BACK = [0.9, 0.25, 0] as const
const AS_IT_HANGS = [0, 0, 0] as const

/** Seen from behind, a veil falls over what she wears on her back as a whole; only what stands off that hides it. */
export function layVeilOverBack(veil: Object3D, onBack: Object3D[]): void {
  const nearBehind = onBack.some((piece) => !isRoomy(meshesOf(piece))) ? OVER_BACK : AS_IT_HANGS
  veil.onBeforeRender = (_three, _scene, _camera, _geometry, material) => {
    if (!(material instanceof ShadedMaterial) || material.uniforms.nearBehind!.value === nearBehind) return
    material.uniforms.nearBehind!.value = nearBehind
    material.uniformsNeedUpdate = true
  }
}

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
    const tails = (userData.tails ?? []) as HairTail[]
    const edge = (side: number, out: number) => {
      if (userData.coversBack || out < ASIDE) return ROUND
      const ties = tails
        .filter(({ tie }) => tie[0] * side > 0)
        .map(({ tie: [x, , z] }) => Math.atan2(x * side, MIDDLE - z))
      return Math.min(BESIDE, ...ties.map((tie) => tie - CLEAR))
    }
    const [toLeft, toRight] = [edge(1, left), edge(-1, right)]
    const closer = Math.min(CLOSER, Math.max(0, HAIR - behind))
    for (let i = 0; i < places.length; i += 3) {
      const hanging = Ease.smooth((LYING - places[i + 1]!) / (LYING - HANGING))
      const isBehind = MathUtil.clamp01(-places[i + 2]! / 0.1)
      places[i + 2]! += closer * hanging * isBehind
      const [x, y, z] = [places[i]!, places[i + 1]!, places[i + 2]! - MIDDLE]
      const round = Math.atan2(x, -z)
      const across = (round / ROUND + 1) / 2
      const middle = ((HIGH - y) * Math.sin(LEAN) - z * Math.cos(LEAN)) / SOON
      const drawn = Ease.smooth(MathUtil.lerp(middle, (FROM - y) / (FROM - TO), (round / ROUND) ** 2))
      // Beside a tail at the back of her head no comb holds it: from there it would be stretched across her head.
      const pinned = round * MathUtil.clamp01((round > 0 ? toLeft : toRight) / BESIDE)
      const to = MathUtil.lerp(pinned, MathUtil.lerp(-toRight, toLeft, across), drawn)
      const far = Math.hypot(x, z) * (1 + OUT * Math.abs(to - pinned) * (1 - hanging))
      places[i] = Math.sin(to) * far
      places[i + 2] = MIDDLE - Math.cos(to) * far
    }
  })
}
