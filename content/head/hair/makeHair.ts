import { Bone, Group, Skeleton, SkinnedMesh } from 'three'
import type { Texture } from 'three'
import { pressHair } from '../../../src/avatar/models/hatRoom'
import type { HatRoom } from '../../../src/avatar/models/hatRoom'
import type { SKRSContext2D } from '../../model'
import type { HairColor, HairStyle } from '../../themes'
import { blend } from '../../clothes/kit/color'
import { picture, textureOf, toon } from '../../model'
import { draw } from '../paint'
import { toSocket } from '../shape'
import { scatter, sub } from '../vector'
import type { Point3 } from '../vector'
import { HAIR_COLORS, HAIR_WINDOW, hairShapes } from './colors'
import type { Fringe } from './fringe'
import { STYLES, buildHair, isNapeBare } from './styles'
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
    // In a bluish shade yellow would be beige.
    shadowColor: color === 'lemon' ? [0.97, 0.86, 0.74] : [0.91, 0.79, 0.89],
    shadowRange: 0.28,
    shadowBoundary: 0.25,
    shadowIntensity: 0.75,
    specularIntensity: 0.05,
  })
}

/** From no shade to full shade; see-through, so that it suits every skin. */
function drawShade(g: SKRSContext2D, width: number, top: number, height: number) {
  const ramp = g.createLinearGradient(2, 0, width, 0)
  ramp.addColorStop(0, '#a8384600')
  ramp.addColorStop(1, '#a838463a')
  g.fillStyle = ramp
  g.fillRect(0, top, width, height)
}

/** Fine hair that runs out on the skin: a soft ground, and over it tips of many lengths. */
function drawNape(g: SKRSContext2D, color: HairColor, size: number) {
  const [root, main] = HAIR_COLORS[color]
  const tone = blend(root, main, 0.6)
  // Crisp ones would be lashes.
  g.filter = 'blur(1.3px)'
  const fade = (to: number, alpha: string) => {
    const ramp = g.createLinearGradient(0, 0, 0, to)
    ramp.addColorStop(0.25, tone + alpha)
    ramp.addColorStop(1, tone + '00')
    return ramp
  }
  g.fillStyle = fade(size * 0.56, 'c8')
  g.fillRect(-size, -size, 3 * size, size * 1.56)
  for (let i = 0; i < TIPS; i++) {
    const [x, low] = [((i + 0.5) / TIPS) * size, size * (0.5 + 0.24 * scatter(i, 3))]
    const wide = (size / TIPS) * (0.35 + 0.2 * scatter(i, 5))
    g.fillStyle = fade(low, '5c')
    g.beginPath()
    g.moveTo(x - wide, 0)
    g.quadraticCurveTo(x - wide * 0.6, low * 0.7, x + wide * 0.8, low)
    g.quadraticCurveTo(x + wide, low * 0.6, x + wide, 0)
    g.fill()
  }
  g.filter = 'none'
}
const TIPS = 5

/** What lies on her skin: the shade of the fringe and, where her nape is bare, the fine hair there. */
function skinMaterial(nape?: HairColor) {
  const map = nape
    ? picture(64, 64, (g) => {
        drawNape(g, nape, 64)
        drawShade(g, 64, 48, 16)
      })
    : picture(32, 1, (g) => drawShade(g, 32, 0, 1))
  return toon({ name: 'fringe_shade', map, transparent: true, double: true, shadowIntensity: 0 })
}

/** How finely hair is stored, metres. */
export const HAIR_STEP = 0.0005

/** The bone under which all swinging hair hangs; its name tells the game that it is hair. */
export const HAIR_ROOT = 'toufa_root'

/** Hair to hang on the head socket, with bones "toufa_<chain>_<number from the top>" below its root. */
export function makeHair({ style, color, fringe, dye, hat }: HairOptions): Group {
  const hair = buildHair(style, fringe)
  const geometry = hair.geometry()
  const start = hat ? hair.topEnd : 0
  if (hat) pressHair(geometry.attributes.position!.array as Float32Array, hat, geometry.index!.array, hair.tails, start)
  geometry.addGroup(start, hair.shadeStart - start, 0)
  geometry.addGroup(hair.shadeStart, geometry.index!.count - hair.shadeStart, 1)
  const mesh = new SkinnedMesh(geometry, [
    hairMaterial(color, dye),
    skinMaterial(isNapeBare(style) ? color : undefined),
  ])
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
