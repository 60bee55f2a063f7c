/*
 * Shows one suit's picture in a tappable cell cloned from a template. Which of the suit's pictures
 * it is depends on the step, so the picker reuses its cells through setData for all four picks.
 */
import type { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import { db } from '../../data/config/db'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { UIView } from '../../ui/views/UIView'
import type { ShoeStep } from './shoeRules'

/** Columns of a suit's pictures, by step. */
const ICONS = ['head', 'soleIcon', 'vampIcon', 'decorationIcon'] as const
const MARGIN = 14

/** One of the four things on offer. */
export class ShoePartItem extends UIView {
  suitId = ''
  readonly icon: Image

  constructor(template: Node, onTap: (cell: ShoePartItem) => void) {
    super()
    this.createFromNode(UIHelper.cloneSprite(template))
    this.icon = this.getChildImage('icon')!
    UIHelper.addClickEvent(this.node, () => onTap(this), undefined, undefined, true)
  }

  setData(step: ShoeStep, suitId: string): void {
    this.suitId = suitId
    this.icon.loadImage(db.get_shoe_suit_db(suitId)?.[ICONS[step]] ?? '', (picture) => {
      if (!picture) return
      // The longer side is fitted to the cell's width less the margin: a cell 114 wide turns a 200
      // by 100 picture into 100 by 50.
      const scale = (this.node.width - MARGIN) / Math.max(picture.width, picture.height)
      this.icon.size(picture.width * scale, picture.height * scale)
    })
  }
}
