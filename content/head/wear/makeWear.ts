import { Bone, BufferAttribute, Group, Matrix4, Mesh, Skeleton as Bones, SkinnedMesh } from 'three'
import type { BufferGeometry } from 'three'
import { weightsAt } from '../../doll'
import { Skeleton } from '../../doll/skeleton'
import { toon } from '../../model'
import type { Headwear, Theme } from '../../themes'
import { hairToSocket } from '../hair/skull'
import { toSocket } from '../shape'
import { add, smooth } from '../vector'
import type { Point3 } from '../vector'
import type { Tint } from './Sculptor'
import { insideOf, sculptHeadwear } from './headwear'
import { settleOnHair, sitsOnHair } from '../../../src/avatar/models/hairSurface'
import type { HairSurface } from '../../../src/avatar/models/hairSurface'
import type { HatRoom } from '../../../src/avatar/models/hatRoom'
import { piecesOf } from '../../../src/avatar/models/necklace'
import { HOOK, sculptEarrings, sculptNecklace } from './jewels'
import { roomOf } from './roomOf'
import { makeVeil, veilRoom } from './veil'

/** Small hard things shine a little more than hair and cloth. */
const surface = (name: string, shadowColor: Tint = [0.86, 0.72, 0.84]) =>
  toon({
    name,
    double: true,
    shadowColor,
    shadowRange: 0.25,
    shadowBoundary: 0.25,
    specularIntensity: 0.25,
    specularRange: 0.8,
  })

/** Something to hang on the head socket. */
export function hung(name: string, geometry: BufferGeometry, shadowColor?: Tint): Group {
  const mesh = new Mesh(geometry, surface(name, shadowColor))
  mesh.name = name
  return new Group().add(mesh)
}

/** These take the place of buns and loops, and press the rest of the hair. */
const OVER_CROWN = new Set<Headwear>([
  'cap',
  'sailorhat',
  'witchhat',
  'strawhat',
  'tricorn',
  'beret',
  'graduate',
  'tophat',
  'crown',
  'halo',
])

/** What headwear leaves for hair; nothing when it only sits on it. */
export const hairRoomOf = (headwear: Group) => headwear.children[0]!.userData.hairRoom as HatRoom | undefined

/** Hair under a hat keeps clear of it; these then sink so far, in metres, or one would see below them. */
const SUNK: Partial<Record<Headwear, number>> = { crown: 0.01, strawhat: 0.005, sailorhat: 0.003 }

/** The ring of a halo lies above this height, the wings in her hair below it, metres from the head socket. */
const UNDER_HALO = toSocket([0, 185, 0])[1]

/** The height down to which a veil lies on her head, and where it hangs, metres from the head socket. */
const [ON_HEAD, HANGING] = [toSocket([0, 110, 0])[1], toSocket([0, 60, 0])[1]]

/** In the violet shade of other things straw would look burnt, and white feathers pink. */
const SHADES: Partial<Record<Headwear, Tint>> = { strawhat: [0.93, 0.86, 0.8], tricorn: [0.98, 0.95, 0.99] }

/** Lays headwear on the hair that it is worn with, as the game does. */
export function settle(headwear: Group, hair: Group) {
  const surface = hair.children[0]!.userData.surface as HairSurface
  if (!sitsOnHair(headwear.children[0]!.userData)) return
  for (const { geometry } of headwear.children as Mesh[])
    settleOnHair(geometry.attributes.position!.array as Float32Array, surface)
}

export function makeHeadwear(theme: Theme): Group {
  const geometry = sculptHeadwear(theme).geometry(hairToSocket)
  const model = hung('toushi', geometry, SHADES[theme.headwear])
  if (theme.headwear === 'towel') model.children[0]!.userData.holdsFringe = true
  if (OVER_CROWN.has(theme.headwear))
    model.children[0]!.userData.hairRoom = roomOf(
      insideOf(theme)?.geometry(hairToSocket) ?? geometry,
      theme.headwear === 'halo' ? UNDER_HALO : undefined,
    )
  geometry.translate(0, -(SUNK[theme.headwear] ?? 0), 0)
  if (theme.headwear !== 'veil') return model
  const veil = makeVeil()
  // Below her head both swing, so hair keeps clear of it there.
  const room = veilRoom()
  const places = room.attributes.position!
  for (let i = 0; i < places.count; i++)
    places.setZ(i, places.getZ(i) + 0.03 * smooth(ON_HEAD, HANGING, places.getY(i)))
  veil.userData.hairRoom = roomOf(room)
  return new Group().add(veil, ...model.children)
}

/** The bone under which both earrings dangle. */
export const EARRING_ROOT = 'ershi_root'

export function makeEarrings(theme: Theme): Group {
  const geometry = sculptEarrings(theme).geometry()
  const { position } = geometry.attributes
  const count = position!.count
  const weights = new Float32Array(count * 4)
  const indices = new Uint16Array(count * 4)
  const root = new Bone()
  root.name = EARRING_ROOT
  const bones = [root]
  const [hook, charm] = [toSocket(HOOK), toSocket(add(HOOK, [0, -18, 0]))]
  for (const [name, side] of [
    ['l', 1],
    ['r', -1],
  ] as const) {
    const [top, low] = [new Bone(), new Bone()]
    top.name = `ershi_${name}_1`
    low.name = `ershi_${name}_2`
    top.position.set(hook[0] * side, hook[1], hook[2])
    low.position.set(0, charm[1] - hook[1], 0)
    root.add(top.add(low))
    bones.push(top, low)
  }
  for (let i = 0; i < count; i++) {
    // All that hangs swings as one piece, or it would look bent.
    const dangling = smooth(hook[1] + 0.002, hook[1], position!.getY(i))
    const first = position!.getX(i) > 0 ? 1 : 3
    indices.set([first, first + 1], i * 4)
    weights.set([1 - dangling, dangling], i * 4)
  }
  geometry.setAttribute('skinIndex', new BufferAttribute(indices, 4))
  geometry.setAttribute('skinWeight', new BufferAttribute(weights, 4))
  const mesh = new SkinnedMesh(geometry, surface('ershi'))
  mesh.name = 'ershi'
  const model = new Group().add(mesh, root)
  model.updateMatrixWorld(true)
  mesh.bind(new Bones(bones))
  return model
}

/** The bones of her skin where necklaces lie. */
const NECKLACE_BONES = ['Spine1', 'Neck', 'Head', 'L_Clavicle', 'R_Clavicle'].map((name) => `Bip001_${name}`)

/** A necklace on the doll's own bones, which moves as the skin below it does. */
export function makeNecklace(theme: Theme): Group {
  const sculptor = sculptNecklace(theme)
  const geometry = sculptor.geometry(([x, y, z]) => [x / 1000, y / 1000, z / 1000])
  const { position } = geometry.attributes
  const count = position!.count
  const weights = new Float32Array(count * 4)
  const indices = new Uint16Array(count * 4)
  for (const { points, middle } of piecesOf(position!.array, geometry.index!.array)) {
    const own = weightsAt(middle as Point3, { armless: true })
    const bones = [0, 1, 2, middle[0]! < 0 ? 4 : 3]
    const shares = bones.map((bone) => own[NECKLACE_BONES[bone]!] ?? 0)
    const all = shares.reduce((sum, share) => sum + share, 0)
    for (const i of points) {
      indices.set(bones, (i / 3) * 4)
      weights.set(
        shares.map((share) => share / all),
        (i / 3) * 4,
      )
    }
  }
  geometry.setAttribute('skinIndex', new BufferAttribute(indices, 4))
  geometry.setAttribute('skinWeight', new BufferAttribute(weights, 4))

  const { root, bones, rest } = new Skeleton()
  const mesh = new SkinnedMesh(geometry, surface('jingshi'))
  mesh.name = 'jingshi'
  mesh.userData.charms = sculptor.wholes.map((one) => one.map((v) => Math.round(v) / 1000))
  const model = new Group().add(mesh, root)
  const inverses = NECKLACE_BONES.map((name) => rest[name]!.clone().invert())
  mesh.bind(
    new Bones(
      NECKLACE_BONES.map((name) => bones[name]!),
      inverses,
    ),
    new Matrix4(),
  )
  // Only the way from the root to the neck travels with the file.
  const way = new Set(['Bip001', 'Bip001_Pelvis', 'Bip001_Spine', ...NECKLACE_BONES])
  for (const bone of Object.values(bones)) if (!way.has(bone.name)) bone.removeFromParent()
  return model
}
