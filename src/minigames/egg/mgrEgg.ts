import { FileRecord } from '../../core/FileRecord'
import { MgrBase } from '../../core/MgrBase'
import { db } from '../../data/config/db'
import { ItemId } from '../../data/ids/ItemId'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import type { ItemCount } from '../../data/progress/ItemManager'

const COUNT_KEY = 'egg_count'

/** Counts the gift eggs of the day: the first ones hold diamonds, later ones coins. */
export class mgrEgg extends MgrBase {
  static override onload(): void {
    if (DataManagerHub.mSwitch.dailyActive) this.eggCount = 0
  }

  static get eggCount(): number {
    return FileRecord.getData<number>(COUNT_KEY) ?? 0
  }
  static set eggCount(count: number) {
    FileRecord.setData(COUNT_KEY, count)
  }

  static get isEggDiamond(): boolean {
    return this.eggCount < db.cop.egg_diamond_count
  }

  /** Counts an egg and tells what it holds; the caller puts that into the bag. */
  static openEgg(): ItemCount {
    const prize = this.isEggDiamond ? { itemId: ItemId.DIAMOND, count: 10 } : { itemId: ItemId.COIN, count: 1000 }
    this.eggCount++
    return prize
  }
}
