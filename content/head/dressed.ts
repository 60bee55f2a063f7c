import { AnimationClip, AnimationMixer, BufferAttribute, BufferGeometry, Group, Mesh, SkinnedMesh } from 'three'
import type { MeshBasicMaterial, Object3D } from 'three'
import { HandsOnWaist } from '../../src/avatar/bones/HandsOnWaist'
import { surfaceOf } from '../../src/avatar/models/eachPoint'
import { layOnDress } from '../../src/avatar/models/necklace'
import { atOnce } from '../../src/engine/aside/steps'
import { rounding } from '../../src/engine/3d/rounding'
import { geometryOf, pointsOf } from '../../src/engine/3d/roundGeometry'
import { lowerArms } from '../doll'
import type { Doll, Person } from '../dolls'
import { loadModel } from '../model'
import type { SurfaceData } from '../model'
import { theme } from '../themes'
import type { Piece } from '../themes'
import { MOODS } from './expressions'
import type { Weights } from './expressions'
import { besideArms } from './hair/besideArms'
import { hairOf } from './hair/cuts'
import { makeHair } from './hair/makeHair'
import { LOOKS } from './looks'
import { makeFace } from './makeFace'
import { SKINS } from './skin'
import type { SkinName } from './skin'
import { hairRoomOf, hung, makeEarrings, makeHeadwear, makeNecklace, settle } from './wear/makeWear'
import { sculptOrnament } from './wear/ornaments'

/** Finds a finished model file; nothing when nobody has made it yet. */
export type ModelFinder = (id: string) => Uint8Array | undefined

export interface DressOptions {
  /** Pieces of the set besides what is worn on the head. */
  pieces?: Piece[]
  /** Headwear, earrings and necklace of the set. */
  jewels?: boolean
  /** Radians by which the arms hang closer to the body than at rest. */
  arms?: number
}

/** A whole person in her set, ready to be photographed: the body and the clothes from their files, the head from its sources. */
export async function dressed(person: Person, find: ModelFinder, options: DressOptions = {}): Promise<Group> {
  const { pieces = ['yifu'], jewels = true, arms = 0.42 } = options
  const set = theme(person.set)
  const worn = pieces.filter((piece) => set.pieces.includes(piece) && find(`${set.id}_${piece}`))
  const clothes = await Promise.all(worn.map((piece) => loadModel(find(`${set.id}_${piece}`)!)))
  const body = await loadModel(find('body')!)
  const skin = surfaceOf(body.getObjectByName('body') as SkinnedMesh)
  tint(body, person.skin)
  hide(
    body,
    clothes.map((one) => one.userData.hide as string | undefined),
  )

  const doll = new Group().add(body, ...clothes)
  doll.userData.dress = clothes[worn.indexOf('yifu')]
  if (jewels && set.pieces.includes('jingshi')) {
    const necklace = makeNecklace(set)
    layOnDress(necklace, clothes[worn.indexOf('yifu')], skin)
    doll.add(necklace)
  }
  for (const part of doll.children) lowerArms(part, arms)
  // On the head's own bone, so that it follows whatever moves the body.
  const head = headOf(person, jewels)
  body.getObjectByName('Guadian_toufa')!.add(head)
  doll.updateMatrixWorld(true)
  return doll
}

/** Every part of a dressed doll in the posture that a clip has at a moment. */
export function strike(doll: Group, clip: AnimationClip, time: number): Group {
  for (const part of doll.children) {
    // Clothes carry only the bones that they use.
    const own = clip.tracks.filter(({ name }) => part.getObjectByName(name.slice(0, name.indexOf('.'))))
    const mixer = new AnimationMixer(part)
    mixer.clipAction(new AnimationClip(clip.name, clip.duration, own)).play()
    mixer.setTime(time)
  }
  layHands(doll)
  return besideArms(doll)
}

/** As in the game a hand on her waist lies on her dress; sleeves have arms of their own here, which follow. */
function layHands(doll: Group) {
  const body = doll.children[0]!
  const hands = new HandsOnWaist(body)
  hands.wear(doll.userData.dress as Object3D | undefined)
  hands.onAnimate()
  for (const name of ['L_Shoulder', 'L_UpperArm', 'R_Shoulder', 'R_UpperArm'].map((bone) => `Bip001_${bone}`)) {
    const { quaternion } = body.getObjectByName(name)!
    for (const part of doll.children) part.getObjectByName(name)?.quaternion.copy(quaternion)
  }
}

const looksOf = (person: Person | Doll) => ('contract' in person ? LOOKS[person.contract] : undefined)

/** Her face in a mood, with the features that are hers alone. */
export const expressionOf = (person: Person | Doll, mood = person.mood): Weights => ({
  ...MOODS[mood],
  ...looksOf(person)?.features,
})

function headOf(person: Person | Doll, jewels: boolean): Group {
  const { set, skin, makeup, ornament, bareHead, hairColor } = person
  const own = theme(set)
  const look = { ...own, hairColor: hairColor ?? own.hairColor }
  const expression = expressionOf(person)
  const hatted = jewels && look.pieces.includes('toushi') && !bareHead
  const headwear = hatted ? makeHeadwear(look) : undefined
  const hair = makeHair({ ...hairOf(look), hat: headwear && hairRoomOf(headwear) })
  const head = new Group().add(makeFace({ skin, marks: looksOf(person)?.marks, wears: makeup, expression }), hair)
  if (headwear) {
    settle(headwear, hair)
    head.add(headwear)
  }
  roundHair(hair)
  if (jewels && look.pieces.includes('ershi')) head.add(makeEarrings(look))
  if (ornament) head.add(hung('mianshi', sculptOrnament(ornament).geometry()))
  return head
}

/** In a picture hair runs in curves, as it does in the game from near. */
function roundHair(hair: Group) {
  const mesh = hair.getObjectByName('hair') as SkinnedMesh
  const { geometry } = mesh
  const corners = geometry.index!.array as Uint32Array
  // Whole numbers, as in a model's file; the first takes what is left, or the point would stand millimetres off.
  const shares = Uint8Array.from(geometry.attributes.skinWeight!.array, (share) => share * 255 + 0.5)
  for (let i = 0; i < shares.length; i += 4) shares[i] = 255 - shares[i + 1]! - shares[i + 2]! - shares[i + 3]!
  geometry.setAttribute('skinWeight', new BufferAttribute(shares, 4, true))
  const finer = geometryOf(atOnce(rounding({ kind: 'hair', corners, points: pointsOf(geometry) })), geometry)
  for (const { start, count, materialIndex } of geometry.groups) finer.addGroup(start * 4, count * 4, materialIndex)
  mesh.geometry = finer
}

function tint(body: Object3D, skin: SkinName) {
  const color = [1, 3, 5].map((i) => parseInt(SKINS[skin].base.slice(i, i + 2), 16) / 255) as [number, number, number]
  body.traverse((node) => {
    if (!(node instanceof Mesh)) return
    const material = node.material as MeshBasicMaterial
    const data = material.userData as SurfaceData
    if (material.name === 'skin') data.toon = { ...data.toon, albedoColor: color }
  })
}

/** Leaves out the skin under the clothes, as the game does: one bit for each triangle of the body. */
function hide(body: Object3D, masks: (string | undefined)[]) {
  const bits = masks.filter((mask) => mask !== undefined).map((mask) => Buffer.from(mask, 'base64'))
  body.traverse((node) => {
    if (!(node instanceof SkinnedMesh) || node.name !== 'body') return
    const source = node.geometry
    const all = source.index!.array
    const shown: number[] = []
    for (let t = 0; t * 3 < all.length; t++) {
      if (!bits.some((list) => (list[t >> 3]! >> (t & 7)) & 1))
        shown.push(all[t * 3]!, all[t * 3 + 1]!, all[t * 3 + 2]!)
    }
    const geometry = new BufferGeometry()
    geometry.attributes = { ...source.attributes }
    geometry.setIndex(new BufferAttribute(Uint32Array.from(shown), 1))
    node.geometry = geometry
  })
}
