import { ColorEggGroup } from '../../data/activities/ColorEgg'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import { ItemId } from '../../data/ids/ItemId'
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import { mgrDailyQuest } from '../../data/activities/mgrDailyQuest'
import { mgrSign } from '../../data/activities/mgrSign'
import { mgrSuit } from '../../data/outfits/mgrSuit'
import { mgrAdv } from '../../sdk/mgrAdv'

/** Activities with rules of their own say here whether something waits in them. */
export const waiting: { contests?: () => boolean; dream?: () => boolean; blindBox?: () => boolean } = {}

const VOTE = '1014'
const has = (itemId: string) => DataManagerHub.mItem.enoughItem(itemId, 1)
const isActive = (advName: string) => mgrAdv.getActive(advName)

function hasQuestReward(): boolean {
  if (mgrDailyQuest.hasCommitQuest()) return true
  return !mgrDailyQuest.isDailyAward && mgrDailyQuest.getCompleteCount() >= db.game_cnf.daily_quest_count
}

/** Seconds after which the sign-in is looked at again. */
const SIGN_PAUSE = 60

/** The red dots of the main screen: by the node that carries one, what it tells, and how often it is asked again. */
export const badges: Record<string, { isShown: () => boolean; interval?: number }> = {
  buttonDaily: { isShown: hasQuestReward },
  buttonSign: { isShown: () => mgrSign.canGetAward(), interval: SIGN_PAUSE },
  settingBox: { isShown: () => mgrSign.canGetAward(), interval: SIGN_PAUSE },
  buttonChallenge: {
    isShown: () => has(VOTE) || isActive('free_like') || isActive('pvp') || (waiting.contests?.() ?? false),
  },
  buttonEntrust: { isShown: () => has(ItemId.ENTRUST_TICKET) || isActive('weituo') },
  buttonDream: { isShown: () => waiting.dream?.() ?? false },
  buttonBox: { isShown: () => waiting.blindBox?.() ?? false },
  buttonSuit: { isShown: () => mgrSuit.hasAwardSuit() },
  spriteClassRoom: {
    isShown: () => mgrColorEgg.getAllQuest(ColorEggGroup.CLASS).some((id) => mgrColorEgg.isAward(id)),
  },
}
