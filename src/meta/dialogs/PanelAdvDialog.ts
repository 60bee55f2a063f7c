import { COMMON } from '../../core/texts/common'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import type { DialogContext } from '../../ui/alerts/DialogContext'
import { AdvertDialogBase } from './AdvertDialogBase'
import { withScene } from '../../ui/views/withScene'

/** Asks whether the player wants to watch a film for something. */
export class PanelAdvDialog extends withScene(AdvertDialogBase, 'res/ui/PanelAdvDialog.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_titleLabel: 'Label',
  cc_descLabel: 'Label',
  cc_buttonNo: 'UIButton',
  cc_buttonYes: 'UIButton',
  cc_yesLabel: 'Label',
}) {
  declare context: DialogContext
  protected override adverts = new InstOrBanner('enter_adv_dialog', 'banner_adv_dialog')

  override buildUi(): void {
    const { desc, title, confirmText } = this.context
    this.descLabel.text = desc || ' '
    this.say(this.titleLabel, title, COMMON.offer)
    this.say(this.yesLabel, confirmText, COMMON.ok)
  }

  on_click_buttonYes(): void {
    this.answer(this.context.confirm)
  }
  on_click_buttonNo(): void {
    this.answer(this.context.cancel)
  }
}
