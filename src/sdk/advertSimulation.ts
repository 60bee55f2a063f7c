/*
 * Answers advert requests without a platform: a one-second timer calls the receiver's result
 * methods with code 1 and the request's userData text unchanged, which lets the receiver match the
 * answer to its placement and params.
 */
import { GameGlobal } from '../core/GameGlobal'
import { MathUtil } from '../core/util/MathUtil'
import { Timer } from '../core/Timer'
import type { AdvRow } from '../data/tables/items'
import type { NativeData } from './AdvUserData'
import { gameLink } from './gameLink'

interface Receiver {
  onAdvShowResult_V6(result: { code: number; userData: string }): void
  openNativeAdvResult(result: { code: number; userData: string; nativeData: NativeData }): void
  clickAdvResult_V6(result: { code: number; userData: string }): void
}

/**
 * Relies on MathUtil.random(n) giving whole numbers from 1 to n; the minus one makes an index of
 * them.
 */
const pick = <T>(...values: T[]): T => values[MathUtil.random(values.length) - 1]!

/** Test builds: every advert succeeds after a second, with content to lay out. */
export function simulateAdvert(row: AdvRow, userData: string, receiver: Receiver): void {
  if (row.advType === 'banner' && GameGlobal.H5_TEST) gameLink.openTestBanner()
  Timer.callLater(1, () => {
    GameGlobal.sendMsg('UI_SHOW_TIP', `[debug]:弹出[${row.desc}]成功`)
    // The show result goes first, so mgrAdv has already ended and counted the advert when the
    // native content follows, which is sent for each advType.
    receiver.onAdvShowResult_V6({ code: 1, userData })
    const nativeData = {
      url: pick('res/ui/pnl_chn/games1/1.png', 'res/ui/pnl_chn/games1/2.png'),
      desc: pick('原生内容', '一起来玩吧', '今天也要美美的'),
      title: pick('原生标题', '新的游戏'),
      targetTitle: '查看详情',
    }
    receiver.openNativeAdvResult({ code: 1, userData, nativeData })
  })
}

/**
 * Only success is played; in mgrAdv a code 1 becomes ADV_CLICK_SUC.
 */
export function simulateNativeClick(userData: string, receiver: Receiver): void {
  Timer.callLater(1, () => receiver.clickAdvResult_V6({ code: 1, userData }))
}
