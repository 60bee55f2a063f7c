import { Color, Object3D, Quaternion, Vector3 } from 'three'

/** The sun of a scene: shines along the node's own -z, everywhere with equal strength. */
export class SunLight extends Object3D {
  override readonly type = 'SunLight'
  color = new Color(1, 1, 1)
}

/** A round patch of light on the ground, as wide as `range`, besides that of the sun. */
export class SpotLight extends Object3D {
  override readonly type = 'SpotLight'
  color = new Color(1, 1, 1)
  range = 1
}

/**
 * The light of the scene that is being drawn. Materials hold these very objects among their uniforms, so that one
 * write reaches them all.
 */
export const lighting = {
  sunDirection: { value: new Vector3(0, 0, -1) },
  sunColor: { value: new Color(1, 1, 1) },
  /** Black when the scene has no such light. */
  spotColor: { value: new Color(0, 0, 0) },
  spotPosition: { value: new Vector3() },
  spotRange: { value: 0 },
}

const turn = new Quaternion()

export function applyLights(sun: SunLight | null, spot: SpotLight | null): void {
  if (sun) {
    lighting.sunDirection.value.set(0, 0, -1).applyQuaternion(sun.getWorldQuaternion(turn))
    lighting.sunColor.value.copy(sun.color)
  }
  if (spot) {
    lighting.spotColor.value.copy(spot.color)
    lighting.spotPosition.value.setFromMatrixPosition(spot.matrixWorld)
    lighting.spotRange.value = spot.range
  } else lighting.spotColor.value.setScalar(0)
}
