/** The camera hangs on a pivot at the origin: metres on that pivot, and the pivot's turn in degrees. */
export interface CameraPreset {
  bRotate: boolean
  cameraX: number
  cameraY: number
  cameraZ: number
  cameraNodeEulerX: number
  cameraNodeEulerY: number
}

const preset = (
  cameraX: number,
  cameraY: number,
  cameraZ: number,
  cameraNodeEulerX: number,
  cameraNodeEulerY: number,
  bRotate = false,
): CameraPreset => ({ bRotate, cameraX, cameraY, cameraZ, cameraNodeEulerX, cameraNodeEulerY })

export const FIELD_OF_VIEW = 45
/** While the player picks. */
export const START_POSE = preset(0.02, 0.7, 3.04, -11, 0)

/** By the number of the scene that the two play. */
export const ANIM_IDX_TO_DATA: readonly CameraPreset[] = [
  preset(0.02, 1, 3.47, 0, -4, true),
  preset(0.04, 1.08, 2.29, 0, -10),
  preset(0.1, 1.46, 1.3, -5, -5),
  preset(0.16, 1.36, 1.59, -16, 15),
  preset(0.1, 1.08, 2.37, -9, 1),
  preset(0.08, 0.96, 2.59, -4, 0),
  preset(0.04, 1.1, 2.1, -9, -15),
  preset(0.04, 1.02, 3.55, -9, 1),
  preset(-0.02, 1.04, 2.65, -7, -7),
  preset(0.04, 1.38, 1.56, -6, -5),
]
