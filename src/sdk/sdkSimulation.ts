import { GameGlobal } from '../core/GameGlobal'
import { Timer } from '../core/Timer'
import { Msg } from '../data/Msg'

export function tip(text: string): void {
  GameGlobal.sendMsg(Msg.UI_SHOW_TIP, text)
}

/** Test builds: gives a platform's answer after some seconds, besides whatever the platform itself says. */
export function simulate(seconds: number, answer: () => void): void {
  if (GameGlobal.H5_TEST) Timer.callLater(seconds, answer)
}
