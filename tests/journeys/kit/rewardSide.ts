import { db } from '../../../src/data/config/db'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import { mgrRole } from '../../../src/data/role/mgrRole'
import { mgrAdv } from '../../../src/sdk/mgrAdv'

export const countOf = (itemId: string): number => DataManagerHub.mItem.getItemCount(itemId)
export const give = (itemId: string, count = 1): void => void DataManagerHub.mItem.addItem(itemId, count)
export const partsOf = (suitId: string): string[] => db.get_suit_db(suitId)!.parts
export const bondedDoll = () => mgrRole.contractIndex

/** Makes these the quests of the day, in this order. */
export function setDailyQuests(questIds: string[]): void {
  for (const id of DataManagerHub.mQuest.getQuestByType(8)) DataManagerHub.mQuest.cancel(id)
  for (const id of questIds) DataManagerHub.mQuest.accept(id)
}
export const finishQuest = (questId: string): void => DataManagerHub.mQuest.finishQuest(questId)

/** No film of this name can be had any more. */
export function useUpFilms(name: string): void {
  const { getActive, checkActive } = mgrAdv
  mgrAdv.getActive = (...args) => args[0] !== name && getActive.apply(mgrAdv, args)
  mgrAdv.checkActive = (...args) => args[0] !== name && checkActive.apply(mgrAdv, args)
}
