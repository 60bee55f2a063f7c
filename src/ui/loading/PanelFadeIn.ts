import { Label } from '../../engine/2d/Label'
import { Node } from '../../engine/2d/Node'
import { motion } from '../../engine/tween/motion'
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { Timer } from '../../core/Timer'
import { makeCover } from './makeCover'
import { mgrPanel, type PanelRef } from '../panels/mgrPanel'
import { PanelBase } from '../panels/PanelBase'
import { PanelLayer } from '../panels/PanelLayer'
import { PanelStyle } from '../panels/PanelStyle'
import { TweenUtil } from '../toolkit/TweenUtil'

export interface FadeInContext {
  panelClass?: PanelRef | undefined
  context?: unknown
  tip?: string | undefined
  /** The target opens when what this returns has resolved. */
  callbackBeforOpen?: (() => Promise<unknown> | void) | undefined
  loader?: ResLoader | undefined
  maskColor?: string | undefined
  fadinTime?: number | undefined
}

/** Seconds that pass before the screen gets dark: most panels are there by then. */
const PATIENCE = 1
const DOTS = ['.', '..', '...']
const DOT_TIME = 0.5

/** Holds the screen while a panel loads, darkens it when that takes long, and brightens it again. */
export class PanelFadeIn extends PanelBase {
  static isWorking = false
  static isOpening = false
  static bCloseMsg = false

  override resourceName = 'PanelFadeIn'
  override panelLayer: PanelLayer = PanelLayer.FUNCTION
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override bResetRootNode = false
  declare context: FadeInContext
  declare mask: Node
  private text = new Label()
  private m_tipString = ''
  private m_tipDeltaTime = 0
  private m_tipIndex = 0

  override create(callback?: (ok: boolean) => void): void {
    callback?.(true)
    const { canvasWidth, canvasHeight } = GameGlobal
    const cover = makeCover()
    this.mask = cover.addChild(new Node())
    this.mask.graphics.drawRect(0, 0, canvasWidth, canvasHeight, '#000000')
    if (this.context.maskColor) this.mask.graphics.drawRect(0, 0, 100, 500, this.context.maskColor)
    Object.assign(cover.addChild(this.text), { color: '#ffffff', fontSize: 30, centerX: 0, centerY: -100 })
    this.createFromNode(cover)
  }

  override buildUi(): void {
    PanelFadeIn.isWorking = true
    const { tip, fadinTime, loader } = this.context
    const { tween, PROP } = TweenUtil
    this.mask.alpha = 0
    if (tip) {
      this.m_tipString = tip
      this.text.alpha = 0
      tween(this.text).delay(PATIENCE).to(0.2, PROP.ALPHA1).start()
    }
    tween(this.mask)
      .delay(PATIENCE)
      .to(fadinTime || 0.2, { alpha: tip ? 0.7 : 1 })
      .start()
    if (loader) {
      loader.setLoadingCallback(() => void this.beforeOpen())
      loader.loadAll()
    } else void this.beforeOpen()
  }

  override update(): void {
    if (!this.m_tipString) return
    this.m_tipDeltaTime -= Timer.deltaTime
    if (this.m_tipDeltaTime > 0) return
    this.m_tipDeltaTime = DOT_TIME
    this.text.text = this.m_tipString + DOTS[this.m_tipIndex++ % DOTS.length]
  }

  private async beforeOpen(): Promise<void> {
    const step = this.context.callbackBeforOpen?.()
    if (step) await step
    const { panelClass, context } = this.context
    if (!panelClass) {
      this.fadeOut()
      return
    }
    PanelFadeIn.isOpening = true
    mgrPanel.openPanel(panelClass, context, PanelFadeIn.bCloseMsg, () => this.fadeOut())
  }

  private fadeOut(): void {
    if (!this.callable) return
    // The new screen can be touched at once.
    this.resNode!.mouseEnabled = false
    TweenUtil.clearTween(this.mask)
    TweenUtil.clearTween(this.text)
    this.text.visible = false
    motion.to(this.mask, { alpha: 0 }, 200, undefined, () => this.close())
  }

  override dispose(): void {
    PanelFadeIn.isWorking = PanelFadeIn.isOpening = PanelFadeIn.bCloseMsg = false
    super.dispose()
  }
}

mgrPanel.fadeInClass = PanelFadeIn
