/*
 * Moves cameras and other three.js nodes by blending from a start state, copied at the call, to an
 * end state. The tween steps with empty properties only supply a ratio, and their `onUpdate`
 * writes the blended values into the node. Positions are blended in a straight line and
 * quaternions along the arc.
 */
import { type Object3D, type PerspectiveCamera, Quaternion, Vector3 } from 'three'
import type { Easing } from '../../engine/tween/easing'
import { TweenUtil } from './TweenUtil'
import { spaces } from './spaces'
import type { Vec3Prop } from './vec3Props'
import { vec3Props } from './vec3Props'

type Done = (() => void) | undefined

const { tween, PROP } = TweenUtil
/**
 * Scratch for all property tweens: each update fills it and passes on plain numbers before another
 * can run.
 */
const between = new Vector3()

/** Movements of cameras and other 3D nodes. Times are seconds. */
export const tweens3D = {
  tweenCamera(
    camera: PerspectiveCamera,
    duration: number,
    localPos: Readonly<Vector3>,
    localRot: Readonly<Quaternion>,
    fov: number,
    easing?: Easing,
    cb?: Done,
  ): void {
    // Copies are needed because `onUpdate` overwrites the camera's own position and quaternion.
    const place = camera.position.clone()
    const turn = camera.quaternion.clone()
    const onUpdate = (_camera: unknown, ratio: number) => {
      camera.position.lerpVectors(place, localPos, ratio)
      camera.quaternion.slerpQuaternions(turn, localRot, ratio)
    }
    // The easing shapes only the position and rotation; the `fov` step gets none.
    tween(camera, true)
      .parallel(
        tween().to(duration, { fov }),
        tween().to(duration, PROP.EMPTY, { ...(easing && { easing }), onUpdate }),
      )
      .call(cb)
      .start()
  },

  /** Towards another node of the same parent, which may move meanwhile. */
  tweenPosition(node: Object3D, target: Object3D, duration: number, easing?: Easing, delay = 0, cb?: Done): void {
    approach(node, target, duration, easing, delay, cb, false)
  },
  tweenTransform(node: Object3D, target: Object3D, duration: number, easing?: Easing, delay = 0, cb?: Done): void {
    approach(node, target, duration, easing, delay, cb, true)
  },

  // Each component is blended by itself, so an angle going from 170 to -170 passes through 0
  // instead of taking the short way.
  tweenTransformVec3Prop(
    transform: Object3D,
    propName: Vec3Prop,
    duration: number,
    x: number,
    y: number,
    z: number,
  ): void {
    const from = vec3Props[propName].get(transform, new Vector3())
    const to = new Vector3(x, y, z)
    const onUpdate = (_node: unknown, ratio: number) => {
      between.lerpVectors(from, to, ratio)
      spaces.setTransformVec3Prop(transform, propName, between.x, between.y, between.z)
    }
    tween(transform).to(duration, PROP.EMPTY, { onUpdate }).start()
  },
}

function approach(
  node: Object3D,
  target: Object3D,
  duration: number,
  easing: Easing | undefined,
  delay: number,
  cb: Done,
  turns: boolean,
): void {
  // The start is fixed before the delay, so a node moved while waiting jumps back to it. The
  // target is read at each update, so the node ends where the target is then.
  const place = node.position.clone()
  const turn = node.quaternion.clone()
  const onUpdate = (_node: unknown, ratio: number) => {
    node.position.lerpVectors(place, target.position, ratio)
    if (turns) node.quaternion.slerpQuaternions(turn, target.quaternion, ratio)
  }
  tween(node, true)
    .delay(delay)
    .to(duration, PROP.EMPTY, { ...(easing && { easing }), onUpdate })
    .call(cb)
    .start()
}
