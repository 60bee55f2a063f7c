import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIHelper } from '../../ui/toolkit/UIHelper'
import type { PanelManicurePreview } from './PanelManicurePreview'

const { tween, PROP, OPTION } = TweenUtil
const SLIDE = 0.3
const OUTSIDE = { top: -150, left: -150, bottom: 400 }
const BECKON = '193'

/** The controls round the nail shop's customer, and how they slide in and out of sight. */
export class PreviewControls {
  private view: PanelManicurePreview

  constructor(view: PanelManicurePreview) {
    this.view = view
  }

  hideControls(): void {
    this.view.nodeTips.visible = false
    this.showBubble(false, true)
    this.showButtons(false)
    this.view.topNode.y = OUTSIDE.top
    this.view.topLeftNode.x = OUTSIDE.left
    this.view.bottomNode.y = OUTSIDE.bottom
  }

  moveIn(done?: () => void): void {
    UIHelper.playMoveIn(this.view.topLeftNode, 0, SLIDE)
    tween(this.view.topNode, true).to(SLIDE, { y: 0 }, OPTION.BACK_OUT).start()
    tween(this.view.bottomNode, true).delay(SLIDE).to(SLIDE, { y: 0 }, OPTION.BACK_OUT).call(done).start()
  }

  moveOut(): void {
    UIHelper.playMoveOut(this.view.topLeftNode, OUTSIDE.left, SLIDE)
    tween(this.view.bottomNode, true).to(SLIDE, { y: OUTSIDE.bottom }, OPTION.BACK_IN).start()
  }

  /** The row of buttons, with the waves that run out of each. */
  showButtons(shown: boolean): void {
    this.view.nodeButtons.visible = shown
    while (this.view.getEffect(BECKON, false)) this.view.removeEffect(BECKON)
    for (const { owner } of shown ? [this.view.buttonChange, this.view.buttonStart] : []) {
      if (!owner.visible) continue
      const effect = this.view.addEffect(BECKON)
      effect.followTarget(owner, this.view.cameraEffect)
      effect.play()
    }
  }

  enableButtons(enabled: boolean): void {
    this.view.buttonChange.interactable = this.view.buttonStart.interactable = enabled
  }

  showBubble(shown: boolean, immediate = false): void {
    const goal = shown ? PROP.SCALE1 : PROP.SCALE0
    const steps = tween(this.view.nodeBubble, true)
    if (immediate) Object.assign(this.view.nodeBubble, goal)
    else steps.to(SLIDE, goal, shown ? OPTION.BACK_OUT : OPTION.BACK_IN).start()
  }
}
