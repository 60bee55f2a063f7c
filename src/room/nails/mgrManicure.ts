import { format } from '../../core/texts/format'
import { Logger } from '../../core/Logger'
import { MgrBase } from '../../core/MgrBase'
import { mgrRes } from '../../core/loading/mgrRes'
import { db } from '../../data/config/db'
import type { ManicureContainerLayout, ManicurePartLayout, ManicurePartRow } from '../../data/tables/manicure'
import { Box } from '../../engine/2d/Box'
import { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import { ResType } from '../../engine/loader/ResType'
import { slotsOf } from './ManicurePartType'

/** By the id of a row, then by slot. */
type LayoutFile<Layout> = Record<string, Record<string, Layout>>

const IMAGE = 1
const DEFAULT_LAYOUT: ManicurePartLayout = {
  apx: 0,
  apy: 0,
  parentApx: 0,
  parentApy: 0,
  rotate: 0,
  scaleX: 1,
  scaleY: 1,
  x: 0,
  y: 0,
  order: 0,
}

const allParts = () => Object.values(db.get_manicure_part_db_map() ?? {})

/** Completes the rows of the nail shop from its layout files, and makes the pictures of its parts. */
export class mgrManicure extends MgrBase {
  /** No part to wear: its layouts tell where rings sit. */
  static readonly RING_SCHEMATIC_PART_ID = 10000001
  static readonly MANICURE_AVATAR_GRID_SIZE = 10
  static RING_SCHEMATIC_LAYOUTS: Record<string, ManicurePartLayout> = {}
  /** What is taken off first comes first. */
  static AVATAR_REMOVABLE_PART_TYPES: number[] = []

  /** Nobody waits for the files here. */
  static override onload(): void {
    this.loadManicureLayout()
  }

  /** May be called again: files that have come are not fetched twice. */
  static loadManicureLayout(callback?: (ok: boolean) => void): void {
    const types = Object.values(db.get_manicure_part_type_db_map() ?? {})
    for (const part of allParts()) part.typeData = db.get_manicure_part_type_db(part.type)
    this.AVATAR_REMOVABLE_PART_TYPES = types
      .filter((type) => type.removeOrder !== 0)
      .sort((a, b) => b.removeOrder - a.removeOrder)
      .map((type) => type.id)
    for (const type of types) type.banSlotIndexes = new Set(type.banSlotIndexes)

    const readers: Record<string, (file: any) => void> = {
      container_layout: (file) => this.readContainers(file),
      part_layout: (file) => this.readLayouts(file),
      part_grid: () => {},
      part_special_resources: (file) => this.readResources(file),
    }
    let open = Object.keys(readers).length
    let ok = true
    for (const [name, read] of Object.entries(readers)) {
      mgrRes.loadRes(`res/cfg/mpart/${name}.json`, ResType.JSON, (file) => {
        if (file) read(file)
        else ok = false
        if (--open === 0) callback?.(ok)
      })
    }
  }

  private static readContainers(file: LayoutFile<ManicureContainerLayout>): void {
    for (const row of Object.values(db.get_manicure_part_container_db_map() ?? {})) {
      const layouts = file[row.id]
      if (layouts) row.layouts = layouts
      else Logger.warn(format('mgrCfg.loadManicureLayout container layouts not found! containerId = %d', row.id))
    }
  }

  private static readLayouts(file: LayoutFile<ManicurePartLayout>): void {
    for (const part of allParts()) {
      const layouts = (part.layouts = { ...file[part.id] })
      const type = part.typeData
      for (const slot of slotsOf(type)) layouts[slot] ??= { ...DEFAULT_LAYOUT, ...type!.defaultLayout }
    }
    this.RING_SCHEMATIC_LAYOUTS = file[this.RING_SCHEMATIC_PART_ID] ?? {}
  }

  private static readResources(file: LayoutFile<{ 1: number; 2: string }>): void {
    for (const part of allParts()) {
      const resource = file[part.id]?.[1]
      if (resource) part.resources = [[resource[1], resource[2]]]
    }
  }

  // ---- pictures

  static createResNode(resourceType: number, resourceId: string): Image {
    const node = new Image()
    if (resourceType === IMAGE) node.anchor(0.5).skin = resourceId
    return node
  }

  static removeResNode(node: Node): void {
    node.destroy()
  }

  /** Hangs the effects of a part on its first picture, each in a box of its own. */
  static addEffectNodes(part: ManicurePartRow, first: Node | undefined): void {
    for (const { resType, id, order, pos, scaleX, scaleY, rotate } of first ? part.effectResources : []) {
      const node = first!.addChild(new Box()).addChild(this.createResNode(resType, id))
      Object.assign(node, { zOrder: order, x: pos.x, y: pos.y, scaleX, scaleY, rotation: rotate })
    }
  }

  /** A part as it would hang on the finger that carries it. */
  static createPartCursor(partId: number): Box | undefined {
    const part = db.get_manicure_part_db(partId)
    if (!part) {
      Logger.warn(format('mgrManicure.createPartCursor partData not found! partId = %d', partId))
      return undefined
    }
    const cursor = new Box()
    for (const [type, id] of part.resources) cursor.addChild(this.createResNode(type, id))
    this.addEffectNodes(part, cursor.children[0])
    return cursor
  }
}
