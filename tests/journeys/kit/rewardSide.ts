import { db } from '../../../src/data/config/db'
import { hub } from '../../../src/data/progress/hub'
import { mgrRole } from '../../../src/data/role/mgrRole'
import { mgrAdv } from '../../../src/sdk/mgrAdv'

export const countOf = (itemId: string): number => hub.mItem.getItemCount(itemId)
export const give = (itemId: string, count = 1): void => void hub.mItem.addItem(itemId, count)
export const partsOf = (suitId: string): string[] => db.get_suit_db(suitId)!.parts
export const bondedDoll = () => mgrRole.contractIndex

/** Makes these the quests of the day, in this order. */
export function setDailyQuests(questIds: string[]): void {
  for (const id of hub.mQuest.getQuestByType(8)) hub.mQuest.cancel(id)
  for (const id of questIds) hub.mQuest.accept(id)
}
export const finishQuest = (questId: string): void => hub.mQuest.finishQuest(questId)

/** No film of this name can be had any more. */
export function useUpFilms(name: string): void {
  const { getActive, checkActive } = mgrAdv
  mgrAdv.getActive = (...args) => args[0] !== name && getActive.apply(mgrAdv, args)
  mgrAdv.checkActive = (...args) => args[0] !== name && checkActive.apply(mgrAdv, args)
}
