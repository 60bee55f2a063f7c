/*
 * Lays a fixed number of cards on a ring and lets the finger drag or fling it through the suits of
 * a group. A single number, ring.offset, drives it all: the opening, the drag and the fling each
 * change it, and updatePos then derives place, size and suit of each card from it through
 * placeCard.
 */
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrSuit } from '../../data/outfits/mgrSuit'
import type { TouchEvent } from '../../engine/2d/TouchEvent'
import { PanelBase } from '../../ui/panels/PanelBase'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { TouchInertia } from '../../ui/widgets/TouchInertia'
import { CARDS, fling, placeCard } from './carousel'
import { SuitItem } from './SuitItem'

/** Pixels of the finger's way for one card. */
const DRAG = 400

const { tween, PROP, OPTION } = TweenUtil

/** The suits of a group, whose number is the context, on a ring of cards that the finger turns. */
export class PanelSuitList extends withScene(PanelBase, 'res/ui/PanelSuitList.json', {
  cc_mask: 'Sprite',
  cc_centerNode: 'Sprite',
  cc_buttonClose: 'UIButton',
}) {
  declare context: number
  cards: SuitItem[] = []
  private suits: string[] = []
  /**
   * An object rather than a plain number, so that a tween can write to it. It starts CARDS places
   * back, which makes the cards wheel in when the panel opens.
   */
  private readonly ring = { offset: -CARDS }
  private readonly finger = new TouchInertia()
  private fromOffset = 0

  override addPreloadRes(loader: ResLoader): void {
    loader.addPrefab2D('res/prefab/SuitItem.json')
  }

  override buildUi(): void {
    this.suits = mgrSuit.getAllSuits(this.context)
    this.cards = Array.from({ length: CARDS }, (_, index) => {
      const card = new SuitItem()
      card.setParent(this.centerNode)
      card.setAlpha(0)
      // The last card appears first, and each one before it 0.15 s later.
      card.callIfLoaded(() =>
        tween(card.resNode)
          .delay(0.15 * (CARDS - 1 - index))
          .to(0.1, PROP.ALPHA1)
          .start(),
      )
      return card
    })
    this.updatePos()
    // Touches are taken only after this tween; before that, finger and tween would both write the
    // offset.
    tween(this.ring)
      .to(0.6, { offset: 0 }, { ...OPTION.SINE_OUT, onUpdate: () => this.updatePos() })
      .call(() => this.takeTouches())
      .start()
  }

  private updatePos(): void {
    this.cards.forEach((card, index) => {
      const { x, y, scale, suit } = placeCard(index, this.ring.offset, this.suits.length)
      card.setPosition(x, y)
      card.setScale(scale)
      // The scale serves as depth as well, so larger cards lie over smaller ones.
      card.setZorder(scale)
      card.setSuit(this.suits[suit]!)
    })
  }

  private takeTouches(): void {
    const { finger, ring } = this
    const down = ({ stageX, stageY }: TouchEvent) => {
      finger.onTouchStart(stageX, stageY)
      this.fromOffset = ring.offset
      // A touch stops a ring that is still rolling, which would otherwise pull against the finger.
      TweenUtil.clearTween(ring)
    }
    const move = ({ stageX, stageY }: TouchEvent) => {
      if (!finger.isTouched) return
      finger.onTouchMove(stageX, stageY)
      // Reckoned from the offset at the touch and the whole way since, not step by step. From
      // offset 2, a finger 200 to the right gives 1.5.
      ring.offset = this.fromOffset - finger.totalDeltaX / DRAG
      this.updatePos()
    }
    const up = ({ stageX, stageY }: TouchEvent) => {
      if (!finger.isTouched) return
      finger.onTouchEnd(stageX, stageY)
      this.startScroll()
    }
    // One function serves both last callbacks; its isTouched test drops a call that comes without
    // a touch.
    UIHelper.registerTouchEvent(this.resNode!, down, move, up, up)
  }

  private startScroll(): void {
    const { offset, seconds } = fling(this.ring.offset, this.finger.velocity.x)
    tween(this.ring, true)
      .to(seconds, { offset }, { easing: 'quintOut', onUpdate: () => this.updatePos() })
      .start()
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    // The ring is no node but a plain object, so its tween is cleared by hand. Otherwise updatePos
    // would go on moving cards that are already disposed.
    TweenUtil.clearTween(this.ring)
    for (const card of this.cards) card.dispose()
    super.dispose()
  }
}
