import type { Player } from '../kit/Player'

/** One thing of each group, up to the buttons that pay. */
export async function pickThings(player: Player, things: number[]): Promise<void> {
  for (const [made, thing] of things.entries()) {
    await player.untilValue(`PanelCpTest.controls.groups.${made}.visible`, true)
    await player.pass(0.8)
    await player.tap(`PanelCpTest.controls.itemButtons.${thing}`)
  }
  await player.settled('PanelCpTest.buttonOk')
}
