import { SkinnedMesh, Vector3 } from 'three'
import type { BufferGeometry } from 'three'
import { add3, curve, HEAD_SOCKET, lerp3, smooth } from '..'
import { SEAM } from '../shape/neckSeam'
import { toSocket } from '../../head/shape'
import type { Rig, Vec3 } from '..'

/** A young man is the doll in a bent space: the same bones, so that all her movements fit him. */

/** By height: how much wider and deeper he is. */
const BUILD = curve([
  [0, 1.22, 1.14],
  [0.45, 1.24, 1.14],
  [0.75, 1.14, 1.08],
  [0.92, 1, 1],
  [1.03, 1.08, 1.04],
  [1.22, 1.2, 1.1],
  [1.27, 1.2, 1.1],
  [1.33, 1.2, 1.12],
])
/** Beyond this the trunk ends: arms are moved outwards, not stretched. */
const FLANK = 0.11

function broad([x, y, z]: Vec3): Vec3 {
  const side = Math.abs(x)
  // Arms hang lower than the shoulder that carries them.
  const level = Math.min(Math.max(y, 1.26), y + 5 * Math.max(0, side - 0.14))
  const [, wide, deep] = BUILD(level) as Vec3
  const slope = 0.008 * smooth(0.04, 0.12, side) * smooth(1.12, 1.26, level)
  return [x + Math.sign(x) * Math.min(side, FLANK) * (wide - 1), y - slope, z * deep]
}

/** Gives a dressed rig broad shoulders, a strong neck and sturdy legs. */
export function broaden({ root, skeleton }: Rig): void {
  root.updateMatrixWorld(true)
  const places = Object.values(skeleton.bones).map((bone) => ({ bone, at: bone.getWorldPosition(new Vector3()) }))
  // Parents come before their children.
  for (const { bone, at } of places) {
    bone.position.copy(bone.parent!.worldToLocal(at.fromArray(broad(at.toArray()))))
    bone.updateMatrixWorld(true)
  }
  for (const mesh of root.children) {
    if (!(mesh instanceof SkinnedMesh)) continue
    bend(mesh.geometry, broad)
    mesh.skeleton.calculateInverses()
  }
}

/** Metres from the head's socket up to the eyes. */
const EYES = toSocket([0, 0, 0])[1]

function chiselled([x, y, z]: Vec3): Vec3 {
  const up = y - EYES
  const narrowEyes = -0.3 * up * Math.exp(-((up / 0.05) ** 2)) * smooth(0.02, 0.06, z)
  const jaw = Math.exp(-(((up + 0.076) / 0.018) ** 2))
  const cheeks = Math.exp(-(((up + 0.035) / 0.035) ** 2))
  const chin = smooth(-0.07, -0.105, up) * smooth(0.06, 0.01, Math.abs(x))
  // It ends on the neck as `broad` leaves that.
  const neck = smooth(-0.07, -0.098, up) * smooth(0.06, 0.04, z)
  const mouth = Math.exp(-((x / 0.03) ** 2) - ((up + 0.066) / 0.014) ** 2)
  return [
    x * (1 + 0.2 * neck + 0.04 * jaw - 0.07 * cheeks + 0.3 * mouth),
    y + narrowEyes - 0.006 * chin,
    z * (1 + 0.12 * neck) + 0.003 * chin,
  ]
}

/** Skin under her jaw, which is still to be broadened, fits the chiselled one of a man then. */
export function underHisJaw(at: Vec3): Vec3 {
  const his = add3(chiselled(add3(at, HEAD_SOCKET, -1)), HEAD_SOCKET)
  const [, wide, deep] = BUILD(his[1]) as Vec3
  const near: Vec3 = [his[0] / wide, his[1], his[2] / deep]
  const before = add3(near, add3(his, broad(near), -1))
  return lerp3(at, before, smooth(SEAM, SEAM + 0.018, at[1]))
}

/** Gives a face leaner cheeks, a firm jaw and narrower eyes, in all its expressions. */
export const chisel = (face: BufferGeometry) => bend(face, chiselled)

function bend({ attributes, morphAttributes }: BufferGeometry, to: (at: Vec3) => Vec3): void {
  const position = attributes.position!
  for (let i = 0; i < position.count; i++) {
    const at: Vec3 = [position.getX(i), position.getY(i), position.getZ(i)]
    const bent = to(at)
    position.setXYZ(i, ...bent)
    for (const move of morphAttributes.position ?? [])
      move.setXYZ(i, ...add3(to(add3(at, [move.getX(i), move.getY(i), move.getZ(i)])), bent, -1))
  }
}
