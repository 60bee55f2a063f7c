/*
 * Shows a matching board and, unless it is already solved, lets the player join its pictures by
 * dragging. Creation takes the ready board from the context or has layOut make one, puts the
 * pictures on the slots and draws the lines that `result` already holds. After that onDown starts
 * a line at a free left picture, moves pull its end, and onUp either fixes it to a free right
 * picture or destroys it. The slots' bUsed flags, `result` and `pulled` carry the state between
 * these handlers.
 */
import { mgrSound } from '../../../core/mgrSound'
import { db } from '../../../data/config/db'
import type { Image } from '../../../engine/2d/Image'
import type { Node, Point } from '../../../engine/2d/Node'
import { NodeEvent } from '../../../engine/2d/NodeEvent'
import type { TouchEvent } from '../../../engine/2d/TouchEvent'
import { SoundId } from '../../../data/ids/SoundId'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../../ui/toolkit/UIHelper'
import { UIView } from '../../../ui/views/UIView'
import { withScene } from '../../../ui/views/withScene'
import { PulledLine } from '../../../ui/widgets/PulledLine'
import { layOut, type MatchingBoard, type MatchingSlot, type MatchingSlots } from './homework'

/**
 * The presence of the key `bTeacher` tells the two apart, not its value, so it has to be left out
 * of a board that is to be solved.
 */
type Context =
  /** For the player to solve. */
  | { matchingIds: number[]; fOnFinish(): void }
  /** Solved, to be looked at. */
  | ({ bTeacher: true } & MatchingBoard)

export const MATCHING_PREFAB = 'res/prefab/ClassStageMatchingItem.json'
const LINE = { skin: 'res/ui/pnl_class_stage/art_30.png', sizeGrid: '0,15,0,15', pivot: { x: 15, y: 5 } }

function light({ nodeSprite }: MatchingSlot, on: boolean): void {
  nodeSprite!.getChildByName('on')!.visible = on
}

/** Two columns of three pictures, which lines join. */
export class ClassStageMatchingItem extends withScene(UIView, 'res/prefab/ClassStageMatchingItem.json', {
  cc_nodeBox: 'Sprite',
  cc_spriteLeft1: 'Image',
  cc_spriteLeft2: 'Image',
  cc_spriteLeft3: 'Image',
  cc_spriteRight1: 'Image',
  cc_spriteRight2: 'Image',
  cc_spriteRight3: 'Image',
}) {
  declare context: Context
  /**
   * Undefined until the scene is created, and afterwards too when layOut finds fewer than three
   * pairs.
   */
  board: MatchingBoard | undefined
  private pulled: { from: MatchingSlot; line: PulledLine } | undefined

  static at(parent: Node, context: Context): ClassStageMatchingItem {
    const item = new ClassStageMatchingItem(context)
    item.create()
    item.setParent(parent)
    return item
  }

  override onCreateComplete(): void {
    const { context, nodeBox } = this
    // A solved board is used as it is, so hang writes nodeSprite into the context's own slots.
    const board = (this.board = 'bTeacher' in context ? context : layOut(context.matchingIds))
    if (!board) return
    this.hang(board.leftDatas, [this.spriteLeft1, this.spriteLeft2, this.spriteLeft3])
    this.hang(board.rightDatas, [this.spriteRight1, this.spriteRight2, this.spriteRight3])
    // A fresh board has an empty `result` and gets no lines here. With a result of {4: 9} a line
    // runs from the left slot with item 4 to the right slot with item 9. Both columns must be hung
    // first, because a line needs their nodeSprites.
    for (const from of Object.values(board.leftDatas)) {
      const to = Object.values(board.rightDatas).find(({ itemId }) => itemId === board.result[from.itemId])
      if (to) this.startLine(from).pullTo(to.nodeSprite!)
    }
    if ('bTeacher' in context) return
    nodeBox.on(NodeEvent.MOUSE_DOWN, this, this.onDown)
    nodeBox.on(NodeEvent.MOUSE_MOVE, this, (event: TouchEvent) => this.pulled?.line.pullTo(this.pointOf(event)))
    nodeBox.on(NodeEvent.MOUSE_UP, this, this.onUp)
    nodeBox.on(NodeEvent.MOUSE_OUT, this, this.onUp)
  }

  fadeIn(): void {
    this.callIfLoaded(() =>
      TweenUtil.tween(Object.assign(this.node, { alpha: 0 }))
        .to(0.5, { alpha: 1 })
        .start(),
    )
  }

  private hang(slots: MatchingSlots, pictures: Image[]): void {
    for (const [index, slot] of Object.values(slots).entries()) {
      slot.nodeSprite = pictures[index]!
      slot.nodeSprite.skin = db.get_class_matching_item_db(slot.itemId)?.icon
    }
  }

  private startLine(from: MatchingSlot): PulledLine {
    return Object.assign(this.nodeBox.addChild(new PulledLine(from.nodeSprite!, LINE)), { zOrder: -100 })
  }

  private pointOf({ stageX: x, stageY: y }: TouchEvent): Point {
    return this.nodeBox.globalToLocal({ x, y })
  }

  private freeSlotAt(slots: MatchingSlots, event: TouchEvent): MatchingSlot | undefined {
    // A slot that has its line is passed over, so a picture takes part in one line at most.
    return Object.values(slots).find(({ nodeSprite, bUsed }) => {
      const { x, y } = nodeSprite!.globalToLocal({ x: event.stageX, y: event.stageY })
      return !bUsed && nodeSprite!.containsPoint(x, y)
    })
  }

  private onDown(event: TouchEvent): void {
    const from = this.freeSlotAt(this.board!.leftDatas, event)
    if (!from || this.pulled) return
    UIView.playButtonClickSound()
    light(from, true)
    this.pulled = { from, line: this.startLine(from) }
  }

  private onUp(event: TouchEvent): void {
    if (!this.pulled) return
    const { from, line } = this.pulled
    const { rightDatas, result } = this.board!
    const to = this.freeSlotAt(rightDatas, event)
    // Cleared before the line is fixed or destroyed, so later moves leave it alone and a MOUSE_OUT
    // after the MOUSE_UP does nothing.
    this.pulled = undefined
    if (!to) {
      light(from, false)
      line.destroy()
      return
    }
    light(to, true)
    line.pullTo(to.nodeSprite!)
    UIHelper.playBigSmallOnce(to.nodeSprite!, 1, 1.08)
    mgrSound.playSound(SoundId.JOINED)
    from.bUsed = to.bUsed = true
    result[from.itemId] = to.itemId
    // Each line uses up one left and one right picture, so a full right column means that the left
    // one is full too.
    if ('fOnFinish' in this.context && Object.values(rightDatas).every(({ bUsed }) => bUsed)) this.context.fOnFinish()
  }
}
