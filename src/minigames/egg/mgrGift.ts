import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { MgrBase } from '../../core/MgrBase'
import { Timer } from '../../core/Timer'
import { game_cnf } from '../../data/config/game_cnf'
import { DataManagerHub } from '../../data/progress/DataManagerHub'

const COUNT_KEY = 'gift_count'
const TIME_KEY = 'gift_time'

/** Rations the champion's gift eggs: a few each day, with a wait before each. */
export class mgrGift extends MgrBase {
  static override onload(): void {
    if (DataManagerHub.mSwitch.dailyActive) this.waitWith(game_cnf.gift_count)
  }

  /** Left today. */
  static get giftCount(): number {
    return FileRecord.getData<number>(COUNT_KEY) ?? game_cnf.gift_count
  }
  static get nextGiftTime(): number | undefined {
    return FileRecord.getData(TIME_KEY)
  }
  static get isDue(): boolean {
    return this.giftCount > 0 && (this.nextGiftTime ?? Infinity) <= Timer.time
  }

  /** Uses a gift up. */
  static giftFinish(): void {
    this.waitWith(Math.max(0, this.giftCount - 1))
    GameGlobal.sendMsg('EGG_FINISH')
  }

  static restartWait(): void {
    this.waitWith(this.giftCount)
  }

  private static waitWith(giftsLeft: number): void {
    FileRecord.setData(COUNT_KEY, giftsLeft)
    FileRecord.setData(TIME_KEY, Timer.time + game_cnf.gift_delta_time)
  }
}
