import type { Player } from '../kit/Player'

const PICKER = 'PanelShoeSelect.picker'

/** Picks the princess in the first cell; her own sole, vamp and decoration, but another's at the step `wrongAt`. */
export async function buildShoe(player: Player, wrongAt?: number, afterPick?: () => Promise<void>): Promise<void> {
  await player.settled(`${PICKER}.shoePartItems.0`)
  const offers: Record<number, string[]> = await player.ask('value', `${PICKER}.datas`)
  const princess = offers[0]![0]
  for (const step of [0, 1, 2, 3]) {
    await player.untilValue(`${PICKER}.curShoePartType`, step)
    const cell = offers[step]!.findIndex((suit) => (suit === princess) !== (step === wrongAt))
    await player.tapWhenStill(`${PICKER}.shoePartItems.${cell}`)
    await afterPick?.()
  }
  await player.settled('PanelShoeSelect.buttonTry')
}
