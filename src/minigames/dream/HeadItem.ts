/*
 * A list cell with a role's portrait, a focus frame and a tip mark, assembled in code rather than
 * from a prefab. setData gives it a role, and a click sends that role's id as a message for the
 * panel to act on.
 */
import { GameGlobal } from '../../core/GameGlobal'
import { db } from '../../data/config/db'
import { Image } from '../../engine/2d/Image'
import { Node } from '../../engine/2d/Node'
import { UITip } from '../../ui/alerts/UITip'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { mgrDream } from './mgrDream'

/** The head of somebody whose memories can be fished for. */
export class HeadItem extends UIView {
  roleId = ''
  private head: Image
  private focus: Image
  private tip: UITip

  constructor() {
    super()
    const cell = new Node().size(95, 85)
    // Takes the left and top edge but places by the centre, 5 lower. The head (5, 2, 85) and the
    // frame (3, 0, 89) both get the centre (47.5, 49.5), so the frame stands out by 2 on each
    // side.
    const add = (skin: string, x: number, y: number, size: number) => {
      const image = cell.addChild(new Image())
      image.skin = skin
      return image
        .size(size, size)
        .anchor(0.5)
        .pos(x + size / 2, y + size / 2 + 5)
    }
    this.head = add('', 5, 2, 85)
    this.focus = add('res/ui/pnl_dream/focus.png', 3, 0, 89)
    add('res/ui/btns/tip.png', 66, 0, 26).name = 'tip'
    this.createFromNode(cell)
    // Both callbacks read roleId when they run, so a reused cell answers for its present role.
    this.tip = new UITip(cell, () => (this.roleId && mgrDream.checkRoleTip(this.roleId) ? 0 : -1))
    UIHelper.playFadein(cell)
    UIHelper.addScrollViewClick(cell, () => GameGlobal.sendMsg('UI_CLICK_HEAD_ITEM', this.roleId))
  }

  setData(roleId: string, isChosen: boolean): void {
    this.roleId = roleId
    this.head.skin = db.get_role_db(roleId)?.head
    this.focus.visible = isChosen
    this.tip.updateTip()
    this.tip.update(0)
  }

  override dispose(): void {
    this.tip.dispose()
    super.dispose()
  }
}
