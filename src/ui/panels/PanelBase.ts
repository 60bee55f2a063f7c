import type { Node } from '../../engine/2d/Node'
import type { Prefab } from '../../engine/2d/Prefab'
import { loader } from '../../engine/loader/Loader'
import { ResType } from '../../engine/loader/ResType'
import { Ease } from '../../engine/tween/easing'
import { motion } from '../../engine/tween/motion'
import { GameGlobal } from '../../core/GameGlobal'
import { ResLoader } from '../../core/loading/ResLoader'
import { makeCover } from '../loading/makeCover'
import { mgrPanel } from './mgrPanel'
import { PanelLayer } from './PanelLayer'
import { PanelStyle } from './PanelStyle'
import { UIView } from '../views/UIView'
import { pictureKeepers } from './pictureKeepers'
import type { InstOrBanner } from '../../sdk/InstOrBanner'

/** Milliseconds of the dialogs' animations. */
const OPENING = { mask: 300, bg: 400 }
const CLOSING = { mask: 150, bg: 200 }
/** How long the screen stays dark for a dialog that does not come. */
const DARK = 600

/**
 * Base of all screens and dialogs. A panel is opened through `mgrPanel`: its scene file and its preloads come first,
 * then it is stacked on its layer, fitted to the canvas and built.
 */
export abstract class PanelBase extends UIView {
  static readonly OPEN_PROP = { scaleX: 1, scaleY: 1, alpha: 1 }
  static readonly CLOSE_PROP = { scaleX: 1.4, scaleY: 0, alpha: 0 }

  panelLayer: PanelLayer = PanelLayer.UI
  panelStyle: PanelStyle = PanelStyle.DIALOG
  /** On top of its layer. */
  isFocus = false
  /** Tells everybody when it closes; set by who opens it. */
  bCloseMsg = false
  protected bResetRootNode = true
  protected openAndCloseAnimEnabled = false
  protected fCreateCallback: ((ok: boolean) => void) | undefined
  /** Shows the panel when the pictures of its scene are there, instead of letting them pop in one by one. */
  protected waitsForPictures = true
  /** What is asked for while it is open stays in memory, shown or not. */
  protected keepsPictures = true
  /** Its interstitial and its banner, which follow its focus. */
  protected adverts: InstOrBanner | undefined
  protected prefab: Prefab | undefined
  /** What the last dialog has left for the next one. */
  private static darkness: Node | undefined
  private closing = false
  /** The dark sheet behind a dialog and the dialog itself, where the scene has "cc_mask" and "cc_bg". */
  declare mask: Node | undefined
  declare bg: Node | undefined

  /** Adds what must be there before the panel shows. */
  addPreloadRes(_loader: ResLoader): void {}

  /** The panel's own set-up; all nodes are bound and the panel stands on its layer. */
  abstract buildUi(): void

  onOpenComplete(): void {
    this.regGuide()
  }
  /** Reports nodes to the tutorial. */
  regGuide(): void {}

  onFocus(focused: boolean): void {
    this.isFocus = focused
    this.adverts?.onFocus(focused)
  }

  protected override onLoadEnd(resource: unknown, callback?: (ok: boolean) => void): void {
    if (!resource || this._isDisposed) {
      super.onLoadEnd(resource, callback)
      return
    }
    // The opener hears of the panel when its preloads are done, too.
    this.fCreateCallback = callback
    super.onLoadEnd(resource)
  }

  /** Asks for its scene and the pictures on it; they belong to it, and are there when it is created. */
  fetchAhead(): void {
    if (!this.resourceName.endsWith('.json')) return
    loader.load(this.resourceName, ResType.PREFAB2D, (scene: Prefab | null) => {
      if (!scene) return
      this.claimPictures()
      loader.load(scene.pictures, ResType.IMAGE)
    })
  }

  private claimPictures(): void {
    if (this.keepsPictures && this.panelLayer <= PanelLayer.DIALOG) pictureKeepers.add(this)
  }

  override onResourceLoaded(prefab: Prefab): void {
    this.claimPictures()
    this.prefab = prefab
    super.onResourceLoaded(prefab)
  }

  override onCreateComplete(): void {
    // A missing picture is no reason to leave out the panel's own preloads.
    const pictures = (this.waitsForPictures && this.prefab?.pictures) || []
    loader.load(pictures, ResType.IMAGE, () => this.preload())
  }

  private preload(): void {
    const preloads = new ResLoader(this.resourceName)
    this.addPreloadRes(preloads)
    preloads.setLoadingCallback(() => this.onPreloaded())
    preloads.loadAll()
  }

  private onPreloaded(): void {
    this.fCreateCallback?.(true)
    this.fCreateCallback = undefined
    mgrPanel.addPanel(this)
    if (this._isDisposed) return
    this.fitToCanvas()
    if (this.panelStyle === PanelStyle.FULL_SCREEN) this.keepTouches()
    if (this.openAndCloseAnimEnabled) this.playOpen()
    this.buildUi()
    if (!this.openAndCloseAnimEnabled && !this._isDisposed) this.onOpenComplete()
  }

  private fitToCanvas(): void {
    const { canvasFitWidth, canvasFitHeight, canvasWidth, canvasHeight, left, top } = GameGlobal
    if (this.bResetRootNode) this.resNode!.size(canvasFitWidth, canvasFitHeight).pos(left, top)
    // Over the whole canvas, wherever the root stands.
    this.mask?.size(canvasWidth, canvasHeight).pos(-this.resNode!.x, -this.resNode!.y)
  }

  /** Only the panel right below is hidden: over a dialog, the buttons of that dialog's screen are still there. */
  protected keepTouches(): void {
    this.resNode!.mouseEnabled = true
    this.resNode!.mouseThrough = false
  }

  protected playOpen(): void {
    if (this.mask) {
      this.mask.alpha = 0
      // The last dialog may still be closing, and must not lie below two sheets.
      if (PanelBase.darkness?.destroyed === false) this.scheduleOnce(CLOSING.bg / 1000, this.takeDarkness)
      else this.darken()
    }
    if (this.bg) {
      this.bg.scale(0, 1.4).alpha = 0
      motion.to(this.bg, PanelBase.OPEN_PROP, OPENING.bg, Ease.backOut)
    }
    this.scheduleOnce(OPENING.bg / 1000, this.onOpenComplete)
  }

  private darken(): void {
    motion.to(this.mask!, { alpha: 1 }, OPENING.mask)
  }

  private takeDarkness(): void {
    const { darkness } = PanelBase
    if (this.closing) return
    if (darkness?.destroyed === false) {
      this.mask!.alpha = darkness.alpha
      darkness.destroy()
    }
    this.darken()
  }

  close(immediate = false): void {
    if (immediate || !this.openAndCloseAnimEnabled || !this.callable) {
      this.closeNow()
      return
    }
    if (this.closing) return
    this.closing = true
    this.refuseTouches()
    if (this.mask) {
      motion.clearAll(this.mask)
      motion.to(this.mask, { alpha: 0 }, CLOSING.mask)
    }
    if (this.bg) {
      motion.clearAll(this.bg)
      motion.to(this.bg, PanelBase.CLOSE_PROP, CLOSING.bg, Ease.backIn)
    }
    this.scheduleOnce(CLOSING.bg / 1000, this.closeNow)
  }

  /** For a closing dialog that another one follows: between them the screen would flash. */
  protected stayDark(): void {
    const { mask, resNode: root } = this
    const layer = root?.parent
    if (!mask || !layer || mask.parent !== root) return
    layer.addChildAt(mask.pos(0, 0), layer.children.indexOf(root))
    mask.mouseEnabled = false
    motion.clearAll(mask)
    mask.alpha = 1
    motion.to(mask, { alpha: 0 }, CLOSING.mask, undefined, () => mask.destroy(), DARK)
    PanelBase.darkness = mask
  }

  /** While it leaves: a film that is asked for now would end after the panel, and pay nothing. */
  protected refuseTouches(): void {
    const root = this.resNode!
    root.addChild(makeCover().pos(-root.x, -root.y))
  }

  override dispose(): void {
    this.adverts?.dispose()
    pictureKeepers.remove(this)
    super.dispose()
  }

  private closeNow(): void {
    if (this._isDisposed) return
    if (this._isLoaded) mgrPanel.closePanel(this)
    else this.dispose()
    if (this.bCloseMsg) GameGlobal.sendMsg('UI_PANEL_CLOSED', this)
  }
}
