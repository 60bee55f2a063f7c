import { DataManagerHub } from '../../data/progress/DataManagerHub'
import { db } from '../../data/config/db'
import { GameGoalAction } from '../../data/ids/GameGoalAction'
import { ItemId } from '../../data/ids/ItemId'
import { mgrLevel } from '../../data/activities/mgrLevel'
import { mgrPart } from '../../data/outfits/mgrPart'
import { mgrRole } from '../../data/role/mgrRole'
import type { PartsMap } from '../../data/outfits/partScore'
import { RoomType } from '../../data/ids/RoomType'
import { GameGlobal } from '../../core/GameGlobal'
import { mgrSdk } from '../../sdk/mgrSdk'
import { mgrStatistics } from '../../sdk/mgrStatistics'
import { mgrAlert } from '../../ui/alerts/mgrAlert'
import { above } from '../above'

interface Room {
  wearParts: PartsMap
  close(): void
}
interface Ending {
  /** She is ready. */
  commit(room: Room): void
  back(room: Room): void
}

const PVP_TICKET = '1011'
/** What a rescue by the great advert adds to the outfit's score. */
const RESCUE = 10

const toMain = (room: Room) => mgrRole.tryEnterMain(() => room.close())

const levelRow = () => db.get_level_db_arr()![mgrLevel.getLastLevel()]!

function judgeLevel(room: Room, rescued?: boolean): void {
  const result = mgrPart.calcLevelScore(room.wearParts, levelRow())
  mgrPart.partsLevel = room.wearParts
  if (rescued) {
    result.totalScore += RESCUE
    result.suc = result.totalScore >= (mgrLevel.curLevelDb?.score ?? 0)
  }
  mgrLevel.endLevel(result.suc)
  DataManagerHub.mItem.subItem(ItemId.ENTRUST_TICKET, 1)
}

/** How a visit to the dress-up room ends, by what it was for. */
export const roomEndings: Record<RoomType, Ending> = {
  [RoomType.NORMAL]: {
    commit(room) {
      mgrPart.setWearPart({ ...room.wearParts })
      mgrSdk.resetRecordState()
      toMain(room)
      mgrStatistics.statisCommonEventOnce(7012)
    },
    back: toMain,
  },

  [RoomType.LEVEL]: {
    /** The room stays until the result has been seen. */
    commit(room) {
      mgrAlert.openPanelLoading('PanelOver', { fOnClick: (rescued?: boolean) => judgeLevel(room, rescued) })
    },
    back(room) {
      toMain(room)
      mgrStatistics.statisOnStageEnd(7507)
      const level = mgrLevel.getLastLevel()
      if (level > 0) mgrStatistics.statisOnStageEnd(12000 + level, 0, 1)
    },
  },

  [RoomType.PVP]: {
    commit(room) {
      const { pvp } = above
      if (pvp.isPaidFor) return
      mgrStatistics.statisCommonEvent(6005)
      pvp.myParts = room.wearParts
      if (pvp.curLevelDb) mgrPart.calcLevelScore(room.wearParts, pvp.curLevelDb)
      pvp.openResult(() => room.close())
      DataManagerHub.mGoal.commit(GameGoalAction.PVP_FINISH)
      DataManagerHub.mItem.subItem(PVP_TICKET, 1)
    },
    back(room) {
      toMain(room)
      GameGlobal.sendMsg('CLOSE_PVP')
    },
  },

  [RoomType.SZZ]: {
    commit(room) {
      above.fashionShow.setMyParts(room.wearParts)
      mgrAlert.openPanelLoading('PanelSzzShow', undefined, (ok) => ok && room.close())
      mgrStatistics.statisCommonEvent(7022)
    },
    back: (room) => room.close(),
  },
}

/** The developers' way through a level. */
export function passLevel(room: Room): void {
  const result = mgrPart.calcLevelScore(room.wearParts, levelRow())
  mgrPart.partsLevel = room.wearParts
  result.suc = true
  mgrLevel.endLevel(true)
  // An order is judged already; in a room without one there is nothing to end.
  mgrAlert.openPanelLoading('PanelOver', mgrLevel.curLevelDb && { fOnClick: GameGlobal.EMPTY_FUN })
  DataManagerHub.mItem.subItem(ItemId.ENTRUST_TICKET, 1)
}
