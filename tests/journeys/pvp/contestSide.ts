import { mgrPvp } from '../../../src/contests/pvp/mgrPvp'
import { cop } from '../../../src/data/config/cop'
import { mgrPart } from '../../../src/data/outfits/mgrPart'
import { calcOutfitScore } from '../../../src/data/outfits/partScore'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import { PanelCatDialog } from '../../../src/meta/dialogs/PanelCatDialog'

/** What the contests' journeys do and ask inside the served game. */

export const countOf = (itemId: string): number => DataManagerHub.mItem.getItemCount(itemId)

/** The next rival has about so many points more than the outfit that the player wears. */
export function letRivalLeadBy(points: number): void {
  const game = mgrPvp.curLevelDb!
  game.score = Math.floor(calcOutfitScore(mgrPart.partsWear, game).totalScore) + points
}

/** Item dialogs lead to no film and to no invitation by chance. */
export function plainDialogs(): void {
  Object.assign(cop, { b_adv_reward_confirm: 0, b_adv_delay: 0 })
  PanelCatDialog.nextTime = Infinity
}

export const standing = () => ({
  series: mgrPvp.curLevelStates.map((state) => '?.WL'[state]).join(''),
  tickets: mgrPvp.curFreeTicket,
  crystals: countOf('1006'),
})
