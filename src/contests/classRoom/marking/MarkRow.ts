/*
 * Runs one row of a marking sheet, from its two locked stamps to the verdict that replaces them.
 * show fades the row in, letPlayerStamp unlocks the stamps, and mark locks them again, shrinks
 * them away and pops in the result. A click only reports through onStamp; nothing changes in the
 * row until its owner calls mark.
 */
import type { Node } from '../../../engine/2d/Node'
import type { UIButton } from '../../../script/extensions/component/UIButton'
import { TweenUtil } from '../../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../../ui/toolkit/UIHelper'
import { popIn } from '../school'

const { tween, PROP } = TweenUtil

/** The two stamps beside one item of a homework, and the mark that they leave. */
export class MarkRow {
  private readonly check: Node
  private readonly result: Node
  private readonly stamps: readonly [ok: UIButton, no: UIButton]

  constructor(check: Node, result: Node, ok: UIButton, no: UIButton, onStamp: (isRight: boolean) => void) {
    this.check = check
    this.result = result
    this.stamps = [ok, no]
    for (const stamp of this.stamps) {
      stamp.interactable = false
      UIHelper.addUIButtonClick(stamp.owner, () => onStamp(stamp === ok))
    }
  }

  show(done: () => void): void {
    this.check.alpha = 0
    tween(this.check).show().to(0.3, PROP.ALPHA1).call(done).start()
  }

  letPlayerStamp(): void {
    for (const stamp of this.stamps) stamp.interactable = true
  }

  mark(isRight: boolean): void {
    for (const [index, stamp] of this.stamps.entries()) {
      // Index 0 is the ok stamp. For a wrong item, index 1 gives false === false, so the no stamp
      // shows its 'on' picture and the ok stamp its 'off' one.
      const isTaken = isRight === (index === 0)
      stamp.interactable = false
      stamp.owner.getChildByName('on')!.visible = isTaken
      stamp.owner.getChildByName('off')!.visible = !isTaken
      tween(stamp.owner, true).to(0.3, PROP.SCALE0).hide().start()
    }
    this.result.visible = true
    popIn(this.result.getChildByName(isRight ? 'correct' : 'wrong')!)
  }
}
