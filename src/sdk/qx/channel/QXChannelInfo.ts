/*
 * Holds what is known about the running channel as plain mutable fields and builds two answers
 * from them, a full response and a small base record. Both mix in settings that are read from
 * QXSdkConfig at the moment of the call, so they reflect the fields and settings of that moment. A
 * separate set of named flags tells whether preparation is over. Creating an instance also
 * subscribes it to the shared bus, where it contributes the full response as a section of the
 * debug panel.
 */
import { QXEventDispatcher } from '../bus/QXEventDispatcher'
import { contribute, label, newLine } from '../checker/CheckerItem'
import { QXSdkConst } from '../QXSdkConst'
import { QXSdkConfig } from '../settings/QXSdkConfig'
import { describeSetting } from '../settings/secrets'

export interface PayPoint {
  proName: string
  /** In hundredths of the currency unit. */
  price: string
  payCode: number
}

/** Another game that the channel promotes. */
export interface JumpInfoEntry {
  index: string
  /**
   * Not copied into the full response, which passes on only index, url, rewards and bReceived.
   */
  id?: string
  url: string
  bReceived?: boolean
  /** Pairs of item and count. */
  rewards?: [number, number][]
}

/** What the running channel is and can do. The channel module fills it, the game gets it at its start. */
export class QXChannelInfo {
  /** JSON text of the remote configuration in force. */
  copInfo = '{}'
  payInfo: Record<string, PayPoint> = {}
  jumpInfo: JumpInfoEntry[] = []
  channelName = 'default'
  /**
   * Kept with its letter case; the full response lowers it, the base record passes it on
   * unchanged.
   */
  appName = ''
  isSupportRecordShare = false
  isPayEnabled = false
  isShareEnabled = false
  isUseSdkRank = false
  isShowUrlAdIcon = false
  cardType = 0
  isThirdExit = false
  isAbout = false
  isMoreGame = false
  isQXMoreGame = false
  isSupportClipboardData = false
  isSupportInstallShortcut = false
  isSupportFindMinigames = false
  findMinigamesImageUrl = ''
  isSupportRecommendationBtn = false
  is4399Watermark = false
  /** The user id that the game and the statistics report. */
  uuid = ''
  sdcardPath = ''
  packageVersion = ''
  copChannelId = ''
  qxsdkVersion = ''
  cdkChannelId = ''
  channelUserId = ''
  /** In design pixels. */
  referenceBannerHeight: number = QXSdkConst.DEFAULT_REFERANCE_BANNER_HEIGHT
  isNewUser = true
  loginDays = 0
  _sdkUserId = ''
  isSupportPasterAdv = false
  gameLanguage = ''
  isSupportChannelMoreGameBox = false
  isSupportChannelBlockAd = false
  isSupportSubscribe = false
  isSupportColorSign = false
  isSupportGridAd = false
  isSupportVideoRank = false
  isSupportFavoriteGuide = false
  isSupportFollowOfficialAccount = false

  private preparationFlags = new Set<string>()

  constructor() {
    const command = QXSdkConst.CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG
    // PRIORITY_NONE is the lowest priority that addListener accepts; anything below it would
    // remove the listener. The section therefore follows those of listeners with a higher
    // priority. The callback is a new closure for each instance, so the bus does not treat a
    // second instance as a duplicate.
    QXEventDispatcher.getInstance().addListener(command, QXSdkConst.PRIORITY_NONE, (event) => {
      // Names are unique keys, so the comparison needs no case for equality. It goes by character
      // code: "is4399Watermark" comes before "isAbout", since digits precede capitals.
      const data = Object.entries(this.toResponseData()).sort(([a], [b]) => (a < b ? -1 : 1))
      const text = data.map(([name, value]) => `${describeSetting(name, value)}\n`).join('')
      // A plain setReturnValue would replace the entries gathered so far and end the collection
      // here.
      contribute(event, [newLine, label('渠道信息:'), newLine, { type: 'labelArea', text }, newLine])
    })
  }

  /** Holds the game's start back until the flag is removed or the wait runs out. */
  addPreparationFlag(name: string): void {
    // A set, not a counter: adding the same name twice still needs only one removal, so
    // independent waits need different names.
    this.preparationFlags.add(name)
  }

  removePreparationFlag(name: string): void {
    this.preparationFlags.delete(name)
  }

  getPreparationFlags(): string[] {
    // A copy, so a caller can neither change the flags nor see later changes through it.
    return [...this.preparationFlags]
  }

  isReady(): boolean {
    // True as well when no flag was ever added, and it turns false again if one is added later.
    return this.preparationFlags.size === 0
  }

  /** The answer to the game's "/c/setVersion". */
  toResponseData() {
    const settings = QXSdkConfig.getConfig()
    // Building the answer also changes the field: a configured height, even 0, overwrites it, and
    // only a null or undefined setting leaves it alone. With 100 in the field and 120 configured,
    // both the field and the answer become 120.
    this.referenceBannerHeight = settings.i_sdk_adv_reference_banner_height ?? this.referenceBannerHeight
    return {
      copInfo: this.copInfo,
      cardType: this.cardType,
      isThirdExit: this.isThirdExit,
      isAbout: this.isAbout,
      payInfo: this.payInfo,
      isMoreGame: this.isMoreGame,
      isQXMoreGame: this.isQXMoreGame,
      uuid: this.uuid,
      sdcardPath: this.sdcardPath,
      packageVersion: this.packageVersion,
      copChannelId: this.copChannelId,
      qxsdkVersion: this.qxsdkVersion,
      isShowUrlAdIcon: this.isShowUrlAdIcon,
      cdkChannelId: this.cdkChannelId,
      isPayEnabled: this.isPayEnabled,
      isShareEnabled: this.isShareEnabled,
      isUseSdkRank: this.isUseSdkRank,
      isSupportRecordShare: this.isSupportRecordShare,
      isSupportInstallShortcut: this.isSupportInstallShortcut,
      isSupportClipboardData: this.isSupportClipboardData,
      isSupportFindMinigames: this.isSupportFindMinigames,
      findMinigamesImageUrl: this.findMinigamesImageUrl,
      isSupportRecommendationBtn: this.isSupportRecommendationBtn,
      is4399Watermark: this.is4399Watermark,
      appName: this.appName.toLowerCase(),
      jumpInfo: this.validJumps(),
      channelUserId: this.channelUserId,
      referenceBannerHeight: this.referenceBannerHeight,
      isNewUser: this.isNewUser,
      loginDays: this.loginDays,
      isSupportPasterAdv: this.isSupportPasterAdv,
      gameLanguage: this.gameLanguage,
      isSupportChannelMoreGameBox: this.isSupportChannelMoreGameBox,
      isSupportChannelBlockAd: this.isSupportChannelBlockAd,
      isSupportSubscribe: this.isSupportSubscribe,
      isSupportGridAd: this.isSupportGridAd,
      isSupportVideoRank: this.isSupportVideoRank,
      isSupportFavoriteGuide: this.isSupportFavoriteGuide,
      isSupportFollowOfficialAccount: this.isSupportFollowOfficialAccount,
      customerServiceInfo: settings.t_customer_service_info,
    }
  }

  /**
   * Carries channelName, which the full response lacks. The licence switch is true for the number
   * 1 only; a missing setting gives false.
   */
  toBaseChannelInfoData() {
    const settings = QXSdkConfig.getConfig()
    return {
      gameName: settings.s_game_name,
      gameLanguage: this.gameLanguage,
      channelName: this.channelName,
      appName: this.appName,
      isShowLicenceInfo: settings.i_sdk_licence_info_mode === 1,
    }
  }

  private validJumps() {
    // Returning an empty array drops an entry, so one bad entry costs a warning and the others
    // still go out. The defaults give the receiver a list and a boolean when the fields are
    // undefined.
    return this.jumpInfo.flatMap((entry) => {
      const { index, url, rewards = [], bReceived = false } = entry
      // Both must be non-empty text; an index of "0" passes, because it is a string.
      if (index && url) return [{ index, url, rewards, bReceived }]
      console.warn('QXChannelInfo.toResponseData jump data error!', entry)
      return []
    })
  }
}
