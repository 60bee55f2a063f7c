import { GameGlobal } from '../../core/GameGlobal'
import type { Node, Point } from '../../engine/2d/Node'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'
import { UIView } from '../../ui/views/UIView'
import { above } from '../above'
import { ArrivalTaps } from './ArrivalTaps'

const FADE = 0.2

export interface ArrivalButtons {
  /** Opens the doll's box. */
  buttonBox: UIButton
  /** Wakes her gem. */
  buttonCircle: UIButton
}

/** The taps of an arrival on two buttons of its panel, which the tutorial knows. */
export class ButtonTaps extends ArrivalTaps {
  private buttons: ArrivalButtons

  constructor(buttons: ArrivalButtons) {
    super()
    this.buttons = buttons
    // Areas of the screen, which do not swell like buttons.
    buttons.buttonBox.transition = buttons.buttonCircle.transition = 'NONE'
  }

  override offerBox(onTap: () => void): void {
    const { owner } = this.buttons.buttonBox
    this.offer(owner, () => {
      owner.visible = false
      onTap()
    })
    // The tutorial has a finger of its own.
    if (!above.guide.dispatchGuide('START_CONTRACT') && !GameGlobal.isGuiding) this.pointAt(owner, 10, 24)
    above.guide.registerGuideNode('PanelContract.buttonBox', owner)
  }

  override offerGem(gem: Point | undefined, onTap: () => void): void {
    const { buttonCircle } = this.buttons
    const { owner } = buttonCircle
    if (gem) {
      const { x, y } = owner.parent!.globalToLocal(gem)
      owner.pos(x, y)
    }
    this.offer(owner, () => {
      buttonCircle.interactable = false
      TweenUtil.tween(owner)
        .to(FADE, TweenUtil.PROP.ALPHA0)
        .call(() => {
          GameGlobal.isGuiding = true
          onTap()
        })
        .start()
    })
    if (!GameGlobal.isGuiding) this.pointAt(owner, 10, 24)
    above.guide.registerGuideNode('PanelContract.buttonCircle', owner)
  }

  private offer(button: Node, onTap: () => void): void {
    button.visible = true
    button.once('uibutton_click', this, () => {
      UIView.playButtonClickSound()
      this.hideFinger()
      onTap()
    })
  }

  override dispose(): void {
    super.dispose()
    above.guide.unregisterGuideNode('PanelContract.buttonBox')
    above.guide.unregisterGuideNode('PanelContract.buttonCircle')
  }
}
