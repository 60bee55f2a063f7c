import { mgrClassRoom } from '../../../src/contests/classRoom/mgrClassRoom'
import { hub } from '../../../src/data/progress/hub'
import { db } from '../../../src/data/config/db'
import { mgrRole } from '../../../src/data/role/mgrRole'
import { mgrPanel } from '../../../src/ui/panels/mgrPanel'
import type { PanelMain } from '../../../src/meta/main/PanelMain'

/** What the journeys of the class room ask of the game's own modules, inside the page. */

export const seated = () => [0, 1, 2].map((seatIdx) => mgrClassRoom.getSeatDatas()[seatIdx]?.roleId ?? null)
export const standing = () => mgrClassRoom.getStandDatas().flatMap((seat) => seat?.roleId ?? [])
export const honours = (roleId: number) => ({
  level: mgrClassRoom.getRoleLevel(roleId),
  flowers: mgrClassRoom.getRoleFlowerCount(roleId),
})
export const count = (itemId: string) => hub.mItem.getItemCount(itemId)
export const prizesOf = (questId: string) =>
  hub.mDrop.makeDrop(db.get_quest_db(questId)!.dropId, true).map(({ itemId }) => count(itemId))
export const bond = () => ({ doll: mgrRole.contractIndex, isWon: mgrRole.isContractUnlock(10) })

/** Names of all that hangs on the doll of the main screen and stands in her room. */
export function atHome(): string[] {
  const names: string[] = []
  const main = mgrPanel.findViewByName('PanelMain') as PanelMain
  for (const scene of main.resNode!.children) {
    if ('world' in scene) (scene.world as import('three').Scene).traverseVisible(({ name }) => names.push(name))
  }
  return names
}

export function giveRank(roleId: number, level: number): void {
  while (mgrClassRoom.getRoleLevel(roleId) < level) {
    mgrClassRoom.addRoleFlowerCount(roleId)
    mgrClassRoom.upgradeLevel(roleId)
  }
}
