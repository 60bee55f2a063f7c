import { Vector3 } from 'three'
import { mgrShoe } from '../../../src/contests/shoe/mgrShoe'
import { GameGlobal } from '../../../src/core/GameGlobal'
import type { ShoeEggId } from '../../../src/data/activities/ColorEgg'
import { mgrColorEgg } from '../../../src/data/activities/mgrColorEgg'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import type { Point } from '../../../src/engine/2d/Node'
import { PanelCatDialog } from '../../../src/meta/dialogs/PanelCatDialog'
import type { ContractStage } from '../../../src/room/contract/ContractStage'
import { UIHelper } from '../../../src/ui/toolkit/UIHelper'

/** What the journeys of the shoe and its eggs look at inside the page. */

export const count = (itemId: string): number => DataManagerHub.mItem.getItemCount(itemId)
export const pieces = (): number => [0, 1, 2, 3].filter((piece) => mgrShoe.checkPieceUnlock(piece)).length

function onPage({ x, y }: Point): Point {
  const scale = innerWidth / GameGlobal.canvasWidth
  return { x: x * scale, y: y * scale }
}
export const boxPlace = (): Point => onPage({ x: GameGlobal.centerX, y: GameGlobal.centerY })
export function gemPlace(): Point {
  const { camera, gemstone }: ContractStage = window.probe!.value('PanelShoeSelectResult.contractAnim.arrival.stage')
  const gem = gemstone!.findChild('gemstone')!.getWorldPosition(new Vector3())
  return onPage(UIHelper.worldToScreen(camera!, gem, { x: 0, y: 0 }))
}

export function keepCatAway(): void {
  PanelCatDialog.nextTime = Infinity
}

export const eggState = (id: string) => mgrColorEgg.getState(id)
/** How many of each of its rewards are in the bag, and how many the egg gives. */
export const eggRewards = (id: string) =>
  DataManagerHub.mQuest.getAwardItems(id).map((item) => ({ owned: count(item.itemId), given: item.count }))

export function findAllClues(eggs: ShoeEggId[]): void {
  for (const egg of eggs) for (const step of [0, 1, 2] as const) mgrColorEgg.findClue(egg, step)
}
