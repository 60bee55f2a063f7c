/*
 * Tunes swinging bones on a live model. A tab fills `parts`; a tapped part is loaded and becomes
 * `chosen`, whose children fill `nodes`; a node that has a record, or the apply button, starts the
 * swing and binds the sliders to it. `wanted` tells late loads from the current one, and `chosen`
 * is what the node actions work on. Slider changes go into the records in memory, and saving
 * writes them out.
 */
import type { Object3D } from 'three'
import { DynamicBone } from '../../avatar/bones/DynamicBone'
import { startSwinging } from '../../avatar/bones/swinging'
import { mgr3DConfig } from '../../avatar/config/mgr3DConfig'
import { RoleAvatar } from '../../avatar/doll/RoleAvatar'
import { AnimName } from '../../avatar/models/AnimName'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import { getComponent } from '../../engine/3d/Component3D'
import { setAngles } from '../../engine/3d/nodes'
import { ctrl } from '../keyCodes'
import { showTip } from '../kit/showTip'
import { TabBar } from '../kit/TabBar'
import type { TextList } from '../kit/TextList'
import { TurntablePanel } from '../kit/TurntablePanel'
import { type BoneField, DynamicBoneProxy } from './DynamicBoneProxy'
import { type EditorRow, PropEditorGroup, SliderEditor } from './propEditors'

/** By edit type, from 1. */
const KINDS = ['面饰', '头发', '头饰', '耳饰', '颈饰', '衣服', '鞋子', '袜子', '手饰', '背部', 'NPC']
/** These models stand in the doll's place. */
const NPC = 11

/**
 * A row without a range gets the slider's own, 0 to 1 with two digits. The names must be fields of
 * `DynamicBoneProxy`, as `c1s` to `c6s` are.
 */
const ROWS: EditorRow<BoneField>[] = [
  [SliderEditor, '位移插值', 'df'],
  [SliderEditor, '位移限制', 'dl', [0, 0.1, 2]],
  ...([1, 2, 3, 4, 5, 6] as const).map((level): EditorRow<BoneField> => [
    SliderEditor,
    `${level}级碰撞size`,
    `c${level}s`,
    [0, 0.2, 2],
  ]),
  [SliderEditor, '重力', 'gravity', [0, 0.05, 2]],
]

/** Dresses the doll in any part, makes a node of it swing and tunes how; Ctrl+1 saves. */
export class DebugDynamicBone extends TurntablePanel {
  override resourceName = 'DebugCartoonMat'
  readonly propGroup = new PropEditorGroup(ROWS)
  kinds!: TabBar
  parts!: TextList<string>
  nodes!: TextList<Object3D>
  private avatar!: RoleAvatar
  private npc: CartoonModel | undefined
  /** The part that was tapped last, which may still be on its way. */
  private wanted: string | undefined
  /** Routes lead from `root`. */
  private chosen: { modelId: string; root: Object3D; node: Object3D } | undefined

  override buildUi(): void {
    this.createTurntable(-15)
    this.add(this.propGroup).pos(15, 65).visible = false
    this.avatar = new RoleAvatar()
    this.avatar.position.set(0, 0.5, 0)
    setAngles(this.avatar, 0, 10, 0)
    this.roleRoot.add(this.avatar)
    this.addLists()
    const { canvasWidth, canvasHeight } = GameGlobal
    // Tabs count from 0 and edit types from 1, so the last tab, 10, gives 11, the NPCs. The lists
    // are made before this, since `selectKind` fills `parts` and empties `nodes`.
    this.kinds = this.add(new TabBar(KINDS, 60, (index) => this.selectKind(index + 1), true)).pos(canvasWidth - 60, 0)
    this.addButtons(canvasWidth - 215, 605, { 应用动态骨骼: () => this.apply() }, 120)
    this.addButtons(10, canvasHeight - 55, {
      隐藏翅膀: () => showTip('暂无此功能'),
      显示翅膀: () => showTip('暂无此功能'),
      移除: () => this.remove(),
      返回上一节点: () => this.goUp(),
      idle: () => this.avatar.playAnimation(AnimName.MAIN_IDLE, false),
    })
    this.listenToKeys({ [ctrl('1')]: () => this.save() })
  }

  private addLists(): void {
    const onTap = (clip: string) => this.avatar.playAnimation(clip, true)
    const clips = this.addList({ x: 10, y: 530, width: 180, height: 300, onTap })
    clips.show(Object.keys(db.get_animation_face_db_map() ?? {}))
    const column = { x: GameGlobal.canvasWidth - 245, width: 180 }
    this.parts = this.addList({
      ...column,
      y: 0,
      height: 600,
      // A model is marked when it has at least one record; an empty list counts as none.
      isMarked: (id) => !!mgr3DConfig.dynamicBoneInfos[id]?.length,
      onTap: (id) => this.selectPart(id),
    })
    this.nodes = this.addList<Object3D>({
      ...column,
      y: 660,
      height: 300,
      text: (node) => node.name,
      // Needs `chosen`, as the route is measured from its root. Nodes are listed only while it is
      // set.
      isMarked: (node) => this.hasRecord(node),
      onTap: (node) => this.selectNode(node),
    })
  }

  private selectKind(editType: number): void {
    const rows = Object.entries(db.get_model_db_map() ?? {})
    this.parts.show(rows.flatMap(([id, row]) => (row.editType === editType ? [id] : [])).sort())
    this.selectNothing()
  }

  private selectNothing(): void {
    this.propGroup.visible = false
    this.nodes.show([])
    // With `wanted` cleared, a part that is still loading is ignored when it arrives.
    this.wanted = this.chosen = undefined
  }

  private selectPart(modelId: string): void {
    // Lets go of the old nodes before their model returns to the pool.
    this.selectNothing()
    this.putNpcBack()
    this.wanted = modelId
    const choose = (root: Object3D) => {
      // After a tap on A and then on B, A may arrive last; `wanted` is B by then, so A is dropped.
      // The same holds when the panel has closed meanwhile.
      if (this.destroyed || this.wanted !== modelId) return
      this.chosen = { modelId, root, node: root }
      this.selectNode(root)
    }
    const { avatar } = this
    // A model without a row is treated as a part to wear, since undefined is not `NPC`.
    avatar.visible = db.get_model_db(modelId)?.editType !== NPC
    if (avatar.visible) {
      // A part with a `boneBinder` is edited through the skeleton of the base body, so routes
      // start there; another part is its own root. Nothing is chosen when no part comes.
      const onWorn = (part?: CartoonModel | null) => part && choose((part.boneBinder ? avatar.baseBody! : part).node)
      avatar.whenBuilt(() => avatar.debug_add_model(modelId, onWorn))
      return
    }
    // Kept in the field at once, before it has loaded, so that the next selection or `dispose` can
    // give it back in any case.
    const npc = (this.npc = GameGlobal.poolManager.get(CartoonModel, modelId)!)
    npc.setParent(this.roleRoot)
    npc.callIfLoaded(() => {
      npc.initAnimator()
      choose(npc.node)
    })
  }

  private selectNode(node: Object3D): void {
    // Set before the rest, because `apply` reads the node from `chosen`.
    this.chosen!.node = node
    this.propGroup.visible = false
    this.nodes.show([...node.children])
    // A node with a record gets its sliders at once; one without waits for the apply button.
    if (this.hasRecord(node)) this.apply()
  }

  private routeOf(node: Object3D): string {
    const names: string[] = []
    // Climbs from the node to the root and leaves out the root's own name: Tail under Spine under
    // the root gives "Spine/Tail", and the root itself gives "/".
    for (let next = node; next !== this.chosen!.root && next.parent; next = next.parent) names.unshift(next.name)
    return names.join('/') || '/'
  }

  private hasRecord(node: Object3D): boolean {
    return mgr3DConfig.hasDynamicBone(this.chosen!.modelId, this.routeOf(node))
  }

  private apply(): void {
    if (!this.chosen) return
    const { modelId, root, node } = this.chosen
    const record = mgr3DConfig.getDynamicBone(modelId, this.routeOf(node))
    // As the game does it, so that a new chain moves as its sliders say.
    if (!getComponent(node, DynamicBone)) startSwinging(root, [record])
    // Looked up again, since `startSwinging` may just have added it.
    const bone = getComponent(node, DynamicBone)
    // No route leads to a node that has the name of a sibling before it.
    if (!bone) return
    showTip('应用成功!')
    // The proxy passes changes to the bone, while the record is both what is read and what gets
    // saved.
    this.propGroup.setObject(new DynamicBoneProxy(bone, record), record)
    this.propGroup.visible = true
  }

  private remove(): void {
    const { chosen } = this
    // The record goes even if nothing swings on the node; the tip tells only whether a bone was
    // found. The file keeps the record until the next save.
    if (chosen) mgr3DConfig.removeDynamicBone(chosen.modelId, this.routeOf(chosen.node))
    const bone = chosen && getComponent(chosen.node, DynamicBone)
    bone?.destroy()
    this.propGroup.visible = false
    showTip(bone ? '移除成功!' : '没有可移除的对象!')
  }

  private goUp(): void {
    if (!this.chosen) return
    const { root, node } = this.chosen
    // Stops at the root, because a node above it would have no route within the model.
    if (node === root) showTip('已经在根节点了!')
    else if (node.parent) this.selectNode(node.parent)
  }

  private save(): void {
    if (!this.parts.entries.length) return
    mgr3DConfig.saveToLocal()
    // Draws the marks anew, as records may have come or gone since the list was shown.
    this.parts.refresh()
  }

  private putNpcBack(): void {
    if (this.npc) GameGlobal.poolManager.put(this.npc)
    // Cleared so that the same model is not put into the pool twice.
    this.npc = undefined
  }

  override dispose(): void {
    // `buildUi` makes the avatar, so there may be none yet. The NPC belongs to the pool and is
    // returned instead of destroyed.
    this.avatar?.destroy()
    this.putNpcBack()
    super.dispose()
  }
}
