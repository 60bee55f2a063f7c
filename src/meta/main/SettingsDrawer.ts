import type { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

/** Pixels from the arrow to the first item, and from item to item. */
const FIRST = 30
const STEP = 60
/** Of the band, beyond the last item. */
const RIM = 10
/** Seconds in which the band grows by one item, and in which an item pops up. */
const GROWTH = 0.067
const POP = 0.08

/** A drawer below an arrow: its items come out one after another. */
export class SettingsDrawer {
  isOpen = false
  private arrow: UIButton
  private band: Node
  private items: Node[]
  private closedWidth: number

  constructor(arrow: UIButton, band: Node, items: Node[]) {
    this.arrow = arrow
    this.band = band
    this.items = items
    this.closedWidth = band.width
    band.visible = false
    items.forEach((item, index) => {
      item.x = -FIRST - index * STEP
      item.scale(0).visible = false
    })
  }

  toggle(): void {
    const { arrow, band, items } = this
    const { PROP, tween } = TweenUtil
    this.isOpen = !this.isOpen
    arrow.interactable = false
    ;(arrow.owner as Image).skin = `res/ui/pnl_main/arrow_${this.isOpen ? 'right' : 'left'}.png`
    const width = this.isOpen ? items.length * STEP + RIM : this.closedWidth
    tween(band, true)
      .show()
      .to(GROWTH * items.length, { width })
      .call(() => (band.visible = this.isOpen))
      .start()
    const order = this.isOpen ? items : [...items].reverse()
    order.forEach((item, index) => {
      if (this.isOpen)
        tween(item.scale(0), true)
          .show()
          .delay(index * POP)
          .to(POP, PROP.SCALE1)
          .start()
      else
        tween(item.scale(1), true)
          .delay(index * POP)
          .to(POP, PROP.SCALE0)
          .hide()
          .start()
    })
    tween(arrow)
      .delay(items.length * POP)
      .call(() => (arrow.interactable = true))
      .start()
  }
}
