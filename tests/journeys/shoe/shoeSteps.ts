import { sideOf } from '../kit/inGame'
import type { Player } from '../kit/Player'
import type * as shoeSide from './shoeSide'

export const inShoe = sideOf<typeof shoeSide>('tests/journeys/shoe/shoeSide.ts')
/** Small, since it is drawn without a graphics card, and tall, where the gem lies lowest. */
export const PHONE = { width: 240, height: 520, level: 10 }

export async function toBallHub(player: Player): Promise<void> {
  await inShoe(player.page, 'keepCatAway')
  await player.tapWhenStill('PanelMain.buttonDanceDraw')
  await player.sees('PanelDancePreview')
  // Its cards are dealt.
  await player.pass(1)
}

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
