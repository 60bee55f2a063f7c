import { Image } from '../../engine/2d/Image'
import { Label } from '../../engine/2d/Label'
import { Node } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { ResLoader } from '../../core/loading/ResLoader'
import { Timer } from '../../core/Timer'
import { UIHVLayout } from '../../script/extensions/component/UIHVLayout'
import { makeCover } from './makeCover'
import { mgrPanel, type PanelRef, type PanelClass } from '../panels/mgrPanel'
import { PanelBase } from '../panels/PanelBase'
import { PanelLayer } from '../panels/PanelLayer'
import { PanelStyle } from '../panels/PanelStyle'
import { TweenUtil } from '../toolkit/TweenUtil'

export interface PanelLoadingContext {
  panelClass: PanelRef
  context?: unknown
  /** The target is loaded and about to show. */
  callback?: ((ok: boolean) => void) | undefined
  bCloseMsg?: boolean
  /** What must be there before the target is made; not started yet. */
  loader?: ResLoader | undefined
}

const SPINNERS = 3
/** A panel that comes within this time, in seconds, shows no spinner at all. */
const PATIENCE = 0.5
const FADE_OUT = 0.2

/** A spinner over the present screen while another panel's file loads. */
export class PanelPanelLoading extends PanelBase {
  private static imgIndex = 0

  override resourceName = 'PanelPanelLoading'
  override panelLayer: PanelLayer = PanelLayer.FUNCTION
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  protected override bResetRootNode = false
  declare context: PanelLoadingContext | undefined
  protected spinner = new Image()
  protected words = new Node()

  override create(callback?: (ok: boolean) => void): void {
    callback?.(true)
    const cover = makeCover()
    cover.addChild(this.makeSpinner())
    cover.addChild(this.makeWords())
    this.createFromNode(cover)
    this.scheduleOnce(PATIENCE, this.animate)
  }

  private makeSpinner(): Image {
    const { spinner } = this
    spinner.skin = `res/ui/pnl_loading/load${PanelPanelLoading.imgIndex++ % SPINNERS}.png`
    spinner.anchor(0.5, 1).pos(GameGlobal.canvasWidth / 2, GameGlobal.canvasHeight / 2 - 80).alpha = 0
    return spinner
  }

  private makeWords(): Node {
    const { words } = this
    for (const text of [mgrI18n.getText('panelPanelLoading.1'), '.', '.', '.']) {
      const label = words.addChild(new Label())
      Object.assign(label, {
        text,
        color: '#6884c1',
        stroke: 7,
        strokeColor: '#ffffff',
        fontSize: 30,
        pivotY: 30,
        bold: true,
      })
      label.visible = false
    }
    words.attach(Object.assign(new UIHVLayout(), { ignoreInvisible: false }))
    return words.pos(GameGlobal.canvasWidth / 2, GameGlobal.canvasHeight / 2 - 50)
  }

  private animate(): void {
    const { tween, PROP, OPTION } = TweenUtil
    tween(this.spinner, true)
      .to(0.1, PROP.ALPHA1)
      .repeatForever(tween().to(0.6, PROP.SCALE1_2).to(0.6, PROP.SCALE1))
      .start()
    for (const [index, word] of this.words.children.entries()) {
      tween(word, true)
        .delay(0.1 * index)
        .set(PROP.SCALE_ALPHA0)
        .show()
        .to(0.3, PROP.SCALE_ALPHA1, OPTION.BACK_OUT)
        .repeatForever(tween().delay(1).to(0.1, PROP.SCALE1_2).to(0.15, PROP.SCALE1))
        .start()
    }
  }

  override buildUi(): void {
    mgrPanel.withClass(this.context!.panelClass, (targetClass) => this.loadTarget(targetClass))
  }

  private loadTarget(targetClass: PanelClass | undefined): void {
    const { context, callback, bCloseMsg, loader = new ResLoader('PanelPanelLoading') } = this.context!
    if (!targetClass) {
      callback?.(false)
      this.fadeOut()
      return
    }
    const target = new targetClass(context)
    if (target.resourceName.endsWith('.json')) loader.addPrefab2D(target.resourceName)
    loader.setLoadingCallback(() => {
      const open = () =>
        mgrPanel.openPanelInstance(target, targetClass, bCloseMsg, (ok) => {
          callback?.(ok)
          this.fadeOut()
        })
      Timer.callLaterFrame(1, open)
    })
    loader.loadAll()
  }

  /** Somebody waits again while it fades. */
  protected comeBack(): void {
    TweenUtil.clearTween(this.words)
    TweenUtil.clearTween(this.spinner)
    this.resNode!.mouseEnabled = true
    this.words.alpha = 1
    if (this.spinner.alpha > 0) this.animate()
    else this.scheduleOnce(PATIENCE, this.animate)
  }

  protected fadeOut(): void {
    if (!this.callable) return
    // The new screen can be touched at once.
    this.resNode!.mouseEnabled = false
    this.unschedule(this.animate)
    const { tween, PROP } = TweenUtil
    tween(this.words, true).to(FADE_OUT, PROP.ALPHA0).start()
    tween(this.spinner, true)
      .to(FADE_OUT, PROP.ALPHA0)
      .call(() => this.close())
      .start()
  }
}
