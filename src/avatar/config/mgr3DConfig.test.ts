/*
 * Runs mgr3DConfig against files put straight into the loader's cache, so its loading callbacks
 * have finished by the time the next line checks the result. The tests cover the round trip from
 * saving to loading, materials made from records, chains shared by two parts, and the pace of
 * compiling at the start. They all work on the same static records, which is why these are emptied
 * before each test.
 */
import { Group, Mesh, MeshBasicMaterial, Object3D, PlaneGeometry, Vector4 } from 'three'
import { beforeEach, expect, test, vi } from 'vitest'
import { aside } from '../../engine/aside/aside'
import { getComponent } from '../../engine/3d/Component3D'
import { frame } from '../../engine/frame'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { Tools } from '../../core/util/Tools'
import { CartoonMaterial } from '../materials/CartoonMaterial'
import { makeCartoonRecord } from './configRecords'
import { DynamicBone } from '../bones/DynamicBone'
import { mgr3DConfig } from './mgr3DConfig'

const PACKED = 'res/cfg/3dConfig.txt'
const PLAIN = 'res/cfg/3dConfig.json'
const VARIANTS = 'res/cfg/shaderCompile.txt'

beforeEach(() => {
  mgr3DConfig.setMaterialInfos({})
  mgr3DConfig.setDynamicBoneInfos({})
  for (const url of [PACKED, PLAIN, VARIANTS]) loader.clearRes(url)
})

test('what is saved is what the next start reads', async () => {
  mgr3DConfig.setMaterial('hat', 'brim', 1, { ...makeCartoonRecord(), shadowRange: 0.4 })
  mgr3DConfig.getDynamicBone('hat', 'feather').df = 0.7
  const [json, packed] = mgr3DConfig.getSaveData()
  // These references stay intact below, because the setters put new objects in place and do not
  // empty the old ones.
  const before = [mgr3DConfig.materialInfos, mgr3DConfig.dynamicBoneInfos]
  for (const [url, kind, file] of [
    [PACKED, ResType.PACKED_TEXT, await aside('unpackText', new TextEncoder().encode(packed))],
    [PLAIN, ResType.JSON, JSON.parse(json)],
  ] as const) {
    mgr3DConfig.setMaterialInfos({})
    mgr3DConfig.setDynamicBoneInfos({})
    // An empty packed text is falsy, which sends loadFromText on to the plain JSON file.
    if (url === PLAIN) loader.cacheRes(PACKED, ResType.PACKED_TEXT, '')
    loader.cacheRes(url, kind, file)
    mgr3DConfig.loadFromText()
    expect([mgr3DConfig.materialInfos, mgr3DConfig.dynamicBoneInfos]).toEqual(before)
  }
})

test('a file of another version changes nothing', () => {
  // Version 2 differs from the 1 that the class expects, so the hat is never taken over.
  loader.cacheRes(PACKED, ResType.PACKED_TEXT, '{"materialInfos":{"hat":{}},"KEY_MATERIAL_INFO_VERSION":2}')
  mgr3DConfig.loadFromText()
  expect(mgr3DConfig.materialInfos).toEqual({})
})

test('models get their looks from the records, and keep their own without', () => {
  const source = new MeshBasicMaterial({ name: 'felt' })
  const brim = Object.assign(new Mesh(new PlaneGeometry(), source), { name: 'brim' })
  const hat = new Group().add(new Object3D(), brim)
  expect(mgr3DConfig.setCartonShader(hat, 'hat', false)).toEqual([source])
  // The fourth number of the colour is 0 here yet comes out as 1, since colours use only their
  // first three.
  mgr3DConfig.setMaterial('hat', 'brim', 0, { ...makeCartoonRecord(), shadowColor: [0.2, 0.4, 0.6, 0], renderMode: 5 })
  const [made] = mgr3DConfig.setCartonShader(hat, 'hat') as [CartoonMaterial]
  expect([made.name, made.shadowColor, made.transparent]).toEqual(['felt', new Vector4(0.2, 0.4, 0.6, 1), true])
})

test('two parts share a swinging chain until both are gone', () => {
  const waist = Object.assign(new Object3D(), { name: 'waist' })
  const doll = new Object3D().add(waist)
  for (const id of ['skirt', 'sash']) mgr3DConfig.getDynamicBone(id, 'waist')
  expect(mgr3DConfig.useDynamicBone(doll, 'skirt')).toBe(true)
  // The sash names the same node, whose chain swings already, so nothing new starts.
  expect(mgr3DConfig.useDynamicBone(doll, 'sash')).toBe(false)
  mgr3DConfig.unuseDynamicBone(doll, 'skirt')
  expect(getComponent(waist, DynamicBone)).not.toBeNull()
  mgr3DConfig.unuseDynamicBone(doll, 'sash')
  expect(getComponent(waist, DynamicBone)).toBeNull()
})

// Five programs go in each step, and the first step runs inside the call itself. Ten take two full
// steps and a third that finds the list empty; twelve go as five, five and two, with the end
// noticed in that same third step. Both therefore need two frames after the call.
test.each([
  [0, 0],
  [10, 2],
  [12, 2],
])('the start waits for %i programs %i frames', (count, frames) => {
  const variant = { shaderName: 'none', defineNames: [], passIndex: 0, subShaderIndex: 0 }
  loader.cacheRes(VARIANTS, ResType.TEXT, Tools.compressToBase64(JSON.stringify(Array(count).fill(variant))))
  const done = vi.fn()
  mgr3DConfig.precompileshader(done)
  for (let index = 0; index < frames; index++) {
    expect(done).not.toHaveBeenCalled()
    frame.run(16)
  }
  expect(done).toHaveBeenCalledOnce()
})
