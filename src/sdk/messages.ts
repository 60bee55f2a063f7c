import type { AdvUserData, NativeAdvert } from './AdvUserData'

declare module '../core/MsgHandler' {
  interface Messages {
    ADV_SHOW_SUC: AdvUserData
    ADV_SHOW_FAIL: AdvUserData
    ADV_CLICK_SUC: AdvUserData
    NATIVE_ADV_LOADED: NativeAdvert
    ADV_CLOSE_NATIVE_BANNER: void
    READY_OPEN_NEW_BANNER: { bannerAdvName: string | undefined }
    SDK_EXIT_GAME: void
    SDK_VIDEO_VISIBLE: boolean
    SDK_LOGIN_STATE: boolean
    SDK_LOGIN_RESULT: boolean
    SDK_COP_CHANGED: unknown
    /** The id of a good that was paid for in an earlier run. */
    SDK_PRE_PAY: string
    SDK_VIDEO_SHARE_SUC: void
    SDK_VIDEO_SHARE_FAIL: void
    // These carry the words that the caller gave to the request.
    SDK_SHARE_SUC: unknown
    SDK_SHARE_FAIL: unknown
    SDK_INSTALL_SHORTCUT_SUC: unknown
    SDK_JUMP_GAME_SUC: unknown
    SDK_JUMP_GAME_REWARD: unknown
    SDK_JUMP_TO_VIDEO_VIEW_SUC: unknown
    // These carry what the platform has answered.
    SDK_GET_SHORTCUT_STATE_SUC: { state: unknown; bHasPrompt: unknown; userData: unknown }
    SDK_OPEN_JUMP_RESULT: { jumpInfo: any; type: any }
    SDK_GET_RANK_DATA_RESULT: { rankType: any; videoTag: string | undefined; list: any }
    MSG_ON_ADD_SUBSCRIBE_RESULT: { successTempleteIds: unknown; msg: unknown }
    SDK_FOLLOW_OFFICIAL_ACCOUNT_SUC: unknown
    SDK_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE_SUC: unknown
  }
}
