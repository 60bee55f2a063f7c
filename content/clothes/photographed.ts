import { Group, SkinnedMesh } from 'three'
import type { Object3D } from 'three'
import { lowerArms } from '../doll'
import { freeze, icon, pointsOf } from '../model'
import type { IconOptions } from '../model'
import type { Piece } from '../themes'
import type { Garment } from './kit/garment'

const VIEWS: Partial<Record<Piece, IconOptions>> = {
  yifu: { yaw: 16, pitch: 10 },
  xiezi: { yaw: 52, pitch: 24 },
  wazi: { yaw: 24, pitch: 8 },
  shoushi: { yaw: 0, pitch: 16 },
  beibu: { yaw: 0, pitch: 5, inside: null },
}

/** Large pictures in few bytes look better from near than small ones in many. */
export const WORN = { quality: 50, alphaQuality: 52 }

function holdArms(root: Object3D, angle: number) {
  lowerArms(root, angle)
  root.updateMatrixWorld(true)
  root.traverse((node) => {
    if (node instanceof SkinnedMesh) node.skeleton.update()
  })
}

/** Left and right put side by side; on her they hang as far apart as her hips are wide. */
function together(root: Object3D): Group {
  const pair = new Group()
  for (const side of [1, -1]) {
    const one = freeze(root, { where: (x) => x * side > 0 })
    const across = pointsOf(one).filter((_, i) => i % 3 === 0)
    const [low, high] = [across.reduce((a, b) => Math.min(a, b)), across.reduce((a, b) => Math.max(a, b))]
    one.position.x = -(side > 0 ? low : high) + (side * (high - low)) / 8
    pair.add(one)
  }
  return pair
}

/** The icon of a garment, taken of its model. What is worn on the back is turned to the light. */
export function photographed(
  root: Object3D,
  piece: Piece,
  { icon: options, shown }: Pick<Garment, 'icon' | 'shown'> = {},
) {
  holdArms(root, piece === 'shoushi' ? 0.698 : piece === 'yifu' ? 0.4 : 0)
  const object = piece === 'shoushi' ? together(root) : freeze(root, { where: shown })
  if (piece === 'beibu') object.rotation.y = Math.PI
  return icon(object, { size: 256, ...VIEWS[piece], ...options })
}
