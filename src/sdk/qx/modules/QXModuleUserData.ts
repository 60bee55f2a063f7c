/*
 * Carries the game's save to and from a web service under the channel's user id. Each command
 * handler passes its data to a request method, whose callbacks turn the reply, a refusal or a
 * failed request into the game's result command. The service reports success with code 0, whereas
 * the game is told 1.
 */
import type { QXEvent } from '../bus/QXEvent'
import { QXSdkConst } from '../QXSdkConst'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { httpGet, httpPost } from '../tools/http'
import { parseObject } from '../tools/values'
import { QXModuleBase } from './QXModuleBase'

/**
 * Keeps a save at the maker's cloud service. Switched off: the service knows a player by the user id alone, which also
 * stands in statistics and logs. Before it is switched on, the service must ask for a login token.
 */
export class QXModuleUserData extends QXModuleBase {
  override init(): void {
    super.init()
    this.listen(QXSdkConst.CMD_SAVE_USER_DATA, QXSdkConst.PRIORITY_DISABLE, this.onSave)
    this.listen(QXSdkConst.CMD_GET_USER_DATA, QXSdkConst.PRIORITY_DISABLE, this.onGet)
  }

  /**
   * An arrow function held in a field keeps its "this" when init passes it on as a bare callback.
   */
  readonly onSave = (event: QXEvent): void => {
    event.stopImmediatePropagation()
    const id = this.sdk.channelInfo.uuid
    // Without an id no request is made and no result is sent; only a log line tells of it.
    if (id) this.requestUploadUserData(id, event.data.userData)
    else console.log('QXModuleUserData.onCmdSaveUserData userId not found!')
  }

  readonly onGet = (event: QXEvent): void => {
    event.stopImmediatePropagation()
    this.requestDownloadUserData(this.sdk.channelInfo.uuid)
  }

  requestUploadUserData(userId: string, data: string): void {
    const settings = QXSdkConfig.getConfig()
    // Fixes the result command, so that each outcome below supplies only code and message.
    const answer = (code: number, msg: string) => this.sdk.response(QXSdkConst.CMD_SAVE_USER_DATA_RESULT, { code, msg })
    httpPost({
      url: settings.s_sdk_user_data_save_url,
      postData: String(new URLSearchParams({ userId, data })),
      timeoutMillisecond: settings.i_net_timeout,
      success: (text) => (isSuccess(parseObject(text)) ? answer(1, '存档成功') : answer(0, '存档失败')),
      fail: () => answer(0, '存档超时'),
    })
  }

  requestDownloadUserData(userId: string): void {
    const settings = QXSdkConfig.getConfig()
    const address = settings.s_sdk_user_data_get_url
    // An empty address stays empty, so the id is not attached to nothing.
    const url = address && `${address}?userId=${encodeURIComponent(userId)}`
    console.log('QXModuleUserData.requestDownloadUserData', userId, url)
    // Failures carry an empty object as the save. So does a successful reply without data, because
    // an undefined argument takes the default.
    const answer = (code: number, msg: string, userData: unknown = {}) =>
      this.sdk.response(QXSdkConst.CMD_GET_USER_DATA_RESULT, { code, msg, userData })
    httpGet({
      url,
      timeoutMillisecond: settings.i_net_timeout,
      success: (text) => {
        const reply = parseObject(text)
        if (isSuccess(reply)) answer(1, '模拟成功', reply.data)
        else answer(0, '读取存档失败')
      },
      fail: () => answer(0, '读取存档超时'),
    })
  }
}

function isSuccess(reply: Record<string, unknown>): boolean {
  // Accepts the number and the text; a reply with no code at all is a failure.
  return reply.code === 0 || reply.code === '0'
}
