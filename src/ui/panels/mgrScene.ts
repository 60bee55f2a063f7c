import { GameGlobal } from '../../core/GameGlobal'
import { Logger } from '../../core/Logger'
import type { ResLoader } from '../../core/loading/ResLoader'
import { mgrPanel, type PanelClass } from './mgrPanel'

interface Scene {
  getResLoader(): ResLoader | undefined | null
  onEnter(params?: any): void
  onExit(): void
}

/** Runs the game's scenes, one at a time: behind a loading panel, what the next one needs is loaded before it begins. */
export class mgrScene {
  static runningScene: Scene | undefined
  static nextScene: Scene | undefined
  static nextSceneparams: unknown
  private static _isBusy = false

  static get isBusy(): boolean {
    return this._isBusy
  }

  static onLoad(): void {}

  static runScene(sceneClass: new () => Scene, loadingPanelClass?: PanelClass, params?: unknown): void {
    Logger.log('mgrScene startRun.')
    if (this._isBusy) {
      Logger.error('mgr scene is busy')
      return
    }
    this._isBusy = true
    if (!loadingPanelClass) {
      this.loadScene(sceneClass, params)
      return
    }
    mgrPanel.onload()
    mgrPanel.openPanelWithSingleton(loadingPanelClass, undefined, () => this.loadScene(sceneClass, params))
  }

  private static loadScene(sceneClass: new () => Scene, params: unknown): void {
    GameGlobal.sendMsg('RES_LOAD_START', '收集能量')
    this.runningScene?.onExit()
    this.runningScene = undefined
    let scene: Scene
    try {
      scene = new sceneClass()
    } catch (error) {
      Logger.error('mgrScene.runScene:', error)
      return
    }
    this.nextScene = scene
    this.nextSceneparams = params
    const loader = scene.getResLoader()
    if (!loader) {
      this.onResComplete(true)
      return
    }
    loader.setLoadingCallback(
      (ok) => this.onResComplete(ok),
      (fraction) => GameGlobal.sendMsg('RES_LOAD_PROGRESS', fraction),
    )
    loader.loadAll()
    Logger.log('mgrScene 开始加载.')
  }

  private static onResComplete(ok: boolean): void {
    Logger.log('mgrScene 加载完成.', ok)
    if (!ok) {
      Logger.error('mgrSceen.onResComplete error.')
      return
    }
    const scene = this.nextScene!
    const params = this.nextSceneparams
    this.runningScene = scene
    this.nextScene = undefined
    this.nextSceneparams = undefined
    this._isBusy = false
    GameGlobal.sendMsg('RES_LOAD_END')
    scene.onEnter(params)
  }
}
