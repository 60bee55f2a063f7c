import type { Node } from '../../engine/2d/Node'
import { db } from '../../data/config/db'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import type { LingGanSuitData } from './SuitHand'

export const SUIT_CARD = 'res/prefab/LingGanSuitItem.json'

/** A suit on a card, with what it counts for the inspiration. */
export class LingGanSuitItem extends withScene(UIView, SUIT_CARD, {
  cc_icon: 'Image',
  cc_valueLabel: 'Label',
  cc_adv: 'Sprite',
  cc_swapMark: 'Sprite',
  cc_gainMark: 'Sprite',
  cc_gainLabel: 'Label',
}) {
  entry: LingGanSuitData | undefined
  /** Its place in its list. */
  index = 0
  private readonly onTap: (item: LingGanSuitItem) => void

  constructor(onTap: (item: LingGanSuitItem) => void) {
    super()
    this.onTap = onTap
    this.create()
  }

  override onCreateComplete(): void {
    UIHelper.addScrollViewClick(this.resNode!, () => this.onTap(this), undefined, true)
  }

  /** A card of the pick list is given the value of the one that it would replace, and shows what it gains. */
  setData(entry: LingGanSuitData, index: number, replacedValue?: number): void {
    this.entry = entry
    this.index = index
    this.callIfLoaded(() => {
      const value = mgrOutside.calcSuitShiShangZhi(entry.suitId)
      const gain = value - (replacedValue ?? value)
      this.icon.skin = db.get_suit_db(entry.suitId)?.icon
      this.valueLabel.text = String(value)
      this.adv.visible = entry.bAdv
      this.swapMark.visible = replacedValue === undefined
      this.gainMark.visible = gain > 0
      this.gainLabel.text = `+${gain}`
    })
  }

  /** The suit's picture jumps over from a card of the pick list, through a node that lies above both. */
  flyIconIn(from: LingGanSuitItem, layer: Node): void {
    const { icon } = this
    this.setData(from.entry!, this.index)
    const flying = UIHelper.cloneSprite(icon)!
    icon.visible = false
    UIHelper.playNodeScaleAndJump(flying, from.icon, icon, true, true, layer, () => {
      icon.visible = true
      flying.destroy()
    })
  }
}
