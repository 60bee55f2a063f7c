import { GameGlobal } from '../../core/GameGlobal'
import { Timer } from '../../core/Timer'
import { Image } from '../../engine/2d/Image'
import { Label } from '../../engine/2d/Label'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'

/** A phrase that the player can call to the champion. */
export class BulletChatOptionItem extends UIView {
  private label = new Label()
  private quietUntil = 0

  constructor() {
    super()
    const row = new Image().size(280, 42)
    row.skin = 'res/ui/pnl_rank/text_item_bg.png'
    row.addChild(this.label).size(260, 42).pos(10, 0)
    Object.assign(this.label, {
      font: 'Display',
      fontSize: 20,
      color: '#5697f0',
      align: 'center',
      valign: 'middle',
      minScale: 0.8,
    })
    this.createFromNode(row)
    UIHelper.addScrollViewClick(row, () => this.call())
  }

  setPhrase(phrase: string): void {
    this.label.text = phrase
  }

  private call(): void {
    if (Timer.time < this.quietUntil) return
    this.quietUntil = Timer.time + 1
    GameGlobal.sendMsg('UI_CLICK_BULLET_CHAT', this.label.text)
  }
}
