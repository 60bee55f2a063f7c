import { Logger } from '../../core/Logger'
import { db } from '../../data/config/db'
import type { Node, Point } from '../../engine/2d/Node'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { AvatarCommands, CommandName, Handlers, Slot } from './avatarCommands'
import type { Nearest } from './FingerContainers'
import { HandPicture, removeAll } from './HandPicture'
import { ManicurePartType } from './ManicurePartType'
import { mgrManicure } from './mgrManicure'

const { tween, PROP, OPTION } = TweenUtil

/** Seconds in which a part flies in, or drops by so many pixels. */
const MOVE = 0.3
const DROP = 50
const HINT = { seconds: 0.5, alpha: 127 / 255 }
const SPARKLE = '196'
/** Pixels between the dots of a stroke. */
const DOT_STEP = 4

const moves = (partType: number) => db.get_manicure_part_type_db(partType)?.bMoveAction

/** The drawn hand on the screen: it follows the commands given to its model, with movement and sparkle. */
export class vAvatar extends HandPicture {
  private handlers: Handlers = {
    CMD_AVATAR_PART_REPLACE: (args) => this.replace(args),
    CMD_AVATAR_PART_REMOVE: (args) => this.remove(args),
    CMD_AVATAR_PART_HINT_SHOW: (args) => this.showHint(args),
    CMD_AVATAR_PART_HINT_HIDE: ({ partType, index }) => removeAll(this.getPart(partType, index).hintNodes),
    CMD_AVATAR_DRAW_MODE_BEGIN: (args) => this.beginDraw(args),
    CMD_AVATAR_DRAW_MODE_CANCEL: (args) => this.cancelDraw(args),
    CMD_AVATAR_DRAW_MODE_SUBMIT: (args) => this.submitDraw(args),
  }

  onCmd<Name extends CommandName>(name: Name, args: AvatarCommands[Name]): void {
    const handler: Handlers[Name] = this.handlers[name]
    if (handler) this.callIfLoaded(() => handler(args))
    else Logger.warn('[warn] vAvatar.onCmd handler not found! cmd:', name)
  }

  // ---- putting on and taking off

  private replace({ partType, index, partId, worldPosition, bUndo }: AvatarCommands['CMD_AVATAR_PART_REPLACE']): void {
    if (partType === ManicurePartType.SHAPE) this.refreshAll()
    else if (worldPosition && moves(partType)) {
      this.drop({ partType, index })
      for (const [i, node] of this.fill(partType, index, partId).entries())
        flyIn(node, worldPosition, i === 0 && !bUndo)
    } else {
      this.refreshPartType(partType)
      sparkle(this.getPart(partType, index).nodes[0])
    }
  }

  private remove({ partType, index, bSkipMoveAction }: AvatarCommands['CMD_AVATAR_PART_REMOVE']): void {
    if (partType === ManicurePartType.SHAPE) this.refreshAll()
    else if (bSkipMoveAction || !moves(partType)) this.refreshPartType(partType)
    else this.drop({ partType, index })
  }

  private drop({ partType, index }: Slot): void {
    const record = this.getPart(partType, index)
    record.partId = null
    for (const node of record.nodes.splice(0)) {
      tween(node, true)
        .parallel(tween().by(MOVE, { y: DROP }, OPTION.SINE_OUT), tween().to(MOVE, PROP.ALPHA0))
        .call(() => mgrManicure.removeResNode(node))
        .start()
    }
  }

  private showHint({ partType, index, partId }: AvatarCommands['CMD_AVATAR_PART_HINT_SHOW']): void {
    const record = this.getPart(partType, index)
    removeAll(record.hintNodes)
    if (record.partId) return
    record.hintNodes = this.build(partId, index)
    for (const node of record.hintNodes) {
      node.alpha = 0
      tween(node).to(HINT.seconds, { alpha: HINT.alpha }, OPTION.SINE_IN_OUT).start()
    }
  }

  // ---- uncovering a part stroke by stroke

  private beginDraw({ partType, index, dstPartId }: AvatarCommands['CMD_AVATAR_DRAW_MODE_BEGIN']): void {
    this.cancelDraw({ partType, index })
    this.getDrawClipper().clear()
    Object.assign(this.getPart(partType, index), { dstPartId, dstNodes: this.build(dstPartId, index, true) })
  }

  private cancelDraw({ partType, index }: Slot): void {
    const record = this.getPart(partType, index)
    removeAll(record.dstNodes)
    record.dstPartId = null
  }

  private submitDraw({ partType, index }: Slot): void {
    Logger.warn('vAvatar: drawing submitted', partType, index)
    const record = this.getPart(partType, index)
    if (record.dstNodes.length) {
      removeAll(record.nodes)
      record.nodes = record.dstNodes.splice(0)
      record.partId = record.dstPartId
      record.dstPartId = null
      for (const node of record.nodes) this.shapeClippers.get(index)?.content.addChild(node)
    }
    this.drawClipper?.clear()
  }

  drawDot({ x, y }: Readonly<Point>, radius = 10): void {
    this.drawClipper?.drawDotWithWorldPos(x, y, radius)
  }

  drawLine(from: Readonly<Point>, to: Readonly<Point>, radius = 10): void {
    this.drawClipper?.drawLineWithWorldSpace(from.x, from.y, to.x, to.y, radius, 0, 0, DOT_STEP)
  }

  // ---- which slot a point of the stage means

  calcNearestIndex(partType: number, { x, y }: Readonly<Point>): Nearest {
    return this.callable ? this.containers.nearest(partType, this.resNode!.globalToLocal({ x, y })) : [null, null]
  }

  clacHitPartIndex(partType: number, stagePoint: Readonly<Point>, extra = 0): number | null {
    const [slot, distance] = this.calcNearestIndex(partType, stagePoint)
    const reach = (db.get_manicure_part_type_db(partType)?.hitTestDistance ?? 0) + extra
    return slot && distance <= reach ? slot : null
  }
}

function flyIn(node: Node, from: Readonly<Point>, sparkles: boolean): void {
  const { x, y, rotation, scaleX } = node
  Object.assign(node, node.parent!.globalToLocal({ x: from.x, y: from.y }), PROP.SCALE1, { rotation: 0 })
  tween(node)
    .to(MOVE, { x, y, rotation, scaleX, scaleY: scaleX })
    .call(() => sparkles && sparkle(node))
    .start()
}

export function sparkle(node: Node | undefined): void {
  if (node) mgrAlert.playParticleEffect(SPARKLE, UIHelper.getSelfGlobalPos(node), 1, 0.5)
}
