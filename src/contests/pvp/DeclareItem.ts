/*
 * Makes one clickable row out of a copy of the given template. A click sends the row itself as the
 * message, so the listener can read its text and restyle it.
 */
import { GameGlobal } from '../../core/GameGlobal'
import type { Image } from '../../engine/2d/Image'
import type { Label } from '../../engine/2d/Label'
import type { Node } from '../../engine/2d/Node'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'

/** A watchword in its list. */
export class DeclareItem extends UIView {
  declare resNode: Image | undefined
  text = ''

  constructor(template: Node) {
    super()
    this.createFromNode(UIHelper.cloneSprite(template))
    UIHelper.playFadein(this.resNode)
    UIHelper.addScrollViewClick(this.resNode!, () => {
      GameGlobal.sendMsg('UI_CLICK_DECLARE_ITEM', this)
      mgrStatistics.statisCommonEvent(6006)
    })
  }

  setData(text: string, picked: boolean): void {
    // The template must have its label as first child. The text is kept in the field too, for the
    // click listener.
    const label = this.resNode!.children[0] as Label
    label.text = this.text = text
    this.resNode!.skin = picked ? 'res/ui/pnl_pvp/text_bg_off.png' : 'res/ui/pnl_pvp/art_03.png'
  }
}
