import { mgrClassRoom } from '../../../src/contests/classRoom/mgrClassRoom'
import { DataManagerHub } from '../../../src/data/progress/DataManagerHub'
import { db } from '../../../src/data/config/db'
import { mgrRole } from '../../../src/data/role/mgrRole'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import { Scene3D } from '../../../src/engine/3d/Scene3D'

/** What the journeys of the class room ask of the game's own modules, inside the page. */

export const seated = () => [0, 1, 2].map((seatIdx) => mgrClassRoom.getSeatDatas()[seatIdx]?.roleId ?? null)
export const standing = () => mgrClassRoom.getStandDatas().flatMap((seat) => seat?.roleId ?? [])
export const honours = (roleId: number) => ({
  level: mgrClassRoom.getRoleLevel(roleId),
  flowers: mgrClassRoom.getRoleFlowerCount(roleId),
})
export const count = (itemId: string) => DataManagerHub.mItem.getItemCount(itemId)
export const prizesOf = (questId: string) =>
  DataManagerHub.mDrop.makeDrop(db.get_quest_db(questId)!.dropId, true).map(({ itemId }) => count(itemId))
export const bond = () => ({ doll: mgrRole.contractIndex, isWon: mgrRole.isContractUnlock(10) })

/** Whether something hangs on the doll's arm, and on the wall of her room. */
export function honoursAtHome() {
  const scenes = mgrPanel.findViewByName('PanelMain')!.resNode!.children.filter((node) => node instanceof Scene3D)
  const holds = (socket: string) =>
    scenes.some(({ world }) => {
      let isTaken = false
      world.traverseVisible(
        ({ name, children }) => (isTaken ||= name === socket && children.some((one) => one.visible)),
      )
      return isTaken
    })
  return { armband: holds('Guadian_zuobi1'), certificate: holds('guadian_jiangzhuang') }
}

export function giveRank(roleId: number, level: number): void {
  while (mgrClassRoom.getRoleLevel(roleId) < level) {
    mgrClassRoom.addRoleFlowerCount(roleId)
    mgrClassRoom.upgradeLevel(roleId)
  }
}
