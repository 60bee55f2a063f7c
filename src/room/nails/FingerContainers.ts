import { MathUtil } from '../../core/util/MathUtil'
import { db } from '../../data/config/db'
import type { ManicureContainerLayout, ManicurePartLayout } from '../../data/tables/manicure'
import type { Node, Point } from '../../engine/2d/Node'
import { HAND_PART_TYPES, ManicurePartType, NAIL_PART_TYPES, slotsOf } from './ManicurePartType'
import { mgrManicure } from './mgrManicure'

export type Nearest = [slot: number, distance: number] | [null, null]

/** Stands for the whole hand, for parts that lie on no finger. */
const ROOT: ManicureContainerLayout = { apx: 0, apy: 1, width: 0, height: 0, normalizeScale: 1, rotate: 0, x: 0, y: 0 }
const HAND_AREA = { left: -180, right: 180, top: -460, bottom: 0 }
const PET_AREA = { left: 200, right: 400, top: -400, bottom: -200 }
/** Within so many pixels of a nail, that nail has a say in which ring is meant. */
const NEAR_NAIL = 100

const inside = ({ x, y }: Point, { left, right, top, bottom }: typeof HAND_AREA): Nearest =>
  x >= left && x <= right && y >= top && y <= bottom ? [1, 0] : [null, null]

/** The five boxes in which the nails of one shape lie, in the space of the hand's view: y goes down there. */
export class FingerContainers {
  private layouts: Record<string, ManicureContainerLayout>

  constructor(shapeId: number | null = null) {
    this.layouts = (shapeId !== null && db.get_manicure_part_container_db(shapeId)?.layouts) || {}
  }

  /** Lays a picture as its layout says, on a finger or, without one, on the hand. */
  place(node: Node, layout: ManicurePartLayout, finger: number | undefined, normalized: boolean): void {
    const box = (finger && this.layouts[finger]) || ROOT
    const { parentApx, parentApy } = layout
    const from = parentApx || parentApy ? pointOf(box, parentApx, parentApy) : { x: 0, y: 0 }
    const scale = normalized ? box.normalizeScale : 1
    node.pos(Math.round(from.x + layout.x), Math.round(from.y - layout.y))
    node.scale(layout.scaleX * scale, layout.scaleY * scale).anchor(layout.apx, Math.abs(layout.apy - 1))
    node.rotation = layout.rotate + box.rotate
  }

  nearest(partType: number, point: Point): Nearest {
    if (NAIL_PART_TYPES.includes(partType)) {
      const fingers = Object.keys(this.layouts).map(Number)
      return lowest(fingers, (finger) => this.distanceToNail(finger, point))
    }
    if (partType === ManicurePartType.RING) return this.nearestRing(point)
    if (HAND_PART_TYPES.includes(partType)) return inside(point, HAND_AREA)
    return partType === ManicurePartType.PET_DECORATION ? inside(point, PET_AREA) : [1, 0]
  }

  private nearestRing(point: Point): Nearest {
    const toRing = (slot: number) => MathUtil.distance(point, mgrManicure.RING_SCHEMATIC_LAYOUTS[slot] ?? ROOT)
    const [slot] = lowest(slotsOf(db.get_manicure_part_type_db(ManicurePartType.RING)), (one) => {
      const toNail = this.distanceToNail(one, point)
      return toNail < NEAR_NAIL ? (toRing(one) + toNail) / 2 : toRing(one)
    })
    return [slot, toRing(slot)]
  }

  private distanceToNail(finger: number, point: Point): number {
    const box = this.layouts[finger]
    return box ? MathUtil.distance(point, pointOf(box, 0.5, 0.5)) : Infinity
  }
}

/** Where a point of a box, given as fractions from its lower left corner, lies on the hand. */
function pointOf(box: ManicureContainerLayout, across: number, up: number): Point {
  const x = (across - box.apx) * box.width
  const y = (Math.abs(up - 1) - Math.abs(box.apy - 1)) * box.height
  const angle = (box.rotate * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  return { x: box.x + x * cos - y * sin, y: -box.y + x * sin + y * cos }
}

/** The first slot with the lowest score, and that score. */
function lowest(slots: number[], scoreOf: (slot: number) => number): [number, number] {
  let best: [number, number] = [0, Infinity]
  for (const slot of slots) {
    const score = scoreOf(slot)
    if (score < best[1]) best = [slot, score]
  }
  return best
}
