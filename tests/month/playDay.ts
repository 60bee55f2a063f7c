import { GameGoalAction as Do } from '../../src/data/ids/GameGoalAction'
import { GoalAction } from '../../src/data/ids/GoalAction'
import { chance } from './Child'
import type { Child } from './Child'
import {
  careForSkin,
  compete,
  crackEgg,
  dance,
  helpCustomer,
  openBox,
  playAnyGame,
  playForFun,
  SMALL_GAMES,
  teach,
  vote,
} from './pastimes'
import type { Pastime } from './pastimes'
import { buyFromCat, getMoreCoins, scoopFish } from './shopping'

const SITTING = 20 * 60

/** What she buys for a quest, by the action that it counts; for the coins she can always play. */
const PURCHASES: Record<string, Pastime> = {
  [Do.GET_FISH]: scoopFish,
  [Do.NEW_SUIT]: scoopFish,
  [Do.BUY_CAT_SHOP]: buyFromCat,
  [Do.PART_COUNT]: (child) => buyFromCat(child) || scoopFish(child),
}
/** What else she does for a quest. */
const WAYS: Record<string, Pastime> = {
  ...PURCHASES,
  [Do.LEVEL_FINISH]: helpCustomer,
  [Do.SKINCARE]: careForSkin,
  [Do.OPEN_BOX]: openBox,
  [Do.PVP_FINISH]: compete,
  [Do.PVP_SUC]: compete,
  [Do.JIN_JI]: compete,
  [Do.ADD_LIKE]: vote,
  [Do.LOTTERY]: vote,
  [Do.CLASS_TEACHER]: teach,
  [GoalAction.LEVEL_UP]: playAnyGame,
}

export function workOn(child: Child, questId: string): boolean {
  const { db } = child.game
  const { actionId, targetId } = db.get_goal_db(db.get_quest_db(questId)!.goals[0]!)!
  return (actionId === Do.PLAY_GAME ? SMALL_GAMES[targetId!]! : WAYS[actionId]!)(child)
}

/** Whatever has a red dot on the main screen. */
function collect(child: Child): void {
  const { mQuest, mgrSign, mgrSuit, mgrDailyQuest, mgrCat } = child.game
  const dailies = mgrDailyQuest.getCurQuests()
  if (mgrSign.canGetAward()) mgrSign.getAward(false)
  if (mgrCat.getCoinPercent() >= 0.5) mgrCat.getCoin()
  for (const id of dailies) if (mQuest.isCommitable(id)) child.show(mQuest.commit(id))
  if (mgrDailyQuest.getCompleteCount() === dailies.length && !mgrDailyQuest.isDailyAward) {
    mgrDailyQuest.getDailyAward(chance(0.5) && child.watch('quest_db'))
  }
  for (const suit of mgrSuit.getHasSuits()) {
    if (!mgrSuit.isSuitAwarded(suit)) mgrSuit.getSuitAward(suit, chance(0.5) && child.watch('suit_award_db'))
  }
}

/** She never misses the film that triples the night's coins. */
function wakeDoll(child: Child): void {
  const { mgrOffline } = child.game
  const coins = mgrOffline.offlineProfit
  if (!coins) return
  const tripled = child.watch('offline_db')
  const paid = mgrOffline.tryGetOfflineProfit(tripled)!
  child.tally.coinsByFilm += paid.count - coins
  child.show(paid)
}

const followBar: Pastime = (child) => {
  const { db, mQuest } = child.game
  const quest = mQuest.getHeadMainQuest()
  if (!quest) return false
  if (!mQuest.isCommitable(quest)) {
    const isWorking = workOn(child, quest)
    const { name, goals } = db.get_quest_db(quest)!
    if (!isWorking && !(db.get_goal_db(goals[0]!)!.actionId in PURCHASES)) child.stuckOn.add(name ?? quest)
    return isWorking
  }
  child.show(mQuest.commit(quest))
  return true
}

const doDailyQuest: Pastime = (child) => {
  const { mQuest, mgrDailyQuest } = child.game
  return mgrDailyQuest.getCurQuests().some((id) => mQuest.isUpdatable(id) && workOn(child, id))
}

const daily =
  (name: string, times: number, pastime: Pastime): Pastime =>
  (child) =>
    child.feelsLike(name, times) && pastime(child)
const shop: Pastime = (child) =>
  chance(0.5) ? buyFromCat(child) || scoopFish(child) : scoopFish(child) || buyFromCat(child)

/** She does the first of these that can be done. */
const LIKINGS: Pastime[] = [
  followBar,
  (child) => child.game.mgrMangHe.count === 0 && openBox(child),
  shop,
  daily('customer', 1, helpCustomer),
  daily('coins', 1, getMoreCoins),
  daily('whim', 2, (child) =>
    [dance, crackEgg, openBox, vote, compete, playForFun][Math.floor(6 * Math.random())]!(child),
  ),
  doDailyQuest,
  playAnyGame,
]

export function playDay(child: Child, isFirst: boolean, sitting = SITTING): void {
  // The tutorial leads to her doll's skincare, and from there to the first customer.
  if (isFirst) {
    child.spend(45)
    careForSkin(child)
    helpCustomer(child)
  }
  wakeDoll(child)
  while (child.seconds < sitting) {
    const quest = child.game.mQuest.getHeadMainQuest() ?? ''
    const before = child.seconds
    collect(child)
    child.tapDialogsAway()
    LIKINGS.some((pastime) => pastime(child))
    child.tapDialogsAway()
    child.barTimes[quest] = (child.barTimes[quest] ?? 0) + child.seconds - before
  }
}
