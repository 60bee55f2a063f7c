import { PerspectiveCamera } from 'three'
import type { Object3D } from 'three'
import { placeLike } from '../../engine/3d/nodes'
import { Ease, type Easing } from '../../engine/tween/easing'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

/** Takes a node to where another stands, and a camera to its field of view. */
export function glideTo(
  node: Object3D,
  goal: Object3D,
  seconds: number,
  done?: () => void,
  easing: Easing = Ease.sineInOut,
): void {
  const camera = node as PerspectiveCamera
  const fov = goal instanceof PerspectiveCamera ? goal.fov : undefined
  const from = { position: node.position.clone(), turn: node.quaternion.clone(), fov: camera.fov }
  // The two may have different parents, so the goal is measured by standing there for a moment.
  const scale = node.scale.clone()
  placeLike(node, goal)
  const to = { position: node.position.clone(), turn: node.quaternion.clone() }
  node.scale.copy(scale)
  const onUpdate = (_: unknown, share: number) => {
    node.position.lerpVectors(from.position, to.position, share)
    node.quaternion.slerpQuaternions(from.turn, to.turn, share)
    if (fov !== undefined) camera.fov = from.fov + (fov - from.fov) * share
  }
  onUpdate(node, 0)
  TweenUtil.tween(node, true).to(seconds, {}, { easing, onUpdate }).call(done).start()
}
