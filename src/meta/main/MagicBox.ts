import type { OrthographicCamera } from 'three'
import type { Node } from '../../engine/2d/Node'
import { timer } from '../../engine/frame'
import { EffectId } from '../../data/ids/EffectId'
import type { UIBarMask } from '../../script/extensions/component/UIBarMask'
import type { UIButton } from '../../script/extensions/component/UIButton'
import { mgrSdk } from '../../sdk/mgrSdk'
import type { Effect3D } from '../../ui/effects/Effect3D'
import { TweenUtil } from '../../ui/toolkit/TweenUtil'

interface Host {
  boxMagic: Node
  barMask1: UIBarMask
  barMask2: UIBarMask
  barMask3: UIBarMask
  buttonMagic: UIButton
  cameraEffect?: OrthographicCamera | undefined
  addEffect(effectId: string): Effect3D
  removeEffect(effectId: string): void
}

/** Seconds in which one bottle fills. */
const FILL = 2
const FADE = 0.3

/** On the first day the player helps the arriving doll: three bottles fill with magic while she taps. */
export class MagicBox {
  private host: Host
  private bars: UIBarMask[]
  private magicCount = 0

  constructor(host: Host) {
    this.host = host
    this.bars = [host.barMask1, host.barMask2, host.barMask3]
    for (const bar of this.bars) {
      bar.style = 'vertical'
      bar.progress = 0
    }
    host.boxMagic.visible = true
    host.buttonMagic.clickDelta = 0.05
    mgrSdk.miniGameTrackEvent('injection_magic')
    const finger = host.addEffect(EffectId.FINGER)
    finger.followTarget(host.buttonMagic.owner, host.cameraEffect, 100)
    finger.play()
    timer.frameLoop(1, this, this.refreshMagic)
  }

  private refreshMagic(): void {
    this.magicCount += timer.delta / 1000
    this.bars.forEach((bar, index) => (bar.progress = Math.max(this.magicCount - FILL * index, 0) / FILL))
    if (this.bars.at(-1)!.progress >= 1) timer.clearAll(this)
  }

  hide(): void {
    timer.clearAll(this)
    TweenUtil.tween(this.host.boxMagic, true).to(FADE, TweenUtil.PROP.ALPHA0).hide().start()
    this.host.removeEffect(EffectId.FINGER)
  }
}
