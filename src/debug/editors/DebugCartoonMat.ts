import { type Mesh, SkinnedMesh, Vector3 } from 'three'
import type { CartoonRecord } from '../../avatar/config/configRecords'
import { mgr3DConfig } from '../../avatar/config/mgr3DConfig'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrRes } from '../../core/loading/mgrRes'
import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import type { TextInput } from '../../engine/2d/TextInput'
import { getAngles, isMesh, materialsOf } from '../../engine/3d/nodes'
import { ResType } from '../../engine/loader/ResType'
import { ctrl } from '../keyCodes'
import { showTip } from '../kit/showTip'
import type { TextList } from '../kit/TextList'
import { TurntablePanel } from '../kit/TurntablePanel'
import { PropEditorGroup } from './propEditors'
import { TOON_ROWS } from './toonRows'

const ESCAPE = 27

/** Tunes the toon look of any model, one sub-material at a time; Ctrl+1 saves. */
export class DebugCartoonMat extends TurntablePanel {
  override resourceName = 'DebugCartoonMat'
  readonly propGroup = new PropEditorGroup(TOON_ROWS)
  filter!: TextInput
  models!: TextList<string>
  renderers!: TextList<Mesh>
  materials!: TextList<string>
  /** All that were chosen stay in the view. */
  modelList: CartoonModel[] = []
  private model: CartoonModel | undefined
  private mesh: Mesh | undefined
  private matIndex: number | undefined
  private clipboard: CartoonRecord | undefined

  override buildUi(): void {
    this.createTurntable(0)
    this.add(this.propGroup).pos(15, 65).visible = false
    this.addLists()
    const rows = Object.entries(db.get_model_db_map() ?? {})
    const ids = rows.flatMap(([id, { type }]) => (type === 0 ? [id] : [])).sort()
    this.filter = this.addFilter((text) => this.models.show(ids.filter((id) => id.includes(text))))
    this.models.show(ids)
    this.listenToKeys({
      ...this.takeLight(),
      [ctrl('1')]: () => this.save(),
      [ctrl('2')]: () => this.centre(),
      [ctrl('C')]: () => this.copy(),
      [ctrl('V')]: () => this.paste(),
      [ESCAPE]: () => this.putModelsBack(),
    })
    // Test builds have read the camera's places at their start, and the published game has none.
    if (import.meta.env.DEV && !GameGlobal.H5_TEST) {
      mgrRes.loadRes('res/cfg/editorConfig.json', ResType.JSON, (file) => {
        mgr3DConfig.editorConfig.camera = { ...file?.camera, ...mgr3DConfig.editorConfig.camera }
      })
    }
  }

  private addLists(): void {
    const column = { x: GameGlobal.canvasWidth - 190, width: 180 }
    const records = () => mgr3DConfig.materialInfos[this.model!.modelId]
    this.models = this.addList({
      ...column,
      y: 70,
      height: 500,
      isMarked: (id) => id in mgr3DConfig.materialInfos,
      onTap: (id) => this.selectModel(id),
    })
    this.renderers = this.addList<Mesh>({
      ...column,
      y: 580,
      height: 150,
      text: (mesh) => mesh.name,
      isMarked: (mesh) => !!records()?.[mesh.name],
      onTap: (mesh) => this.selectRenderer(mesh),
    })
    this.materials = this.addList({
      ...column,
      y: 740,
      height: 150,
      isMarked: (_name, index) => !!records()?.[this.mesh!.name]?.[index],
      onTap: (_name, index) => this.selectMaterial(index),
    })
  }

  private selectModel(id: string): void {
    const model = this.modelList.find((other) => other.modelId === id) ?? this.takeModel(id)
    this.selectNothing()
    this.model = model
    model.callIfLoaded(() => this.model === model && this.renderers.show(model.node.children.filter(isMesh)))
    const [x = 0, y = 0, z = 0, turn = 0] = mgr3DConfig.editorConfig.camera[id] ?? []
    this.root.position.set(x, y, z)
    this.nodeOpt.turn = turn
  }

  private takeModel(id: string): CartoonModel {
    const model = GameGlobal.poolManager.get(CartoonModel, id)!
    model.setParent(this.roleRoot)
    model.debug_reset_shader()
    this.modelList.push(model)
    return model
  }

  private selectNothing(): void {
    this.renderers.show([])
    this.selectRenderer(undefined)
    this.model = undefined
  }

  private selectRenderer(mesh: Mesh | undefined): void {
    this.materials.show([])
    this.mesh = mesh
    this.matIndex = undefined
    this.propGroup.visible = false
    if (mesh) this.materials.show(materialsOf(mesh).map((material) => material.name))
  }

  private selectMaterial(index: number): void {
    const { modelId } = this.model!
    const mesh = this.mesh!
    this.matIndex = index
    const material = mgr3DConfig.__setCartonMaterial(mesh, modelId, mesh.name, true)[index]!
    this.propGroup.setObject(material, mgr3DConfig.getMaterial(modelId, mesh.name, index))
    this.propGroup.visible = true
    for (const list of [this.models, this.renderers, this.materials]) list.refresh()
  }

  private copy(): void {
    if (this.matIndex === undefined) return
    this.clipboard = structuredClone(mgr3DConfig.getMaterial(this.model!.modelId, this.mesh!.name, this.matIndex))
    showTip('复制成功!')
  }

  private paste(): void {
    if (this.matIndex === undefined || !this.clipboard) return
    showTip('粘贴成功!')
    mgr3DConfig.setMaterial(this.model!.modelId, this.mesh!.name, this.matIndex, structuredClone(this.clipboard))
    this.selectMaterial(this.matIndex)
  }

  /** Goes by the first corner of the first model's first stiff mesh. */
  private centre(): void {
    let mesh: Mesh | undefined
    this.modelList[0]?.resNode?.traverse((node) => {
      if (isMesh(node) && !(node instanceof SkinnedMesh)) mesh ??= node
    })
    if (!mesh) return
    this.root.position.set(0, 0, 0)
    const corner = mesh.localToWorld(new Vector3().fromBufferAttribute(mesh.geometry.attributes.position!, 0))
    this.root.position.set(-corner.x, corner.y, 0)
  }

  private save(): void {
    const light = getAngles(this.lightBack!, new Vector3())
    mgr3DConfig.lightRotation = light.toArray().map((angle) => MathUtil.round(angle, 2))
    if (this.model) mgr3DConfig.editorConfig.camera[this.model.modelId] = [...this.root.position, this.nodeOpt.turn]
    mgr3DConfig.saveToLocal()
  }

  private putModelsBack(): void {
    for (const model of this.modelList.splice(0)) GameGlobal.poolManager.put(model)
    this.selectNothing()
  }

  override dispose(): void {
    this.putModelsBack()
    super.dispose()
  }
}
