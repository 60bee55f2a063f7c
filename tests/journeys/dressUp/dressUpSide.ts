import { GameGlobal } from '../../../src/core/GameGlobal'
import { ColorEggId } from '../../../src/data/activities/ColorEgg'
import { mgrCat } from '../../../src/data/activities/mgrCat'
import { mgrColorEgg } from '../../../src/data/activities/mgrColorEgg'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import { db } from '../../../src/data/config/db'
import { mgrPart } from '../../../src/data/outfits/mgrPart'
import { RoomType } from '../../../src/data/ids/RoomType'
import { stage } from '../../../src/engine/2d/Stage'
import type { PanelRoom } from '../../../src/room/dressUp/PanelRoom'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { PanelLayer } from '../../../src/ui/panels/PanelLayer'
import { BaseOpt } from '../../../src/avatar/models/BaseOpt'
import { pass, until } from '../kit/stepping'
import { steppedClock } from '../../../src/debug/steppedClock'

/** What the dress-up journeys do inside the served game. */

const findRoom = () => mgrPanel.findViewByName('PanelRoom') as PanelRoom

/** Straight to the first customer's room. */
export function openLevel(): void {
  mgrPart.openPanelRoom(RoomType.LEVEL, undefined, () => mgrPanel.closeLayer(PanelLayer.UI))
}

/** A part that she has is gone, as one that she had only tried. */
export const lose = (partId: string): void => DataManagerHub.mItem.setItem(partId, 0)

/** The first clue of an egg waits in the room. */
export const hideClock = (): void => mgrColorEgg.accept(ColorEggId.HUAI_BIAO)

/** The row of the cat's shop in which a part of this type is sold. */
export const goodOf = (type: number): number =>
  mgrCat.getPays().findIndex((id) => db.get_item_db(db.get_pay_db(id)!.getItemId!)!.gid === type)

/** The wish's points for an outfit, straight from the tables. */
export function pointsOf(parts: string[]): { points: number; goal: number } {
  const { tag1, score } = db.get_level_db_arr()![0]!
  return { points: parts.reduce((sum, id) => sum + db.get_item_db(id)!.it![tag1 - 1]!, 0), goal: score }
}

/** By part type: the marks of the face over which a child rubs, and how far to each side and up and down, in pixels. */
const RUBBING: Record<number, [marks: string[], across: number, up: number]> = {
  0: [['mei_r_03', 'mei_l_03'], 45, 10],
  1: [['eye_r', 'eye_l'], 50, 18],
  2: [['eye_r', 'eye_l'], 50, 18],
  4: [['doudou_youlianjia01', 'doudou_zuolianjia01'], 45, 16],
  5: [['xzc_m'], 36, 10],
}
/** Frames of one way to and fro. */
const RUB = 16
const MOST_RUBS = 4

/** Rubs on every part that is painted; tells for each whether a few strokes on each side have finished it. */
export async function paintEverything(): Promise<Record<string, boolean>> {
  const room = findRoom()
  const finished: Record<string, boolean> = {}
  for (const { id, gid, type, subType } of Object.values(db.get_item_db_map()!)) {
    if (type !== 2 || subType !== 1 || !db.get_part_type_db(gid!)?.paintable) continue
    GameGlobal.sendMsg('SET_BRUSH', { partId: id })
    await until('the brush', () => BaseOpt.renderMask?.maskRtx && BaseOpt.renderMask.brush)
    await pass(0.5)
    finished[id] = await rub(room, ...RUBBING[gid!]!)
  }
  return finished
}

async function rub(room: PanelRoom, marks: string[], across: number, up: number): Promise<boolean> {
  const paint = room.operatePaint!
  const grip = room.brushIcon.localToGlobal({ x: 100, y: 100 })
  stage.pointer.down(grip.x, grip.y)
  const tip = paint.getBrushOffset()!
  for (const [half, mark] of marks.entries()) {
    const isDone = () => paint.isFinish || (marks.length > 1 && half === 0 && paint.checkState & 1)
    for (let step = 0; step < MOST_RUBS * RUB && !isDone(); step++) {
      const { x, y } = room.findOnFace(mark)!
      const turn = (2 * Math.PI * step) / RUB
      stage.pointer.move(x - tip.x + across * Math.sin(turn), y - tip.y + up * Math.sin(turn * 0.37))
      await steppedClock.pass(1 / 30)
    }
  }
  stage.pointer.up(stage.mouseX, stage.mouseY)
  return paint.isFinish
}
