import { channelHooks, hooks, requests, results } from './commands'

/** The SDK's command texts and shared constants. */
export const QXSdkConst = {
  ...requests,
  ...results,
  ...hooks,
  ...channelHooks,

  /** Registering with it takes a listener away: so a module is switched off in one place. */
  PRIORITY_DISABLE: -2,
  PRIORITY_NONE: -1,

  CONSOLE_OUTPUT_LEVEL_WARN: 1,
  CONSOLE_OUTPUT_LEVEL_ERROR: 1,
  CONSOLE_OUTPUT_LEVEL_LOG: 2,
  CONSOLE_OUTPUT_LEVEL_INNER_DEBUG: 3,
  /** The SDK's own tracing; follows the debug mode of the settings. */
  B_INNER_DEBUG: false as boolean,

  COP_RETRY_TIME_SEC: 30,
  DEFAULT_REFERANCE_BANNER_HEIGHT: 200,
  STATIS_UPLOAD_SINGLE_REQUEST_MAX_COUNT: 100,
  ADV_FAIL_TIP_NOAD: '暂时无法播放广告',
  ADV_FAIL_TIP_BUSY: '广告准备中，请稍后再试',

  // Tables of the statistics service.
  STATIS_TYPE_BASE_INFO: '1',
  STATIS_TYPE_PAY_INFO: '2',
  STATIS_TYPE_ADV_INFO: '3',
  STATIS_TYPE_COP_REQUEST: '4',
  STATIS_TYPE_USER_EVENT: '5',
  STATIS_TYPE_COIN_CHANGE_EVENT: '5',
  STATIS_TYPE_ONLINE_TIME: '6',
  STATIS_TYPE_POINT_EVENT: '7',
  STATIS_TYPE_COMMON_EVENT: '7',
  STATIS_TYPE_LEVEL_START_EVENT: '8',
  STATIS_TYPE_LEVEL_COMPLETE_EVENT: '9',
  STATIS_TYPE_ITEM_BUY: '10',
  STATIS_TYPE_BUY_ACTION: '11',
  STATIS_TYPE_VIDEO_POINT_EVENT: '12',

  // First elements of the lists sent with "/c/statvaneServer" ...
  STATIS_USER_EVENT_GAME_LEVEL_START: 'gameLevelStart',
  STATIS_USER_EVENT_GAME_LEVEL_COMPLETE: 'gameLevelComplete',
  STATIS_USER_EVENT_GAME_COIN_ADD: 'gameCoinAdd',
  STATIS_USER_EVENT_GAME_COIN_LOST: 'gameCoinLost',
  STATIS_USER_EVENT_BUY_ACTION: 'buyAction',
  STATIS_USER_EVENT_ITEM_BUY: 'itemBuy',
  STATIS_USER_EVENT_COMMON_EVENT: 'commonEvent',
  STATIS_USER_EVENT_COMMON_EVENT_MULTI_FIELD: 'commonEventMultiField',
  STATIS_USER_EVENT_POINT_EVENT: 'pointEvent',
  // ... and with "/c/postStatvane".
  STATIS_USER_ACTION_EVENT_LEVEL_START: 'levelStart',
  STATIS_USER_ACTION_EVENT_LEVEL_COMPLETE: 'levelComplete',
  STATIS_USER_ACTION_EVENT_COIN_CHANGE: 'coinChange',
  STATIS_USER_ACTION_EVENT_ITEM_BUY: 'itemBuy',
  STATIS_USER_ACTION_EVENT_BUY_ACTION: 'buyAction',
  STATIS_USER_ACTION_EVENT_COMMON_EVENT: 'commonEvent',
  STATIS_USER_ACTION_EVENT_VIDEO_POINT_EVENT: 'videoPointEvent',

  // Numbers behind an advert's failure text; most are for channel modules.
  ADV_ERR_CODE_CONSECUTIVE_FAIL: -100,
  ADV_ERR_CODE_CDING: -101,
  ADV_ERR_CODE_NATIVE_ID_ERROR: -102,
  ADV_ERR_CODE_NATIVE_DATA_ERROR: -102,
  ADV_ERR_CODE_CAN_NOT_PLAY: -103,
  ADV_ERR_CODE_NOT_INITED: -104,
  ADV_ERR_CODE_UNKNOWN: -105,
  ADV_ERR_CODE_SHARE_NO_CALLBACK: -106,
  ADV_ERR_CODE_SHARE_FAIL: -107,
  ADV_ERR_CODE_ADOBJ_NULL: -108,
  ADV_ERR_CODE_ADV_TYPE_CD: -109,
  ADV_ERR_CODE_ADV_TYPE_DAILY_LIMIT: -110,
}
