import { Bone, Group, Skeleton, SkinnedMesh } from 'three'
import type { Texture } from 'three'
import { pressHair } from '../../../src/avatar/models/hatRoom'
import type { HatRoom } from '../../../src/avatar/models/hatRoom'
import type { HairColor, HairStyle } from '../../themes'
import { picture, textureOf, toon } from '../../model'
import { draw } from '../paint'
import { toSocket } from '../shape'
import { sub } from '../vector'
import type { Point3 } from '../vector'
import { HAIR_COLORS, HAIR_WINDOW, bandOn, darkerOn, hairShapes } from './colors'
import type { Fringe } from './fringe'
import { STYLES, buildHair } from './styles'
import { surfaceOf } from './surfaceOf'

export interface HairOptions {
  style: HairStyle
  color: HairColor
  /** Another fringe than the style's own. */
  fringe?: Fringe
  /** Colour of dyed tips. */
  dye?: string
  /** The room under the hat that is worn on it; there is none for buns and loops on the crown. */
  hat?: HatRoom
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
    // In a bluish shade yellow would be beige, like skin.
    shadowColor: color === 'lemon' || color === 'honey' ? [0.97, 0.86, 0.74] : [0.91, 0.79, 0.89],
    shadowRange: 0.28,
    shadowBoundary: 0.25,
    shadowIntensity: 0.75,
    specularIntensity: 0.05,
  })
}

/** Its picture runs from no shade to full shade; see-through, so that it suits every skin. */
function shadeMaterial() {
  const map = picture(32, 1, (g) => {
    const ramp = g.createLinearGradient(2, 0, 32, 0)
    ramp.addColorStop(0, '#a8384600')
    ramp.addColorStop(1, '#a838463a')
    g.fillStyle = ramp
    g.fillRect(0, 0, 32, 1)
  })
  return toon({ name: 'fringe_shade', map, transparent: true, double: true, shadowIntensity: 0 })
}

/** How finely hair is stored, metres. */
export const HAIR_STEP = 0.0005

/** The bone under which all swinging hair hangs; its name tells the game that it is hair. */
export const HAIR_ROOT = 'toufa_root'

/** Hair to hang on the head socket, with bones "toufa_<chain>_<number from the top>" below its root. */
export function makeHair({ style, color, fringe, dye, hat }: HairOptions): Group {
  const hair = buildHair(style, fringe)
  const geometry = hair.geometry(bandOn(color), darkerOn(color))
  const start = hat ? hair.topEnd : 0
  if (hat) pressHair(geometry.attributes.position!.array as Float32Array, hat, geometry.index!.array, hair.tails, start)
  geometry.addGroup(start, hair.shadeStart - start, 0)
  geometry.addGroup(hair.shadeStart, geometry.index!.count - hair.shadeStart, 1)
  const mesh = new SkinnedMesh(geometry, [hairMaterial(color, dye), shadeMaterial()])
  mesh.name = 'hair'
  mesh.userData.fringeStart = hair.fringeStart
  mesh.userData.topEnd = hair.topEnd
  mesh.userData.surface = surfaceOf(hair)
  if (STYLES[style].combed) mesh.userData.combed = true
  if (hair.coversBack) mesh.userData.coversBack = true
  if (hair.tails.length) mesh.userData.tails = hair.tails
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
