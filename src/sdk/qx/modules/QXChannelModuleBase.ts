/*
 * Turns the SDK's storage and clipboard commands into calls of five hooks, which a platform's
 * subclass fills in. During init the listeners are registered first, then the user id is read or
 * made, and at last it is copied to the channel information. A subclass that overrides init must
 * call this one, or its hooks are not reached through these commands.
 */
import { QXSdkConst } from '../QXSdkConst'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { QXStorageManager } from '../storage/QXStorageManager'
import { createRandomUserId } from '../tools/ids'
import { QXModuleBase } from './QXModuleBase'

/** Base of the module that speaks for the platform: it serves storage and clipboard, and owns the SDK's user id. */
export abstract class QXChannelModuleBase extends QXModuleBase {
  sdkUserId = ''
  /** The id was made in this run. */
  isNewUser = false

  /**
   * The returned value becomes the event's return value unchanged, null included.
   */
  protected abstract _hook_getStorage(key: string): string | null
  protected abstract _hook_setStorage(key: string, value: string): void
  /**
   * Receives the requester's own callback, so the implementation must call it for the text to
   * arrive.
   */
  protected abstract _hook_getClipboardData(finished: (text: string) => void): void
  protected abstract _hook_setClipboardData(text: string, finished: (kept: boolean) => void): void
  protected abstract _hook_isSupportClipboard(): boolean

  override init(): void {
    super.init()
    const last = QXSdkConst.PRIORITY_NONE
    this.listen(QXSdkConst.CMD_SDK_GET_STORAGE, last, (event) =>
      event.setReturnValue(this._hook_getStorage(event.data.key)),
    )
    this.listen(QXSdkConst.CMD_SDK_SET_STORAGE, last, (event) => {
      this._hook_setStorage(event.data.key, event.data.data)
      event.stopImmediatePropagation()
    })
    this.listen(QXSdkConst.CMD_SDK_GET_CLIPBOARD_DATA, last, (event) => {
      this._hook_getClipboardData(event.data.finishCallback)
      event.stopImmediatePropagation()
    })
    this.listen(QXSdkConst.CMD_SDK_SET_CLIPBOARD_DATA, last, (event) => {
      this._hook_setClipboardData(event.data.data, event.data.finishCallback)
      event.stopImmediatePropagation()
    })
    this.listen(QXSdkConst.CMD_SDK_IS_SUPPORT_CLIPBOARD, last, (event) => {
      event.setReturnValue(this._hook_isSupportClipboard())
      event.stopImmediatePropagation()
    })

    // Comes after the storage listeners, so that a read or write sent as a command finds its
    // handler, and before the lines that copy the id and the flag.
    this.genSdkUserId()
    this.sdk.channelInfo._sdkUserId = this.sdkUserId
    this.sdk.channelInfo.isNewUser = this.isNewUser
    console.log('QXChannelModuleBase.init isNewUser:', this.isNewUser)
  }

  /** The id lives as long as the channel's storage keeps it. */
  private genSdkUserId(): void {
    const { s_sdk_cop_game_id: gameId, s_sdk_cop_channel_id: channelId } = QXSdkConfig.getConfig()
    // The key holds the game id but not the channel id. A stored id therefore survives a change of
    // channel and keeps its old ending.
    const key = `mUserId_${gameId}`
    const stored = QXStorageManager.getInstance().getStorage(key)
    // An empty stored text counts as missing, just like null.
    this.isNewUser = !stored
    // With game 1 and channel 0 a new id reads "1_", the random part, "_0".
    this.sdkUserId = stored || `${gameId}_${createRandomUserId()}_${channelId}`
    if (this.isNewUser) QXStorageManager.getInstance().setStorage(key, this.sdkUserId)
  }
}
