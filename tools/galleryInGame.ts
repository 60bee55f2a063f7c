import { AnimName } from '../src/avatar/models/AnimName'
import { MainRoomScene } from '../src/avatar/rooms/MainRoomScene'
import { RoleAvatar } from '../src/avatar/doll/RoleAvatar'
import { mgrRole } from '../src/data/role/mgrRole'
import { steppedClock } from '../src/debug/steppedClock'
import { stage } from '../src/engine/2d/Stage'
import { mgrPanel } from '../src/ui/panels/mgrPanel'
import { until } from '../tests/journeys/kit/stepping'

/** What `npm run gallery -- dolls` does inside the served game, among its own modules. */

type View = 'near' | 'main'

let room: MainRoomScene | undefined
let doll: RoleAvatar | undefined

/** Shows a doll as she comes to the player, in her room, without any menus. */
export async function pose(contract: number, view: View, night: boolean): Promise<void> {
  mgrPanel.findViewByName('PanelMain')?.close(true)
  for (const child of stage.children) child.visible = false
  doll?.destroy()
  room?.dispose()
  mgrRole.contractIndex = contract
  const home = (room = new MainRoomScene())
  let isLoaded = false
  home.load(() => (isLoaded = true))
  await until('her room', () => isLoaded)
  stage.addChild(home.scene!).visible = true
  home.changeToMain()
  if (view === 'near') home.moveCamerToNear()
  if (night) home.switchToNight(true)
  let isDressed = false
  const avatar = (doll = new RoleAvatar(undefined, () => (isDressed = true)))
  await until('the doll', () => isDressed)
  home.root!.add(avatar)
  avatar.playAnimation(view === 'near' ? AnimName.HUFU_IDLE : AnimName.MAIN_IDLE, true)
  // Hair and skirt come to rest.
  await steppedClock.pass(3)
}
