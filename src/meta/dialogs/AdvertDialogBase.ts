import { mgrI18n } from '../../core/texts/mgrI18n'
import type { Label } from '../../engine/2d/Label'
import { PanelBase } from '../../ui/panels/PanelBase'
import { PanelLayer } from '../../ui/panels/PanelLayer'
import { MoreGameBanner } from '../platform/MoreGameBanner'

/** A small dialog: opens and closes with its animation, and takes one answer. */
export abstract class AdvertDialogBase extends PanelBase {
  override panelLayer: PanelLayer = PanelLayer.DIALOG
  protected override openAndCloseAnimEnabled = true
  /** Only the first answer counts. */
  protected isAnswered = false
  private releaseStrip: (() => void) | undefined
  declare titleLabel: Label
  declare descLabel: Label

  /** The answer runs while the dialog fades: one that opens the next dialog leaves no gap. */
  protected answer(callback?: () => void): void {
    if (this.isAnswered) return
    this.isAnswered = true
    this.close()
    callback?.()
  }

  /** Words that nobody gives come from the tables, and follow the language while the dialog is open. */
  protected say(label: Label, words: string | undefined, key: string): void {
    if (words) label.text = words
    else mgrI18n.trySetI18nText(label, key)
  }

  protected holdMoreGames(): void {
    this.releaseStrip = MoreGameBanner.holdBelow(this.bg!)
  }

  override dispose(): void {
    this.releaseStrip?.()
    this.releaseStrip = undefined
    super.dispose()
  }
}
