/*
 * Shows the picture of the clue just found, the count so far and the text for the next clue, then
 * jumps to where that one hides. Everything comes from the quest's table row and the step number
 * in the context.
 */
import { mgrSound } from '../../core/mgrSound'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import { db } from '../../data/config/db'
import { SoundId } from '../../data/ids/SoundId'
import { PanelBase } from '../../ui/panels/PanelBase'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'

/** Shows the clue that was just found, and leads to the next one. */
export class PanelShoeColorEggTip extends withScene(PanelBase, 'res/ui/PanelShoeColorEggTip.json', {
  cc_mask: 'Sprite',
  cc_bg: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_buttonGo: 'UIButton',
  cc_nodeDesc: 'Sprite',
  cc_labelDesc: 'Label',
  cc_labelCount: 'Label',
  cc_nodeAnim: 'Sprite',
  cc_spriteImage: 'Image',
}) {
  protected override openAndCloseAnimEnabled = true
  declare context: { questId: string; stepIdx: number }
  private btouch = false

  override buildUi(): void {
    const { questId, stepIdx } = this.context
    const row = db.get_color_egg_db(questId)
    if (!row) return
    // stepIdx counts from one here: with 2 of 3 clues found the picture is colorEggImage[1], the
    // count reads 2/3 and the text key ends in .3, which belongs to the next clue.
    this.spriteImage.skin = `res/texture/color_eggs/${row.colorEggImage[stepIdx - 1]}.png`
    this.labelCount.text = `${stepIdx}/${row.colorEggImage.length}`
    this.labelDesc.text = mgrI18n.getText(`${row.tlite}.${stepIdx + 1}`)
    UIHelper.playBreathe(this.nodeAnim, 0.96, 1.04)
    mgrSound.playSound(SoundId.ITEM)
  }

  /**
   * The flag is not reset, so one opening of the panel makes at most one jump.
   */
  on_click_buttonGo(): void {
    if (this.btouch) return
    this.btouch = true
    mgrColorEgg.tryJumpToColorEgg(this.context.questId, this.context.stepIdx)
  }

  on_click_buttonClose(): void {
    this.close()
  }
}
