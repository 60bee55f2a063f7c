import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import { ItemId } from '../../../src/data/ids/ItemId'
import { NodeEvent } from '../../../src/engine/2d/NodeEvent'
import { stage } from '../../../src/engine/2d/Stage'
import type { PanelSkincare } from '../../../src/room/skincare/PanelSkincare'
import { UIHelper } from '../../../src/ui/toolkit/UIHelper'
import { lookAtFace } from './skincareSide'
import { pass, until } from '../kit/stepping'

let firstLook: string | undefined

/** Takes the first product and makes a few strokes over her face; the finger stays down. */
async function rub(panel: PanelSkincare, strokes: number): Promise<void> {
  const { shelf, curOpt } = panel
  const { pointer } = stage
  if (shelf!.bNeedItem) shelf!.skincareItems[0]!.node.event(NodeEvent.CLICK)
  const { x, y } = shelf!.bNeedItem ? UIHelper.getSelfGlobalPos(panel.itemIcon) : { x: 350, y: 400 }
  pointer.down(x, y)
  for (let stroke = 0; stroke < strokes && !curOpt!.isFinish; stroke++) {
    pointer.move(300 - 40 * (stroke % 2), 400 + 40 * stroke)
    await pass(0.1)
  }
}

/** Cares for her up to the middle of a step, or to the end, after making sure that the last visit left no trace. */
export async function careUntil(panel: PanelSkincare, lastStep: number): Promise<void> {
  await until('her face', () => panel.face)
  await pass(2)
  const look = lookAtFace()!.sort().join()
  if (look !== (firstLook ??= look)) throw new Error(`Her face was "${firstLook}" and is now "${look}"`)
  panel['startRun']()
  for (let step = 0; step <= lastStep && !panel.bFinishSkincare; step++) {
    await pass(0.6)
    const opt = panel.curOpt!
    await rub(panel, 4)
    if (step < lastStep) opt.finish()
    else panel.close()
    stage.pointer.leaveStage()
  }
  if (!panel.isDisposed) panel.close()
}

export function makeHerTired(): void {
  DataManagerHub.mItem.setItem(ItemId.MOOD, 0)
  DataManagerHub.mItem.setItem(ItemId.COIN, 1000)
}
