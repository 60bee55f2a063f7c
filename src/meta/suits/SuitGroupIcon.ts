import { db } from '../../data/config/db'
import { mgrPart } from '../../data/outfits/mgrPart'
import { Image } from '../../engine/2d/Image'
import { Node } from '../../engine/2d/Node'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { RichText } from '../../ui/widgets/RichText'
import { countParts, isAwardOpen } from './suitProgress'

/** The picture is wider than the place between its neighbours, which alone takes taps. */
const [PICTURE_WIDTH, WIDTH, HEIGHT] = [174, 120, 249]
/** So large is the picture drawn, so that she stands on the strip and not behind it. */
const ABOVE_STRIP = 0.94

/** A suit on a page of the book, standing on its place, with the count of its parts. */
export class SuitGroupIcon extends Node {
  suitId = ''
  private readonly picture = this.addChild(new Image())
  private readonly strip = this.addChild(new Image())
  private readonly count = this.strip.addChild(new RichText())
  private readonly tip = this.addChild(new Image())

  constructor() {
    super()
    this.size(WIDTH, HEIGHT).anchor(0.5, 1)
    this.picture.size(PICTURE_WIDTH * ABOVE_STRIP, HEIGHT * ABOVE_STRIP).x = (WIDTH - this.picture.width) / 2
    this.strip
      .loadImage('res/ui/pnl_suit/text_bg.png')
      .anchor(0.5, 1)
      .pos(WIDTH / 2, HEIGHT + 12)
    Object.assign(this.count, { x: 42, y: 1, align: 'center', fontSize: 20, color: '#ff8003', strokeColor: '#ffffff' })
    this.tip
      .loadImage('res/ui/btns/tip.png')
      .anchor(0.5)
      .pos(WIDTH / 2 + 40, HEIGHT - 18)
    UIHelper.playTipRot(this.tip)
    UIHelper.addClickEvent(this, () => this.open(), undefined, 0.5, true)
  }

  setSuit(suitId: string): void {
    this.suitId = suitId
    this.picture.skin = db.get_suit_db(suitId)?.icon
  }

  refresh(): void {
    const { owned, total } = countParts(this.suitId)
    this.count.text = `<font:Display>${owned}</><font:Display>/</><color:#00b415 font:Display>${total}</>`
    this.tip.visible = isAwardOpen(this.suitId)
  }

  private open(): void {
    const event = db.get_suit_db(this.suitId)?.fromSuitStatistics
    mgrStatistics.statisCommonEvent(7053)
    if (event) mgrStatistics.statisCommonEvent(event)
    mgrPart.openPanelSuitDetal(this.suitId)
  }
}
