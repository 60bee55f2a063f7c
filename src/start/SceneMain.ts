import { NodeEvent } from '../engine/2d/NodeEvent'
import { stage } from '../engine/2d/Stage'
import { getNativeShell } from '../engine/host/nativeShell'
import { getQuery, isOnline, reloadPage, watchLeaving } from '../engine/host/page'
import { loader, type ResEntry } from '../engine/loader/Loader'
import { ResType } from '../engine/loader/ResType'
import { mgr3DConfig } from '../avatar/config/mgr3DConfig'
import { SaveServerClient } from '../avatar/config/SaveServerClient'
import { HOME } from '../avatar/rooms/MainRoomScene'
import { ConfigLoader } from '../data/config/ConfigLoader'
import { GameConst } from '../data/config/GameConst'
import { MgrLoader } from '../data/MgrLoader'
import { mgrOffline } from '../data/activities/mgrOffline'
import { SwitchId } from '../data/ids/SwitchId'
import { mgrPart } from '../data/outfits/mgrPart'
import { DataManagerHub } from '../data/progress/DataManagerHub'
import { mgrRole } from '../data/role/mgrRole'
import { DebugKeyHandler } from '../debug/DebugKeyHandler'
import { withTools } from '../debug/withTools'
import { isAtHome, whenCalm } from '../meta/dialogs/whenCalm'
import { PanelContract } from '../room/contract/PanelContract'
import { mgrAdv } from '../sdk/mgrAdv'
import { mgrNative } from '../sdk/mgrNative'
import { mgrSdk } from '../sdk/mgrSdk'
import { mgrStatistics } from '../sdk/mgrStatistics'
import { SDKBridge } from '../sdk/SDKBridge'
import { mgrAlert } from '../ui/alerts/mgrAlert'
import { mgrPanel } from '../ui/panels/mgrPanel'
import { PanelTip } from '../ui/alerts/PanelTip'
import { UIView } from '../ui/views/UIView'
import { FileRecord } from '../core/FileRecord'
import { GameGlobal } from '../core/GameGlobal'
import { Logger } from '../core/Logger'
import { loadNames } from '../core/texts/loadNames'
import { mgrI18n } from '../core/texts/mgrI18n'
import { mgrSound } from '../core/mgrSound'
import { mgrRes } from '../core/loading/mgrRes'
import { fetchAllPanels } from '../core/requireModule'
import { ResLoader } from '../core/loading/ResLoader'
import { Timer } from '../core/Timer'
import { connectScreens } from './connectScreens'
import { connectSdkTools } from './connectSdkTools'
import { recordShapes } from './recordShapes'
import { loadTexts } from './loadTexts'
import { registerAllPanels } from './registerAllPanels'
import { registerManagers } from './registerManagers'
import { registerPools } from './registerPools'
import { isLineDown, ResFailChecker } from './ResFailChecker'
import { SceneBase } from './SceneBase'
import { TouchEffect } from './TouchEffect'
import { tell } from './notices'
import { setBitmapFontLoader } from '../engine/2d/fonts'
import type { Prefab } from '../engine/2d/Prefab'
import { SoundId } from '../data/ids/SoundId'

type Next = () => void

const RECONNECT = 'res/ui/PanelReconnectDialog.json'
const TRANSITION = 'res/ui/PanelGameLoading1.json'
const MAIN = 'res/ui/PanelMain.json'
/** What a new player sees first, one over the other. */
const WELCOME = ['res/ui/PanelLanguageDialog.json', 'res/ui/PanelContract.json']
/** Seconds between two looks at something that the start waits for. */
const POLL = 0.05
/** Before a new day: what has just been paid for is shown first. */
const GLANCES_AT_HOME = 10
/** Seconds for which a payment may be under way. */
const LONGEST_PAYMENT = 3600

/** The game's one scene. Its preload is the start-up: thirteen steps behind the loading screen. */
export class SceneMain extends SceneBase {
  private static _started = false

  static readonly MAIN_RES = ['res/ui/PanelNativeBanner.json', MAIN, TRANSITION, 'res/ui/PanelGuide.json']

  private static readonly BASE_FILES: ResEntry[] = [
    { url: 'res/cfg/allCfgDb.txt', type: ResType.BUFFER },
    { url: 'res/cfg/3dConfig.txt', type: ResType.PACKED_TEXT },
    { url: 'res/cfg/paintData.txt', type: ResType.BUFFER },
    { url: 'res/cfg/shaderCompile.txt', type: ResType.TEXT },
    { url: 'res/texture/sf_noise_clouds_01.png', type: ResType.TEXTURE2D },
    { url: 'res/singleColor.png', type: ResType.IMAGE },
    // The dialog is wanted just when nothing can be fetched.
    ...[...SceneMain.MAIN_RES, RECONNECT].map((url) => ({ url, type: ResType.PREFAB2D })),
  ]

  resLoader!: ResLoader
  private hasFirstScreen = false
  /** Settles when a returning player's doll and room are there. */
  private home: Promise<void> | undefined
  private isDayComing = false

  /** Asks for what every start needs before the first step: each question takes its time, and so they take it together. */
  static fetchAhead(): void {
    loader.load(this.BASE_FILES, ResType.PREFAB2D)
    void loadTexts()
  }

  override getResLoader(): ResLoader {
    this.resLoader = new ResLoader('SceneMain')
    const steps: [(next: Next) => void, number][] = [
      [this.initNative, 1],
      [this.initMsg, 1],
      [this.initGameSetting, 1],
      [this.initGameCfg, 1],
      [this.initBaseModule, 1],
      [this.initSdk, 1],
      [this.initBaseRes, 6],
      [this.initManager, 1],
      [this.initPool, 1],
      [this.initShader, 1],
      [this.initRole, 1],
      [this.initWorld, 1],
      [this.openPanel, 6],
    ]
    for (const [step, weight] of steps) this.resLoader.addCall(step.bind(this), weight)
    return this.resLoader
  }

  private initNative(next: Next): void {
    connectSdkTools()
    SDKBridge.init()
    waitUntil(() => mgrNative.isAllowStartGame(), next)
  }

  private initMsg(next: Next): void {
    this.registerMsg({
      SDK_EXIT_GAME: () => this.askToLeave(),
      SYS_SHOW: () => {
        FileRecord.giveWayToNewer()
        this.tryBeginDay()
      },
      SYS_HIDE: () => FileRecord.save(),
      UI_SHOW_ITEMS: (items) => mgrAlert.alertItems(items),
    })
    watchLeaving(() => FileRecord.save())
    next()
  }

  /** A phone keeps the page overnight, and only a start brings the new day. */
  private tryBeginDay(): void {
    if (this.isDayComing || !SceneMain._started || !DataManagerHub.mSwitch.check(SwitchId.DAILY)) return
    this.isDayComing = true
    const begin = () => {
      // Else the next look at the game is the next try.
      this.isDayComing = FileRecord.save()
      if (this.isDayComing) reloadPage()
    }
    whenCalm(begin, () => isAtHome() && isLineUp() && !isPaying(), GLANCES_AT_HOME)
  }

  private initGameSetting(next: Next): void {
    stage.on(NodeEvent.KEY_DOWN, this, (event) => {
      GameGlobal.sendMsg('SYS_KEY_DOWN', event)
      DebugKeyHandler.onKeyDown(event)
    })
    stage.on(NodeEvent.KEY_UP, this, (event) => GameGlobal.sendMsg('SYS_KEY_UP', event))
    UIView.setClickSound(SoundId.CLICK, SoundId.CLICK)
    stage.pointer.multiTouch = false
    next()
  }

  private initGameCfg(next: Next): void {
    // Without its tables the game would be an empty room.
    ConfigLoader.init((ok) => (ok ? next() : tell('noFiles')))
  }

  private initBaseModule(next: Next): void {
    FileRecord.init(recordShapes)
    // What the first screen waits for comes beside the steps until then.
    if (hasDoll()) loader.load(HOME, ResType.PREFAB3D)
    else for (const scene of WELCOME) this.loadPictures(scene)
    // Else her first tap would be silent.
    mgrSound.fetch([SoundId.CLICK])
    mgrStatistics.init()
    next()
  }

  private initSdk(next: Next): void {
    mgrAdv.setNativeUi('PanelNativeAdv', undefined, 'PanelNativeBanner')
    mgrSdk.onload()
    mgrSdk.start()
    mgrSdk.setVersion(GameConst.chn_data)
    waitUntil(() => mgrSdk.isChnResult, next)
  }

  private initBaseRes(next: Next): void {
    mgrStatistics.statisCommonEvent(1001)
    const files = new ResLoader('BaseRes')
    files.add(SceneMain.BASE_FILES)
    files.setParent(this.resLoader)
    const texts = loadTexts()
    files.setLoadingCallback(() => void texts.then(next))
    files.loadAll()
  }

  private initManager(next: Next): void {
    connectScreens()
    registerAllPanels()
    registerManagers()
    MgrLoader.onload(() => {
      // It takes longest, and the steps until it is waited for need no file.
      if (hasDoll()) this.home = this.loadHome()
      next()
    })
  }

  private initPool(next: Next): void {
    registerPools()
    next()
  }

  private initShader(next: Next): void {
    mgr3DConfig.precompileshader(next)
  }

  private initRole(next: Next): void {
    if (this.home) void this.home.then(next)
    else next()
  }

  /** The doll and her room. The pictures around them are not waited for here, but come along. */
  private loadHome(): Promise<void> {
    const parts = new ResLoader('FirstGameRes')
    parts.addModel(HOME)
    mgrPart.addPartResList(mgrPart.partsWear, parts, true)
    const loaded = new Promise<void>((done) => parts.setLoadingCallback(() => done()))
    parts.loadAll()
    this.loadPictures(MAIN)
    return loaded
  }

  private loadPictures(scene: string): void {
    loader.load(scene, ResType.PREFAB2D, (file: Prefab | null) => loader.load(file?.pictures ?? [], ResType.IMAGE))
  }

  private initWorld(next: Next): void {
    next()
  }

  private openPanel(next: Next): void {
    mgrStatistics.statisCommonEvent(1002)
    if (hasDoll()) {
      mgrPanel.openPanel('PanelMain', undefined, false, () => {
        this.hasFirstScreen = true
        next()
        mgrStatistics.statisCommonEvent(1003, 1)
      })
      return
    }
    mgrOffline.firstPlayGame = true
    mgrPanel.openPanel('PanelContract', undefined, false, () => {
      next()
      // While she looks at the dolls, the show that follows her choice comes.
      const show = PanelContract.getResLoader()
      show.setLoadingCallback(() => (this.hasFirstScreen = true))
      PanelContract.fetchDolls(() => show.loadAll())
    })
  }

  override onEnter(): void {
    if (SceneMain._started) {
      Logger.error('SceneMain只能启动一次!')
      return
    }
    SceneMain._started = true
    Logger.log('enter scene main')
    if (GameGlobal.H5_TEST) SaveServerClient.create()
    mgrPanel.openPanel(PanelTip)
    if (getQuery('debug') === 'true') withTools(({ DebugInspector }) => mgrPanel.openPanel(DebugInspector))
    setBitmapFontLoader((url) => mgrRes.loadBmfontWithText(url))
    new TouchEffect('106', false)
    new ResFailChecker()
    waitUntil(
      () => this.hasFirstScreen,
      () => Timer.callLater(1, () => this.fetchTheRest()),
    )
  }

  /** What would be missed on a slow line comes as soon as the first screen stands. */
  private fetchTheRest(): void {
    void fetchAllPanels()
    loadNames()
    for (const scene of [MAIN, RECONNECT, TRANSITION]) this.loadPictures(scene)
  }

  override onExit(): void {}

  private askToLeave(): void {
    if (GameGlobal.isGuiding) return
    mgrPanel.openPanel('PanelDialog', {
      desc: mgrI18n.getText('SceneMain.1'),
      title: mgrI18n.getText('SceneMain.2'),
      confirmText: mgrI18n.getText('SceneMain.3'),
      cancelText: mgrI18n.getText('SceneMain.4'),
      confirm: () => {
        Logger.log('退出游戏')
        getNativeShell()?.exit?.()
      },
      cancel: GameGlobal.EMPTY_FUN,
    })
  }
}

function hasDoll(): boolean {
  return mgrRole.contractIndex !== undefined && mgrRole.contractIndex !== null
}

/** Else the browser's own words would take the game's place. What other hosts refuse says nothing of ours. */
const isLineUp = () => isOnline() && !isLineDown(0)

/** The platform's answer comes to this page, and may not come again. */
function isPaying(): boolean {
  return mgrSdk.undecidedOrders.some(({ since = 0 }) => Math.abs(Timer.time - since) < LONGEST_PAYMENT)
}

function waitUntil(isReady: () => boolean, next: Next): void {
  Timer.callLoop(POLL, (timer) => {
    if (!isReady()) return
    timer.stop()
    next()
  })
}
