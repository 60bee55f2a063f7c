import { MgrBase } from '../core/MgrBase'
import { cop } from '../data/config/cop'
import { SDKBridge } from './SDKBridge'
import { mgrI18n } from '../core/texts/mgrI18n'

/** The platform's services that are one command each; `mgrSdk` has them all. */
export class SdkRequests extends MgrBase {
  static addSubscribe(templateIds: unknown, isNotFromClick = false): void {
    SDKBridge.sendToSdk('/c/addSubscribe', { userData: '', templateIds, isNotFromClick })
  }

  static addGameToMyFavorite(typeId = 0, content = mgrI18n.getText('prompts.20'), userData = ''): void {
    SDKBridge.sendToSdk('/c/addGameToMyFavorite', { typeId, content, userData })
  }

  static getShortcutState(userData = ''): void {
    SDKBridge.sendToSdk('/c/getShortcutState', { userData })
  }

  static getRankData(dataNum: number, rankName: string, order: number, rankType: number, videoTag = ''): void {
    SDKBridge.sendToSdk('/c/getRankData', { dataNum, rankName, order, rankType, videoTag })
  }

  static jumpToVideoView(videoId: string, userData = ''): void {
    SDKBridge.sendToSdk('/c/jumpToVideoView', { videoId, userData })
  }

  static followOfficialAccount(): void {
    SDKBridge.sendToSdk('/c/followOfficialAccount', {})
  }

  static getFollowOfficialAccountState(): void {
    SDKBridge.sendToSdk('/c/getFollowOfficialAccountState', {})
  }

  static openCrossRecommend(left: number, top: number, typeId = 0): void {
    SDKBridge.sendToSdk('/c/openRecommendation', { typeId, style: { left, top } })
  }

  static closeCrossRecommend(): void {
    SDKBridge.sendToSdk('/c/closeRecommendation', {})
  }

  static setClipboardData(clipboardData: string, userData = ''): void {
    SDKBridge.sendToSdk('/c/setClipboardData', { clipboardData, userData })
  }

  static getClipboardData(userData = ''): void {
    SDKBridge.sendToSdk('/c/getClipboardData', { userData })
  }

  static saveUserData(userData: string): void {
    SDKBridge.sendToSdk('/c/saveUserData', { userData })
  }

  static getUserData(): void {
    SDKBridge.sendToSdk('/c/getUserData', {})
  }

  static openMoreGame(): void {
    SDKBridge.sendToSdk('/c/openMoreGame', {})
  }

  static openQxMoreGame(): void {
    SDKBridge.sendToSdk('/c/openQxMoreGame', {})
  }

  static openJf(): void {
    SDKBridge.sendToSdk('/c/openJf', {})
  }

  static callPhone(phoneNum: string): void {
    SDKBridge.sendToSdk('/c/callPhone', { phoneNum })
  }

  static openWebView(url: string): void {
    SDKBridge.sendToSdk('/c/qxWebView', { url })
  }

  static get isUrlNotice(): boolean {
    return Boolean(cop.url_notice)
  }

  static openUrlNotice(): void {
    if (this.isUrlNotice) this.openWebView(cop.url_notice)
  }

  static openReview(): void {
    SDKBridge.sendToSdk('/c/openInviteComment', {})
  }

  static openMoreWonderful(): void {
    SDKBridge.sendToSdk('/c/jumpLeisureSubject', {})
  }

  static opentChannelMoreGameBox(): void {
    SDKBridge.sendToSdk('/c/openChannelMoreGameBox', {})
  }

  static miniGameTrackEvent(eventName: string): void {
    SDKBridge.sendToSdk('/c/miniGameTrackEvent', { eventName })
  }
}
