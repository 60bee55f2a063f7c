import { FileRecord } from '../../core/FileRecord'
import { GameGlobal } from '../../core/GameGlobal'
import { MgrBase } from '../../core/MgrBase'
import { mgrI18n } from '../../core/texts/mgrI18n'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { ItemDbFields } from '../../data/config/ItemDbFields'
import { ItemId } from '../../data/ids/ItemId'
import { ItemManager } from '../../data/progress/ItemManager'
import { mgrOutside } from '../../data/activities/mgrOutside'
import { ONE_TAP_ADVERT, ONE_TAP_SCORE } from '../../data/activities/PlayGame'
import { mgrRole } from '../../data/role/mgrRole'
import type { ItemRow } from '../../data/tables/items'
import { mgrAdv } from '../../sdk/mgrAdv'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import type { SkincareStep } from './SkincareStep'

const ADVERT_RUNS_KEY = 'mgrSkincare_endAdSkincareCount'
const RUNS_KEY = 'mgrSkincare_runCount'
const GOOD_MOOD = 0.7
/** Share of the level's mood that a run gives, by the number of boxes that its score opens. */
const MOOD_SHARES = [0, 0.5, 0.75, 1]
const PRODUCT = { type: 2, subType: 0 }

export const SKINCARE_STAGE = 7508
/** What a step counts that needs no product. */
export const BARE_HAND_SCORE = 20

/** The rules of skincare: when it may start, what its products cost and score, and the mood that it gives. */
export class mgrSkincare extends MgrBase {
  static skincareScore = 0
  static endAdSkincareCount = 0

  static override onload(): void {
    this.endAdSkincareCount = FileRecord.getData<number>(ADVERT_RUNS_KEY) ?? 0
  }

  static get isXinQingFull(): boolean {
    return DataManagerHub.mItem.getItemCount(ItemId.MOOD) >= GOOD_MOOD * (mgrRole.curRoleUpDb?.xinQingMax ?? 0)
  }

  /** Asks the player; `onStart` runs when she wants to do it by hand. */
  static checkPlayable(onStart: () => void): void {
    if (this.isXinQingFull) {
      mgrAlert.alertDialog(mgrI18n.getText('mgrSkincare.1'))
      return
    }
    const start = () => {
      onStart()
      mgrSdk.startRecordVideo()
    }
    const ask = () => mgrAlert.alertDialog(mgrI18n.getText('mgrSkincare.4'), undefined, start, GameGlobal.EMPTY_FUN)
    if (!mgrAdv.checkActive(ONE_TAP_ADVERT)) {
      ask()
      return
    }
    const watch = () => {
      mgrAdv.statisVideoClick(ONE_TAP_ADVERT)
      mgrAdv.dispatchAdv(ONE_TAP_ADVERT, { gameName: mgrI18n.getText('mgrSkincare.3') }, true)
    }
    mgrAdv.statisVideoShow(ONE_TAP_ADVERT)
    mgrAlert.alertAdvDialog(mgrI18n.getText('mgrSkincare.2'), undefined, watch, mgrI18n.getText('mgrOutside.2'), ask)
  }

  static startSkincare(): void {
    this.skincareScore = 0
    mgrSdk.tryStartRecord()
    mgrStatistics.statisOnStageStart(SKINCARE_STAGE)
  }

  /** A product is used up only now, so that who leaves in the middle of a step keeps it. */
  static finishOpt(itemId: string): void {
    const row = db.get_item_db(itemId)
    DataManagerHub.mItem.subItem(itemId, 1)
    this.skincareScore += (row && ItemDbFields.getSkincareScore(row)) ?? 0
  }

  static finishOptAll(itemId: string): void {
    DataManagerHub.mItem.setItem(itemId, 0)
  }

  /** Gives the mood of the run and tells how much it was. */
  static finishSkincare(byAdvert: boolean): number {
    const { mGoal, mItem } = DataManagerHub
    mgrStatistics.statisOnStageEnd(SKINCARE_STAGE)
    mGoal.commit(GameGoalAction.SKINCARE)
    // Goals count only while a quest asks for them.
    const runs = (FileRecord.getData<number>(RUNS_KEY) ?? 0) + 1
    FileRecord.setData(RUNS_KEY, runs)
    mgrSdk.miniGameTrackEvent(`skin_care${runs}`)

    const { xinQingMax = 0, xinQingAddition = 0 } = mgrRole.curRoleUpDb ?? {}
    const share = MOOD_SHARES[mgrOutside.getGameAwardCount(byAdvert ? ONE_TAP_SCORE : this.skincareScore)]!
    const room = Math.max(0, xinQingMax - mItem.getItemCount(ItemId.MOOD))
    const gain = Math.min(Math.trunc(xinQingAddition * share), room)
    mItem.addItem(ItemId.MOOD, gain)
    return gain
  }

  /** For coins, for diamonds, for an advert. */
  static getProducts(step: SkincareStep): ItemRow[] {
    const rows = ItemManager.getAllItem(PRODUCT.type, PRODUCT.subType, step).map((id) => db.get_item_db(id)!)
    return rows.sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
  }

  static getItemPrice(itemId: string): number {
    return mgrRole.curRoleUpDb?.[itemId as `${number}`] || (db.get_item_db(itemId)?.num1 ?? 0)
  }

  static addendAdSkincareCount(): void {
    FileRecord.setData(ADVERT_RUNS_KEY, ++this.endAdSkincareCount)
  }
}
