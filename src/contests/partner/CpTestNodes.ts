import type { Image } from '../../engine/2d/Image'
import type { Node } from '../../engine/2d/Node'
import { db } from '../../data/config/db'
import { UIButton } from '../../script/extensions/component/UIButton'
import { VideoOrDiamonds } from '../../ui/alerts/VideoOrDiamonds'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { Panel3D } from '../../ui/panels/Panel3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'

const { tween, PROP, OPTION } = TweenUtil
const BEAT = 0.3
const BAR = { outside: 450, inside: 220 }

/** The widgets of the partner test, and how they come and go. */
export abstract class CpTestNodes extends withScene(Panel3D, 'res/ui/PanelCpTest.json', {
  cc_nodeBar: 'Sprite',
  cc_barMask: 'UIBarMask',
  cc_nodeSelectBox: 'Sprite',
  cc_labelTips: 'Label',
  cc_nodeItem0: 'Sprite',
  cc_nodeItem1: 'Sprite',
  cc_nodeItem2: 'Sprite',
  cc_buttonCost: 'UIButton',
  cc_buttonOk: 'UIButton',
  cc_buttonGuide: 'UIButton',
  cc_labelDebugInputNpcId: 'TextInput',
  cc_labelDebugInputAnimIdx: 'TextInput',
  cc_buttonDebugCp: 'UIButton',
  cc_topLeftNode: 'Sprite',
  cc_buttonClose: 'UIButton',
}) {
  protected get groups(): Node[] {
    return [this.nodeItem0, this.nodeItem1, this.nodeItem2]
  }
  /** The nine things, three in each group. */
  get itemButtons(): Node[] {
    return this.groups.flatMap((group) => group.children)
  }

  protected wireItems(onPick: (item: number) => void): void {
    this.itemButtons.forEach((button, item) => {
      ;(button.children[0] as Image).skin = db.get_cp_items(item)?.iconUrl
      button.addComponent(UIButton)
      UIHelper.addUIButtonClick(button, () => onPick(item))
    })
  }

  protected hideWidgets(): void {
    this.topLeftNode.x = -120
    this.nodeBar.x = BAR.outside
    this.nodeSelectBox.scaleY = 0
    this.labelTips.alpha = 0
    this.barMask.progress = 0
  }

  protected playEntry(done: () => void): void {
    UIHelper.playMoveIn(this.topLeftNode)
    UIHelper.playMoveIn(this.nodeBar, BAR.inside)
    tween(this.nodeSelectBox)
      .to(BEAT, { scaleY: 1 }, OPTION.BACK_OUT)
      .call(() => tween(this.labelTips).to(BEAT, PROP.ALPHA1).start())
      .call(done)
      .start()
  }

  /** After the last group, none. */
  protected showGroup(shown: number): void {
    this.groups.forEach((group, index) => (group.visible = index === shown))
    this.groups[shown]?.children.forEach((button, index) => popIn(button, 0.2 * index).start())
  }

  protected dismissGroup(group: number): void {
    for (const button of this.groups[group]!.children) tween(button, true).to(0.2, PROP.SCALE_ALPHA0).start()
  }

  protected showPayment(): void {
    const { labelTips, nodeBar } = this
    const [cost, video] = [this.buttonCost.owner, this.buttonOk.owner]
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

  protected wiggleVideoButton(): void {
    const { owner } = this.buttonOk
    TweenUtil.clearTween(owner)
    UIHelper.playRotCycle(owner.scale(1))
  }

  /** Everything fades but the full flask, which floats to the middle. */
  protected clearForReveal(onFlaskThere: () => void): void {
    this.buttonCost.interactable = this.buttonOk.interactable = false
    for (const node of [this.nodeSelectBox, this.buttonCost.owner, this.buttonOk.owner]) {
      tween(node, true).to(BEAT, PROP.ALPHA0).hide().start()
    }
    tween(this.nodeBar, true).to(0.5, { x: 0, y: -50 }).call(onFlaskThere).start()
  }
}

function popIn(node: Node, delay = 0) {
  node.scale(0).visible = true
  return tween(node, true).delay(delay).to(BEAT, PROP.SCALE1, OPTION.BACK_OUT)
}
