import { Component } from '../engine/2d/Component'
import { stage } from '../engine/2d/Stage'
import { isDesktopBrowser, reloadPage } from '../engine/host/page'
import { visibility } from '../engine/host/visibility'
import { loader } from '../engine/loader/Loader'
import { ResType } from '../engine/loader/ResType'
import { isLoading } from '../ui/loading/isLoading'
import { TweenSystem } from '../ui/toolkit/TweenSystem'
import { mgrScene } from '../ui/panels/mgrScene'
import { FileRecord } from '../core/FileRecord'
import { GameGlobal } from '../core/GameGlobal'
import { Logger } from '../core/Logger'
import { requireModule } from '../core/requireModule'
import { Timer } from '../core/Timer'
import { PanelLoading } from './PanelLoading'
import { SceneMain } from './SceneMain'

/** Seconds by which a clock that is put right by itself may go back. */
const CORRECTION = 60

/** Second script of the start scene: starts clock, tweens and the game's one scene, then measures the frames. */
export class Start extends Component {
  private frames = 0
  private measuredAt = 0
  /** Seconds by which the clock was set back in this run, until the game has seen to it. */
  private setBackBy = 0

  override onAwake(): void {
    Logger.setLogLevel(3)
    this.banner('onAwake')
    Timer.initTime()
    visibility.watch((visible) => this.onVisibility(visible))
    GameGlobal.requireModule = requireModule
    TweenSystem.create()
  }

  override onEnable(): void {
    this.banner('onEnable')
  }

  override onDisable(): void {
    this.banner('onDisable')
  }

  override onStart(): void {
    this.banner('onStart')
    loader.load('url_path.json', ResType.JSON, (file: { path?: string } | null) => {
      if (file?.path && !isDesktopBrowser()) {
        loader.basePath = file.path
        // What the page has asked its own host for would stay in memory.
        loader.askedAhead.clear()
      }
      SceneMain.fetchAhead()
      mgrScene.runScene(SceneMain, PanelLoading)
    })
  }

  override onUpdate(): void {
    this.readClock()
    if (this.setBackBy && !isLoading()) this.startAgain()
    this.frames++
    const seconds = Timer.time - this.measuredAt
    if (seconds < 0.5) return
    GameGlobal.FPS = Math.floor(this.frames / seconds)
    this.frames = 0
    this.measuredAt = Timer.time
  }

  private readClock(): void {
    if (Timer.setBack > CORRECTION) this.setBackBy += Timer.setBack
    Timer.updateTime()
  }

  /**
   * All that waits for a time of the later date would wait for days. A new start brings such times back; where it would
   * cost her progress, the game goes on in the later time.
   */
  private startAgain(): void {
    if (FileRecord.save()) reloadPage()
    else Timer.setTimeOffset(Timer.time - Timer.now + this.setBackBy)
    this.setBackBy = 0
  }

  private onVisibility(visible: boolean): void {
    stage.setVisibility(visible)
    if (visible) {
      Logger.log('game.EVENT_SHOW')
      // Listeners that compare times must not see the moment at which the game went to sleep.
      this.readClock()
      GameGlobal.sendMsg('SYS_SHOW')
    } else {
      Logger.log('game.EVENT_HIDE')
      GameGlobal.sendMsg('SYS_HIDE')
    }
  }

  private banner(stage: string): void {
    Logger.log(`------------------------ start ${stage} ------------------------`)
  }
}
