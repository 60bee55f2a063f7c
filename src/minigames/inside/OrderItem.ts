import { mgrInside, type OrderData } from '../../data/activities/mgrInside'
import { db } from '../../data/config/db'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import { withScene } from '../../ui/views/withScene'
import type { Image } from '../../engine/2d/Image'

export const ORDER_ROW = 'res/prefab/OrderItem.json'

/** A row of the order list: the customer, the kinds of parts that she wants, her budget, and the points to be had. */
export class OrderItem extends withScene(UIView, ORDER_ROW, {
  cc_head: 'Image',
  cc_layout: 'Sprite',
  cc_price: 'Label',
  cc_score: 'Label',
}) {
  declare context: (order: OrderData) => void
  private order: OrderData | undefined

  constructor(onTap: (order: OrderData) => void) {
    super(onTap)
    this.create()
  }

  override onCreateComplete(): void {
    UIHelper.playFadein(this.resNode)
    UIHelper.addScrollViewClick(this.resNode!, () => this.order && this.context(this.order))
  }

  setData(order: OrderData): void {
    this.order = order
    this.callIfLoaded(() => {
      this.head.skin = db.get_role_db(order.roleId)?.head
      this.price.text = String(order.czDb.money)
      this.score.text = String(mgrInside.baseScoreOf(order))
      this.layout.children.forEach((well, slot) => {
        const wish = order.parts[slot]
        well.visible = !!wish
        if (wish) (well.children[0] as Image).skin = db.get_part_type_db(wish.partType)?.icon
      })
    })
  }
}
