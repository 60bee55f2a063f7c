import type { Node } from '../../engine/2d/Node'
import { UIBarMask } from '../../script/extensions/component/UIBarMask'
import { UIHelper } from '../../ui/toolkit/UIHelper'

export interface EntryOptions {
  onClick(progress: number): void
  getProgress(): number
  /** The player is in this area. */
  focused: boolean
  /** Which of the two pictures fills up. */
  maskOn: boolean
}

/** The button of one play area, which is also a gauge. */
export class PlayBottomEntry {
  private mask: UIBarMask
  private getProgress: () => number

  constructor(node: Node, { onClick, getProgress, focused, maskOn }: EntryOptions) {
    const child = (name: string) => node.getChildByName(name)!
    this.getProgress = getProgress
    child(maskOn ? 'off' : 'on').visible = false
    child('focus').visible = focused
    this.mask = child(maskOn ? 'on' : 'off').addComponent(UIBarMask)
    this.mask.style = UIBarMask.STYLE_VERTICAL
    UIHelper.addClickEvent(node, () => focused || onClick(this.mask.progress))
    this.update()
  }

  update(): void {
    this.mask.progress = this.getProgress()
  }
}
