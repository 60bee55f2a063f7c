import type { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { TweenUtil } from '../../ui/TweenUtil'

/** Pixels from the arrow to the first item, and from item to item. */
const FIRST = 30
const STEP = 60
/** Each item takes a sixth of the band. */
const SHARE = 1 / 6
const BAND = 0.4
const POP = 0.08

/** A drawer beside an arrow: its items come out one after another. */
export class SettingsDrawer {
  isOpen = false
  private arrow: UIButton
  private band: Node
  private items: Node[]

  constructor(arrow: UIButton, band: Node, items: Node[]) {
    this.arrow = arrow
    this.band = band
    this.items = items
    band.scaleX = 0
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
    tween(band, true)
      .to(BAND * SHARE * items.length, { scaleX: this.isOpen ? SHARE * items.length : 0 })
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
