import { Label } from '../../engine/2d/Label'
import { Node } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import type { ResLoader } from '../../core/loading/ResLoader'
import { LoaderPanelBase } from './LoaderPanelBase'
import { mgrPanel, type PanelRef } from '../panels/mgrPanel'
import { PanelLayer } from '../panels/PanelLayer'
import { ShatterEffect } from '../effects/ShatterEffect'

/** Freezes the present screen while the next one loads behind it, and then shatters it. */
export class PanelSPELoading extends LoaderPanelBase {
  override resourceName = 'PanelSPELoading'
  protected override bResetRootNode = false
  declare context: { loader?: ResLoader; panel: PanelRef; context?: unknown; callback?: () => void }
  private label = new Label()
  private effect: ShatterEffect | undefined

  override create(callback?: (ok: boolean) => void): void {
    const started = this.startLoader()
    callback?.(started)
    if (!started) return
    this.effect = new ShatterEffect(mgrPanel.getLayerNode(PanelLayer.UI))
    mgrPanel.getLayerNode(PanelLayer.TIP).addChild(this.effect)
    const root = new Node().size(GameGlobal.canvasWidth, GameGlobal.canvasHeight)
    Object.assign(root.addChild(this.label), { fontSize: 32, color: '#ff0000', text: '0%' })
    this.label.anchor(0.5)
    this.label.centerX = 0
    this.label.centerY = -100
    this.createFromNode(root)
  }

  protected override onLoadProgress(fraction: number): void {
    this.label.text = `${Math.floor(fraction * 100)}%`
  }

  protected override onLoadComplete(): boolean {
    const { panel, context, callback } = this.context
    const { effect } = this
    mgrPanel.openPanel(panel, context, false, () => effect?.playEffect(callback))
    return true
  }
}
