/*
 * Sets up a 3D scene and camera for subclasses, which pass their experiments as `actions`.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { setAngles } from '../../engine/3d/nodes'
import { DebugBase, SCENE_INDEX } from '../kit/DebugBase'

/** A bare 3D scene for trying things out, with nine numbered buttons. */
export abstract class BenchPanel extends DebugBase {
  protected override closeSize = 50

  protected createBench(cameraY: number, cameraZ: number, actions: (() => void)[] = []): void {
    this.createScene3DBack(SCENE_INDEX, 60)
    // The camera is taken for granted here, so the scene must have been created first.
    this.camera!.position.set(0, cameraY, cameraZ)
    setAngles(this.camera!, 2, 0, 0)
    // Buttons without an action do nothing; actions after the ninth are dropped.
    const row = Array.from({ length: 9 }, (_, index) => [`btn${index + 1}`, actions[index] ?? GameGlobal.EMPTY_FUN])
    this.addButtons(70, 10, Object.fromEntries(row), 50, 30)
    console.log('---- init.')
  }
}
