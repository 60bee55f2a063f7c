import { AnimName } from '../src/avatar/models/AnimName'
import { MainRoomScene } from '../src/avatar/rooms/MainRoomScene'
import { RoleAvatar } from '../src/avatar/doll/RoleAvatar'
import { mgrRole } from '../src/data/role/mgrRole'
import { stage } from '../src/engine/2d/Stage'
import { frame } from '../src/engine/frame'

/** What `npm run gallery` does inside the served game, among its own modules. */

export type View = 'near' | 'main'

let room: MainRoomScene | undefined
let doll: RoleAvatar | undefined

/** Shows a doll as she comes to the player, in her room, without any menus. */
export async function pose(contract: number, view: View, night: boolean): Promise<void> {
  for (const child of stage.children) child.visible = false
  doll?.destroy()
  room?.dispose()
  mgrRole.contractIndex = contract
  const home = (room = new MainRoomScene())
  await new Promise<void>((done) => home.load(done))
  const scene = stage.addChild(home.scene!)
  home.changeToMain()
  if (view === 'near') home.moveCamerToNear()
  if (night) home.switchToNight(true)
  const avatar = (doll = await new Promise<RoleAvatar>((done) => {
    const made: RoleAvatar = new RoleAvatar(undefined, () => queueMicrotask(() => done(made)))
  }))
  home.root!.add(avatar)
  avatar.playAnimation(view === 'near' ? AnimName.HUFU_IDLE : AnimName.MAIN_IDLE, true)
  // Hair and skirt come to rest; nobody needs to see it.
  scene.visible = false
  for (let index = 0; index < 90; index++) frame.run(1000 / 30)
  scene.visible = true
  frame.run(1000 / 60)
}
