import { Vector3 } from 'three'
import { GameGlobal } from '../../../src/core/GameGlobal'
import { graphics } from '../../../src/engine/2d/graphics'
import { stage } from '../../../src/engine/2d/Stage'
import { makeOrthographicCamera } from '../../../src/engine/3d/cameras'
import { ParticleSystem } from '../../../src/engine/3d/effects/ParticleSystem'
import { Scene3D } from '../../../src/engine/3d/Scene3D'
import '../../../src/engine/3d/prefabs'
import { Effect3D } from '../../../src/ui/effects/Effect3D'
import { loadTables } from './loadTables'

/**
 * Effects over a bright screen: `ids=104,115` beside each other in `columns`, some seconds after their start
 * (`time=0.4`). They stand still once they are `ready`.
 */
export async function show(): Promise<void> {
  const query = new URLSearchParams(location.search)
  await loadTables()
  GameGlobal.poolManager.register(Effect3D, 100)
  const ids = (query.get('ids') ?? '106').split(',')
  const columns = Number(query.get('columns') ?? Math.min(3, ids.length))
  const rows = Math.ceil(ids.length / columns)
  stage.graphics.drawRect(0, 0, 576, 1024, query.get('back') ?? '#f3d6ea')

  const scene = stage.addChild(new Scene3D())
  const camera = makeOrthographicCamera(undefined, 0.1, 100)
  camera.position.z = 1
  scene.world.add(camera)
  const time = Number(query.get('time') ?? 0.35)
  await Promise.all(
    ids.map((id, index) => {
      const x = (((index % columns) + 0.5) / columns - 0.5) * 5.625
      const y = (0.5 - (Math.floor(index / columns) + 0.5) / rows) * 10
      stage.graphics.drawRect(((x + 2.8125) * 576) / 5.625 - 2, (5 - y) * 102.4 - 2, 4, 4, '#6b2357')
      const effect = GameGlobal.poolManager.get(Effect3D, id)!
      effect.play(new Vector3(x, y, 0), undefined, undefined, scene)
      return new Promise<void>((resolve) => effect.callIfLoaded(() => resolve(effect.simulate(time, true))))
    }),
  )
  ParticleSystem.prototype.onLateUpdate = () => {}
  Object.assign(window, { graphics, scene })
}
