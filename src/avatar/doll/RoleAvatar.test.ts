/*
 * Builds whole dolls from tiny figures and made-up tables, and checks what dressing, changing and
 * destroying them leaves behind. Files are put into the loader's cache before each test, so a doll
 * is complete as soon as she is constructed, and only the tests about late or failed loading have
 * to hold something back. The figures, the model pool and the wardrobe outlive a single test,
 * while tables and doll are made anew. Most checks look at the live bones and materials, not at
 * calls.
 */
import {
  AnimationClip,
  Bone,
  BufferAttribute,
  BufferGeometry,
  Group,
  MeshBasicMaterial,
  Object3D,
  Skeleton,
  SkinnedMesh,
  Texture,
} from 'three'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import { BonedMesh } from '../../engine/3d/BonedMesh'
import { findChild } from '../../engine/3d/nodes'
import { timer } from '../../engine/frame'
import '../../engine/kinds'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { AnimName } from '../models/AnimName'
import { CartoonModel } from '../models/CartoonModel'
import type { PaintMaterial } from '../materials/PaintMaterial'
import { RoleAvatar } from './RoleAvatar'
import { wardrobe } from './wardrobe'

const PATH = (id: string) => `${id}.res`
/**
 * Type 0 makes a part view hang a model on her; the type 1 of a picture makes it change a material
 * of the model named by `modelId`.
 */
const model = (id: string, attachNode?: string) => ({ type: 0, resPath: PATH(id), attachNode })
const picture = (id: string, modelId: string, matIndex: number) => ({ type: 1, resPath: PATH(id), modelId, matIndex })
/**
 * The `gid` is the key under which the worn item is listed: item 1 has gid 12 and shows up as 12:
 * '1'.
 */
const item = (gid: number, ...viewList: string[]) => ({ type: 2, subType: 1, gid, viewList })

/** A skin of one triangle for each material, on bones that hang below one another. */
function figure(mesh: string, materials: number, ...bones: string[]): Group {
  const root = new Group()
  const chain = bones.map((name) => Object.assign(new Bone(), { name }))
  // The first bone has none before it and goes to the root; each later one hangs on its
  // predecessor.
  chain.forEach((bone, index) => (chain[index - 1] ?? root).add(bone))
  const geometry = new BufferGeometry()
  geometry.setAttribute('position', new BufferAttribute(new Float32Array(9), 3))
  geometry.setIndex(new BufferAttribute(new Uint16Array([0, 1, 2]), 1))
  const list = Array.from({ length: materials }, () =>
    Object.assign(new MeshBasicMaterial(), { userData: { flat: true } }),
  )
  const skin = new BonedMesh(geometry, materials > 1 ? list : list[0])
  skin.name = mesh
  // Added after the bones, so the skin is the last child of the root, and the second one after the
  // single top bone. The setup and the memory test find it by that place.
  root.add(skin)
  skin.bind(new Skeleton(chain))
  return root
}

/**
 * The body has no `qunbai` bones, so one found on her was brought by clothes. Dress, gown and sash
 * share `qunbai_1`, and only the gown has `qunbai_2`. The face needs its many materials because
 * the picture rows point at layers 3 and 8.
 */
const files: Record<string, Group | Texture> = {
  body: figure('body', 1, 'Bip001', 'Bip001_Pelvis', 'Guadian_toufa', 'nail_l_0'),
  face: figure('ty_lian00', 11, 'face_root'),
  dress: figure('dress', 1, 'Bip001', 'Bip001_Pelvis', 'qunbai_1'),
  gown: figure('gown', 1, 'Bip001', 'Bip001_Pelvis', 'qunbai_1', 'qunbai_2'),
  sash: figure('sash', 1, 'Bip001', 'Bip001_Pelvis', 'qunbai_1'),
  shoes: figure('shoes', 1, 'Bip001', 'Bip001_Pelvis'),
  lips: new Texture(),
  skin_2: new Texture(),
  print: new Texture(),
}

beforeAll(() => {
  // These marks on the figures are what the tests of the long gown and of the gloves rest on: of
  // all the figures only the gown reaches the floor, and only the sash counts as gloved.
  files.gown!.userData.toFloor = true
  files.sash!.userData.gloved = true
  const meshOf = (id: string) => (files[id] as Group).children.at(-1) as SkinnedMesh<BufferGeometry, MeshBasicMaterial>
  // Her own skin colour is laid only on materials of this name.
  meshOf('body').material.name = 'skin'
  // The one feature that the look of `skin_2` sets; a face without this target would skip it.
  Object.assign(meshOf('face'), { morphTargetDictionary: { slant: 0 }, morphTargetInfluences: [0] })
  GameGlobal.poolManager.register(CartoonModel, 30)
  Object.assign(mgrRole, { data: {} })
})

let avatar: RoleAvatar
beforeEach(() => {
  db.setAllDbs({
    model_db: {
      ...Object.fromEntries(['body', 'face', 'dress', 'gown', 'sash', 'shoes', 'lost'].map((id) => [id, model(id)])),
      lips: picture('lips', 'face', 3),
      skin_2: { ...picture('skin_2', 'face', 8), look: { skin: '#ff3300', features: { slant: 0.5 } } },
      print: picture('print', 'dress', 0),
    },
    item_db: {
      1: item(12, 'dress'),
      2: item(12, 'gown'),
      3: item(5, 'lips'),
      4: item(13, 'print'),
      5: item(10, 'lost'),
      6: item(9, 'sash'),
      7: item(11, 'shoes'),
    },
    part_type_db: Object.fromEntries(
      [5, 9, 10, 11, 12, 13].map((type) => [type, { name: '', icon: '', cameraIdx: 0, bBoneTransform: true }]),
    ),
    animation_face_db: {},
    manicure_model_db: {},
  } as any)
  // Cached again before each test, since the wardrobe may have dropped a file in the one before.
  // `lost` has a row but no file here, so it alone has to be fetched.
  for (const [id, file] of Object.entries(files)) {
    loader.cacheRes(PATH(id), file instanceof Texture ? ResType.TEXTURE2D : ResType.PREFAB3D, file)
  }
  // The print comes before the dress that it lies on, so the order of the list must not decide the
  // order of building.
  avatar = new RoleAvatar(['4', '1', '3'])
})

// Runs even after a test that has destroyed this doll itself, so destroying twice has to be
// harmless.
afterEach(() => avatar.destroy())

const layer = (index: number) => avatar.baseFace!.sharedMaterials[index] as PaintMaterial
const bone = (name: string) => findChild(avatar.baseBody!.node, name)

test('she is built at once from what is loaded, pictures after the models that they are put on', () => {
  expect(avatar.isInit).toBe(true)
  expect(layer(3).albedoTexture).toBe(files.lips)
  expect((avatar.getView('dress')!.model!.sharedMaterials[0] as PaintMaterial).albedoTexture).toBe(files.print)
  expect(avatar.getWearParts()).toEqual({ 5: '3', 12: '1', 13: '4' })
})

test('she has her own skin and features, and leaves them neither to whom she turns into nor to the next doll', () => {
  // Reads through `avatar` at each call, so the same function serves for the doll that replaces
  // her further down.
  const look = () => ({
    face: layer(8).albedoTexture,
    body: avatar.baseBody!.sharedMaterial!.albedoColor.toArray(),
    slant: avatar.baseFace!.skinnedMeshSprite!.morphTargetInfluences![0],
  })
  const plain = look()
  avatar.changeInto(['1'], 1)
  // The skin #ff3300 in shares of 255: 255 gives 1, 51 gives 0.2 and 0 stays 0.
  expect(look()).toEqual({ face: files.skin_2, body: [1, 0.2, 0, 1], slant: 0.5 })
  avatar.changeInto(['1'], 0)
  expect(look()).toEqual(plain)

  avatar.changeInto(['1'], 1)
  avatar.destroy()
  // Body and face come out of the pool again, so anything left of the look would show on this
  // doll, who has not asked for it.
  avatar = new RoleAvatar(['1'])
  expect(look()).toEqual(plain)
})

test('gloves hide her nails until they are taken off', () => {
  avatar.setParts(['6'])
  expect(bone('nail_l_0')!.visible).toBe(false)
  avatar.removePart('6')
  expect(bone('nail_l_0')!.visible).toBe(true)
})

test('clothes move with her bones, and take what they have brought with them when they go', () => {
  const dress = avatar.getModelByModelId('dress')!
  // The very bone object of the body, not a twin of the same name: moving her bone then moves the
  // cloth without any copying.
  expect((dress.renderer as SkinnedMesh).skeleton.bones[1]).toBe(bone('Bip001_Pelvis'))
  avatar.setParts(['6'])
  // The gown has the gid of the dress and so takes its place, while the sash under gid 9 stays on.
  avatar.setParts(['2'])
  expect(bone('qunbai_2')).not.toBeNull()
  // The sash still hangs on the bone that the first dress had brought.
  avatar.removePartType(12)
  expect([bone('qunbai_1'), bone('qunbai_2')]).toEqual([expect.any(Object3D), null])
  avatar.removePartType(9)
  // With the sash goes the last piece that used this bone, so now it leaves her skeleton.
  expect(bone('qunbai_1')).toBeNull()
})

test('her feet lie behind the cloth of a long gown for as long as she wears it', () => {
  const areBehind = () =>
    [avatar.baseBody!, avatar.getModelByModelId('shoes')!].map(({ renderer }) => (renderer as BonedMesh).underGown)
  avatar.setParts(['2', '7'])
  expect(areBehind()).toEqual([true, true])
  // The dress replaces the gown under gid 12 and the shoes stay on, so both meshes must be told of
  // the change.
  avatar.setParts(['1'])
  expect(areBehind()).toEqual([false, false])
})

test('a part that cannot be had leaves her as she was', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  loader.fetchBytes = () => Promise.reject(new Error('gone'))
  const done = vi.fn()
  // The gown could be had at once, yet it is not put on either: the parts of one call are worn
  // together or not at all.
  avatar.setParts(['5', '2'], false, done)
  await vi.waitFor(() => expect(loader.failures.get(PATH('lost'))).toBeGreaterThan(0))
  // Nothing tells that a change was given up, so a short wait leaves time for one that would
  // wrongly come late.
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(done).not.toHaveBeenCalled()
  expect(avatar.getWearParts()).toEqual({ 5: '3', 12: '1', 13: '4' })
  vi.restoreAllMocks()
})

test('replacing takes off the rest; makeup that goes leaves a clean layer', () => {
  avatar.setParts({ 12: '2', 5: '' }, false, null, true)
  // The print under 13 is not named in the call and goes as well, because the last argument asks
  // for a replacement.
  expect(avatar.getWearParts()).toEqual({ 12: '2' })
  expect([layer(3).albedoTexture === files.lips, layer(3).visible]).toEqual([false, false])
})

test('a destroyed doll gives everything back, and the next one makes nothing anew', () => {
  // Kept from before, since the next doll's models are compared with these.
  const { baseBody, baseFace } = avatar
  const dress = avatar.getModelByModelId('dress')
  avatar.destroy()
  expect(avatar.destroyed).toBe(true)
  const next = new RoleAvatar(['1'])
  expect([next.baseBody, next.baseFace, next.getModelByModelId('dress')]).toEqual([baseBody, baseFace, dress])
  next.destroy()
})

test('the defaults of the tables complete an outfit', () => {
  expect(mgrPart.checkDefaultParts(['1'])).toEqual(['1'])
})

test('of the parts tried on, those that have not been worn for longest leave the memory', async () => {
  const { limit } = wardrobe
  // Room for one unworn part. The gown pushes the dress off first and the sash follows, so the
  // dress has been unworn for longer and has to go.
  wardrobe.limit = 1
  // Leaving the cache is not enough: the geometry must be disposed of too, or its buffers would
  // stay on the graphics card.
  const freed = vi.fn()
  ;((files.dress as Group).children[1] as SkinnedMesh).geometry.addEventListener('dispose', freed)
  const isThere = (id: string) => loader.getRes(PATH(id)) !== undefined
  avatar.setParts(['6'])
  avatar.setParts(['2'])
  avatar.removePartType(9)
  // Taking a part off frees nothing within the call itself; that happens only as the timer goes
  // on.
  expect(isThere('dress')).toBe(true)
  timer.update(16)
  timer.update(16)
  // The gown is worn, the sash was taken off last.
  expect(['dress', 'sash', 'gown'].map(isThere)).toEqual([false, true, true])
  expect(freed).toHaveBeenCalledOnce()
  // The wardrobe is shared by all dolls, so the lowered limit would otherwise reach into later
  // tests.
  wardrobe.limit = limit
})

test('a butterfly whose flight comes late does not lie under her shoes meanwhile', () => {
  // These tables replace the ones she was built with, and leave the wings and two clips.
  db.setAllDbs({
    model_db: { [db.MODEL_DB_ID.hudie]: model('wings') },
    animation_db: { [AnimName.HUDIE_SHOW]: { path: 'flight.clip' }, [AnimName.SHOW01]: { path: 'show.clip' } },
    animation_face_db: {},
  } as any)
  loader.cacheRes(PATH('wings'), ResType.PREFAB3D, figure('wings', 1, 'wing'))
  let arrive = () => {}
  // Holds back the answer for the flight until `arrive` is called; other requests made through
  // here get none.
  vi.spyOn(loader, 'create').mockImplementation((url: unknown, _kind, done?: (clip: any) => void) => {
    if (url === 'flight.clip') arrive = () => done?.(new AnimationClip('flight', 1, []))
  })
  avatar.playHuDie()
  // The figure gives the name `wings` to its skin, so visibility is read one step higher, from the
  // parent that holds it.
  const butterfly = findChild(avatar, 'wings')!.parent!
  expect(butterfly.visible).toBe(false)
  arrive()
  expect(butterfly.visible).toBe(true)
  vi.restoreAllMocks()
})
