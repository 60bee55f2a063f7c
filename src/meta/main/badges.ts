import type { Node } from '../../engine/2d/Node'
import { ColorEggGroup } from '../../data/activities/ColorEgg'
import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { game_cnf } from '../../data/config/game_cnf'
import { ItemId } from '../../data/ids/ItemId'
import { mgrColorEgg } from '../../data/activities/mgrColorEgg'
import { mgrDailyQuest } from '../../data/activities/mgrDailyQuest'
import { mgrSign } from '../../data/activities/mgrSign'
import { mgrSuit } from '../../data/outfits/mgrSuit'
import { mgrMangHe } from '../../minigames/blindBox/mgrMangHe'
import { mgrDream } from '../../minigames/dream/mgrDream'
import { mgrAdv } from '../../sdk/mgrAdv'
import { UITip } from '../../ui/alerts/UITip'
import { contestWaits, mirrorWaits } from '../hubs/challenges'
import { LAST, SIGN_FILM } from '../sign/signButtons'
import type { MainScene } from './MainScene'

/** Seconds after which the sign-in is looked at again. */
const SIGN_PAUSE = 60

/** A present of the sign-in that needs no film. */
export const hasPresent = (): boolean =>
  mgrSign.canGetAward() && !(mgrSign.signData.index === LAST && mgrAdv.getActive(SIGN_FILM))

export function hasQuestReward(): boolean {
  if (mgrDailyQuest.hasCommitQuest()) return true
  return !mgrDailyQuest.isDailyAward && mgrDailyQuest.getCompleteCount() >= game_cnf.daily_quest_count
}
const canTakeOrder = () => DataManagerHub.mItem.enoughItem(ItemId.ENTRUST_TICKET, 1) || mgrAdv.getActive('weituo')
const hasBlindBox = () => (mgrMangHe.count === 0 || mgrAdv.getActive(mgrMangHe.ADVERT)) && mgrMangHe.canGetItem()

const dot = (node: Node, isShown: () => boolean, interval?: number) =>
  new UITip(node, () => (isShown() ? 0 : -1), interval)

/** The red dots of the main screen. */
export const makeBadges = (scene: MainScene) => ({
  questTip: dot(scene.buttonDaily.owner, hasQuestReward),
  signTip: dot(scene.buttonSign.owner, hasPresent, SIGN_PAUSE),
  settingBoxTip: dot(scene.settingBox, hasPresent, SIGN_PAUSE),
  challengeTip: dot(scene.buttonChallenge.owner, () => mirrorWaits() || contestWaits()),
  levelTip: dot(scene.buttonEntrust.owner, canTakeOrder),
  dreamTip: dot(scene.buttonDream.owner, () => mgrDream.isTip),
  boxTip: dot(scene.buttonBox.owner, hasBlindBox),
  suitTip: dot(scene.buttonSuit.owner, () => mgrSuit.hasAwardSuit()),
  classTip: dot(scene.spriteClassRoom, () => mgrColorEgg.hasAwardEgg(ColorEggGroup.CLASS)),
})
export type Badges = ReturnType<typeof makeBadges>
