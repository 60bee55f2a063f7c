/*
 * Keeps the tuning records of all models in static fields, fills them from a configuration file,
 * and applies them to scene nodes as materials or swinging chains. Loading swaps whole objects in,
 * while the editing methods change the current ones in place; saving writes out whatever the
 * fields hold at that moment. Lookups that create a missing record store it too, so even asking
 * for one can enlarge the next saved file. Apart from the records, the class works through a saved
 * list of shader variants in small batches at the start.
 */
import { Mesh, SkinnedMesh } from 'three'
import type { Material, Object3D, Texture } from 'three'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { MgrBase } from '../../core/MgrBase'
import { mgrRes } from '../../core/loading/mgrRes'
import { Tools } from '../../core/util/Tools'
import { materialsOf, setMaterials } from '../../engine/3d/nodes'
import { compileVariant, recordVariants, recordedVariants, registerShader } from '../../engine/3d/shaderVariants'
import type { ShaderVariant } from '../../engine/3d/shaderVariants'
import { noTexture } from '../../engine/3d/textures'
import { timer } from '../../engine/frame'
import { ResType } from '../../engine/loader/ResType'
import { Panel3D } from '../../ui/panels/Panel3D'
import { CartoonMaterial } from '../materials/CartoonMaterial'
import { makeCartoonRecord, makeDynamicBoneRecord } from './configRecords'
import type { CartoonRecord, DynamicBoneRecord } from './configRecords'
import { makeCartoonMaterial, makePaintMaterial } from '../materials/makeMaterial'
import { MapMaterial } from '../materials/MapMaterial'
import { PaintMaterial } from '../materials/PaintMaterial'
import { SaveServerClient } from './SaveServerClient'
import { startSwinging, stopSwinging } from '../bones/swinging'

/**
 * The inner key is the index of the sub-material. These are objects and not arrays, so a record
 * for index 1 alone leaves no gap at 0 in the JSON.
 */
type NodeRecords = Record<string, Record<string, CartoonRecord>>

/**
 * Written into the saved configurations and compared on loading. Raising it makes existing files
 * count for nothing until they are saved again.
 */
const VERSION = 1
/** Programs compiled in one frame behind the loading screen. */
const VARIANTS_A_FRAME = 5

/** Everything that is tuned for each model: toon numbers, swinging chains, the light; and the materials made of it. */
export class mgr3DConfig extends MgrBase {
  /** By model id, node name and number of the sub-material. */
  static materialInfos: Record<string, NodeRecords> = {}
  /**
   * getDynamicBone and setDynamicBone keep one record for a route within a model; a loaded file is
   * taken as it is.
   */
  static dynamicBoneInfos: Record<string, DynamicBoneRecord[]> = {}
  static lightRotation: number[] = []
  static editorConfig: { camera: Record<string, number[]> } = { camera: {} }
  /** One transparent pixel; never freed. */
  static EMPTY_TEX2D: Texture = noTexture

  static override onload(): void {
    registerShader('CartoonShader', () => new CartoonMaterial())
    registerShader('PaintMaterialTest', () => new PaintMaterial())
    registerShader('MapShader', () => new MapMaterial())
    this.loadFromText()
    // Without the test flag the editor settings keep their empty default.
    if (!GameGlobal.H5_TEST) return
    mgrRes.loadRes('res/cfg/editorConfig.json', ResType.JSON, (config) => {
      if (config?.KEY_MATERIAL_INFO_VERSION === VERSION) this.editorConfig = config
    })
  }

  // ---- the file

  static loadFromText(): void {
    mgrRes.loadRes<string>('res/cfg/3dConfig.txt', ResType.PACKED_TEXT, (text) => {
      // Only an empty or absent text leads to the plain file. Text that does not parse is logged
      // instead, and the current records stay as they were.
      if (!text) {
        this.loadFromJson()
        return
      }
      try {
        this.takeConfig(JSON.parse(text))
      } catch (error) {
        Logger.catchError('mgr3DConfig.loadFromText', error)
      }
    })
  }

  static loadFromJson(): void {
    Logger.log('加载3dConfig.json --- 未压缩格式')
    mgrRes.loadRes('res/cfg/3dConfig.json', ResType.JSON, (config) => config && this.takeConfig(config))
  }

  private static takeConfig(config: any): void {
    // Must come before the first assignment, so that a file of another version leaves no mixture
    // of old and new records.
    if (config.KEY_MATERIAL_INFO_VERSION !== VERSION) return
    // A part that the file lacks becomes empty and does not keep its former value. Records fetched
    // before this point are no longer the stored ones, so editing them afterwards does not reach
    // the next save.
    this.materialInfos = config.materialInfos ?? {}
    this.dynamicBoneInfos = config.dynamicBoneInfos ?? {}
    this.lightRotation = config.lightRotation ?? []
    this.resetPanel3DLight()
  }

  static resetPanel3DLight(): void {
    // An empty list, the default, leaves the panels' light untouched.
    if (this.lightRotation.length === 3)
      Panel3D.setDefaultLightEular(...(this.lightRotation as [number, number, number]))
  }

  /** The configuration as plain and as packed text. */
  static getSaveData(): [json: string, packed: string] {
    const { materialInfos, dynamicBoneInfos, lightRotation } = this
    const json = JSON.stringify({
      materialInfos,
      dynamicBoneInfos,
      lightRotation,
      KEY_MATERIAL_INFO_VERSION: VERSION,
    })
    // This packing belongs to what ResType.PACKED_TEXT reads. The list of shader variants uses
    // compressToBase64 with decompressFromBase64, so each writer has to change together with its
    // reader.
    return [json, Tools.compressToBase64New(json)]
  }

  /** For the editors of test builds. */
  static saveToLocal(): void {
    // Without a client this call only creates one and sends nothing; saving takes another call
    // once the instance exists.
    if (!SaveServerClient.instance) {
      SaveServerClient.create()
      return
    }
    const [json, packed] = this.getSaveData()
    this.keepInFile('res/cfg/3dConfig.txt', packed)
    this.keepInFile('res/cfg/3dConfig.json', json)
    // The version stands last so that it wins over one that came in with the loaded settings.
    this.keepInFile('res/cfg/editorConfig.json', { ...this.editorConfig, KEY_MATERIAL_INFO_VERSION: VERSION })
    this.resetPanel3DLight()
  }

  private static keepInFile(filePath: string, data: unknown): void {
    SaveServerClient.instance?.sendMsgToServer({ route: 'keepInFile', data: { filePath, data } })
  }

  // ---- toon and paint materials

  static setMaterialInfos(infos: Record<string, NodeRecords>): void {
    this.materialInfos = infos
  }

  static setMaterial(modelId: string, nodeName: string, index: number, record: CartoonRecord): void {
    const nodes = (this.materialInfos[modelId] ??= {})
    const records = (nodes[nodeName] ??= {})
    // Stores the record itself, not a copy: whoever keeps the reference goes on editing the
    // configuration.
    records[index] = record
  }

  static getMaterial(modelId: string, nodeName: string, index: number, create?: true): CartoonRecord
  static getMaterial(modelId: string, nodeName: string, index: number, create: boolean): CartoonRecord | undefined
  static getMaterial(modelId: string, nodeName: string, index: number, create = true): CartoonRecord | undefined {
    // With `create` false this is a pure lookup that changes nothing. Otherwise a missing record
    // is made from the defaults and stored, so later calls return the same object.
    const known = this.materialInfos[modelId]?.[nodeName]?.[index]
    if (known || !create) return known
    const record = this.getDefaultCartonMateril()
    this.setMaterial(modelId, nodeName, index, record)
    return record
  }

  static getDefaultCartonMateril(): CartoonRecord {
    return makeCartoonRecord()
  }

  /** Gives the meshes directly below a model's root toon materials; without `create` only those that have records. */
  static setCartonShader(node: Object3D, modelId: string, create = true): Material[] {
    const meshes = node.children.filter((child): child is Mesh => child instanceof Mesh)
    // The mesh name is the key of the records, so meshes of equal name share them and a renamed
    // one loses them. The result is flat: two meshes with one and two materials give a list of
    // three.
    return meshes.flatMap((mesh) => this.__setCartonMaterial(mesh, modelId, mesh.name, create))
  }

  static __setCartonMaterial(mesh: Mesh, modelId: string, nodeName: string, create = true): Material[] {
    const materials = materialsOf(mesh).map((source, index) => {
      const record = this.getMaterial(modelId, nodeName, index, create)
      if (record && !source) Logger.error('__setCartonMaterial err')
      // A slot without a record keeps its own material, which holds every other material at the
      // index its record is filed under.
      return record && source ? this.createCartoonShader(record, source) : source
    })
    setMaterials(mesh, materials)
    return materials
  }

  static createCartoonShader(record: Partial<CartoonRecord>, source: Material): CartoonMaterial {
    return makeCartoonMaterial(record, source)
  }

  /** Gives a model's skinned meshes paint materials, or its plain ones when it has none. */
  static setDrawShader(node: Object3D): PaintMaterial[] {
    const meshes = node.children.filter((child): child is Mesh => child instanceof Mesh)
    const skinned = meshes.filter((mesh) => mesh instanceof SkinnedMesh)
    // SkinnedMesh extends Mesh, so the first filter lets both kinds through. With one skinned and
    // two plain meshes only the skinned one is painted, and the plain ones keep their materials.
    return (skinned.length ? skinned : meshes).flatMap((mesh) => this.__setDrawMaterial(mesh))
  }

  static __setDrawMaterial(mesh: Mesh): PaintMaterial[] {
    const materials = materialsOf(mesh).map((source) => this.createPaintShader(source))
    setMaterials(mesh, materials)
    return materials
  }

  static createPaintShader(source: Material): PaintMaterial {
    const material = makePaintMaterial(source)
    // The canvas size is read once, when the material is made.
    material.setScreenSize(GameGlobal.canvasWidth, GameGlobal.canvasHeight)
    return material
  }

  // ---- swinging bones

  static setDynamicBoneInfos(infos: Record<string, DynamicBoneRecord[]>): void {
    this.dynamicBoneInfos = infos
  }

  static hasDynamicBone(modelId: string, route: string): boolean {
    return this.dynamicBoneInfos[modelId]?.some((record) => record.route === route) ?? false
  }

  /**
   * Returns the stored record, adding a default one for a new route, so setting a field on the
   * result changes the configuration directly. Use hasDynamicBone to ask without adding.
   */
  static getDynamicBone(modelId: string, route: string): DynamicBoneRecord {
    const records = (this.dynamicBoneInfos[modelId] ??= [])
    const known = records.find((record) => record.route === route)
    if (known) return known
    const record = makeDynamicBoneRecord(route)
    records.push(record)
    return record
  }

  static setDynamicBone(modelId: string, record: DynamicBoneRecord): void {
    const records = (this.dynamicBoneInfos[modelId] ??= [])
    const index = records.findIndex((other) => other.route === record.route)
    // Replacing at the same index keeps the order of the chains.
    if (index >= 0) records[index] = record
    else records.push(record)
  }

  /**
   * Touches only the configuration. A chain that is swinging should be stopped first, because
   * unuseDynamicBone passes on just the records still listed.
   */
  static removeDynamicBone(modelId: string, route: string): void {
    const records = this.dynamicBoneInfos[modelId]
    if (records) this.dynamicBoneInfos[modelId] = records.filter((record) => record.route !== route)
  }

  /** Makes the configured chains below a node swing; tells whether there was any that did not yet. */
  static useDynamicBone(node: Object3D, modelId: string): boolean {
    return startSwinging(node, this.dynamicBoneInfos[modelId] ?? [])
  }
  static unuseDynamicBone(node: Object3D, modelId: string): void {
    // Has to be given the model id that the chains were started with, since its records name the
    // routes to stop. A chain that another part uses as well swings on until that part lets go
    // too.
    stopSwinging(node, this.dynamicBoneInfos[modelId] ?? [])
  }

  // ---- programs compiled ahead

  /** Step of the start-up: a few programs in each frame, then goes on. */
  static precompileshader(done: () => void): void {
    mgrRes.loadRes<string>('res/cfg/shaderCompile.txt', ResType.TEXT, (packed) => {
      const text = packed && Tools.decompressFromBase64(packed)
      let variants: ShaderVariant[] = []
      try {
        if (text) variants = JSON.parse(text)
      } catch (error) {
        // A list that cannot be parsed stays empty, so the start-up goes on without compiling
        // ahead.
        Logger.catchError('precompileshader:', error)
      }
      const step = () => {
        for (let count = 0; count < VARIANTS_A_FRAME; count++) {
          // Taken from the end of the list, so the last recorded goes first. Seven variants mean
          // five at once, then two in the next frame, where the eighth pop finds nothing and calls
          // `done`.
          const variant = variants.pop()
          if (!variant) {
            done()
            return
          }
          compileVariant(variant)
        }
        // Reached only after a full batch, so `done` cannot be called twice.
        timer.frameOnce(1, this, step)
      }
      // The first batch does not wait for a frame; with an empty list `done` is called right here.
      step()
    })
  }

  static enableShaderDebugMode(): void {
    recordVariants(true)
  }
  static disableShaderDebugMode(): void {
    recordVariants(false)
  }

  /** For the editors of test builds: makes what has been compiled so far the list of the start-up. */
  static recordShaderCompileInfo(): void {
    if (!SaveServerClient.instance) {
      GameGlobal.sendMsg('UI_SHOW_TIP', '未链接存档服务器,尝试重新连接!')
      return
    }
    GameGlobal.sendMsg('UI_SHOW_TIP', 'shader 预编译信息存档!')
    // Spread into an array because precompileshader takes its variants with pop.
    const list = [...recordedVariants.values()]
    Logger.log('shader存档数据!', list)
    this.keepInFile('res/cfg/shaderCompile.txt', Tools.compressToBase64(JSON.stringify(list)))
  }
}
