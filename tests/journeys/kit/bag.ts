import type { Player } from './Player'
import { inGame } from './inGame'

/** Counts by item id. */
export const bagOf = (player: Player) => inGame(player.page, 'bag')

/** Outfit parts that are in the second bag and not in the first. */
export const newParts = (before: Record<string, number>, after: Record<string, number>): string[] =>
  Object.keys(after).filter((id) => /^\d{5}$/.test(id) && after[id] && !before[id])

/** A remote configuration under which no tick box makes "OK" play a film, and the cat does not ask in. */
export const PLAIN_OK = { b_adv_reward_confirm: 0, cat_ratios: [] }

/** A remote configuration under which a film is offered wherever there may be one, also under every reward. */
export const ALL_FILMS = { ad_video_ratios: Array<number>(99).fill(100) }

/** One under which none is offered, not even before a small game. */
export const NO_FILMS = { ad_video_ratios: Array<number>(99).fill(0) }

/** Puts away the dialogs of received items, one after another. */
export async function takeItems(player: Player): Promise<void> {
  await player.sees('PanelItemGet')
  while ((await player.ask('panels')).includes('PanelItemGet')) {
    await player.pass(0.6)
    for (const button of ['buttonOk', 'buttonAdvThank', 'buttonClose']) {
      if (!(await player.ask('rect', `PanelItemGet.${button}`))) continue
      await player.tap(`PanelItemGet.${button}`)
      await player.pass(0.6)
      break
    }
  }
}
