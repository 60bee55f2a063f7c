import { inGame, sideOf } from './inGame'
import type { Player } from './Player'
import type * as rewardSide from './rewardSide'

export const COINS = '1001'
export const DIAMONDS = '1000'
export const rewards = sideOf<typeof rewardSide>('tests/journeys/kit/rewardSide.ts')

export const countOf = (player: Player, itemId: string): Promise<number> => rewards(player.page, 'countOf', itemId)

/** Closes the dialog that shows what she got, without its film, and looks on for a moment; gives that. */
export async function thank(player: Player, seconds = 0.6): Promise<{ itemId: string; count: number }> {
  await player.sees('PanelItemGet')
  // Else a box that is ticked by chance decides whether the button plays the film.
  await inGame(player.page, 'setCop', { b_adv_reward_confirm: 0, b_adv_delay: 0 })
  await player.pass(0.8)
  const item = await player.ask('value', 'PanelItemGet.context.item')
  const hasOk = await player.ask('rect', 'PanelItemGet.buttonOk')
  await player.tap(hasOk ? 'PanelItemGet.buttonOk' : 'PanelItemGet.buttonClose')
  await player.pass(seconds)
  return { itemId: item.itemId, count: item.count }
}

/** Agrees to a dialog; gives its words. */
export async function agree(player: Player): Promise<string> {
  await player.settled('PanelDialog.buttonYes')
  const words = await player.ask('value', 'PanelDialog.descLabel.text')
  await player.tap('PanelDialog.buttonYes')
  await player.pass(0.6)
  return words
}
