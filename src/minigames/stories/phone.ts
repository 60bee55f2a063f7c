import type { Node } from '../../engine/2d/Node'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { db } from '../../data/config/db'
import { RoomType } from '../../data/ids/RoomType'
import type { LevelRow } from '../../data/tables/contests'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrJumpPanel } from '../../ui/panels/mgrJumpPanel'
import { mgrTalk } from './mgrTalk'

/** What the list of orders and the chat with a customer share: the phone, and the way into the room. */

export const nextOrder = (): LevelRow => db.get_level_db_arr()![mgrLevel.getLastLevel()]!

/** The phone grows with tall screens; returns its height. */
export function fitPhone(body: Node): number {
  return (body.height = 770 + GameGlobal.canvasFitHeight - 1024)
}

/** For an order whose customer has had her say. */
export function reportOrderBegun(): void {
  const index = mgrLevel.getLastLevel()
  if (index > 0) {
    mgrStatistics.statisCommonEvent(11000 + index, 1)
    mgrStatistics.statisOnStageStart(12000 + index)
  }
  if (!GameGlobal.isGuiding) mgrStatistics.statisCommonEvent(5030)
}

/** When the transition covers them all screens close: a part's card leads to the phone from far inside other activities. */
export function beginOrder(): void {
  const { parts } = nextOrder()
  mgrPart.openPanelRoom(RoomType.LEVEL, parts?.length ? mgrPart.checkDefaultParts(parts) : undefined, () => {
    GameGlobal.sendMsg('JOIN_LEVEL')
    mgrTalk.endTalk()
    mgrJumpPanel.makeWay()
  })
}
