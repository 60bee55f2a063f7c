import { COMMON } from '../../core/texts/common'
import { InstOrBanner } from '../../sdk/InstOrBanner'
import type { DialogContext } from '../../ui/alerts/DialogContext'
import { AdvertDialogBase } from './AdvertDialogBase'
import { withScene } from '../../ui/views/withScene'
import { runtimeMsg } from '../../core/MsgHandler'

/** The confirm dialog: a message with OK, and with Cancel and a close button when somebody waits for them. */
export class PanelDialog extends withScene(AdvertDialogBase, 'res/ui/PanelDialog.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_titleLabel: 'Label',
  cc_descLabel: 'Label',
  cc_buttonNo: 'UIButton',
  cc_noLabel: 'Label',
  cc_buttonYes: 'UIButton',
  cc_yesLabel: 'Label',
}) {
  declare context: DialogContext
  protected override adverts = new InstOrBanner('enter_dialog', 'banner_dialog')

  override buildUi(): void {
    const { desc, title, confirmText, cancelText, cancel, close, closeMsg } = this.context
    this.descLabel.text = desc || ' '
    this.say(this.titleLabel, title, COMMON.hint)
    this.say(this.yesLabel, confirmText, COMMON.ok)
    this.say(this.noLabel, cancelText, COMMON.cancel)
    this.buttonNo.owner.setVisible(!!cancel)
    this.buttonClose.owner.visible = !!close
    this.holdMoreGames()
    if (!closeMsg) return
    this.registerMsg({ [runtimeMsg(closeMsg)]: () => this.answer() })
  }

  on_click_buttonYes(): void {
    this.answer(this.context.confirm)
  }
  on_click_buttonNo(): void {
    this.answer(this.context.cancel)
  }
  on_click_buttonClose(): void {
    this.answer(this.context.close)
  }
}
