import { GameGlobal } from '../core/GameGlobal'
import { Timer } from '../core/Timer'

export function tip(text: string): void {
  GameGlobal.sendMsg('UI_SHOW_TIP', text)
}

/** For developers: simulates the platform's answers, or every advert, in a build that is no test build. */
export const simulated = { platform: false, adverts: false }

export function isPlatformSimulated(): boolean {
  return GameGlobal.H5_TEST || simulated.platform
}

/** Gives a simulated answer after some seconds, besides whatever the platform itself says. */
export function simulate(seconds: number, answer: () => void, isOn = isPlatformSimulated()): void {
  if (isOn) Timer.callLater(seconds, answer)
}
