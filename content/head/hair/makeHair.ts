import { Bone, Group, Skeleton, SkinnedMesh } from 'three'
import type { Texture } from 'three'
import type { HairColor, HairStyle } from '../../themes'
import { textureOf, toon } from '../../model'
import { draw } from '../paint'
import { toSocket } from '../shape'
import { sub } from '../vector'
import type { Point3 } from '../vector'
import { HAIR_COLORS, HAIR_WINDOW, hairShapes } from './colors'
import type { Fringe } from './fringe'
import { buildHair } from './styles'

export interface HairOptions {
  style: HairStyle
  color: HairColor
  /** Another fringe than the style's own. */
  fringe?: Fringe
  /** Colour of dyed tips. */
  dye?: string
}

const maps = new Map<string, Texture>()

function hairMaterial(color: HairColor, dye?: string) {
  const key = `${color} ${dye}`
  let map = maps.get(key)
  if (!map) {
    map = textureOf(draw(hairShapes(HAIR_COLORS[color], dye), HAIR_WINDOW, 256), { repeat: true })
    maps.set(key, map)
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

/** The bone under which all swinging hair hangs; its name tells the game that it is hair. */
export const HAIR_ROOT = 'toufa_root'

/** Hair to hang on the head socket, with bones "toufa_<chain>_<number from the top>" below its root. */
export function makeHair({ style, color, fringe, dye }: HairOptions): Group {
  const hair = buildHair(style, fringe)
  const mesh = new SkinnedMesh(hair.geometry(), hairMaterial(color, dye))
  mesh.name = 'hair'
  mesh.userData.fringeStart = hair.fringeStart
  const root = new Bone()
  root.name = HAIR_ROOT
  const bones = [root]
  for (const { name, joints } of hair.chains) {
    let above = root
    let last: Point3 = [0, 0, 0]
    joints.forEach((joint, i) => {
      const bone = new Bone()
      bone.name = `toufa_${name}_${i + 1}`
      const place = toSocket(joint)
      bone.position.set(...sub(place, last))
      above.add(bone)
      bones.push(bone)
      above = bone
      last = place
    })
  }
  const model = new Group().add(mesh, root)
  model.updateMatrixWorld(true)
  mesh.bind(new Skeleton(bones))
  return model
}
