import { Logger } from '../../../src/core/Logger'
import { db } from '../../../src/data/config/db'
import { stage } from '../../../src/engine/2d/Stage'
import { makePerspectiveCamera } from '../../../src/engine/3d/cameras'
import { SunLight } from '../../../src/engine/3d/lighting'
import { setAngles } from '../../../src/engine/3d/nodes'
import { Scene3D } from '../../../src/engine/3d/Scene3D'
import { loader } from '../../../src/engine/loader/Loader'
import { ResType } from '../../../src/engine/loader/ResType'
import '../../../src/engine/3d/prefabs'
import { CartoonModel } from '../../../src/avatar/models/CartoonModel'
import { mgr3DConfig } from '../../../src/avatar/config/mgr3DConfig'
import { loadTables } from './loadTables'

/** Body and face of the doll with some makeup, as far as their files are made. */
export async function show(): Promise<void> {
  Logger.setLogLevel(3)
  await loadTables()
  mgr3DConfig.onload()
  const query = new URLSearchParams(location.search)
  const scene = stage.addChild(new Scene3D())
  stage.graphics.drawRect(0, 0, 576, 1024, '#e6dcff')
  const near = query.get('view') === 'near'
  const camera = makePerspectiveCamera(near ? 20 : 30)
  camera.position.set(0, near ? 1.42 : 0.85, near ? 1.6 : 4)
  const sun = new SunLight()
  setAngles(sun, -5, -11, 0)
  camera.add(sun)
  scene.world.add(camera)

  const load = (id: string) => loader.loadAsync(db.get_model_db(id)!.resPath, ResType.PREFAB3D)
  await Promise.all([load('body'), load('face')])
  const body = new CartoonModel('body')
  const face = new CartoonModel('face')
  body.create()
  face.create()
  body.initBody()
  face.initFace()
  body.addToChild('Guadian_toufa', face)
  body.setParent(scene)
  body.setRotation(0, Number(query.get('turn') ?? 0), 0)
  for (const id of [
    'ty_meimao01',
    'ty_jiemao02',
    'ty_yanying03',
    'ty_tongkong01',
    'ty_tongkong01_gg',
    'ty_saihong01',
    'ty_chuncai02',
  ]) {
    const row = db.get_model_db(id)
    const texture = row && (await loader.loadAsync(row.resPath, ResType.TEXTURE2D))
    if (texture) (face.sharedMaterials[row!.matIndex!] as any).albedoTexture = texture
  }
  Object.assign(window, { body, face, scene })
}
