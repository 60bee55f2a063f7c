import { sideOf } from '../kit/inGame'
import type { Player } from '../kit/Player'
import type * as contestSide from './contestSide'

export const inContest = sideOf<typeof contestSide>('tests/journeys/pvp/contestSide.ts')

/** From the main screen through the hub of challenges. */
export async function chooseChallenge(player: Player, which: 'Pvp' | 'Szz'): Promise<void> {
  await inContest(player.page, 'plainDialogs')
  await player.tapWhenStill('PanelMain.buttonChallenge')
  await player.tapWhenStill(`PanelChallengePreview.button${which}Full`)
}

/** Leaves the dress-up room in what she wears. */
export async function handInOutfit(player: Player): Promise<void> {
  await player.tapWhenStill('PanelRoom.btnOk')
  await player.tapWhenStill('PanelDialog.buttonYes')
}

/** Sees the dialog of an item and closes it, without the film that it may offer. */
export async function takeItem(player: Player, itemId: string): Promise<void> {
  await player.untilValue('PanelItemGet.context.item.itemId', itemId)
  await player.pass(0.6)
  await player.tap(`PanelItemGet.${(await player.ask('rect', 'PanelItemGet.buttonOk')) ? 'buttonOk' : 'buttonClose'}`)
  await player.until((id) => window.probe!.value('PanelItemGet.context.item.itemId') !== id, itemId)
}

export const reads = (player: Player, words: string) =>
  player.until((wanted) => window.probe!.texts().includes(wanted), words, 20)
