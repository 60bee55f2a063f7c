import { GameGlobal } from '../../src/core/GameGlobal'
import { db } from '../../src/data/db'
import { mgrPart } from '../../src/data/mgrPart'
import { RoomType } from '../../src/data/RoomType'
import { stage } from '../../src/engine/2d/Stage'
import type { PanelRoom } from '../../src/room/dressUp/PanelRoom'
import { mgrPanel } from '../../src/ui/mgrPanel'
import { PanelLayer } from '../../src/ui/PanelLayer'
import { BaseOpt } from '../../src/avatar/BaseOpt'
import { pass, stride, undrawn, until } from './stepping'

/** What the dress-up journeys do inside the served game. */

const findRoom = () => mgrPanel.findViewByName('PanelRoom') as PanelRoom

/** No screen leads to a customer yet. */
export function openLevel(): void {
  mgrPart.openPanelRoom(RoomType.LEVEL, undefined, () => mgrPanel.closeLayer(PanelLayer.UI))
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
const MOST_RUBS = 8

/** Paints every part that is painted; tells how often the brush went to and fro over each side, or null if in vain. */
export async function paintEverything(): Promise<Record<string, number | null>> {
  const room = findRoom()
  const rubs: Record<string, number | null> = {}
  for (const { id, gid, subType } of Object.values(db.get_item_db_map()!)) {
    if (subType !== 1 || !db.get_item_db(id)!.viewList || !db.get_part_type_db(gid!)?.paintable) continue
    GameGlobal.sendMsg('SET_BRUSH', { partId: id })
    await until('the brush', () => BaseOpt.renderMask?.maskRtx && BaseOpt.renderMask.brush)
    await pass(0.5)
    undrawn(() => (rubs[id] = rub(room, ...RUBBING[gid!]!)))
  }
  return rubs
}

function rub(room: PanelRoom, marks: string[], across: number, up: number): number | null {
  const paint = room.operatePaint!
  const grip = room.brushIcon.localToGlobal({ x: 100, y: 100 })
  stage.pointer.down(grip.x, grip.y)
  const tip = paint.getBrushOffset()!
  let most = 0
  marks.forEach((mark, half) => {
    const isDone = () => paint.isFinish || (marks.length > 1 && half === 0 && paint.checkState & 1)
    let step = 0
    for (; step < MOST_RUBS * RUB && !isDone(); step++) {
      const { x, y } = room.findOnFace(mark)!
      const turn = (2 * Math.PI * step) / RUB
      stage.pointer.move(x - tip.x + across * Math.sin(turn), y - tip.y + up * Math.sin(turn * 0.37))
      stride(1000 / 30)
    }
    most = Math.max(most, step / RUB)
  })
  stage.pointer.up(stage.mouseX, stage.mouseY)
  return paint.isFinish ? most : null
}
