/*
 * Fills a reusable list with texts from the configuration and waits for a row's click message. The
 * first pick is marked and handed to PvpOverCapture, whose finish callback closes this panel.
 */
import { mgrI18n } from '../../core/texts/mgrI18n'
import { game_cnf } from '../../data/config/game_cnf'
import { PanelBase } from '../../ui/panels/PanelBase'
import { withScene } from '../../ui/views/withScene'
import { DeclareItem } from './DeclareItem'
import { PvpOverCapture } from './PvpOverCapture'

/** A list of watchwords, the first pick of which leads to a game's result. No screen leads here at present. */
export class PanelPvpDeclare extends withScene(PanelBase, 'res/ui/PanelPvpDeclare.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_scroll: 'ReuseScrollList',
  cc_template: 'Image',
  cc_buttonClose: 'UIButton',
}) {
  protected override openAndCloseAnimEnabled = true
  private picked: string | undefined

  override buildUi(): void {
    this.scroll.onItemCreate = () => new DeclareItem(this.template)
    // Rows are reused while scrolling, so the picked look is worked out anew each time from the
    // stored text. The text keys start at 1: index 0 reads pvp_texts.1.
    this.scroll.onItemChange = (row: DeclareItem, index) => {
      const text = mgrI18n.getText(`pvp_texts.${index + 1}`)
      row.setData(text, text === this.picked)
    }
    this.scroll.updateList(game_cnf.pvp_texts.length)
    this.registerMsg({ UI_CLICK_DECLARE_ITEM: (row) => this.pick(row) })
  }

  private pick(row: DeclareItem): void {
    // One pick per opening: later clicks do nothing, so the result cannot be started twice.
    if (this.picked !== undefined) return
    this.picked = row.text
    row.setData(row.text, true)
    PvpOverCapture.openPanel({ text: row.text, onFinish: () => this.close(true) })
  }

  on_click_buttonClose(): void {
    this.close()
  }

  override dispose(): void {
    this.scroll?.clearAllItems()
    super.dispose()
  }
}
