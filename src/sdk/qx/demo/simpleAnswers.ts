/*
 * Two tables sort the platform commands of the demo by how they can be simulated. An entry of the
 * first pairs a request with its result command, the question for the tester, and the extra
 * members of the answer, so a command of this kind needs only a new entry. The second maps a
 * command to the word that its alert shows. No command constant stands in both tables.
 */
import { QXSdkConst } from '../QXSdkConst'

/**
 * Confirming stands for the good outcome and cancelling for the other, as the prompts spell out.
 * An empty member list describes a result of nothing but its code, as for the login state.
 */
interface SimpleAnswer {
  /**
   * The command sent by the game; each constant appears in one entry.
   */
  request: string
  /**
   * Written out for each entry because it cannot be derived from the request: CMD_OPEN_SHARE is
   * answered by CMD_SHARE_RESULT, while the others add _RESULT to the request's constant.
   */
  result: string
  /** What the tester is asked to decide. */
  prompt: string
  /** Members of the result besides its code; "userDataText" sends the empty text when the request had none. */
  members: ('msg' | 'userData' | 'userDataText')[]
}

/** Commands whose simulation is one decision and one result. */
export const simpleAnswers: SimpleAnswer[] = [
  {
    request: QXSdkConst.CMD_OPEN_SHARE,
    result: QXSdkConst.CMD_SHARE_RESULT,
    prompt: '模拟分享 确定（成功） 取消（失败）',
    members: ['msg', 'userDataText'],
  },
  {
    request: QXSdkConst.CMD_USER_LOGIN,
    result: QXSdkConst.CMD_USER_LOGIN_RESULT,
    prompt: '模拟用户登录 确定（成功） 取消（失败）',
    members: ['userDataText'],
  },
  {
    request: QXSdkConst.CMD_USER_LOGIN_REPORT,
    result: QXSdkConst.CMD_USER_LOGIN_REPORT_RESULT,
    prompt: '模拟用户数据上报 确定（成功） 取消（失败）',
    members: ['userDataText'],
  },
  {
    request: QXSdkConst.CMD_USER_IS_LOGIN,
    result: QXSdkConst.CMD_USER_IS_LOGIN_RESULT,
    prompt: '模拟用户登录状态 确定（已登录） 取消（未登录）',
    members: [],
  },
  {
    request: QXSdkConst.CMD_LOGIN_OUT,
    result: QXSdkConst.CMD_LOGIN_OUT_RESULT,
    prompt: '模拟用户登出 确定（已登录） 取消（未登录）',
    members: [],
  },
  {
    request: QXSdkConst.CMD_SAVE_RANK_DATA,
    result: QXSdkConst.CMD_SAVE_RANK_DATA_RESULT,
    prompt: '模拟上传排行榜数据 确定（成功） 取消（失败）',
    members: ['msg'],
  },
  {
    request: QXSdkConst.CMD_SHARE_GAME_VIDEO,
    result: QXSdkConst.CMD_SHARE_GAME_VIDEO_RESULT,
    prompt: '模拟分享视频 确定（成功） 取消（失败）',
    members: ['msg', 'userData'],
  },
  {
    request: QXSdkConst.CMD_ADD_GAME_TO_MY_FAVORITE,
    result: QXSdkConst.CMD_ADD_GAME_TO_MY_FAVORITE_RESULT,
    prompt: '模拟添加到收藏 确定（成功） 取消（失败）',
    members: ['msg', 'userData'],
  },
  {
    request: QXSdkConst.CMD_GET_USER_INFO_MSG,
    result: QXSdkConst.CMD_GET_USER_INFO_MSG_RESULT,
    prompt: '模拟微信授权？ 确定（成功） 取消（失败）',
    members: ['msg'],
  },
  {
    request: QXSdkConst.CMD_INSTALL_SHORTCUT,
    result: QXSdkConst.CMD_INSTALL_SHORTCUT_RESULT,
    prompt: '模拟添加快捷键图标 确定（成功） 取消（失败）',
    members: ['msg', 'userData'],
  },
  {
    request: QXSdkConst.CMD_FOLLOW_OFFICIAL_ACCOUNT,
    result: QXSdkConst.CMD_FOLLOW_OFFICIAL_ACCOUNT_RESULT,
    prompt: '模拟关注抖音号 确定（成功） 取消（失败）',
    members: ['msg', 'userData'],
  },
]

/** Commands that have no simulation, with the word that the alert shows. */
export const unsupported: Record<string, string> = {
  [QXSdkConst.CMD_OPEN_MORE_GAME]: 'openMoreGame',
  [QXSdkConst.CMD_OPEN_QX_MORE_GAME]: 'openQxMoreGame',
  [QXSdkConst.CMD_OPEN_JF]: 'openJf',
  [QXSdkConst.CMD_CALL_PHONE]: 'CallPhone',
  [QXSdkConst.CMD_QX_WEB_VIEW]: 'QxWebView',
  [QXSdkConst.CMD_EXIT_GAME]: 'ExitGame',
}
