/*
 * Sets up the demo channel: it holds back the start of the game until allowed, fills the channel
 * info and starts the three groups of command handlers. All groups get the same decision function,
 * so one debug mode governs every simulated outcome. The mode can be changed by a command while
 * the game runs. The hooks at the end provide storage through the host and a clipboard that is
 * only a field of this module.
 */
import { dialogs } from '../../../engine/host/dialogs'
import { getQuery } from '../../../engine/host/page'
import { storage } from '../../../engine/host/storage'
import { QXResLogTracer } from '../checker/QXResLogTracer'
import { QXChannelModuleBase } from '../modules/QXChannelModuleBase'
import type { QXModuleBase } from '../modules/QXModuleBase'
import { QXSdkConst } from '../QXSdkConst'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { QXTimer } from '../tools/QXTimer'
import { random } from '../tools/random'
import { DemoAdverts } from './DemoAdverts'
import { DemoCommands } from './DemoCommands'
import { DemoJumps } from './DemoJumps'
import { getJumps, payPoints } from './demoData'

/** Any other mode asks the tester each time. */
const RANDOM = 2
const ALWAYS_SUCCEED = 3

/**
 * The channel of a game that runs without a platform: it answers every platform command with a simulated result. In
 * its normal mode everything succeeds, payments included: a game that sells goods needs a real channel module.
 */
export class QXModuleQxsdkDemo extends QXChannelModuleBase {
  /**
   * Read anew at each question, so a change takes effect from the next decision on, also for
   * handlers registered long before.
   */
  debugMode = ALWAYS_SUCCEED
  private clipboardData = ''

  override loadSubModules(): QXModuleBase[] {
    return [new QXResLogTracer(this.sdk)]
  }

  override init(): void {
    super.init()
    const isEditorPreview = getQuery('editorPreview') !== null
    if (!isEditorPreview) {
      console.log('QXModuleQxsdkDemo 禁用bAllowStartGame')
      // The gate is closed before the question because a refusal returns at once and leaves only a
      // timer behind. In the default mode the answer is yes and the gate opens again within this
      // call. An editor preview leaves it untouched.
      this.sdk.bAllowStartGame = false
      this.triggerAllowStartGameConfrim()
    }
    // The handlers registered below look up pay points and jump entries in the channel info, so it
    // is filled before they can be called.
    this.fillChannelInfo()

    const confirm = (prompt: string) => this._confirm(prompt)
    for (const Part of [DemoCommands, DemoAdverts, DemoJumps]) new Part(this.sdk, confirm).listen()
    this.listen(QXSdkConst.CMD_SET_QXSDKDEMO_DEBUG_MODE, 2, (event) => {
      event.stopImmediatePropagation()
      this.debugMode = event.data.debugMode
    })
  }

  /** Lets the game start, or asks again in a second. */
  triggerAllowStartGameConfrim(): void {
    if (this._confirm('是否允许启动游戏？')) {
      console.log('QXModuleQxsdkDemo 启用bAllowStartGame')
      this.sdk.bAllowStartGame = true
    } else {
      // Repeats until the answer is yes. Since the mode is read each time, switching to constant
      // success ends the asking at the next turn.
      QXTimer.callLater(1, () => this.triggerAllowStartGameConfrim())
    }
  }

  /**
   * The single source of decisions: mode 3 gives yes without a dialog, mode 2 draws a number and
   * compares it with 50, and the rest wait for the tester's dialog.
   */
  _confirm(prompt: string): boolean {
    if (this.debugMode === ALWAYS_SUCCEED) return true
    if (this.debugMode === RANDOM) return random(100) >= 50
    return dialogs.confirm(prompt)
  }

  protected _hook_getStorage(key: string): string | null {
    return storage.getItem(key)
  }

  protected _hook_setStorage(key: string, value: string): void {
    // A write may throw, for instance when the browser's quota is used up. The error ends as a
    // warning, so the game runs on, though the value is not kept.
    try {
      storage.setItem(key, value)
    } catch (error) {
      console.warn(`QXModuleQxsdkDemo: cannot store "${key}"`, error)
    }
  }

  protected _hook_getClipboardData(finished: (text: string) => void): void {
    // Calls back at once with the text last set here, or the empty text before that. The system's
    // clipboard is not involved.
    finished(this.clipboardData)
  }

  protected _hook_setClipboardData(text: string, finished: (kept: boolean) => void): void {
    this.clipboardData = text
    finished(true)
  }

  protected _hook_isSupportClipboard(): boolean {
    return true
  }

  private fillChannelInfo(): void {
    const settings = QXSdkConfig.getConfig()
    // Only mode 1 draws between the icon sets. Set 0 leads to the pictures under games1, set 1 to
    // those under games2.
    const iconSet = settings.i_sdk_jump_game_resource_mode === 1 ? random(0, 1) : 0
    // Merges into the existing object, so members not named here keep their values. The picture
    // address is the first one that is not empty, in the order listed. The jump entries are built
    // anew, which resets their received marks.
    Object.assign(this.sdk.channelInfo, {
      channelName: 'qxsdkdemo',
      appName: 'qxsdkdemo',
      uuid: this.sdkUserId,
      isPayEnabled: true,
      isShowUrlAdIcon: true,
      isSupportChannelBlockAd: true,
      copChannelId: settings.s_sdk_cop_channel_id,
      findMinigamesImageUrl:
        settings.s_sdk_weixin_find_me_url ||
        settings.s_sdk_baidu_find_me_url ||
        settings.s_sdk_headline_toutiao_find_me_url ||
        settings.s_sdk_headline_douyin_find_me_url,
      referenceBannerHeight: 110,
      payInfo: payPoints,
      jumpInfo: getJumps(iconSet),
    })
  }
}
