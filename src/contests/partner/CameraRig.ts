import { Object3D, type PerspectiveCamera } from 'three'
import { Logger } from '../../core/Logger'
import { setAngles } from '../../engine/3d/nodes'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { START_POSE, type CameraPreset } from './cameraPresets'

const { tween } = TweenUtil
const APPROACH = 1
const ORBIT = 15
/** Developers' keys: degrees of pitch and yaw, and metres away. */
const KEYS: Record<string, [pitch: number, yaw: number, away: number]> = {
  Q: [0, 1, 0],
  E: [0, -1, 0],
  R: [1, 0, 0],
  T: [-1, 0, 0],
  F: [0, 0, 0.01],
  G: [0, 0, -0.01],
}

/** The camera of the partner test on its pivot. */
export class CameraRig {
  readonly cameraNode = new Object3D()
  private camera: PerspectiveCamera
  private angles = { pitch: 0, yaw: 0 }

  constructor(camera: PerspectiveCamera, world: Object3D) {
    this.camera = camera
    world.add(this.cameraNode.add(camera))
    this.aim(START_POSE)
  }

  /** All but the distance at once; then it glides in, and circles where the preset says so. */
  film(preset: CameraPreset): void {
    this.aim(preset)
    tween(this.camera.position, true).to(APPROACH, { z: preset.cameraZ }).start()
    if (!preset.bRotate) return
    const round = tween().by(ORBIT, { yaw: -360 }, { onUpdate: () => this.turn() })
    tween(this.angles, true)
      .delay(APPROACH)
      .call(() => tween(this.angles).repeatForever(round).start())
      .start()
  }

  private aim({ cameraX, cameraY, cameraNodeEulerX, cameraNodeEulerY }: CameraPreset): void {
    this.camera.position.set(cameraX, cameraY, START_POSE.cameraZ)
    Object.assign(this.angles, { pitch: cameraNodeEulerX, yaw: cameraNodeEulerY })
    this.turn()
  }

  private turn(): void {
    setAngles(this.cameraNode, this.angles.pitch, this.angles.yaw, 0)
  }

  onKey(keyCode: number): void {
    const key = String.fromCharCode(keyCode)
    if (key === 'P') Logger.debug('camera pivot:', this.angles.pitch, this.angles.yaw)
    const [pitch, yaw, away] = KEYS[key] ?? [0, 0, 0]
    this.angles.pitch += pitch
    this.angles.yaw += yaw
    this.camera.position.z += away
    this.turn()
  }

  dispose(): void {
    TweenUtil.clearTween(this.angles)
    TweenUtil.clearTween(this.camera.position)
  }
}
