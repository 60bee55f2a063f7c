import { CartoonModel } from '../../../src/avatar/models/CartoonModel'
import { mgr3DConfig } from '../../../src/avatar/config/mgr3DConfig'
import { stage } from '../../../src/engine/2d/Stage'
import { makePerspectiveCamera } from '../../../src/engine/3d/cameras'
import { SunLight } from '../../../src/engine/3d/lighting'
import { setAngles } from '../../../src/engine/3d/nodes'
import { Scene3D } from '../../../src/engine/3d/Scene3D'
import '../../../src/engine/3d/prefabs'
import { loadTables } from './loadTables'

/** Things in rows: `ids=a,b,c`, with the paint look when `paint` is given. */
export async function show(): Promise<void> {
  const query = new URLSearchParams(location.search)
  await loadTables()
  mgr3DConfig.onload()
  const scene = stage.addChild(new Scene3D())
  stage.graphics.drawRect(0, 0, 576, 1024, '#e6dcff')
  const camera = makePerspectiveCamera(20)
  camera.position.z = Number(query.get('away') ?? 3)
  const sun = new SunLight()
  setAngles(sun, -5, -11, 0)
  camera.add(sun)
  scene.world.add(camera)
  const ids = (query.get('ids') ?? 'gemstone01').split(',')
  const models = ids.map((id, index) => {
    const model = new CartoonModel(id)
    model.create()
    if (query.has('paint')) model.initPaint()
    else model.initPart()
    model.setParent(scene)
    model.setPosition(((index % 3) - 1) * 0.2, 0.35 - Math.floor(index / 3) * 0.25, 0)
    model.setRotation(0, Number(query.get('turn') ?? 0), 0)
    return model
  })
  Object.assign(window, { models, scene })
  await new Promise((resolve) => setTimeout(resolve, 500))
}
