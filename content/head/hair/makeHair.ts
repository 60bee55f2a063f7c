import { Bone, Skeleton as Bones, SkinnedMesh } from 'three'
import type { Texture } from 'three'
import type { HairColor, HairStyle } from '../../themes'
import { textureOf, toon } from '../../model'
import { draw } from '../paint'
import { toSocket } from '../shape'
import type { Point3 } from '../vector'
import { HAIR_COLORS, HAIR_WINDOW, hairShapes } from './colors'
import { buildHair } from './styles'

const maps = new Map<HairColor, Texture>()

export function hairMaterial(color: HairColor) {
  let map = maps.get(color)
  if (!map) {
    map = textureOf(draw(hairShapes(HAIR_COLORS[color]), HAIR_WINDOW, 256), { repeat: true })
    maps.set(color, map)
  }
  return toon({
    name: 'hair',
    map,
    double: true,
    shadowColor: [0.91, 0.79, 0.89],
    shadowRange: 0.28,
    shadowBoundary: 0.25,
    shadowIntensity: 0.75,
    specularIntensity: 0.05,
  })
}

/** Hair with its bones, to hang on the head socket: "toufa_root", below it "toufa_<chain>_<number from the top>". */
export function makeHair(style: HairStyle, color: HairColor): SkinnedMesh {
  const hair = buildHair(style)
  const mesh = new SkinnedMesh(hair.geometry(), hairMaterial(color))
  mesh.name = 'hair'
  const bones = [new Bone()]
  const root = bones[0]!
  root.name = 'toufa_root'
  for (const { name, joints } of hair.chains) {
    let above = root
    let at: Point3 = [0, 0, 0]
    joints.forEach((joint, i) => {
      const bone = new Bone()
      bone.name = `toufa_${name}_${i + 1}`
      const place = toSocket(joint)
      bone.position.set(place[0] - at[0], place[1] - at[1], place[2] - at[2])
      above.add(bone)
      bones.push(bone)
      above = bone
      at = place
    })
  }
  mesh.add(root)
  mesh.updateMatrixWorld(true)
  mesh.bind(new Bones(bones))
  return mesh
}
