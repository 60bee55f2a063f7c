/*
 * Fills one row of the phone's list from the level with the same index. Its look depends on where
 * that index stands against the player's last level. The list uses rows again for other indexes,
 * so setData sets every changing property for each state.
 */
import { Logger } from '../../core/Logger'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { db } from '../../data/config/db'
import { payOf } from '../../meta/level/levelRewards'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'

const TITLE = { done: '#006AC3', current: '#FE348B', locked: '#808080' }

/** A customer's message on the phone: who asks, for what, and what she gives. */
export class PhoneItem extends withScene(UIView, 'res/prefab/PhoneItem.json', {
  cc_bg: 'Image',
  cc_head: 'Image',
  cc_title: 'Label',
  cc_tag1: 'Image',
  cc_tag2: 'Image',
  cc_itemIcon: 'Image',
  cc_itemCount: 'Label',
  cc_spriteGetted: 'Image',
}) {
  constructor() {
    super()
    this.create()
  }

  setData(index: number): void {
    // Before the view is callable its nodes are not touched; the call is handed to safeCall with
    // its index.
    if (!this.callable) {
      this.safeCall('setData', index)
      return
    }
    const level = db.get_level_db_arr()?.[index]
    if (!level) {
      Logger.warn('PhoneItem: level_db has no row', index)
      return
    }
    const current = mgrLevel.getLastLevel()
    // With a last level of 5, index 4 is done, 5 is current and 6 is locked.
    const state = index < current ? 'done' : index === current ? 'current' : 'locked'
    this.head.skin = db.get_role_db(level.roleId)?.head
    this.title.text = mgrI18n.getText(level.title)
    this.title.color = TITLE[state]
    UIHelper.loadTagIconWithData(level, this.tag1, this.tag2)
    this.tag2.visible = level.tag2 > 0
    // A done order shows the item and count of its own row, the others what payOf returns for it.
    const { itemId, itemCount } = state === 'done' ? level : payOf(level)
    this.itemIcon.skin = db.get_item_db(itemId)?.icon
    this.itemCount.text = `*${itemCount}`
    this.bg.skin = `res/ui/pnl_phone/art_0${state === 'current' ? 1 : 2}.png`
    this.spriteGetted.visible = state === 'done'
    this.resNode!.gray = state === 'locked'
  }
}
