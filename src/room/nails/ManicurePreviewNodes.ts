import { Panel3D } from '../../ui/panels/Panel3D'
import { PanelStyle } from '../../ui/panels/PanelStyle'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import { withScene } from '../../ui/views/withScene'

const { tween, PROP, OPTION } = TweenUtil
const SLIDE = 0.3
const OUTSIDE = { top: -150, left: -150, bottom: 400 }
const BECKON = '193'

/** The scene of the nail shop's customer: its nodes, and how they slide in and out of sight. */
export abstract class ManicurePreviewNodes extends withScene(Panel3D, 'res/ui/PanelManicurePreview.json', {
  cc_topNode: 'Sprite',
  cc_topLeftNode: 'Sprite',
  cc_bottomNode: 'Sprite',
  cc_buttonClose: 'UIButton',
  cc_nodeButtons: 'Sprite',
  cc_buttonChange: 'UIButton',
  cc_buttonStart: 'UIButton',
  cc_nodePreview: 'Sprite',
  cc_spritePreviewMask: 'Image',
  cc_nodePreviewAvatar: 'Sprite',
  cc_nodeTips: 'Sprite',
  cc_buttonOk: 'UIButton',
  cc_nodeBubble: 'Image',
}) {
  override panelStyle: PanelStyle = PanelStyle.OVERLAY

  protected hideControls(): void {
    this.nodeTips.visible = false
    this.showBubble(false, true)
    this.showButtons(false)
    this.topNode.y = OUTSIDE.top
    this.topLeftNode.x = OUTSIDE.left
    this.bottomNode.y = OUTSIDE.bottom
  }

  protected moveIn(done?: () => void): void {
    UIHelper.playMoveIn(this.topLeftNode, 0, SLIDE)
    tween(this.topNode, true).to(SLIDE, { y: 0 }, OPTION.BACK_OUT).start()
    tween(this.bottomNode, true).delay(SLIDE).to(SLIDE, { y: 0 }, OPTION.BACK_OUT).call(done).start()
  }

  protected moveOut(): void {
    UIHelper.playMoveOut(this.topLeftNode, OUTSIDE.left, SLIDE)
    tween(this.bottomNode, true).to(SLIDE, { y: OUTSIDE.bottom }, OPTION.BACK_IN).start()
  }

  /** The row of buttons, with the waves that run out of each. */
  protected showButtons(shown: boolean): void {
    this.nodeButtons.visible = shown
    while (this.getEffect(BECKON, false)) this.removeEffect(BECKON)
    for (const { owner } of shown ? [this.buttonChange, this.buttonStart] : []) {
      if (!owner.visible) continue
      const effect = this.addEffect(BECKON)
      effect.followTarget(owner, this.cameraEffect)
      effect.play()
    }
  }

  protected enableButtons(enabled: boolean): void {
    this.buttonChange.interactable = this.buttonStart.interactable = enabled
  }

  protected showBubble(shown: boolean, immediate = false): void {
    const goal = shown ? PROP.SCALE1 : PROP.SCALE0
    const steps = tween(this.nodeBubble, true)
    if (immediate) Object.assign(this.nodeBubble, goal)
    else steps.to(SLIDE, goal, shown ? OPTION.BACK_OUT : OPTION.BACK_IN).start()
  }
}
