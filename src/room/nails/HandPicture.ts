import type { Texture } from 'pixi.js'
import { mgrRes } from '../../core/loading/mgrRes'
import { db } from '../../data/config/db'
import type { Node } from '../../engine/2d/Node'
import { ResType } from '../../engine/loader/ResType'
import { UIView } from '../../ui/views/UIView'
import { DrawClipper } from './DrawClipper'
import { FingerContainers } from './FingerContainers'
import { FINGERS, ManicurePartType, NAIL_PART_TYPES, slotsOf } from './ManicurePartType'
import { mgrManicure } from './mgrManicure'
import type { sAvatar } from './sAvatar'
import { ShapeClipper } from './ShapeClipper'

/** What is drawn in one slot. */
export interface SlotRecord {
  nodes: Node[]
  partId: number | null
  /** The part that the brush uncovers. */
  dstNodes: Node[]
  dstPartId: number | null
  hintNodes: Node[]
}

const T = ManicurePartType

/** Destroys the nodes and leaves their list empty. */
export function removeAll(nodes: Node[]): void {
  for (const node of nodes.splice(0)) mgrManicure.removeResNode(node)
}

/** Draws the hand that a model describes, as it stands: no commands, no movement. */
export abstract class HandPicture extends UIView {
  static readonly PREFAB = 'res/prefab/ManicureAvatar.json'

  override resourceName = HandPicture.PREFAB
  declare context: { structAvatar: sAvatar }
  protected containers = new FingerContainers()
  /** By finger. */
  protected shapeClippers = new Map<number, ShapeClipper>()
  protected drawShapeClippers = new Map<number, ShapeClipper>()
  protected drawClipper: DrawClipper | undefined
  private records = new Map<number, SlotRecord[]>()
  private customParents = new Map<number, Node>()

  protected get model(): sAvatar {
    return this.context.structAvatar
  }

  getPart(partType: number, index: number): SlotRecord {
    let slots = this.records.get(partType)
    if (!slots) this.records.set(partType, (slots = []))
    return (slots[index] ??= { nodes: [], partId: null, dstNodes: [], dstPartId: null, hintNodes: [] })
  }

  registerCustomPartParent(partType: number, node: Node): this {
    this.customParents.set(partType, node)
    return this
  }

  // ---- refreshing

  refreshAll(): void {
    if (!this.callable) {
      this.safeCall('refreshAll')
      return
    }
    this.containers = new FingerContainers(this.model.getPartId(T.SHAPE))
    this.refreshPartType(T.BODY)
    this.refreshShapes()
    this.refreshVarnish()
    this.refreshDecal()
    this.refreshNailDecoration()
    this.refreshRing()
    this.refreshHandDecoration()
    this.refreshWristDecoration()
    this.refreshBackground()
  }

  /** All that lies on the nails goes with the old ones. */
  private refreshShapes(): void {
    for (const type of NAIL_PART_TYPES) this.forget(type)
    this.drawClipper?.destroy()
    this.drawClipper = undefined
    for (const clipper of this.shapeClippers.values()) clipper.destroy()
    this.shapeClippers.clear()
    this.drawShapeClippers.clear()
    for (const finger of FINGERS) this.fill(T.SHAPE, finger, this.model.getPartId(T.SHAPE))
    this.addClippers(this.resNode!, this.shapeClippers)
  }

  private addClippers(parent: Node, clippers: Map<number, ShapeClipper>): void {
    for (const finger of FINGERS) {
      const { nodes, partId } = this.getPart(T.SHAPE, finger)
      if (!nodes[0]) continue
      const clipper = parent.addChild(new ShapeClipper(nodes[0]))
      clippers.set(finger, clipper)
      this.loadShapeSpriteFrame(partId!, finger, (texture) => clipper.cutTo(texture))
    }
  }

  loadShapeSpriteFrame(shapePartId: number, finger: number, callback: (texture: Texture) => void): void {
    const path = db.get_manicure_shape_db(shapePartId, finger - 1)?.resources[0]?.[1]
    if (path) mgrRes.loadRes<Texture>(path, ResType.IMAGE, (texture) => texture && callback(texture))
  }

  protected getDrawClipper(): DrawClipper {
    if (!this.drawClipper) {
      this.drawClipper = this.resNode!.addChild(new DrawClipper())
      this.drawClipper.zOrder = db.get_manicure_part_type_db(T.VARNISH)?.orders[1] ?? 0
      this.addClippers(this.drawClipper, this.drawShapeClippers)
    }
    return this.drawClipper
  }

  refreshPartType(partType: number): void {
    if (!this.callable) {
      this.safeCall('refreshPartType', partType)
      return
    }
    for (const slot of slotsOf(db.get_manicure_part_type_db(partType))) {
      const record = this.getPart(partType, slot)
      const partId = this.model.getPartId(partType, slot)
      if (record.partId !== partId) removeAll(record.nodes)
      if (!record.nodes.length) this.fill(partType, slot, partId)
    }
  }

  refreshVarnish(): void {
    this.refreshPartType(T.VARNISH)
  }
  refreshDecal(): void {
    this.refreshPartType(T.DECAL_BOTTOM)
    this.refreshPartType(T.DECAL_FRONT)
  }
  refreshNailDecoration(): void {
    this.refreshPartType(T.NAIL_DECORATION)
  }
  refreshRing(): void {
    this.refreshPartType(T.RING)
  }
  refreshHandDecoration(): void {
    this.refreshPartType(T.HAND_DECORATION)
  }
  refreshWristDecoration(): void {
    this.refreshPartType(T.WRIST_DECORATION)
  }
  refreshBackground(): void {
    this.refreshPartType(T.BACKGROUND)
  }

  // ---- building

  /** For a slot without nodes. */
  protected fill(partType: number, slot: number, partId: number | null): Node[] {
    const record = this.getPart(partType, slot)
    record.partId = partId
    return (record.nodes = partId ? this.build(partId, slot) : [])
  }

  /** The pictures of a part in a slot; `drawn` puts them where only the brush uncovers them. */
  protected build(partId: number, slot: number, drawn = false): Node[] {
    const part = db.get_manicure_part_db(partId)
    const type = part?.typeData
    if (!part || !type) return []
    const resources = (type.bUseShapeResources ? db.get_manicure_shape_db(partId, slot - 1) : part)?.resources ?? []
    const usual = this.customParents.get(type.id) ?? (type.bUseClipperParent && this.shapeClippers.get(slot)?.content)
    const parent = (drawn ? this.drawShapeClippers.get(slot)?.content : usual) || this.resNode!
    const finger = drawn || type.bUseShapeContainer ? slot : undefined
    const ownLayouts = Boolean(type.bUseResourceIndexWithLayoutIndex)
    const nodes = resources.map(([resourceType, id], i) => {
      const node = mgrManicure.createResNode(resourceType, id)
      const layout = part.layouts?.[ownLayouts ? i + 1 : drawn || type.bUseFirstLayout ? 1 : slot]
      node.zOrder = (type.orders[ownLayouts ? 0 : i] ?? 0) + (layout?.order ?? 0)
      if (layout) this.containers.place(node, layout, finger, type.bUseContainerNormalizeScale)
      return parent.addChild(node)
    })
    mgrManicure.addEffectNodes(part, nodes[0])
    return nodes
  }

  private forget(partType: number): void {
    for (const record of Object.values(this.records.get(partType) ?? [])) {
      for (const nodes of [record.nodes, record.dstNodes, record.hintNodes]) removeAll(nodes)
      record.partId = record.dstPartId = null
    }
  }

  override dispose(): void {
    // Some may hang under a parent that is not the view's.
    for (const partType of this.records.keys()) this.forget(partType)
    super.dispose()
  }
}
