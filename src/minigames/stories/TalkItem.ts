/*
 * Fills the left or right half of a chat line from one setData call: an old line stands there
 * complete, a new one starts transparent and lets tweens bring in the whole line and, on the
 * right, its tick.
 */
import { mgrI18n } from '../../core/texts/mgrI18n'
import { db } from '../../data/config/db'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { mgrTalk } from './mgrTalk'

/** A line of the chat, on the left or on the right. */
export class TalkItem extends withScene(UIView, 'res/prefab/TalkItem.json', {
  cc_leftPnl: 'Sprite',
  cc_leftText: 'Label',
  cc_leftHead: 'Image',
  cc_rightPnl: 'Sprite',
  cc_rightText: 'Label',
  cc_rightHead: 'Image',
  cc_readed: 'Sprite',
}) {
  constructor() {
    super()
    this.create()
  }

  /** A new line fades in, and is ticked when there has been time to read it. */
  setData(bLeft: boolean, roleId: string, text: string, isNew: boolean): void {
    if (!this.callable) {
      this.safeCall('setData', bLeft, roleId, text, isNew)
      return
    }
    const { tween, PROP } = TweenUtil
    const side = bLeft ? 'left' : 'right'
    const words = mgrI18n.getText(text)
    this.leftPnl.visible = bLeft
    this.rightPnl.visible = !bLeft
    this[`${side}Text`].text = words
    this[`${side}Head`].skin = roleId && db.get_role_db(roleId)?.head
    this.readed.visible = !bLeft && !isNew
    this.resNode!.alpha = isNew ? 0 : 1
    // An earlier setData may have left tweens running; uncleared, they would go on fading this
    // line or show its tick too early.
    TweenUtil.clearTween(this.resNode)
    TweenUtil.clearTween(this.readed)
    if (!isNew) return
    tween(this.resNode).to(0.2, PROP.ALPHA1).start()
    // Ten letters wait for half of role_talk_delta plus 0.1 seconds, twenty or more for all of it
    // plus 0.1.
    if (!bLeft)
      tween(this.readed)
        .delay(mgrTalk.getTextShowTime(words) + 0.1)
        .show()
        .start()
  }
}
