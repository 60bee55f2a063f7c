import type { Point } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import { mgrSound } from '../../core/mgrSound'
import { MsgHandler } from '../../core/MsgHandler'
import { mgrInside } from '../../data/activities/mgrInside'
import { SoundId } from '../../data/ids/SoundId'
import { AnimName } from '../../avatar/models/AnimName'
import { CartoonModel } from '../../avatar/models/CartoonModel'
import type { InsideRoomScene } from '../../avatar/rooms/InsideRoomScene'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { GameFiles } from '../playArea/gameFiles'
import type { DeliveredOrder } from '../playArea/messages'
import type { PlayAreaPanel } from '../playArea/PlayAreaPanel'
import { screenPoint } from '../playArea/screenPoint'

const LETTER = 'xinfeng'
const BOX = 'lihe'
const Sound = { LETTER: SoundId.READY, BOX: SoundId.GIFT_BOX_CLOSES } as const
/** Seconds. */
const PARTS_FLY = 0.6
const BOX_CLOSES = 2.133

/** The makeup promotion in the room: a letter brings the orders, and the doll packs each one into a gift box. */
export class Promotion {
  static readonly FILES: GameFiles = {
    models: [LETTER, BOX],
    clips: [AnimName.LIHE_IDLE, AnimName.LIHE_CLOSE, AnimName.P_LIHE_IDLE, AnimName.P_LIHE_CLOSE],
    sounds: Object.values(Sound),
  }

  private readonly area: PlayAreaPanel
  private readonly room: InsideRoomScene
  /** `delivered` is false when the player has left orders open. */
  private readonly onEnd: (delivered: boolean) => void
  private readonly messages = new MsgHandler()
  /** The letter or the box. */
  private prop: CartoonModel | undefined

  constructor(area: PlayAreaPanel, room: InsideRoomScene, onEnd: (delivered: boolean) => void) {
    this.area = area
    this.room = room
    this.onEnd = onEnd
    this.messages.registerListeners({
      ORDRE_OPENED: () => this.openBox(),
      ORDRE_FINISH: (delivery: DeliveredOrder) => this.pack(delivery),
      UI_CLOSE_ORDRE_LIST: () => onEnd(false),
    })
    this.messages.startProcMsg()
    this.showLetter()
  }

  private showLetter(): void {
    const letter = this.takeProp(LETTER)
    letter.setParent(this.room.letterNode)
    letter.callIfLoaded(() => letter.getAnimator()?.play())
    mgrSound.playSound(Sound.LETTER)
    this.room.moveToXinFeng(() => {
      mgrAlert.openPanelLoading('PanelOrderList', this.pointOf('center'), (ok) => ok || this.onEnd(false))
    })
  }

  private openBox(): void {
    const box = this.takeProp(BOX)
    box.initAnimator()
    box.setParent(this.room.root!)
    box.playAnim(AnimName.P_LIHE_IDLE, 0, true)
    this.area.avatar.playAnimation(AnimName.LIHE_IDLE, true)
    this.room.moveToMain()
  }

  private pack({ star, order, items }: DeliveredOrder): void {
    const inside = this.pointOf('inside')
    for (const { itemId, pos } of items) UIHelper.playItemScaleAndJumpToEmpty(itemId, pos, inside)
    if (mgrInside.finishOrder(order, star)) this.area.showScore(inside, 0.5)
    else Logger.error('Promotion: the delivered order is not open', order)
    TweenUtil.tween(this, true)
      .delay(PARTS_FLY)
      .call(() => this.closeBox())
      .delay(BOX_CLOSES)
      .call(() => {
        this.area.avatar.playIdle()
        if (mgrInside.curOrders.length) this.showLetter()
        else this.onEnd(true)
      })
      .start()
  }

  private closeBox(): void {
    this.area.avatar.playAnimation(AnimName.LIHE_CLOSE, false)
    this.prop?.playAnim(AnimName.P_LIHE_CLOSE, 0.1, false)
    mgrSound.playSound(Sound.BOX)
  }

  /** Where a node of the prop is seen; the middle of the screen when its model is missing. */
  private pointOf(nodeName: string): Point {
    const node = this.prop?.callable && this.prop.findChild(nodeName)
    return node ? screenPoint(node, this.room.camera!) : { x: GameGlobal.centerX, y: GameGlobal.centerY }
  }

  private takeProp(modelId: string): CartoonModel {
    this.returnProp()
    this.prop = GameGlobal.poolManager.get(CartoonModel, modelId)!
    this.prop.initPart()
    return this.prop
  }

  private returnProp(): void {
    if (this.prop) GameGlobal.poolManager.put(this.prop)
    this.prop = undefined
  }

  dispose(): void {
    TweenUtil.clearTween(this)
    this.messages.stopProcMsg()
    this.returnProp()
  }
}
