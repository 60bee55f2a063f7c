import { sideOf } from '../kit/inGame'
import type * as nailSide from './nailSide'
import { middleOf, type Player, type Point } from '../kit/Player'

export const inShop = sideOf<typeof nailSide>('tests/journeys/nails/nailSide.ts')

/** Waits until a field of a panel has a value. */
export const until = (player: Player, path: string, wanted: unknown) =>
  player.until(([key, value]) => window.probe!.value(key as string) === value, [path, wanted])

export async function startWork(player: Player): Promise<void> {
  await until(player, 'PanelManicurePreview.buttonStart.interactable', true)
  await player.tapWhenStill('PanelManicurePreview.buttonStart')
  await player.sees('PanelManicure')
}

/** Takes the part that lies on the plate, and says where that is. */
export async function takePart(player: Player): Promise<Point> {
  await until(player, 'PanelManicure.held.bAction', false)
  const plate = middleOf(await player.settled('PanelManicure.boxIcon'))
  await player.press(plate)
  return plate
}

export async function brushNails(player: Player, fingers: number[]): Promise<void> {
  const places = await inShop(player.page, 'brushPlaces')
  for (const finger of fingers) await player.slide(places[finger - 1]!, 1)
}

/** Puts on the next part, with the brush or by dropping it on the middle of the screen. */
export async function putOnPart(player: Player): Promise<void> {
  const index = await player.ask('value', 'PanelManicure.curIndex')
  const plate = await takePart(player)
  if (await player.ask('value', 'PanelManicure.part.brushIcon')) await brushNails(player, [1, 2, 3, 4, 5])
  else await player.slide({ x: plate.x, y: plate.y * 0.6 })
  await player.lift()
  await until(player, 'PanelManicure.curIndex', index + 1)
}
