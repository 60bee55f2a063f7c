import type { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import { db } from '../../data/config/db'
import { UIButton } from '../../script/extensions/component/UIButton'
import { VideoOrDiamonds } from '../../ui/alerts/VideoOrDiamonds'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { PanelCpTest } from './PanelCpTest'

const { tween, PROP, OPTION } = TweenUtil
const BEAT = 0.3
const BAR = { outside: 450, inside: 220 }

/** The widgets of the partner test, and how they come and go. */
export class CpTestControls {
  private view: PanelCpTest

  constructor(view: PanelCpTest) {
    this.view = view
  }

  get groups(): Node[] {
    return [this.view.nodeItem0, this.view.nodeItem1, this.view.nodeItem2]
  }
  /** The nine things, three in each group. */
  get itemButtons(): Node[] {
    return this.groups.flatMap((group) => group.children)
  }

  wireItems(onPick: (item: number) => void): void {
    this.itemButtons.forEach((button, item) => {
      ;(button.children[0] as Image).skin = db.get_cp_items(item)?.iconUrl
      button.addComponent(UIButton)
      UIHelper.addUIButtonClick(button, () => onPick(item))
    })
  }

  hideWidgets(): void {
    this.view.topLeftNode.x = -120
    this.view.nodeBar.x = BAR.outside
    this.view.nodeSelectBox.scaleY = 0
    this.view.labelTips.alpha = 0
    this.view.barMask.progress = 0
  }

  playEntry(done: () => void): void {
    UIHelper.playMoveIn(this.view.topLeftNode)
    UIHelper.playMoveIn(this.view.nodeBar, BAR.inside)
    tween(this.view.nodeSelectBox)
      .to(BEAT, { scaleY: 1 }, OPTION.BACK_OUT)
      .call(() => tween(this.view.labelTips).to(BEAT, PROP.ALPHA1).start())
      .call(done)
      .start()
  }

  /** After the last group, none. */
  showGroup(shown: number): void {
    this.groups.forEach((group, index) => (group.visible = index === shown))
    this.groups[shown]?.children.forEach((button, index) => popIn(button, 0.2 * index).start())
  }

  dismissGroup(group: number): void {
    for (const button of this.groups[group]!.children) tween(button, true).to(0.2, PROP.SCALE_ALPHA0).start()
  }

  showPayment(): void {
    const { labelTips, nodeBar } = this.view
    const [cost, video] = [this.view.buttonCost.owner, this.view.buttonOk.owner]
    tween(labelTips, true)
      .to(BEAT, PROP.ALPHA0)
      .call(() => (labelTips.text = mgrI18n.getText('panelCpTest.3')))
      .to(BEAT, PROP.ALPHA1)
      .start()
    video.x = VideoOrDiamonds.offersDiamonds ? 120 : 0
    cost.x = -120
    if (VideoOrDiamonds.offersDiamonds) popIn(cost).start()
    popIn(video)
      .call(() => this.wiggleVideoButton())
      .start()
    const { y } = nodeBar
    const bob = tween()
      .to(BEAT, { y: y - 5 })
      .to(2 * BEAT, { y: y + 5 })
      .to(BEAT, { y })
    tween(nodeBar).repeatForever(bob).start()
  }

  wiggleVideoButton(): void {
    const { owner } = this.view.buttonOk
    TweenUtil.clearTween(owner)
    UIHelper.playRotCycle(owner.scale(1))
  }

  /** Everything fades but the full flask, which floats to the middle. */
  clearForReveal(onFlaskThere: () => void): void {
    this.view.buttonCost.interactable = this.view.buttonOk.interactable = false
    for (const node of [this.view.nodeSelectBox, this.view.buttonCost.owner, this.view.buttonOk.owner]) {
      tween(node, true).to(BEAT, PROP.ALPHA0).hide().start()
    }
    tween(this.view.nodeBar, true).to(0.5, { x: 0, y: -50 }).call(onFlaskThere).start()
  }
}

function popIn(node: Node, delay = 0) {
  node.scale(0).visible = true
  return tween(node, true).delay(delay).to(BEAT, PROP.SCALE1, OPTION.BACK_OUT)
}
