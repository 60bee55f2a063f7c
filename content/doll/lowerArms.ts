import type { Object3D } from 'three'

/** How far each bone goes with an arm; shoulders make half of its turn. */
const SHARES: Record<string, number> = {
  Bip001_L_UpperArm: 1,
  Bip001_L_Shoulder: 0.5,
  Bip001_R_UpperArm: -1,
  Bip001_R_Shoulder: -0.5,
}

/** For a picture: her arms come closer to her body than at rest, by radians. */
export function lowerArms(root: Object3D, angle: number): void {
  root.traverse((node) => {
    const share = SHARES[node.name]
    if (share) node.rotation.z -= share * angle
  })
}
