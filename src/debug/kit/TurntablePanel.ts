/*
 * Sets up a 3D scene with a fixed camera and two nested roots for a panel's content, and offers
 * key handlers for tuning its light. A subclass calls `createTurntable` to get the scene and the
 * drag operator. `takeLight` only returns the handlers by key code, so the subclass must hook them
 * up.
 */
import { MathUtils, Quaternion, Vector3 } from 'three'
import { mgr3DConfig } from '../../avatar/config/mgr3DConfig'
import { Node3D } from '../../engine/3d/Node3D'
import { getAngles, setAngles } from '../../engine/3d/nodes'
import { ARROW } from '../keyCodes'
import { DebugBase, SCENE_INDEX } from './DebugBase'
import { DebugNodeOperator } from './DebugNodeOperator'

const NUMPAD = { 2: 98, 4: 100, 6: 102, 8: 104 }
const X = new Vector3(1, 0, 0)
const Y = new Vector3(0, 1, 0)

/** A panel with a 3D scene whose content a drag turns and moves. */
export abstract class TurntablePanel extends DebugBase {
  protected override closeSize = 50
  readonly root = new Node3D()
  readonly roleRoot = new Node3D()
  nodeOpt!: DebugNodeOperator

  /** `tilt` is the camera's, in degrees. */
  protected createTurntable(tilt: number): void {
    // Must come first, as the lines below use the camera and the scene without a check.
    this.createScene3DBack(SCENE_INDEX, 25)
    this.camera!.position.set(0, 2, 2)
    setAngles(this.camera!, tilt, 0, 0)
    this.scene3DBack!.world.add(this.root.add(this.roleRoot))
    this.nodeOpt = new DebugNodeOperator(this.touchNode, this.root, this.roleRoot)
  }

  /** Sets the light for tuning, and gives the keys that turn it. */
  protected takeLight(): Record<number, () => void> {
    const light = this.lightBack!
    if (mgr3DConfig.lightRotation.length === 3) setAngles(light, -10, -11, 25)
    const turn = (worldAxis: Vector3, degrees: number) => () => {
      // three.js's `rotateOnWorldAxis` assumes an unrotated parent, so the axis is first brought
      // into the parent's space. The clone keeps the shared X and Y unchanged.
      const intoParent = light.parent!.getWorldQuaternion(new Quaternion()).invert()
      light.rotateOnWorldAxis(worldAxis.clone().applyQuaternion(intoParent), MathUtils.degToRad(degrees))
    }
    // Unlike `turn`, this changes a single angle by one degree.
    const nudge = (dx: number, dy: number) => () => {
      const { x, y, z } = getAngles(light, new Vector3())
      setAngles(light, x + dx, y + dy, z)
    }
    return {
      [ARROW.LEFT]: turn(Y, 3),
      [ARROW.RIGHT]: turn(Y, -3),
      [ARROW.UP]: turn(X, 3),
      [ARROW.DOWN]: turn(X, -3),
      [NUMPAD[8]]: nudge(-1, 0),
      [NUMPAD[2]]: nudge(1, 0),
      [NUMPAD[4]]: nudge(0, -1),
      [NUMPAD[6]]: nudge(0, 1),
    }
  }

  override dispose(): void {
    // `nodeOpt` is unset if `createTurntable` never ran.
    this.nodeOpt?.dispose()
    super.dispose()
  }
}
