import { MainRoomScene } from '../../../src/avatar/rooms/MainRoomScene'
import type { RoleAvatar } from '../../../src/avatar/doll/RoleAvatar'
import { stage } from '../../../src/engine/2d/Stage'
import type { Scene3D } from '../../../src/engine/3d/Scene3D'
import { show as showDoll } from './dressed'

/** The doll at home: `view=main|near|mid|far`, `night`. */
export async function show(): Promise<void> {
  await showDoll()
  const query = new URLSearchParams(location.search)
  const page = window as unknown as { avatar: RoleAvatar; scene: Scene3D }
  const room = new MainRoomScene()
  await new Promise<void>((resolve) => room.load(resolve))
  stage.addChildAt(room.scene!, 0)
  page.scene.active = false
  const view = query.get('view') ?? 'main'
  if (view === 'main') room.changeToMain()
  else {
    room.changeToMain()
    room.cameraIndex = -1
    if (view === 'near') room.moveCamerToNear()
    if (view === 'mid') room.moveCamerToMid()
    if (view === 'far') room.moveCamerToFar()
  }
  room.root!.add(page.avatar)
  if (query.has('night')) room.switchToNight(true)
  Object.assign(window, { room })
}
