/*
 * Draws a missing piece of the suit and plays its reveal: the fish rises, fades, and a bubble with
 * the piece takes its place. At the end of that sequence grant takes the coins, commits the goal
 * and adds the piece. The panel closes itself through the callback of the alert that shows the
 * piece.
 */
import { takeFish } from './FishSprite'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSound } from '../../core/mgrSound'
import { db } from '../../data/config/db'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { ItemId } from '../../data/ids/ItemId'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { SoundId } from '../../data/ids/SoundId'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { Spine } from '../../ui/effects/Spine'
import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'
import { mgrDream } from './mgrDream'

const { tween, PROP, OPTION } = TweenUtil
const EFFECT = { rays: '140', bubbles: '147', splash: '139' }
/** Place of this moment among the offers to share. */
const SHARE_INDEX = 1

/** The goldfish rises and turns into a piece of the suit, which is paid for in that moment. */
export class PanelFishShow extends withScene(Panel3D, 'res/ui/PanelFishShow.json', {
  cc_animNode: 'Sprite',
  cc_fishNode: 'Sprite',
  cc_bubbleNode: 'Image',
  cc_icon: 'Image',
  cc_stars: 'UIHVLayout',
}) {
  override panelStyle: PanelStyle = PanelStyle.FULL_SCREEN
  /** The suit's id. */
  declare context: string
  private fish: Spine | undefined

  override buildUi(): void {
    const { animNode, bubbleNode } = this
    const part = db.get_item_db(mgrDream.randomNextPart(this.context) ?? '')
    // With no piece to draw, or none in the item table, the panel closes before anything is shown
    // or paid.
    if (!part) {
      this.close()
      return
    }
    this.fish = takeFish(this.fishNode)
    this.icon.skin = part.icon
    UIHelper.setStars(this.stars, part.quality ?? 1, 5)
    Object.assign(bubbleNode, PROP.SCALE_ALPHA0)
    Object.assign(animNode, { y: 300, alpha: 0 })
    // Comes after animNode was moved to its starting point, because the splash is placed where
    // that node is now.
    this.playEffects()
    // The rise takes 1 second. The fish then fades in 0.1 and the bubble grows in 0.3, both within
    // the pause of 0.5, so the piece is granted after about 1.5 seconds.
    tween(animNode)
      .to(1, { y: 0, alpha: 1 }, OPTION.SINE_OUT)
      .call(() => {
        mgrSound.playSound(SoundId.WAND)
        tween(this.fishNode).to(0.1, PROP.ALPHA0).start()
        tween(bubbleNode).to(0.3, PROP.SCALE_ALPHA1, OPTION.BACK_OUT).start()
      })
      .delay(0.5)
      .call(() => this.grant(part.id))
      .start()
  }

  private playEffects(): void {
    this.addEffect(EFFECT.rays).play(this.global2camer({ x: GameGlobal.centerX, y: GameGlobal.centerY }))
    const bubbles = this.addEffect(EFFECT.bubbles)
    // Follows the node, since it is still rising while the bubbles play.
    bubbles.followTarget(this.animNode, this.cameraEffect)
    bubbles.play()
    // The light shines from behind the fish.
    this.resNode!.setChildIndex(this.scene3DEffect!, 1)
    mgrAlert.playParticleEffect(EFFECT.splash, UIHelper.getSelfGlobalPos(this.animNode), 2, 0.5)
  }

  private grant(itemId: string): void {
    // The price is asked for before the piece is added, so it is the price of this piece and not
    // of the one after it.
    DataManagerHub.mItem.subItem(ItemId.COIN, mgrDream.getNextPrice(this.context), mgrDream.REASON)
    DataManagerHub.mGoal.commit(GameGoalAction.GET_FISH, 1)
    mgrAlert.addAndAlert({ itemId, count: 1 }, undefined, () => this.close(), true, SHARE_INDEX)
  }

  override dispose(): void {
    // There is no fish if buildUi closed the panel for want of a piece.
    if (this.fish) GameGlobal.poolManager.put(this.fish)
    super.dispose()
  }
}
