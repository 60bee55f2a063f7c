/*
 * Makes the three models of a guest from one record: the dressed body, the face and the hair with
 * its headwear. The three functions share no state, so their order is free. A man starts as the
 * same doll and is reshaped late: his body once skin and clothes are all on the rig, his face once
 * its expressions are picked. His throat is fitted beforehand to the jaw he will have.
 */
import { BufferGeometry, Group, SkinnedMesh } from 'three'
import { dress, swingsOf } from '../../clothes/kit'
import type { Garment } from '../../clothes/kit'
import cherryBlossom from '../../clothes/sets/cherryBlossom'
import forestFairy from '../../clothes/sets/forestFairy'
import rosePrincess from '../../clothes/sets/rosePrincess'
import sailorCadet from '../../clothes/sets/sailorCadet'
import { makeFace } from '../../head/makeFace'
import { makeHair } from '../../head/hair/makeHair'
import { SKINS } from '../../head/skin'
import { hairRoomOf, makeHeadwear, settle } from '../../head/wear/makeWear'
import { thin } from '../../model'
import { theme } from '../../themes'
import type { Theme } from '../../themes'
import { bareHands, bareSurface, Rig, Skeleton, skinMaterial, tidy } from '..'
import type { Vec3 } from '..'
import { withThroat } from '../throat'
import type { Guest, GuestSet } from './cast'
import { broaden, chisel, underHisJaw } from './manly'
import { sewSuit } from './suits'

/**
 * Takes the pairs of hex digits at 1, 3 and 5 and scales them to 0..1: `#ff8000` becomes about [1,
 * 0.502, 0].
 */
const skinOf = ({ skin }: Guest) => [1, 3, 5].map((i) => parseInt(SKINS[skin].base.slice(i, i + 2), 16) / 255) as Vec3

const isMan = ({ wears }: Guest) => 'cut' in wears

/** How deep under cloth skin may be left out. */
const DEPTH = 0.007

/** Outfit sets that a guest may wear. */
const SETS = {
  zqk_008: rosePrincess,
  zqk_009: sailorCadet,
  zqk_013: forestFairy,
  zqk_021: cherryBlossom,
} satisfies Record<GuestSet, (one: Theme) => Record<string, Garment>>

function clothesOf({ wears, palette }: Guest): Garment[] {
  if (!('set' in wears)) return [sewSuit(wears, palette)]
  // The guest's palette replaces that of the theme; the theme's other values stay.
  const made: Record<string, Garment | undefined> = SETS[wears.set]({ ...theme(wears.set), palette })
  return [made.yifu, made.xiezi, made.wazi].filter((one) => one !== undefined)
}

/** Dressed for good: skin, clothes and shoes in one model. */
export function makeGuestBody(guest: Guest) {
  const garments = clothesOf(guest)
  const rig = new Rig(new Skeleton({ headSocket: 'toufa_guadian' }))
  const covers = garments.flatMap((one) => one.covers ?? [])
  const { points, triangles } = bareSurface()
  const under = points.map(({ at }) => covers.some((cover) => cover(at) > DEPTH))
  const skin = skinMaterial(skinOf(guest))
  // A triangle goes only when all its corners are hidden. One that crosses the limit stays, so the
  // skin still reaches a little way under a hem.
  const bare = tidy({ points, triangles: triangles.filter((t) => !t.every((i) => under[i])) })
  rig.add('body', withThroat(bare, isMan(guest) ? underHisJaw : undefined), skin)
  rig.add('hands', bareHands(isMan(guest) ? 0.0012 : 0), skin)
  const swing = garments.flatMap((one, i) => {
    dress(rig, one, `cloth${i}`)
    return [...swingsOf(one)].map(([root, numbers]) => ({ route: rig.skeleton.route(root), ...numbers }))
  })
  // Body and hands share one material object, and comparing with it tells cloth from skin. With a
  // material of their own the hands would be thinned too.
  for (const mesh of rig.root.children)
    if (mesh instanceof SkinnedMesh && mesh.material !== skin)
      // Trousers need rows of points to bend at the knee.
      mesh.geometry = isMan(guest) ? thin(mesh.geometry, 0.5, 0.0009) : thin(mesh.geometry, 0.4, 0.0014)
  // Comes after the last mesh is added: a mesh that joined the rig later would keep her narrow
  // shape and miss the new bind pose.
  if (isMan(guest)) broaden(rig)
  return { root: rig.root, data: swing.length ? { swing } : {} }
}

/** What their clips use of the face; the other expressions would only make the file larger. */
const PLAYED = [
  'blink',
  'blinkLeft',
  'joy',
  'squint',
  'wide',
  'sleepy',
  'smile',
  'laugh',
  'browsUp',
  'lookLeft',
  'lookDown',
]

export function makeGuestFace(guest: Guest): Group {
  const face: SkinnedMesh = makeFace({ skin: guest.skin, wears: guest.face, expression: {} })
  const geometry = new BufferGeometry().copy(face.geometry)
  geometry.morphAttributes.position = geometry.morphAttributes.position!.filter(({ name }) => PLAYED.includes(name))
  if (isMan(guest)) chisel(geometry)
  face.geometry = geometry
  // The mesh still lists the expressions of its first geometry; this rebuilds names and strengths
  // from the shorter list.
  face.updateMorphTargets()
  return new Group().add(face)
}

/** Headwear is made for a set; a guest changes all of it that is seen. */
export const HAT_SET = 'zqk_008'

export function makeGuestHair({ hair, hairColor, headwear, palette, hat, wears, id }: Guest): Group {
  const { motif } = theme('set' in wears ? wears.set : HAT_SET)
  const set = { ...theme(HAT_SET), id: `npc${id}`, headwear, motif, palette: { ...palette, ...hat } }
  // Headwear comes before hair, because the hair is shaped to the room it needs; `settle` then
  // needs both.
  const worn = headwear === 'none' ? undefined : makeHeadwear(set)
  const model = makeHair({ style: hair, color: hairColor, hat: worn && hairRoomOf(worn) })
  if (worn) {
    settle(worn, model)
    // Adding moves the pieces out of `worn`, so anything set on `worn` itself would be lost.
    model.add(...worn.children)
  }
  return model
}
