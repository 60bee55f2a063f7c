import { GameGlobal } from '../../core/GameGlobal'
import { MathUtil } from '../../core/util/MathUtil'
import { Timer } from '../../core/Timer'
import { PanelBase } from '../panels/PanelBase'
import { PanelLayer } from '../panels/PanelLayer'
import { PanelStyle } from '../panels/PanelStyle'

const State = { FILLING: 0, FULL: 1, DONE: 2 } as const
/** Where the bar goes at once when everything is loaded: nobody waits for a bar. */
const NEARLY_FULL = 0.95

/** A screen with a progress bar that follows the loading messages, a little at a time. */
export abstract class LoadingPanelBase extends PanelBase {
  /** The most that the bar grows in a frame. */
  static step = 0.02

  override panelLayer: PanelLayer = PanelLayer.FUNCTION
  override panelStyle: PanelStyle = PanelStyle.OVERLAY
  state: 0 | 1 | 2 = State.FILLING
  curProgress = 0
  maxProgress = 0
  startTime = 0

  constructor(context?: any) {
    super(context)
    this.registerMsg({
      RES_LOAD_START: (payload) => {
        this.startTime = Timer.time
        this.onLoadStart(payload)
      },
      RES_LOAD_PROGRESS: (fraction: number) => {
        this.maxProgress = Math.max(this.maxProgress, MathUtil.clamp01(fraction))
      },
      RES_LOAD_END: (payload) => {
        this.maxProgress = 1
        if (payload === undefined) this.curProgress = Math.max(this.curProgress, NEARLY_FULL)
      },
    })
  }

  protected onLoadStart(_payload: unknown): void {}
  protected onLoadProgress(_fraction: number): void {}
  /** The bar has been full for a frame. True closes the panel. */
  protected onLoadComplete(): boolean {
    return true
  }

  override buildUi(): void {
    this.onLoadProgress(this.curProgress)
  }

  override update(): void {
    if (this.state === State.FILLING) {
      this.curProgress = MathUtil.clamp(this.curProgress + LoadingPanelBase.step, 0, this.maxProgress)
      if (this.curProgress >= 1) this.state = State.FULL
      this.onLoadProgress(this.curProgress)
    } else if (this.state === State.FULL) {
      this.state = State.DONE
      GameGlobal.sendMsg('LOADING_COMPLETED')
      console.log('loading time:', (Timer.time - this.startTime).toFixed(2))
      if (this.onLoadComplete()) this.close()
    }
  }
}
