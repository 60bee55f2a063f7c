import { Vector2, Vector3, WebGLRenderTarget } from 'three'
import type { Ray } from 'three'
import { makeOrthographicCamera } from '../../engine/3d/cameras'
import { destroyNode, setWorldPosition } from '../../engine/3d/nodes'
import { drawInto } from '../../engine/3d/Photo'
import type { PaintMaterial } from '../materials/PaintMaterial'
import { PaintState } from './PaintState'

const ahead = new Vector3()

/** Asks the graphics card which place of a picture lies under a ray: draws that one point with places for colours. */
export class PointPicker {
  readonly camera = makeOrthographicCamera(0.001, -50, 50)
  readonly target = new WebGLRenderTarget(1, 1)

  constructor(layer: number) {
    this.camera.layers.set(layer)
    this.camera.visible = false
  }

  /** The place (0..1) on one of a model's materials; `pixel` gets the four bytes. */
  pick({ origin, direction }: Ray, all: PaintMaterial[], wanted: PaintMaterial, pixel: Uint8Array): Vector2 | null {
    setWorldPosition(this.camera, origin)
    this.camera.lookAt(ahead.copy(origin).add(direction))
    const before = wanted.state
    for (const material of all) material.setState(PaintState.NONE)
    wanted.setState(PaintState.UV)
    drawInto(this.target, this.camera, pixel)
    for (const material of all) material.setState(PaintState.NORMAL)
    wanted.setState(before)
    return pixel[0] ? new Vector2(pixel[1]! / 255, pixel[2]! / 255) : null
  }

  dispose(): void {
    destroyNode(this.camera)
    this.target.dispose()
  }
}
