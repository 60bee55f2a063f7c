import type { Point } from '../../engine/2d/Node'
import { db } from '../../data/config/db'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import { priceOf } from './OrderSheet'

export const SLOT_CELL = 'res/prefab/OrderPartItem.json'

/** A slot of an order: the kind of part that is wanted, or the part that lies in it. */
export class OrderPartItem extends withScene(UIView, SLOT_CELL, {
  cc_back: 'Image',
  cc_icon: 'Image',
  cc_tag: 'Image',
  cc_labelNo: 'Label',
  cc_priceLabel: 'Label',
  cc_spriteSelected: 'Sprite',
  cc_spriteEmpy: 'Sprite',
}) {
  constructor() {
    super()
    this.create()
  }

  fillTypeOnly({ partType }: { partType: number }, hasCandidates = true): void {
    this.callIfLoaded(() => {
      this.showFilled(false)
      this.tag.skin = db.get_part_type_db(partType)?.icon
      this.spriteEmpy.visible = !hasCandidates
    })
  }

  fillPart(partId: string): void {
    this.callIfLoaded(() => {
      this.showFilled(true)
      this.icon.skin = db.get_item_db(partId)?.icon
      this.priceLabel.text = String(priceOf(partId))
    })
  }

  private showFilled(filled: boolean): void {
    this.back.skin = filled ? 'res/ui/pnl_inside/item_bg.png' : 'res/ui/pnl_order/art_07.png'
    this.icon.visible = this.priceLabel.parent!.visible = filled
    this.tag.visible = this.labelNo.visible = !filled
    this.spriteEmpy.visible = false
  }

  setSelected(on: boolean): void {
    this.callIfLoaded(() => (this.spriteSelected.visible = on))
  }

  getIconWorldPos(): Point {
    return UIHelper.getSelfGlobalPos(this.icon)
  }
}
