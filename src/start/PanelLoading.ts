import { endSplash } from '../engine/host/page'
import { loader } from '../engine/loader/Loader'
import { ResType } from '../engine/loader/ResType'
import { mgrSdk } from '../sdk/mgrSdk'
import { LoadingPanelBase } from '../ui/loading/LoadingPanelBase'
import { pictureKeepers } from '../ui/panels/pictureKeepers'
import { TweenUtil } from '../ui/toolkit/TweenUtil'
import { UIHelper } from '../ui/toolkit/UIHelper'
import { mgrI18n } from '../core/texts/mgrI18n'
import { Timer } from '../core/Timer'
import { withScene } from '../ui/views/withScene'

/** Seconds from one number of the progress to the next. */
const TELL = 0.2
const LOGO = { from: 1200, to: 723, delay: 0.1, seconds: 0.5 }

/** The first screen: logo, a lipstick that follows its moving target, and how far the start-up is. */
export class PanelLoading extends withScene(LoadingPanelBase, 'res/ui/PanelLoading.json', {
  cc_bg: 'Image',
  cc_followTarget: 'Sprite',
  cc_kouHong: 'Sprite',
  cc_spriteLogo: 'Image',
  cc_topNode: 'Box',
  cc_nodetipsLabel: 'Sprite',
  cc_licenceInfo: 'Label',
  cc_progressLabel: 'Label',
}) {
  /** Something to look at as early as possible; the start-up waits for this panel. */
  protected override waitsForPictures = false
  private toldAt = -TELL

  override buildUi(): void {
    mgrSdk.miniGameTrackEvent('entering')
    // Until there is something to see, the page's own heart beats.
    this.resNode!.visible = false
    loader.load(this.prefab?.pictures ?? [], ResType.IMAGE, () => this.appear())
    // On a slow phone, what came first would else leave memory again before it is shown.
    pictureKeepers.add(this)
    this.nodetipsLabel.visible = false
    mgrI18n.trySetI18nImage(this.spriteLogo, 'pnl_loading_01.png')
    super.buildUi()
  }

  private appear(): void {
    if (this.isDisposed) return
    this.resNode!.visible = true
    // The first drawing takes a slow phone a while.
    Timer.callLaterFrame(2, endSplash)
    this.spriteLogo.y = LOGO.from
    TweenUtil.tween(this.spriteLogo).delay(LOGO.delay).to(LOGO.seconds, { y: LOGO.to }, { easing: 'backOut' }).start()
  }

  override update(): void {
    super.update()
    // The bar has come to its end, and the panel is gone.
    if (this.kouHong.destroyed) return
    const { x, y } = UIHelper.local2local(this.followTarget, this.bg)
    this.kouHong.pos(x, y)
  }

  override dispose(): void {
    endSplash()
    super.dispose()
  }

  protected override onLoadStart(): void {}

  protected override onLoadProgress(fraction: number): void {
    // Letters that change in each frame take a slow phone as long as all the rest of it.
    if (fraction < 1 && Timer.time < this.toldAt + TELL) return
    this.toldAt = Timer.time
    if (this.progressLabel) this.progressLabel.text = `${Math.round(fraction * 100)}%`
  }

  protected override onLoadComplete(): boolean {
    return true
  }
}
