import { CartoonModel } from '../../../src/avatar/models/CartoonModel'
import { GameGlobal } from '../../../src/core/GameGlobal'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import { db } from '../../../src/data/config/db'
import { ItemId } from '../../../src/data/ids/ItemId'
import { NodeEvent } from '../../../src/engine/2d/NodeEvent'
import { stage } from '../../../src/engine/2d/Stage'
import type { PanelSkincare } from '../../../src/room/skincare/PanelSkincare'
import { FoamBubble } from '../../../src/room/skincare/props/FoamBubble'
import { WaterDrop } from '../../../src/room/skincare/props/WaterDrop'
import { Effect3D } from '../../../src/ui/effects/Effect3D'
import { EffectSprite } from '../../../src/ui/effects/EffectSprite'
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

/** Chance decides how many sparks, drops and foams are out at once, and so how many free ones the pools keep. */
export async function emptyPools(): Promise<void> {
  await pass(8)
  const { poolManager } = GameGlobal
  // First, since they give their trails back.
  poolManager.clear(EffectSprite)
  for (const id of Object.keys(db.get_effect_db_map()!)) poolManager.clear(Effect3D, id)
  for (const id of [FoamBubble.MODEL, WaterDrop.MODEL]) poolManager.clear(CartoonModel, id)
}
