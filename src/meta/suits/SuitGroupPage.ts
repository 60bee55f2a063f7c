/*
 * Lays out one group of suits in rows of three icons, with a ring and a percentage for the share
 * of their parts that is owned. setSuits picks the group, hands out the suit ids and ends in
 * refresh, which can also be called alone when only the counts have changed. Icons are hidden and
 * kept when a group needs fewer, so one page can serve group after group.
 */
import { mgrI18n } from '../../core/texts/mgrI18n'
import { mgrSuit } from '../../data/outfits/mgrSuit'
import { Image } from '../../engine/2d/Image'
import { Label } from '../../engine/2d/Label'
import { Node } from '../../engine/2d/Node'
import { UIBarMask } from '../../script/extensions/component/UIBarMask'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { SuitGroupIcon } from './SuitGroupIcon'
import { countParts } from './suitProgress'

const [WIDTH, HEIGHT] = [521, 945]
const RING = 72

export const pagePicture = (group: number) => `res/ui/pnl_suit/bg${group}.png`

function addLabel(parent: Node, fontSize: number, x: number, y: number): Label {
  const look = { font: 'Display', fontSize, color: '#a33f9c', stroke: 2, strokeColor: '#ffffff' }
  return parent.addChild(Object.assign(new Label(), look)).anchor(0.5).pos(x, y)
}

/** A page of the suit book: the suits of one group, and how much of them the player has. */
export class SuitGroupPage extends Node {
  readonly icons: SuitGroupIcon[] = []
  private group = 0
  private readonly paper = this.addChild(new Image()).size(WIDTH, HEIGHT)
  private readonly ring: UIBarMask
  private readonly percent: Label

  constructor() {
    super()
    this.size(WIDTH, HEIGHT).pivot(261, 473)
    addLabel(this, 40, WIDTH / 2, 60).text = mgrI18n.getText('suitItem.2')
    const frame = this.addChild(new Image().loadImage('res/ui/pnl_suit/bar_bg.png')).pos(428, 68).anchor(0, 0.5)
    const filling = frame.size(RING, RING).addChild(new Image().loadImage('res/ui/pnl_suit/bar.png')).size(RING, RING)
    this.ring = filling.addComponent(UIBarMask)
    this.ring.style = UIBarMask.STYLE_RADIAL
    this.percent = addLabel(frame, 22, RING / 2, RING / 2)
    UIHelper.addClickEvent(this, () => mgrAlert.openPanelLoading('PanelSuitList', this.group))
  }

  setSuits(group: number): void {
    const suits = mgrSuit.getAllSuits(group)
    this.group = group
    this.paper.skin = pagePicture(group)
    // Only missing icons are added, and a place depends on the index alone: index 4 is column 1 of
    // row 1, so x is 260 and y is 255 + 355 = 610.
    for (let index = this.icons.length; index < suits.length; index++) {
      this.icons.push(
        this.addChild(new SuitGroupIcon()).pos(120 * ((index % 3) - 1) + 260, 255 * Math.floor(index / 3) + 355),
      )
    }
    // A hidden icon keeps its former suitId, so whoever reads the icons must look at visible
    // first, as refresh does.
    this.icons.forEach((icon, index) => {
      icon.visible = index < suits.length
      if (icon.visible) icon.setSuit(suits[index]!)
    })
    this.refresh()
  }

  refresh(): void {
    const shown = this.icons.filter((icon) => icon.visible)
    for (const icon of shown) icon.refresh()
    const { owned, total } = countParts(...shown.map((icon) => icon.suitId))
    // A group without parts would give 0 / 0, which is NaN, so it counts as 0. With 1 of 3 parts
    // the ring stands at a third and the text reads 33%.
    this.ring.progress = total ? owned / total : 0
    this.percent.text = `${total ? Math.round((100 * owned) / total) : 0}%`
  }
}
