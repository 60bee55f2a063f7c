import { Group } from 'three'
import { AnimName } from '../../../src/avatar/models/AnimName'
import { CartoonModel } from '../../../src/avatar/models/CartoonModel'
import { mgr3DConfig } from '../../../src/avatar/config/mgr3DConfig'
import { Model } from '../../../src/avatar/models/Model'
import { RoleAvatar } from '../../../src/avatar/doll/RoleAvatar'
import { GameGlobal } from '../../../src/core/GameGlobal'
import { Logger } from '../../../src/core/Logger'
import { db } from '../../../src/data/config/db'
import { mgrPart } from '../../../src/data/outfits/mgrPart'
import { mgrRole } from '../../../src/data/role/mgrRole'
import { loader } from '../../../src/engine/loader/Loader'
import { ResType } from '../../../src/engine/loader/ResType'
import { graphics } from '../../../src/engine/2d/graphics'
import { stage } from '../../../src/engine/2d/Stage'
import { makePerspectiveCamera } from '../../../src/engine/3d/cameras'
import { SunLight } from '../../../src/engine/3d/lighting'
import { setAngles } from '../../../src/engine/3d/nodes'
import { Scene3D } from '../../../src/engine/3d/Scene3D'
import { recordVariants } from '../../../src/engine/3d/shaderVariants'
import '../../../src/engine/3d/prefabs'
import { loadTables } from './loadTables'

/** The whole doll in her default clothes, or in those of `parts=id,id`. */
export async function show(): Promise<void> {
  const query = new URLSearchParams(location.search)
  Logger.setLogLevel(Number(query.get('log') ?? 2))
  recordVariants(query.has('record'))
  await loadTables()
  GameGlobal.poolManager.register(Model, 30)
  GameGlobal.poolManager.register(CartoonModel, 30)
  mgr3DConfig.onload()
  Object.assign(mgrRole, { data: {} })
  await new Promise((resolve) => setTimeout(resolve, 300))

  const scene = stage.addChild(new Scene3D())
  stage.graphics.drawRect(0, 0, 576, 1024, '#e6dcff')
  const near = query.get('view') === 'near'
  const camera = makePerspectiveCamera(near ? 20 : 30)
  camera.position.set(0, near ? 1.42 : 0.85, near ? 1.6 : 4)
  const sun = new SunLight()
  setAngles(sun, -5, -11, 0)
  camera.add(sun)
  scene.world.add(camera)
  Object.assign(window, { scene, camera, stage, graphics, AnimName, GameGlobal, RoleAvatar, mgr3DConfig })

  const parts = query.get('parts')?.split(',') ?? []
  await standIns(mgrPart.checkDefaultParts(parts))
  await new Promise<void>((resolve) => {
    const avatar = new RoleAvatar(parts, resolve)
    avatar.rotation.y = (Number(query.get('turn') ?? 0) * Math.PI) / 180
    scene.world.add(avatar)
    if (query.get('clip') !== 'none') avatar.playAnimation(query.get('clip') ?? AnimName.MAIN_IDLE)
    Object.assign(window, { avatar })
  })
}

/** Empty models in place of those that are not made yet, so that one piece missing does not keep the doll away. */
async function standIns(items: string[]): Promise<void> {
  for (const id of items.flatMap((item) => db.get_item_db(item)?.viewList ?? [])) {
    const row = db.get_model_db(id)
    if (row?.type !== 0) continue
    const prefab = await loader.loadAsync(row.resPath, ResType.PREFAB3D)
    if (!prefab) loader.cacheRes(row.resPath, ResType.PREFAB3D, new Group())
  }
}
